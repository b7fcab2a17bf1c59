using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Settings;

/// <summary>The manager's handbook: the few rules of the ring, on one page.</summary>
[Page(EScreenNames.GuildScreen)]
public sealed class GuildsScreen : AbstractPage
{
    const string Author = "professor_pinfall";

    protected override string Title => Loc("Loc_Gym_Title");

    protected override Node Layout() =>
        Row(
                Stack(WrestlerParts.Stature(() => UIHost.Current.GameData.Characters.GetWrestler(Author)))
                    .On(Theme.Card(Theme.Violet))
                    .With(picture => picture.Clip = 16)
                    .Wide(500),
                Scroll(
                        Column(
                                Text(Loc("Loc_Gym_Description"), Theme.Written with { Size = 42 })
                                    .Wrapped()
                                    .Named("Rules"),
                                WhoBeatsWhom()
                            )
                            .Gap(34)
                    )
                    .On(Theme.Paper)
                    .Pad(60, 44)
                    .Grow()
            )
            .Gap(30)
            .Pad(0, 10, 0, Theme.WideGap);

    /// <summary>Each style, an arrow to the one that it beats, and so on until the first comes again.</summary>
    static Node WhoBeatsWhom()
    {
        EAffinityType[] styles = [EAffinityType.AFFINITY1, EAffinityType.AFFINITY2, EAffinityType.AFFINITY3];
        var row = Row().Gap(36).Align(Side.Middle);
        var style = styles[0];
        for (int place = 0; place <= styles.Length; place++)
        {
            if (place > 0)
                row.Add(
                    Icon("plain-arrow", 64, Theme.Violet).With(arrow => arrow.Angle = -90).Align(null, Side.Middle)
                );
            row.Add(Sign(style));
            style = styles.Single(other => style.Beats(other));
        }
        return row;
    }

    static Node Sign(EAffinityType style) =>
        Column(
                WrestlerParts.AffinityBadge(() => style, 112).Align(Side.Middle),
                Text(
                        Loc(UIHost.Current.GameData.Characters.Tags[$"{style}"].LocalizationId),
                        Theme.Written with
                        {
                            Size = 34,
                        }
                    )
                    .Centred()
            )
            .Gap(8);
}
