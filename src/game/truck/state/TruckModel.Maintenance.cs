namespace Zanth;

// This part removes saved progress. It is for maintenance: nothing in the game calls it.
public sealed partial class TruckModel
{
    /// <summary>Deletes the saved progress of all vehicles. What is in memory stays until the next start, except the current vehicle.</summary>
    [Unused]
    public void Clean()
    {
        Engine.Preferences.Delete(DataKeyConst.TruckTruckIndex);
        Engine.Preferences.Delete(DataKeyConst.TruckTruckDatas);
        NewClean();
    }

    /// <summary>Deletes the saved progress, but keeps its oldest format and the current vehicle's id.</summary>
    public void NewClean()
    {
        Engine.Preferences.Delete(DataKeyConst.IsTruckTransiting);
        Engine.Preferences.Delete(DataKeyConst.TruckModelTruckPerVehicleDatasDic);
        Engine.Preferences.Delete(DataKeyConst.TruckModelTruckAssetUrlDic);
        LoadData();
    }

    /// <summary>Deletes the oldest format of the progress.</summary>
    [Unused]
    public void ClearOldData()
    {
        TruckDatas.Clear();
        GameStorageTool.SaveJson(DataKeyConst.TruckTruckDatas, TruckDatas);
    }

    /// <summary>Forgets every vehicle but the first.</summary>
    [Unused]
    public void RefreshDataByCheckTruckRes()
    {
        for (int id = 2; id <= TruckFunc.Instance.GetTotalTruckCount(); id++)
        {
            TruckPerVehicleDatasDic.Remove(id);
            TruckAssetUrlDic.Remove(id);
            truckIdToStoryActiveMap.Remove(id);
        }
        Save();
        GameStorageTool.SaveJson(DataKeyConst.TruckIdToStoryActiveMap, truckIdToStoryActiveMap);
    }
}
