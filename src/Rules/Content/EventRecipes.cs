using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Turns an event's file into the event and its battles.</summary>
sealed class EventRecipes(SourceReader source, Document document, BattleRecipes battles)
{
    public void Add(string id, JsonMap file)
    {
        var row = file.Copy();
        var defaults = row.Take<JsonMap>("every", []);
        row.Remove("battles");
        battles.Add(id, source.MapsIn(file, "battles"), defaults, file);
        document.Add("pveEvent", id, row.Over(new() { ["eventBattleId"] = id }), file);
    }
}
