using VexoGame.Player.Inbox;
using VexoGame.Rules.Sheets;

namespace VexoGame.Screens.Notices;

/// <summary>Notices for a look at their posters alone.</summary>
static class PreviewNotices
{
    public static GlobalMessageContainer Sale(GameData game) =>
        Notice(game, "welcome_basket", "NonIAPSale", "welcome_bundle", "Buy", "granny_granite");

    public static GlobalMessageContainer Season(GameData game) =>
        Notice(game, "season_verdict", "BattlePass", "season_verdict", "GoNow", "vera_verdict", "BattlePass");

    public static GlobalMessageContainer Rating(GameData game) =>
        Notice(game, "rating", "Mission", "career_rating", "Send", "rook_bastion", "PreRateApp");

    static GlobalMessageContainer Notice(
        GameData game,
        string id,
        string type,
        string linked,
        string button,
        string wrestler,
        string poster = ""
    ) =>
        new(
            new InboxMessageContainer(
                new()
                {
                    ["data"] = new Base.JsonMap
                    {
                        ["id"] = id,
                        ["promoType"] = type,
                        ["linkedPromo"] = linked,
                        ["buttonEffect"] = button,
                        ["assetId"] = "PromotionalModal" + poster,
                        ["titleLocalizationId"] = $"promotion/{id}/title",
                        ["descriptionLocalizationId"] = $"promotion/{id}/description",
                        ["overrideFeatureAssetsId"] = wrestler + "_FullBody",
                    },
                },
                game
            ),
            game
        );
}
