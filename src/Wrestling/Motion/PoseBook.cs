using System.Numerics;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>The named poses, and what the words behind a pose's name change in it.</summary>
public sealed class PoseBook
{
    readonly Dictionary<string, float[]> _poses = [];

    /// <summary>
    /// Each line is a name, perhaps the pose it starts from, and channels: <c>duck guard hip=0,-.48,0</c>.
    /// </summary>
    public PoseBook(IEnumerable<string> lines)
    {
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            string[] words = ClipText.WordsOf(line);
            if (words.Length == 0)
                continue;
            try
            {
                bool hasParent = words.Length > 1 && !words[1].Contains('=');
                float[] pose = hasParent ? Copy(words[1]) : Channel.NewPose();
                foreach (string word in words.Skip(hasParent ? 2 : 1))
                    Change(pose, word);
                _poses[words[0]] = pose;
            }
            catch (FormatException fault)
            {
                throw new ClipException("poses.txt", number, fault);
            }
        }
    }

    public static PoseBook Load(string folder) => new(File.ReadLines(Path.Combine(folder, "poses.txt")));

    public float[] Copy(string name) =>
        _poses.TryGetValue(name, out float[]? pose)
            ? [.. pose]
            : throw new FormatException($"No pose is called \"{name}\".");

    /// <summary>What a stance adds to common poses: <c>guard.boxer</c> holds a boxer's whole guard.</summary>
    public IReadOnlyDictionary<string, float[]> StanceOf(Stance stance)
    {
        string ending = $".{stance.ToString().ToLowerInvariant()}";
        return _poses
            .Where(pose => pose.Key.EndsWith(ending, StringComparison.Ordinal))
            .Select(pose => (Name: pose.Key[..^ending.Length], Own: pose.Value))
            .ToDictionary(
                pose => pose.Name,
                pose => pose.Own.Zip(_poses[pose.Name], (here, common) => here - common).ToArray()
            );
    }

    /// <summary>One key of a track, which takes up what the last one has left.</summary>
    public Key Read(ClipKey line, Key? last, float start)
    {
        bool repeats = line.Pose == ".";
        if (repeats && last == null)
            throw new FormatException("The first key can't repeat another.");
        float[] pose = repeats ? [.. last!.Pose] : Copy(line.Pose);
        if (last != null)
            Array.Copy(last.Pose, Channel.Place, pose, Channel.Place, 4); // place and turn stay until they change
        var touches = repeats ? (Contact?[])last!.Touches.Clone() : new Contact?[Limb.Count];
        var ride = repeats ? last!.Ride : null;
        var way = Way.Shift;
        bool sharp = line.Marks.Any(mark => mark.Name == "hit");
        foreach (string word in line.Words)
            switch (word)
            {
                case "free":
                    (touches, ride) = (new Contact?[Limb.Count], null);
                    break;
                case "fast":
                    sharp = true;
                    break;
                case "walk" or "run" or "air":
                    way = Enum.Parse<Way>(word, true);
                    break;
                case ['r', 'i', 'd', 'e', '=', .. var carried]:
                    ride = ReadRide(carried);
                    break;
                default:
                    if (ReadContact(word) is var (limb, contact))
                        touches[limb] = contact;
                    else
                        Change(pose, word);
                    break;
            }
        return new Key(start + line.Time, pose)
        {
            Touches = touches,
            Ride = ride,
            Way = way,
            Sharp = sharp,
            Name =
                repeats ? last!.Name
                : line.Pose == "guardlow" ? "guard"
                : line.Pose,
        };
    }

    /// <summary><c>lh=*jaw:.2</c> strikes, <c>rh=@my.knee</c> holds.</summary>
    static (int Limb, Contact Contact)? ReadContact(string word)
    {
        int equals = word.IndexOf('=');
        int limb = equals < 0 ? -1 : Array.IndexOf(Limb.Words, word[..equals]);
        if (limb < 0 || word.Length < equals + 2 || word[equals + 1] is not ('*' or '@'))
            return null;
        string[] parts = word[(equals + 2)..].Split(':');
        bool own = parts[0].StartsWith("my.", StringComparison.Ordinal);
        string spot = own ? parts[0][3..] : parts[0];
        if (spot != Contact.Canvas)
            SkinSpots.Expect(spot);
        float past = parts.Length > 1 ? ClipText.Number(parts[1]) : 0;
        return (limb, new Contact(spot, word[equals + 1] == '*', own, past));
    }

    /// <summary><c>loin>cradle,0,.1,0</c>: my loin lies on their cradle, that much beside it.</summary>
    static Ride ReadRide(string word)
    {
        string[] parts = word.Split(',');
        if (parts[0].Split('>') is not [var mine, var theirs] || parts.Length is not (1 or 4))
            throw new FormatException($"\"ride={word}\" should look like ride=loin>cradle,0,.1,0.");
        SkinSpots.Expect(mine);
        SkinSpots.Expect(theirs);
        var offset =
            parts.Length == 1
                ? default
                : new Vector3(ClipText.Number(parts[1]), ClipText.Number(parts[2]), ClipText.Number(parts[3]));
        return new Ride(mine, theirs, offset);
    }

    /// <summary><c>hip=0,-.1,0</c> sets, <c>hip+=0,-.1,0</c> adds.</summary>
    static void Change(float[] pose, string word)
    {
        int equals = word.IndexOf('=');
        if (equals < 1)
            throw new FormatException($"\"{word}\" says nothing.");
        bool adds = word[equals - 1] == '+';
        string name = word[..(adds ? equals - 1 : equals)];
        if (!Channel.Names.TryGetValue(name, out var channel))
            throw new FormatException($"\"{name}\" isn't a channel; there are {string.Join(" ", Channel.Names.Keys)}.");
        float[] numbers = [.. word[(equals + 1)..].Split(',').Select(ClipText.Number)];
        if (name == "at" && numbers.Length == 2)
            numbers = [numbers[0], 0, numbers[1]];
        if (numbers.Length > channel.Size)
            throw new FormatException($"\"{name}\" takes {channel.Size} numbers, not {numbers.Length}.");
        for (int index = 0; index < numbers.Length; index++)
            pose[channel.First + index] = numbers[index] + (adds ? pose[channel.First + index] : 0);
    }
}
