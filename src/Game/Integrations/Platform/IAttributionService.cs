namespace VexoGame.Integrations.Platform;

/// <summary>Knows which link or campaign a player came from, and wants to hear what they do.</summary>
public interface IAttributionService
{
    void Start();

    void SetIdentity(string id);

    void Logout();

    void Send(string type, IReadOnlyDictionary<string, string> facts);
}
