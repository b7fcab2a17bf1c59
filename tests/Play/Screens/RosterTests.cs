using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI.Scenes;

namespace VexoGame.Tests.Play.Screens;

public sealed class RosterTests : IDisposable
{
    readonly TestGame _game = TestGame.Start("Trainer_QA");

    public void Dispose() => _game.Dispose();

    WrestlerTemplate Rook => _game.Core.User.OwnedWrestlersService.GetWrestlerTemplateById("rook_bastion")!;

    int Coins => _game.Core.User.GetCurrencyBalance("Coins");

    /// <summary>Taps, and waits until nothing moves any more.</summary>
    void Tap(string path)
    {
        _game.Until(() => _game.Shows(path) && !_game.Pages.IsBusy);
        _game.Tap(path);
        _game.Until(() => !_game.Pages.IsBusy);
    }

    void Back()
    {
        _game.Back();
        _game.Until(() => !_game.Pages.IsBusy);
    }

    void Celebrate(string scene)
    {
        _game.Until(() => _game.Shows($"{scene}/GoToMainMenu"));
        _game.Run(3);
        _game.Tap($"{scene}/GoToMainMenu");
        _game.Until(() => !SceneLoadManager.Instance.IsSceneLoading);
        _game.CatchUp();
    }

    [Fact]
    public void A_wrestler_is_signed_fed_and_promoted_and_learns_and_dresses()
    {
        Tap("TabRosterScreen");
        Tap("Card_nova_quill/buttonUnlockWrestlernova_quill");
        Celebrate("WrestlerUnlockScene");
        Assert.True(_game.Core.User.IsWrestlerOwned("nova_quill"));

        Tap("RosterScreen/Card_rook_bastion");
        Tap("CharacterInfoScreen/Level/Open");
        int coins = Coins;
        string best = _game.Text("CharacterLevelUpScreen/TargetLevel");
        Tap("CharacterLevelUpScreen/Upgrade");
        Tap("CharacterInfoProgressionModal/Confirm");
        Celebrate("WrestlerLevelUpScene");
        Assert.Equal(EScreenNames.ScreenCharacterLevelUp, _game.Page);
        Assert.Equal(best, $"{Rook.Level}");
        Assert.True(Rook.Level > 2 && Coins < coins);
        Back();

        Tap("CharacterInfoScreen/Rank/Open");
        Tap("CharacterRankUpScreen/Upgrade");
        Tap("CharacterRankProgressionModal/Confirm");
        Celebrate("WrestlerLevelUpScene");
        Assert.Equal(2, Rook.Rank);
        Back();

        string move = Rook.MovesController.SpecialMoves[0].Id;
        Tap($"CharacterInfoScreen/Move_{move}");
        Tap("MoveLevelUpScreen/Upgrade");
        Tap("GeneralInfoModal/Close");
        _game.CatchUp();
        Assert.Equal(2, Rook.MovesController.GetMoveLevel(move));
        Back();

        Tap("CharacterInfoScreen/slot1");
        Tap("GearCraftingScreen/Craft");
        _game.Until(() => Rook.GearsController.GearProgress["slot1"].IsEquipped);
    }

    [Fact]
    public void Whoever_isnt_signed_yet_shows_what_the_moves_do()
    {
        Tap("TabRosterScreen");
        Tap("RosterScreen/Card_lady_arsenic");
        Tap("CharacterInfoScreen/Move_lady_arsenic_special_2");
        Assert.StartsWith("With or without water.", _game.Text("GeneralInfoModal/Body"));
    }
}
