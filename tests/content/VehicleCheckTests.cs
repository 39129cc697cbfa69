using static Pelvane.Tests.SmallVehicle;

namespace Pelvane.Tests;

public sealed class VehicleCheckTests
{
    [Fact]
    public void ASoundVehicleGetsWhatItUsesOfTheStockAndKeepsItsOwn()
    {
        using var content = Folder();
        Assert.Empty(content.Errors());
        Assert.NotNull(content.Load<Sprite>(Own + "texture/colorIcon/red"));
        Assert.NotNull(content.Load<TextAsset>(Own + "config/color"));
        Assert.Equal(16, content.Load<Texture>(Own + "texture/modelIcon/lid").Width);
        Assert.Null(content.Load<Sprite>(Own + "texture/stepIcon/unused"));
        Assert.Null(content.Load<Sprite>(Stock + "texture/stepIcon/tool"));
    }

    [Theory]
    // These cases are mistakes in the vehicle table's row.
    [InlineData(Fleet, "\"id\": 1", "\"id\": 2", Fleet, 1, "vehicles are numbered without gaps")]
    [InlineData(Fleet, "[[1], [2]", "[[1]", Fleet, 2, "step 2 stands in no group")]
    [InlineData(Fleet, "[[1], [2]", "[[1, 2], [2]", Fleet, 2, "step 2 stands in two groups")]
    [InlineData(Fleet, "[[1], [2]", "[[1, 9], [2]", Fleet, 2, "there is no step 9")]
    [InlineData(Fleet, "[[1], [2]", "[[1, 5, 6, 7, 8], [2]", Fleet, 2, "a group has 1 to 4 steps")]
    [InlineData(Fleet, "[3], [4]", "[3, 4]", Fleet, 2, "the last group is the delivery alone")]
    [InlineData(Fleet, "Cost\": [1, ", "Cost\": [", Fleet, 3, "3 prices for 4 steps")]
    [InlineData(Fleet, "Cost\": [1, ", "Cost\": [7, ", Fleet, 3, "Global has no wrench_cost_level_7")]
    [InlineData(Fleet, "Area\": [1, ", "Area\": [", Fleet, 4, "a camera area is 9 or 10 numbers")]
    [InlineData("configs/TruckSequence.json", "[1]", "[1, 2]", "configs/TruckSequence.json", 1, "there is no vehicle 2")]
    // These cases are mistakes in the steps.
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
    [InlineData(
        Stock + "config/color.json",
        "\"rgb\": [9, ",
        "\"rgb\": [",
        Stock + "config/color.json",
        1,
        "\"rgb\" is at least red, green and blue"
    )]
    // These cases are mistakes in parts and clips.
    [InlineData(Parts, "\"lid\"", "\"cap\"", Parts, 2, "there is no picture \"texture/modelIcon/cap\"")]
    [InlineData(Parts, "[]", "[\"3\"]", Parts, 2, "the template has no part 3")]
    [InlineData(Parts, "uninstallAni", "installAni", Steps, 1, "part 1 is taken off, but has no \"uninstallAni\"")]
    [InlineData(Parts, "\"off\"", "\"away\"", Parts, 1, "the vehicle's ClipPlayer has no clip \"away\"")]
    [InlineData(Template, "2_lid", "3_lid", Steps, 2, "the template has no part 2")]
    [InlineData(Template, "1_lidOld", "1_lid", Template, 1, "clip off moves \"1_lidOld\", which the vehicle does not have")]
    [InlineData(Own + "animation/off.xml", "clang", "bang", Template, 1, "there is no sound \"bang\"")]
    // These cases are mistakes in the order of the steps.
    [InlineData(Fleet, "[2], [3]", "[2, 3]", Steps, 3, "none of these parts is sure to be there")]
    [InlineData(Template, " active=\"false\"", "", Steps, 2, "part 2 is to be fitted, but is there already")]
    [InlineData(Template, "\"1_lidOld\"", "\"1_lidOld\" active=\"false\"", Steps, 1, "part 1 is to go, but may not be there")]
    // These cases are mistakes in materials.
    [InlineData(
        Template,
        "</Truck>",
        "<MeshRenderer name=\"5_sill\" materials=\"common/rust\" /></Truck>",
        Template,
        1,
        "5_sill is still worn when the vehicle is finished"
    )]
    [InlineData(Steps, "\"choice\"", "\"operate\": [\"0\", \"1000\", \"fog\"], \"choice\"", Steps, 3, "the template has no effect \"fog\"")]
    // These cases are mistakes in stories.
    [InlineData(Fleet, "hello", "bye", Fleet, 1, "there is no story \"bye\"")]
    [InlineData(Story, "june", "july", Story, 2, "there is no role \"july\"")]
    [InlineData(Story, "word", "gone", Story, 2, "there is no text \"gone\"")]
    [InlineData("configs/role.json", "june.png", "july.png", "configs/role.json", 1, "there is no picture \"common/july.png\"")]
    public void EachSlipIsToldWithItsPlace(string file, string right, string wrong, string blamed, int line, string what)
    {
        using var content = Folder();
        content.Change(file, right, wrong);
        Assert.Contains(content.Errors(), error => error.StartsWith($"{blamed}({line}): error: {what}"));
    }
}
