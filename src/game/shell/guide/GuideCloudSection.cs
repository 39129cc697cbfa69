namespace Pelvane;

/// <summary>Saves which tutorial steps are done. A step that was reset is left out, because every saved step is restored as done.</summary>
sealed class GuideCloudSection : ICloudSaveSection, ICanGetModel
{
    GuideModel Guide => this.GetModel<GuideModel>();

    public void Write(CloudCopy copy)
    {
        copy.Data.GId = Guide.curGuideId.Value;
        copy.Data.GMap.AddRange(Guide.completeGuideMap.Where(static step => step.Value).Select(static step => step.Key));
    }

    public void Apply(CloudCopy copy)
    {
        Guide.curGuideId.Value = copy.Data.GId;
        GuideManager.Instance.SetGuideCompleteData(copy.Data.GMap);
    }
}
