using VexoGame.Engine;

namespace VexoGame.UI.Scenes;

/// <summary>A part of the game that fills the window on its own: the menu, an arena, a cutscene.</summary>
public abstract class Scene : Node
{
    public ScenesData Data { get; internal set; }

    /// <summary>Prepares what takes time, before the scene is seen; reports from 0 to 1.</summary>
    public virtual Task Load(Action<float> progress) => Task.CompletedTask;

    /// <summary>Whether the scene deals with the back key itself. Otherwise the page on top does.</summary>
    public virtual bool OnBackKey() => false;
}

/// <summary>Names the scenes that a <see cref="Scene"/> class plays.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PlaysAttribute(params ESceneName[] scenes) : Attribute
{
    public IReadOnlyList<ESceneName> Scenes => scenes;
}
