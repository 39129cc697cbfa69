namespace Pelvane.Server;

/// <summary>Identifies one installation of the game. The same id with another secret is another device.</summary>
internal sealed class DeviceCredential(string id, string secret)
{
    /// <summary>The hash under which the database knows the device.</summary>
    public string Digest { get; } = Secret.Digest($"{id}\n{secret}");
}
