/*
 * Checks how tables are read from shipped text, and the helpers this rests on: the parsers for
 * cells, the list pool, BetterList and ByteReader. The table tests ship tab-separated text in
 * built-in.ab, load it through a DaoBase or TableDataManager, and compare the rows found through
 * the indexes. Bad input is mixed in with good, so each test also shows which parts are skipped,
 * kept as empty or turned into null. The helpers are tested directly on short texts.
 */
using Game.Table.Utils;

namespace Pelvane.Tests;

public class TableTests
{
    /// <summary>A table of the actors that is indexed in every way.</summary>
    sealed class Actors : DaoBase<TableActor>
    {
        protected override string GetFileName() => "Actors";

        /// <summary>
        /// The key is the name and not the id, because the ids in this test repeat.
        /// </summary>
        protected override void AddPrimaryIndex(TableActor row) => CachePrimary[row.name!] = row;

        protected override void AddOneIndex(TableActor row) => Add(CacheOneIndex, row.picpath!, row);

        /// <summary>
        /// Both parts go through GetUnionKey, so that GetByTwoIndex("1", "red") arrives at the same
        /// key.
        /// </summary>
        protected override void AddTwoIndex(TableActor row) => Add(CacheTwoIndex, GetUnionKey($"{row.id}", row.picpath!), row);

        /// <summary>
        /// Rows that share a key stay in the order of the file, which the expected lists below rely
        /// on.
        /// </summary>
        static void Add(Dictionary<string, List<TableActor>> index, string key, TableActor row)
        {
            if (!index.TryGetValue(key, out var rows))
                index[key] = rows = [];
            rows.Add(row);
        }
    }

    [Fact]
    public void Rows_are_found_by_name_and_by_one_or_two_shared_keys_after_every_load()
    {
        using var world = new GameWorld();
        world.Ship("built-in.ab", ("table_csv/Actors", "1\n2\n3\n4\n5\n1\tMia\tred\n1\tTom\tred\n2\tEve\tred\n2\tIda\tblue"));
        var actors = new Actors();
        actors.LoadData();
        // The second load must empty the indexes first. Otherwise "red" would give Mia, Tom and
        // Eve twice.
        actors.LoadData();
        Assert.Equal(2, actors.GetById("Ida")!.id);
        Assert.Equal(["Mia", "Tom", "Eve"], actors.GetByOneIndex("red").Select(static a => a.name));
        Assert.Equal(["Mia", "Tom"], actors.GetByTwoIndex("1", "red").Select(static a => a.name));
        // A missing shared key gives an empty list, while a missing primary key gives null.
        Assert.Empty(actors.GetByOneIndex(7));
        Assert.Null(actors.GetById("nobody"));
    }

    [Fact]
    public void A_list_that_is_parsed_again_returns_its_old_groups_to_the_pool()
    {
        using var world = new GameWorld();
        var groups = new List<List<int>>();
        // The comma parts the groups and the bar their numbers, so this gives [1, 2] and [3].
        StrParser.ParseStrToIntListList("1|2,3", ',', '|', groups, getUseListPool: true);
        var old = groups[1];
        StrParser.ParseStrToIntListList("4|x|5", ',', '|', groups, getUseListPool: true);
        Assert.Equal(
            [
                [4, 5],
            ],
            groups
        );
        // The second parse releases both old groups before it takes one. The pool hands out the
        // list released last, which is the former groups[1].
        Assert.Same(old, groups[0]);

        ListPool.Release(old);
        // Releasing a list twice is reported as one error, and the list must not enter the pool a
        // second time. If it did, the two Get calls below would return the same object.
        ListPool.Release(old);
        Assert.Equal(1, world.Errors);
        Assert.NotSame(Game.Table.Utils.ListPool<int>.Get(), Game.Table.Utils.ListPool<int>.Get());
        // The pool held two lists, the former [1, 2] and the one just released. Both are taken
        // now, so two are active and none is left.
        Assert.Equal((2, 0), (ObjectPoolInfo.pCountActive, ObjectPoolInfo.pCountInactive));
    }

    [Fact]
    public void Values_in_one_cell_are_converted()
    {
        // A part that is no number becomes 0 and keeps its place, unlike in StrParser, which
        // leaves it out.
        Assert.Equal([1.5f, 0, 2], DaoBase<TableActor>.ParseData<float>("1.5&&x&&2"));
        Assert.Equal([7, -2], DaoBase<TableActor>.ParseData<int>("7&&-2"));
    }

