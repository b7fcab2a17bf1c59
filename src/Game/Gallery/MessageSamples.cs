using VexoGame.Boot.FirstStart;
using VexoGame.Boot.Screens;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class MessageSamples
{
    [Sample]
    public static Node Banner()
    {
        var banner = new NotificationBanner();
        return new Scene(banner, () => banner.EnqueueMission("Missions"));
    }

    [Sample]
    public static Node Download()
    {
        var loading = new LoadingUI();
        loading.UpdateLoadingStatusUI(Kit.Loc("initialization/LoadAssets"), 12 / 21f);
        loading.OnStartRemoteDownloading();
        loading.OnUpdateRemoteDownloadProgress(0.5f, 1_150, 2_300, 104);
        return loading.High(800);
    }

    [Sample]
    public static Node SystemScreen()
    {
        var screen = new SimplePopupBase();
        return new Scene(screen, () =>
            screen.Show(
                Kit.Loc("kicked/defaultTitle"),
                Kit.Loc("kicked/defaultMessage"),
                () => { },
                () => { },
                Kit.Loc("kicked/buttonClose"),
                Kit.Loc("Cancel")
            )
        );
    }

    [Sample(FillsWindow = true)]
    public static Node LegalNotice() => Alone(new LegalNoticeModal(isAdult: true));

    [Sample(FillsWindow = true)]
    public static Node LegalNoticeForChildren() => Alone(new LegalNoticeModal(isAdult: false));

    [Sample(FillsWindow = true)]
    public static Node ComingOfAge() => Alone(new ReachingLegalAgeNoticeModal());

    /// <summary>A pop-up that comes before there is a menu.</summary>
    static Node Alone(ModalBase modal)
    {
        var place = Kit.Stack(new Backdrop());
        TaskTools.CheckAndCatchExceptions(modal.OpenAlone(place));
        return place;
    }

    /// <summary>Something that only speaks on a stage.</summary>
    sealed class Scene : Node
    {
        readonly Action _speak;

        public Scene(Node content, Action speak)
        {
            _speak = speak;
            Height = 800;
            Add(content);
        }

        protected override void OnStart() => _speak();
    }
}
