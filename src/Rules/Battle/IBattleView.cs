using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Rules.Battle;

/// <summary>What the rules ask of whoever films and sounds the battle.</summary>
public interface IBattleView
{
    /// <summary>Plays a camera clip that belongs to a wrestler's move.</summary>
    void ShowCameraAnimation(bool isAI, BattleClip clip) { }

    void ShowFinisherCamera(bool isAI, BattleClip clip, BattleClip? loopClip, bool showLoopCamera) { }

    void SetRandomCamera(bool isFinisher) { }

    void InterruptCameraAnimation() { }

    void ShowSpecialCameraTransition(float speed) { }

    /// <summary>The crowd counts along: 0, 1, 2.</summary>
    void PlayCountdownSound(int count) { }
}

/// <summary>Nobody watches.</summary>
public sealed class NoView : IBattleView;
