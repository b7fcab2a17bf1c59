/*
 * Gathers what a caller wants added to a request and writes it into that request's query, headers
 * and body. Entries come from two sources: three dictionaries filled by the chainable setters, and
 * subclass properties that carry an option attribute. Serialize writes the dictionaries first,
 * then passes the properties that aren't null to Place, which converts the value and picks its
 * destination. The body may be created on the way, so callers must go on with the returned
 * dictionary, not with the one they passed in.
 */
using System.Collections;
using System.Globalization;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Models.Wire;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix;

/// <summary>
/// What a caller adds to one request. The state names the calling operation. A subclass declares its options as
/// properties, each with its key and its place.
/// </summary>
public class Options(string state = "")
{
    Dictionary<string, object?> _queryOptions = [];
    Dictionary<string, object?> _bodyOptions = [];
    Dictionary<string, string?> _headers = [];

    /// <summary>Shared by all callers who pass none, so it has to stay empty.</summary>
    public static Options Empty { get; } = new();

    /// <summary>The batch that takes the request in place of the wire.</summary>
    public Batch? Batch { get; set; }

    public string GetState() => state;

    /// <summary>The same options for one request that adds its own; the caller's stay as they are.</summary>
    internal static T CopyOf<T>(T options)
        where T : Options
    {
        // MemberwiseClone copies references only, so without the three replacements below the
        // clone would still write into the caller's dictionaries. Lists and maps held by
        // properties stay shared between both.
        var copy = (T)options.MemberwiseClone();
        copy._queryOptions = new(options._queryOptions);
        copy._bodyOptions = new(options._bodyOptions);
        copy._headers = new(options._headers);
        return copy;
    }

    /// <summary>
    /// A null value is skipped. Add throws an ArgumentException if the key is already set, unlike
    /// the overloads for collections and value types, which overwrite.
    /// </summary>
    public Options SetQueryOptions(string key, string? value) => Do(value != null, () => _queryOptions.Add(key, value));

    public Options SetQueryOptions(IEnumerable<KeyValuePair<string, object?>>? options)
    {
        foreach (var (key, value) in options ?? [])
            _queryOptions[key] = value;
        return this;
    }

    public Options SetQueryOptions<T>(string key, T value)
        where T : struct => Do(true, () => _queryOptions[key] = value);

    public Options SetQueryListOptions(string key, IEnumerable<string>? values) =>
        Do(values != null, () => _queryOptions[key] = values);

    public Options SetQueryFields(string key, IEnumerable<string>? fields) => SetQueryListOptions(key, fields);

    public Options SetBodyOptions(string key, object? value) => Do(true, () => _bodyOptions.Add(key, value));

    public Options SetHeaderOption(string key, string? value) => Do(true, () => _headers[key] = value);

    public Options SetLocale(string locale) => SetHeaderOption("accept-language", locale);

    /// <summary>
    /// Passed as text, since a bool would go through ToText and come out as "True".
    /// </summary>
    public Options ExpandLocalizations() => SetQueryOptions("expand_localizations", "true");

    public Options CompressResponse() => SetHeaderOption("x-orvix-compress-response", "true");

    public Options TakeSnapshot(string slug) => SetQueryOptions("snapshot", slug);

    /// <summary>Puts every option where it belongs and gives the body, which is null while nothing is in it.</summary>
    public IDictionary? Serialize(OrvixRequest request, IDictionary? body)
    {
        foreach (var (key, value) in _queryOptions)
            AddToQuery(request, key, value);
        foreach (var (key, value) in _headers)
            request.Headers.Add(key, value);
        // Add throws if the passed body already has the key; the properties handled afterwards
        // overwrite it instead.
        foreach (var (key, value) in _bodyOptions)
            (body ??= new Dictionary<string, object?>()).Add(key, Model.ToData(value));
        // A null property counts as not set and is left out, while false or 0 is a value.
        foreach (var property in WireProperty.Of(GetType()))
            if (property.Declaration is OptionAttribute option && property.Property.GetValue(this) is { } value)
                body = Place(request, body, property, option, value);
        return body;
    }

    IDictionary? Place(
        OrvixRequest request,
        IDictionary? body,
        WireProperty property,
        OptionAttribute option,
        object value
    )
    {
        string key = property.Key;
        // Nested options write into the same request and body, so their entries stand beside the
        // parent's and not below a key of their own.
        if (key == "")
            return value is Options nested
                ? nested.Serialize(request, body)
                : throw new InvalidOperationException(
                    $"Must defined a key for {property.Property.DeclaringType!.Name}.{property.Property.Name}"
                );
        if (property.Converter != null)
        {
            // A converter that returns null drops the option and leaves the body as it was.
            if (property.Converter.ConvertToSourceType(property.Property.PropertyType, value) is not { } converted)
                return body;
            value = converted;
        }
        if (option.For == OptionType.Body)
            (body ??= new Dictionary<string, object?>())[key] = Model.ToData(value);
        else if (option.For == OptionType.Header)
            request.Headers.Add(key, ToText(value));
        else
            AddToQuery(request, key, value);
        return body;
    }

    static void AddToQuery(OrvixRequest request, string key, object? value)
    {
        // A string is a sequence of chars, not of strings, so a single text takes the other
        // branch.
        if (value is IEnumerable<string> texts)
            request.AddOptional(key, texts);
        else
            request.AddOptional(key, ToText(value));
    }

    /// <summary>
    /// The invariant culture keeps 1.5 as "1.5" even where the machine's own settings would write
    /// "1,5".
    /// </summary>
    internal static string? ToText(object? value) =>
        value == null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Changes this very object and returns it for chaining, typed as Options.
    /// </summary>
    Options Do(bool wanted, Action change)
    {
        if (wanted)
            change();
        return this;
    }
}
