using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// All pictures of wrestlers, kept on disk. What is missing is taken when first asked for, one picture at a time:
/// bodies grow in the background, and <see cref="TakeNext"/> draws them between two frames.
/// </summary>
sealed class PortraitAlbum(string folder, Cast cast, Repertoire repertoire, BodyMeshCache cache)
    : IPortraits,
        IDisposable
{
    readonly Dictionary<PortraitOrder, Texture> _pictures = [];
    readonly List<PortraitOrder> _waiting = [];
    PortraitStudio? _studio;
    (PortraitOrder Order, Task Grown)? _next;

    public Texture? Bust(string characterId) => Find(new(PortraitKind.Bust, characterId));

    public Texture? Body(string characterId) => Find(new(PortraitKind.Body, characterId));

    public Texture? Move(string characterId, string clipId) => Find(new(PortraitKind.Move, characterId, clipId));

    public Texture? Arena => Find(PortraitOrder.EmptyArena);

    string FileOf(PortraitOrder order) => Path.Combine(folder, order.FileName(cast));

    Texture? Find(PortraitOrder order)
    {
        if (_pictures.TryGetValue(order, out var picture))
            return picture;
        if (_waiting.Contains(order))
            return null;
        string file = FileOf(order);
        if (File.Exists(file))
            return _pictures[order] = Texture.FromFile(file);
        _waiting.Add(order);
        return null;
    }

    /// <summary>Draws a picture if one is asked for and its body has grown. Call it before a frame.</summary>
    public void TakeNext()
    {
        if (_next is not { } next)
        {
            if (_waiting.LastOrDefault() is { Wrestler: not null } newest) // what was asked for last is on the screen
                _next = (newest, Task.Run(() => Grow(newest)));
            return;
        }
        if (!next.Grown.IsCompleted)
            return;
        _next = null;
        _waiting.Remove(next.Order);
        try
        {
            string file = FileOf(next.Order);
            Save(next.Order, file);
            _pictures[next.Order] = Texture.FromFile(file);
        }
        catch (Exception fault) when (fault is IOException or FormatException or UnauthorizedAccessException)
        {
            Logger.LogError($"[Portraits] No picture of {next.Order}: {fault.Message}");
            _pictures[next.Order] = new Texture(() => null);
        }
    }

    void Grow(PortraitOrder order)
    {
        if (order.Kind == PortraitKind.Arena)
            Spectators.Choose(cast).ForEach(body => cache.Load(body, MeshDetail.Battle));
        else
            cache.Load(cast[order.Wrestler], order.Kind == PortraitKind.Move ? MeshDetail.Battle : MeshDetail.Portrait);
    }

    /// <summary>Takes everything that is missing at once, for a player who shall never see a silhouette.</summary>
    public void Bake(IEnumerable<PortraitOrder> orders)
    {
        foreach (var order in orders)
            if (FileOf(order) is var file && !File.Exists(file))
                Save(order, file);
    }

    void Save(PortraitOrder order, string file)
    {
        _studio ??= new PortraitStudio(cast, repertoire, cache);
        using var picture = _studio.Take(order);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(folder);
        foreach (string outdated in Directory.EnumerateFiles(folder, order.FilePrefix + "*"))
            File.Delete(outdated);
        string unfinished = $"{file}.{Environment.ProcessId}";
        File.WriteAllBytes(unfinished, png.ToArray());
        File.Move(unfinished, file, overwrite: true);
    }

    public void Dispose() => _studio?.Dispose();
}
