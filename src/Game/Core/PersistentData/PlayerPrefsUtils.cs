namespace VexoGame.Core.PersistentData;

/// <summary>What this device remembers of its player.</summary>
public static class PlayerPrefsUtils
{
    const string Birthdate = "bdate_value";
    const string AccountRequests = "acc_req_count";
    const string Language = "_language";
    const string WalletAddress = "_wa";
    const string UnderageUserName = "UnderageName";
    const string UnderageDeviceName = "UnderageDevice";

    const string LastNoticeDay = "last_notice_day";
    const string DaySeen = "day_seen_";
    const string LevelSeen = "level_seen_";

    static Preferences Store => Preferences.Current;

    /// <summary>Year, month and day, joined by "/".</summary>
    public static string GetBirthdate() => Store.Get(Birthdate, "");

    public static void SetBirthdate(string date) => Store.Set(Birthdate, date);

    /// <summary>How often the player was offered to connect an account.</summary>
    public static int GetAccountLinkRequestCount() => Store.Get(AccountRequests, 0);

    public static bool AccountLoginRequested() => GetAccountLinkRequestCount() > 0;

    public static void RequestAccountLogin() => Store.Set(AccountRequests, GetAccountLinkRequestCount() + 1);

    public static string GetLanguage() => Store.Get(Language, "en");

    public static void SetLanguage(string language) => Store.Set(Language, language);

    /// <summary>For a player who hasn't chosen yet.</summary>
    public static void SuggestLanguage(string language)
    {
        if (Store.Get(Language, "") == "")
            SetLanguage(language);
    }

    public static string GetWalletAddress() => Store.Get(WalletAddress, "");

    public static void SetWalletAddress(string address) => Store.Set(WalletAddress, address);

    public static string GetUnderageUserName() => Store.Get(UnderageUserName, "");

    public static void SetUnderageUserName(string name) => Store.Set(UnderageUserName, name);

    public static string GetUnderageDeviceName() => Store.Get(UnderageDeviceName, "");

    public static void SetUnderageDeviceName(string name) => Store.Set(UnderageDeviceName, name);

    /// <summary>The day on which a notice last interrupted the player, such as "2026-03-14".</summary>
    public static string GetLastNoticeDay() => Store.Get(LastNoticeDay, "");

    public static void SetLastNoticeDay(string day) => Store.Set(LastNoticeDay, day);

    /// <summary>When the player last looked at a page that may have something new each day.</summary>
    public static DateTime GetDaySeen(string page) => new(Store.Get(DaySeen + page, 0L));

    public static void SetDaySeen(string page, DateTime day) => Store.Set(DaySeen + page, day.Date.Ticks);

    /// <summary>The last level that this account was told of; 0 on a device that hasn't told it any.</summary>
    public static int GetLevelSeen(string accountId) => Store.Get(LevelSeen + accountId, 0);

    public static void SetLevelSeen(string accountId, int level) => Store.Set(LevelSeen + accountId, level);
}
