using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>What members can be in a clan, and what that allows them.</summary>
public class ClanRole : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("attributes")]
    public List<ClanRoleAttribute>? Attributes { get; set; }

    public List<ClanPermission> Permissions { get; set; } = [];

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        Permissions =
        [
            .. (HelperUtil.GetList(map, "permissions") ?? Array.Empty<object>())
                .OfType<IDictionary>()
                .Select(ClanPermission.Read)
                .OfType<ClanPermission>(),
        ];
    }

    public override Dictionary<string, object?> ToDictionary()
    {
        var map = base.ToDictionary();
        if (Permissions is { Count: > 0 })
            map["permissions"] = Permissions.ConvertAll<object?>(permission => permission.ToEntry());
        return map;
    }
}

/// <summary>The kinds of things that a role can allow.</summary>
public enum ClanPermissionType
{
    [StrValue("kick_member")]
    KickMember = 0,

    [StrValue("edit_clan")]
    EditClan = 1,

    [StrValue("update_role")]
    UpdateRole = 2,

    [StrValue("send_notification")]
    SendNotification = 3,
}

/// <summary>Something that a role allows; each kind has its own class, whose keys are the permission's options.</summary>
public abstract class ClanPermission(ClanPermissionType type) : Model
{
    public ClanPermissionType PermissionType { get; } = type;

    /// <summary>A kind that this version doesn't know allows nothing here.</summary>
    internal static ClanPermission? Read(IDictionary entry)
    {
        ClanPermission? permission = HelperUtil.GetString(entry, "name") switch
        {
            "kick_member" => new ClanKickMemberPermission(),
            "edit_clan" => new ClanEditPermission(),
            "update_role" => new ClanUpdateRolePermission(),
            "send_notification" => new ClanSendNotificationPermission(),
            _ => null,
        };
        permission?.Merge(HelperUtil.GetMap(entry, "options") ?? new Hashtable());
        return permission;
    }

    internal Dictionary<string, object?> ToEntry() =>
        new() { ["name"] = TypeConverter.GetString(PermissionType), ["options"] = ToDictionary() };
}

/// <summary>Members of these roles may be thrown out.</summary>
public class ClanKickMemberPermission() : ClanPermission(ClanPermissionType.KickMember)
{
    [Key("roles")]
    public string[]? Roles { get; set; }
}

/// <summary>The clan itself may be changed.</summary>
public class ClanEditPermission() : ClanPermission(ClanPermissionType.EditClan)
{
    [Key("delete_clan")]
    public bool CanDeleteClan { get; set; }

    [Key("edit_data")]
    public bool CanEditData { get; set; }

    [Key("manage_invitations")]
    public bool CanManageInvitations { get; set; }
}

/// <summary>Other members may be given a role.</summary>
public class ClanUpdateRolePermission() : ClanPermission(ClanPermissionType.UpdateRole)
{
    [Key("roles_allowed_to_set")]
    public string[]? RolesAllowedToSet { get; set; }

    [Key("roles_allowed_to_change")]
    public string[]? RolesAllowdToChange { get; set; }
}

/// <summary>The whole clan may be written to.</summary>
public class ClanSendNotificationPermission() : ClanPermission(ClanPermissionType.SendNotification)
{
    [Key("send_notification")]
    public bool SendNotification { get; set; }
}
