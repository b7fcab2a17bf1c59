using System.Collections.Specialized;
using PellamGames.Orvix.Models;
using VexoGame.Core.Config;

namespace VexoGame.Services;

/// <summary>Signs in as this device, and says what kind of profile a new player gets.</summary>
public sealed class OrvixVexoUUIDAuth(OrvixConfig config, string deviceId) : OrvixUUIDAuth(deviceId)
{
    public override void GetAuthHeaders(NameValueCollection headers)
    {
        if (!string.IsNullOrEmpty(config.ProfileHeader))
            headers[config.ProfileHeader] = config.ProfileType;
    }
}
