using Newtonsoft.Json;
using Zanth.ResLoad;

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
    /// Does the slow part of the start that needs no engine, so that a program can run it on another thread from its first moment on.
    /// </summary>
    public static void Preload()
    {
        ComponentTypes.Add(typeof(GameStart).Assembly);
        JsonConvert.DeserializeObject<Dictionary<string, List<string>>>("{}"); // The library's first use takes some 50 ms.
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
