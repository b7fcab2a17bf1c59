using VexoGame.UI;

namespace VexoGame.Integrations.Support;

/// <summary>Questions and answers of the support desk. A desktop has no window for them, and says so.</summary>
public static class HelpshiftManager
{
    public static void ShowAllFAQs() => Show();

    public static void ShowSectionFAQ(string sectionID) => Show();

    public static void ShowSpecificFAQ(string faqPublishID) => Show();

    static void Show() => Toast.ShowAndroidToastMessage(Kit.Loc("Settings_NoFaq"));
}
