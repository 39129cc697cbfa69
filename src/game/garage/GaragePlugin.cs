/*
 * Routes a changed config, picked by its name, to the part of the garage that uses it. AbConfig
 * only prompts the garage manager, if there is one, to check its resources; the three tables hand
 * their new JSON to GarageFunc. Other names are ignored.
 */
namespace Pelvane;

/// <summary>Keeps the garage's tables up to date.</summary>
sealed class GaragePlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json)
    {
        switch (name)
        {
            case nameof(AbConfig):
                GarageManager.InstanceZanth?.CheckResourceUpdate();
                break;
            case LevelRes_Zanth.DiceConfig:
                GarageFunc.Instance.UpdateDiceConfig(json);
                break;
            case LevelRes_Zanth.GarageLevelRewardConfig:
                GarageFunc.Instance.UpdateGarageLevelRewardConfig(json);
                break;
            case LevelRes_Zanth.GarageDecorationUpdateConfig:
                GarageFunc.Instance.UpdateGarageDecorationUpdateConfig(json);
                break;
        }
    }
}
