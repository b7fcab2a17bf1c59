using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Store;

namespace VexoGame.LocalBackend.Game;

/// <summary>What an account starts with.</summary>
static class NewPlayer
{
    public static Player Create(Call call, string id, string profileType) =>
        new()
        {
            Id = id,
            PublicId = $"P-{id[..6].ToUpperInvariant()}",
            CreatedAt = call.Backend.Clock.UtcNow,
            Data = new Dictionary<object, object?> { ["profileType"] = profileType },
        };
}
