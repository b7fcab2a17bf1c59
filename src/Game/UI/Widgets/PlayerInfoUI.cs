using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What the menu shows of the player.</summary>
/// <param name="Avatar">The asset of the player's picture.</param>
public sealed record PlayerCard(string Username, int Level, int Experience, string Avatar = "");

/// <summary>The player's face, name, level, and how far it is to the next one.</summary>
public sealed class PlayerInfoUI : TapButton
{
    public PlayerInfoUI(Func<PlayerCard> player, Func<Task>? tapped = null)
        : base(tapped)
    {
        this.Named("PlayerInfo").Size(430, 92);
        Face = Theme.Purse with { Slant = 0.1f };
        Add(
            Row(
                    Stack(ContentArt.Avatar(() => player().Avatar))
                        .On(Theme.Card(Theme.Violet) with { Radius = 10 })
                        .With(avatar => avatar.Clip = 10)
                        .Size(86, 86)
                        .Align(null, Side.Middle),
                    Column(
                            Text(() => player().Username, Theme.Strong with { Size = 27 }).Verbatim().Named("Username"),
                            LevelProgress(player)
                        )
                        .Gap(4)
                        .Grow()
                        .Align(null, Side.Middle)
                )
                .Gap(18)
                .Pad(6, 0, 26, 0)
        );
    }

    /// <summary>The level, and how far it is to the next one.</summary>
    public static Node LevelProgress(Func<PlayerCard> player) =>
        Column(
                Bar(() => Progress(player()).Share, Theme.Cyan),
                Row(
                    Text(() => $"{Loc("Level")} {player().Level}", Theme.Small).Named("Level"),
                    Space(),
                    Text(() => Progress(player()).Text, Theme.Small)
                )
            )
            .Gap(4);

    static PlayerLevelXpGameData Levels => UIHost.Current.GameData.PlayerLevelXpGameData;

    /// <summary>From this level to the next; at the highest one the bar is full.</summary>
    static (float Share, string Text) Progress(PlayerCard player)
    {
        if (player.Level >= Levels.GetMaxLevel)
            return (1, Loc("Maxed"));
        int from = Levels.GetPlayerLevelUpDefinitionById(player.Level).Experience;
        int needed = Levels.GetPlayerLevelUpDefinitionById(player.Level + 1).Experience - from;
        int done = Math.Clamp(player.Experience - from, 0, needed);
        return ((float)done / Math.Max(1, needed), Counter(done, needed));
    }
}
