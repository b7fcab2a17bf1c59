using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Places;
using VexoGame.BattleScene.Sound;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.Screens.Store.Chest;

/// <summary>Shows how a chest is opened, beside the player's own wrestler.</summary>
sealed class ChestViewportController : Node
{
    const string _defaultWrestlerId = "rook_bastion";

    /// <summary>Whoever takes longer to come isn't waited for.</summary>
    const float _timeout = 2.5f;

    readonly CrowdSounds? _crowd = AudioManager.Exists ? new(AudioManager.Instance, new SeededRandom(1)) : null;
    ChestScene? _scene;
    ERarity _best;

    /// <summary>There is a window to show it in.</summary>
    public bool IsPossible => Stage?.HasWindow == true;

    /// <summary>Ends when the lid is off.</summary>
    /// <param name="best">The rarity that shines through the seams.</param>
    public async Task OpenChest(string chestId, ERarity best)
    {
        ResetScreen();
        _best = best;
        string id = ReferenceHolder.Instance.MatchControllerInstance.SelectedWrestler?.ID ?? _defaultWrestlerId;
        var troupe = Troupe.Instance;
        var coming = Task.WhenAll(Task.Run(() => troupe.Prepare(id)), PaintedPlace.Prepare(Venue.Of(null), Stage!));
        double end = Stage!.RealNow + _timeout;
        await Until(() => coming.IsCompleted || Stage!.RealNow > end);
        var colour = Theme.Rarity(best);
        var scene = new ChestScene(
            troupe,
            chestId,
            (uint)colour & 0xFFFFFF,
            coming.IsCompletedSuccessfully ? id : null
        );
        _scene = scene;
        while (_scene == scene && scene.BuildNext())
            await NextFrame();
        if (_scene != scene)
            return; // the player has left
        Add(new SceneView(scene));
        await Until(() => _scene == null || _scene.Chest.Time >= ChestReward.Length);
    }

    /// <summary>Nothing is left of it, on the graphics card either.</summary>
    public void ResetScreen()
    {
        Clear();
        _scene?.Dispose();
        _scene = null;
    }

    protected override void OnFrame(float seconds)
    {
        if (Children.Count == 0 || _scene is not { Chest: var chest } scene)
            return;
        seconds = Math.Min(seconds, 0.1f); // the first picture takes long, and must not cost the arrival
        scene.Step(seconds);
        foreach (var (moment, sound) in _sounds)
            if (chest.Passes(moment, seconds))
                UIHost.Current.Play(sound);
        if (_crowd == null)
            return;
        if (chest.Passes(ChestReward.Lands, seconds))
            AudioManager.Instance.PlaySfx("sfx_gameplay_slam_finisher_01");
        if (chest.Passes(ChestReward.Bursts, seconds))
            _crowd.PlayCrowdSound(_best >= ERarity.EPIC ? ECrowdSoundType.Cheer : ECrowdSoundType.Clap);
    }

    static readonly (float, UISound)[] _sounds =
    [
        (ChestReward.Rattles, UISound.ChestRattles),
        (ChestReward.Strains, UISound.ChestStrains),
        (ChestReward.Bursts, UISound.ChestOpens),
    ];

    protected override void OnEnd() => ResetScreen();
}
