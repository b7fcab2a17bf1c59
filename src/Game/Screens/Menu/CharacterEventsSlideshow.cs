using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Menu;

/// <summary>The guests of these days, one after the other: each banner stays a while and then slides away.</summary>
sealed class CharacterEventsSlideshow : Node
{
    const int MaxSize = 3;
    const float SlideShowWaitTime = 2;
    const float SlideTime = 1;

    readonly Node[] _banners;
    float _time;

    public CharacterEventsSlideshow()
    {
        _banners =
        [
            .. UIHost
                .Current.GameData.EventsGameData.GetEventsData(EventType.CHARACTEREVENT)
                .Values.Where(data => data.IsActive)
                .Take(MaxSize)
                .Select(Banner),
        ];
        this.ShownIf(() => _banners.Length > 0 && EventsUtils.IsOpen(EventType.CHARACTEREVENT));
        Clip = 16;
        Add(_banners);
    }

    protected override void OnEnable() => _time = 0;

    protected override void OnFrame(float seconds)
    {
        if (_banners.Length < 2)
            return;
        _time += Stage!.RealSeconds;
        const float cycle = SlideShowWaitTime + SlideTime;
        int now = (int)(_time / cycle) % _banners.Length;
        float gone = Ease.Out(Math.Max(0, _time % cycle - SlideShowWaitTime) / SlideTime);
        for (int i = 0; i < _banners.Length; i++)
        {
            _banners[i].Shown = i == now || gone > 0 && i == (now + 1) % _banners.Length;
            _banners[i].Shift = new(Box.Width * (i == now ? -gone : 1 - gone), 0);
        }
    }

    static TapButton Banner(EventData data) =>
        Press(
                Theme.Card(Theme.Green),
                () => ReferenceHolder.Instance.UIManagerInstance.ShowPage(EScreenNames.CharacterEventScreen),
                [
                    ContentArt
                        .Poster(data.BannerAssetsId, WrestlerParts.Bust, () =>
                            UIHost.Current.GameData.Characters.GetWrestler(data.CharactersIDs.FirstOrDefault() ?? "")
                        )
                        .Wide(180)
                        .Align(Side.End),
                    Column(
                            Text(Loc("Events_Character"), Theme.Strong with { Colour = Theme.Ink })
                                .Centred()
                                .Pad(18, 4)
                                .On(Theme.ChipOn)
                                .Align(Side.Start),
                            Text(Loc(data.NameLocalizationId), Theme.Heading).Wrapped()
                        )
                        .Align(Side.Fill, Side.Middle)
                        .Pad(22, 0, 210, 0),
                ]
            )
            .Named("Guest_" + data.Id);
}
