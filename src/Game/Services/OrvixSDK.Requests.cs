using System.Diagnostics;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using VexoGame.Base;

namespace VexoGame.Services;

public sealed partial class OrvixSDK
{
    Deeds Deeds => field ??= new(this);

    /// <summary>Calls a script of the game's on the backend. However it ends, it ends, and never by an exception.</summary>
    public async Task<Outcome<Reply>> DoRequest(
        string endpoint,
        string requestMessage,
        RequestMethod requestMethod,
        object? body = null,
        IReadOnlyDictionary<string, string?>? header = null,
        CancellationToken cancellationToken = default
    )
    {
        // What a query carries is nobody else's business.
        string path = endpoint.Split('?')[0];
        var stopwatch = Stopwatch.StartNew();
        try
        {
            if (GetClient().IsDisposed)
                return Refuse("ClientDisconnected", "Client is disconnected!");
            if (requestMethod == RequestMethod.Delete)
                return Refuse("CantDeleted", "You can't deleted anything on the client side!");
            var options = new Options(requestMessage);
            foreach (var (name, value) in header ?? new Dictionary<string, string?>())
                options.SetHeaderOption(name, value);
            Logger.Log($"[OrvixSDK] Sending {requestMethod} request to endpoint '{path}'.");
            var request = new OrvixRequest(endpoint, requestMethod, body, options, AuthType.UUID);
            var response = await Deeds.Send(request, cancellationToken);
            return new Reply(response.Data);
        }
        catch (Exception e)
        {
            var error = OrvixErrorInfo.From(e);
            Logger.LogOrvixError(error, $"[SSC] Error when sending {requestMethod} request to endpoint '{path}'");
            return error;
        }
        finally
        {
            Ping = (int)stopwatch.ElapsedMilliseconds;
        }
    }

    /// <summary>For callers that only want the wallet up to date, and leave a failure to the log.</summary>
    public async Task SyncWalletAsync(string walletAddress)
    {
        if ((await WalletServices.SyncWallet(walletAddress)).Failed(out var error))
            Logger.LogError($"[OrvixSDK.SyncWalletAsync] Error during wallet sync:\n{error.Message}");
    }

    /// <summary>For requests that never leave the game.</summary>
    static OrvixErrorInfo Refuse(string name, string message)
    {
        Logger.LogError($"[OrvixSDK:DoRequest] {message}");
        return new OrvixErrorInfo(name, message);
    }
}
