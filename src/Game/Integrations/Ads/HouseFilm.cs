using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Hud;
using VexoGame.BattleScene.Sound;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.Integrations.Ads;

/// <summary>
/// Ten seconds about one of our own wrestlers, a different one each time; first those whom the player doesn't have yet.
/// </summary>
[Plays(ESceneName.HouseFilm)]
public sealed class HouseFilm : Scene
{
    const float Seconds = 10;
    const float BarHeight = 58;
    const string LastStar = "last_film";

    readonly WrestlerTemplate _star = ChooseStar();
    readonly TaskCompletionSource<bool> _ended = new();
    readonly Takes? _takes = AudioManager.Exists ? new(AudioManager.Instance, new SeededRandom(1)) : null;
    ShowReel? _reel;
    float _time;

    /// <summary>Nobody sees it at the moment.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Whether the player has seen all of it; known once it is over.</summary>
    public Task<bool> Ended => _ended.Task;

    MoveTemplate Finisher => _star.MovesController.FinisherMove!;

    static WrestlerTemplate ChooseStar()
    {
        var host = UIHost.Current;
        var roster = host.GameData.Characters.Characters.Values.Where(wrestler => wrestler.ShowInRoster).ToList();
        string last = Preferences.Current.Get(LastStar, "");
        var next = roster.Skip(roster.FindIndex(wrestler => wrestler.ID == last) + 1).Concat(roster);
        var star = next.FirstOrDefault(wrestler => !host.Player.OwnedWrestlers.Contains(wrestler)) ?? next.First();
        Preferences.Current.Set(LastStar, star.ID);
        return new(host.GameData, star, 1, 1);
    }

    public override async Task Load(Action<float> progress)
    {
        var troupe = await Task.Run(() => Troupe.Instance);
        await Task.Run(() => troupe.Prepare(_star.ID));
        _reel = new ShowReel(troupe, _star.ID, WrestlerParts.ClipOf(Finisher));
        Add(new SceneView(_reel), Page());
    }

    Node Page() =>
        Stack(
                Stack().On(Theme.Cover).High(BarHeight).Align(Side.Fill, Side.Start),
                Stack().On(Theme.Cover).High(BarHeight).Align(Side.Fill, Side.End),
                Title(ReelScene.Introduction, _star.Name, Loc(_star.Data.SubnameLocalizationId)),
                Title(ReelScene.Finisher, Loc(Finisher.MoveData.Name), _star.Name),
                Boast().ShownIf(() => _reel!.Scene == ReelScene.Cheers),
                Row(
                        Text(Loc("Film_Reward"), Theme.Strong).Pad(16, 8).On(Theme.Badge).Align(null, Side.Middle),
                        Stack(
                                new Countdown(() => 1 - _time / Seconds),
                                IconButton("close", Close, Theme.Chip).Size(64, 64).Middle()
                            )
                            .Size(92, 92)
                    )
                    .Gap(16)
                    .Align(Side.End, Side.Start)
                    .Pad(0, BarHeight + 20, 34, 0)
            )
            .Named(nameof(HouseFilm));

    Node Title(ReelScene scene, string title, string words) =>
        Column(
                Text(title, Theme.Giant with { Size = 110 }).Pad(90, 0, 70, 10).On(FinisherTitle.Ribbon),
                Text(words, Theme.Heading).Pad(90, 4, 40, 6).On(Theme.Plain(Theme.Ink.WithAlpha(220)))
            )
            .Gap(0)
            .Align(Side.Start, Side.End)
            .Pad(0, 0, 0, BarHeight + 14)
            .ShownIf(() => _reel!.Scene == scene);

    /// <summary>Beside the winner, who stands on the left.</summary>
    Node Boast() =>
        Column(
                Text(_star.Name, Theme.Hero).Centred(),
                Text(Loc(_star.Data.DescriptionLocalizationId), Theme.Heading).Wrapped().Centred()
            )
            .Gap(20)
            .Wide(800)
            .Align(Side.End, Side.Middle)
            .Pad(0, 0, 90, 0);

    protected override void OnStart()
    {
        if (AudioManager.Exists)
            AudioManager.Instance.PlayMusic(EMusicType.Gameplay);
    }

    protected override void OnFrame(float seconds)
    {
        if (IsPaused)
            return;
        _reel!.Step(seconds);
        foreach (var happening in _reel.Happened)
            Hear(happening.Beat.Name);
        _time += seconds;
        if (_time >= Seconds)
            _ended.TrySetResult(true);
    }

    void Hear(string beat)
    {
        if (_takes == null)
            return;
        if (beat == "hit")
            _takes.Play("hit_punch");
        else if (beat == "land")
            AudioManager.Instance.PlaySfx("sfx_gameplay_slam_finisher_01");
    }

    void Close() => _ended.TrySetResult(false);

    public override bool OnBackKey()
    {
        Close();
        return true;
    }

    protected override void OnEnd()
    {
        _ended.TrySetCanceled(); // the game starts anew, and whoever waited is gone too
        _reel?.Dispose();
        if (AudioManager.Exists)
            AudioManager.Instance.PlayMusic(EMusicType.MainMenu);
    }

    /// <summary>A ring that empties.</summary>
    sealed class Countdown(Func<float> left) : Node
    {
        const float Thickness = 7;

        protected override void OnFrame(float seconds) => Repaint();

        protected override void Paint(SKCanvas canvas)
        {
            using var line = new SKPaint
            {
                IsStroke = true,
                IsAntialias = true,
                StrokeWidth = Thickness,
                Color = Theme.Gold,
            };
            var ring = SKRect.Inflate(SKRect.Create(Inner), -Thickness / 2, -Thickness / 2);
            using var arc = new SKPath();
            arc.AddArc(ring, -90, -360 * Math.Clamp(left(), 0, 1));
            canvas.DrawPath(arc, line);
        }
    }
}
