using VexoGame.Core.AssetManagement;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// A picture that content brings along, by its address. It fades in when it has come; without one nothing is drawn.
/// </summary>
public sealed class ContentPicture(Func<string?> address) : Picture(null)
{
    const float FadeSeconds = 0.5f;

    string _address = "";

    protected override void OnFrame(float seconds)
    {
        if (_address == (address() ?? "") || !AssetManager.Exists)
            return;
        GiveBack();
        _address = address() ?? "";
        if (_address != "")
            Stage.Run(() => Load(_address));
    }

    async Task Load(string wanted)
    {
        var loaded = await AssetManager.Instance.GetObject<Texture>(wanted);
        if (wanted != _address || loaded == null || IsDestroyed)
            return;
        Texture = loaded;
        await Animate(FadeSeconds, t => Opacity = t, Ease.Linear, real: true);
    }

    void GiveBack()
    {
        Texture = null;
        if (_address != "" && AssetManager.Exists)
            AssetManager.Instance.UnloadObject(_address);
    }

    protected override void OnEnd() => GiveBack();
}
