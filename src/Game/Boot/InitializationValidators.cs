using System.Globalization;
using VexoGame.Boot.FirstStart;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>
/// What must be known of a player before the first fight: their age, and that they accept the house rules. What the
/// profile knows already is not asked again.
/// </summary>
/// <param name="place">Where the questions appear.</param>
/// <param name="brokenOff">The start has ended before its time, and has nothing more to ask.</param>
sealed class InitializationValidators(GameCore game, Node place, CancellationToken brokenOff)
{
    readonly List<LinkDefinitionData> _acceptedTerms = [];
    string _birthDate = "";
    bool _skipAgeCheck;
    bool? _confirmedIsAdult;

    User User => game.User;

    public bool IsAdult { get; private set; }

    public async Task CheckAge()
    {
        game.InitializationState.ChangeState(EInitializationState.AgeCheck);
        var known = User.ProfileServerData.AgeAndConsentServerData;
        _skipAgeCheck = known.HasBirthDate;
        if (_skipAgeCheck)
        {
            IsAdult = known.IsConfirmedAdult;
            // A new device doesn't know it yet, and shows the rules that fit the age
            PlayerPrefsUtils.SetBirthdate(known.BirthDate.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture));
            return;
        }
        var modal = new DatebirthModal();
        _birthDate = await Ask<string>(modal, answer => modal.Completed += answer);
        PlayerPrefsUtils.SetBirthdate(_birthDate);
        IsAdult = game.AccountManager.IsAdult();
    }

    public async Task CheckLegalDocs()
    {
        game.InitializationState.ChangeState(EInitializationState.DocsCheck);
        bool skipTermsApproval = SkipTermsApproval();
        await CheckReachingLegalAgeDocs();
        if (skipTermsApproval)
            return;
        var modal = new LegalNoticeModal(IsAdult);
        _acceptedTerms.AddRange(
            await Ask<IReadOnlyList<LinkDefinitionData>>(modal, answer => modal.OnCompleted += answer)
        );
    }

    async Task CheckReachingLegalAgeDocs()
    {
        if (!User.IsAdultOnReachingLegalAge)
            return;
        var modal = new ReachingLegalAgeNoticeModal();
        var (confirmed, links) = await Ask<(bool, IReadOnlyList<LinkDefinitionData>)>(modal, answer =>
            modal.OnCompleted += (confirmed, links) => answer((confirmed, links))
        );
        _confirmedIsAdult = confirmed;
        _acceptedTerms.AddRange(links);
    }

    /// <summary>Whether nothing waits that is meant for the player's age.</summary>
    bool SkipTermsApproval()
    {
        var entries = User.ProfileServerData.TermsAndConditionsServerData.Entries;
        return entries.Count > 0
            && !entries.Values.Any(entry => !entry.IsAccepted && entry.Link.AgeFilter == AgeFilter.Adults == IsAdult);
    }

    public Task CheckTrackingPermission()
    {
        game.InitializationState.ChangeState(EInitializationState.TrackingCheck);
        return game.OneTrustManager.AskOnce(brokenOff);
    }

    /// <summary>Offers adults to connect a wallet, once on each device.</summary>
    public async Task CheckLogin()
    {
        if (!User.IsAdult || !game.ImxManager.IsReady || PlayerPrefsUtils.AccountLoginRequested())
            return;
        game.InitializationState.ChangeState(EInitializationState.Login);
        PlayerPrefsUtils.RequestAccountLogin();
        var modal = new ConnectAccountModal
        {
            ConnectsAtOnce = User.ProfileServerData.WalletInfo is { HasAddress: true },
        };
        await Ask<bool>(modal, finish => modal.Finished += () => finish(true));
    }

    /// <summary>Stores the answers in the profile, and tells whether there were any.</summary>
    public async Task<bool> SendLegalData()
    {
        var profile = game.Orvix.ProfileServices;
        if (!_skipAgeCheck)
            Demand(await profile.SetBirthdateToUserProfile(_birthDate.Replace('/', '-'), game.Config.Region, false));
        if (_confirmedIsAdult is { } confirmed)
            Demand(await profile.SetConfirmAdultAccountToUserProfile(confirmed, false));
        if (_acceptedTerms.Count > 0)
            Demand(await profile.AcceptTermsAndConditions(_acceptedTerms.DistinctBy(link => link.Id), false));
        return !_skipAgeCheck || _confirmedIsAdult != null || _acceptedTerms.Count > 0;
    }

    /// <summary>The start ends at an answer that was not stored.</summary>
    static void Demand(Outcome<bool> stored) => _ = stored.Value;

    /// <summary>Shows a question and waits for its answer.</summary>
    async Task<T> Ask<T>(ModalBase modal, Action<Action<T>> listen)
    {
        brokenOff.ThrowIfCancellationRequested();
        var answer = new TaskCompletionSource<T>();
        listen(value => answer.TrySetResult(value));
        await modal.OpenAlone(place);
        T given = await answer.Task;
        modal.Destroy();
        return given;
    }
}
