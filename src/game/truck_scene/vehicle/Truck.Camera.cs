namespace Zanth.Game;

// This part tells the hall's camera how to look at a step.
public sealed partial class Truck
{
    /// <summary>
    /// While the player chooses paint, the rest of the vehicle is in the picture too, unless that would make it smaller than this share.
    /// </summary>
    const float LeastForWholeVehicle = .8f;

    /// <summary>
    /// Returns the pose from which the player compares a step's options, or null if the step has none. What the step changes stands free
    /// between the title and the tray of the open panel.
    /// </summary>
    /// <param name="isChosenAnew">Whether the icons of the other steps are shown below the title.</param>
    public CameraPose? ViewOfOptions(int stepId, bool isChosenAnew)
    {
        if (Content.GetCameraDataByTruckIdAndStepId(TruckId, stepId) is not { } data)
            return null;
        var pose = CameraPose.Of(data);
        if (Hall.TruckCamera is not { } camera)
            return pose;
        var step = Content.GetTruckStepDataFromExcel(stepId, TruckId);
        var changed = step.type switch
        {
            TruckStepType.ModelInstallationMultiple or TruckStepType.ChangeMetalMaterialProperties => CornersOf(MeshesOf(step.relateModel)),
            TruckStepType.ChangeHeight => CornersWhenLifted(step.LiftGroup()),
            _ => CornersOf(VisibleMeshesOf(step)),
        };
        var near = Showing(changed);
        if (step.type is TruckStepType.ModelInstallationMultiple or TruckStepType.ChangeHeight or TruckStepType.ChangeTruckPos)
            return near;
        var whole = Showing(changed.Concat(Corners));
        return whole.UprightZoom < near.UprightZoom * LeastForWholeVehicle ? near : whole;

        CameraPose Showing(IEnumerable<Vector3> parts) =>
            pose.Between(
                Hall.GetTruckMainPanelScript()?.truckCameraController.TrayEdge ?? CameraPose.OptionsEdge,
                CameraPose.UpperEdge(isChosenAnew),
                camera,
                [.. parts],
                [.. CornersOf(OnTheGround(SolidParts))]
            );
    }

    /// <summary>Returns the corners of the whole vehicle at its greatest height.</summary>
    IEnumerable<Vector3> CornersWhenLifted(int group)
    {
        float way = Lift is { } lift ? lift.RiseAt(1, group) - lift.RiseAt(lift.GetTruckLiftHeight(group), group) : 0;
        return CornersOf(SolidParts).Select(corner => corner + way * Vector3.UnitY);
    }

    /// <summary>
    /// Returns the frame that keeps the vehicle between two heights, of which the window's edges are -1 and 1, or null if nothing of it is
    /// visible.
    /// </summary>
    public VehicleFrame? FrameBetween(Camera camera, float lower, float upper) =>
        Corners is { Length: > 0 } corners ? new(camera, corners, lower, upper) : null;

    /// <summary>
    /// Returns where the vehicle begins and ends in the picture, of which the window's edges are 0 and 1, or null if the camera is too near to tell.
    /// </summary>
    public (float Left, float Right)? EdgesIn(Camera camera)
    {
        var corners = CornersOf(SolidParts).Select(camera.ToViewport).ToList();
        return corners.Count == 0 || corners.Exists(corner => corner.Z < camera.Near)
            ? null
            : (corners.Min(static corner => corner.X), corners.Max(static corner => corner.X));
    }

    /// <summary>
    /// Lets the vehicle fill the picture during a step, and brings the camera closer to the step's parts, unless it has cut to them behind
    /// a fade.
    /// </summary>
    public void WatchWork(TruckStepConfigData step)
    {
        var worked = BoundsOf(MeshesOf(step));
        // Bumpers and fenders reach further than the wheels, but hide no floor.
        var wheels = BoundsOf(OnTheGround(SolidParts.Concat(MeshesOf(step)))); // The vehicle has none while new ones are fitted.
        Hall.WatchWork(
            step.CutsBehindFade() || worked.IsEmpty ? null : worked,
            wheels with
            {
                Max = wheels.Max with { Y = BoundsOf(SolidParts).Max.Y },
            }
        );
    }

    /// <summary>The corners of all visible parts.</summary>
    public Vector3[] Corners => [.. CornersOf(SolidParts)];

    /// <summary>All visible parts without the shadow.</summary>
    IEnumerable<MeshRenderer> SolidParts => Object.GetAllInChildren<MeshRenderer>().Where(static part => part.CastsShadow);

    static IEnumerable<Graphic3D> OnTheGround(IEnumerable<Graphic3D> parts) => parts.Where(static part => part.Bounds.Min.Y < .1f);

    static Bounds BoundsOf(IEnumerable<Graphic3D> parts) => parts.Aggregate(Bounds.Empty, static (all, part) => all.With(part.Bounds));

    static IEnumerable<Vector3> CornersOf(IEnumerable<Graphic3D> parts) => parts.SelectMany(static part => part.Bounds.Corners);
}
