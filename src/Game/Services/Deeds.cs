using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>
/// Numbers what the player does, so that it is done and paid once, whatever happens to the answer: asked again under the
/// same number, the backend only repeats what it said.
/// </summary>
sealed class Deeds
{
    const string Number = "Idempotency-Key";

    /// <summary>The numbers of deeds without an answer, by all that was asked for.</summary>
    readonly Dictionary<string, string> _unanswered = [];

    /// <summary>The backend sends numbers back. One that doesn't know them would do a deed twice.</summary>
    bool _areNumbersKnown;

    public async Task<OrvixResponse> Send(Client client, OrvixRequest request, CancellationToken cancellation)
    {
        bool isDeed = request.Method == RequestMethod.Post;
        string deed = isDeed ? request.Endpoint + Convert.ToBase64String(Model.ToBytes(request.Content)) : "";
        string number = _unanswered.Remove(deed, out string? earlier) ? earlier : $"{Guid.NewGuid():n}";
        request.Headers[Number] = number;
        try
        {
            var answer = await Ask();
            _areNumbersKnown = answer.Headers[Number] == number;
            return answer;
        }
        catch (Exception fault) when (isDeed && OrvixErrorInfo.From(fault).IsUnanswered)
        {
            _unanswered[deed] = number;
            throw;
        }

        async Task<OrvixResponse> Ask()
        {
            try
            {
                return await client.DoRequest(request, cancellation);
            }
            catch (HttpRequestException) when (isDeed && _areNumbersKnown)
            {
                Logger.Log(
                    $"[OrvixSDK] The answer to '{request.Options.GetState()}' was lost, so it is asked for again."
                );
                return await client.DoRequest(request, cancellation);
            }
        }
    }
}
