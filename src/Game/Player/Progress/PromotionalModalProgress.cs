using VexoGame.Base;

namespace VexoGame.Player.Progress;

/// <summary>Which promotions the player has seen, and how often each may still show.</summary>
public sealed class PromotionalModalProgress(JsonMap profileData)
{
    public const string kPromotionalModalKey = "promotionalModals";

    public IReadOnlyDictionary<string, PromotionalModalItemProgress> Entries { get; } =
        profileData.Records(kPromotionalModalKey, entry => new PromotionalModalItemProgress(entry));

    public PromotionalModalItemProgress? GetPromotionalModalItemProgressById(string id) =>
        Entries.GetValueOrDefault(id);
}

/// <summary>The memory of one promotion.</summary>
public sealed class PromotionalModalItemProgress
{
    public PromotionalModalItemProgress(JsonMap data)
    {
        ReadDateTime = data.Moment("readDate");
        CurrentShowTimeValue = data.Int("currentShowTimeValue");
        MarkedSeen = data.Flag("markedSeen");
    }

    public PromotionalModalItemProgress(DateTime now, int maxShowTimes) =>
        (ReadDateTime, CurrentShowTimeValue) = (now, maxShowTimes);

    /// <summary>A promotion that was seen rests until then.</summary>
    public DateTime ReadDateTime { get; private set; }
    public int CurrentShowTimeValue { get; private set; }
    public bool MarkedSeen { get; private set; }
    public bool CanShow => CurrentShowTimeValue > 0;

    /// <summary>Without a date, a rest has no end.</summary>
    public bool IsResting(DateTime now) => MarkedSeen && (ReadDateTime == default || now <= ReadDateTime);

    /// <summary>It was shown: it rests from now on, or from the end of a rest that still lasts.</summary>
    public void CountShowing(DateTime now, TimeSpan cooldown)
    {
        ReadDateTime = (now > ReadDateTime ? now : ReadDateTime) + cooldown;
        CurrentShowTimeValue--;
        MarkedSeen = true;
    }

    internal JsonMap Save() =>
        new()
        {
            ["readDate"] = (long)(ReadDateTime - DateTime.UnixEpoch).TotalMilliseconds,
            ["currentShowTimeValue"] = CurrentShowTimeValue,
            ["canShow"] = CanShow,
            ["markedSeen"] = MarkedSeen,
        };
}
