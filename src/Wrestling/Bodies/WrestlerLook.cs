using System.Globalization;
using System.Numerics;
using VexoGame.Base;

namespace VexoGame.Wrestling.Bodies;

public enum HairCut
{
    Bald,
    Crop,
    Mohawk,
    Long,
    Ponytail,
    Topknot,
    Afro,
    Slick,
    Quiff,
    Pigtails,
    Spikes,
    Dreadlocks,
}

public enum BeardCut
{
    None,
    Goatee,
    Full,
    Moustache,
    Long,
}

public enum Headgear
{
    None,
    Mask,
    FinnedMask,
    HornedMask,
    RayedMask,
    Domino,
    Paint,
    Glasses,
    Headband,
    Cap,
    TopHat,
    Toque,
    Veil,
    Crown,
    HardHat,
}

public enum OutfitKind
{
    Briefs,
    Tights,
    Singlet,
    TopAndBriefs,
    Shorts,
    Bodysuit,

    /// <summary>Short sleeves and long trousers.</summary>
    Uniform,
}

public enum CostumePattern
{
    None,
    Stripe,
    Bolts,
    Chevron,
    Flames,

    /// <summary>All around the chest.</summary>
    Hoops,

    /// <summary>A star on the chest.</summary>
    Star,

    /// <summary>Open at the front, over something in the other colour.</summary>
    Jacket,
}

/// <summary>How a wrestler stands, walks, gets up and shows off between moves.</summary>
public enum Stance
{
    Classic,
    Boxer,
    Power,
    Technician,
    Acrobat,
    Showman,
    Brute,
    Sleepy,
    Clumsy,
    Dancer,
    Noble,
    Vain,
    Stern,
}

/// <summary>Everything a body is grown from: the "look" object of a wrestler's file.</summary>
public sealed record WrestlerLook
{
    /// <summary>1 is 1.88 m.</summary>
    public float Height { get; init; } = 1;
    public float Muscle { get; init; } = 1;
    public float Fat { get; init; }
    public bool Woman { get; init; }
    public float Jaw { get; init; } = 1;
    public float Head { get; init; } = 1;
    public Vector3 Skin { get; init; }
    public Vector3 Eyes { get; init; }
    public Stance Stance { get; init; }

    public HairCut Hair { get; init; }
    public BeardCut Beard { get; init; }
    public Vector3 HairColour { get; init; }

    public Headgear Headgear { get; init; }
    public Vector3 HeadgearColour { get; init; }

    /// <summary>The whole head is hidden but for eyes and mouth.</summary>
    public bool IsMasked =>
        Headgear is Headgear.Mask or Headgear.FinnedMask or Headgear.HornedMask or Headgear.RayedMask;

    public OutfitKind Outfit { get; init; }
    public CostumePattern Pattern { get; init; }
    public Vector3 Colour { get; init; }
    public Vector3 Trim { get; init; }

    /// <summary>Height of the boot's edge above the canvas in metres.</summary>
    public float BootHeight { get; init; } = 0.4f;
    public Vector3 BootColour { get; init; }
    public bool KneePads { get; init; }
    public bool ElbowPads { get; init; }
    public bool Wristbands { get; init; }

    /// <summary>The same body in other colours, for whoever meets themselves in the ring.</summary>
    public WrestlerLook InOtherColours() =>
        this with
        {
            Colour = Other(Colour),
            Trim = Other(Trim),
            HeadgearColour = Other(HeadgearColour),
        };

    /// <summary>Warm colours turn cold and cold ones warm; grey ones turn red when dark, or else blue.</summary>
    static Vector3 Other(Vector3 colour) =>
        Math.Abs(colour.X - colour.Z) > 0.25f ? new(colour.Z, colour.Y, colour.X)
        : colour.Y < 0.5f ? new(0.78f, 0.14f, 0.24f)
        : new(0.16f, 0.3f, 0.75f);

