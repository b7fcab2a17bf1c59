using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

public sealed class InputTests
{
    /// <summary>Two digits a look: the presses that have happened, and those that were told.</summary>
    [Theory]
    [InlineData("11 00", 0)]
    [InlineData("10 01", 0)] // told one look later
    [InlineData("01 10", 0)] // or sooner
    [InlineData("10 00", 1)]
    [InlineData("20 01 00", 1)]
    [InlineData("20 00 10 00", 3)]
    [InlineData("01 00 10 00", 1)] // what nobody counted makes up for nothing
    public void Clicks_between_two_looks_are_made_up_for(string looks, int lost)
    {
        var ledger = new PressLedger();
        Assert.Equal(lost, looks.Split(' ').Sum(look => ledger.Settle(look[0] - '0', look[1] - '0')));
    }
}
