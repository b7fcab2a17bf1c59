using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>
/// Numbers what the player does, so that it is done and paid once, whatever happens to the answer: asked again under the
/// same number, the backend only repeats what it said.
/// </summary>
sealed class Deeds(OrvixSDK orvix)
{
    const string Number = "Idempotency-Key";

    /// <summary>Whoever asks for the same later than this wants it once more.</summary>
    static readonly TimeSpan _longestRetry = TimeSpan.FromMinutes(5);

    /// <summary>The numbers of deeds without an answer, and when it was given up, by all that was asked for.</summary>
    readonly Dictionary<string, (string Number, DateTime GivenUp)> _unanswered = [];

    /// <summary>The backend sends numbers back. One that doesn't know them would do a deed twice.</summary>
    bool _areNumbersKnown;

    DateTime Now => orvix.User?.GameData.Clock.UtcNow ?? default;

    public async Task<OrvixResponse> Send(OrvixRequest request, CancellationToken cancellation)
    {
        var client = orvix.GetClient();
        bool isDeed = request.Method == RequestMethod.Post;
        string deed = isDeed ? request.Endpoint + Convert.ToBase64String(Model.ToBytes(request.Content)) : "";
        bool isRetry = _unanswered.Remove(deed, out var earlier) && Now - earlier.GivenUp < _longestRetry;
        string number = isRetry ? earlier.Number : $"{Guid.NewGuid():n}";
        request.Headers[Number] = number;
        try
        {
            var answer = await Ask();
            _areNumbersKnown = answer.Headers[Number] == number;
            return answer;
        }
        catch (Exception fault) when (isDeed && OrvixErrorInfo.From(fault).IsUnanswered)
        {
            _unanswered[deed] = (number, Now);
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
