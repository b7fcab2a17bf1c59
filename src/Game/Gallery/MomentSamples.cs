using VexoGame.BattleScene.Result;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Screens.Roster;
using VexoGame.Screens.Roster.Celebration;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>What the player sees after something has been decided; the ring behind it is left out.</summary>
public static class MomentSamples
{
    [Sample(FillsWindow = true)]
    public static Node NewLevel() => Celebrate(() => new WrestlerLevelUpScene());

    [Sample(FillsWindow = true)]
    public static Node NewWrestler() => Celebrate(() => new WrestlerUnlockScene());

    [Sample(FillsWindow = true)]
    public static Node Defeat() =>
        Page(new ResultScreen(), result =>
            result.Setup(new(false, null, () => null, () => null, () => Task.CompletedTask), false)
        );

    /// <summary>Somebody whom the player has not signed yet, and about whom there is much to say.</summary>
    [Sample(FillsWindow = true)]
    public static Node NotSigned() => Page(new CharacterInfoScreen(), info =>
        {
            var host = UIHost.Current;
            var others = host.GameData.Characters.Characters.Values.Except(host.Player.OwnedWrestlers);
            info.Setup(new(host.GameData, others.MaxBy(data => data.Tags.Count)!, 1, 1));
        });

    static Node Celebrate(Func<CelebrationScene> moment)
    {
        ReferenceHolder.Instance.UIContextHolderInstance.celebratedWrestler = UIHost.Current.Wrestlers[0];
        return Kit.Stack(new Backdrop(), moment().Page());
    }

    static Node Page<T>(T page, Action<T> setup)
        where T : AbstractPage
    {
        setup(page);
        TaskTools.CheckAndCatchExceptions(page.InitializePage(ReferenceHolder.Instance.UIManagerInstance));
        page.Open(onComingBack: false, setup: null);
        return Kit.Stack(new Backdrop(), page);
    }
}
