using Pelvane.Content;

namespace Pelvane.Tests;

public sealed class VehicleCheckTests
{
    const string Region = "configs/TruckRegion.json", Own = "truckAsset/truck_1/", Stock = "truckAsset/truck_N/";
    const string Steps = Own + "config/step.json", Parts = Own + "config/part.json", Story = Own + "config/story.json", Template = Own + "prefab/truck.xml";

    /// <summary>A vehicle whose lid is taken off, replaced and painted.</summary>
    static readonly Dictionary<string, string> sound = new()
    {
        [Region] = """
            { "version": "1.0.0", "data": { "1": { "id": 1, "name": "word", "storyId": "hello",
              "truckstep": [[1], [2], [3], [4]],
              "stepCost": [1, 1, 1, 1],
              "cameraArea": [1, 1, 1, 1, 1, 1, 1, 1, 1], "cameraWaitData": [1, 1, 1, 1, 1, 1], "texRenderParam": [1, 1, 1, 1, 1, 1, 1] } } }
            """,
        ["configs/TruckSequence.json"] = """{ "version": "1.0.0", "data": { "1": { "canSelectTruckId": [1] } } }""",
        ["configs/Global.json"] = """{ "version": "1.0.0", "data": { "wrench_cost_level_1": { "value": 5 } } }""",
        ["configs/role.json"] = """{ "version": "1.0.0", "data": { "june": { "nameKey": "word", "avatarPath": "common/june.png" } } }""",
        ["texts/all.json"] = """{ "word": { "en": "7" } }""",
        [Steps] = """
            { "1": { "buildid": 1, "type": 3, "stepIconName": "tool", "relateModel": ["1"], "audioName": "clang" },
              "2": { "buildid": 2, "type": 1, "stepIconName": "tool", "relateModel": ["2"], "cameraData": [2, 2, 2, 2, 2, 2] },
              "3": { "buildid": 3, "type": 5, "stepIconName": "tool", "choice": ["red"], "relateModel": ["2"], "cameraData": [3, 3, 3, 3, 3, 3] },
              "4": { "buildid": 4, "type": 8, "stepIconName": "tool" } }
            """,
        [Own + "config/stepInfo.json"] = """
            { "data": { "1": { "name": "word", "shortName": "word" }, "2": { "name": "word", "shortName": "word" },
              "3": { "name": "word", "shortName": "word" }, "4": { "shortName": "word", "name": "word" } } }
            """,
        [Parts] = """
            { "1": { "uninstallAni": "off" },
              "2": { "iconName": "lid", "childModel": [] } }
            """,
        [Story] = """
            { "data": { "hello": { "storyData": [
              ["june", "1", "word"]] } } }
            """,
        [Template] = $"""
            <Truck space="world" ani_deliverCameraAni="{Own}animation/enter">
              <With type="ClipPlayer" clips="{Own}animation/enter {Own}animation/deliverAni {Own}animation/off" />
              <Object name="1_lidOld" />
              <Object name="2_lid" active="false" />
            </Truck>
            """,
        [Own + "animation/off.xml"] = """<Clip><Track object="1_lidOld" property="y" keys="0=0 1=1" /><Event at="0" call="PlaySound" value="clang" /></Clip>""",
        [Stock + "animation/enter.xml"] = "<Clip />",
        [Stock + "animation/deliverAni.xml"] = "<Clip />",
        [Stock + "config/color.json"] = """{ "red": { "iconName": "red", "rgb": [9, 0, 0], "effectRgb": [9, 0, 0] } }""",
        [Stock + "texture/stepIcon/tool.svg"] = ContentFolder.Square,
        [Stock + "texture/stepIcon/unused.svg"] = ContentFolder.Square,
        [Stock + "texture/colorIcon/red.svg"] = ContentFolder.Square,
        [Stock + "texture/modelIcon/lid.svg"] = ContentFolder.Square,
        [Own + "texture/modelIcon/lid.svg"] = ContentFolder.Square.Replace("\"8\"", "\"16\""),
        ["common/june.svg"] = ContentFolder.Square,
    };

    static ContentFolder Vehicle() => new([.. sound.Select(static file => (file.Key, file.Value))]);

    static string[] Errors(ContentFolder content) =>
        [.. content.Build(batches: new Batch("sounds", "clang", static () => [new("common/sound/truck/clang", AssetKind.Sound, [])]))!.Where(static problem => !problem.Contains("warning"))];

    [Fact]
    public void ASoundVehicleGetsWhatItUsesOfTheStockAndKeepsItsOwn()
    {
        using var content = Vehicle();
        Assert.Empty(Errors(content));
        Assert.NotNull(content.Load<Sprite>(Own + "texture/colorIcon/red"));
        Assert.NotNull(content.Load<TextAsset>(Own + "config/color"));
        Assert.Equal(16, content.Load<Texture>(Own + "texture/modelIcon/lid").Width);
        Assert.Null(content.Load<Sprite>(Own + "texture/stepIcon/unused"));
        Assert.Null(content.Load<Sprite>(Stock + "texture/stepIcon/tool"));
    }

