using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player's money and energy.</summary>
static class Currencies
{
    public static readonly Endpoint[] Endpoints = [Endpoint.Game("GET", "get-profile-currencies", List)];

    static object List(Call call) =>
        new { currencies = call.Player.Currencies.Select(held => new { item_slug = held.Key, count = held.Value.Count }) };
}
