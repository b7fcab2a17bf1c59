using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.Integrations.Consent.OneTrustSdkConsents;
using static VexoGame.UI.Kit;

namespace VexoGame.Integrations.Consent;

/// <summary>
/// What the game may do with what it knows: everything, nothing but what it needs, or each thing by itself.
/// </summary>
[Page(EScreenNames.ModalConsent)]
public sealed class ConsentModal : ModalBase
{
    HashSet<string> _allowed = [];
    Action<IReadOnlySet<string>>? _choose;
    bool _chooses;
    string _recipient = "";

    /// <summary>The player has decided.</summary>
    public event Action? Answered;

    protected override string Title => Loc(_chooses ? "Consent_Choices" : "Consent_Title");

    protected override bool HasCloseButton => _chooses;

    protected override float PanelWidth => 1180;

    /// <param name="chooses">Begins with the single choices instead of the question.</param>
    /// <param name="recipient">Who gets the measurements, if anybody does.</param>
    /// <param name="choose">Gets the groups that the player allows.</param>
    public void Setup(bool chooses, string? recipient, Action<IReadOnlySet<string>> choose)
    {
        _allowed = [.. HouseConsent.Optional.Where(HouseConsent.Allows)];
        (_chooses, _recipient, _choose) = (chooses, recipient ?? "", choose);
    }

    protected internal override void Preview() => Setup(chooses: true, recipient: null, _ => { });

    /// <summary>Whoever comes back finds the switches as the last answer has left them.</summary>
    protected override Node Layout() =>
        Stack(Question().ShownIf(() => !_chooses), About(() => _allowed, _ => Choices()).ShownIf(() => _chooses));

    Node Question() =>
        Column(
                Text(Loc("Consent_Question")).Wrapped().Centred(),
                Row(
                        Button(Loc("Consent_Refuse"), () => Answer([])).Named("Refuse").High(92).Grow(),
                        Button(Loc("Consent_Choose"), () => _chooses = true).Named("Choose").High(92).Grow(),
                        Button(Loc("Consent_Accept"), () => Answer([.. HouseConsent.Optional]))
                            .Named("Accept")
                            .High(92)
                            .Grow()
                    )
                    .Gap(24)
            )
            .Gap(34)
            .Pad(10, 10);

    Node Choices() =>
        Column([
                Choice(StrictlyNecessaryGroupIdStr, isLocked: true),
                .. HouseConsent.Optional.Select(group => Choice(group, isLocked: false)),
            ])
            .Gap(16);

    /// <summary>A switch counts at once.</summary>
    Node Choice(string group, bool isLocked)
    {
        string recipient = group == PerformancecGroupIdStr ? _recipient : "";
        var text = Text(
                $"{Loc("Consent_" + group)}\n{(recipient == "" ? Loc("Consent_Nobody") : Loc("Consent_Recipient") + recipient)}",
                Theme.Strong
            )
            .Wrapped();
        var tick = Tick(text, isOn => Switch(group, isOn), isLocked || _allowed.Contains(group)).Named(group);
        tick.Enabled = !isLocked;
        return tick.Pad(20, 14).On(Theme.Row);
    }

    void Switch(string group, bool isOn)
    {
        _ = isOn ? _allowed.Add(group) : _allowed.Remove(group);
        _choose!(_allowed);
    }

    void Answer(HashSet<string> allowed)
    {
        _allowed = allowed;
        OnCloseButtonClicked();
    }

    /// <summary>Whoever leaves has decided.</summary>
    protected override void OnCloseButtonClicked()
    {
        _choose!(_allowed);
        Answered?.Invoke();
        base.OnCloseButtonClicked();
    }
}
