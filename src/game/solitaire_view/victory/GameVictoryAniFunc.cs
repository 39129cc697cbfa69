/*
 * Keeps a saved queue of animation numbers and turns its head into parsed data. GetOneAnimData
 * loads the queue, refills it in random order once it is empty, saves the remainder and passes the
 * number to Read, which fetches and parses the JSON file.
 */
namespace Zanth;

/// <summary>Chooses the victory animations, so that each plays once before any repeats.</summary>
public sealed class GameVictoryAniFunc
{
    const string File = "config/actionConfig/{0}.json";

    public static GameVictoryAniFunc instance { get; } = new();

    GameVictoryAniFunc() { }

    /// <summary>Returns the next animation's data; null when its file is missing or unreadable.</summary>
    public GameVictoryAniData? GetOneAnimData()
    {
        List<int> shows = [3, 5, 6, 11, 12, 13];
        var left = GameStorageTool.LoadJson(DataKeyConst.GAME_VICTORY_ANI_LIST, shows);
        if (left.Count == 0)
            left = Shuffle(shows);
        int next = left[0];
        // The shortened queue is saved before the file is read, so a number whose file fails to
        // load is still used up.
        GameStorageTool.SaveJson(DataKeyConst.GAME_VICTORY_ANI_LIST, left[1..]);
        return Read(next);
    }

    /// <summary>
    /// The number picks the file; the animType inside it decides which animation plays.
    /// </summary>
    public GameVictoryAniData? Read(int number)
    {
        string path = string.Format(File, number);
        try
        {
            var file =
                ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>(path, AssetBundleRes.ConfigAb)
                ?? throw new FileNotFoundException("there is no such file");
            return ConfigFunc.Read<GameVictoryAniData>(file.Text);
        }
        catch (Exception e)
        {
            Log.Error($"{path}: the show is left out", e);
            return null;
        }
    }

    public List<int> Shuffle(List<int> list)
    {
        RandomUtility.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));
        return list;
    }
}
