using System.Globalization;

namespace VexoGame.Rules.Battle;

/// <summary>The opponent's two decisions: a special when one is offered, and the finisher in a pin.</summary>
public sealed class AIController
{
    readonly BattleContext _context;
    readonly Battle _battle;

    public AIController(BattleContext context, Battle battle)
    {
        _context = context;
        _battle = battle;
        var shipped = context.Constants.AIConfiguration;
        (battle.Data.AiSpecialUseChances, battle.Data.AiFinisherUseChances) = context.Tuning.IsUseAiDebugVariables
            ? (Percent(context.Tuning.AiSpecialChance), Percent(context.Tuning.AiFinisherChance))
            : (shipped.SpecialChance, shipped.FinisherChance);
        battle.Data.CheckAISpecialMove += CheckForSpecialMoves;
    }

    void CheckForSpecialMoves() => CheckForSpecial();

    /// <summary>Thinks of one special only; if that can't be used now, none is.</summary>
    public bool CheckForSpecial()
    {
        int index = _context.AiRandom.Next(0, _battle.Data.OpponentData.SpecialCards.Count);
        if (!_battle.Moves.CanUseSpecialMove(true, index) || !Takes(_battle.Data.AiSpecialUseChances))
            return false;
        _battle.Data.OnSpecialCardClicked?.Invoke(true, index);
        return true;
    }

    /// <summary>True when the finisher is on its way.</summary>
    public bool TryEnableFinisher()
    {
        Log("Trying Finisher chance for AI");
        bool takes = Takes(_battle.Data.AiFinisherUseChances);
        Log(takes ? "Invoking finisher for AI" : "Finisher missed for AI");
        if (takes)
            _battle.Data.OnFinisherCardClicked?.Invoke(true);
        return _battle.Data.OpponentData.IsFinisherMoveActivated;
    }

    void Log(string line) => _context.Log?.Invoke($"[BattleLog][Pin-Breakout][AI] {line}");

    bool Takes(float chance) => !_battle.Data.IsAiAutoClickDisable && chance > _context.AiRandom.Next(0, 100);

    /// <summary>What was typed into the debug menu; anything else than a number is no chance.</summary>
    static float Percent(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float percent) ? percent : 0;
}
