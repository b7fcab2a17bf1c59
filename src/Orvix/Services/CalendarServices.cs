using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>What the backend switches at its time: offers, messages, arenas, seasons.</summary>
public sealed class CalendarService(Context context) : Service(context)
{
    public Task<CalendarEventsResponse?> LoadEvents(CalendarEventLoadOptions? options = null) =>
        Get<CalendarEventsResponse>($"/calendar/events", options);
}

/// <summary>Documents of settings that the backend keeps for the game.</summary>
public sealed class GlobalConfigurationService(Context context) : Service(context)
{
    public Task<GlobalConfigurationType?> LoadGlobalConfigurationType(string typeSlug, Options? options = null) =>
        Get<GlobalConfigurationType>($"/global_configuration_types/{typeSlug}", options);

    public Task<List<GlobalConfigurationType>?> LoadGlobalConfigurationTypes(FieldsOptions? options = null) =>
        Get<List<GlobalConfigurationType>>($"/global_configuration_types", options);

    public Task<GlobalConfiguration?> LoadGlobalConfiguration(
        string typeSlug,
        string configurationSlug,
        FieldsOptions? options = null
    ) =>
        Get<GlobalConfiguration>(
            $"/global_configuration_types/{typeSlug}/global_configurations/{configurationSlug}",
            options
        );

    public Task<PagedResults<GlobalConfiguration>?> LoadGlobalConfigurations(
        string typeSlug,
        PagedListOptions? options = null
    ) =>
        Get<PagedResults<GlobalConfiguration>>(
            $"/global_configuration_types/{typeSlug}/global_configurations",
            options
        );
}

/// <summary>The spans of time by which the backend resets and sums up.</summary>
public sealed class IntervalService(Context context) : Service(context)
{
    public Task<Interval?> Load(string slug, Options? options = null) => Get<Interval>($"/intervals/{slug}", options);

    public Task<List<Interval>?> LoadAll(Options? options = null) => Get<List<Interval>>($"/intervals", options);
}
