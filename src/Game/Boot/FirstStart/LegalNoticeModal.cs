using System.Text.RegularExpressions;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.FirstStart;

/// <summary>Shows the house rules that the player has not accepted yet.</summary>
public partial class LegalNoticeModal(bool isAdult) : ModalBase
{
    bool _termsAccepted;

    /// <summary>Raised with the documents that were accepted.</summary>
    public event Action<IReadOnlyList<LinkDefinitionData>>? OnCompleted;

    protected override string Title => Loc("LegalNotice_Title");

    protected override bool HasCloseButton => false;

    // Children get rules of their own
    string TermsKey => isAdult ? "Terms_acceptance" : "Terms_acceptance_children";

    protected virtual string Introduction => "";

    protected override Node Layout() =>
        Column(
                Text(Introduction).Centred().Wrapped().ShownIf(() => Introduction != ""),
                Tick(new LinkText(Highlighted(Loc(TermsKey)), Theme.Body, Links.Open).Named("Terms"), accepted =>
                        _termsAccepted = accepted
                    )
                    .Named("Accept"),
                Button(Loc("Continue"), OnContinueButtonClicked, Theme.Confirm)
                    .With(button => button.GoesOn = true)
                    .Named("Continue")
                    .Size(360, 92)
                    .Align(Side.Middle)
                    .EnabledIf(() => _termsAccepted)
            )
            .Gap(36)
            .Pad(10, 16);

    protected virtual void OnContinueButtonClicked() => OnCompleted?.Invoke(Documents);

    /// <summary>The documents of the text that ask to be accepted.</summary>
    protected IReadOnlyList<LinkDefinitionData> Documents =>
        [
            .. Link()
                .Matches(Loc(TermsKey))
                .Select(match =>
                    UIHost.Current.GameData.LinksGameData.GetByIdLinkDefinitionData(match.Groups["id"].Value)
                )
                .OfType<LinkDefinitionData>()
                .Where(link => link is { Enabled: true, RequiresAcceptance: true }),
        ];

    /// <summary>Links look like links.</summary>
    static string Highlighted(string text) =>
        Link().Replace(text, "<#2BD9FE><u>$0").Replace("</link>", "</link></u></color>");

    [GeneratedRegex("""<link="?(?<id>[^">]+)"?>""")]
    private static partial Regex Link();
}
