using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

public static class BasicSamples
{
    static void Nothing() { }

    static Task Buy() => Task.CompletedTask;

    [Sample]
    public static Node Buttons() =>
        Column(
                Row(
                    Button("CONFIRM", Nothing, Theme.Confirm).Size(340, 92),
                    Button("PRIMARY", Nothing, Theme.Primary).Size(340, 92),
                    Button("SECOND", Nothing).Size(340, 92),
                    Button("DANGER", Nothing, Theme.Danger).Size(340, 92),
                    Button("LOCKED", Nothing, Theme.Confirm).Size(340, 92).EnabledIf(() => false)
                ),
                Row(
                    Button("STORE", Nothing, icon: "shopping-bag").Size(340, 92),
                    Button("A VERY LONG BUTTON TEXT THAT SHRINKS", Nothing).Size(340, 92),
                    IconButton("cog", Nothing),
                    IconButton("close", Nothing, Theme.Danger),
                    IconButton("plus", Nothing, Theme.Confirm)
                ),
                Row(
                    PriceButton("", () => new("Coins", 12_500), Buy).Size(340, 92),
                    PriceButton("UPGRADE", () => new("Coins", 1_200), Buy).Size(340, 92),
                    PriceButton("", () => new("Gems", 480, Original: "900"), Buy).Size(340, 92),
                    PriceButton("FIGHT", () => new("CampaignEnergy", 21), Buy).Size(340, 92),
                    PriceButton("", () => new("Gems", 0), Buy).Size(340, 92)
                ),
                Tabs(["ALL 54/60", "POWERHOUSE", "HIGH FLYER"], () => "POWERHOUSE", _ => { }, tab => tab)
            )
            .Gap(30);

    [Sample]
    public static Node Texts() =>
        Column(
            Text("HERO 105", Theme.Hero),
            Text("PAGE TITLE Łódź ČŠŽ", Theme.PageTitle),
            Text("ROOK BASTION", Theme.Name),
            Text("HEADING", Theme.Heading),
            Text("CARD NAME", Theme.CardName),
            Text("Body: win <color=#FFC53D>three</color> fights in a <u>row</u>.", Theme.Body),
            Text("Strong 12 390", Theme.Strong),
            Text("Small: the least that is read", Theme.Small),
            Text("Запас 40%", Theme.Strong),
            Text("1 200", Theme.OldPrice)
        );

    [Sample]
    public static Node Surfaces() =>
        Grid(
            6,
            Surface("Panel", Theme.Panel),
            Surface("Row", Theme.Row),
            Surface("Chip", Theme.Chip),
            Surface("ChipOn", Theme.ChipOn),
            Surface("Purse", Theme.Purse),
            Surface("Badge", Theme.Badge),
            Surface("Empty", Theme.Empty),
            Surface("Card", Theme.Card(Theme.Cyan)),
            Surface("Frame", Theme.Frame(Theme.Gold)),
            Surface("Stand", Theme.Stand(Theme.Gold)),
            Surface("Alert", Theme.Alert),
            Surface("Locked", Theme.Locked)
        );

    static Node Surface(string name, Look look) => Text(name, Theme.Strong).Centred().On(look).High(150);

    [Sample]
    public static Node Bars() =>
        Column(
                new[] { 0f, 0.03f, 0.4f, 1f }.Select(share =>
                    Row(Bar(() => share, Theme.Cyan).Wide(600), Bar(() => share, Theme.Green, 40).Wide(600)).Gap(60)
                )
            )
            .Gap(40);
}
