namespace Pelvane;

/// <summary>Keeps the garage's tables up to date, and leads back to it after a restart.</summary>
sealed class GaragePlugin : IConfigListener, IHallPage, ICanSendEvent
{
    int editedPoint;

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

    public string PagePanel => UICfg.GarageMainPanel;

    public void NotePlace() => editedPoint = GarageManager.InstanceZanth?.EditedPoint ?? 0;

    public void ReopenPage(TruckMainPanel hall)
    {
        if (!GarageDataQuery.InstanceZanth.IsGarageUnlock())
            return;
        this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.Garage));
        if (editedPoint != 0)
            GarageManager.InstanceZanth?.EditOnArrival(editedPoint);
    }
}
