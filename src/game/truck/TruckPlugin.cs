using Zanth;
using Zanth.Common;

namespace Pelvane;

/// <summary>Keeps the vehicle tables up to date.</summary>
sealed class TruckPlugin : IConfigListener, ICanSendEvent
{
    public void OnConfigUpdated(string name, string json)
    {
        switch (name)
        {
            case LevelRes_Zanth.UserGroup:
                TruckFunc.Instance.RefreshTruckSequence();
                break;
            case LevelRes_Zanth.TruckRegion:
                TruckFunc.Instance.RefreshTruckRegion(json);
                this.SendEvent(new TruckRegionRefreshEvent());
                break;
            case StoryFunc.Stories or StoryFunc.Roles:
                StoryFunc.instance.RefreshConfigData();
                break;
            case LevelRes_Zanth.TruckListAvatar or nameof(TruckListAvatarConfig):
                TruckFunc.Instance.RefreshTruckListAvatar(json);
                break;
        }
    }
}
