using System.Security.Cryptography;

namespace VexoGame.LocalBackend;

/// <summary>Ids that nobody can guess.</summary>
static class Ids
{
    public static string New(int bytes = 12) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));
}
