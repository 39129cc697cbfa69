using Zanth;
using static Pelvane.Content.VehicleFiles;
using static Zanth.TruckStepType;

namespace Pelvane.Content;

sealed partial class VehicleCheck
{
    void Steps()
    {
        int count = vehicle.Steps.Rows.Count();
        foreach (var (index, (key, step)) in vehicle.Steps.Rows.Index())
        {
            int id = index + 1;
            Demand(key == $"{id}" && step["buildid"].Number == id, step, $"steps are numbered without gaps: this one is {id}");
            Demand(Enum.IsDefined(KindOf(step)), step["type"], $"there is no kind of step \"{step["type"].Text}\"");
            Demand(KindOf(step) == Finished == (id == count), step["type"], "the last step is the delivery, and no other");
            Names(key, step);
            Options(step);
            if (step["audioName"] is { Text: not "" } sound)
                DemandSound(sound, sound.Text);
            if (step["cameraData"].Exists || TruckDataQuery.CheckMultipleChoiceByType(KindOf(step)))
                DemandPose(step["cameraData"]);
            if (KindOf(step) is ModelDemolition or Replace)
                foreach (var part in step["relateModel"].Items)
                    Demand(
                        vehicle.Parts[part.Text]["uninstallAni"].Text != "",
                        part,
                        $"part {part.Text} is taken off, but has no \"uninstallAni\""
                    );
        }
    }

    void DemandSound(Entry at, string name) =>
        Demand(
            assets.Contains(TruckFunc.SharedSounds + name) || assets.Contains($"{vehicle.Folder}sound/{name}"),
            at,
            $"there is no sound \"{name}\""
        );

    void Names(string id, Entry step)
    {
        var names = vehicle.StepTexts[id];
        Demand(names.Exists, step, $"step {id} has no row in stepInfo");
        if (!names.Exists)
            return;
        DemandText(names["name"]);
        DemandText(names["shortName"]);
    }

    void Options(Entry step)
    {
        var options = OptionsOf(step);
        if (KindOf(step) != ChangeHeight && TruckDataQuery.CheckMultipleChoiceByType(KindOf(step)))
            Demand(options.Length > 0, step, "there is nothing to choose from");
        foreach (var option in options)
            if (vehicle.TableOf(step) is { } table)
                Demand(table[option.Text].Exists, option, $"there is no \"{option.Text}\" in {Path.GetFileName(table.File)}");
            else if (KindOf(step) == ChangePaint)
                Demand(
                    Enum.TryParse(option.Text, out TruckExMaterialType kind) && Enum.IsDefined(kind),
                    option,
                    $"there is no lacquer \"{option.Text}\""
                );
    }
}
