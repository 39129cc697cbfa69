using Zanth.ResLoad;

namespace Pelvane;

/// <summary>The moments at which the engine calls the game.</summary>
public static class GameStart
{
    public static EngineOptions WithGame(this EngineOptions options) =>
        options with
        {
            Assets = new GameAssets(),
            BeforeFirstScene = Prepare,
            AfterFirstScene = GameArchitecture.AutoInit,
        };

    /// <summary>What has to be known before anything is read.</summary>
    static void Prepare()
    {
        ComponentTypes.Add(typeof(GameStart).Assembly);
        ControllerManager.RegisterVector2IntConverter();
        Zanth.Game.HallFloor.RegisterShader();
        Zanth.Game.DuskSurfaces.RegisterShaders();
        Zanth.Game.VehicleSurface.RegisterShader();
    }
}
