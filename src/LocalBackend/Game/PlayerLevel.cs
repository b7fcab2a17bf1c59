using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player's own experience and what each new level brings.</summary>
static class PlayerLevel
{
    public static void GainXp(this Call call, int xp)
    {
        var player = call.Player;
        player.LevelXp = (int)Math.Min((long)player.LevelXp + xp, int.MaxValue);
        var levels = call.Game.PlayerLevelXpGameData;
        while (
            levels.GetPlayerLevelUpDefinitionById(player.Level + 1) is { Level: > 0 } next
            && player.LevelXp >= next.Experience
        )
        {
            var news = call.Notifications.OfType<LevelUp>().FirstOrDefault();
            if (news == null)
                call.Notifications.Add(news = new LevelUp(player.Id, player.Level));
            player.Level = next.Level;
            call.Grant(next.RewardPack.Rewards, news.Rewards);
            news.Reached(player.Level, player.LevelXp);
        }
    }

    /// <summary>One notification for all the levels of a request.</summary>
    sealed class LevelUp(string account, int oldLevel) : ProfileNotification("profile_level_up", account)
    {
        int _newLevel;
        int _xp;

        internal Winnings Rewards { get; } = new();

        public override object data =>
            new
            {
                oldLevel,
                newLevel = _newLevel,
                levelXP = _xp,
                rewardsCount = Rewards.Count,
                rewards = Rewards.Count > 0 ? new[] { Rewards.Describe() } : null,
            };

        internal void Reached(int level, int xp) => (_newLevel, _xp) = (level, xp);
    }
}
