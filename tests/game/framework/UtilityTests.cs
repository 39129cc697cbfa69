/*
 * Checks small helpers on their own: weighted and plain random picks, text functions, turning
 * towards a point on the ground, and copying a component that holds a map.
 */
namespace Pelvane.Tests;

public class UtilityTests
{
    [Fact]
    public void Chance_follows_the_weights()
    {
        using var game = new GameWorld();
        // The seed makes the draws repeatable. Weights 3 and 1 give the first index about 3000 of
        // 4000 draws, and weight 0 gives none.
        RandomUtility.SetSeed(1);
        int[] drawn = new int[3];
        for (int i = 0; i < 4000; i++)
            drawn[new[] { 3, 0, 1 }.GetRandomByWeight()]++;
        Assert.InRange(drawn[0], 2850, 3150);
        Assert.Equal(0, drawn[1]);
        Assert.Equal(-1, new[] { 0, 0 }.GetRandomByWeight());
        // Picks do not repeat, so three out of three give each number once, and two out of one
        // must throw.
        Assert.Equal([1, 2, 3], new[] { 1, 2, 3 }.GetRandom(3).Order());
        Assert.ThrowsAny<Exception>(() => new[] { 1 }.GetRandom(2));
    }

    [Fact]
    public void Texts_are_split_joined_and_named()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", StringUtil_Zanth.MD5Encrypt_Zanth("abc"));
        Assert.Equal("a%20%2Bb", StringUtil_Zanth.MyEscapeURL_Zanth("a +b"));
        // XOR with the same key undoes itself, so one method serves both ways.
        Assert.Equal("Kläx", StringUtil_Zanth.XorEncrypt_Zanth(StringUtil_Zanth.XorEncrypt_Zanth("Kläx", "key"), "key"));
        Assert.Equal([1, 2, 30], StringUtil_Zanth.GetSplitStr("1.2.30", "."));
        Assert.Throws<FormatException>(() => StringUtil_Zanth.GetSplitStr("1..2", "."));
        Assert.Equal(
            "a : 1 2 \nb : x\nc : \n",
            new Dictionary<string, object?>
            {
                ["a"] = new List<int> { 1, 2 },
                ["b"] = "x",
                ["c"] = null,
            }.ToDebugString()
        );
    }

    [Fact]
    public void Looking_at_a_point_of_the_ground_turns_upright()
    {
        using var world = new TestWorld();
        var t = new SceneObject("truck").Transform;
        t.Position = new(1, 5, 1);
        // The point is x and z on the ground: from (1, 1) to (3, 1) is straight along x, a turn of
        // 90 degrees. The height of 5 plays no part.
        t.LookAt2D(new(3, 1));
        Assert.InRange(t.WorldAngles.Y, 89.9f, 90.1f);
        // This point lies right below the truck and gives no direction, so the old turn must stay.
        t.LookAt2D(new(1, 1));
        Assert.InRange(t.WorldAngles.Y, 89.9f, 90.1f);
    }

    sealed class Shelf : Component
    {
        public ExDictionary<string, SceneObject> parts = [];
    }

    [Fact]
    public void A_copied_map_leads_to_the_copied_parts_in_their_order()
    {
        using var world = new TestWorld();
        var truck = new SceneObject("truck");
        var (door, wheel, hood) = (
            new SceneObject("door", truck.Transform),
            new SceneObject("wheel", truck.Transform),
            new SceneObject("hood", truck.Transform)
        );
        truck.Add<Shelf>().parts = new() { ["door"] = door, ["wheel"] = wheel };
        // Removing before adding matters: a plain Dictionary would put "hood" into the freed slot
        // and list it before "wheel".
        truck.Get<Shelf>()!.parts.Remove("door");
        truck.Get<Shelf>()!.parts.Add("hood", hood);
        var copy = truck.Instantiate();
        Assert.Equal(["wheel", "hood"], copy.Get<Shelf>()!.parts.Keys);
        // The copied map must point at the copy's own child, not at the original's.
        Assert.Same(copy.Transform.Find("hood")!.Object, copy.Get<Shelf>()!.parts["hood"]);
    }
}
