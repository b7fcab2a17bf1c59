using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Profile;

/// <summary>The player chooses a picture. Some must be bought first.</summary>
[Page(EScreenNames.ModalChangeIcon)]
public sealed class ChangeIconModal : ModalBase
{
    ItemAvatarDefinition? _chosen;
    bool _hasFailed;

    static IUIHost Host => UIHost.Current;

    protected override string Title => Loc("ChangeIcon_Title");

    protected override float PanelWidth => 1240;

    static IReadOnlyList<ItemAvatarDefinition> Choice => Host.GameData.ItemAvatarGameData.GetItemAvatarDefinitions;

    public override void OnShow()
    {
        base.OnShow();
        _chosen = null;
    }

    protected override async Task Load()
    {
        if (!Host.IsLive)
            return;
        _hasFailed = false; // its words would stand under the sign of waiting
        _hasFailed = !(await Host.Orvix.ProfileServices.LoadProfileIcons()).Succeeded;
        if (_hasFailed)
            Logger.LogError("[ChangeIconModal.OnFail] Fail to load profile icons.");
    }

    /// <summary>One that the backend doesn't list must be bought, unless it is free.</summary>
    static bool IsUnlocked(ItemAvatarDefinition avatar) =>
        Host.User.ProfileIconsData.GetIconDefinition(avatar.Id)?.Unlocked ?? avatar.Cost == 0;

    static bool IsWorn(ItemAvatarDefinition avatar) => avatar.AssetId == Host.User.GetAvatar;

    protected override Node Layout() =>
        Row(
                Column(
                        Stack(ContentArt.Avatar(() => _chosen?.AssetId ?? Avatars.Of(Host.User)))
                            .On(Theme.Card(Theme.Violet))
                            .With(picture => picture.Clip = 16)
                            .High(480),
                        Button(Loc("Apply_"), Apply, Theme.Primary)
                            .Named("Apply")
                            .High(96)
                            .EnabledIf(() => _chosen != null && !IsWorn(_chosen))
                            .ShownIf(() => !_hasFailed && (_chosen == null || IsUnlocked(_chosen))),
                        PriceButton(Loc("Buy"), () => new(_chosen?.Currency?.Id ?? "", _chosen?.Cost ?? 0), Buy)
                            .Named("Buy")
                            .High(96)
                            .ShownIf(() => !_hasFailed && _chosen != null && !IsUnlocked(_chosen)),
                        Button(Loc("ChangeIcon_Retry"), Reload).Named("Retry").High(96).ShownIf(() => _hasFailed)
                    )
                    .Gap(Theme.WideGap)
                    .Wide(340),
                Stack(
                        Scroll(Grid(5, Choice.Select(Portrait)).Pad(0, 8)).ShownIf(() => !_hasFailed),
                        Text(Loc("ChangeIcon_Failed")).Centred().Wrapped().Middle().ShownIf(() => _hasFailed)
                    )
                    .High(600)
                    .Grow()
            )
            .Gap(36);

    Node Portrait(ItemAvatarDefinition avatar) =>
        Press(
                Theme.Card(Theme.Violet),
                () => Do(() => _chosen = avatar),
                [
                    Stack(ContentArt.Avatar(() => avatar.AssetId))
                        .With(picture => picture.Clip = 14)
                        .With(picture => picture.Bind(() => picture.Opacity = IsUnlocked(avatar) ? 1 : 0.4f)),
                    Icon("padlock", 44).Middle().ShownIf(() => !IsUnlocked(avatar)),
                    Icon("check-mark", 40, Theme.Green)
                        .Align(Side.End, Side.End)
                        .Moved(-8, -8)
                        .ShownIf(() => IsWorn(avatar)),
                    Stack().On(() => Theme.Frame(avatar == _chosen ? Theme.Gold : Theme.Line)),
                ]
            )
            .Named("Avatar_" + avatar.Id)
            .High(180);

    async Task Apply()
    {
        if (await WaitFor(Host.User.UpdateAvatarAsync(_chosen!.AssetId)))
            Close();
        else
            await UIManager.Tell("Failed", "ChangeIcon_Failed");
    }

    /// <summary>Shows the picture only once it is the player's.</summary>
    async Task Buy()
    {
        var outcome = await WaitFor(Host.Orvix.ProfileServices.UnlockProfileIcon(_chosen!.Id));
        if (outcome.Failed(out var error))
            await UIManager.Explain(error);
        else
            await Apply();
    }
}
