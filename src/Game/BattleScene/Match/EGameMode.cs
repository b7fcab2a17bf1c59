namespace VexoGame.BattleScene.Match;

/// <summary>What a match is fought for.</summary>
public enum EGameMode
{
    Campaign,
    Versus,
    Event,
}

/// <summary>How far a match has come, from the menu and back to it.</summary>
public enum EMatchState
{
    None,
    PreMatch,
    OnGoing,
    PostMatch,
}
