/*
 * Drives the image manager against a fake network inside a simulated game, to pin down what is
 * shared, what is cached and what counts as a failure. Most tests build a GameWorld with a network
 * that answers from a lambda, start a load on Images, and run frames through world.Until until a
 * callback has stored its result. The number of recorded requests then tells whether an answer
 * came from the server or from memory or disk. A restart in between leaves the files to answer.
 * The last test does the same for background bundles.
 */
namespace Pelvane.Tests;

public class ImageTests
{
    const string Url = "http://content/icon.png";

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so a call after a restart goes to
    /// the instance that is current then.
    /// </summary>
    static LoadImageMgr_Zanth Images => LoadImageMgr_Zanth.InstanceZanth;

    [Fact]
    public void A_picture_comes_once_for_all_who_ask_and_stays_over_restarts()
    {
        // Width and height differ, so a picture with its sides swapped would be noticed below.
        var network = new FakeNetwork(_ => FakeNetwork.Reply(Shipping.Picture(7, 5)));
        using var world = new GameWorld(o => o with { Network = network });
        var got = new List<(Texture, int)>();
        var asker = new SceneObject("list");
        asker.Add<LoadImageHelper_Zanth>().StartRoutine(Images.LoadImage_Zanth(Url, (_, _) => Assert.Fail("its object is gone")));
        // The first asker is gone before the picture arrives. Its callback must not run, yet the
        // two later requests for the same address must still be served.
        asker.Destroy();
        Images.LoadImage(Url, (texture, mark) => got.Add((texture, mark)), index: 1);
        Images.LoadImage(Url, (texture, mark) => got.Add((texture, mark)), index: 2);
        world.Until(() => got.Count == 2);
        Assert.Same(got[0].Item1, got[1].Item1);
        Assert.Equal([1, 2], got.Select(static g => g.Item2));
        Images.LoadImage(Url, (texture, mark) => got.Add((texture, mark)));
        // No frame runs between the call and this check, so the callback must have run inside
        // LoadImage itself.
        Assert.Equal(3, got.Count); // from memory at once
        Assert.Same(Images.GetSprite(Url), Images.GetSprite(Url));

        // The callbacks can run before the file is written, so the test waits for the path and
        // does not expect it at once.
        world.Until(() => Images.GetPersistentFilePath(Url) != "");
        Assert.Equal(0, world.Errors);
        Assert.Null(Texture.Decode(File.ReadAllBytes(Images.GetPersistentFilePath(Url)))); // encrypted
        world.Restart();
        Sprite? sprite = null;
        Images.StartRoutine(Images.LoadSprite(Url, (made, _) => sprite = made));
        world.Until(() => sprite != null);
        // Still one request after the restart, so the sprite was made from the file on disk.
        Assert.Equal((7, 5, 1), (sprite!.Width, sprite.Height, network.Requests.Count));

        Images.ClearTexture(Url);
        // Clearing destroys the texture in memory but leaves the file, from which the next line
        // reads the width of 7 again.
        Assert.False(sprite.Texture.IsAlive());
        Assert.Equal(7, Images.LoadImageLoacl_Zanth(Url)!.Width);
    }

    [Fact]
    public void Queued_pictures_come_one_after_another_and_a_missing_one_holds_nobody_up()
    {
        // A single byte is no picture, so the second of the three queued loads fails.
        var network = new FakeNetwork(r => FakeNetwork.Reply(r.RequestUri!.AbsolutePath == "/broken" ? [1] : Shipping.Picture()));
        using var world = new GameWorld(o => o with { Network = network });
        var helper = new SceneObject("list").Add<LoadImageHelper_Zanth>();
        var got = new List<string>();
        foreach (string name in (string[])["a", "broken", "b"])
            helper.LoadImage_Zanth("http://content/" + name, 0, pro: null, () => got.Add(name));
        world.Frame();
        // All three were queued, but after one frame just the first has been sent: the next one
        // waits until the one before is over.
        Assert.Single(network.Requests);
        // Two and not three, because a failed load does not run its callback. That b arrives shows
        // the queue moved on after the failure.
        world.Until(() => got.Count == 2);
        Assert.Equal(["a", "b"], got);

        helper.LoadImage_Zanth("http://content/c", 0, pro: null, () => got.Add("c")); // after the queue was empty
        world.Until(() => got.Count == 3);
    }

    [Fact]
    public void What_is_no_picture_is_a_failure_and_not_kept()
    {
        // The lambda below reads this variable at each request, so setting it to false later
        // repairs the server without a new world.
        bool isBroken = true;
        using var world = new GameWorld(o =>
            o with
            {
                Network = new FakeNetwork(_ => FakeNetwork.Reply(isBroken ? "<html>"u8.ToArray() : Shipping.Picture())),
            }
        );
        (bool, Texture?)? end = null;
        void Ask(string url)
        {
            // Null stands for "not finished". Without this reset the wait would end at once with
            // the answer of the previous call.
            end = null;
            Images.StartRoutine(Images.TryLoadImage(url, texture => end = (texture != null, texture)));
            world.Until(() => end != null);
        }
        Ask(Url);
        Assert.Equal((false, null), end);
        // An empty path means that no file is kept for the address.
        Assert.Equal("", Images.GetPersistentFilePath(Url));
        // An address with _encry has its body decrypted, as a later test shows. Bytes that do not
        // decrypt to a picture must still reach the callback as a failure.
        Ask("http://content/secret_encry.png");
        Assert.Equal((false, null), end);
        Ask("file:///etc/hostname");
        Assert.Equal((false, null), end);

        isBroken = false;
        Ask(Url);
        Assert.True(end!.Value.Item1);

        // A cache file that was damaged later is downloaded again.
        File.WriteAllText(Images.GetPersistentFilePath(Url), "damaged");
        // The restart drops the texture in memory, so that the damaged file is what the next load
        // meets first.
        world.Restart();
        Ask(Url);
        Assert.True(end!.Value.Item1);
    }

