using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store.Chest;

/// <summary>What was in a chest, or in several: the things land in rows, the best one last.</summary>
sealed class BoxRewardGachaUI : Node
{
    const int MostInRow = 8;
    const int MostSmallInRow = 12;
    const float Step = 0.12f;
    const float HopSeconds = 0.34f;
    const float HopHeight = 420;

    readonly Node[] _tiles;
    readonly int _best;
    readonly float _step;
    readonly TaskCompletionSource _landed = new();

    public BoxRewardGachaUI(IReadOnlyList<RewardDetails> rewards)
    {
        _best = rewards
            .Index()
            .OrderByDescending(reward => Worth(reward.Item))
            .Select(reward => reward.Index)
            .FirstOrDefault();
        HasTreasure = rewards.Any(reward => reward.Rarity >= ERarity.EPIC);
        bool isSmall = rewards.Count > MostInRow;
        _step = Step * Math.Min(1, (float)MostSmallInRow / rewards.Count);
        _tiles = [.. rewards.Select(reward => Tile(reward, isSmall ? 0.7f : 1))];
        var rows = _tiles.Chunk(isSmall ? MostSmallInRow : MostInRow);
        Add(
            Column(rows.Select(row => Row(row).Gap(Theme.WideGap).Align(Side.Middle)))
                .Gap(Theme.Gap)
                .Align(Side.Middle, Side.End)
                .Moved(0, -214)
        );
    }

    /// <summary>Something epic, or better.</summary>
    public bool HasTreasure { get; }

    /// <summary>Everything lies still.</summary>
    public Task Landed => _landed.Task;

    static (bool IsWrestler, ERarity Rarity) Worth(RewardDetails reward) =>
        (reward.RewardType == ERewardType.CharacterReward, reward.Rarity);

    static Node Tile(RewardDetails reward, float size)
    {
        bool isWrestler = reward.RewardType == ERewardType.CharacterReward;
        return Column(
                Text(Loc("Chest_Double"), Theme.Strong)
                    .Centred()
                    .Pad(10, 4)
                    .On(Theme.Badge)
                    .Named("Double")
                    .ShownIf(() => reward.IsDouble),
                new RewardBaseUI(reward, width: (isWrestler ? 240 : 170) * size)
            )
            .Align(null, Side.End)
            .With(tile => tile.Opacity = 0);
    }

    protected override void OnStart() => Stage.Run(Harvest);

    async Task Harvest()
    {
        int place = 0;
        var hops = new List<Task>();
        foreach (var tile in _tiles.Where((_, index) => index != _best))
            hops.Add(Hop(tile, place++, HopSeconds, 1));
        if (_tiles.Length > 0)
            hops.Add(Hop(_tiles[_best], place + 1, HopSeconds * 1.3f, 1.35f));
        await Task.WhenAll(hops);
        _landed.SetResult();
    }

    /// <summary>From where the chest stands down to its place, and a moment larger than it will be.</summary>
    async Task Hop(Node tile, int turn, float seconds, float size)
    {
        await WaitReal(turn * _step);
        tile.Opacity = 1;
        float aside = Stage.Canvas.Width * 0.55f - tile.OnCanvas().X;
        await tile.Animate(
            seconds,
            t =>
            {
                tile.Shift = new(aside * (1 - t), -HopHeight * (1 - t) - 240 * MathF.Sin(t * MathF.PI));
                tile.Scale = 0.2f + (size - 0.2f) * t;
            },
            Ease.Linear,
            real: true
        );
        UIHost.Current.Play(UISound.CardFlip, 1 + turn * 0.09f);
        if (size > 1)
            await tile.Animate(0.4f, t => tile.Scale = size + (1 - size) * t, real: true);
    }
}
