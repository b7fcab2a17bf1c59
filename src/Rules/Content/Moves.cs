using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>
/// Turns a move, written in a few cells, into its rows: definition, action and animation.
/// A move names its clip; the clips' files say what happens when.
/// </summary>
sealed class Moves(SourceReader source, Document document, ClipBook clips)
{
    /// <summary>Of everyday moves, a blow hurts less than a fall, and what may go wrong hurts more.</summary>
    const long BlowDamage = 93;
    const long FallDamage = 108;
    const long RiskDamage = 10;

    static readonly Form _form = new()
    {
        Texts = ["clip", "effect"],
        Counts = ["damage", "effectLevel"],
        IsOpen = true,
    };

    static readonly Dictionary<string, string> _shiftCells = new()
    {
        ["move"] = "effectPosition",
        ["hit"] = "effectPositionHit",
        ["counter"] = "effectPositionCounter",
        ["evasion"] = "effectPositionEvasion",
    };

    /// <summary>A style's everyday moves.</summary>
    public void AddStyle(string style, JsonMap file) =>
        document.Add("synergy", style, new() { ["moveDefinitionIds"] = List(AddEveryday(style, file)) }, file);

    /// <summary>Five names, each under its clip; thrown in this order, again and again.</summary>
    public IEnumerable<string> AddEveryday(string owner, JsonMap names) =>
        source
            .Texts(names)
            .Select(move =>
                AddBasic($"{owner}_{move.Key}", move.Key, source.Derive(new() { ["name"] = move.Value }, names))
            );

    /// <summary>
    /// A move thrown for nothing. It may be dodged or countered where its clip has that ending; one in one piece always
    /// hits.
    /// </summary>
    string AddBasic(string id, string clip, JsonMap move)
    {
        var phases = clips.Texts.GetValueOrDefault(clip)?.Phases ?? [];
        int risks = phases.Count(phase => phase.Name is "evasion" or "counter");
        bool fells = phases.Exists(phase => phase is { Name: "recover" } or { Name: "move", Rest: > 0 });
        move["damage"] = (fells ? FallDamage : BlowDamage) + risks * RiskDamage;
        var parts = new JsonMap
        {
            ["startAttackerAnimationAssetsId"] = clip + "_start",
            ["startDefenderAnimationAssetsId"] = clip + "_start_def",
            ["hitAttackerAnimationAssetsId"] = clip + "_hit",
            ["hitReactionDefenderAnimationAssetsId"] = clip + "_hit_def",
            ["counterAttackerReactionAssetsId"] = clip + "_counter",
            ["counterDefenderHitAssetsId"] = clip + "_counter_def",
            ["evasionAttackerAnimationAssetsId"] = clip + "_evasion",
            ["evasionDefenderAnimationAssetsId"] = clip + "_evasion_def",
            ["endAttackerAnimationAssetsId"] = clip + "_recover",
            ["endDefenderAnimationAssetsId"] = clip + "_recover_def",
        };
        if (!fells)
        {
            parts["comboFollowUpAttackerHitAssetsId"] = "followup";
            parts["comboFollowUpDefenderHitReactionAssetsId"] = "followup_def";
        }
        var details = List(Detail(clip, ActionClipType.Default, parts.Over(WholeParts(clip))));
        if (phases.Find(phase => phase.Beyond.Length > 0) is { Beyond: var beyond })
            details.Add(WayOut(id, move, clip, beyond));
        return Add(id, clip, move, "Basic", details);
    }

    /// <summary>What shows a hit that drives the foe over the ropes.</summary>
    JsonMap WayOut(string id, JsonMap move, string clip, string beyond)
    {
        if (clips.Texts.GetValueOrDefault(beyond) is not { Needs: EMovePositionType.ForceOut })
            document.Complain(move, id, $"'{beyond}' doesn't lead beyond the ropes: it has to say 'needs out'");
        return Detail(
            clip,
            ActionClipType.Ropes,
            new()
            {
                ["hitAttackerAnimationAssetsId"] = clip + "_beyond",
                ["hitReactionDefenderAnimationAssetsId"] = clip + "_beyond_def",
            }
        );
    }

    /// <summary>A move that costs hype.</summary>
    public string AddSpecial(string id, JsonMap move) => AddWhole(id, move, "Special");

