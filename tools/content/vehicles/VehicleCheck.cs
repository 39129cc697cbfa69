using static Pelvane.Content.VehicleFiles;
using static Zanth.TruckStepType;

namespace Pelvane.Content;

/// <summary>This check finds the mistakes that would leave a refit stuck or a hole in the vehicle.</summary>
/// <param name="assets">The paths of all built assets.</param>
sealed partial class VehicleCheck(VehicleFiles vehicle, IReadOnlySet<string> assets, Func<string, bool> hasText, Problems problems)
{
    const int PoseNumbers = 6;

    /// <summary>A group may have at most as many steps as the refit list has rows.</summary>
    const int LargestGroup = 4;

    /// <summary>Checks everything but the templates, which must be instantiated first: see <see cref="Model"/>.</summary>
    public static VehicleCheck[] Run(
        VehicleFiles[] vehicles,
        SourceFile[] files,
        Piece[] pieces,
        Func<string, bool> hasText,
        Problems problems
    )
    {
        var assets = pieces.Select(static p => p.Path).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var prices = Entry.RowsOf("Global", files, problems);
        VehicleCheck[] checks = [.. vehicles.Select(vehicle => new VehicleCheck(vehicle, assets, hasText, problems))];
        foreach (var (index, check) in checks.Index())
        {
            check.Row(index + 1);
            check.Groups();
            check.Prices(prices);
            check.Steps();
            check.Surfaces();
            check.Stories();
        }
        foreach (
            var offered in Entry
                .RowsOf("TruckSequence", files, problems)
                .Rows.SelectMany(static place => place.Row["canSelectTruckId"].Items)
        )
            if (offered.Number < 1 || offered.Number > vehicles.Length)
                problems.Error(offered.File, offered.Line, $"there is no vehicle {offered.Text}");
        return checks;
    }

    void Demand(bool holds, Entry at, string what)
    {
        if (!holds)
            problems.Error(at.File, at.Line, what);
    }

    void DemandText(Entry key) => Demand(hasText(key.Text), key, $"there is no text \"{key.Text}\"");

    void DemandPose(Entry pose) => Demand(pose.Items.Length == PoseNumbers, pose, $"a camera pose is {PoseNumbers} numbers");

    void Row(int id)
    {
        var row = vehicle.Row;
        Demand(row["id"].Number == id && vehicle.Id == $"{id}", row, $"vehicles are numbered without gaps: this one is {id}");
        Demand(vehicle.Template != null, row, $"there is no {vehicle.Folder}prefab/truck.xml");
        DemandText(row["name"]);
        DemandPose(row["cameraWaitData"]);
        Demand(row["cameraArea"].Items.Length is 9 or 10, row["cameraArea"], "a camera area is 9 or 10 numbers");
        Demand(
            row["texRenderParam"].Items.Length is >= 7 and <= 10,
            row["texRenderParam"],
            "the camera of the list picture is 7 to 10 numbers"
        );
        foreach (var (by, path) in vehicle.Pictures())
            Demand(assets.Contains(vehicle.Folder + path), by, $"there is no picture \"{path}\"");
    }

    void Groups()
    {
        var groups = vehicle.Row["truckstep"];
        var grouped = new HashSet<string>();
        foreach (var group in groups.Items)
        {
            Demand(group.Items.Length is >= 1 and <= LargestGroup, group, $"a group has 1 to {LargestGroup} steps");
            foreach (var id in group.Items)
            {
                Demand(vehicle.Steps[id.Text].Exists, id, $"there is no step {id.Text}");
                Demand(grouped.Add(id.Text), id, $"step {id.Text} stands in two groups");
            }
        }
        bool endsWithDelivery = groups.Items.LastOrDefault().Items is [var last] && KindOf(vehicle.Steps[last.Text]) == Finished;
        Demand(endsWithDelivery, groups, "the last group is the delivery alone");
        foreach (var (id, _) in vehicle.Steps.Rows)
            Demand(grouped.Contains(id), groups, $"step {id} stands in no group");
    }

    void Prices(Entry global)
    {
        var levels = vehicle.Row["stepCost"];
        int steps = vehicle.Steps.Rows.Count();
        Demand(levels.Items.Length == steps, levels, $"{levels.Items.Length} prices for {steps} steps");
        foreach (var level in levels.Items)
            Demand(global[$"wrench_cost_level_{level.Text}"].Exists, level, $"Global has no wrench_cost_level_{level.Text}");
    }

    void Surfaces()
    {
        foreach (var (_, colour) in vehicle.Colours.Rows)
        foreach (string member in new[] { "rgb", "effectRgb" })
            Demand(colour[member].Items.Length >= 3, colour[member], $"\"{member}\" is at least red, green and blue");
        foreach (var (_, theme) in vehicle.Themes.Rows)
            Demand(
                theme["textureName"].Items.Length == theme["relateModel"].Items.Length,
                theme["textureName"],
                "a theme names one texture for each of its parts"
            );
    }

    void Stories()
    {
        Entry[] told = [vehicle.Row["storyId"], vehicle.Row["storyIdB"], .. vehicle.Steps.Rows.Select(static step => step.Row["StoryID"])];
        foreach (var id in told.Where(static id => id.Text != ""))
            Demand(vehicle.Stories[id.Text]["storyData"].Items.Length > 0, id, $"there is no story \"{id.Text}\"");
        foreach (var line in vehicle.Stories.Rows.SelectMany(static story => story.Row["storyData"].Items))
        {
            Demand(vehicle.Role(line[0].Text).Exists, line, $"there is no role \"{line[0].Text}\"");
            DemandText(line[2]);
            if (vehicle.Role(line[0].Text) is not { Exists: true } role)
                continue;
            DemandText(role["nameKey"]);
            Demand(
                assets.Contains(AssetPath.WithoutExtension(role["avatarPath"].Text)),
                role["avatarPath"],
                $"there is no picture \"{role["avatarPath"].Text}\""
            );
        }
    }
}