    [Theory]
    // the row
    [InlineData(Region, "\"id\": 1", "\"id\": 2", Region, 1, "vehicles are numbered without gaps")]
    [InlineData(Region, "[[1], [2]", "[[1]", Region, 2, "step 2 stands in no group")]
    [InlineData(Region, "[[1], [2]", "[[1, 2], [2]", Region, 2, "step 2 stands in two groups")]
    [InlineData(Region, "[[1], [2]", "[[1, 9], [2]", Region, 2, "there is no step 9")]
    [InlineData(Region, "[[1], [2]", "[[1, 5, 6, 7, 8], [2]", Region, 2, "a group has 1 to 4 steps")]
    [InlineData(Region, "[3], [4]", "[3, 4]", Region, 2, "the last group is the delivery alone")]
    [InlineData(Region, "Cost\": [1, ", "Cost\": [", Region, 3, "3 prices for 4 steps")]
    [InlineData(Region, "Cost\": [1, ", "Cost\": [7, ", Region, 3, "Global has no wrench_cost_level_7")]
    [InlineData(Region, "Area\": [1, ", "Area\": [", Region, 4, "a camera area is 9 or 10 numbers")]
    [InlineData("configs/TruckSequence.json", "[1]", "[1, 2]", "configs/TruckSequence.json", 1, "there is no vehicle 2")]
    // steps
    [InlineData(Steps, "\"buildid\": 3", "\"buildid\": 5", Steps, 3, "steps are numbered without gaps: this one is 3")]
    [InlineData(Steps, "\"type\": 5", "\"type\": 16", Steps, 3, "there is no kind of step \"16\"")]
    [InlineData(Steps, "\"type\": 5", "\"type\": 8", Steps, 3, "the last step is the delivery, and no other")]
    [InlineData(Steps, "\"type\": 8", "\"type\": 4", Steps, 4, "the last step is the delivery, and no other")]
    [InlineData(Steps, "\"type\": 5", "\"type\": 13", Steps, 3, "there is no lacquer \"red\"")]
    [InlineData(Steps, "\"type\": 5", "\"type\": 15", Steps, 3, "the vehicle's ClipPlayer has no clip \"red\"")]
    [InlineData(Steps, "\"audioName\"", "\"audio\"", Steps, 1, "Could not find member 'audio'")]
    [InlineData(Steps, "clang", "bang", Steps, 1, "there is no sound \"bang\"")]
    [InlineData(Steps, ", \"cameraData\": [2, 2, 2, 2, 2, 2]", "", Steps, 2, "a camera pose is 6 numbers")]
    [InlineData(Steps, "[\"red\"]", "[]", Steps, 3, "there is nothing to choose from")]
    [InlineData(Steps, "[\"red\"]", "[\"red\", \"blue\"]", Steps, 3, "there is no \"blue\" in color.json")]
    [InlineData(Steps, "\"tool\" }", "\"key\" }", Steps, 4, "there is no picture \"texture/stepIcon/key\"")]
    [InlineData(Own + "config/stepInfo.json", "\"4\"", "\"5\"", Steps, 4, "step 4 has no row in stepInfo")]
    [InlineData(Own + "config/stepInfo.json", "\"word\" } }", "\"gone\" } }", Own + "config/stepInfo.json", 2, "there is no text \"gone\"")]
    [InlineData(Stock + "config/color.json", "\"rgb\": [9, ", "\"rgb\": [", Stock + "config/color.json", 1, "\"rgb\" is at least red, green and blue")]
    // parts and clips
    [InlineData(Parts, "\"lid\"", "\"cap\"", Parts, 2, "there is no picture \"texture/modelIcon/cap\"")]
    [InlineData(Parts, "[]", "[\"3\"]", Parts, 2, "the template has no part 3")]
    [InlineData(Parts, "uninstallAni", "installAni", Steps, 1, "part 1 is taken off, but has no \"uninstallAni\"")]
    [InlineData(Parts, "\"off\"", "\"away\"", Parts, 1, "the vehicle's ClipPlayer has no clip \"away\"")]
    [InlineData(Template, "2_lid", "3_lid", Steps, 2, "the template has no part 2")]
    [InlineData(Template, "1_lidOld", "1_lid", Template, 1, "clip off moves \"1_lidOld\", which the vehicle does not have")]
    [InlineData(Own + "animation/off.xml", "clang", "bang", Template, 1, "there is no sound \"bang\"")]
    // the order
    [InlineData(Region, "[2], [3]", "[2, 3]", Steps, 3, "none of these parts is sure to be there")]
    [InlineData(Template, " active=\"false\"", "", Steps, 2, "part 2 is to be fitted, but is there already")]
    [InlineData(Template, "\"1_lidOld\"", "\"1_lidOld\" active=\"false\"", Steps, 1, "part 1 is to go, but may not be there")]
    // stories
    [InlineData(Region, "hello", "bye", Region, 1, "there is no story \"bye\"")]
    [InlineData(Story, "june", "july", Story, 2, "there is no role \"july\"")]
    [InlineData(Story, "word", "gone", Story, 2, "there is no text \"gone\"")]
    [InlineData("configs/role.json", "june.png", "july.png", "configs/role.json", 1, "there is no picture \"common/july.png\"")]
    public void EachSlipIsToldWithItsPlace(string file, string right, string wrong, string blamed, int line, string what)
    {
        using var content = Vehicle();
        content.Write(file, sound[file].Replace(right, wrong));
        Assert.Contains(Errors(content), error => error.StartsWith($"{blamed}({line}): error: {what}"));
    }
}