    /// <summary>The move that ends it all, thrown while pinning.</summary>
    public string AddFinisher(string id, JsonMap move) => AddWhole(id, move, "Finisher");

    /// <summary>At the ropes and in a corner, the move may have a clip of its own.</summary>
    string AddWhole(string id, JsonMap written, string kind)
    {
        var move = source.Expect(written, _form);
        string clip = move.Get("clip", "");
        var usual = Detail(clip, ActionClipType.Default, WholeParts(clip));
        if (kind == "Finisher")
            usual["forcePosition"] = nameof(EMovePositionType.ForceCenter);
        var details = List(usual);
        foreach (var place in (ActionClipType[])[ActionClipType.Ropes, ActionClipType.Corner])
        {
            string variant = $"{clip}_{place.ToString().ToLowerInvariant()}";
            if (!clips.Clips.ContainsKey(variant))
                continue;
            if (!Timing(variant).SequenceEqual(Timing(clip)))
                document.Complain(move, id, $"'{variant}' must hit, rest and end when '{clip}' does");
            details.Add(Detail(variant, place, WholeParts(variant)));
        }
        return Add(id, clip, move, kind, details);
    }

    /// <summary>The moments that a fight's course depends on.</summary>
    float[] Timing(string id) =>
        clips.Clips.GetValueOrDefault(id) is { } clip
            ?
            [
                .. clip.Events.Where(mark => mark.Text is "HitTime" or "RestTime").Select(mark => mark.Time),
                clip.Length,
            ]
            : [];

    static JsonMap WholeParts(string clip) =>
        new()
        {
            ["atkAnimationAssetsId"] = clip,
            ["defAnimationAssetsId"] = clip + "_def",
            ["controlledCameraAssetsId"] = clip + "_cam",
            ["afterActionLoopAnimationAttackerAssetsId"] = clip + "_loop",
            ["afterActionLoopAnimationDefenderAssetsId"] = clip + "_loop_def",
            ["afterActionLoopAnimationCameraAssetsId"] = clip + "_loop_cam",
        };

    JsonMap Detail(string clip, ActionClipType place, JsonMap parts)
    {
        var text = clips.Texts.GetValueOrDefault(clip);
        var detail = new JsonMap
        {
            ["position"] = place.ToString(),
            ["forcePosition"] = (text?.Needs ?? EMovePositionType.None).ToString(),
        };
        foreach (var (cell, part) in parts)
            if (clips.Clips.ContainsKey((string)part!))
                detail[cell] = part;
        foreach (var phase in text?.Phases.Where(phase => phase.Shifts != EMoveEffect.NoEffect) ?? [])
            if (_shiftCells.TryGetValue(phase.Name, out string? cell))
                detail[cell] = phase.Shifts.ToString();
        return detail;
    }

    string Add(string id, string clip, JsonMap move, string kind, JsonList details)
    {
        if (!clips.Texts.ContainsKey(clip))
            document.Complain(move, id, $"there is no clip '{clip}'");
        document.Add("animationDefinition", id, new() { ["animationDetail"] = details }, move);
        document.Add("moveAction", id, new() { ["moves"] = Abilities(id, move) }, move);
        var definition = new JsonMap
        {
            ["abilityDescriptor"] = kind,
            ["moveActionId"] = id,
            ["moveProgressionId"] = kind,
            ["iconAssetsId"] = "move_" + clip,
        };
        var rest = move.Copy();
        foreach (string cell in UsedCells(move, kind))
            rest.Remove(cell);
        document.Add("moveDefinition", id, rest.Over(definition), move);
        return id;
    }

    /// <summary>What is left over stands in the move's row, where authors are told that nobody reads it.</summary>
    static IEnumerable<string> UsedCells(JsonMap move, string kind) =>
        kind == "Finisher" ? ["clip"]
        : move.ContainsKey("effect") ? _form.Members
        : ["clip", "damage"];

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

    bool IsGoodForOneself(string effect)
    {
        var row = document.Sheet("statusEffect").Get<JsonMap>(effect);
        return row.Member<EStatusEffectCategory>("statusEffectCategory") == EStatusEffectCategory.BUFF
            && row.Member<EStatusEffectType>("statusEffectType") != EStatusEffectType.STUN;
    }
}
