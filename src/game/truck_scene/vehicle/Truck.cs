namespace Zanth.Game;

// OUTLINE
public sealed partial class Truck : Component
{
    [Optional] public Transform? carBodyRoot;
    [Optional] public Clip? ani_deliverCameraAni;
    [Runtime] public int TruckId { get; private set; }
    public void InitTruck(int truckId) => TruckId = truckId;
    public void InitTruck(TruckPerVehicleData data) => TruckId = data.truckId;
    public void RefreshViewByParam(int stepId, int selectIndex, string chooseId, bool needAni, int customValue) { }
    public void CancelStepPreView() { }
    public void RestoreTruckCurView() { }
    public void OnlyTruckEnter(Action? callBack) { }
    public void OnlyShowStory(Action? callBack = null) { }
    public void PlayDeliverAni() { }
}
