namespace Zanth;

partial class DataKeyConst
{
    /// <summary>Each key of the activity model is this prefix followed by the name of its member.</summary>
    public const string ActivityPrefix = "ActivityModel.";
}
