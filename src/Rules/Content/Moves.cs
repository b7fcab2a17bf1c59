using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>
/// Turns a move, written in a few cells, into its rows: definition, action and animation.
/// A move names its clip; the clips' files say what happens when.
/// </summary>
sealed class Moves(Document document, ClipBook clips)
{
    /// <summary>An everyday move, thrown for nothing. It may be dodged or countered where its clip has that ending.</summary>
    public string AddBasic(string id, string clip, JsonMap move)
    {
        var phases = new JsonMap
        {
            ["startAttackerAnimationAssetsId"] = clip + "_start",
            ["startDefenderAnimationAssetsId"] = clip + "_start_def",
            ["hitAttackerAnimationAssetsId"] = clip + "_hit",
            ["hitReactionDefenderAnimationAssetsId"] = clip + "_hit_def",
        };
        if (clips.Clips.ContainsKey(clip + "_counter"))
        {
            phases["counterAttackerReactionAssetsId"] = clip + "_counter";
            phases["counterDefenderHitAssetsId"] = clip + "_counter_def";
        }
        if (clips.Clips.ContainsKey(clip + "_evasion"))
        {
            phases["evasionAttackerAnimationAssetsId"] = clip + "_evasion";
            phases["evasionDefenderAnimationAssetsId"] = clip + "_evasion_def";
        }
        if (clips.Clips.ContainsKey(clip + "_recover"))
        {
            phases["endAttackerAnimationAssetsId"] = clip + "_recover";
            phases["endDefenderAnimationAssetsId"] = clip + "_recover_def";
        }
        Add(id, clip, move, "Basic", phases);
        return id;
    }

    /// <summary>A move that costs hype.</summary>
    public string AddSpecial(string id, JsonMap move)
    {
        string clip = move.Get("clip", "")!;
        Add(id, clip, move, "Special", WholeClip(clip));
        return id;
    }

    /// <summary>The move that ends it all, thrown while pinning.</summary>
    public string AddFinisher(string id, JsonMap move)
    {
        string clip = move.Get("clip", "")!;
        var phases = WholeClip(clip);
        phases["afterActionLoopAnimationAttackerAssetsId"] = clip + "_loop";
        phases["afterActionLoopAnimationDefenderAssetsId"] = clip + "_loop_def";
        phases["afterActionLoopAnimationCameraAssetsId"] = clip + "_loop_cam";
        Add(id, clip, move, "Finisher", phases);
        return id;
    }

    static JsonMap WholeClip(string clip) =>
        new()
        {
            ["forcePosition"] = "ForceCenter",
            ["atkAnimationAssetsId"] = clip,
            ["defAnimationAssetsId"] = clip + "_def",
            ["controlledCameraAssetsId"] = clip + "_cam",
        };

    void Add(string id, string clip, JsonMap move, string kind, JsonMap phases)
    {
        phases["position"] = "Default";
        document.Add("animationDefinition", id, new() { ["animationDetail"] = List(phases) }, move);
        document.Add("moveAction", id, new() { ["moves"] = Abilities(id, move) }, move);
        var definition = new JsonMap
        {
            ["abilityDescriptor"] = kind,
            ["moveActionId"] = id,
            ["moveProgressionId"] = kind,
            ["iconAssetsId"] = "move_" + clip,
        };
        var rest = move.Copy();
        foreach (string cell in (string[])["clip", "damage", "effect", "effectLevel"])
            rest.Remove(cell);
        document.Add("moveDefinition", id, rest.Over(definition), move);
    }

    JsonList Abilities(string id, JsonMap move)
    {
        var abilities = List(
            new JsonMap
            {
                ["action"] = "ATTACKABILITY",
                ["targetType"] = "EnemySingle",
                ["statModifier"] = "STRENGTH",
                ["scoringType"] = "PERCENT",
                ["value"] = move.Get("damage", 100L),
                ["moveModifierIds"] = List("harder_each_level"),
                ["animationDefinitionId"] = id,
            }
        );
        if (move.Get<string>("effect") is { } effect)
        {
            var apply = new JsonMap
            {
                ["action"] = "APPLYSTATUSEFFECTABILITY",
                ["targetType"] = IsGoodForOneself(effect) ? "Caster" : "EnemySingle",
                ["statusEffectId"] = effect,
            };
            if (move.Get<long>("effectLevel") is > 1 and var level)
                apply["moveRequirementIds"] = List($"level_{level}");
            abilities.Add(apply);
        }
        return abilities;
    }

    bool IsGoodForOneself(string effect) =>
        document.Sheet("statusEffect").Get<JsonMap>(effect)?.Get<string>("statusEffectCategory") == "BUFF";
}
