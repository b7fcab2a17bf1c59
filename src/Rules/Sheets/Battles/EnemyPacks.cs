namespace VexoGame.Rules.Sheets;

/// <summary>The opponents of battles, pack by pack.</summary>
public sealed class EnemyPackGameData(GameData game)
    : Table<EnemyPackDefinition>(
        game,
        Sheet.Generic("enemyPack", BadSheet.KeepsRowsBefore, BadRow.StaysPartly) with
        {
            BadRowLine = "[EnemyPackDefinition.LoadFromDeserializedObject] Error while deserializing enemyPack '{0}'",
        },
        row => new(row)
    )
{
    public EnemyPackDefinition? TryGetEntry(string? id)
    {
        const string Unknown = "[BaseData] Couldn't find entry with id {0}";
        return Find(id, Unknown, Unknown, Unknown);
    }
}

/// <summary>One pack of opponents.</summary>
public sealed class EnemyPackDefinition(Row row)
{
    readonly GameData _game = row.Game;

    public string Id { get; } = row.Text("id");

    public IReadOnlyList<EnemySubPack> SubPacks { get; } =
        row.Details("enemySubPack", pack => new EnemySubPack(pack), BadRow.StaysPartly, required: false);

    public Enemy? GetEnemy(int packId, int enemyPosition)
    {
        if (packId < 0 || packId >= SubPacks.Count)
        {
            _game.LogError(
                $"[EnemyPackDefinition.GetEnemy] Invalid pack id '{packId}'. The pack id should be a value "
                    + "between 0 and "
                    + SubPacks.Count
            );
            return null;
        }
        var enemies = SubPacks[packId].Enemies;
        if (enemyPosition >= 0 && enemyPosition < enemies.Count)
            return enemies[enemyPosition];
        _game.LogError(
            $"[EnemyPackDefinition.GetEnemy] Invalid enemy position '{enemyPosition}'. The enemy position should be a "
                + $"value between 0 and {enemies.Count}"
        );
        return null;
    }

    public IReadOnlyList<Enemy>? GetEnemies(int packId)
    {
        if (packId >= 0 && packId < SubPacks.Count)
            return SubPacks[packId].Enemies;
        _game.LogError($"[EnemyPackDefinition.GetEnemies] Invalid pack id '{packId}' of {SubPacks.Count}");
        return null;
    }
}

/// <summary>Opponents who come together.</summary>
public sealed class EnemySubPack(Row row)
{
    public int Id { get; } = row.Int("subPack");
    public string SpawnCondition { get; } = row.Text("spawnCondition");

    public IReadOnlyList<Enemy> Enemies { get; } =
        row.Details(
            "enemySubPackDetail",
            enemy => new Enemy(enemy),
            BadRow.StaysBlank,
            badRowLine: "[Enemy.LoadFromDeserializedObject] Error parsing Enemy."
        );
}

/// <summary>One opponent: a wrestler as strong as the row says.</summary>
public sealed class Enemy(Row row)
{
    // The blank at the end is the sheet's.
    const string TeamCell = "team ";

    public string CharacterId { get; } = row.Link("characterId", "character", needed: true);
    public int Rank { get; } = row.Int("rank");
    public int Level { get; } = row.Int("level");
    public int GearTier { get; } = row.Int("gearTier");
    public string Team { get; } = row.Text(TeamCell);

    /// <summary>The levels of the special moves, in their order.</summary>
    public IReadOnlyList<int> MoveLevels { get; } = [row.Int("move1"), row.Int("move2"), row.Int("move3")];

    /// <summary>Which of the six gear slots are crafted.</summary>
    public IReadOnlyList<bool> CraftedGears { get; } =
    [.. Enumerable.Range(1, 6).Select(slot => row.Bool($"gear{slot}"))];
}
