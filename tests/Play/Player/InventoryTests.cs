using PellamGames.Orvix;
using PellamGames.Orvix.Transports;
using VexoGame.LocalBackend.Storage;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Play.Player;

public sealed class InventoryTests
{
    [Fact]
    public void One_kind_can_be_loaded_alone_and_every_copy_of_a_wrestler_counts()
    {
        using var game = TestGame.Start();
        var user = game.Core.User;
        var inventory = user.UserInventory;
        game.Arrive(EScreenNames.MainMenu); // its cards read the records too
        game.CatchUp();
        game.Change(player =>
        {
            player.Wrestlers.Add(
                new()
                {
                    Id = "twin",
                    Slug = player.Wrestlers[0].Slug,
                    Level = 1,
                    Rank = 1,
                }
            );
            player.Items["spandex"].Count = 7;
            player.Items["atlas_okoro_Shard"] = new()
            {
                Id = "shards",
                Kind = ItemKind.character_shard,
                Count = 3,
            };
        });
        var told = new List<string>();
        inventory.OnUpdateGearItems += () => told.Add("gear");
        inventory.OnUpdateShards += () => told.Add("shards");

        game.Do(inventory.UpdateGearItems);
        Assert.Equal((7, 0, 1, "gear"), Known());

        game.Do(inventory.UpdateShards);
        Assert.Equal((7, 3, 1, "gear shards"), Known());

        game.Do(inventory.UpdateInventory);
        Assert.Equal((7, 3, 2, "gear shards shards gear"), Known());

        (int Gear, int Shards, int Wrestlers, string Told) Known() =>
            (
                user.GetItemCount("spandex"),
                user.GetItemCount("atlas_okoro_Shard"),
                inventory.GetItemsFromSpecificCategory(ERewardType.CharacterReward).Count(),
                string.Join(' ', told)
            );
    }

    [Fact]
    public void A_refresh_brings_the_wrestlers_last()
    {
        using var game = TestGame.Start();
        game.CatchUp();
        game.Core.Orvix.GetClient().Transport.AddRequestHandler(new SlowBag(game));
        var told = new List<string>();
        game.Core.User.UserInventory.OnUpdateGearItems += () => told.Add("bag");
        game.Core.User.OnUpdateWrestlers += () => told.Add("wrestlers");

        game.CatchUp();

        Assert.Equal(["bag", "wrestlers"], told);
    }

    [Fact]
    public void A_start_whose_line_breaks_fails_rather_than_show_an_empty_roster()
    {
        using var game = TestGame.Start();
        game.CatchUp();
        LostAnswer.Arrange(game).Break("/profiles/me");
        game.Do(() => game.Core.User.UpdateAvatarAsync("")); // the last that gets through

        var user = new User(game.Core.Orvix, game.Core.GameData);

        Assert.Throws<OrvixClientException>(() => game.Do(user.InitializeAsync));
    }

    [Fact]
    public void Whoever_comes_back_to_the_game_finds_the_energy_that_has_filled_up()
    {
        using var game = TestGame.Start();
        game.CatchUp();
        game.Change(player =>
            player.Currencies["CampaignEnergy"] = new() { Count = 3, RechargedAt = game.Clock.UtcNow }
        );
        game.CatchUp();

        game.TellFocus(false);
        game.Clock.UtcNow += TimeSpan.FromMinutes(30);
        game.TellFocus(true);

        game.Until(() => game.Core.User.GetCurrencyBalance("CampaignEnergy") == 33, 60);
    }

    sealed class SlowBag(TestGame game) : RequestHandler(game.Core.Orvix.GetClient())
    {
        public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken stop)
        {
            if (request.Options is InventoryLoadOptions { Tags.Count: > 1 })
                await Task.Delay(100, stop);
            return await base.HandleRequestAsync(request, stop);
        }
    }
}
