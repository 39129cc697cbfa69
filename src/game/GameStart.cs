using Zanth.ResLoad;

namespace Pelvane;

/// <summary>The moments at which the engine calls the game.</summary>
public static class GameStart
{
    public static EngineOptions WithGame(this EngineOptions options) => options with
    {
        Assets = new GameAssets(),
        BeforeFirstScene = ControllerManager.RegisterVector2IntConverter,
        AfterFirstScene = GameArchitecture.AutoInit,
    };
}
