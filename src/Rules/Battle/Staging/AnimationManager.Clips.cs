using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>What the wrestlers' clips report, and what becomes of it.</summary>
public sealed partial class AnimationManager
{
    void OnClipFinished(CharacterAnimatorController driver, AnimationState state)
    {
        switch (state)
        {
            case AnimationState.Presentation:
                driver.ShowGenericAnimation(AnimationState.Idle, _context.ViewRandom.Next01());
                if (_busy.Remove(driver) && _busy.Count == 0)
                    OnPresentationFinished?.Invoke();
                break;
            case AnimationState.Idle:
                _busy.Remove(driver);
                break;
            case AnimationState.Action:
                if (!BringHome(driver))
                    break;
                // A beaten wrestler is pinned in the middle, wherever it lies.
                if (_climbsBack && !_data.IsWrestlerDead)
                    ClimbBack(_owner);
                else
                    OnActionFinished?.Invoke();
                break;
            case AnimationState.EnterStage:
                driver.ShowGenericAnimation(AnimationState.Idle);
                if (driver.Side == _owner)
                {
                    ClimbBack(Other(_owner));
                    break;
                }
                _ring.UpdateWrestlersPositions(_owner, EMovePositionType.ForceRopes);
                OnActionFinished?.Invoke();
                break;
            case AnimationState.SpecialAction:
                _isSpecialActive = false;
                if (!BringHome(driver))
                    break;
                ShowTransition(2);
                OnSpecialFinished?.Invoke();
                break;
            case AnimationState.CommonCelebration:
                OnMatchFinished?.Invoke();
                break;
        }
    }

    /// <summary>Back to the wrestler's spot; true once both are there.</summary>
    bool BringHome(CharacterAnimatorController driver)
    {
        _ring.UpdateWrestlerPosition(driver.Side);
        driver.ShowGenericAnimation(AnimationState.Idle);
        _busy.Remove(driver);
        return _busy.Count == 0;
    }

    /// <summary>One after the other, and the side they stand on tells which way they turn.</summary>
    void ClimbBack(WrestlerType side)
    {
        bool isFirstSide = _ring.GetWrestlerSpot(side) == RingPlan.FirstSpotOutside(_ring.Tile);
        GetDriver(side).ShowGenericAnimation(AnimationState.EnterStage, isFirstSide ? 0 : 1);
    }

    void OnReady(CharacterAnimatorController driver)
    {
        if (_ready.Add(driver) && _ready.Count == 2)
            OnReadyToRequireNewAction?.Invoke();
    }

    void OnPartFinished(CharacterAnimatorController driver)
    {
        _isPartEndedByOne = !_isPartEndedByOne;
        if (!_isPartEndedByOne)
            OnActionUpdated?.Invoke();
    }

    void OnClipEvent(CharacterAnimatorController driver, string name)
    {
        switch (name)
        {
            case "HitTime":
                OnHitEvent?.Invoke(_owner);
                break;
            case "RestTime":
                OnRestStarted?.Invoke();
                break;
            case "PinAnimationStarted":
                OnPinAnimationStarted?.Invoke();
                break;
            case "submissionBreakOut":
                OnSubmissionMoveBreakOut?.Invoke();
                break;
            case "tapout":
                OnTapout?.Invoke();
                break;
            case "CameraShake":
                OnCameraShake?.Invoke();
                break;
            case "StartRopeTime":
                ChecksRopes = true;
                break;
            case "RopeTime":
                OnRopeTime?.Invoke();
                break;
            case "StopRopeTime":
                ChecksRopes = false;
                break;
        }
    }

    void OnCameraEvent(CharacterAnimatorController driver, string camera) =>
        OnUpdateCameraEvent?.Invoke(camera.Replace("{wrestler}", IsPlayer(driver) ? "player" : "ai"));
}
