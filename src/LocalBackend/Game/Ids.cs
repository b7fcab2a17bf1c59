using System.Security.Cryptography;

namespace VexoGame.LocalBackend.Game;

/// <summary>Ids that nobody can guess.</summary>
static class Ids
{
    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));
}
