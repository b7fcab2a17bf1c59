/*
 * Signs a player in to a test backend and asks it the questions listed here, requiring a value for
 * each. It checks that answers exist, not what they contain.
 */
using VexoGame.Base;
using VexoGame.LocalBackend;

namespace VexoGame.Tests.Wire;

public sealed class BackendTests
{
    [Fact]
    public async Task Every_question_of_the_first_menu_has_an_answer()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        // The cast gives the bracketed list a type, which foreach needs.
        foreach (
            string question in (string[])
                [
                    "health", "get-profile-currencies", "alert-badges-v2", "nft-marketplace-items?page=0", "get-stores", "get-profile-icons",
                    "custom-inbox?inboxType=default-inbox", "custom-inbox?inboxType=default-promotional-modals",
                ]
        )
            Assert.NotNull((await player.PlayAsync(question, verb: "GET")).Value);
        // These four answers are only printed for reading; their contents are not compared with
        // anything.
        Console.WriteLine(Json.Encode((await player.SendAsync("GET", "/profiles/me")).Value, true));
        Console.WriteLine(Json.Encode((await player.SendAsync("GET", "/profiles/me/inventory")).Value, true));
        Console.WriteLine(Json.Encode((await player.PlayAsync("alert-badges-v2", verb: "GET")).Value, true));
        Console.WriteLine(Json.Encode((await player.PlayAsync("get-stores", verb: "GET")).Value, true));
    }
}
