using System.Text.RegularExpressions;
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Content.Checks;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Content;

public partial class ContentTests
{
    static readonly DateTime _today = new(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void The_game_has_nothing_to_mend() => Assert.Empty(ContentCheck.Run(ContentFolder.Path, _today));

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

    /// <summary>Each row spoils one thing in the real content; the check names its file, line and trouble.</summary>
    [Theory]
    [InlineData("wrestlers/nova_quill.json", "specials\":", "specials\"", "JSON")]
    [InlineData("wrestlers/nova_quill.json", "rarity", "rarety", "rarety")]
    [InlineData("wrestlers/nova_quill.json", "\"whip\"", "\"wihp\"", "there is no clip 'wihp'")]
    [InlineData("wrestlers/nova_quill.json", "\"whip\"", "\"jab\"", "has nothing to play")]
    [InlineData("wrestlers/nova_quill.json", "Courier by day", "Courier by noon", "has no translation")]
    [InlineData("campaigns/c1_loading_dock.json", "flip_fontaine", "flop_fontaine", "'flop_fontaine' is no row")]
    [InlineData("campaigns/c1_loading_dock.json", "25% 1 move_tape", "25% move_tape", "should read like")]
    [InlineData("events/tip_jar.json", "\"level\": 45", "\"level\": 450", "levels go from 1 to 60")]
    [InlineData("texts/de/pages.json", "Version {0} ließ", "Version ließ", "must hold the same {...}")]
    public void A_mistake_is_named_with_its_place(string file, string right, string wrong, string trouble)
    {
        using var copy = new ContentCopy();
        int line = copy.Replace(file, right, wrong);
        var problem = ContentCheck.Run(copy.Folder, _today).First(problem => problem.ToString().Contains(trouble));
        Assert.Equal(file, problem.Origin.File);
        Assert.InRange(problem.Origin.Line, 1, line);
    }

    [Theory]
    [InlineData("calendar.json", "\"openDays\": 7", "\"openDays\": 6", "no duel is open on 2026-12-06")]
    [InlineData("sheets/moves.json", "Id\": \"move_notes\"", "Id\": \"move_tape\"", "'move_notes' is given")]
    [InlineData(
        "sheets/moves.json",
        "\"statModifier\": \"HP\", ",
        "",
        "statusEffect / burning / statModifier: changes nothing"
    )]
    [InlineData("sheets/tutorial.json", "\"PauseGameplayAction\"", "\"DelayAction\"", "no step can do 'Delay'")]
    [InlineData("clips/sleeper.txt", "!breakout", "", "so it never pins")]
    [InlineData("clips/whip_ropes.txt", "rest 2.2", "rest 2.0", "must hit, rest and end when 'whip' does")]
    [InlineData("wrestlers/el_voltaje.json", "\"chop\"", "\"dropkick\"", "shares dropkick and armdrag")]
    [InlineData("campaigns/c1_loading_dock.json", "150 PlayerXp", "99 PlayerXp", "doesn't lead to level 2")]
    public void A_mistake_is_found_where_it_shows(string file, string right, string wrong, string trouble)
    {
        using var copy = new ContentCopy();
        copy.Replace(file, right, wrong);
        Assert.Contains(ContentCheck.Run(copy.Folder, _today), problem => problem.ToString().Contains(trouble));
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

    sealed class ContentCopy : IDisposable
    {
        public string Folder { get; } = Directory.CreateTempSubdirectory("content").FullName;

        public ContentCopy()
        {
            foreach (string file in Directory.GetFiles(ContentFolder.Path, "*", SearchOption.AllDirectories))
            {
                string target = Path.Combine(Folder, Path.GetRelativePath(ContentFolder.Path, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
        }

        /// <summary>Returns the line of the first mistake.</summary>
        public int Replace(string file, string right, string wrong)
        {
            string path = Path.Combine(Folder, file);
            string text = File.ReadAllText(path);
            Assert.Contains(right, text);
            File.WriteAllText(path, text.Replace(right, wrong));
            return text[..text.IndexOf(right, StringComparison.Ordinal)].Count(letter => letter == '\n') + 1;
        }

        public void Dispose() => Directory.Delete(Folder, true);
    }
}
