using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>A ring with somebody in it. Whoever inherits says who that is, moves them and holds the camera.</summary>
abstract class RingScene(Troupe troupe) : IScene3D, IDisposable
{
    /// <summary>Bodies move in steps that are no longer than this, in seconds.</summary>
    protected const float LongestStep = 1 / 60f;

    readonly List<WrestlerModel> _models = [];

    protected Troupe Troupe => troupe;

    /// <summary>The hall and its ropes, from the first picture on.</summary>
    protected RingView? View { get; private set; }

    /// <summary>Who can be seen. Newcomers stand at the end.</summary>
    protected abstract IReadOnlyList<Performer> Performers { get; }

    public abstract Camera3D Camera { get; }

    /// <summary>Counts until the first picture.</summary>
    public Venue Venue { get; set; } = Venue.Of(null);

    /// <summary>Before each picture: what somebody's face and skin show.</summary>
    protected virtual void Dress(int who, WrestlerModel model) { }

    /// <summary>Whether the next picture needs new shadows.</summary>
    protected virtual bool CastsShadows => true;

    /// <summary>
    /// Makes the next thing that is missing, and answers whether there was one. Whoever is watched makes one in a frame
    /// before the first picture, which would take long otherwise.
    /// </summary>
    public virtual bool BuildNext()
    {
        var performers = Performers;
        if (_models.Count < performers.Count)
        {
            _models.Add(Cast(performers[_models.Count].Figure.Body));
            return true;
        }
        if (View != null)
            return false;
        using var crowd = troupe.DrawSpectators();
        View = new RingView(crowd, _models, performers, Venue);
        SetHall(View.Hall);
        return true;
    }

    public virtual void Prepare()
    {
        while (BuildNext()) { }
        for (int who = 0; who < _models.Count; who++)
            Dress(who, _models[who]);
        View!.Prepare(CastsShadows);
    }

    /// <summary>Whoever is here already wears other colours the second time.</summary>
    WrestlerModel Cast(BodyShape body) =>
        new(body, troupe.Bodies, MeshDetail.Battle)
        {
            Colours = _models.Exists(model => model.Body == body) ? body.Look.InOtherColours() : body.Look,
        };

    /// <summary>Once, before the first picture.</summary>
    protected virtual void SetHall(Hall hall) { }

    /// <summary>Somebody has gone.</summary>
    protected void Forget(int who)
    {
        if (who >= _models.Count)
            return;
        _models[who].Dispose();
        _models.RemoveAt(who);
    }

    public virtual void Draw(View3D view)
    {
        if (View == null)
            return;
        view.Begin(Camera);
        Film(View, view.Area);
        view.End();
    }

    /// <summary>Within the camera's picture: the ring, and what else stands there.</summary>
    protected virtual void Film(RingView ring, SKRect area) => ring.Draw(Camera, area.Width, area.Height);

    /// <summary>Twice does no harm: either the scene is left, or the window closes over it.</summary>
    public virtual void Dispose()
    {
        if (!GlWindow.IsOpen)
            return; // the closed window has taken everything with it
        View?.Dispose();
        _models.ForEach(model => model.Dispose());
        View = null;
        _models.Clear();
    }
}
