using System.Globalization;
using System.Text.RegularExpressions;
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Content;

public partial class ContentTests
{
    static readonly DateTime _today = new(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Guests take turns, a month each; whoever comes next is known a week before.</summary>
    [Theory]
    [InlineData("2026-12-24", "2026-09-24", "2026-10-01")]
    [InlineData("2026-12-25", "2026-12-25", "2027-01-01")]
    [InlineData("2027-01-31", "2026-12-25", "2027-01-01")]
    public void A_guest_is_announced_a_week_before(string today, string preview, string start)
    {
        var events = (JsonMap)ContentCompiler.Compile(ContentFolder.Path, Date(today)).Document["pveEvent"]!;
        var guest = (JsonMap)events["guest_atlas"]!;
        Assert.Equal((Cell(preview), Cell(start)), (guest["datePreview"], guest["dateStart"]));

        static DateTime Date(string text) => DateTime.SpecifyKind(DateTime.Parse(text), DateTimeKind.Utc);
        static string Cell(string text) => $"{Date(text).ToUnixSeconds()}";
    }

    /// <summary>Speed, charisma and critical chance are so small that a share of them is easily lost in a fight.</summary>
    [Fact]
    public void Every_set_of_gear_adds_a_point_to_the_small_stats()
    {
        var document = ContentCompiler.Compile(ContentFolder.Path, _today).Document;
        var game = GameData.Build(document, new FixedClock(_today), new English());
        foreach (var data in game.Characters.Characters.Values.Where(data => data.ShowInRoster))
        {
            var wrestler = new WrestlerTemplate(game, data, level: 1, rank: 1);
            for (int tier = 1; tier <= game.Characters.GetMaxGearTier(data.GearId); tier++)
            {
                var (speed, charisma, critical) = (wrestler.Speed, wrestler.Charisma, wrestler.CriticalChance);
                wrestler.GearsController.UpdateCraftedGears(tier, [true, true, true, true, true, true]);
                bool isStronger =
                    wrestler.Speed >= speed + 1
                    && wrestler.Charisma > charisma
                    && MathF.Floor(wrestler.CriticalChance) > MathF.Floor(critical);
                Assert.True(isStronger, $"{data.ID}, set {tier}");
            }
        }
    }

    [Fact]
    public void A_chest_tells_all_its_odds_sorted_by_kind_with_wrestlers_first()
    {
        var document = ContentCompiler.Compile(ContentFolder.Path, _today).Document;
        var game = GameData.Build(document, new FixedClock(_today), new English());
        var sections = game
            .Stores.InfoModalGroups["vault_of_legends"]
            .InfoModalGroupDetails.OrderBy(section => section.GroupOrder)
            .Select(section => section.InfoModalContentGameData!.InfoModalDefinitions)
            .ToArray();

        var kinds = sections.Select(section => section.Select(item => item.ItemRewardDefinition.RewardType).Distinct());
        Assert.Equal(ERewardType.CharacterReward, kinds.Select(Assert.Single).First());
        double total = sections
            .SelectMany(section => section)
            .Sum(item => double.Parse(item.Chance.TrimEnd('%'), CultureInfo.InvariantCulture));
        Assert.InRange(total, 98, 102); // each is rounded
    }

    /// <summary>A page that asks for an unknown text shows its id to the player.</summary>
    [Fact]
    public void Every_text_that_a_page_names_is_written()
    {
        var texts = (JsonMap)ContentCompiler.Compile(ContentFolder.Path, _today).Document["localization"]!;
        string pages = Path.Combine(ContentFolder.Path, "../src/Game");
        var missing = Directory
            .GetFiles(pages, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file =>
                NamedText().Matches(File.ReadAllText(file)).Select(match => (file, id: match.Groups[1].Value))
            )
            .Where(named => !texts.ContainsKey(named.id))
            .Select(named => $"{Path.GetRelativePath(pages, named.file)}: {named.id}");
        Assert.Empty(missing);
    }

    [GeneratedRegex(@"\bLoc\(""([^""]+)""\)")]
    private static partial Regex NamedText();

    /// <summary>Refusals are translated by their wording, so that one that was reworded would stay English.</summary>
    [Fact]
    public void Every_refusal_is_still_worded_as_its_text()
    {
        string source = string.Concat(
            new[] { "LocalBackend", "Game/Services" }
                .SelectMany(folder =>
                    Directory.GetFiles(
                        Path.Combine(ContentFolder.Path, "../src", folder),
                        "*.cs",
                        SearchOption.AllDirectories
                    )
                )
                .Select(File.ReadAllText)
        );
        var texts = Json.DecodeMap(File.ReadAllText(Path.Combine(ContentFolder.Path, "texts/en/refusals.json")));
        Assert.DoesNotContain(texts.Keys, text => !source.Contains($"\"{text}\""));
    }

    [Fact]
    public void An_everyday_move_may_be_a_clip_in_one_piece()
    {
        using var copy = new ContentCopy();
        copy.Replace("wrestlers/granny_granite.json", "\"footstomp\"", "\"ddt\"");
        var content = ContentCompiler.Compile(copy.Folder, _today);
        var game = GameData.Build(content.Document, new FixedClock(_today), new English());
        var granny = new WrestlerTemplate(game, game.Characters.GetWrestler("granny_granite")!, 1, 1);
        var move = granny.MovesController.BasicMoves[0];

        move.PrepareForBattle(new ClipLibrary(content.Clips.Clips));

        string? ClipOf(AnimationClipData side) => side.Find(AnimationType.Default, ActionClipType.Default)?.Id;
        Assert.Equal(
            ("ddt", "ddt_def"),
            (ClipOf(move.MoveClip.AttackClipData), ClipOf(move.MoveClip.ReceiveAttackClipData))
        );
    }

    /// <summary>Tables read names in any case, and an effect that doesn't say otherwise as one that helps.</summary>
    [Fact]
    public void Rarity_and_kind_of_effect_may_be_written_as_tables_read_them()
    {
        using var copy = new ContentCopy();
        copy.Replace("wrestlers/rook_bastion.json", "\"COMMON\"", "\"common\"");
        copy.Replace("sheets/moves.json", "\"statusEffectCategory\": \"BUFF\",", "");
        var usual = ContentCompiler.Compile(ContentFolder.Path, _today).Document;
        var loose = ContentCompiler.Compile(copy.Folder, _today).Document;

        Assert.Equal(Price(usual), Price(loose));
        foreach (string sheet in (string[])["gachaPool", "moveAction"])
            Assert.Equal(Json.Encode(usual[sheet]), Json.Encode(loose[sheet]));

        static object? Price(JsonMap document) =>
            ((JsonMap)((JsonMap)document["character"]!)["rook_bastion"]!)["unlockShards"];
    }

    [Fact]
    public void A_wrestler_shows_a_piece_of_its_own_in_every_set()
    {
        using var copy = new ContentCopy();
        copy.Replace("gear.json", "\"own\": {", "\"own\": { \"nova_quill\": \"Sandals\",");
        var content = ContentCompiler.Compile(copy.Folder, _today);
        var game = GameData.Build(content.Document, new FixedClock(_today), new English());
        var nova = new WrestlerTemplate(game, game.Characters.GetWrestler("nova_quill")!, 1, 1);

        nova.SetGearProgress(2, new Dictionary<string, string>());

        var boots = nova.GearsController.GearProgress["slot1"];
        Assert.Equal(
            ("boots_2", "Homemade Sandals"),
            (boots.GearItem.ItemId, game.LocalizationData.GetLocalization(boots.ShownItem.SingularNameLocId))
        );
    }

    /// <summary>Or a shorter list of sets would take away all gear that was ever made.</summary>
    [Fact]
    public void Whoever_got_to_a_set_that_is_gone_wears_the_last_one()
    {
        var game = GameData.Build(
            ContentCompiler.Compile(ContentFolder.Path, _today).Document,
            new FixedClock(_today),
            new English()
        );
        WrestlerTemplate Wearing(int tier, params string[] slots)
        {
            var nova = new WrestlerTemplate(game, game.Characters.GetWrestler("nova_quill")!, 30, 3);
            nova.SetGearProgress(tier, slots.ToDictionary(slot => slot, _ => "made"));
            return nova;
        }
        int last = game.Characters.GetMaxGearTier("ring_gear");

        var (beyond, dressed) = (Wearing(last + 1), Wearing(last, [.. GearSlots.All]));

        Assert.Equal((dressed.Strength, dressed.Power), (beyond.Strength, beyond.Power));
        Assert.True(beyond.Strength > Wearing(1).Strength);
    }

    [Fact]
    public void Wrestlers_may_wear_less_than_they_could()
    {
        using var copy = new ContentCopy();
        copy.Replace(
            "gear.json",
            """{ "id": "elbowpads", "name": "Elbow Pads", "stat": "CRITICALCHANCE", "least": 0.17 },""",
            ""
        );
        var content = ContentCompiler.Compile(copy.Folder, _today);
        var game = GameData.Build(content.Document, new FixedClock(_today), new English());
        var nova = new WrestlerTemplate(game, game.Characters.GetWrestler("nova_quill")!, 1, 1);

        Assert.Equal(5, nova.GearsController.GearProgress.Count);
    }
}
