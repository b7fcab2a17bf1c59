using VexoGame.Core.Config;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>The game could not start. Its button tries once more.</summary>
public sealed class RemoteConfigScreen : IndependentScreenBase
{
    public void Setup(RemoteConfigException? rcException)
    {
        string reason = $"remoteConfig/{rcException?.Code ?? RemoteConfigException.ErrorCode.Unknown}";
        Show(Loc(reason + "_title"), Loc(reason + "_msg"), Loc("remoteConfig/continueButton"));
    }

    protected override void OnConfirm() => GameCore.Instance.RestartGame();
}
