namespace VexoGame.Integrations.Platform;

/// <summary>The shop that the game came from, as far as it takes reviews. Both steps answer 0 when they went well.</summary>
public interface IReviewService
{
    Task<int> RequestReviewAsync();

    Task<int> LaunchReviewAsync();
}
