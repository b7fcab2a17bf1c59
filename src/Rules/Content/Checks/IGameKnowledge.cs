using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>What only the whole game can tell of its content.</summary>
public interface IGameKnowledge
{
    /// <summary>Reads the sheets that the rules have no tables for.</summary>
    void ReadSheets(GameData game);

    /// <summary>Whether there is a picture, an effect or a sound of that id.</summary>
    bool HasAsset(string id);

    /// <summary>What is written in other places than sheets: looks, poses, settings.</summary>
    IEnumerable<ContentProblem> FindProblems(CompiledContent content);

    /// <summary>Why a player can't see an element of a page, or null.</summary>
    string? FindObstacle(string page, string element);
}
