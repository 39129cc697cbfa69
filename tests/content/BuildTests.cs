/*
 * Checks what the content build makes of a folder of sources, above all when it runs again after a
 * change. Each test fills its own ContentFolder with pairs of path and text and builds it; tests
 * then edit or delete sources, build again and compare the output. They rest on two meanings of
 * Build's answer: null says that there was nothing to do, while a list, even an empty one, says
 * that the build ran and holds the problems it found.
 */
using System.Security.Cryptography;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

public sealed class BuildTests
{
    [Fact]
    public void OnlyWhatChangedIsDrawnAgain()
    {
        using var content = new ContentFolder(
            ("a/one.svg", ContentFolder.Square),
            ("a/two.svg", ContentFolder.Square.Replace("c00", "0c0")),
            ("b/three.svg", ContentFolder.Square.Replace("c00", "00c"))
        );
        content.Build();
        var before = Files(content.Work, "pieces");
        content.Write("a/two.svg", ContentFolder.Square.Replace("c00", "cc0"));
        content.Build();
        var after = Files(content.Work, "pieces");
        // Three pictures give three pieces. A fourth would mean that the outdated piece of a/two
        // had stayed beside its replacement.
        Assert.Equal(3, after.Count);
        Assert.Single(after.Except(before));
        Assert.Equal(0xcc, content.Load<Texture>("a/two").Pixels!.GetPixel(4, 4).Green);
    }

    [Fact]
    public void NothingToDoIsSeenAtOnceAndDamageIsNot()
    {
        using var content = new ContentFolder(("a/one.svg", ContentFolder.Square), ("a/texts.json", "{}"));
        Assert.NotNull(content.Build());
        Assert.Null(content.Build());

        string bundle = Path.Combine(content.Target, "AssetBundles", "a.ab");
        byte[] whole = File.ReadAllBytes(bundle);
        // The sources stay as they are, so the damaged bundle is all that can make the next build
        // run.
        File.WriteAllBytes(bundle, whole[..^10]);
        Assert.Throws<InvalidDataException>(() => Bundle.Open("a.ab", bundle));
        Assert.NotNull(content.Build());
        // The same sources must give the same bytes, so nothing that differs between builds, such
        // as the time, may get into a bundle.
        Assert.Equal(whole, File.ReadAllBytes(bundle));
    }

    [Fact]
    public void AnErrorIsToldUntilItIsMended()
    {
        using var content = new ContentFolder(("a/p.xml", "<Image sprite=\"b/square\" />"));
        Assert.Single(content.Build()!);
        // Nothing was edited since the last build, yet the answer must not be null. Sources with
        // an error do not count as done, or a second run would hide the error.
        Assert.Single(content.Build()!);
        // p.xml itself stays unchanged. It has to be checked again because the picture that it
        // names has appeared.
        content.Write("b/square.svg", ContentFolder.Square);
        Assert.Empty(content.Build()!);
        Assert.Contains("\"a.ab\":[\"b.ab\"]", content.Load<TextAsset>("AssetBundleManifest", "Android").Text);
    }

    [Fact]
    public void WhatLostItsSourceGoes()
    {
        using var content = new ContentFolder(("a/one.json", "{}"), ("b/two.json", "{}"), ("configs/C.json", "{ \"version\": \"1.0.0\" }"));
        content.Build();
        content.Delete("b/two.json");
        content.Delete("configs/C.json");
        content.Build();
        // b/two.json was the last source in its folder, so b.ab goes with it. Ordinal order puts
        // the capital of "Android" before "a.ab" in every culture.
        Assert.Equal(
            ["Android", "a.ab", "built-in.ab", "language.ab"],
            Files(content.Target, "AssetBundles").Select(static f => f.Name).Order(StringComparer.Ordinal)
        );
        Assert.Equal(["configVersion.json"], Files(content.Target, "config").Select(static f => f.Name));
    }

    [Fact]
    public void WhatAnEarlierBuildLeftDoesNotPassForContent()
    {
        using var content = new ContentFolder(("a/p.xml", "<Image sprite=\"b/square\" />"), ("b/square.svg", ContentFolder.Square));
        Assert.Empty(content.Build()!);
        // The first build has already made output from this picture. If the check looked there
        // instead of at the sources, the reference in p.xml would still seem to be met.
        content.Delete("b/square.svg");
        Assert.Single(content.Build()!);
    }

