using System.Globalization;
using System.Text;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Effects;
using VexoGame.BattleScene.Places;
using VexoGame.BattleScene.Sound;
using VexoGame.Boot;
using VexoGame.Core.AssetManagement;
using VexoGame.Core.Config;
using VexoGame.Engine;
using VexoGame.LocalBackend;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Content;
using VexoGame.Rules.Content.Checks;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Mail;
using VexoGame.Screens.Notices;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Commands;

/// <summary>What becomes of the content beyond the rules: in the backend, on the wrestlers and on the pages.</summary>
sealed class GameKnowledge(string folder) : IGameKnowledge
{
    static readonly string[] _offerFrames = ["Store_Banner_Small", "Store_Banner_Medium", "Store_Banner_Big"];

    public void ReadSheets(GameData game) => Backend.ReadSheets(game);

    public bool HasAsset(string id) =>
        Symbols.Knows(id)
        || LocalBundles.Installed.Has(id)
        || _offerFrames.Contains(id)
        || id.StartsWith("Reward_Icon_", StringComparison.Ordinal) // nobody wrote it: things may lack a picture
        || Enum.TryParse<ESceneName>(id, out _)
        || StatusColours.Of(id) != null
        || IsWrestler(id)
        || File.Exists(SoundFile(id));

    public IEnumerable<ContentProblem> FindProblems(CompiledContent content) =>
        [
            .. FindPlainLooks(content),
            .. FindLimpClips(content.Clips),
            .. FindLostMarks(content.Clips),
            .. FindSettings(content),
            .. FindDeadLinks(content),
            .. FindMute(content),
            .. FindSilent(content),
            .. FindBlank(),
            .. FindLostPosters(content),
            .. FindBoxes(content),
            .. FindUnbuilt(content),
        ];

    /// <summary>Looks at the page itself, as a player who has come some way sees it.</summary>
    public string? FindObstacle(string page, string element)
    {
        const string confirm = "buttonConfirm"; // this page shows one offer, but asks about any that the store has
        if (page == nameof(EScreenNames.ModalPurchase) && element.StartsWith(confirm, StringComparison.Ordinal))
            return FindObstacle(nameof(EScreenNames.StoreScreen), "button" + element[confirm.Length..]);
        if (!Showcase.Names.Contains(page))
            return $"there is no page '{page}'";
        try
        {
            using var showcase = new Showcase();
            showcase.Open(page);
            return showcase.Stage.Root.TryAt(element) == null ? $"the page '{page}' has no '{element}'" : null;
        }
        catch (Exception fault) // whatever it is, it comes from the content: all else in the page is as it was
        {
            return $"the page '{page}' can't be opened: {fault.Message}";
        }
    }

    IEnumerable<ContentProblem> FindPlainLooks(CompiledContent content)
    {
        var cast = new Cast(folder);
        foreach (string id in cast.Ids)
        {
            string? fault = null;
            try
            {
                cast.ReadLook(id);
            }
            catch (FormatException wrong)
            {
                fault = wrong.Message;
            }
            if (fault != null)
                yield return new(content.OriginOf("character", id, "look"), "look", fault);
        }
    }

    IEnumerable<ContentProblem> FindLimpClips(ClipBook clips)
    {
        var faults = new List<ClipException>();
        try
        {
            _ = new Repertoire(clips, PoseBook.Load(Path.Combine(folder, "clips")), faults);
        }
        catch (ClipException fault) // in the poses, without which nobody moves
        {
            faults.Add(fault);
        }
        return faults.Select(fault => new ContentProblem(new($"clips/{fault.File}", fault.Line), "clip", fault.Reason));
    }

    static IEnumerable<ContentProblem> FindLostMarks(ClipBook clips) =>
        from text in clips.Texts.Values
        from phase in text.Phases
        from key in phase.Attacker.Concat(phase.Defender)
        from mark in key.Marks
        where !IsHeard(mark.Name.Split('=', 2))
        select new ContentProblem(new($"clips/{text.Id}.txt", key.Line), "clip", $"Nobody knows the mark !{mark.Name}");

    /// <summary>Whether anything follows from a mark, in a fight or elsewhere.</summary>
    static bool IsHeard(string[] mark) =>
        mark switch
        {
            ["hit" or "land" or "count" or "breakout" or "ropes" or "slap" or "cheer" or "lift"] => true,
            ["hide" or "picture" or "anger" or "laugh" or "StartSlowMotion" or "StopSlowMotion"] => true,
            ["UpdateEvent", "StartRopeTime" or "RopeTime" or "StopRopeTime" or "CameraShake"] => true,
            ["ChangeFace" or "PlayVoice", _] => true,
            ["ShowPropEvent" or "HidePropEvent", var prop] => HandProps.Names.Contains(prop),
            [var name] => name.StartsWith(Performer.ShowsProp, StringComparison.Ordinal)
                || CharacterMaterialMod.Knows(name)
                || CharacterParticleSystem.Knows(name),
            _ => false,
        };

    static IEnumerable<ContentProblem> FindSettings(CompiledContent content) =>
        ConfigAudit
            .Run(content.Settings)
            .Select(fault => new ContentProblem(
                content.OriginOf(CompiledContent.SettingsSheet, fault.Key.Split('.')[0], ""),
                fault.Key,
                fault.Value
            ));

