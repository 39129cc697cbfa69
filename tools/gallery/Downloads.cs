using AssetBundles.Runtime.CustomAssetBundle;
using Tovak.Common;
using Zanth;
using Zanth.ResLoad;

namespace Pelvane.Gallery;

/// <summary>The gallery has no server, so this class installs the downloadable bundles before it starts.</summary>
static class Downloads
{
    static string Folder => Path.Combine(Engine.Folders.Shipped, "downloads");

    public static void Install()
    {
        var model = GameArchitecture.Interface.GetModel<TruckModel>();
        foreach (var vehicle in TruckFunc.Instance.TruckRegionListData.Where(static row => row.abUrl != ""))
        {
            string bundle = TruckFunc.GetTruckAssetBundleName(vehicle.id);
            Copy(bundle, AssetBundleUtility.GetPersistentDataPath(bundle));
            model.TruckAssetUrlDic[vehicle.id] = "";
        }
        foreach (string bundle in Directory.GetFiles(Folder, "garage_*.ab").Select(static file => Path.GetFileName(file)))
            Copy(bundle, AssetBundleUtility.GetPersistentDataPath(bundle));
        foreach (string url in TruckFunc.Instance.GetAllTruckAvatarUrl())
            Copy(url.Split("/downloads/")[1], LoadImageMgr_Zanth.InstanceZanth.GetImagePath(url));
    }

    static void Copy(string download, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Copy(Path.Combine(Folder, download), file, overwrite: true);
    }
}
