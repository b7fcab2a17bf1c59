using System.Collections;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Draws loot, and tells how likely it is.</summary>
public sealed class LootService(Context context) : Service(context)
{
    public Task<List<LootSystem>?> LoadSystems(Options? options = null) => Get<List<LootSystem>>($"/loot", options);

    public Task<LootSystem?> LoadSystem(string systemSlug, Options? options = null) =>
        Get<LootSystem>($"/loot/{systemSlug}", options);

    public Task<List<LootSystemBuild>?> LoadSystemBuilds(string systemSlug, Options? options = null) =>
        Get<List<LootSystemBuild>>($"/loot/{systemSlug}/builds", options);

    public Task<LootSystemBuild?> LoadSystemBuild(string systemSlug, string lootBuildSlug, Options? options = null) =>
        Get<LootSystemBuild>($"/loot/{systemSlug}/builds/{lootBuildSlug}", options);

    public Task<List<LootResult>> OpenContainer(
        string systemSlug,
        string lootBuildSlug,
        string containerSlug,
        LootContextOptions? options = null
    ) => Ask<LootResult>($"/loot/{systemSlug}/builds/{lootBuildSlug}/open/{containerSlug}", options, "results");

    public Task<List<LootContainerTableOdds>> GetContainerOdds(
        string systemSlug,
        string lootBuildSlug,
        string containerSlug,
        LootContextOptions? options = null
    ) =>
        Ask<LootContainerTableOdds>(
            $"/loot/{systemSlug}/builds/{lootBuildSlug}/container_odds/{containerSlug}",
            options,
            "tables"
        );

    public Task<List<LootOdds>> CalculateOdds(
        string systemSlug,
        string lootBuildSlug,
        string tableSlug,
        LootContextOptions? options = null
    ) => Ask<LootOdds>($"/loot/{systemSlug}/builds/{lootBuildSlug}/odds/{tableSlug}", options, "entries");

    /// <summary>Opens a container for an account, and grants what it holds.</summary>
    public Task<OpenMapContainerResponse?> OpenLootMapContainer(
        string lootMapSlug,
        string systemSlug,
        string buildSlug,
        string containerSlug,
        string accountId,
        LootContextOptions? options = null
    )
    {
        options = Options.CopyOf(options ?? new());
        options.Context = new LootContext { Arguments = new(options.Context?.Arguments ?? []) };
        options.SetAccountId(accountId);
        Route container = $"/loot_maps/{lootMapSlug}/loot/{systemSlug}/builds/{buildSlug}/open/{containerSlug}";
        return Put<OpenMapContainerResponse>($"{container}/grant_to/{accountId}", null, options);
    }

    async Task<List<T>> Ask<T>(Route path, Options? options, string key)
    {
        var answer = await Put(path, null, options).ConfigureAwait(false);
        return answer.Data is IDictionary map && map[key] is IList list
            ? Model.ToType<List<T>>(list, Context)!
            : throw new InvalidOperationException("Invalid Response");
    }
}
