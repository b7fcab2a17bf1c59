using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.UI;

/// <summary>What the navigator knows of one page id; it outlives the page object, which dies with its scene.</summary>
sealed class PageNode(EScreenNames name)
{
    AbstractPage? _page;

    public EScreenNames PageName => name;
    public EPageOpenType PageType { get; set; }

    /// <summary>The living page, if there is one.</summary>
    public AbstractPage? PageBehavior
    {
        get => _page.Alive();
        set => _page = value;
    }

    /// <summary>Where going back leads.</summary>
    public PageNode? PreviousPage { get; set; }

    /// <summary>How the page was last given its data: one that has to be made anew gets it again.</summary>
    public Action<AbstractPage>? Setup { get; set; }

    /// <summary>Chooses what the page is about; the pages in front of it may have chosen something else.</summary>
    public Action? Choose { get; set; }

    public bool IsPopup => PageType == EPageOpenType.Popup;

    public IEnumerable<PageNode> Chain()
    {
        for (var node = this; node != null; node = node.PreviousPage)
            yield return node;
    }

    public override string ToString() => name.ToString();
}
