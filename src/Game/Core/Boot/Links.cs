using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Rules.Sheets;

namespace VexoGame.Core.Boot;

/// <summary>The web pages that the game data names. Their addresses have places for who asks, and from where.</summary>
public static class Links
{
    static GameCore Game => GameCore.Instance;

    public static void Open(string linkId)
    {
        if (Game.GameData.LinksGameData.GetByIdLinkDefinitionData(linkId) is { } link)
            Open(link);
    }

    public static void Open(LinkDefinitionData link)
    {
        if (link.LinkDetailDefinitionsData?.LinkDetailDefinitionData is not { URL: not "" } page)
            Logger.LogError($"[Links] The link '{link.Id}' has no address");
        else
            Game.Stage!.Desktop.Open(page.ContainsTagsInURL ? UrlUtils.ReplaceTagsInUrl(page.URL, GetTagDataInfo()) : page.URL);
    }

    /// <summary>Every value but the first is escaped, since players choose some of them.</summary>
    public static IReadOnlyDictionary<string, string> GetTagDataInfo()
    {
        var user = Game.User;
        var values = new Dictionary<string, string?>
        {
            ["profile_name"] = user?.IsAdult == true ? user.Username : PlayerPrefsUtils.GetUnderageUserName(),
            ["account_id"] = user?.PublicId,
            ["profile_id"] = user?.Profile?.Id,
            ["env_id"] = Game.Orvix.Environment,
            ["gameVersion"] = Game.Version.GetVersion(),
            ["buildVersion"] = $"{Game.Version.BuildNumber}",
            ["clientVersion"] = Game.Version.BuildVersion,
            ["sdkVersion"] = Game.Orvix.Version,
            ["addressablesVersion"] = Game.Config.BucketsConfig.Version,
            ["deviceInfo"] = Game.DeviceInfo.ToString(),
        };
        var escaped = values.ToDictionary(tag => tag.Key, tag => Uri.EscapeDataString(tag.Value ?? ""));
        escaped["docs"] = $"{Game.Config.OrvixConfig.URL}/docs/{DocumentLanguage}";
        return escaped;
    }

    /// <summary>The pages are written in the languages that the start has texts in.</summary>
    static string DocumentLanguage => PlayerPrefsUtils.GetLanguage();
}
