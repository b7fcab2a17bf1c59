using VexoGame.Engine;
using VexoGame.Rules;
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
                Scroll(Text(Loc("Loc_Gym_Description"), Theme.Written with { Size = 42 }).Wrapped().Named("Rules"))
                    .On(Theme.Paper)
                    .Pad(60, 44)
                    .Grow()
            )
            .Gap(30)
            .Pad(0, 10, 0, Theme.WideGap);
}
