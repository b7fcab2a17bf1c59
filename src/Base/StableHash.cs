namespace VexoGame.Base;

/// <summary>A number for a text that stays the same in every run, unlike the runtime's own.</summary>
public static class StableHash
{
    public static int Of(string text)
    {
        uint hash = 2166136261;
        foreach (char letter in text)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
