using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Platform;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.Integrations.Consent.OneTrustSdkConsents;

namespace VexoGame.Integrations.Consent;

/// <summary>Asks on a page of the game's own. The answers stay on this device.</summary>
/// <param name="recipient">Names the machine that gets the measurements, if they leave this one.</param>
public sealed class HouseConsent(Func<string?> recipient) : IConsentPlatform
{
    /// <summary>What players may refuse.</summary>
    internal static readonly string[] Optional =
    [
        FunctionalityGroupIdStr,
        PerformancecGroupIdStr,
        TargetingAdvertisingGroupIdStr,
    ];

    public event Action? Updated;

    /// <summary>An answer that can't be read was never given.</summary>
    public IReadOnlyList<JsonMap>? Profile =>
        Optional.All(group => StatusOf(group) is ActiveStr or InactiveStr)
            ? [Group(StrictlyNecessaryGroupIdStr, AlwaysActiveStr), .. Optional.Select(id => Group(id, StatusOf(id)))]
            : null;

    static string StatusOf(string group) => Preferences.Current.Get(KeyOf(group), "");

    static string KeyOf(string group) => "consent_" + group;

    public Task StartAsync(IReadOnlyDictionary<string, string> parameters) => Task.CompletedTask;

    internal static bool Allows(string group) => StatusOf(group) == ActiveStr;

    void Choose(IReadOnlySet<string> allowed)
    {
        foreach (string group in Optional)
            Preferences.Current.Set(KeyOf(group), allowed.Contains(group) ? ActiveStr : InactiveStr);
        Updated?.Invoke();
    }

    public async Task ShowAsync(ConsentView view, CancellationToken withdrawn = default)
    {
        var pages = ReferenceHolder.Instance.UIManagerInstance;
        if (pages.CurrentPage != EScreenNames.None)
        {
            await pages.Open<ConsentModal>(modal => modal.Setup(view != ConsentView.Banner, recipient(), Choose));
            return;
        }
        var answered = new TaskCompletionSource();
        var alone = new ConsentModal();
        alone.Setup(false, recipient(), Choose);
        alone.Answered += answered.SetResult;
        try
        {
            await alone.OpenAlone(CoroutineExecuter.Instance.Stage!.Root);
            await answered.Task.WaitAsync(withdrawn);
        }
        finally
        {
            alone.Destroy();
        }
    }
}
