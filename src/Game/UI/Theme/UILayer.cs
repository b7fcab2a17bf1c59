namespace VexoGame.UI;

/// <summary>What lies above pages and pop-ups, from back to front.</summary>
public static class UILayer
{
    public const int Tooltip = 10;
    public const int Effects = 20;
    public const int Tutorial = 30;
    public const int Banner = 40;
    public const int Loading = 50;
    public const int System = 60;
}
