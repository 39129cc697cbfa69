using Garage;
using Garage.UI;
using Zanth;
using Zanth.Common;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Bench;

/// <summary>Throws the die of the real panel without a window, with each stake in turn, and lets every throw come to rest.</summary>
static class DiceThrows
{
    /// <summary>Fair weights exceed this chi-square value, with five degrees of freedom, in one run of 10,000.</summary>
    const double ChiSquareLimit = 25.7;
    const int FramesPerThrow = 6;

    static int Gems => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem);

    public static int Run(int throws)
    {
        using var game = new WindowlessGame();
        RandomUtility.SetSeed(Random.Shared.Next());
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 100_000_000);
        var panel = (GarageDicePanel)UIKit.OpenPanel(UICfg.GarageDicePanel);
        var tiers = GarageFunc.Instance.DiceData.Values.ToList();

        double[] expected = new double[6];
        int[] seen = new int[6];
        int wrong = 0;
        for (int i = 0; i < throws; i++)
        {
            // Four throws with each stake take it through all four clips.
            var tier = tiers[i / 4 % tiers.Count];
            int before = Gems;
            panel.SetBetButton(tiers.IndexOf(tier));
            panel.TryRollDice();
            for (int frame = 0; frame < FramesPerThrow; frame++)
            {
                game.Time.Pass(Clock.MaxStepSeconds);
                Engine.Frame();
            }
            int paid = Gems - before;
            bool liesFlat = DiceMesh.RestingHeight(panel.dice.body.Transform.Rotation) < DiceMesh.Half + .0001f;
            if (!liesFlat || panel.dice.TopText != $"{paid}")
                wrong++;
            seen[Array.IndexOf(tier.num, paid)]++;
            for (int face = 0; face < expected.Length; face++)
                expected[face] += (double)tier.weight[face] / tier.weight.Sum();
        }

        double chiSquare = seen.Zip(expected, static (count, mean) => (count - mean) * (count - mean) / mean).Sum();
        Console.WriteLine($"Faces    {string.Join(' ', seen)}\nExpected {string.Join(' ', expected.Select(static mean => $"{mean:F0}"))}");
        Console.WriteLine($"Chi-square {chiSquare:F1} (limit {ChiSquareLimit}); {wrong} of {throws} throws did not rest on the paid face");
        return wrong == 0 && chiSquare <= ChiSquareLimit ? 0 : 1;
    }
}
