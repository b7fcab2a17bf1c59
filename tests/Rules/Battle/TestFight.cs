using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Tests.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

/// <summary>The stats of a wrestler made for one test. A hit takes as much as its strength.</summary>
sealed record Fighter(
    int Health = 1000,
    int Strength = 100,
    float Speed = 200,
    int Charisma = 0,
    int Stamina = 0,
    float CriticalChance = -1,
    float CriticalDamage = 1,
    string Affinity = "AFFINITY1",
    string Moves = "plain",
    string Hit = "PERCENT",
    int HitValue = 100,
    string VenomTarget = "EnemySingle"
);

/// <summary>Two made-up wrestlers and all that a battle between them needs. Clips are lengths and events.</summary>
sealed class TestFight
{
    const string Moves = """
        "localization": {},
        "characterLevelXP": {"1": {"id": "1"}, "50": {"id": "50", "xp": 100}},
        "characterRank": {"1": {"id": "1", "rankMultiplier": 1}},
        "synergy": {
            "plain": {"id": "plain", "moveDefinitionIds": ["punch", "slam", "bomb"]},
            "tricky": {"id": "tricky", "moveDefinitionIds": ["trick", "slam", "venom", "bomb"]},
            "rough": {"id": "rough", "moveDefinitionIds": ["fling", "slam", "bomb"]}},
        "moveDefinition": {
            "punch": {"id": "punch", "abilityDescriptor": "Basic", "moveActionId": "punch"},
            "trick": {"id": "trick", "abilityDescriptor": "Basic", "moveActionId": "trick"},
            "fling": {"id": "fling", "abilityDescriptor": "Basic", "moveActionId": "fling"},
            "slam": {"id": "slam", "abilityDescriptor": "Special", "moveActionId": "slam", "hypeCost": 1, "Cooldown": 5},
            "venom": {"id": "venom", "abilityDescriptor": "Special", "moveActionId": "venom", "hypeCost": 0, "Cooldown": 2},
            "bomb": {"id": "bomb", "abilityDescriptor": "Finisher", "moveActionId": "bomb"}},
        "moveAction": {
            "punch": {"moves": [{"action": "ATTACKABILITY", "statModifier": "STRENGTH", "scoringType": "%HIT%",
                "value": %VALUE%, "moveModifierIds": ["trained"], "animationDefinitionId": "punch"}]},
            "trick": {"moves": [{"action": "ATTACKABILITY", "statModifier": "STRENGTH", "scoringType": "PERCENT",
                "value": 100, "animationDefinitionId": "trick"}]},
            "fling": {"moves": [{"action": "ATTACKABILITY", "statModifier": "STRENGTH", "scoringType": "PERCENT",
                "value": 100, "animationDefinitionId": "fling"}]},
            "slam": {"moves": [{"action": "ATTACKABILITY", "statModifier": "STRENGTH", "scoringType": "PERCENT",
                "value": 200, "animationDefinitionId": "slam"}]},
            "venom": {"moves": [{"action": "APPLYSTATUSEFFECTABILITY", "targetType": "%TARGET%",
                "statusEffectId": "poison", "animationDefinitionId": "slam"}]},
            "bomb": {"moves": [{"animationDefinitionId": "bomb"}]}},
        "moveRequirement": {"level5": {"requirements": [{"value": 5}]}},
        "moveModifier": {"trained": {"modifiers": [{"value": 10, "moveRequirementIds": ["level5"]}]}},
        "statusEffect": {
            "poison": {"id": "poison", "statusEffectCategory": "DEBUFF", "statModifier": "HP", "scoringType": "FLAT",
                "value": 20, "turns": 3}},
        "animationDefinition": {
            "punch": {"animationDetail": [{"startAttackerAnimationAssetsId": "windUp", "hitAttackerAnimationAssetsId": "hit",
                "endAttackerAnimationAssetsId": "recover"}]},
            "trick": {"animationDetail": [{"startAttackerAnimationAssetsId": "windUp", "hitAttackerAnimationAssetsId": "hit",
                "counterAttackerReactionAssetsId": "hit", "comboFollowUpAttackerHitAssetsId": "hit", "evasionAttackerAnimationAssetsId": "recover",
                "effectPositionHit": "Push", "effectPositionEvasion": "Switch"}]},
            "fling": {"animationDetail": [
                {"startAttackerAnimationAssetsId": "windUp", "hitAttackerAnimationAssetsId": "hit", "effectPositionHit": "Push"},
                {"position": "Ropes", "hitAttackerAnimationAssetsId": "over"}]},
            "slam": {"animationDetail": [{"atkAnimationAssetsId": "slam", "forcePosition": "ForceCenter"}]},
            "bomb": {"animationDetail": [{"atkAnimationAssetsId": "bomb"}]}},
        "animationEvent": {
            "hit": {"id": "hit", "animationEventDetail": [{"function": "UpdateEvent", "frame": 15, "param": "HitTime"}]},
            "over": {"id": "over", "animationEventDetail": [{"function": "UpdateEvent", "frame": 15, "param": "HitTime"}]},
            "slam": {"id": "slam", "animationEventDetail": [
                {"function": "UpdateEvent", "frame": 30, "param": "HitTime"},
                {"function": "UpdateEvent", "frame": 36, "param": "RestTime"}]},
            "bomb": {"id": "bomb", "animationEventDetail": [
                {"function": "UpdateEvent", "frame": 60, "param": "PinAnimationStarted"}]},
            "celebration": {"id": "celebration", "animationEventDetail": [
                {"function": "UpdateEvent", "frame": 30, "param": "PinAnimationStarted"}]}}
        """;

