using Zanth.Common;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>A step of a vehicle as the panels show it: its words, pictures, options and prices.</summary>
public readonly record struct RefitStep(int TruckId, int Id)
{
    static TruckFunc Content => TruckFunc.instance;
    static TruckDataQuery Trucks => TruckDataQuery.instance;

    public static RefitStep OfCurrentTruck(int id) => new(Trucks.GetCurTruckId(), id);

    public TruckStepType Type => (TruckStepType)Content.GetBuildTypeByBuildId(Id, TruckId);
    public bool HasChoice => Trucks.IsStepHasMultipleChoiceWithTruckIndex(TruckId, Id);
    /// <summary>Null until it is paid.</summary>
    public TruckPerStepData? Record => Trucks.GetTruckUserData(TruckId)?.truckPerStepDatasDic.GetValueOrDefault(Id);
    /// <summary>Its number in reports.</summary>
    public int Code => TruckId * 10000 + Id * 100;

    public string NameKey => Content.GetBuildNameByBuildId(Id, TruckId);
    public string Name => Content.GetTruckRelatedText(TruckId, NameKey).Item1;
    public string ShortName => Content.GetTruckRelatedText(TruckId, Content.GetTruckStepInfoShortNameKey(Id, TruckId)).Item1;
    public Sprite? Icon => Content.GetStepIconByStepId(TruckId, Id);

    // ---- prices, in wrenches ----

    public static int WrenchesHeld => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.WrenchToken);

    public int Price => Trucks.GetTruckStepCostWrench(TruckId, Id, forShow: false);
    /// <summary>For another option, once it is done.</summary>
    public int RestorePrice => Content.GetCoinRestoreByTruckIdAndBuildId(TruckId, Id, Trucks.GetTruckRefitSequence(TruckId), WrenchesHeld);

    // ---- options ----

    /// <summary>Their ids. A height has none: it is set on a slider.</summary>
    public IReadOnlyList<string> Options => Type switch
    {
        TruckStepType.ModelInstallationMultiple => Content.GetRelateModelByBuildId(Id, TruckId),
        TruckStepType.ChangeHeight => [],
        _ => HasChoice ? Content.GetTruckStepDataFromExcel(Id, TruckId).choice : [],
    };

    public Sprite? OptionIcon(int index)
    {
        string id = Options[index];
        string path = Type switch
        {
            TruckStepType.ModelInstallationMultiple => "modelIcon/" + Content.GetIconPathByModelId(TruckId, id),
            TruckStepType.ChangeColor or TruckStepType.GlassChangeColor => "colorIcon/" + Content.GetTruckColorIconNameByTruckIdAndColorId(TruckId, id),
            TruckStepType.ApplyDecals or TruckStepType.GlassApplyDecals => "themeIcon/" + (Content.GetIconPathByThemeId(id, TruckId) is { Length: > 0 } icon ? icon : "0"),
            TruckStepType.ChangeMetalMaterialProperties => "glossIcon/" + (Content.GetTruckMetallicConfigData(TruckId, id)?.iconName ?? id),
            TruckStepType.ChangePaint => "paintingIcon/" + id,
            _ => $"posIcon/{index}",
        };
        return ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>($"truckAsset/truck_{TruckId}/texture/{path}.png", Content.GetTruckAssetBundleName(TruckId));
    }

    // ---- the camera ----

    /// <summary>The camera does not travel there: the screen goes dark for a moment.</summary>
    public bool IsBehindCut => Content.GetCameraMoveTypeByTruckIdAndBuildId(TruckId, Id) == 1;
}
