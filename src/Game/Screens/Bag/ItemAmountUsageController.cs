using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Bag;

/// <summary>Chooses how many of something: from one to all, and round again at either end.</summary>
public sealed class ItemAmountUsageController : Node
{
    int _maxValue = 1;

    public ItemAmountUsageController() =>
        Add(
            Row(
                IconButton("minus", SubstractAmount),
                Text(() => $"{SelectedAmount}", Theme.Heading).Centred().On(Theme.Badge).Named("Amount").Wide(130),
                IconButton("plus", IncreaseAmount)
            )
        );

    public int SelectedAmount { get; private set; } = 1;

    public void Setup(int maxAmount)
    {
        _maxValue = Math.Max(1, maxAmount);
        SelectedAmount = Math.Min(SelectedAmount, _maxValue);
    }

    public void SubstractAmount() => SelectedAmount = SelectedAmount > 1 ? SelectedAmount - 1 : _maxValue;

    public void IncreaseAmount() => SelectedAmount = SelectedAmount < _maxValue ? SelectedAmount + 1 : 1;
}
