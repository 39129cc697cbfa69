/*
 * Tests Property, which tells its listeners about changes, and how bindings end. Listeners record
 * what they hear, so repeated or missing calls show up in the result.
 */
namespace Pelvane.Tests;

public class PropertyTests
{
    [Fact]
    public void It_tells_real_changes_the_first_assignment_and_every_null()
    {
        var heard = new List<object?>();
        var number = new Property<float>(0);
        number.Bind(value => heard.Add(value));
        // The first 0 is told although it equals the start value. After that -0 counts as equal to
        // 0 and NaN as equal to NaN, so each is passed over.
        foreach (float value in (float[])[0, -0f, float.NaN, float.NaN, 2])
            number.Value = value;
        Assert.Equal([0f, float.NaN, 2f], heard);

        heard.Clear();
        var text = new Property<string?>("a");
        text.Bind(heard.Add);
        foreach (string? value in (string?[])["a", "a", null, null])
            text.Value = value;
        Assert.Equal(["a", null, null], heard);
    }

    [Fact]
    public void A_callback_bound_twice_runs_twice_until_one_binding_ends()
    {
        int sum = 0;
        void Add(int value) => sum += value;
        var number = new Property<int>(10);
        var first = number.BindWithInitialValue(Add);
        Assert.Equal(10, sum);
        number.Bind(Add);
        number.Value = 1;
        Assert.Equal(12, sum);
        first.Dispose();
        // A second Dispose must not end the other binding of the same callback: 12 + 2 = 14.
        first.Dispose();
        number.Value = 2;
        Assert.Equal(14, sum);
        number.UnBindAll();
        number.Value = 3;
        Assert.Equal((14, 3), (sum, number.Value));
    }
}