    [Fact]
    public void AFetchedVehicleLiesWithTheServerAndItsRowFollowsIt()
    {
        const string Part = "truckAsset/truck_1/texture/part.svg",
            Picture = "truckAsset/truck_1/texture/trucklistIcon/doing.svg";
        using var content = SmallVehicle.Folder();
        content.Change(SmallVehicle.Fleet, "\"id\": 1,", "\"id\": 1, \"abUrl\": \"{CDN_URL}\",");
        content.Write(Part, ContentFolder.Square);
        content.Write(Picture, ContentFolder.Square);
        content.Write("truckAsset/truck_1/p.xml", "<Image sprite=\"truckAsset/truck_1/texture/part\" />");
        var first = Published();
        Assert.DoesNotContain(Files(content.Target, "AssetBundles"), static f => f.Name.Contains("truck"));
        // The bundle is absent from the local folder and from the local version list, but the
        // manifest must still name it, in lower case.
        Assert.Contains("truckasset/truck_1.ab", content.Load<TextAsset>("AssetBundleManifest", "Android").Text);
        Assert.DoesNotContain("truck_1", content.Load<TextAsset>("config/LocalBundleVersion", "built-in.ab").Text);

        content.Write(Part, ContentFolder.Square.Replace("c00", "0c0"));
        var rebuilt = Published();
        Assert.NotEqual(first.Version, rebuilt.Version);
        // A new part changes the bundle and so the version of the config, but the address of the
        // icons must not move with it.
        Assert.Equal(first.Pictures, rebuilt.Pictures);

        content.Write(Picture, ContentFolder.Square.Replace("c00", "00c"));
        Assert.NotEqual(rebuilt.Pictures, Published().Pictures);

        (string Version, string Pictures) Published()
        {
            // No other call in this test builds, so Errors has to bring the output up to date
            // before the files are read.
            Assert.Empty(content.Errors());
            var row = Config("TruckRegion")["data"]!["1"]!;
            byte[] bundle = Served((string)row["abUrl"]!);
            // The row must describe the very file that its address leads to: the MD5 in lower-case
            // hex, and the length in bytes.
            Assert.Equal((Convert.ToHexStringLower(MD5.HashData(bundle)), bundle.Length), ((string)row["abMD5"]!, (int)row["byteSize"]!));
            Assert.NotNull(Texture.Decode(Served(row["listIconUrl"] + "/doing.png")));
            return ((string)Config("configVersion")["klondikeLevels"]!["TruckRegion"]!, (string)row["listIconUrl"]!);
        }

        JObject Config(string name) => JObject.Parse(File.ReadAllText(Path.Combine(content.Target, "config", name + ".json")));
        byte[] Served(string address) => File.ReadAllBytes(address.Replace("{CDN_URL}/static", content.Target));
    }

    [Fact]
    public void PicturesKnowTheirBordersAndDensity()
    {
        using var content = new ContentFolder(
            ("a/one.svg", ContentFolder.Square),
            ("a/two.svg", ContentFolder.Square),
            ("slices.json", """{ "a/one": { "slice": [1, 2, 3, 4], "margin": [0, 0, 0, 1] }, "a/*": { "density": 2 } }""")
        );
        Assert.Empty(content.Build()!);
        var (one, two) = (content.Load<Sprite>("a/one"), content.Load<Sprite>("a/two"));
        Assert.Equal((new Border(1, 2, 3, 4), new Border(0, 0, 0, 1), 1f), (one.Border, one.Margin, one.Density));
        Assert.Equal((4f, 200f), (two.Size.X, two.PixelsPerUnit));
    }

    /// <summary>
    /// Pairs each name with its write time, so that Except also finds a file that was rewritten
    /// under its old name. Files in subfolders are not listed.
    /// </summary>
    static List<(string Name, DateTime Written)> Files(string folder, string inner) =>
        [.. new DirectoryInfo(Path.Combine(folder, inner)).GetFiles().Select(static f => (f.Name, f.LastWriteTimeUtc))];
}
