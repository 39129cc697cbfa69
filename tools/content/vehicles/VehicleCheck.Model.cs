using Zanth.Game;
using static Pelvane.Content.VehicleFiles;
using static Zanth.TruckStepType;

namespace Pelvane.Content;

// This file checks a vehicle's configs against the objects of its template.
sealed partial class VehicleCheck
{
    /// <summary>Checks the vehicle's own template and ignores all others.</summary>
    public void Model(SourceFile template, SceneObject made)
    {
        if (template != vehicle.Template)
            return;
        var parts = new TruckParts(made.Transform);
        var root = new Entry(template.Path, 1, null);
        Demand(made.Get<Truck>()?.ani_deliverCameraAni != null, root, "a vehicle is a Truck with an \"ani_deliverCameraAni\"");
        foreach (var (at, id) in NamedParts())
            Demand(parts.Find(id) != null, at, $"the template has no part {id}");
        Clips(made, root);
        HashSet<string> shown = [.. parts.All.Where(static part => part.ActiveSelf).Select(static part => TruckParts.IdOf(part.Name)!)];
        Order(shown);
        Sweeps(made, root, shown.Select(parts.Find).OfType<SceneObject>());
    }

    /// <param name="staying">The parts of the finished vehicle.</param>
    void Sweeps(SceneObject made, Entry root, IEnumerable<SceneObject> staying)
    {
        var effects = made.GetAllInChildren<SweepEffect>(inactive: true).ConvertAll(static effect => effect.Name);
        HashSet<string> renewed = [];
        foreach (var (_, step) in vehicle.Steps.Rows)
        {
            if (OperatesOnParts(step))
                continue;
            var sweep = step["operate"].Items;
            if (sweep is [_, _, var effect, ..])
                Demand(effect.Text == "" || effects.Contains(effect.Text), effect, $"the template has no effect \"{effect.Text}\"");
            if (
                KindOf(step) is ChangeColor or GlassChangeColor or ChangeMetalMaterialProperties
                || KindOf(step) == ChangeOldToNew && sweep is [] or [_, { Text: "1000" }, ..]
            )
                renewed.UnionWith(step["relateModel"].Items.Select(static part => part.Text));
        }
        foreach (var part in staying.Where(part => !renewed.Contains(TruckParts.IdOf(part.Name)!)))
            Demand(
                !part.GetAllInChildren<MeshRenderer>(inactive: true)
                    .SelectMany(static renderer => renderer.Materials)
                    .Any(static material => material.GetFloat(Look.Wear) > 0),
                root,
                $"{part.Name} is still worn when the vehicle is finished"
            );
    }

    /// <summary>Tells whether a step's "operate" field names parts, not a sweep effect.</summary>
    static bool OperatesOnParts(Entry step) => KindOf(step) is ModelInstallationMultiple or ModelInstallationImmediately or Replace;

    IEnumerable<(Entry At, string Id)> NamedParts() =>
        vehicle
            .Steps.Rows.SelectMany(static step =>
                step.Row["relateModel"].Items.Concat(OperatesOnParts(step.Row) ? step.Row["operate"].Items : [])
            )
            .Concat(vehicle.Parts.Rows.SelectMany(static part => part.Row["childModel"].Items))
            .Concat(vehicle.Themes.Rows.SelectMany(static theme => theme.Row["relateModel"].Items))
            .Where(static id => id.Text != "")
            .Select(static id => (id, id.Text))
            .Concat(vehicle.Parts.Rows.Select(static part => (part.Row, part.Key)));

    void Clips(SceneObject made, Entry root)
    {
        var clips = made.Get<ClipPlayer>()?.Clips ?? [];
        DemandClip(root, Truck.EnterClip);
        DemandClip(root, Truck.DeliverClip);
        foreach (var name in vehicle.Parts.Rows.SelectMany(static part => new[] { part.Row["installAni"], part.Row["uninstallAni"] }))
            DemandClip(name, name.Text);
        foreach (var (_, step) in vehicle.Steps.Rows.Where(static step => KindOf(step.Row) == ChangeTruckPos))
        {
            DemandClip(step, Truck.DefaultPositionClip);
            foreach (var position in OptionsOf(step))
                DemandClip(position, position.Text);
        }
        foreach (var clip in clips)
        {
            foreach (string path in clip.Tracks.Select(static track => track.Path).Where(static path => path != ""))
                Demand(
                    (made.Transform.Find(path) ?? made.Transform.FindDeep(path)) != null,
                    root,
                    $"clip {clip.Name} moves \"{path}\", which the vehicle does not have"
                );
            foreach (var sound in clip.Events.Where(static e => e.Method == nameof(Truck.PlaySound)))
                DemandSound(root, sound.Argument);
        }

        void DemandClip(Entry at, string name) =>
            Demand(name == "" || clips.Any(clip => clip.Name == name), at, $"the vehicle's ClipPlayer has no clip \"{name}\"");
    }

    /// <summary>
    /// Checks the order of the steps. Those of a group can be done in any order, so each may rely only on earlier groups.
    /// </summary>
    /// <param name="shown">The parts that the vehicle arrives with; on return, those that it leaves with.</param>
    void Order(HashSet<string> shown)
    {
        foreach (var group in vehicle.Row["truckstep"].Items)
        {
            Entry[] steps = [.. group.Items.Select(id => vehicle.Steps[id.Text])];
            foreach (var step in steps)
            {
                var (leaving, coming) = Exchanged(step);
                foreach (var part in leaving)
                    Demand(shown.Contains(part.Text), part, $"part {part.Text} is to go, but may not be there");
                foreach (var part in coming)
                    Demand(!shown.Contains(part.Text), part, $"part {part.Text} is to be fitted, but is there already");
                if (leaving.Length + coming.Length == 0 && step["relateModel"].Items is { Length: > 0 } worked)
                    Demand(
                        worked.Any(part => shown.Contains(part.Text)),
                        step["relateModel"],
                        "none of these parts is sure to be there when the step is done"
                    );
            }
            foreach (var (leaving, coming) in steps.Select(Exchanged))
            {
                shown.ExceptWith(WithChildren(leaving));
                shown.UnionWith(WithChildren(coming));
            }
        }

        IEnumerable<string> WithChildren(Entry[] parts) =>
            parts.SelectMany(part => vehicle.Parts[part.Text]["childModel"].Items.Prepend(part)).Select(static part => part.Text);
    }

    static (Entry[] Leaving, Entry[] Coming) Exchanged(Entry step) =>
        KindOf(step) switch
        {
            ModelInstallationMultiple or ModelInstallationImmediately => (
                [.. step["operate"].Items.Where(static part => part.Text != "")],
                step["relateModel"].Items
            ),
            ModelDemolition => (step["relateModel"].Items, []),
            Replace => (step["relateModel"].Items, step["operate"].Items),
            _ => ([], []),
        };
}
