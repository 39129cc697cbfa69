namespace Game.Table;

// Each class is the row of one table. Its fields are the columns in order, and the first is the row's id.

/// <summary>A region of a truck: its steps and rewards.</summary>
public sealed class TableTruckRegion
{
    public int id;
    public List<List<int>>? truckstep;
    public string? name;
    public List<int>? rewardnum;
    public List<List<int>>? reward1;
    public List<List<int>>? reward2;
    public List<List<int>>? reward3;
    public List<List<float>>? fxparameter;
}

/// <summary>One step of a refit: what it costs, and how the camera looks at it.</summary>
public sealed class TableTruckStep
{
    public int buildid;
    public int truckregion;
    public int type;
    public string? name;
    public int unlockLevel;
    public List<string>? operate;
    public float cameraheigh;
    public float camerapos;
    public float cameradis;
    public List<float>? camerarotation;
    public float fov;
    public List<int>? modelposID;
    public List<int>? auxiliaryNumber;
    public string? audioName;
    public string? stepIconName;
    public string? StoryID;
    public int vibration;
}

/// <summary>A dialogue of a story.</summary>
public sealed class TableDialog
{
    public int id;

    /// <summary>The dialogue's lines. Each has the speaker's actor id, the side ("0" is left) and the key of the text.</summary>
    public List<List<string>>? dialog;
}

/// <summary>A character who speaks in stories.</summary>
public sealed class TableActor
{
    public int id;
    public string? name;

    /// <summary>The asset path of the portrait.</summary>
    public string? picpath;
}
