/*
 * Fills the containers with one object for each config record, and writes the containers back to
 * the config files. The Create methods take the records from Content, and the Add methods give
 * each an object whose component is initialised with a copy. The Save methods go the other way:
 * Read collects the records from a container's children, and Save replaces the file of that kind.
 * The containers are the only link between the two halves, so a kind has to be created before it
 * is saved.
 */
using System.Text.RegularExpressions;

namespace Zanth;

// This part creates the records' objects, and writes each kind into its file.
partial class TruckConfigSerialized
{
    /// <summary>
    /// The objects are added to those already there, so the containers should be emptied first, as
    /// LoadTruckConfig does. Otherwise the ids occur twice and Read throws. Steps and parts look up
    /// their models in curTruck, which must be set by then.
    /// </summary>
    public void CreateAllConfig()
    {
        CreateAllTheme();
        CreateAllColor();
        CreateAllMetallic();
        CreateAllStep();
        CreateAllPart();
    }

    public void CreateAllTheme() => ForEach(Content.GetTruckAllThemeData(truckId), AddOneThemeConfig);

    public void CreateAllColor() => ForEach(Content.GetTruckAllColorData(truckId), AddOneColorConfig);

    public void CreateAllMetallic() => ForEach(Content.GetTruckAllMetallicData(truckId), AddOneMetallicConfig);

    public void CreateAllStep() => ForEach(Content.GetTruckAllStepConfigData(truckId), AddOneStepData);

    public void CreateAllPart() => ForEach(Content.GetTruckAllPartData(truckId), AddOnePartConfig);

    static void ForEach<TKey, TRecord>(Dictionary<TKey, TRecord> records, Action<TRecord> add)
        where TKey : notnull
    {
        foreach (var record in records.Values)
            add(record);
    }

    public void AddOneThemeConfig(TruckThemeConfigData record) =>
        Add<TruckThemeSerialized>(Ctn_theme, $"theme_{record.themeId}").Init(truckId, DeepCopy(record));

    public void AddOneColorConfig(TruckColorConfigData record) =>
        Add<TruckColorSerialized>(Ctn_color, $"color_{record.colorId}").Init(truckId, DeepCopy(record));

    public void AddOneMetallicConfig(TruckMetallicConfigData record) =>
        Add<TruckMetallicSerialized>(Ctn_metallic, $"metallic_{record.metallicId}").Init(truckId, DeepCopy(record));

    /// <summary>
    /// The name's text key comes from the step infos, looked up by the same id, and is empty when
    /// there is no such info. It is there for the editor and is not saved with the step.
    /// </summary>
    public void AddOneStepData(TruckStepConfigData record) =>
        Add<TruckStepSerialized>(Ctn_step, $"step_{record.buildid}")
            .Init(truckId, DeepCopy(record), this, Content.GetTruckAllStepInfoData(truckId).GetValueOrDefault(record.buildid)?.name ?? "");

    /// <summary>
    /// The part's component takes over the lists childModel and colorMap as they are. Without the
    /// copy, editing them would change the record that Content returned.
    /// </summary>
    public void AddOnePartConfig(TruckPartConfigData record) =>
        Add<TruckPartSerialized>(Ctn_part, $"part_{record.modelId}").Init(truckId, DeepCopy(record), this);

    /// <summary>
    /// The object's name is only a label. Saving takes the id from the component, so renaming the
    /// object does not change the record.
    /// </summary>
    static T Add<T>(SceneObject container, string name)
        where T : Component, new() => new SceneObject(name, container.Transform).Add<T>();

    // ---- saving ----

    public void SavePartConfig() => Save("part", ReadParts());

    public void SaveStepConfig() => Save("step", ReadSteps());

    public void SaveThemeConfig() => Save("theme", ReadThemes());

    public void SaveColorConfig() => Save("color", ReadColors());

    public void SaveMetallicConfig() => Save("metallic", ReadMetallics());

    /// <summary>
    /// The key is the id as it stands in the component now, so an edited id also moves the record
    /// to a new key in the file.
    /// </summary>
    public Dictionary<string, TruckPartConfigData> ReadParts() =>
        Read<TruckPartSerialized, string, TruckPartConfigData>(Ctn_part, static part => part.GetCurPartData(), static row => row.modelId);

    public Dictionary<int, TruckStepConfigData> ReadSteps() =>
        Read<TruckStepSerialized, int, TruckStepConfigData>(Ctn_step, static step => step.GetCurStepRefitData(), static row => row.buildid);

    public Dictionary<string, TruckThemeConfigData> ReadThemes() =>
        Read<TruckThemeSerialized, string, TruckThemeConfigData>(
            Ctn_theme,
            static theme => theme.GetCurThemeConfigData(),
            static row => row.themeId
        );

    public Dictionary<string, TruckColorConfigData> ReadColors() =>
        Read<TruckColorSerialized, string, TruckColorConfigData>(
            Ctn_color,
            static color => color.GetCurColorConfigData(),
            static row => row.colorId
        );

    public Dictionary<string, TruckMetallicConfigData> ReadMetallics() =>
        Read<TruckMetallicSerialized, string, TruckMetallicConfigData>(
            Ctn_metallic,
            static metal => metal.GetCurMetallicConfigData(),
            static row => row.metallicId
        );

    /// <exception cref="InvalidOperationException">An object is no record, or two records have the same id.</exception>
    static Dictionary<TKey, TRecord> Read<TComponent, TKey, TRecord>(
        SceneObject container,
        Func<TComponent, TRecord> read,
        Func<TRecord, TKey> keyOf
    )
        where TComponent : Component
        where TKey : notnull
    {
        var records = new Dictionary<TKey, TRecord>();
        // The records enter the dictionary in the order of the children.
        foreach (var child in container.Transform.Children)
        {
            // The file is written whole, so skipping an object without the component would
            // silently drop its record.
            var component =
                child.Object.Get<TComponent>()
                ?? throw new InvalidOperationException($"{child.Object.Path} has no {typeof(TComponent).Name}");
            var record = read(component);
            // Ids can be edited, so two objects may end up with the same one. Throwing keeps one
            // record from replacing the other, and as the records are read before Save is called,
            // the old file stays untouched.
            if (!records.TryAdd(keyOf(record), record))
                throw new InvalidOperationException($"{child.Object.Path}: another record has the id \"{keyOf(record)}\"");
        }
        return records;
    }

    /// <summary>
    /// Replaces the whole file, leaving out default values as fileFormat asks. WithShortLists then
    /// joins the innermost lists, those without braces or further brackets: a list with 255, 0 and
    /// 0 on lines of their own becomes [255, 0, 0], while a list of lists keeps its outer line
    /// breaks.
    /// </summary>
    void Save(string name, object records) =>
        FileUtils_Zanth.SafeWriteAllText_Zanth(
            Path.Combine(contentFolder, TruckFunc.GetTruckConfigPath(truckId, name)),
            WithShortLists(JsonUtils_Zanth.ToJson_Zanth(records, fileFormat)) + "\n"
        );

    /// <summary>Writes each list of plain values on one line, as the files are written by hand.</summary>
    static string WithShortLists(string json) =>
        Regex.Replace(
            json,
            @"\[\s*\n[^][{}]*\]",
            static list => Regex.Replace(list.Value, @"\s*\n\s*", " ").Replace("[ ", "[").Replace(" ]", "]")
        );
}
