using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The test variant that the backend has put a player into.</summary>
public sealed class ExperimentData
{
    public ExperimentData() { }

    /// <exception cref="InvalidCastException">A cell holds no text; the caller's record fails with it.</exception>
    public ExperimentData(JsonMap row)
    {
        try
        {
            JsonHelpers.TryGetValueFromJson(row, "id", out string? id);
            JsonHelpers.TryGetValueFromJson(row, "name", out string? name);
            (Id, Name) = (id, name);
        }
        catch (InvalidCastException e)
        {
            Logger.LogException(e, "[Experiment.LoadFromDeserializedObject] Error while deserialize...");
            throw;
        }
    }

    public string? Id { get; }
    public string? Name { get; }
}
