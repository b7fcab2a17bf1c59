using PellamGames.Orvix;
using VexoGame.Base;
using VexoGame.Core;

namespace VexoGame.Player;

public sealed partial class User
{
    Task? _refresh;
    Task? _nextRefresh;

    /// <summary>
    /// The first load. The account and the profile came with the sign-in. It fails without the wrestlers, or players
    /// whose line breaks just now would see an empty roster.
    /// </summary>
    public async Task InitializeAsync()
    {
        WriteUnderageValues();
        ApplyProfile();
        TaskTools.CheckAndCatchExceptions(WriteClientInfo());
        if (!await UpdateBelongings())
            throw new OrvixClientException("The player's wrestlers could not be loaded.");
        await UpdateAlertBadges();
    }

    /// <summary>Reads everything anew while the caller goes on. A failure is logged and leaves what was known.</summary>
    public void RequestUpdateUserCoroutine() => TaskTools.CheckAndCatchExceptions(RequestUpdateUserAsync());

    /// <summary>
    /// Reads everything anew. A refresh that runs already may have read what has changed since, so another one follows
    /// it, and serves all who ask until it begins.
    /// </summary>
    public Task RequestUpdateUserAsync()
    {
        if (_refresh is not { IsCompleted: false })
            return _refresh = UpdateUser();
        return _nextRefresh ??= Follow(_refresh);
    }

    /// <summary>Ends when a refresh that began from now on has ended, well or badly.</summary>
    public async Task WaitForUpdate() =>
        await RequestUpdateUserAsync()
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);

    async Task Follow(Task running)
    {
        await running.ConfigureAwait(
            ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext
        );
        _refresh = _nextRefresh;
        _nextRefresh = null;
        await UpdateUser();
    }

    /// <summary>The screens hear of the end in any case, since some wait for it.</summary>
    async Task UpdateUser()
    {
        try
        {
            try
            {
                await UpdateAccountAndProfile();
                ApplyProfile();
            }
            catch (Exception e)
            {
                Logger.LogException(e, "[User] The account could not be read anew; the rest is.");
            }
            await UpdateAlertBadges();
            await UpdateBelongings();
        }
        finally
        {
            OnProfileUpdate?.Invoke();
        }
    }

    Task UpdateAccountAndProfile() => Task.WhenAll(UpdateAccount(), UpdateProfile());

    async Task UpdateAccount() =>
        Account = await _orvix.GetClient().Accounts.Load(new FieldsOptions("GetUpdatedAccount"));

    Task UpdateProfile() => InTurn(() => _orvix.GetClient().Profiles.Load(new FieldsOptions("GetUpdatedProfile")));

    /// <summary>Pages about a wrestler are made anew with the wrestler, from what is in the bag by then.</summary>
    async Task<bool> UpdateBelongings()
    {
        await Task.WhenAll(UserInventory.UpdateCurrencies(), UserInventory.UpdateInventory());
        if (!await OwnedWrestlersService.UpdateWrestlers())
            return false;
        OnUpdateWrestlers?.Invoke();
        return true;
    }

    async Task UpdateAlertBadges() =>
        AlertBadgesContainerData = (await _orvix.AlertBadgesService.UpdateAlertBadges()) is { Succeeded: true } badges
            ? badges.Value
            : null;

    /// <summary>Reads the records that are parts of the profile.</summary>
    void ApplyProfile()
    {
        var data = CustomData;
        Keep("ftue", () => TutorialProgress = new(data, GameData.TutorialContainerGameData));
        Keep("storeInfoCustomData", () => UserStoreCustomData = new(data, GameData.Stores));
        Keep("promotionalModals", () => PromotionalModalProgress = new(data));
        var serverData = Services.Reply.ToMap(Profile?.ServerData);
        ProfileServerData.LoadFromDeserializedObject(serverData);
        Keep("matchStats", () => PvpMatchStats = new(serverData.Map("matchStats")));
        OnProfileServerDataUpdatedEvent?.Invoke();
        UserSegments.UpdateSegments((Profile?.UserSegments ?? []).Select(segment => $"{segment}"));
    }

    /// <summary>A part that can't be read leaves the record as it was.</summary>
    static void Keep(string part, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[User] The profile's '{part}' could not be read.");
        }
    }
}