    [Fact]
    public void A_plain_download_neither_reads_nor_fills_the_caches()
    {
        // Captured by the network's lambda and replaced twice below, so the size of a result tells
        // which answer it came from.
        byte[] served = Shipping.Picture(width: 5);
        using var world = new GameWorld(o => o with { Network = new FakeNetwork(_ => FakeNetwork.Reply(served)) });
        (bool, int?) Download()
        {
            (bool, int?)? end = null;
            Images.StartRoutine(Images.DownloadImage_Zanth(Url, (succeeded, texture) => end = (succeeded, texture?.Width)));
            world.Until(() => end != null);
            return end!.Value;
        }
        Assert.Equal((true, 5), Download());
        Assert.Null(Images.GetSprite(Url));
        Assert.Equal("", Images.GetPersistentFilePath(Url));

        Images.LoadImage(Url, loadEnd: null);
        world.Until(() => Images.GetSprite(Url) != null);
        // The caches now hold the picture of width 5. A download that read them would give 5 and
        // not the 8 that is served from here on.
        served = Shipping.Picture(width: 8);
        Assert.Equal((true, 8), Download());
        served = "<html>"u8.ToArray();
        Assert.Equal((false, null), Download());
        // Neither the newer picture nor the failed download has replaced the cached one.
        Assert.Equal(5, Images.GetSprite(Url)!.Texture.Width);
    }

    [Fact]
    public void An_encrypted_picture_is_read_with_the_key_of_the_build()
    {
        using var cipher = System.Security.Cryptography.Aes.Create();
        // The key's bytes come first and the IV's after them, as one hex text. With the default
        // 256-bit key that is 32 + 16 bytes, or 96 digits. It must be set before the picture is
        // loaded.
        Zanth.Common.ServerDef_Zanth.ContentKey = Convert.ToHexString([.. cipher.Key, .. cipher.IV]);
        using var world = new GameWorld(o =>
            o with
            {
                Network = new FakeNetwork(_ => FakeNetwork.Reply(cipher.EncryptCbc(Shipping.Picture(9, 9), cipher.IV))),
            }
        );
        Texture? got = null;
        Images.LoadImage("http://content/secret_encry.png", (texture, _) => got = texture);
        world.Until(() => got != null);
        Assert.Equal(9, got!.Width);
    }

    [Fact]
    public void A_background_bundle_is_fetched_once_and_the_one_before_closes()
    {
        // The bundle is packed to a file just to get its bytes, which the fake network then
        // serves.
        string file = Path.GetTempFileName();
        Shipping.WriteBundle(file, ("prefab_main_bg", AssetKind.Text, "felt"u8.ToArray()));
        byte[] bytes = File.ReadAllBytes(file);
        File.Delete(file);
        var network = new FakeNetwork(r => FakeNetwork.Reply(r.RequestUri!.AbsolutePath == "/broken" ? [1] : bytes));
        using var world = new GameWorld(o => o with { Network = network });
        Bundle Get(string url)
        {
            Bundle? got = null;
            Images.LoadAbRes(url, bundle => got = bundle);
            // Either the bundle was handed over within the call, or the address is reported as
            // downloading; never both or neither.
            Assert.Equal(got == null, Images.CheckIsDownloading_Zanth(url));
            world.Until(() => got != null);
            return got!;
        }
        var first = Get("http://content/a");
        Images.UpdateBgRes_Zanth(first);
        // Handing over the current bundle again must not close it, since the next line still reads
        // an asset from it.
        Images.UpdateBgRes_Zanth(Get("http://content/a"));
        // The bundle's entry has no extension, so the lookup has to ignore the ".prefab".
        var felt = Images.GetBgSprite_Zanth<TextAsset>("prefab_main_bg.prefab");
        Assert.Equal("felt", felt!.Text);
        Images.UpdateBgRes_Zanth(Get("http://content/b"));
        // Moving to b closes the bundle of a, but an asset that was already loaded from it lives
        // on.
        Assert.Equal((false, true), (first.IsAlive(), felt.IsAlive()));
        Assert.Equal(2, network.Requests.Count);

        bool isCalled = false;
        Images.LoadAbRes("http://content/broken", _ => isCalled = true);
        world.Until(() => !Images.CheckIsDownloading_Zanth("http://content/broken"));
        // Two more frames give a late callback the chance to show itself.
        world.Frame(2);
        Assert.False(isCalled);
        Assert.False(File.Exists(Images.GetBundlePath("http://content/broken")));
        // The bundle of a was closed above, so a new object is opened from its file. The third
        // request counted below was the broken one.
        Assert.NotSame(first, Get("http://content/a")); // its file is still here
        Assert.Equal(3, network.Requests.Count);
    }
}
