using Zanth;
using static Zanth.TruckStepType;

namespace Pelvane.Content;

/// <summary>What people wrote about one vehicle: its row among the vehicles, and the configs in its folder or else in the stock.</summary>
sealed class VehicleFiles
{
    readonly Entry ownRoles,
        commonRoles;

    public string Id { get; }
    public string Folder { get; }
    public Entry Row { get; }

    /// <summary>Null while nobody has written it.</summary>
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
        (Id, Folder, Row) = (id, $"truckAsset/truck_{id}/", row);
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

    /// <summary>The config whose rows a step's options name; null where they name none.</summary>
    public Entry? TableOf(Entry step) =>
        KindOf(step) switch
        {
            ModelInstallationMultiple => Parts,
            ChangeColor or GlassChangeColor or ChangeDecalColor => Colours,
            ApplyDecals or GlassApplyDecals => Themes,
            ChangeMetalMaterialProperties => Metals,
            _ => null,
        };

    /// <summary>Every picture that the game will ask its bundle for, below its folder, with the value that names it.</summary>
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
