using VexoGame.Rules;

namespace VexoGame.UI;

public enum EPageOpenType
{
    /// <summary>Takes the place of the page before it.</summary>
    Screen = 0,

    /// <summary>Lies over the last screen, which is darkened.</summary>
    Popup = 1,
}

/// <summary>Registers a page class under its id; nothing else needs to know of it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PageAttribute(EScreenNames screen) : Attribute
{
    public EScreenNames Screen => screen;
}
