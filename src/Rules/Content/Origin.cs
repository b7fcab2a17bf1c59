namespace VexoGame.Rules.Content;

/// <summary>Where in the content folder something was written.</summary>
public readonly record struct Origin(string File, int Line)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}" : File ?? "content";
}

/// <summary>How deep a problem lies: one may be the cause of others of a later kind.</summary>
public enum ProblemKind
{
    /// <summary>Nothing of the file could be read.</summary>
    Unreadable,

    /// <summary>Something is written that its readers don't understand, and the rows made of it lack it.</summary>
    Source,

    /// <summary>A row lacks something, or names what there isn't.</summary>
    Row,

    /// <summary>The game would go on, but not well.</summary>
    Rule,

    /// <summary>A text and its translations don't go together.</summary>
    Text,

    /// <summary>Nothing wrong: a language that has only begun lacks a text, which players read in English.</summary>
    Unfinished,
}

/// <summary>Something wrong in the content, told so that its author finds and mends it.</summary>
public sealed record ContentProblem(Origin Origin, string Place, string Message, ProblemKind Kind = ProblemKind.Source)
{
    public override string ToString() => $"{Origin}  {Place}: {Message}";
}
