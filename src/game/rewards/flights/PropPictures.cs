/*
 * Looks up a prop's configured resource path and loads its sprite, giving null when no path is
 * set.
 */
namespace Zanth.Common;

static class PropPictures
{
    public static Sprite? Of(GamePropId id) =>
        AppGameConfig_Zanth.GetPropDetail_Zanth(id).Res is { } path
            ? ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(path)
            : null;
}
