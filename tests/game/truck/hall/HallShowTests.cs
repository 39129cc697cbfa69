/*
 * Holds the hall's animations to rules that must be true while they run, not only when they are
 * over. Three tests put assertions inside the condition given to RunUntil, so that they are
 * checked each time the condition is asked until the animation ends. The others set something off,
 * let the game run on and then look at what is shown. The tests choose their starting point
 * through Own or Work, which set the player's progress before the hall is entered.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests what must hold in every frame of the hall's animations, with the real vehicles.</summary>
public sealed class HallShowTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_vehicle_comes_in_through_the_open_door_and_it_is_shut_behind_it(int truckId)
    {
        // Both are measured in the turntable's space: the doorway is the plane at Z = -5.6, and a
        // vehicle may reach 2.5 to either side of X = 0.
        const float wall = -5.6f,
            halfWidth = 2.5f;
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var (room, door) = (Hall.truckRoot!.turntable.Transform, Hall.truckRoot.door.Transform);
        var meshes = Hall.CurTruck!.Parts.All.SelectMany(static part => part.GetAllInChildren<MeshRenderer>()).ToList();
        int framesInDoor = 0;
        bool stands = false;

        Hall.CurTruck.OnlyTruckEnter(() => stands = true);
        game.RunUntil(() =>
        {
            // Takes every 20th vertex, of the coarse mesh where there is one, which keeps each
            // check cheap: 1000 vertices give 50 points. Only points between Z = -5.7 and -5.5
            // count as being in the doorway.
            var inDoor = meshes
                .SelectMany(static one =>
                    (one.Coarse ?? one.Mesh!)
                        .Vertices.ToArray()
                        .Where(static (_, i) => i % 20 == 0)
                        .Select(corner => one.Transform.ToWorldPoint(corner.Position))
                )
                .Select(room.ToLocalPoint)
                .Where(static at => MathF.Abs(at.Z - wall) < .1f)
                .ToList();
            // The door's local Y is the height of the opening, with 0 for shut. With the door at
            // 3, a point at 2.9 passes and one at 3.1 fails.
            Assert.All(
                inDoor,
                at =>
                    Assert.True(MathF.Abs(at.X) < halfWidth && at.Y < door.LocalPosition.Y, $"{at} with the door at {door.LocalPosition.Y}")
            );
            // The check above passes on an empty list, so this count has to prove that the vehicle
            // was seen in the doorway at all.
            if (inDoor.Count > 0)
                framesInDoor++;
            return stands;
        });
        game.Frame(2);
        Assert.NotEqual(0, framesInDoor);
        Assert.Equal(Vector3.Zero, door.LocalPosition);
    }

    /// <param name="step">The first vehicle's step 19 has a story, and step 1 has none.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(19, true)]
    public void The_buttons_come_back_after_a_step_and_its_story(int step, bool hasStory)
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        game.RunUntilHallIsBack();
        // No real refit is played: the buttons are hidden and the end of the step is reported by
        // hand, so that what follows depends on the step's number alone.
        Panel.SwitchBtnView(false);
        Panel.EndRefit(step);
        game.Run(2);
        Assert.Equal((hasStory, !hasStory), (Shows("StoryPanel"), Panel.normalAreaGo.ActiveSelf));
        if (hasStory)
            game.Tap("StoryPanel/btn_skip");
        game.RunUntil(static () => Panel.normalAreaGo.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(7), InlineData(17)]
    public void Who_hurries_through_a_story_with_enter_presses_nothing_behind_it(int framesBetween)
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        game.RunUntilHallIsBack();
        Panel.SwitchBtnView(false);
        Panel.EndRefit(19);
        game.Run(2);
        // Rounds that end with the story on screen do not count. Enter is therefore pressed
        // through the whole story, however long, and the loop ends only after eight rounds without
        // it, when a stray press could reach the buttons behind.
        for (int after = 0; after < 8; after += Shows("StoryPanel") ? 0 : 1)
        {
            game.Hand.Key(Key.Enter);
            game.Frame(framesBetween);
        }
        game.Run(2);
        Assert.True(Panel.normalAreaGo.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_old_part_does_not_come_back_between_the_preview_and_the_fitting(bool hasLookedAround)
    {
        const string oldGrille = "30";
        using var game = new HallGame(static () => Work(1, stepsLeft: 18));
        game.Tap("refitBtn");
        game.Tap("row_1/btn_refit");
        game.RunUntilReady("ConfirmButton");
        if (hasLookedAround)
            game.Hand.Drag(new(500, 1100), new(700, 1100));
        var truck = Hall.CurTruck!;

        game.Tap("ConfirmButton");
        // The refit must have begun by now, or the loop below would end at its first check and
        // prove next to nothing.
        Assert.True(truck.IsRefitting);
        game.RunUntil(() =>
        {
            Assert.False(truck.Parts.Find(oldGrille)!.ActiveSelf);
            return !truck.IsRefitting;
        });
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void An_old_part_is_gone_when_the_camera_arrives_for_the_new_one()
    {
        const int horn = 13;
        using var game = new HallGame(static () => Work(1, stepsLeft: 8));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        var old = truck.Parts.Find("50")!;
        // The part has to be there beforehand, or its absence later would say nothing.
        Assert.True(old.ActiveSelf);

        // Completes the step directly, without the list or a preview, so the refit's own animation
        // has to do without the old part from its start.
        Career.Commands.CompleteCurTruckStepDebugCommand(horn, 0, 0);
        game.RunUntil(() =>
        {
            Assert.False(old.ActiveSelf);
            return !truck.IsRefitting;
        });
    }

    [Fact]
    public void The_refit_lists_words_have_their_size_from_the_first_frame_on()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 20));
        game.RunUntilHallIsBack();
        // It opens in the middle of a frame, before the first layout.
        Engine.MainThread.Run(static () => UIKit.OpenPanel(UICfg.TruckNewRefitPanel, UILevel.Truck, uiData: new TruckNewRefitPanelData()));
        // Just one frame is run, so a size that is put right only in a later frame fails.
        game.Frame();
        var word = UIKit.GetPanel(UICfg.TruckNewRefitPanel)!.Object.GetInChildren<TruckRefitPanelContentItem>()!.text_deed;
        // An empty word could match its block without any layout having been done.
        Assert.NotEqual("", word.Value);
        Assert.Equal(word.Size, word.Block.Size);
    }
}
