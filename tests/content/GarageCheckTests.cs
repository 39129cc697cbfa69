namespace Pelvane.Tests;

public sealed class GarageCheckTests
{
    const string Points = "GarageConfig",
        Decorations = "GarageDecorationConfig",
        Prices = "GarageDecorationUpdateConfig",
        Gears = "GarageSkinActivityConfig",
        Dice = "DiceConfig";

    /// <summary>The rows of a sound garage with two points.</summary>
    static readonly Dictionary<string, string> tables = new()
    {
        [Points] = """ "1": { "id": 1 }, "2": { "id": 2, "prePoint": [1] } """,
        [Decorations] = """
            "100": { "id": 100, "point": [1], "icon": "garage_1/icon.png", "type": 1, "materialGroup": "garage_1/walls" },
            "101": { "id": 101, "point": [1], "icon": "garage_1/icon.png", "prefab": "garage_2/sofa" },
            "200": { "id": 200, "point": [2], "icon": "garage_1/icon.png", "prefab": "garage_1/crate" },
            "201": { "id": 201, "point": [2], "icon": "garage_1/icon.png", "prefab": "garage_2/sofa", "rewardUnlock": true }
            """,
        [Prices] = """ "101": { "id": 101, "decorationCoin": 80 } """,
        [Gears] = """ "1": { "unLockDecroationGears": 1, "rewardDecorationList": [201] }, "2": { "unLockDecroationGears": 2 } """,
        ["GarageCameraConfig"] = """ "100": {}, "101": {}, "200": {}, "201": {} """,
        ["GaragePointCameraConfig"] = """ "1": {}, "2": {} """,
        [Dice] = $$""" "1": { "bet": 5, {{string.Join(", ", "123456".Select(n => $"\"side{n}Num\": {n}, \"side{n}Weight\": 1"))}} } """,
    };

    static string Table(string rows) => $$"""{ "version": "1.0.0", "data": { {{rows}} } }""";

    static ContentFolder Folder() =>
        new([
            .. tables.Select(static table => ($"configs/{table.Key}.json", Table(table.Value))),
            ("configs/AbConfig.json", Table(""" "garage_2.ab": { "url": "{CDN_URL}" } """)),
            ("garage_1/icon.svg", ContentFolder.Square),
            ("garage_1/walls.xml", "<Object />"),
            ("garage_1/crate.xml", "<Object />"),
            ("garage_2/sofa.xml", "<Object />"),
        ]);

    [Fact]
    public void A_sound_garage_builds_and_its_fetched_bundle_is_served_instead_of_shipped()
    {
        using var content = Folder();
        Assert.Empty(content.Errors());
        string served = Assert.Single(Directory.GetFiles(content.Target, "garage_2.ab", SearchOption.AllDirectories));
        Assert.Equal("downloads", Path.GetFileName(Path.GetDirectoryName(served)));
    }

    [Theory]
    [InlineData(Points, "\"2\":", "\"3\":", "point 3 follows a gap")]
    [InlineData(Points, "\"id\": 1", "\"prePoint\": [2]", "point 2 can never be unlocked")]
    [InlineData(Decorations, "200", "202", "point 2 has no free decoration 200")]
    [InlineData(Decorations, "101", "102", "the decorations of point 1 have a gap")]
    [InlineData(Decorations, "icon.png", "gone.png", "icon: there is no asset")]
    [InlineData(Decorations, "garage_2/sofa", "", "prefab: there is no asset")]
    [InlineData(Decorations, "walls", "wall", "materialGroup: there is no asset")]
    [InlineData(Decorations, "garage_1/crate", "garage_2/sofa", "is needed offline")]
    [InlineData(Prices, "101", "201", "decoration 101 has no price")]
    [InlineData(Prices, "80", "201", "gems for opening the garage pay for no decoration")]
    [InlineData(Gears, "[201]", "[]", "decoration 201 cannot be bought, and no gear gives it")]
    [InlineData(Gears, "Gears\": 2", "Gears\": 3", "only 2 can be had")]
    [InlineData("GarageCameraConfig", "\"101\": {},", "", "decoration 101 has no pose")]
    [InlineData("GaragePointCameraConfig", "\"1\": {},", "", "point 1 has no pose")]
    [InlineData(Dice, "side3Weight\": 1", "side3Weight\": 0", "six weights above 0")]
    [InlineData(Dice, "side1Num\": 1", "side1Num\": 9", "the faces of tier 1 must rise")]
    public void A_mistake_in_a_table_is_named(string table, string right, string wrong, string message)
    {
        using var content = Folder();
        content.Write($"configs/{table}.json", Table(tables[table].Replace(right, wrong)));
        Assert.Contains(content.Errors(), error => error.Contains(message));
    }
}
