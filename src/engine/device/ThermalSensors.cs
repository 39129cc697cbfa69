using System.Globalization;

namespace Pelvane;

/// <summary>Reads the computer's temperature sensors, which only Linux offers as files.</summary>
static class ThermalSensors
{
    const string Folder = "/sys/class/thermal";

    /// <summary>Returns the hottest sensor in degrees Celsius, or null when there is none to read.</summary>
    public static float? ReadHottest()
    {
        if (!Directory.Exists(Folder))
            return null;
        var degrees = Directory.EnumerateDirectories(Folder, "thermal_zone*").Select(Read).OfType<float>().ToList();
        return degrees.Count > 0 ? degrees.Max() : null;
    }

    static float? Read(string sensor)
    {
        try
        {
            string thousandths = File.ReadAllText(Path.Combine(sensor, "temp"));
            return float.TryParse(thousandths, CultureInfo.InvariantCulture, out float value) ? value / 1000 : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null; // A sensor that is switched off refuses to be read.
        }
    }
}
