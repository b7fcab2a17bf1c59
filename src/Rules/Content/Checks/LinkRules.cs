using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Every link leads somewhere, and what must be accepted can be.</summary>
static class LinkRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [.. FindUnacceptable(content), .. FindUnasked(content), .. FindClosed(content), .. FindAimless(content)];

    /// <summary>Players are asked once for each version, and at every start if there is nothing to accept.</summary>
    static IEnumerable<SheetFault> FindUnasked(CompiledContent content)
    {
        var documents = content
            .Rows("linkDefinition")
            .Where(link => link.Row.Get<bool>("enabled") && link.Row.Get<bool>("requiresAcceptance"))
            .ToList();
        if (documents.Count == 0)
            yield return new("linkDefinition", "", "requiresAcceptance", "must be true for some document");
        foreach (var (id, link) in documents)
            if (link.Get("version", "") == "")
                yield return new("linkDefinition", id, "version", "is needed, or nobody is asked to accept it");
    }

    /// <summary>Notices of a mission that nobody can have.</summary>
    static IEnumerable<SheetFault> FindAimless(CompiledContent content)
    {
        var missions = content
            .Rows("dailyMissionItem")
            .SelectMany(set => set.Row.Maps("dailyMissionItemDetail"))
            .Select(mission => mission.Get("internalId", ""))
            .ToHashSet();
        return from notice in content.Rows("promotion")
            let mission = notice.Row.Get("linkedPromo", "")
            where notice.Row.Get("promoType", "") == nameof(EPromoType.Mission) && !missions.Contains(mission)
            select new SheetFault("promotion", notice.Id, "linkedPromo", $"'{mission}' is not a mission");
    }

    static IEnumerable<SheetFault> FindClosed(CompiledContent content) =>
        from page in content.Rows("urlLink")
        where
            page
                .Row.Maps("linkDetails")
                .All(address => address.Get("country", "") != UrlLinkDefinitionData.UsualCountry)
        select new SheetFault(
            "urlLink",
            page.Id,
            "linkDetails",
            $"needs an address for the country {UrlLinkDefinitionData.UsualCountry}, which opens in all others, too"
        );

    /// <summary>
    /// Every document that players must accept stands in the sentence that they accept. Otherwise they would be asked
    /// again at each start.
    /// </summary>
    static IEnumerable<SheetFault> FindUnacceptable(CompiledContent content)
    {
        var texts = content.Rows("localization").ToDictionary(row => row.Id, row => row.Row.Get(Texts.Original, ""));
        return from link in content.Rows("linkDefinition")
            where link.Row.Get<bool>("enabled") && link.Row.Get<bool>("requiresAcceptance")
            let sentence = link.Row.Get("ageFilter", "") == nameof(AgeFilter.Adults)
                ? "Terms_acceptance"
                : "Terms_acceptance_children"
            where !texts.GetValueOrDefault(sentence, "").Contains($"<link={link.Id}>")
            select new SheetFault(
                "linkDefinition",
                link.Id,
                "requiresAcceptance",
                $"nobody can accept it, since the text {sentence} has no <link={link.Id}>"
            );
    }
}
