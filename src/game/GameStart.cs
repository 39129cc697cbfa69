using System.Security.Cryptography;

namespace Pelvane;

/// <summary>Connects the game to the engine's startup callbacks.</summary>
public static class GameStart
{
    public static EngineOptions WithGame(this EngineOptions options) =>
        options with
        {
            Assets = new GameAssets(),
            BeforeFirstScene = Prepare,
            AfterFirstScene = GameArchitecture.AutoInit,
        };

    /// <summary>
    /// Ends when the slow libraries have been used. Open the window after it: while the graphics driver loads, no other library can load or
    /// have a function called for the first time, so the thread that loads the engine would wait for the driver.
    /// </summary>
    public static Task LibrariesReady { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Begins the slow part of the start that needs no engine, on other threads. A program calls it in its first moment. What fails here fails
    /// again, and is reported, where it is needed.
    /// </summary>
    public static void Preload()
    {
        LibrariesReady = Task.WhenAll(Begin(Preferences.PreloadLibrary), Begin(UseSmallLibraries));
        Begin(UseJson);
    }

    /// <summary>Starts a thread of its own, since the thread pool would take longer to get ready.</summary>
    static Task Begin(Action work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    static void UseSmallLibraries()
    {
        SHA256.HashData([]);
        using var cipher = new AesGcm(new byte[32], 16); // Stored secrets are decrypted with it.
        byte[] text = [0];
        cipher.Encrypt(new byte[12], text, text, new byte[16]);
        SurfaceShaders.Plain(); // Its white texture is the first use of the picture library.
        new HarfBuzzSharp.Buffer().Dispose();
    }

    /// <summary>The first use of JSON takes some 50 ms, and the saved game has most kinds of members that stored records have.</summary>
    static void UseJson()
    {
        TypeCatalog.Of(typeof(GameStart).Assembly); // The first template needs it.
        JsonUtils_Zanth.FromStoredJson<GameData>(JsonUtils_Zanth.ToJson_Zanth(GameData.WithoutCards()));
    }

    /// <summary>Registers the component types, converters and shaders, which must be known before any asset loads.</summary>
    static void Prepare()
    {
        ComponentTypes.Add(typeof(GameStart).Assembly);
        ControllerManager.RegisterVector2IntConverter();
        Garage.DiceSurfaces.RegisterShaders();
        Zanth.Game.HallFloor.RegisterShader();
        Zanth.Game.DuskSurfaces.RegisterShaders();
        Garage.GarageSurfaces.RegisterShaders();
        Zanth.Game.VehicleSurface.RegisterShader();
        Race.RaceGround.RegisterShader();
    }
}
