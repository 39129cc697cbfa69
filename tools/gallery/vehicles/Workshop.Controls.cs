/*
 * Lets keys and robot commands drive the same workshop methods, so both act on the same record and
 * previewed option. A handled key prints the caption afterwards, while a command returns it as its
 * answer. Listen is meant to be called once, since a second call would add a second key handler
 * and each press would act twice.
 */
using System.Globalization;
using Zanth;

namespace Pelvane.Gallery;

sealed partial class Workshop
{
    /// <summary>Registers the workshop's keyboard shortcuts and robot commands.</summary>
    public void Listen()
    {
        Engine.Input.KeyDown += press =>
        {
            switch (press.Key)
            {
                case Key.Space:
                    Apply();
                    break;
                case Key.Right:
                    GoTo(Beside(1));
                    break;
                case Key.Left:
                    GoTo(Beside(-1));
                    break;
                // Without options the key falls through to default, which also keeps the remainder
                // below from dividing by zero. With 3 options, 2 is followed by 0.
                case Key.Down when Options > 0:
                    Preview((tried + 1) % Options);
                    break;
                case Key.Up:
                    TakeBack();
                    break;
                case Key.Tab:
                    // Vehicle ids run from 1 to the count: of 5 vehicles, 4 leads to 5 and 5 back
                    // to 1.
                    Show(record.truckId % Content.GetTotalTruckCount() + 1);
                    break;
                case Key.A:
                    Turn(-15);
                    break;
                case Key.D:
                    Turn(15);
                    break;
                case Key.E:
                    Enter();
                    break;
                case Key.Home:
                    Rest();
                    break;
                default:
                    // Returns instead of breaking, so other keys print no caption.
                    return;
            }
            Console.WriteLine(Caption);
        };
        Word("vehicle", words => Show(Number(words)));
        Word("step", words => GoTo(Number(words)));
        Word("preview", words => Preview(Number(words)));
        Word("apply", _ => Apply());
        Word("back", _ => TakeBack());
        Word("enter", _ => Enter());
        Word("rest", _ => Rest());
        Word("look", words => Look(Pose(words)));

        void Word(string word, Action<string> act) =>
            Robot.Commands[word] = words =>
            {
                // Runs before Caption is read, so the answer describes the new state.
                act(words);
                return Caption;
            };
        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
        static TruckCameraData Pose(string words) =>
            TruckCameraData.Of([.. words.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)])
            ?? throw new FormatException("a camera pose is 6 numbers");
        // Clamping keeps the first and last step in place at the ends, where GoTo still cancels a
        // preview.
        int Beside(int places) => Steps[Math.Clamp(Array.IndexOf(Steps, Next) + places, 0, Steps.Length - 1)].buildid;
    }

    static void Turn(float degrees)
    {
        var pose = Manager.GetCurTruckSceneCameraParamData();
        Look(pose with { cameraTargetRotationY = pose.cameraTargetRotationY + degrees });
    }
}
