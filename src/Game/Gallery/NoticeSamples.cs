using VexoGame.Engine;
using VexoGame.Screens.Notices;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class NoticeSamples
{
    [Sample]
    public static Node Rating()
    {
        var poster = new PromotionalModalPreRateApp();
        poster.Setup(PreviewNotices.Rating(UIHost.Current.GameData), new PromotionModalPopUp());
        return poster;
    }
}
