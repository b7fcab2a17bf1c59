namespace VexoGame.Rules.Battle.Ring;

/// <summary>The parts of the ring that a pair of wrestlers can stand on, row by row.</summary>
public enum ETileType
{
    CornerTopRight,
    Top,
    CornerTopLeft,
    Right,
    Center,
    Left,
    CornerBottomRight,
    Bottom,
    CornerBottomLeft,
    TopOut,
    RightOut,
    LeftOut,
    BottomOut,
    None,
}

/// <summary>Standing spots around the centre of a tile.</summary>
public enum ESpotType
{
    CornerTopLeft,
    Top,
    CornerTopRight,
    Left,
    Right,
    CornerBottomLeft,
    Bottom,
    CornerBottomRight,
    None,
}

/// <summary>What a wrestler stands before: the turned kinds have the ropes or the corner behind it.</summary>
public enum ESpotMoveType
{
    Center,
    Ropes,
    InvertedRopes,
    Corner,
    InvertedCorner,
    Outside,
}

/// <summary>The ropes that a pair stands before.</summary>
public enum ERingAnimationState
{
    Top,
    Bottom,
    Left,
    Right,
    None,
}
