/// <summary>Shares a picture of the whole screen. Buttons of a scene call it.</summary>
public sealed class TruckShare : Component
{
    [Unused]
    public void ShareScreenshot()
    {
        if (Zanth.Game.ScreenshotHandler.TakePng() is { } png)
            Engine.Device.CopyImage(png, "This is my truck");
    }
}

namespace Zanth.Game
{
    /// <summary>Saves a picture of the whole screen in the data folder, and reads it back. Buttons of a scene call it.</summary>
    public sealed class ScreenshotHandler : Component
    {
        public string fileName = "screenshot.png";

        string FilePath => Path.Combine(Engine.Folders.Persistent, fileName);

        internal static byte[]? TakePng()
        {
            using var picture = Engine.Renderer?.Capture();
            return picture == null ? null : new Texture(picture).Encode();
        }

        [Unused]
        public void CaptureScreenshot()
        {
            if (TakePng() is { } png && FileUtils_Zanth.SafeWriteAllBytes_Zanth(FilePath, png))
                Log.Info("Screenshot saved to: " + FilePath);
        }

        /// <returns>The saved picture, or null when there is none.</returns>
        [Unused]
        public Texture? LoadScreenshot()
        {
            if (File.Exists(FilePath))
                return Texture.Decode(File.ReadAllBytes(FilePath));
            Log.Warning("Screenshot not found at: " + FilePath);
            return null;
        }
    }
}
