using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Player.Progress;
using VexoGame.Player.Stores;

namespace VexoGame.Player;

public sealed partial class User
{
    readonly SemaphoreSlim _profileTurn = new(1, 1);

    public string LastViewedCampaign => CustomData.Text("lastViewedCampaign");

    /// <summary>The picture that the player shows.</summary>
    public string GetAvatar => CustomData.Text("avatarId");

    /// <summary>Replaces one field of what the game keeps in the profile. A failure is logged, and the old value holds.</summary>
    public async Task<bool> UpdateProfileDataFieldAsync(string field, object? data)
    {
        var update = new ModelUpdate();
        update.Set(field == "" ? "data" : $"data.{field}", data);
        try
        {
            await InTurn(() =>
                _orvix.GetClient().Profiles.UpdateProfile(update, new FieldsOptions("UpdateProfileData"))
            );
            return true;
        }
        catch (Exception e)
        {
            Logger.LogException(
                e,
                $"[User] Error updating profile data! data: \n'{Json.Encode(data, indented: true)}'"
            );
            return false;
        }
    }

    public Task UpdateLastViewedCampaign(string campaignId) =>
        UpdateProfileDataFieldAsync("lastViewedCampaign", campaignId);

    public async Task<bool> UpdateAvatarAsync(string avatarId)
    {
        if (!await UpdateProfileDataFieldAsync("avatarId", avatarId))
            return false;
        OnUpdateAvatar?.Invoke(avatarId);
        return true;
    }

    /// <summary>Takes the tutorials' state by tutorial, as <see cref="Progress.TutorialProgress"/> reads it.</summary>
    public Task UpdateTutorialProgressData(JsonMap tutorials) =>
        UpdateProfileDataFieldAsync(Progress.TutorialProgress.kFtueKey, tutorials);

    /// <summary>Remembers the promotions on offer; those that are gone are forgotten.</summary>
    public async Task UpdatePromotionalModalCustomDataAsync(
        IEnumerable<(string Id, int MaxShowTimes)> promotions,
        DateTime now
    )
    {
        var saved = new JsonMap();
        foreach (var (id, maxShowTimes) in promotions)
            saved[id] = (
                PromotionalModalProgress.GetPromotionalModalItemProgressById(id)
                ?? new PromotionalModalItemProgress(now, maxShowTimes)
            ).Save();
        await UpdateProfileDataFieldAsync(Progress.PromotionalModalProgress.kPromotionalModalKey, saved);
        PromotionalModalProgress = new(CustomData);
    }

    /// <summary>Remembers which of the stores on sale the player has seen.</summary>
    public async Task UpdateUserStoreInfoCustomData(IEnumerable<UserStoreDefinition> stores)
    {
        await UpdateProfileDataFieldAsync(
            UserStoreCustomData.kStoreInfoCustomDataKey,
            UserStoreCustomData.Save(stores)
        );
        UserStoreCustomData = new(CustomData, GameData.Stores);
        OnUpdateUserStoreInfoCustomDataEvent?.Invoke();
    }

    /// <summary>What the player has looked at in the store isn't new any more.</summary>
    public Task MarkStoresAsSeen(IEnumerable<string> storeIds)
    {
        foreach (string id in storeIds)
            UserStoreCustomData.GetByIdUserStoreCustomDataDefinition(id)?.MarkAsSeen();
        return UpdateUserStoreInfoCustomData(UserStore?.UserStoreDetails.Values ?? []);
    }

    /// <summary>
    /// Changes the name for testers, and answers whether the backend took it. Players choose theirs through the profile
    /// services, which have their price.
    /// </summary>
    public async Task<bool> UpdateUsername(string newUsername)
    {
        try
        {
            Account = await _orvix
                .GetClient()
                .Accounts.UpdateIdentity(new IdentityUpdate { Username = newUsername }, new Options("UpdateUserName"));
            await WaitForUpdate(); // the profile has the name, too
            OnUsernameChange?.Invoke();
            return true;
        }
        catch (Exception e)
        {
            Logger.LogException(
                e,
                $"[User] Error updating account username! Username:'{Username}' data: '{newUsername}'"
            );
            return false;
        }
    }

    /// <summary>Leaves word of the build that the player uses, for whoever has to help them.</summary>
    async Task WriteClientInfo()
    {
        var version = await VersionBuilder.LoadVersion();
        await UpdateProfileDataFieldAsync(
            "clientInfo",
            new JsonMap
            {
                ["version"] = version.BuildVersion,
                ["versionSuffix"] = version.VersionSuffix,
                ["buildNumber"] = version.BuildNumber,
                ["backendVersion"] = _orvix.HealthService.SSCVersion,
                ["gameDataVersion"] = _orvix.GameDataVersion,
                ["platform"] = "desktop",
                ["addressablesVersion"] = _contentVersion,
            }
        );
    }

    /// <summary>Reads and writes of the profile queue up, so that no older answer replaces a newer one.</summary>
    async Task InTurn(Func<Task<Profile?>> request)
    {
        await _profileTurn.WaitAsync();
        try
        {
            Profile = await request() ?? Profile;
        }
        finally
        {
            _profileTurn.Release();
        }
    }
}
