using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Screens.Mail;

/// <summary>Where letters may lead: to a page of the game by its name, or into the web.</summary>
static class LetterLinks
{
    public static bool LeadsSomewhere(string url) => PageOf(url) != null || IsWeb(url);

    /// <summary>None if there is no such page.</summary>
    public static EScreenNames? PageOf(string url) =>
        Enum.TryParse(url, out EScreenNames page) && ReferenceHolder.Instance.UIManagerInstance.Has(page) ? page : null;

    static bool IsWeb(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp);
}
