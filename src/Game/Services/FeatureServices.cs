using PellamGames.Orvix.Transports;
using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Services;

/// <summary>What a request leaves to do for the player's own records.</summary>
public enum Refresh
{
    None,

    /// <summary>They are read again while the caller goes on.</summary>
    Started,

    /// <summary>The caller goes on when they are up to date.</summary>
    Awaited,
}

/// <summary>
/// One family of game actions. An action is a method of one expression: the script it calls, what it sends, what it
/// reads from the reply, and whether the player's records change by it. A reply that can't be read is a failure like
/// any other.
/// </summary>
public abstract class FeatureServices(OrvixSDK orvix)
{
    protected OrvixSDK Orvix => orvix;

    /// <summary>The signed-in player, who may be another after an account change.</summary>
    protected User User => orvix.User ?? throw new InvalidOperationException("No player is signed in.");

    protected GameData GameData => User.GameData;

    /// <summary>Replies with keys or addresses in them never reach the log.</summary>
    protected virtual bool KeepsSecrets => false;

    protected Task<Outcome<T>> Get<T>(
        string script,
        string name,
        Func<Reply, T> read,
        Refresh refresh = Refresh.None,
        object? body = null,
        CancellationToken cancellationToken = default
    ) => Send(RequestMethod.Get, script, name, body, read, refresh, null, cancellationToken);

    protected Task<Outcome<T>> Post<T>(
        string script,
        string name,
        object? body,
        Func<Reply, T> read,
        Refresh refresh = Refresh.Started
    ) => Send(RequestMethod.Post, script, name, body, read, refresh);

    /// <summary>For actions whose only result is that they worked.</summary>
    protected Task<Outcome<bool>> Post(string script, string name, object? body, Refresh refresh = Refresh.Started) =>
        Post(script, name, body, _ => true, refresh);

    protected async Task<Outcome<T>> Send<T>(
        RequestMethod method,
        string script,
        string name,
        object? body,
        Func<Reply, T> read,
        Refresh refresh,
        Dictionary<string, string?>? header = null,
        CancellationToken cancellationToken = default
    )
    {
        var outcome = await orvix.DoRequest("/ssc/invoke/" + script, name, method, body, header, cancellationToken);
        if (outcome.Failed(out var error))
        {
            if (refresh != Refresh.None && error.Name is OrvixErrorInfo.NoConnection or OrvixErrorInfo.Timeout)
                orvix.User?.RequestUpdateUserCoroutine(); // the backend may have done it all the same
            return error;
        }
        T value;
        try
        {
            value = read(outcome.Value);
        }
        catch (RefusedException refused)
        {
            Logger.LogError($"[{GetType().Name}.{name}] {refused.Message}");
            return OrvixErrorInfo.From(refused);
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[{GetType().Name}.{name}] Failed to deserialize object");
            return OrvixErrorInfo.From(e);
        }
        if (method != RequestMethod.Get)
            Logger.Log(
                $"[{GetType().Name}.{name}] Successful." + (KeepsSecrets ? "" : $" \nResponse Data: \n{outcome.Value}")
            );
        if (refresh == Refresh.Started)
            User.RequestUpdateUserCoroutine();
        else if (refresh == Refresh.Awaited)
            await User.WaitForUpdate();
        return value;
    }

    /// <summary>A value as it may stand in a query.</summary>
    protected static string Escape(string value) => Uri.EscapeDataString(value);

    /// <summary>The rewards that a battle or a claim brought.</summary>
    protected IReadOnlyList<RewardDetails> Rewards(Reply reply) =>
        GameData.GenerateRewards(reply.Body.GetValueOrDefault("rewards") as JsonMap);

    /// <summary>The legal and daily endpoints say in the reply whether they did it.</summary>
    protected static bool Success(Reply reply)
    {
        JsonHelpers.TryGetValueFromJson(reply.Body, "success", out bool success);
        JsonHelpers.TryGetValueFromJson(reply.Data, "return_code", out int code);
        return success ? true : throw new RefusedException(code);
    }
}

/// <summary>The backend answered, and the answer was no.</summary>
public sealed class RefusedException(int returnCode) : Exception($"The backend refused with code {returnCode}.")
{
    public int ReturnCode => returnCode;
}
