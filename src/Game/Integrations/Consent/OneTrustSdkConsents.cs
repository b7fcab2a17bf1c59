using VexoGame.Base;

namespace VexoGame.Integrations.Consent;

/// <summary>
/// What the player allows, group by group. A group that the consent platform doesn't speak of counts as allowed.
/// </summary>
public sealed class OneTrustSdkConsents
{
    public const string StrictlyNecessaryGroupIdStr = "sc";
    public const string FunctionalityGroupIdStr = "fc";
    public const string PerformancecGroupIdStr = "pc";
    public const string TargetingAdvertisingGroupIdStr = "tc";
    public const string AlwaysActiveStr = "always active";
    public const string ActiveStr = "active";
    public const string InactiveStr = "inactive";

    /// <summary>For players who could not be asked.</summary>
    public static readonly OneTrustSdkConsents NothingOptional = new(
        new[] { FunctionalityGroupIdStr, PerformancecGroupIdStr, TargetingAdvertisingGroupIdStr }.Select(id =>
            Group(id, InactiveStr)
        )
    );

    readonly Dictionary<string, bool> _groups = [];

    /// <param name="profile">The groups, each with its "CustomGroupId" and "consent_status".</param>
    public OneTrustSdkConsents(IEnumerable<JsonMap> profile)
    {
        foreach (var group in profile)
            if (
                group.GetValueOrDefault("CustomGroupId") is string id
                && StatusOf(group.GetValueOrDefault("consent_status")) is { } allowed
            )
                _groups[id] = allowed;
    }

    public bool StrictlyNecessaryConsent => Allows(StrictlyNecessaryGroupIdStr);

    public bool FunctionalityConsent => Allows(FunctionalityGroupIdStr);

    /// <summary>Measuring how the game is played, and messages from afar.</summary>
    public bool PerformanceConsent => Allows(PerformancecGroupIdStr);

    public bool TargetingAdvertisingConsent => Allows(TargetingAdvertisingGroupIdStr);

    bool Allows(string group) => _groups.GetValueOrDefault(group, true);

    /// <summary>A group as consent platforms describe it.</summary>
    public static JsonMap Group(string id, string status) =>
        new() { ["CustomGroupId"] = id, ["consent_status"] = status };

    static bool? StatusOf(object? status) =>
        status switch
        {
            AlwaysActiveStr or ActiveStr => true,
            InactiveStr => false,
            _ => null,
        };
}
