using System.Collections.Concurrent;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// All pictures of wrestlers, kept on disk. What is missing is taken when it is asked for, one picture at a time: bodies
/// grow and pictures are stored in the background, and <see cref="TakeNext"/> draws between two frames.
/// </summary>
sealed class PortraitAlbum(string folder, Cast cast, Repertoire repertoire, BodyMeshCache cache)
    : IPortraits,
        IDisposable
{
    /// <summary>So many are decoded at a time.</summary>
    const int Hands = 6;

    static readonly TimeSpan _shareOfFrame = TimeSpan.FromMilliseconds(8);

    static readonly byte[] _lastBytes = [.. "IEND"u8, 0xAE, 0x42, 0x60, 0x82]; // of every PNG

    readonly Dictionary<PortraitOrder, Texture> _pictures = [];
    readonly Dictionary<PortraitOrder, long> _missing = []; // and when each was last asked for
    readonly Dictionary<PortraitOrder, (Texture Picture, long Asked)> _arriving = []; // from their files
    readonly ConcurrentDictionary<string, byte[]> _unwritten = []; // by the files that can't be written
    readonly Dictionary<string, SKRect> _outlines = [];
    PortraitStudio? _studio;
    Sitting? _sitting;
    long _turn;
    long _later; // below zero: before the first turn

    public Texture? Bust(string characterId) => Find(new(PortraitKind.Bust, characterId));

    public Texture? Body(string characterId) => Find(new(PortraitKind.Body, characterId));

    public Texture? Move(string characterId, string clipId) => Find(new(PortraitKind.Move, characterId, clipId));

    public LivePicture InPerson(
        Func<string?> characterId,
        Func<int> pride,
        bool isWhole = false,
        Func<bool>? speaks = null
    ) => new LivingWrestler(cast, repertoire, cache, characterId, pride, isWhole, speaks);

    public float Pitch(string characterId) => cast[characterId].Pitch;

    public SKRect Outline(string characterId)
    {
        if (_outlines.TryGetValue(characterId, out var known))
            return known;
        var body = cast[characterId];
        var pose = repertoire.Poses.Copy(PortraitStudio.PoseOf(body.Look.Stance));
        return _outlines[characterId] = PortraitStudio.OutlineOf(Mannequin.Hold(body, pose));
    }

    public float Height(string characterId) => cast[characterId].Look.Height;

    public LivePicture InAction(string characterId, string clipId)
    {
        var move = new ShownMove(characterId, clipId);
        return new LivingMove(cast, repertoire, cache, () => move);
    }

    public Texture? Arena => Find(PortraitOrder.EmptyArena);

    public Texture? Poster(string sceneId) => Find(PortraitOrder.PosterOf(sceneId));

    public bool IsBusy => HasWindow && _missing.Count + _arriving.Count > 0;

    /// <summary>Without one there is nobody to take pictures, and no frame that they could hold up.</summary>
    bool HasWindow => _turn > 0;

    string FileOf(PortraitOrder order) => Path.Combine(folder, order.FileName(cast));

    Texture? Find(PortraitOrder order)
    {
        if (_pictures.TryGetValue(order, out var picture))
            return picture;
        if (!_arriving.ContainsKey(order) && (_missing.ContainsKey(order) || !IsPicture(FileOf(order))))
        {
            _missing[order] = _turn;
            return null;
        }
        var arriving = _arriving.TryGetValue(order, out var known) ? known.Picture : Open(FileOf(order));
        if (HasWindow)
        {
            _arriving[order] = (arriving, _turn);
            return null;
        }
        _arriving.Remove(order);
        return _pictures[order] = arriving;
    }

    Texture Open(string file) =>
        _unwritten.TryGetValue(file, out byte[]? picture) ? Texture.FromEncoded(picture) : Texture.FromFile(file);

    /// <summary>A damaged one is as good as none, and taken anew.</summary>
    bool IsPicture(string file)
    {
        if (_unwritten.ContainsKey(file))
            return true;
        if (!File.Exists(file))
            return false;
        Span<byte> end = stackalloc byte[_lastBytes.Length];
        using (var picture = File.OpenRead(file))
        {
            picture.Seek(-Math.Min(end.Length, picture.Length), SeekOrigin.End);
            picture.ReadAtLeast(end, end.Length, throwOnEndOfStream: false);
        }
        if (end.SequenceEqual(_lastBytes))
            return true;
        SafeFile.Remove(file);
        return false;
    }

    /// <summary>The ring comes first, then one after the other, as soon as nothing else is asked for.</summary>
    public void Expect(IEnumerable<string> characterIds, IEnumerable<string> sceneIds)
    {
        Expect(PortraitOrder.EmptyArena);
        foreach (string id in characterIds)
        {
            Expect(new PortraitOrder(PortraitKind.Body, id));
            Expect(new PortraitOrder(PortraitKind.Bust, id));
        }
        foreach (string sceneId in sceneIds)
            Expect(PortraitOrder.PosterOf(sceneId));
    }

    void Expect(PortraitOrder order)
    {
        if (_missing.ContainsKey(order) || _pictures.ContainsKey(order))
            return;
        if (!IsPicture(FileOf(order)))
            _missing[order] = --_later;
        else if (order.Kind == PortraitKind.Bust) // lists show many of them at once
            _arriving.TryAdd(order, (Open(FileOf(order)), --_later));
    }

    /// <summary>Goes on with a missing picture for a few milliseconds. Call it before a frame.</summary>
    public void TakeNext(Stage stage)
    {
        ForgetOutdated();
        bool isCalm = stage.Scene == null; // nothing else needs the time: what nobody sees yet may be taken, too
        bool hasShown = ShowArrived(stage, isCalm);
        _sitting ??= Begin(isCalm);
        _turn++;
        if (hasShown)
            return;
        if (_sitting is not { } sitting)
            return;
        try
        {
            if (!sitting.IsOver(_shareOfFrame))
                return;
            _arriving[sitting.Order] = (sitting.Picture, _turn);
        }
        catch (Exception fault) when (fault is IOException or FormatException or UnauthorizedAccessException)
        {
            Logger.LogError($"[Portraits] No picture of {sitting.Order}: {fault.Message}");
            _pictures[sitting.Order] = new Texture(() => null);
        }
        sitting.Dispose();
        _sitting = null;
        _missing.Remove(sitting.Order);
    }

    /// <summary>After a change of language nobody asks for the posters that were still to come.</summary>
    void ForgetOutdated()
    {
        foreach (var order in _missing.Keys.Where(order => order.IsOutdated))
            _missing.Remove(order);
        if (_sitting is not { Order.IsOutdated: true })
            return;
        _sitting.Dispose();
        _sitting = null;
    }

    /// <summary>One at a time, those first that somebody waits for.</summary>
    bool ShowArrived(Stage stage, bool isCalm)
    {
        if (_arriving.Count == 0)
            return false;
        var next = _arriving.Where(one => isCalm || one.Value.Asked >= _turn - 1);
        foreach (var (order, (picture, _)) in next.OrderByDescending(one => one.Value.Asked).Take(Hands).ToArray())
        {
            if (!picture.Prepare())
                continue;
            picture.MoveTo(stage);
            _pictures[order] = picture;
            _arriving.Remove(order);
            return true;
        }
        return false;
    }

    /// <summary>What is on the screen goes first, and of that what is missed most.</summary>
    Sitting? Begin(bool isCalm)
    {
        if (_missing.Count == 0)
            return null;
        var (order, asked) = _missing.OrderByDescending(one => one.Value).ThenBy(one => one.Key.Kind).First();
        if (asked < _turn && !isCalm)
            return null;
        if (order.Kind is PortraitKind.Arena or PortraitKind.Poster && !IsPicture(FileOf(PortraitOrder.Spectators)))
            order = PortraitOrder.Spectators;
        return new(order, Task.Run(() => Grow(order)), Studio.Take(order), picture => Store(order, picture));
    }

    PortraitStudio Studio => _studio ??= new(cast, repertoire, cache, () => Take(PortraitOrder.Spectators));

    void Grow(PortraitOrder order)
    {
        switch (order.Kind)
        {
            case PortraitKind.Crowd:
                foreach (var body in Audience.Bodies)
                    cache.Prepare(body, MeshDetail.Crowd);
                break;
            case PortraitKind.Arena or PortraitKind.Poster:
                PaintedPlace.Of(Venue.Of(order.Subject));
                break;
            case PortraitKind.Move:
                cache.Prepare(cast[order.Wrestler]);
                cache.Prepare(cast.Extra);
                break;
            case PortraitKind.Body or PortraitKind.Bust:
                cache.Load(cast[order.Wrestler], MeshDetail.Portrait);
                break;
        }
    }

    /// <summary>The picture at once, however long it takes.</summary>
    public SKImage Take(PortraitOrder order)
    {
        string file = FileOf(order);
        var picture = IsPicture(file) ? Open(file) : TakeAtOnce(order);
        return picture.Image ?? throw new InvalidDataException($"There is no picture of {order}.");
    }

    Texture TakeAtOnce(PortraitOrder order) => Store(order, Studio.Take(order).OfType<SKImage>().First());

    /// <summary>Takes everything that is missing at once, for a player who shall never see a silhouette.</summary>
    public void Bake(IEnumerable<PortraitOrder> orders)
    {
        foreach (var order in orders)
            if (!IsPicture(FileOf(order)))
                TakeAtOnce(order);
    }

    /// <summary>The picture comes from its file from now on, or from memory if it can't be written.</summary>
    Texture Store(PortraitOrder order, SKImage taken)
    {
        string file = FileOf(order);
        using (taken)
        using (var picture = PortraitStudio.Develop(order, taken))
        using (var png = picture.Encode(SKEncodedImageFormat.Png, 90))
            if (!SafeFile.TryWrite(file, png.AsSpan()))
                return Texture.FromEncoded(_unwritten[file] = png.ToArray());
        foreach (string outdated in Directory.GetFiles(folder, order.FilePrefix + "*"))
            if (outdated != file)
                SafeFile.Remove(outdated);
        return Texture.FromFile(file);
    }

    public void Dispose()
    {
        _sitting?.Dispose();
        _studio?.Dispose();
    }
}
