namespace Zanth;

public sealed partial class TruckDataController
{
    /// <summary>Takes over a config that the server has delivered. Configs that do not concern vehicles are ignored.</summary>
    public void UpdateTruckConfigDataCommand(string fileName, string text)
    {
        switch (fileName)
        {
            case LevelRes_Zanth.UserGroup:
                Content.RefreshTruckSequence();
                break;
            case LevelRes_Zanth.TruckRegion:
                Content.RefreshTruckRegion(text);
                this.SendEvent(new TruckRegionRefreshEvent());
                break;
            case LevelRes_Zanth.TruckListAvatar or nameof(TruckListAvatarConfig):
                Content.RefreshTruckListAvatar(text);
                break;
            case StoryFunc.Stories or StoryFunc.Roles:
                StoryFunc.instance.RefreshConfigData();
                break;
        }
    }
}
