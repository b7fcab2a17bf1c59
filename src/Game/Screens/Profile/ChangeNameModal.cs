using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Profile;

/// <summary>The player chooses a name. Only the first change costs nothing.</summary>
[Page(EScreenNames.ModalChangeName)]
public sealed class ChangeNameModal : ModalBase
{
    const string ChangeNameParameter = "Profile_UsernameChange";

    TextField _name = null!;
    string _warningLocId = "";

    static IUIHost Host => UIHost.Current;

    static int Longest => Host.GameData.GameplayConstants.USERNAME_MAX_CHARS;

    protected override string Title => Loc("ChangeName_Title");

    protected override float PanelWidth => 820;

    static Price Price =>
        Host.User.ProfileServerData.UserNameChangedAmount > 0
        && Host.GameData.CostProgressionGameData.GetDefaultCostProgressionDetailDefinition(ChangeNameParameter)
            is { } cost
            ? new(cost.CurrencyId, cost.Amount)
            : UI.Price.Free;

    protected override Node Layout() =>
        Column(
                Row(
                    Input(Loc("ChangeName_Hint"), Longest + 1).As(out _name).Grow(),
                    Icon(() => IsGood ? "check-mark" : "cross-mark", 56)
                        .With(mark => mark.Bind(() => mark.Colour = IsGood ? Theme.Green : Theme.Red))
                        .Align(null, Side.Middle)
                        .ShownIf(() => IsNew)
                ),
                Text(
                        () => Loc(_warningLocId).Replace("{amount}", $"{Longest}"),
                        Theme.Strong with
                        {
                            Colour = Theme.Red,
                        }
                    )
                    .Centred()
                    .Named("Warning")
                    .High(34),
                Button(Loc("Apply_"), ApplyNewName, Theme.Primary)
                    .Named("Apply")
                    .EnabledIf(() => IsGood)
                    .High(96)
                    .ShownIf(() => Price.IsFree),
                PriceButton(Loc("Apply_"), () => Price, ApplyNewName)
                    .Named("Buy")
                    .With(button => button.Bind(() => button.IsAvailable = IsGood))
                    .High(96)
                    .ShownIf(() => !Price.IsFree)
            )
            .Gap(Theme.WideGap)
            .With(_ =>
            {
                _name.Changed += CheckLength;
                _name.Submitted += _ => Stage!.Press(Key.Enter); // taps the button, which asks but once
            });

    /// <summary>What was wrong the last time is forgotten.</summary>
    public override void OnShow()
    {
        base.OnShow();
        _warningLocId = "";
    }

    protected override Task Load() => Do(_name.Focus);

    /// <summary>Nobody pays for the name they have.</summary>
    bool IsNew => _name.Text != "" && _name.Text != Host.User.Username;

    bool IsGood => IsNew && _warningLocId == "";

    /// <summary>Names have no spaces. One letter too many is taken away again, and said to be.</summary>
    void CheckLength(string text)
    {
        string name = text.Replace(" ", "");
        bool isTooLong = name.Length > Longest;
        if (isTooLong)
            name = name[..Longest];
        if (name != text)
            _name.Text = name;
        _warningLocId = isTooLong ? "Name_Too_Long" : "";
    }

    async Task ApplyNewName()
    {
        var price = Price;
        var outcome = await WaitFor(Host.Orvix.ProfileServices.UpdatePlayerProfile(_name.Text));
        if (outcome.Failed(out var error))
        {
            if (error.Exception is RefusedException)
                _warningLocId = "Username_Taken";
            else
                await UIManager.Explain(error);
            return;
        }
        if (!price.IsFree)
            AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.NameChange, "NameChange");
        Close();
    }
}
