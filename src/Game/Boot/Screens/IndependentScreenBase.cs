namespace VexoGame.Boot.Screens;

/// <summary>A message for what no page can tell: it says what has happened, and its buttons are the way on.</summary>
public abstract class IndependentScreenBase : SimplePopupBase
{
    protected virtual bool HideOnContinue => true;

    protected virtual bool HideOnCancel => true;

    protected abstract void OnConfirm();

    protected virtual void OnCancel() { }

    /// <summary>Without a text for it there is no cancel button.</summary>
    protected void Show(string title, string msg, string confirmTxt, string? cancelTxt = null) =>
        Show(
            title,
            msg,
            OnConfirm,
            cancelTxt == null ? null : OnCancel,
            confirmTxt,
            cancelTxt ?? "",
            HideOnContinue,
            HideOnCancel
        );
}
