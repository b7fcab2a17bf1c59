using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.FirstStart;

/// <summary>The player has come of age, and may now accept the rules for adults, or stay as they are.</summary>
public sealed class ReachingLegalAgeNoticeModal() : LegalNoticeModal(isAdult: true)
{
    /// <summary>Raised with whether the player confirmed, and the documents accepted by that.</summary>
    public new event Action<bool, IReadOnlyList<LinkDefinitionData>>? OnCompleted;

    protected override string Title => Loc("ReachingLegalAge_Title");

    protected override string Introduction => Loc("ReachingLegalAge_Text");

    protected override bool HasCloseButton => true;

    protected override void OnContinueButtonClicked() => OnCompleted?.Invoke(true, Documents);

    protected override void OnCloseButtonClicked() => OnCompleted?.Invoke(false, []);
}
