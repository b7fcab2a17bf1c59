using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Services;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Tells the player something, or asks for a yes.</summary>
[Page(EScreenNames.ModalGeneralInfo)]
public sealed class GeneralInfoModal : ModalBase
{
    string _title = "";
    string _body = "";
    bool _asks;

    public Action? OnConfirm { get; set; }
    public Action? OnClose { get; set; }

    protected override string Title => Loc(_title);

    protected override Node Layout() =>
        Column(
                Text(() => Loc(_body)).Centred().Wrapped().Named("Body"),
                Button(Loc("Confirm"), OnConfirmButtonPress, Theme.Confirm)
                    .Deliberate()
                    .Named("Confirm")
                    .Size(360, 92)
                    .Align(Side.Middle)
                    .ShownIf(() => _asks),
                Button(Loc("Continue"), OnCloseButtonClicked, Theme.Primary)
                    .Named("Continue")
                    .Size(360, 92)
                    .Align(Side.Middle)
                    .ShownIf(() => !_asks)
            )
            .Gap(36)
            .Pad(10, 16);

    protected internal override void Preview() => SetUp("", "", showConfirmButton: true);

    /// <summary>
    /// With empty ids it says that something went wrong. Whoever still waits for an answer to what it asked before is told
    /// that it is closed.
    /// </summary>
    public void SetUp(
        string titleLocId,
        string bodyLocId,
        Action? onConfirm = null,
        Action? onClose = null,
        bool showConfirmButton = false
    )
    {
        _title = titleLocId == "" ? "GeneralInfoTitle" : titleLocId;
        _body = bodyLocId == "" ? "GeneralInfoBody" : bodyLocId;
        (OnConfirm, _asks) = (onConfirm, showConfirmButton);
        (var closed, OnClose) = (OnClose, onClose);
        closed?.Invoke();
    }

    /// <summary>The pop-up stays open until what was confirmed closes it.</summary>
    void OnConfirmButtonPress() => OnConfirm?.Invoke();

    protected internal override bool StaysBehind(EPageOpenType next) => next == EPageOpenType.Popup;

    public override void ClosePage()
    {
        (var closed, OnClose) = (OnClose, null);
        closed?.Invoke();
        base.ClosePage();
    }
}

/// <summary>Short ways to say something to the player.</summary>
public static class Messages
{
    /// <summary>Ends when it can be read.</summary>
    public static Task Tell(this UIManager navigator, string titleLocId, string bodyLocId) =>
        navigator.Open<GeneralInfoModal>(info => info.SetUp(titleLocId, bodyLocId));

    /// <summary>Says why the backend did not do what the player wanted.</summary>
    public static Task Explain(this UIManager navigator, OrvixErrorInfo error) =>
        navigator.Tell(
            "Failed",
            string.IsNullOrEmpty(error.Message)
                ? "Operation Failed due to unknown error!"
                : Loc("Operation Failed: ") + Loc(error.Message)
        );

    /// <summary>Whether the player has confirmed it.</summary>
    public static async Task<bool> Ask(this UIManager navigator, string titleLocId, string bodyLocId)
    {
        var answer = new TaskCompletionSource<bool>();
        await navigator.Open<GeneralInfoModal>(info =>
            info.SetUp(
                titleLocId,
                bodyLocId,
                onConfirm: () =>
                {
                    answer.TrySetResult(true);
                    info.Close();
                },
                onClose: () => answer.TrySetResult(false),
                showConfirmButton: true
            )
        );
        return await answer.Task;
    }
}
