/*
 * Checks how options are split into two rows and scaled, first by the geometry for 1 to 12 options
 * and then by exact values.
 */
namespace Pelvane.Tests;

public sealed class OptionRowsTests
{
    [Fact]
    public void Options_neither_overlap_nor_leave_the_screen()
    {
        const float Cell = 230,
            Tile = 204;
        for (int count = 1; count <= 12; count++)
        {
            var rows = OptionRows.Of(count);
            Assert.InRange(rows.Upper, count - rows.Upper, count);
            // An empty lower row passes by itself. Twelve options give 230 - 66 = 164 per place
            // against tiles of 204 * .7 = 142.8, and a row 5 * 164 + 142.8 = 962.8 wide.
            foreach (var (inRow, spacing) in new[] { (rows.Upper, rows.UpperSpacing), (count - rows.Upper, rows.LowerSpacing) })
                Assert.True(
                    Cell + spacing > Tile * rows.Scale && (inRow - 1) * (Cell + spacing) + Tile * rows.Scale < Screen.Reference.X,
                    $"{count} options"
                );
        }
    }

    [Theory]
    [InlineData(5, 3, 95, 150, 1)]
    [InlineData(7, 4, -5, 95, .92f)]
    [InlineData(10, 5, -20, -20, .92f)]
    [InlineData(12, 6, -66, -66, .7f)]
    public void The_shorter_row_stands_wider_apart(int count, int upper, float upperSpacing, float lowerSpacing, float scale) =>
        Assert.Equal(new(upper, upperSpacing, lowerSpacing, scale), OptionRows.Of(count));
}
