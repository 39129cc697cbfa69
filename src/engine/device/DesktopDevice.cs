/*
 * Answers questions about the machine from .NET and the engine's own files, with fixed values
 * where a window or driver would have to be asked. Subclasses override what they know better; only
 * System is closed to them. Nothing is cached here, so memory, temperature, network state and disk
 * space are read anew at each access.
 */
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Pelvane;

/// <summary>The device facts that .NET can tell without a window.</summary>
public class DesktopDevice : IDevice
{
    public virtual bool IsPhone => false;
    public virtual string Model => Environment.MachineName;
    public string System => RuntimeInformation.OSDescription;
    /// <summary>
    /// Shifting by 20 bits divides by 1,048,576, so 8,589,934,592 bytes give 8192. The runtime
    /// reports what the process may use, which a container limit can lower.
    /// </summary>
    public virtual int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public virtual string Processor => RuntimeInformation.ProcessArchitecture.ToString();
    public virtual int ProcessorCount => Environment.ProcessorCount;
    public virtual int ProcessorMegahertz => 3000;
    public virtual string GpuName => "";
    public virtual GraphicsInterface GraphicsInterface => GraphicsInterface.OpenGL;
    public virtual int GraphicsMegabytes => 0;
    public virtual int RefreshRate => 60;
    public virtual float? Temperature => ThermalSensors.ReadHottest();
    public virtual string Language => "en";
    public virtual string Region => "";
    public virtual string Id => "";
    public virtual bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    public virtual long FreeDiskBytes
    {
        get
        {
            try
            {
                var disk = new DriveInfo(Path.GetFullPath(Engine.Folders.Data));
                return disk.TotalSize > 0 ? disk.AvailableFreeSpace : long.MaxValue; // Some network disks tell no sizes.
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                // An unknown size counts as unlimited, so that a check for low space does not stop
                // the player.
                return long.MaxValue;
            }
        }
    }

    /// <summary>
    /// The account name is hashed with a random key kept on disk, which gives 64 hex digits. The
    /// same account gets the same secret as long as the file "login.key" survives; a new key
    /// changes them all.
    /// </summary>
    public virtual string GetSecret(string account) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(PlayerKey.Get("login", length: 32), Encoding.UTF8.GetBytes(account)));

    public virtual void MinimizeWindow() { }

    public virtual bool OpenUrl(string address) => false;

    public virtual bool OpenFilePermissions() => false;

    public virtual string Clipboard { get; set; } = "";

    public virtual IFileDialog FileDialog { get; set; } = new ScriptedFileDialog();

    public virtual bool CopyImage(byte[] png, string words) => false;
}
