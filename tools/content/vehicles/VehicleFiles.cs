using Zanth;
using static Zanth.TruckStepType;

namespace Pelvane.Content;

/// <summary>
/// This class holds one vehicle's sources: its row of the vehicle table, and the configs from its own folder or the shared one.
/// </summary>
sealed class VehicleFiles
{
    readonly Entry ownRoles,
        commonRoles;

    public string Id { get; }
    public string Folder { get; }
    public Entry Row { get; }

    /// <summary>The template is null when the vehicle has none yet.</summary>
    public SourceFile? Template { get; }
    public Entry Steps { get; }
    public Entry StepTexts { get; }
    public Entry Parts { get; }
    public Entry Themes { get; }
    public Entry Colours { get; }
    public Entry Metals { get; }
    public Entry Stories { get; }

    public static VehicleFiles[] ReadAll(SourceFile[] files, Problems problems) =>
        [
            .. Entry
                .RowsOf(Configs.VehicleTable, files, problems)
                .Rows.Select(vehicle => new VehicleFiles(vehicle.Key, vehicle.Row, files, problems)),
        ];

    VehicleFiles(string id, Entry row, SourceFile[] files, Problems problems)
    {
        Id = id;
        Folder = $"truckAsset/truck_{id}/";
        Row = row;
        Template = At(Folder + "prefab/truck.xml");
        Steps = Config<Dictionary<int, TruckStepConfigData>>("step");
        StepTexts = Config<TruckStepInfoConfig>("stepInfo")["data"];
        Parts = Config<Dictionary<string, TruckPartConfigData>>("part");
        Themes = Config<Dictionary<string, TruckThemeConfigData>>("theme");
        Colours = Config<Dictionary<string, TruckColorConfigData>>("color");
        Metals = Config<Dictionary<string, TruckMetallicConfigData>>("metallic");
        Stories = Config<StoryConfigData>("story")["data"];
        ownRoles = Config<RoleConfigData>("role")["data"];
        commonRoles = Entry.RowsOf("role", files, problems);

        SourceFile? At(string path) => files.FirstOrDefault(file => file.Path == path);

        Entry Config<TRecord>(string name)
        {
            string path = $"config/{name}.json";
            if ((At(Folder + path) ?? At(VehicleStock.Folder + path)) is not { } file)
                return new(Folder + path, 0, null);
            ConfigRecords.Check(typeof(TRecord), file, problems);
            return Entry.Read(file, problems);
        }
    }

    public Entry Role(string id) => ownRoles[id] is { Exists: true } own ? own : commonRoles[id];

    public static TruckStepType KindOf(Entry step) => (TruckStepType)step["type"].Number;

    public static Entry[] OptionsOf(Entry step) => step[KindOf(step) == ModelInstallationMultiple ? "relateModel" : "choice"].Items;

    /// <summary>Returns the config whose rows a step's options refer to, or null when they refer to none.</summary>
    public Entry? TableOf(Entry step) =>
        KindOf(step) switch
        {
            ModelInstallationMultiple => Parts,
            ChangeColor or GlassChangeColor or ChangeDecalColor => Colours,
            ApplyDecals or GlassApplyDecals => Themes,
            ChangeMetalMaterialProperties => Metals,
            _ => null,
        };

    /// <summary>Lists every picture that the game will load from the vehicle's bundle, with the config value that names it.</summary>
    public IEnumerable<(Entry By, string Path)> Pictures()
    {
        foreach (var (_, step) in Steps.Rows)
        {
            yield return Named("stepIcon", step["stepIconName"]);
            foreach (var (index, option) in OptionsOf(step).Index())
                if (KindOf(step) == ChangePaint)
                    yield return Named("paintingIcon", option);
                else if (KindOf(step) == ChangeTruckPos)
                    yield return (option, $"texture/posIcon/{index}");
                else if (TableOf(step)?[option.Text] is { Exists: true } row)
                    yield return KindOf(step) switch
                    {
                        ModelInstallationMultiple => Named("modelIcon", row["iconName"]),
                        ApplyDecals or GlassApplyDecals => Named("themeIcon", row["iconPath"]),
                        ChangeMetalMaterialProperties => Named("glossIcon", row["iconName"]),
                        _ => Named("colorIcon", row["iconName"]),
                    };
        }
        foreach (var decal in Themes.Rows.SelectMany(static theme => theme.Row["textureName"].Items).Where(static name => name.Text != ""))
            yield return Named("modelTexture", decal);

        static (Entry, string) Named(string folder, Entry name) => (name, $"texture/{folder}/{name.Text}");
    }
}
