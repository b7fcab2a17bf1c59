using VexoGame.Base;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Flow;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Every wrestler can fight, with moves of every kind and clips that hurt and pin.</summary>
static class RosterRules
{
    /// <summary>Between the last count and the end of the clip.</summary>
    const float Breath = 0.2f;

    static readonly EMoveStatModifier[] _changeableStats =
    [
        EMoveStatModifier.STRENGTH,
        EMoveStatModifier.ENDURANCE,
        EMoveStatModifier.CRITICALCHANCE,
        EMoveStatModifier.CRITICALDAMAGE,
        EMoveStatModifier.HP,
    ];

    static readonly float _count = PinState.CountLength(new DebugAttributes());

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var synergies = content.Rows("synergy").ToDictionary(row => row.Id, row => row.Row);
        var moves = content.Rows("moveDefinition").ToDictionary(row => row.Id, row => row.Row);
        foreach (var (id, wrestler) in content.Rows("character"))
        {
            var kinds = wrestler
                .Texts("synergyIds")
                .SelectMany(synergy => synergies.GetValueOrDefault(synergy).Texts("moveDefinitionIds"))
                .CountBy(move => moves.GetValueOrDefault(move)?.Get<string>("abilityDescriptor") ?? "")
                .ToDictionary();
            if (kinds.GetValueOrDefault("Basic") == 0)
                yield return new("character", id, "style", "has no everyday move");
            if (kinds.GetValueOrDefault("Special") != 3)
                yield return new(
                    "character",
                    id,
                    "specials",
                    $"has {kinds.GetValueOrDefault("Special")} specials; 3 are needed"
                );
            if (kinds.GetValueOrDefault("Finisher") != 1)
                yield return new("character", id, "finisher", "needs one finisher");
        }
        foreach (
            var fault in FindHarmless(content)
                .Concat(FindUncounted(content))
                .Concat(FindIdle(content))
                .Concat(FindPlainGear(content))
                .Concat(FindUnworn(content))
        )
            yield return fault;
    }

    /// <summary>An effect stuns or changes a stat for better or worse, or else it is only a name.</summary>
    static IEnumerable<SheetFault> FindIdle(CompiledContent content)
    {
        foreach (var (id, effect) in content.Rows("statusEffect"))
        {
            var stat = effect.Member<EMoveStatModifier>("statModifier");
            // What harms takes from a stat. Health is lost or won by the kind of effect.
            bool takes =
                stat != EMoveStatModifier.HP
                && effect.Member<EStatusEffectCategory>("statusEffectCategory") == EStatusEffectCategory.DEBUFF;
            double value = effect.Number("value") ?? 0;
            if (effect.Member<EStatusEffectType>("statusEffectType") == EStatusEffectType.STUN)
                continue;
            if (!_changeableStats.Contains(stat))
                yield return Fault("statModifier", $"changes nothing; it can be {string.Join(", ", _changeableStats)}");
            else if (effect.Member<EMoveScoringType>("scoringType") == EMoveScoringType.NONE)
                yield return Fault("scoringType", "changes nothing; it can be FLAT, PERCENT");
            else if (takes ? value >= 0 : value <= 0)
                yield return Fault(
                    "value",
                    takes ? "must be a number below 0, since it harms" : "must be a number above 0"
                );

            SheetFault Fault(string cell, string problem) => new("statusEffect", id, cell, problem);
        }
    }

    /// <summary>Every piece of gear is good for something.</summary>
    static IEnumerable<SheetFault> FindPlainGear(CompiledContent content) =>
        from gear in content.Rows("characterGearStats")
        from found in Authoring.CellsIn(gear.Row)
        where found.Cell.EndsWith("Stat") && found.Value is null or "NONE"
        select new SheetFault("characterGearStats", gear.Id, found.Place, "changes nothing: the slot needs a stat");

    /// <summary>A piece of one's own belongs to somebody.</summary>
    static IEnumerable<SheetFault> FindUnworn(CompiledContent content)
    {
        var worn = content.Rows("character").Select(row => row.Row.Get("characterGearOverrideId", "")).ToHashSet();
        return from gear in content.Rows("characterGearOverride")
            where !worn.Contains(gear.Id)
            select new SheetFault("characterGearOverride", gear.Id, "own", "is worn by nobody");
    }

    /// <summary>The picture must slap the canvas when the rules count.</summary>
    static IEnumerable<SheetFault> FindUncounted(CompiledContent content)
    {
        foreach (var (id, text) in content.Clips.Texts)
        foreach (var phase in text.Phases)
        {
            float[] counts =
            [
                .. phase
                    .Attacker.SelectMany(key => key.Marks)
                    .Where(mark => mark.Name == "count")
                    .Select(mark => mark.Time),
            ];
            if (counts.Length > 1 && Math.Abs(counts[^1] - counts[0] - _count) > 0.01f)
                yield return new(
                    "clips",
                    id,
                    "!count",
                    $"counts for {counts[^1] - counts[0]} seconds in place of {_count}"
                );
        }
    }

    /// <summary>Damage and pins happen when a clip says so.</summary>
    static IEnumerable<SheetFault> FindHarmless(CompiledContent content)
    {
        foreach (var (id, move) in content.Rows("moveDefinition"))
        {
            string kind = move.Get("abilityDescriptor", "");
            var detail = content
                .Document.Get<JsonMap>("animationDefinition", [])
                .Get<JsonMap>(id, [])
                .Maps("animationDetail")
                .FirstOrDefault([]);
            BattleClip? ClipIn(string cell) => content.Clips.Clips.GetValueOrDefault(detail.Get(cell, ""));
            SheetFault Fault(string problem) => new("moveDefinition", id, "clip", problem);

            if ((ClipIn("atkAnimationAssetsId") ?? ClipIn("hitAttackerAnimationAssetsId")) is not { } main)
                yield return Fault(
                    kind == "Basic"
                        ? "has nothing to play: it needs a clip with a 'hit' part, or one in one piece"
                        : "has nothing to play: it needs a clip in one piece"
                );
            else if (kind != "Finisher")
            {
                if (EndsFight(main))
                    yield return Fault($"'{main.Id}' pins or makes somebody give up, as only finishers do");
                foreach (var clip in (BattleClip?[])[main, ClipIn("counterAttackerReactionAssetsId")])
                    if (clip != null && !Hurts(clip))
                        yield return Fault($"'{clip.Id}' has no !hit and no landing, so it never hurts");
            }
            else if (!EndsFight(main))
                yield return Fault(
                    $"'{main.Id}' has no !count {_count} seconds before its end and no !breakout, so it never pins"
                );
        }
    }

    static bool Hurts(BattleClip clip) => clip.Events.Any(happening => happening.Text == "HitTime");

    /// <summary>By a pin, which needs time to count in, or by a submission.</summary>
    static bool EndsFight(BattleClip clip) =>
        clip.Events.Any(happening =>
            happening.Text == "submissionBreakOut"
            || happening.Text == "PinAnimationStarted" && happening.Time <= clip.Length - _count - Breath
        );
}
