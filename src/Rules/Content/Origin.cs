namespace VexoGame.Rules.Content;

/// <summary>Where in the content folder something was written.</summary>
public readonly record struct Origin(string File, int Line)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}" : File ?? "content";
}

/// <summary>Something wrong in the content, told so that its author finds and mends it.</summary>
public sealed record ContentProblem(Origin Origin, string Place, string Message)
{
    /// <summary>Nothing of the file could be read.</summary>
    public bool IsWholeFile => Place == "file";

    public override string ToString() => $"{Origin}  {Place}: {Message}";
}
