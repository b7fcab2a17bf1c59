using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.Tests.Play;

/// <summary>The whole game without a window, in the hands of a test. Minutes pass in milliseconds.</summary>
public sealed class TestGame : IDisposable
{
    readonly Stage _stage = new();

    TestGame() => Opening.Start(_stage);

    public static TestGame Start() => new();

    /// <summary>The page on top.</summary>
    public EScreenNames Page => ReferenceHolder.Instance.UIManagerInstance.CurrentPage;

    /// <summary>Touches something by its name, or by a path such as "StoreScreen/Buy". It fails if that is covered.</summary>
    public void Tap(string path) => _stage.Tap(path);

    /// <summary>Taps a field and types.</summary>
    public void Type(string path, string text)
    {
        _stage.Tap(path);
        _stage.Type(text);
    }

    public void Drag(string path, float dx = 0, float dy = 0) => _stage.Drag(path, dx, dy);

    public void Back() => _stage.Press(Key.Back);

    public void Run(double seconds) => _stage.Run(seconds);

    /// <summary>Lets the game go on until something is so; it fails with an outline of what is on the screen.</summary>
    public void Until(Func<bool> condition, double seconds = 60) => _stage.Until(condition, seconds);

    public string Text(string path) => _stage.Text(path);

    public bool Shows(string path) => _stage.Root.TryAt(path) is { IsActive: true };

    /// <summary>For a look at what a test sees.</summary>
    public void Shot(string file) => File.WriteAllBytes(file, _stage.Shot());

    public void Dispose()
    {
        _stage.Dispose();
        SingletonObjects.Clear();
    }
}
