using Game.Table;
using Game.Table.Utils;
using Zanth.Localization;

namespace Pelvane.Tests;

public class TableTests
{
    [Fact]
    public void Rows_start_after_five_lines_and_a_bad_one_is_left_out()
    {
        using var world = new GameWorld();
        string step = "1\t2\t3\tbumper\t4\ta||b|\t.5\t1\t2\t1|x|2.5\t60\t1||2\t\thorn\ticon\tstory\t7";
        world.Ship(
            "built-in.ab",
            ("table_csv/TableActor", "1\r\n2\r\n3\r\n4\r\n5\r\n7\tMia\tcommon/mia\r\n7\tTom\t\r\nx\tnobody\t\n8\ttoo short"),
            ("table_csv/TableTruckStep", $"1\n2\n3\n4\n5\n{step}\n{step[..^2]}\n9{step[1..]}\tignored"),
            ("table_csv/TableTruckRegion", "1\n2\n3\n4\n5"),
            ("table_csv/TableDialog", "1\n2\n3\n4\n5\n3\t1|0|hello,2|1|bye,")
        );
        TableDataManager.Init();

        Assert.Equal(["Mia", "Tom"], TableDataManager.GetAll<TableActor>()!.Select(static a => a.name));
        var tom = TableDataManager.GetById<TableActor>(7)!;
        Assert.Equal(("Tom", null), (tom.name, tom.picpath));
        Assert.Equal(3, world.Errors);

        Assert.Equal([1, 9], TableDataManager.GetAll<TableTruckStep>()!.Select(static s => s.buildid));
        var bumper = TableDataManager.GetById<TableTruckStep>(1)!;
        Assert.Equal(["a", "", "b"], bumper.operate);
        Assert.Equal([1, 2.5f], bumper.camerarotation);
        Assert.Equal([1, 2], bumper.modelposID);
        Assert.Null(bumper.auxiliaryNumber);
        Assert.Equal((.5f, "story", 7), (bumper.cameraheigh, bumper.StoryID, bumper.vibration));

        Assert.Empty(TableDataManager.GetAll<TableTruckRegion>()!);
        Assert.Equal(
            [
                ["1", "0", "hello"],
                ["2", "1", "bye"],
            ],
            TableDataManager.GetById<TableDialog>(3)!.dialog
        );
        Assert.Null(TableDataManager.GetById<TableDialog>(99));
        Assert.Equal(4, world.Errors);
    }

    [Fact]
    public void Groups_of_numbers_keep_what_is_a_number() =>
        Assert.Equal(
            [
                [1, 2],
                [3, 4],
                [],
            ],
            StrParser.GetIntListListFromStr("1|2,3|x|4,|,")
        );

    [Fact]
    public void Texts_with_keys_and_with_commas_are_read()
    {
        Assert.Equal(
            new Dictionary<string, string> { ["a"] = "1", ["b"] = "x\ny" },
            new ByteReader("// note\r\n\r\na = 1\nb=x\\ny\nc"u8.ToArray()).ReadDictionary()
        );
        var reader = new ByteReader("x,\"a,\"\"b\"\"\",c\n\"two\n\nlines\",\"\"\n"u8.ToArray());
        Assert.Equal(["x", "a,\"b\"", "c"], reader.ReadCSV());
        Assert.Equal(["two\n\nlines", ""], reader.ReadCSV());
        Assert.Null(reader.ReadCSV());
    }
}
