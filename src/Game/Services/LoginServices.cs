using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Player;

namespace VexoGame.Services;

/// <summary>Whether a connected account is the one that plays already.</summary>
public enum EResultType
{
    ChangeAccount,
    UpdateProfile,
    Error,
    None,
}

/// <summary>Connects an account that the player has elsewhere.</summary>
public sealed class LoginServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    protected override bool KeepsSecrets => true;

    public event Action<EResultType>? OnLoginSuccess;

    /// <summary>Trades a log-in's token for the key of its account, and keeps the key on this device.</summary>
    public async Task<Outcome<EResultType>> DoCustomLogin(string token, AccountManager accounts)
    {
        var outcome = await Post(
            "custom-login",
            "CustomAuth",
            new { uuid = Orvix.DeviceInfo.Id, token },
            reply =>
            {
                accounts.SetKey(reply.Part("data").Text("access"));
                return accounts.GetKey() == Orvix.DeviceInfo.Id ? EResultType.UpdateProfile : EResultType.ChangeAccount;
            },
            Refresh.None
        );
        if (outcome.Failed(out _))
            return outcome;
        OnLoginSuccess?.Invoke(outcome.Value);
        if (outcome.Value == EResultType.UpdateProfile)
            User.RequestUpdateUserCoroutine();
        return outcome;
    }
}
