using VexoGame.Player.Progress;
using VexoGame.Rules;

namespace VexoGame.Services;

/// <summary>The battle pass: how far the player is, and its rewards.</summary>
public sealed class BattlePassServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<BattlePassProgress>> GetBattlePassProgress(string battlePassId) =>
        Get(
            $"get-battle-pass-info?battlePassId={Escape(battlePassId)}",
            "GetBattlePassProgress",
            reply =>
            {
                var progress = new BattlePassProgress(reply.Body, GameData);
                User.SetBattlePassProgress(progress);
                return progress;
            },
            Refresh.Awaited
        );

    /// <summary>Takes the order of the step whose reward is wanted.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimBattlePassReward(string battlePassId, int order) =>
        Post("claim-battle-pass-reward", "ClaimBattlePassReward", new { battlePassId, order }, Rewards);

    public Task<Outcome<bool>> ValidateBattlePass() =>
        Post("validate-battle-pass", "ValidateBattlePass", null, Refresh.None);
}
