/*
 * Passes each updated config's JSON, by its name, to the controller that refreshes its rules or
 * deals.
 */
namespace Pelvane;

/// <summary>Keeps the deals and the difficulty rules up to date.</summary>
sealed class SolitairePlugin : IConfigListener, ICanGetModel
{
    public void OnConfigUpdated(string name, string json)
    {
        switch (name)
        {
            case LevelRes_Zanth.DynamicParam:
                DynamicParamFunc.instance.RefreshDynamicParamConfigData(json);
                break;
            case LevelRes_Zanth.DynamicDifficulty:
                GameLevelController.instance.RefreshDynamicLevelConfig(json);
                break;
            case LevelRes_Zanth.PushMapLevels_Zanth:
                // Here the JSON comes first, unlike in UpdateLevelCommands; both are strings, so a
                // swap would still compile.
                GameLevelController.instance.UpdatePushMapLevelCommands(json, name);
                break;
            default:
                // Names that are not already keys of the level config are ignored.
                if (this.GetModel<LevelModel>().LevelConfig_Zanth.ContainsKey(name))
                    GameLevelController.instance.UpdateLevelCommands(name, json);
                break;
        }
    }
}
