using Pelvane.Content;

namespace Pelvane.Tests;

/// <summary>This fixture is a content folder with one valid vehicle, whose lid is removed, replaced and painted.</summary>
static class SmallVehicle
{
    public const string Fleet = "configs/TruckRegion.json",
        Own = "truckAsset/truck_1/",
        Stock = "truckAsset/truck_N/";
    public const string Steps = Own + "config/step.json",
        Parts = Own + "config/part.json",
        Story = Own + "config/story.json",
        Template = Own + "prefab/truck.xml";

    static readonly Dictionary<string, string> files = new()
    {
        [Fleet] = """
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
        [Own + "animation/off.xml"] =
            """<Clip><Track object="1_lidOld" property="y" keys="0=0 1=1" /><Event at="0" call="PlaySound" value="clang" /></Clip>""",
        [Stock + "animation/enter.xml"] = "<Clip />",
        [Stock + "animation/deliverAni.xml"] = "<Clip />",
        [Stock + "config/color.json"] = """{ "red": { "iconName": "red", "rgb": [9, 0, 0], "effectRgb": [9, 0, 0] } }""",
        [Stock + "texture/stepIcon/tool.svg"] = ContentFolder.Square,
        [Stock + "texture/stepIcon/unused.svg"] = ContentFolder.Square,
        [Stock + "texture/colorIcon/red.svg"] = ContentFolder.Square,
        [Stock + "texture/modelIcon/lid.svg"] = ContentFolder.Square,
        [Own + "texture/modelIcon/lid.svg"] = ContentFolder.Square.Replace("\"8\"", "\"16\""),
        ["common/rust.json"] = """{ "shader": "Vehicle", "values": { "_Wear": 1 } }""",
        ["common/june.svg"] = ContentFolder.Square,
    };

    public static ContentFolder Folder() => new([.. files.Select(static file => (file.Key, file.Value))]);

    public static void Change(this ContentFolder content, string file, string words, string others) =>
        content.Write(file, files[file].Replace(words, others));

    /// <summary>Builds the content together with the vehicle's sound and returns the errors.</summary>
    public static string[] Errors(this ContentFolder content) =>
        [
            .. content
                .Build(batches: new Batch("sounds", "clang", static () => [new("common/sound/truck/clang", AssetKind.Sound, [])]))!
                .Where(static problem => !problem.Contains("warning")),
        ];
}