    static readonly Dictionary<string, BattleClip> _clips = new (string Id, float Length)[]
    {
        ("presentation", 1),
        ("idle", 1),
        ("celebration", 5),
        ("defeat", 5),
        ("climb", 2),
        ("windUp", 1),
        ("hit", 2),
        ("over", 4),
        ("recover", 1),
        ("slam", 2),
        ("bomb", 5),
    }.ToDictionary(clip => clip.Id, clip => new BattleClip(clip.Id, clip.Length, []));

    /// <param name="finisher">The text of a clip, in place of the one that ends in a count.</param>
    public TestFight(
        Fighter player,
        Fighter ai,
        Func<BattleContext, BattleContext>? change = null,
        string? finisher = null
    )
    {
        var clips = _clips.ToDictionary();
        if (finisher != null)
            clips["bomb"] = new ClipBook([ClipText.Parse("bomb", finisher)]).Clips["bomb"];
        Game = new GameData(
            Documents.Parse(
                $$"""
                {{Moves.Replace("%HIT%", player.Hit).Replace("%VALUE%", $"{player.HitValue}").Replace(
                    "%TARGET%",
                    player.VenomTarget
                )}},
                "characterProgressionBase": { "player": {{Stats(player)}}, "ai": {{Stats(ai)}} },
                "character": { "player": {{Row("player", player)}}, "ai": {{Row("ai", ai)}} }
                """
            ),
            Documents.Clock,
            new English()
        );
        var context = new BattleContext
        {
            RulesRandom = Draws,
            AiRandom = new ScriptedRandom(),
            ViewRandom = new SeededRandom(1),
            Constants = Game.GameplayConstants,
            Clips = new ClipLibrary(clips, Game.Moves.AnimationEventGameData),
        };
        Battle = new(change?.Invoke(context) ?? context, Wrestler("player"), Wrestler("ai"));
        Battle.Data.OnMoveUpdated += () => Turns += Battle.Data.CurrentAttacker!.IsAI ? "A" : "P";
        Battle.Data.OnPinCount += count => Counts += count;

        WrestlerTemplate Wrestler(string id) => new(Game, Game.Characters.GetWrestler(id)!, 1, 1);
    }

    public GameData Game { get; }
    public VexoGame.Rules.Battle.Battle Battle { get; }
    public GameplayDataStore Data => Battle.Data;
    public ScriptedRandom Draws { get; } = new();

    /// <summary>Who acted, turn by turn: P or A.</summary>
    public string Turns { get; private set; } = "";
    public string Counts { get; private set; } = "";
    public float Time => Battle.Timers.Time;

    /// <summary>Steps until something is true; a fight that takes longer than any should has hung.</summary>
    public void RunUntil(Func<bool> isReached, float limit = 300)
    {
        float end = Time + limit;
        while (!isReached())
        {
            Assert.True(Time < end, $"Nothing after {limit} seconds; last state {Data.LastState}, turns {Turns}.");
            Battle.Step(0.02f);
        }
    }

    static string Stats(Fighter fighter) =>
        FormattableString.Invariant(
            $$"""
            {"health": {{fighter.Health}}, "strength": {{fighter.Strength}}, "speed": {{fighter.Speed}},
             "charisma": {{fighter.Charisma}}, "stamina": {{fighter.Stamina}}, "critChance": {{fighter.CriticalChance}},
             "critDamage": {{fighter.CriticalDamage}}, "characterTemplateCompliance": []}
            """
        );

    static string Row(string id, Fighter fighter) =>
        $$"""
            {"id": "{{id}}", "rarity": "COMMON", "gender": "NA", "affinity": "{{fighter.Affinity}}",
             "synergyIds": ["{{fighter.Moves}}"], "characterProgressionBaseId": "{{id}}"}
            """;
}

/// <summary>Gives the draws it was told, and after them always the highest.</summary>
sealed class ScriptedRandom(params float[] draws) : IRandom
{
    readonly Queue<float> _draws = new(draws);

    public int Drawn { get; private set; }

    public void Then(params float[] draws)
    {
        foreach (float draw in draws)
            _draws.Enqueue(draw);
    }

    public int Next(int low, int highExclusive) => (int)Draw(highExclusive - 1);

    public float Next01() => Draw(0.999f);

    float Draw(float otherwise)
    {
        Drawn++;
        return _draws.TryDequeue(out float draw) ? draw : otherwise;
    }
}
