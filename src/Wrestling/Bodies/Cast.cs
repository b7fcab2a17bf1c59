using VexoGame.Base;

namespace VexoGame.Wrestling.Bodies;

/// <summary>The looks of all wrestlers by id, read from their files when first asked for.</summary>
public sealed class Cast(string contentFolder)
{
    readonly Dictionary<string, BodyShape> _bodies = [];
    readonly string _folder = Path.Combine(contentFolder, "wrestlers");

    public IEnumerable<string> Ids =>
        Directory.EnumerateFiles(_folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order();

    /// <summary>Whoever is needed only to be thrown around.</summary>
    public BodyShape Extra { get; } =
        new(
            new WrestlerLook
            {
                Headgear = Headgear.Mask,
                HeadgearColour = new(0.42f, 0.35f, 0.66f),
                Skin = new(0.54f, 0.47f, 0.72f),
                Outfit = OutfitKind.Tights,
                Colour = new(0.29f, 0.23f, 0.55f),
                Trim = new(0.54f, 0.47f, 0.85f),
                BootColour = new(0.20f, 0.15f, 0.38f),
            }
        );

    /// <summary>A wrestler without a file or with a faulty look gets the plain body; the log tells why.</summary>
    public BodyShape this[string id]
    {
        get
        {
            lock (_bodies)
                return _bodies.TryGetValue(id, out var body) ? body : _bodies[id] = new BodyShape(LookOf(id));
        }
    }

    WrestlerLook LookOf(string id)
    {
        try
        {
            return ReadLook(id);
        }
        catch (Exception fault) when (fault is IOException or FormatException or System.Text.Json.JsonException)
        {
            Logger.LogError($"[Cast] {id} looks plain: {fault.Message}");
            return WrestlerLook.Read([]);
        }
    }

    public WrestlerLook ReadLook(string id)
    {
        var file = Json.DecodeMap(File.ReadAllBytes(Path.Combine(_folder, $"{id}.json")));
        return WrestlerLook.Read(
            file.GetValueOrDefault("look") as JsonMap ?? throw new FormatException("There is no \"look\".")
        );
    }
}
