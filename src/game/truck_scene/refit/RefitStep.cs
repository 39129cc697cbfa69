namespace Zanth;

/// <summary>A vehicle's step as the panels show it, with its names, icons, options and prices.</summary>
public readonly record struct RefitStep(int TruckId, int Id)
{
    static TruckFunc Content => TruckFunc.Instance;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    public static RefitStep OfCurrentTruck(int id) => new(Trucks.GetCurTruckId(), id);

    public TruckStepConfigData Config => Content.GetTruckStepDataFromExcel(Id, TruckId);
    public TruckStepType Type => Content.GetBuildTypeByBuildId(Id, TruckId);
    public bool HasChoice => Trucks.IsStepHasMultipleChoiceWithTruckIndex(TruckId, Id);

    /// <summary>The step's saved record, or null until it is paid for.</summary>
    public TruckPerStepData? Record => Trucks.GetTruckStepUserData(TruckId, Id);

    /// <summary>The step's code in analytics events.</summary>
    public int Code => RefitCode.Of(TruckId, Id, 0);

    public string NameKey => Content.GetBuildNameByBuildId(Id, TruckId);
    public string Name => Content.GetTruckRelatedText(TruckId, NameKey).Text;
    public string ShortName => Content.GetTruckRelatedText(TruckId, Content.GetTruckStepInfoShortNameKey(Id, TruckId)).Text;
    public Sprite? Icon => Content.GetStepIconByStepId(TruckId, Id);

    // ---- prices, in wrenches ----

    public int Price => Trucks.GetTruckStepCostWrench(TruckId, Id);

    /// <summary>Returns the fraction of the price that the given wrenches cover, from 0 to 1.</summary>
    public float CoveredBy(int wrenches) => wrenches >= Price ? 1 : (float)wrenches / Price;

    /// <summary>The price of changing the option after the step is done.</summary>
    public int RestorePrice => Trucks.GetTruckStepRestoreWrench(TruckId, Id);

    // ---- options ----

    /// <summary>The ids of the step's options. A height step has none, because it uses a slider.</summary>
    public IReadOnlyList<string> Options => HasChoice ? Config.Options() : [];

    public Sprite? OptionIcon(int index)
    {
        string id = Options[index];
        string path = Type switch
        {
            TruckStepType.ModelInstallationMultiple => "modelIcon/" + Content.GetIconPathByModelId(TruckId, id),
            TruckStepType.ChangeColor or TruckStepType.GlassChangeColor => "colorIcon/"
                + Content.GetTruckColorIconNameByTruckIdAndColorId(TruckId, id),
            TruckStepType.ApplyDecals or TruckStepType.GlassApplyDecals => "themeIcon/"
                + (Content.GetIconPathByThemeId(id, TruckId) is { Length: > 0 } icon ? icon : "0"),
            TruckStepType.ChangeMetalMaterialProperties => "glossIcon/" + (Content.GetTruckMetallicConfigData(TruckId, id)?.iconName ?? id),
            TruckStepType.ChangePaint => "paintingIcon/" + id,
            _ => $"posIcon/{index}",
        };
        return TruckFunc.GetTruckAsset<Sprite>(TruckId, $"texture/{path}.png");
    }
}
