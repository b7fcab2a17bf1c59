using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Support;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>The web pages that the game data names. Their addresses have places for who asks, and from where.</summary>
public static class Links
{
    static GameCore Game => GameCore.Instance;

    /// <summary>Those that the settings list for somebody of this age.</summary>
    public static IEnumerable<LinkDefinitionData> OnSettings(bool isAdult) =>
        UIHost.Current.GameData.LinksGameData.Entries.Values.Where(link =>
            link is { Enabled: true, ShowOnSettings: true }
            && (!IsConsent(link.CMD) || GameCore.Exists && Game.OneTrustManager.IsOneTrustEnabled)
            && (link.AgeFilter == AgeFilter.NoFilter || link.AgeFilter == AgeFilter.Adults == isAdult)
        );

    /// <summary>One that is listed, or a plain address.</summary>
    public static void Open(string linkId)
    {
        if (Game.GameData.LinksGameData.GetByIdLinkDefinitionData(linkId) is { } link)
            Open(link);
        else
            WebView.Show(linkId);
    }

    public static void Open(LinkDefinitionData link)
    {
        if (IsCommand(link.CMD))
            Run(link.CMD);
        else if (link.LinkDetailDefinitionsData?.LinkDetailDefinitionData is not { URL: not "" } page)
            Logger.LogError($"[LinkText.OnPointerDown] linkDetailDefinitionData is null / LinkId: {link.Id}");
        else
            WebView.Show(Absolute(page));
    }

    /// <summary>The page of questions and answers, at one of them or at its top.</summary>
    public static void OpenHelp(string part)
    {
        if (
            Game.GameData.LinksGameData.GetByIdLinkDefinitionData("Help")?.LinkDetailDefinitionsData is
            { LinkDetailDefinitionData: var page }
        )
            WebView.Show(part == "" ? Absolute(page) : $"{Absolute(page)}#{part}");
    }

    /// <summary>Pages that come with the game are served by its backend, and open without a network.</summary>
    static string Absolute(LinkDetailDefinitionData page)
    {
        string address = page.ContainsTagsInURL ? UrlUtils.ReplaceTagsInUrl(page.URL, GetTagDataInfo()) : page.URL;
        return LeadsOutside(address) ? address : $"{Game.Config.OrvixConfig.URL}/{address}";
    }

    /// <summary>Whether it begins like "https:" or "mailto:".</summary>
    public static bool LeadsOutside(string address) => address.Split('/')[0].Contains(':');

    static bool IsConsent(string command) => command.StartsWith("onetrust", StringComparison.OrdinalIgnoreCase);

    /// <summary>Other commands are not for this game: such a link opens its address.</summary>
    static bool IsCommand(string command) =>
        command.Contains("oneTrust", StringComparison.OrdinalIgnoreCase)
        || command.Contains("helpshift", StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether a link can have the command.</summary>
    public static bool Knows(string command) => ActionOf(command) != null;

    /// <summary>
    /// A service and what it shall open, and sometimes which: "oneTrust:openBanner", "helpshift:openfaqsection;12".
    /// </summary>
    static Action? ActionOf(string command)
    {
        string[] parts = command.Split(':', ';');
        string id = parts.ElementAtOrDefault(2) ?? "";
        return string.Join(':', parts.Take(2)).ToLowerInvariant() switch
        {
            "onetrust:openbanner" => () => Game.OneTrustManager.ShowBanner(),
            "onetrust:openprefcenter" => () => Game.OneTrustManager.ShowPrefCenter(),
            "onetrust:openvendorlist" => () => Game.OneTrustManager.ShowVendorList(),
            "helpshift:openallfaqs" => HelpshiftManager.ShowAllFAQs,
            "helpshift:openfaqsection" => () => HelpshiftManager.ShowSectionFAQ(id),
            "helpshift:openspecificfaq" => () => HelpshiftManager.ShowSpecificFAQ(id),
            _ => null,
        };
    }

    static void Run(string command)
    {
        if (ActionOf(command) is { } open)
            open();
        else
            Logger.LogError(
                (IsConsent(command) ? "[OneTrustLink.OpenLink] Invalid open type " : "Invalid open type for FAQ link ")
                    + command.Split(':', ';').ElementAtOrDefault(1)
            );
    }

    /// <summary>Escaped, since players choose some of the values.</summary>
    public static IReadOnlyDictionary<string, string> GetTagDataInfo()
    {
        var user = Game.User;
        var values = new Dictionary<string, string?>
        {
            ["profile_name"] = user?.IsAdult == true ? user.Username : PlayerPrefsUtils.GetUnderageUserName(),
            ["account_id"] = user?.PublicId,
            ["profile_id"] = user?.Profile?.Id,
            ["language"] = PlayerPrefsUtils.GetLanguage(),
            ["env_id"] = Game.Orvix.Environment,
            ["gameVersion"] = Game.Version.GetVersion(),
            ["buildVersion"] = $"{Game.Version.BuildNumber}",
            ["clientVersion"] = Game.Version.BuildVersion,
            ["sdkVersion"] = Game.Orvix.Version,
            ["addressablesVersion"] = Game.Config.BucketsConfig.Version,
            ["deviceInfo"] = Game.DeviceInfo.ToString(),
        };
        return values.ToDictionary(tag => tag.Key, tag => Uri.EscapeDataString(tag.Value ?? ""));
    }
}
