namespace VexoGame.Rules.Sheets;

/// <summary>Something in a sheet could not be read.</summary>
public sealed class SheetException(SheetFault fault) : Exception(fault.ToString());

/// <summary>The document lacks a sheet that must be there.</summary>
public sealed class SheetNotFoundException(string sheetName, Exception? inner = null)
    : Exception($"Sheet '{sheetName}' not found!", inner)
{
    public string SheetName => sheetName;
}

/// <summary>A table has asked for a sheet without a name.</summary>
public sealed class InvalidSheetException() : Exception("Invalid Sheet! Name is null or empty.")
{
    public string? SheetName { get; }
}
