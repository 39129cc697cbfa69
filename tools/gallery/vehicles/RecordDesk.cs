/*
 * Turns the settings of the vehicle on show into components under one scene object, which robot
 * commands can list, read, change and save. The commands reach them through Loaded, which keeps
 * the shared root in step with the workshop's vehicle. An edit writes JSON into a component; Show
 * then copies the records into the tables of TruckFunc and has the workshop build the vehicle
 * again. Saving is a separate command for one kind of record at a time.
 */
using System.Reflection;
using Newtonsoft.Json;
using Zanth;

namespace Pelvane.Gallery;

/// <summary>Edits the records of the vehicle in the workshop, shows each change at once, and saves the files.</summary>
sealed class RecordDesk(Workshop workshop)
{
    /// <summary>The objects of the scene stand in a record as their names, and cannot be edited.</summary>
    sealed class NameConverter : JsonConverter<EngineObject>
    {
        public override bool CanRead => false;

        public override void WriteJson(JsonWriter writer, EngineObject? value, JsonSerializer serializer) => writer.WriteValue(value?.Name);

        public override EngineObject? ReadJson(
            JsonReader reader,
            Type type,
            EngineObject? known,
            bool hasKnown,
            JsonSerializer serializer
        ) => throw new NotSupportedException();
    }

    /// <summary>Colours are written as in templates: "#rrggbb" or "#rrggbbaa".</summary>
    sealed class ColourConverter : JsonConverter<Color>
    {
        /// <summary>
        /// Each part from 0 to 1 becomes two hex digits, alpha included: 1, 0.5, 0, 1 gives 255,
        /// 128, 0, 255 and so "#ff8000ff".
        /// </summary>
        public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) =>
            writer.WriteValue(
                "#"
                    + string.Concat(
                        ((float[])[value.R, value.G, value.B, value.A]).Select(static part => $"{(int)MathF.Round(part * 255):x2}")
                    )
            );

        public override Color ReadJson(JsonReader reader, Type type, Color known, bool hasKnown, JsonSerializer serializer) =>
            Color.TryParse((string?)reader.Value, out var color) ? color : throw new FormatException($"{reader.Value} is no colour");
    }

    /// <summary>
    /// Describe and Edit share these. Replace lets a list in the JSON take the place of the
    /// record's list; by default Json.NET would append, and [3] edited with [1,2] would end as
    /// [3,1,2]. Error turns a misspelt field name into an exception, where the default ignores it.
    /// </summary>
    static readonly JsonSerializerSettings settings = new()
    {
        Converters = { new NameConverter(), new ColourConverter() },
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        MissingMemberHandling = MissingMemberHandling.Error,
    };

    readonly TruckConfigSerialized root = new SceneObject("records").Add<TruckConfigSerialized>();

    static TruckFunc Content => TruckFunc.Instance;

    public void Listen()
    {
        Robot.Commands["records"] = _ => string.Join(' ', Records.Select(static record => record.Object.Name));
        Robot.Commands["record"] = name => Describe(Find(name));
        // Splits at the first space only, so the JSON may contain spaces but the record's name may
        // not.
        Robot.Commands["edit"] = words => Edit(words.Split(' ', 2));
        Robot.Commands["save"] = Save;
    }

    /// <summary>Returns the records of the vehicle on show. They are read again when another one has taken its place.</summary>
    TruckConfigSerialized Loaded()
    {
        // The workshop creates a new Truck on each Show, even for the same id, so this is set
        // before the early return.
        root.curTruck = workshop.Truck;
        // While the id stays the same, the components are kept, and with them the edits not yet
        // saved.
        if (root.truckId == workshop.Truck.TruckId)
            return root;
        root.truckId = workshop.Truck.TruckId;
        root.LoadTruckConfig();
        root.CreateAllConfig();
        return root;
    }

    IEnumerable<Component> Records =>
        Loaded().Object.GetAllInChildren<Component>().Where(one => one is not (Transform or TruckConfigSerialized));

    Component Find(string name) =>
        Records.FirstOrDefault(record => record.Object.Name == name) ?? throw new FormatException($"there is no record {name}");

    /// <summary>Writes the fields, which can be edited, and then the icon and the folders of its pictures.</summary>
    static string Describe(Component record)
    {
        // DeclaredOnly leaves out what the record's class inherits.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var values = record.GetType().GetFields(Own).ToDictionary(static field => field.Name, field => field.GetValue(record));
        foreach (var property in record.GetType().GetProperties(Own))
            values[property.Name] = property.GetValue(record);
        return JsonConvert.SerializeObject(values, settings);
    }

    /// <param name="words">The record's name, and the changed fields as JSON.</param>
    string Edit(string[] words)
    {
        var record = Find(words[0]);
        // Fields that the JSON leaves out keep their values.
        JsonConvert.PopulateObject(words[1], record, settings);
        (record as TruckStepSerialized)?.BindModel();
        (record as TruckPartSerialized)?.BindModel();
        (record as TruckThemeSerialized)?.BindThemeTexture();
        Show();
        return Describe(record);
    }

    /// <summary>Lets the vehicle use the records as they are now.</summary>
    void Show()
    {
        // The step is read before workshop.Show, which starts with an empty record and would make
        // Next the first step.
        int vehicle = root.truckId,
            step = workshop.Next.buildid;
        Replace(Content.GetTruckAllStepConfigData(vehicle), root.ReadSteps());
        Replace(Content.GetTruckAllPartData(vehicle), root.ReadParts());
        Replace(Content.GetTruckAllThemeData(vehicle), root.ReadThemes());
        Replace(Content.GetTruckAllColorData(vehicle), root.ReadColors());
        Replace(Content.GetTruckAllMetallicData(vehicle), root.ReadMetallics());
        workshop.Show(vehicle);
        // Records the earlier steps again, each with option 0, until the remembered one is next.
        workshop.GoTo(step);
    }

    /// <summary>
    /// Refills the existing dictionary, so its holders see the edited entries. The two must be
    /// different objects, or Clear would empty both.
    /// </summary>
    static void Replace<TKey, TRecord>(Dictionary<TKey, TRecord> used, Dictionary<TKey, TRecord> edited)
        where TKey : notnull
    {
        used.Clear();
        foreach (var (key, record) in edited)
            used[key] = record;
    }

    string Save(string file)
    {
        var records = Loaded();
        // The method is picked before it is called, so an unknown name throws and nothing is
        // saved.
        Action save = file switch
        {
            "step" => records.SaveStepConfig,
            "part" => records.SavePartConfig,
            "theme" => records.SaveThemeConfig,
            "color" => records.SaveColorConfig,
            "metallic" => records.SaveMetallicConfig,
            _ => throw new FormatException("the files are step, part, theme, color and metallic"),
        };
        save();
        return TruckFunc.GetTruckConfigPath(records.truckId, file);
    }
}
