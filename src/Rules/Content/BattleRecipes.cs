using VexoGame.Base;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>
/// Turns a list of battles into its rows, opponents and conversations. A battle names its opponent and level; how
/// strong an opponent of that level is otherwise follows from the level, unless the battle says so itself.
/// </summary>
sealed class BattleRecipes(SourceReader source, Document document)
{
    const long LevelsPerRank = 14;
    const long HighestRank = 5;
    const string Mood = "as";

    static readonly Form _form = new()
    {
        Texts = ["enemy", "arena"],
        Counts = ["level", "rank", "gear", "moves"],
        Lists = ["before", "after"],
        IsOpen = true,
    };
    static readonly string[] _rewardCells = ["firstRewardPackId", "rewardPackId"];

    /// <summary>Adds the battles of a chapter or an event. Each takes from the defaults what it doesn't say.</summary>
    public void Add(string listId, IEnumerable<JsonMap> battles, JsonMap defaults, object from)
    {
        var rows = new JsonList();
        foreach (var written in battles)
        {
            string id = $"{listId}_b{rows.Count + 1}";
            var battle = source.Expect(source.Over(written, defaults), _form);
            var row = source.Derive(battle.Copy(), battle);
            foreach (string cell in _form.Members)
                row.Remove(cell);
            row["battle"] = id;
            // "5 {enemy}_Shard" is a piece of whoever was beaten.
            foreach (string cell in _rewardCells)
                if (battle.Get<string>(cell) is { } reward)
                    row[cell] = reward.Replace("{enemy}", battle.Get<string>("enemy"));
            row["enemyPackId"] = AddOpponent(id, battle, written);
            if (battle.Get<string>("arena") is { } arena)
                row["sceneId"] = arena;
            if (battle.Get<JsonList>("before") is { } before)
                row["openingCutsceneId"] = AddConversation(id + "_before", before);
            if (battle.Get<JsonList>("after") is { } after)
                row["closingCutsceneId"] = AddConversation(id + "_after", after);
            rows.Add(row);
        }
        document.Add("eventBattle", listId, new() { ["eventBattleDetail"] = rows }, from);
    }

    string AddOpponent(string id, JsonMap battle, object from)
    {
        long level = battle.Get("level", 1L);
        long usual = Math.Min(1 + level / LevelsPerRank, HighestRank);
        long moves = battle.Get("moves", usual);
        var opponent = new JsonMap
        {
            ["characterId"] = battle.Get<string>("enemy"),
            ["level"] = level,
            ["rank"] = battle.Get("rank", usual),
            ["gearTier"] = battle.Get("gear", usual),
            // The blank belongs to the name that the readers look for.
            ["team "] = "enemy",
            ["move1"] = moves,
            ["move2"] = moves,
            ["move3"] = moves,
        };
        var pack = new JsonMap { ["subPack"] = 1L, ["enemySubPackDetail"] = List(opponent) };
        document.Add("enemyPack", id, new() { ["enemySubPack"] = List(pack) }, from);
        return id;
    }

    /// <summary>
    /// Lines such as <c>{ "kid_mercury": "Lovely parking.", "as": "proud" }</c>: that mood's clip is talk_proud.
    /// Whoever speaks first stands on the left; a third voice takes the place of the one who spoke longer ago.
    /// </summary>
    string AddConversation(string id, JsonList lines)
    {
        var pages = new JsonList();
        var lineUp = new List<string>();
        JsonList? page = null;
        foreach (object? line in lines)
        {
            if (line is not JsonMap { Count: > 0 } spoken)
            {
                document.Complain(lines, id, $"'{line}' should read like {{ \"rook_bastion\": \"Hello.\" }}");
                continue;
            }
            var (speaker, text) = spoken.First();
            foreach (string member in spoken.Keys.Skip(1).Where(member => member != Mood))
                source.Complain(spoken, member, $"is unknown here; behind what is said there may be \"{Mood}\"");
            if (!lineUp.Contains(speaker))
            {
                if (lineUp.Count == 2)
                {
                    string last = ((JsonMap)page![^1]!).Get<string>("characterId")!;
                    lineUp[lineUp.IndexOf(last) == 0 ? 1 : 0] = speaker;
                    page = null;
                }
                else
                    lineUp.Add(speaker);
            }
            if (page == null)
                pages.Add(new JsonMap { ["page"] = pages.Count + 1L, ["cutscenePageDetail"] = page = [] });
            page.Add(
                new JsonMap
                {
                    ["characterId"] = speaker,
                    ["dialogue"] = text,
                    ["animationAssetsId"] = "talk_" + spoken.Get(Mood, "calm"),
                    ["position"] = lineUp.IndexOf(speaker) == 0 ? "Left" : "Right",
                    ["duration"] = 1L + ((text as string)?.Length ?? 0) / 45,
                }
            );
        }
        document.Add("cutscene", id, new() { ["cutscenePage"] = pages }, lines);
        return id;
    }
}
