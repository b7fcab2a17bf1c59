using System.Diagnostics;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

public sealed class DoubleClickTests
{
    /// <summary>Each leads to a spot where a click leaves a button under the pointer.</summary>
    static readonly Dictionary<string, Func<TestGame, SKPoint>> _spots = new()
    {
        ["a price, where Confirm will be"] = Price,
        ["a chapter's Fight"] = ChaptersFight,
        ["a chest's Collect"] = game =>
        {
            game.BuySuitcase();
            return Spot(game, "ChestOpenScreen/Collect", 0.5f, 0.9f);
        },
        ["the defender's Continue"] = game =>
        {
            game.EnterDuel();
            return Spot(game, "DefenderSelectionScreen/Continue");
        },
        ["an event's Join"] = game =>
        {
            game.Open(EScreenNames.FarmingEventScreen);
            return Spot(game, "buttontip_jar");
        },
        ["what an event's card tells"] = game =>
        {
            game.EnterTipJar();
            return Spot(game, "EventCard_tip_jar_b1/Info");
        },
        ["what a kind of events is"] = game =>
        {
            game.Open(EScreenNames.EventMenu);
            return Spot(game, "Events_FARMINGEVENT/Info");
        },
        ["a mission's Collect"] = game =>
        {
            game.BuySuitcase();
            game.WinCampaignBattles(3);
            game.Open(EScreenNames.MainMenu);
            game.PassLevelUps();
            game.Open(EScreenNames.MissionScreen);
            return Spot(game, "daily_win_three/Collect");
        },
        ["the price of other opponents"] = game =>
        {
            game.EnterDuel();
            game.Tap("DefenderSelectionScreen/Continue");
            return Spot(game, "PvpEventScreen/Refresh");
        },
    };

    /// <summary>The next button there pays.</summary>
    static readonly Dictionary<string, (Func<TestGame, SKPoint> Spot, EScreenNames Asks)> _questions = new()
    {
        ["a price"] = (Price, EScreenNames.ModalPurchase),
        ["a price beside its question"] = (FarPrice, EScreenNames.ModalPurchase),
        ["the Confirm of what costs money"] = (ConfirmForMoney, EScreenNames.GenericPopup),
        ["a chapter's Fight"] = (ChaptersFight, EScreenNames.PreBattleScreen),
        ["a card, where Sign will be"] = (SignableCard, EScreenNames.WrestlerInfoScreen),
    };

    public static TheoryData<string> Spots => [.. _spots.Keys];

    public static TheoryData<string> Questions => [.. _questions.Keys];

    [Theory]
    [MemberData(nameof(Spots))]
    public void The_second_half_of_a_double_click_presses_nothing(string on)
    {
        using var game = Errands.StartUndisturbed();
        var spot = _spots[on](game);
        var pointer = game.Core.Stage!.Pointer;
        bool isPressed = false;

        pointer.Press(spot);
        pointer.Release(spot);
        NextButton(game, spot).Tapped += () => isPressed = true;
        game.Core.Stage.Tap(spot);
        Assert.False(isPressed);

        game.Run(0.4);
        game.Core.Stage.Tap(spot);
        Assert.True(isPressed);
    }

    [Theory]
    [MemberData(nameof(Questions))]
    public void However_often_somebody_clicks_nothing_is_paid_without_its_question(string on)
    {
        using var game = Errands.StartUndisturbed();
        var spot = _questions[on].Spot(game);
        var pointer = game.Core.Stage!.Pointer;

        foreach (double pause in (double[])[0.15, 0.15, 0.03, 0.22, 0.1, 0.22])
        {
            pointer.Press(spot);
            game.Run(0.03);
            pointer.Release(spot);
            game.Run(pause);
        }

        game.Until(() => !game.Pages.IsBusy);
        Assert.Equal(_questions[on].Asks, game.Page);
        Assert.False(game.Core.Stage.Hit(spot) is Button { IsBusy: true }); // it still waits for a yes
    }

    static SKPoint Price(TestGame game)
    {
        game.OpenShelf("CurrencyTab");
        game.Core.Stage!.Pointer.Wheel(new(960, 540), 1);
        return Spot(game, "buttonticket_book");
    }

    static SKPoint FarPrice(TestGame game)
    {
        game.OpenShelf("SpecialsTab");
        return Spot(game, "buttonwelcome_bundle");
    }

    static SKPoint ConfirmForMoney(TestGame game)
    {
        game.OpenShelf("CurrencyTab");
        game.TapTo("buttongem_pouch", EScreenNames.ModalPurchase);
        return Spot(game, "buttonConfirmgem_pouch", 0.7f);
    }

    static SKPoint ChaptersFight(TestGame game)
    {
        game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        return Spot(game, "BattleInfo/Fight", 0.15f);
    }

    /// <summary>The third in the row: its neighbours can be signed, too.</summary>
    static SKPoint SignableCard(TestGame game)
    {
        game.CatchUp();
        game.Change(player =>
        {
            foreach (string id in (string[])["ctrl_alt_pete", "disco_dynamo"])
                player.Items[id + "_Shard"] = new()
                {
                    Id = id,
                    Kind = ItemKind.character_shard,
                    Count = 100,
                };
        });
        game.Do(game.Core.User.UserInventory.UpdateShards);
        game.Open(EScreenNames.RosterScreen);
        return Spot(game, "Card_disco_dynamo", 0.9f, 0.3f);
    }

    static SKPoint Spot(TestGame game, string path, float x = 0.5f, float y = 0.5f)
    {
        game.Until(() => game.Shows(path));
        game.Run(1);
        return game.Core.Stage!.Root.At(path).OnCanvas(x, y);
    }

    /// <summary>Time passes only while pages move: the backend answers at once, however busy this machine is.</summary>
    static Button NextButton(TestGame game, SKPoint spot)
    {
        var stage = game.Core.Stage!;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 8; Thread.Sleep(1))
        {
            stage.Step(game.Pages.IsBusy ? 0.02f : 0);
            stage.EndFrame();
            if (!game.Pages.IsBusy && stage.Hit(spot) is Button { Enabled: true, IsBusy: false } button)
                return button;
        }
        throw new TimeoutException($"No button has come to {spot}:\n{stage.Root.Dump()}");
    }
}
