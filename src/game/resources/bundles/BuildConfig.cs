namespace AssetBundles.Runtime.CustomAssetBundle
{
    public static class BuildConfig
    {
        /// <summary>
        /// Compares three-part versions. Returns 0 for equal strings and for parts that are not numbers, 1 when the first is newer, and
        /// else 2. So 2 is also the result for versions with fewer parts, and for equal numbers that are written differently.
        /// </summary>
        public static int CheckIsNewVersion(string versionA, string versionB) =>
            versionA == versionB ? 0 : CompareNumbers(versionA, versionB);

        internal static int CompareNumbers(string versionA, string versionB)
        {
            if (versionA.Split('.') is not [_, _, _, ..] a || versionB.Split('.') is not [_, _, _, ..] b)
                return 2;
            try
            {
                return
                    (int.Parse(a[0]), int.Parse(a[1]), int.Parse(a[2])).CompareTo((int.Parse(b[0]), int.Parse(b[1]), int.Parse(b[2]))) > 0
                    ? 1
                    : 2;
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                Log.Error($"parse version error. versionA: {versionA} versionB: {versionB}\n {e.Message}\n{e.StackTrace}");
                return 0;
            }
        }
    }
}

namespace GameFramework.Runtime.Kits.ResKit.AssetBundle
{
    public static class BuildConfig
    {
        /// <summary>
        /// Compares versions as the bundle loader's BuildConfig does, but ignores the folder prefix "klondike_full/" in the second.
        /// </summary>
        [Unused]
        public static int CheckIsNewVersion(string versionA, string versionB) =>
            versionA == versionB
                ? 0
                : AssetBundles.Runtime.CustomAssetBundle.BuildConfig.CompareNumbers(versionA, versionB.Replace("klondike_full/", ""));
    }
}
