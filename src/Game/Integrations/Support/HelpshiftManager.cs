using VexoGame.Base;
using VexoGame.Core.Config;

namespace VexoGame.Integrations.Support;

/// <summary>Questions and answers: one page that comes with the game, whose parts have names.</summary>
public static class HelpshiftManager
{
    static Action<string>? _show;

    /// <param name="show">Opens the page at a named part, or at its top.</param>
    public static void Init(HelpshiftConfig config, Action<string> show)
    {
        Logger.Log($"[Helpshift] App id '{config.AppID}' at '{config.DomainName}'");
        _show = show;
    }

    public static void ShowAllFAQs() => _show?.Invoke("");

    public static void ShowSectionFAQ(string sectionID) => _show?.Invoke(sectionID);

    public static void ShowSpecificFAQ(string faqPublishID) => _show?.Invoke(faqPublishID);
}
