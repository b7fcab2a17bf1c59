namespace VexoGame.Integrations.Platform;

/// <summary>The shop that the game came from, if it takes reviews. Both steps answer 0 when all is well.</summary>
public interface IReviewService
{
    Task<int> RequestReviewAsync();

    Task<int> LaunchReviewAsync();
}