    [Fact]
    public void Rows_start_after_five_lines_and_a_bad_one_is_left_out()
    {
        using var world = new GameWorld();
        // A full row of 17 cells. The cells with bars hold lists, some with an empty or unreadable
        // part, and the 13th cell is empty.
        string step = "1\t2\t3\tbumper\t4\ta||b|\t.5\t1\t2\t1|x|2.5\t60\t1||2\t\thorn\ticon\tstory\t7";
        // Line ends of both kinds are mixed. Among the actors one id is no number and one row
        // lacks a cell. The second truck step loses its last cell, and the third gets id 9 and one
        // cell too many.
        world.Ship(
            "built-in.ab",
            ("table_csv/TableActor", "1\r\n2\r\n3\r\n4\r\n5\r\n7\tMia\tcommon/mia\r\n7\tTom\t\r\nx\tnobody\t\n8\ttoo short"),
            ("table_csv/TableTruckStep", $"1\n2\n3\n4\n5\n{step}\n{step[..^2]}\n9{step[1..]}\tignored"),
            ("table_csv/TableTruckRegion", "1\n2\n3\n4\n5"),
            ("table_csv/TableDialog", "1\n2\n3\n4\n5\n3\t1|0|hello,2|1|bye,")
        );
        TableDataManager.Init();

        Assert.Equal(["Mia", "Tom"], TableDataManager.GetAll<TableActor>()!.Select(static a => a.name));
        // Both rows with id 7 stay in the full list, but the later one answers for the id. Its
        // empty picture cell is read as null.
        var tom = TableDataManager.GetById<TableActor>(7)!;
        Assert.Equal(("Tom", null), (tom.name, tom.picpath));
        Assert.Equal(3, world.Errors);

        // The row that is one cell short is left out, and the surplus cell of the last row does no
        // harm.
        Assert.Equal([1, 9], TableDataManager.GetAll<TableTruckStep>()!.Select(static s => s.buildid));
        var bumper = TableDataManager.GetById<TableTruckStep>(1)!;
        // An empty part in the middle of a text list is kept, but the bar at the end adds nothing.
        Assert.Equal(["a", "", "b"], bumper.operate);
        // In lists of numbers, parts that are empty or unreadable are dropped, so "1|x|2.5" gives
        // two values.
        Assert.Equal([1, 2.5f], bumper.camerarotation);
        Assert.Equal([1, 2], bumper.modelposID);
        Assert.Null(bumper.auxiliaryNumber);
        Assert.Equal((.5f, "story", 7), (bumper.cameraheigh, bumper.StoryID, bumper.vibration));

        // A table with nothing but its five heading lines is empty, not null.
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

    /// <summary>
    /// The commas give four parts. "3|x|4" loses its x, "|" stays as an empty group, and the empty
    /// part after the last comma gives no group.
    /// </summary>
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

    /// <summary>
    /// Runs the same random steps on a BetterList and on an ordinary List, which serves as the
    /// model, and compares them after each step.
    /// </summary>
    [Fact]
    public void The_pooled_list_holds_what_an_ordinary_list_holds()
    {
        // A fixed seed repeats the same steps in each run, so a failure can be reproduced.
        var random = new Random(7);
        List<int> expected = [];
        BetterList<int> list = [];
        for (int i = 0; i < 2000; i++)
        {
            // The upper bound is exclusive, so the index runs from -1 to Count + 1 and also covers
            // places outside the list on both sides.
            int value = random.Next(50),
                index = random.Next(-1, expected.Count + 2);
            bool isInside = index >= 0 && index < expected.Count;
            switch (random.Next(6))
            {
                case 0:
                    list.Add(value);
                    expected.Add(value);
                    break;
                case 1:
                    list.Insert(index, value);
                    // An index outside the list makes Insert append, where the ordinary list might
                    // throw.
                    expected.Insert(isInside ? index : expected.Count, value);
                    break;
                case 2:
                    list.RemoveAt(index);
                    // RemoveAt outside the list does nothing.
                    if (isInside)
                        expected.RemoveAt(index);
                    break;
                case 3:
                    Assert.Equal(expected.Remove(value), list.Remove(value));
                    break;
                case 4 when isInside:
                    // Skips one item of the source and takes two, so value + 1 and value + 2 go
                    // in.
                    list.InsertRange(index, 1, [value, value + 1, value + 2, value + 3], 2);
                    expected.InsertRange(index, [value + 1, value + 2]);
                    break;
                case 5 when i % 50 == 0:
                    Assert.Equal(expected, list.ToArray());
                    break;
            }
            Assert.Equal(expected, list);
        }
        // The comparison looks at the tens only, so 41 and 47 count as equal. OrderBy is stable,
        // so the list's own sort must keep the order of equal items too.
        list.Sort((left, right) => left / 10 - right / 10);
        Assert.Equal(expected.OrderBy(static number => number / 10), list);
        for (int i = 0; i < 4; i++) // The array grows on the way.
        {
            // The expected result is copied before the call, because the list is both source and
            // target. Four doublings make it 16 times as long.
            expected = [.. list, .. list];
            list.AddRange(list);
            Assert.Equal(expected, list);
        }
        // InsertRange is stricter than Insert: a place beyond the end throws.
        Assert.Throws<ArgumentOutOfRangeException>(() => list.InsertRange(list.size + 1, [1]));
    }

    [Fact]
    public void Texts_with_keys_and_with_commas_are_read()
    {
        // The comment, the empty line and the line without "=" are skipped, and blanks around key
        // and value are cut. The backslash and n in the file become a real line break.
        Assert.Equal(
            new Dictionary<string, string> { ["a"] = "1", ["b"] = "x\ny" },
            new ByteReader("// note\r\n\r\na = 1\nb=x\\ny\nc"u8.ToArray()).ReadDictionary()
        );
        // Within quotes a doubled quote stands for one, and commas and line breaks belong to the
        // text. The second row thus covers three lines, and the end of the data gives null.
        var reader = new ByteReader("x,\"a,\"\"b\"\"\",c\n\"two\n\nlines\",\"\"\n"u8.ToArray());
        Assert.Equal(["x", "a,\"b\"", "c"], reader.ReadCSV());
        Assert.Equal(["two\n\nlines", ""], reader.ReadCSV());
        Assert.Null(reader.ReadCSV());
    }
}
