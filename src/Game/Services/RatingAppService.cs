namespace VexoGame.Services;

/// <summary>The stars that players give the game.</summary>
public sealed class RatingAppService(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> PostRecordAppRating(int rating) =>
        Post("record-app-rating", "PostRecordAppRating", new { rating });
}