    /// <summary>Commands that nobody follows, and pages that the game doesn't bring along in every language.</summary>
    IEnumerable<ContentProblem> FindDeadLinks(CompiledContent content)
    {
        foreach (var (id, link) in content.Document.Map("linkDefinition"))
            if (((JsonMap)link!).GetValueOrDefault("cmd") is string { Length: > 0 } command && !Links.Knows(command))
                yield return Problem(content, "linkDefinition", id, "cmd", $"there is no command '{command}'");
        foreach (var (id, letter) in content.Document.Map("letter"))
            if (
                ((JsonMap)letter!).GetValueOrDefault("url") is string url
                && Enum.TryParse(url, true, out EScreenNames page) // names of none are found by whoever reads them
                && !LetterLinks.LeadsSomewhere($"{page}")
            )
                yield return Problem(content, "letter", id, "url", $"letters can't lead to '{url}'");
        string[] languages = [.. Directory.GetDirectories(Path.Combine(folder, "docs")).Select(Path.GetFileName)!];
        foreach (var (id, page) in content.Document.Map("urlLink"))
        foreach (var address in ((JsonMap)page!).Maps("linkDetails"))
            if (address.GetValueOrDefault("url") is string url && !Links.LeadsOutside(url))
                foreach (string file in languages.Select(language => PageOf(url, language)).Distinct())
                    if (!File.Exists(Path.Combine(folder, file)))
                        yield return Problem(content, "urlLink", id, "linkDetails", $"there is no file '{file}'") with
                        {
                            Kind = ProblemKind.Text,
                        };
    }

    /// <summary>Without the part of the page that the address may name.</summary>
    static string PageOf(string address, string language) => address.Split('#')[0].Replace("{language}", language);

    /// <summary>Cries that are asked for and can't be heard. One that a clip adds may be a single voice's own.</summary>
    static IEnumerable<ContentProblem> FindMute(CompiledContent content) =>
        from cell in WrestlerAudioPlayer.CellsFor(content.Clips)
        let cries = content
            .Document.Map("audioCharacter")
            .ToDictionary(voice => voice.Key, voice => ((JsonMap)voice.Value!).GetValueOrDefault(cell) as string ?? "")
        let isKnown = cries.Values.Any(sound => sound != "")
        from cry in cries
        where !(cry.Value == "" ? isKnown : content.Document.Map("audioDefinition").ContainsKey(cry.Value))
        select Problem(content, "audioCharacter", cry.Key, cell, $"'{cry.Value}' is not in 'audioDefinition'");

    /// <summary>Speech and music often come in another format, whose files may end in .ogg all the same.</summary>
    IEnumerable<ContentProblem> FindSilent(CompiledContent content) =>
        from sound in content.Document.Map("audioDefinition")
        let asset = ((JsonMap)sound.Value!).GetValueOrDefault("audioAssetsId") as string ?? ""
        where File.Exists(SoundFile(asset)) && new AudioClip(SoundFile(asset)).Length == 0
        select Problem(content, "audioDefinition", sound.Key, "audioAssetsId", $"{asset}.ogg is not Ogg Vorbis");

    /// <summary>Pictures from the web are often of another kind, whatever their names end in.</summary>
    static IEnumerable<ContentProblem> FindBlank()
    {
        foreach (string file in LocalBundles.Installed.Files)
        {
            using var picture = SKCodec.Create(file);
            if (picture == null)
                yield return new(new($"pictures/{Path.GetFileName(file)}", 0), "picture", "is neither PNG nor WebP");
        }
    }

    static IEnumerable<ContentProblem> FindLostPosters(CompiledContent content) =>
        from notice in content.Document.Map("promotion")
        let template = ((JsonMap)notice.Value!).GetValueOrDefault("template") as string
        where template != null && !PromotionModalPopUp.Knows(template)
        select Problem(content, "promotion", notice.Key, "template", $"there is no poster '{template}'");

    /// <summary>Letters that no font of the game has, so that players would see boxes.</summary>
    static IEnumerable<ContentProblem> FindBoxes(CompiledContent content) =>
        from row in content.Document.Map("localization").Values.Cast<JsonMap>()
        from cell in row
        where cell.Key != "id"
        from letter in ((string)cell.Value!).Normalize().EnumerateRunes()
        where !Rune.IsWhiteSpace(letter) && Rune.GetUnicodeCategory(letter) != UnicodeCategory.Format
        where !Theme.Heading.Face.Has(letter) || !Theme.Body.Face.Has(letter)
        group $"{letter}" by cell.Key into language
        select new ContentProblem(
            new($"texts/{language.Key}", 0),
            "letters",
            $"the game's fonts lack {string.Join(' ', language.Distinct().Take(10))}; players would see boxes",
            ProblemKind.Text
        );

    /// <summary>Arenas that are only a name: their battles would take place in the stadium.</summary>
    static IEnumerable<ContentProblem> FindUnbuilt(CompiledContent content) =>
        from id in content.Document.Map("scene").Keys
        where !Venue.Scenes.Contains(id)
        select Problem(content, "scene", id, "id", $"there is no arena '{id}', only {string.Join(", ", Venue.Scenes)}");

    static ContentProblem Problem(CompiledContent content, string sheet, string row, string cell, string fault) =>
        new(content.OriginOf(sheet, row, cell), $"{sheet} / {row} / {cell}", fault);

    string SoundFile(string id) => Path.Combine(folder, "sounds", id + ".ogg");

    /// <summary>Wrestlers are drawn from their files, in every size that a page wants.</summary>
    bool IsWrestler(string id) =>
        Featured.Endings.Any(ending =>
            id.EndsWith(ending) && File.Exists(Path.Combine(folder, "wrestlers", id[..^ending.Length] + ".json"))
        );
}
