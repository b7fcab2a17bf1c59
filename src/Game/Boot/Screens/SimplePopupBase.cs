using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>A message above everything else. It needs neither pages nor the game's data.</summary>
public class SimplePopupBase : Node
{
    const float FadeSeconds = 0.25f;

    public SimplePopupBase()
    {
        Name = GetType().Name;
        (Layer, Solid, Opacity, Back) = (UILayer.System, true, 0, Theme.Veil);
    }

    /// <summary>Shows one button, and a second one if there is anything to cancel.</summary>
    public void Show(
        string title,
        string msg,
        Action confirm,
        Action? cancel,
        string confirmTxt,
        string cancelTxt,
        bool hideOnConfirm = true,
        bool hideOnCancel = true
    )
    {
        Clear();
        Add(
            Column(
                    Text(title, Theme.PageTitle).Centred().Named("Title"),
                    Text(msg).Centred().Wrapped().Named("Message"),
                    Row(
                            Button(confirmTxt, () => Answer(confirm, hideOnConfirm), Theme.Primary)
                                .Named("Confirm")
                                .Grow(),
                            Button(cancelTxt, () => Answer(cancel!, hideOnCancel), Theme.Danger)
                                .Named("Cancel")
                                .Grow()
                                .ShownIf(() => cancel != null)
                        )
                        .Gap(24)
                        .High(96)
                )
                .Gap(34)
                .Pad(56, 44)
                .On(Theme.Stand(Theme.Gold))
                .Wide(980)
                .Middle()
        );
        Engine.Stage.Run(() => Animate(FadeSeconds, t => Opacity = t, real: true));
    }

    /// <summary>The panel begins to go before the answer does its work.</summary>
    void Answer(Action act, bool hide)
    {
        if (hide)
            Close();
        act();
    }

    public void Close() =>
        Engine.Stage.Run(async () =>
        {
            Touchable = false;
            await Animate(FadeSeconds, t => Opacity = 1 - t, real: true);
            Destroy();
        });
}