    /// <summary>Reads the object; whatever is wrong is told as one sentence that names the member.</summary>
    public static WrestlerLook Read(JsonMap look)
    {
        var from = new LookReader(look, "look");
        var hair = from.Part("hair");
        var headgear = from.Part("headgear");
        var outfit = from.Part("outfit");
        var boots = from.Part("boots");
        var pads = from.Words("pads", "knees", "elbows", "wrists");
        var read = new WrestlerLook
        {
            Height = from.Number("height", 1, 0.9f, 1.15f),
            Muscle = from.Number("muscle", 1, 0.7f, 1.45f),
            Fat = from.Number("fat", 0, 0, 1),
            Woman = from.Flag("woman"),
            Jaw = from.Number("jaw", 1, 0.8f, 1.3f),
            Head = from.Number("head", 1, 0.9f, 1.1f),
            Skin = from.Colour("skin", "#C98A62"),
            Eyes = from.Colour("eyes", "#3A2414"),
            Stance = from.Word<Stance>("stance"),
            Hair = hair.Word<HairCut>("cut"),
            Beard = hair.Word<BeardCut>("beard"),
            HairColour = hair.Colour("colour", "#2A1A14"),
            Headgear = headgear.Word<Headgear>("kind"),
            HeadgearColour = headgear.Colour("colour", "#2BD9FE"),
            Outfit = outfit.Word<OutfitKind>("kind"),
            Pattern = outfit.Word<CostumePattern>("pattern"),
            Colour = outfit.Colour("colour", "#E0244A"),
            Trim = outfit.Colour("trim", "#FFC53D"),
            BootColour = boots.Colour("colour", "#1A1C2C"),
            BootHeight = boots.Number("height", 0.4f, 0.15f, 0.48f),
            KneePads = pads.Contains("knees"),
            ElbowPads = pads.Contains("elbows"),
            Wristbands = pads.Contains("wrists"),
        };
        foreach (var part in (LookReader[])[from, hair, headgear, outfit, boots])
            part.RefuseUnknown();
        return read;
    }
}

/// <summary>Reads one object of a look and remembers which members were asked for.</summary>
file sealed class LookReader(JsonMap members, string path)
{
    readonly HashSet<string> _asked = [];

    object? Take(string name)
    {
        _asked.Add(name);
        return members.GetValueOrDefault(name);
    }

    public LookReader Part(string name) =>
        Take(name) switch
        {
            null => new LookReader([], $"{path}.{name}"),
            JsonMap part => new LookReader(part, $"{path}.{name}"),
            _ => throw new FormatException($"\"{path}.{name}\" must be an object."),
        };

    public float Number(string name, float otherwise, float least, float most)
    {
        if (Take(name) is not { } stored)
            return otherwise;
        float value = stored is long or double
            ? Convert.ToSingle(stored, CultureInfo.InvariantCulture)
            : throw new FormatException($"\"{path}.{name}\" must be a number.");
        return value >= least && value <= most
            ? value
            : throw new FormatException($"\"{path}.{name}\" must lie between {least} and {most}, not {value}.");
    }

    public bool Flag(string name) =>
        Take(name) switch
        {
            null => false,
            bool flag => flag,
            _ => throw new FormatException($"\"{path}.{name}\" must be true or false."),
        };

    /// <summary>A member of the enumeration, written like "topAndBriefs"; the first one when absent.</summary>
    public T Word<T>(string name)
        where T : struct, Enum
    {
        if (Take(name) is not { } stored)
            return default;
        return stored is string word && !word.Any(char.IsDigit) && Enum.TryParse(word, true, out T member)
            ? member
            : throw new FormatException($"\"{path}.{name}\" is \"{stored}\"; choose one of {Choices<T>()}.");
    }

    public HashSet<string> Words(string name, params string[] allowed)
    {
        var words = (Take(name) as JsonList ?? []).Select(word => $"{word}").ToHashSet();
        return words.IsSubsetOf(allowed)
            ? words
            : throw new FormatException($"\"{path}.{name}\" may hold only {string.Join(", ", allowed)}.");
    }

    public Vector3 Colour(string name, string otherwise)
    {
        string text = $"{Take(name) ?? otherwise}";
        return
            text.Length == 7
            && text[0] == '#'
            && uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb)
            ? new Vector3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255
            : throw new FormatException($"\"{path}.{name}\" is \"{text}\"; write a colour like \"#FFC53D\".");
    }

    public void RefuseUnknown()
    {
        if (members.Keys.FirstOrDefault(name => !_asked.Contains(name)) is { } unknown)
            throw new FormatException($"\"{path}\" has no member \"{unknown}\"; it knows {string.Join(", ", _asked)}.");
    }

    static string Choices<T>()
        where T : struct, Enum =>
        string.Join(", ", Enum.GetNames<T>().Select(member => char.ToLowerInvariant(member[0]) + member[1..]));
}
