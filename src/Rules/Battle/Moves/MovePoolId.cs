namespace VexoGame.Rules.Battle.Moves;

/// <summary>A move's place in the row that a wrestler's basic moves come in, and the level it is done at.</summary>
public readonly record struct MovePoolId(string MoveId, int Level = 1, string PoolId = "");
