using VexoGame.BattleScene.Result;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>A campaign is won to its end: who has done it, and what to do next.</summary>
[Page(EScreenNames.ModalCampaignWon)]
public sealed class CampaignWonModal : ModalBase
{
    const float Step = 0.3f;

    CampaignDefinition? _campaign;

    protected override string Title => Loc("CampaignWon_Title");

    protected override float PanelWidth => 1180;

    public void Setup(CampaignDefinition campaign) => _campaign = campaign;

    public override void OnShow()
    {
        base.OnShow();
        UIHost.Current.Play(UISound.LevelUp);
    }

    protected internal override void Preview() =>
        Setup(UIHost.Current.GameData.CampaignGameData.Entries.Values.First());

    /// <summary>Made anew for each campaign, since the page is kept.</summary>
    protected override Node Layout() => About(() => _campaign, Show);

    Node Show(CampaignDefinition campaign) =>
        Row(
                Stack(
                        WrestlerParts.LivingBody(() => UIHost.Current.Wrestlers.MaxBy(wrestler => wrestler.Power)),
                        new Confetti()
                    )
                    .On(Theme.Card(Theme.Gold))
                    .With(poster => poster.Clip = 14)
                    .Size(440, 560),
                Column(
                        new PopIn(0, Text(Loc(campaign.NameLocalizationId), Theme.Name).Centred().Wrapped()),
                        new PopIn(
                            Step,
                            Row(
                                    Icon("round-star", 64, Theme.Star),
                                    Text(() => CampaignRoads.StarsOf(campaign), Theme.Name).Named("Stars")
                                )
                                .Align(Side.Middle)
                        ),
                        Text(Loc("CampaignWon_Text")).Wrapped().Centred(),
                        About(() => CampaignRoads.Sequel(campaign), Invitation),
                        Button(Loc("Continue"), Close, Theme.Primary)
                            .Named("Continue")
                            .Size(420, 100)
                            .Align(Side.Middle)
                    )
                    .Gap(36)
                    .Align(null, Side.Middle)
                    .Grow()
            )
            .Gap(Theme.WideGap);

    Node Invitation(CampaignDefinition next) => CampaignRoads.Invitation(next, async () =>
        {
            Close();
            await Until(() => !UIManager.IsBusy && UIManager.GetPageBehavior(UIManager.CurrentPage) != this);
            await UIManager.Enter(next);
        });
}
