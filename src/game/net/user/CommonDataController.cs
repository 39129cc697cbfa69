using Zanth.Common;

namespace Zanth;

/// <summary>Two steps of the start.</summary>
public sealed class CommonDataController : ICanGetModel
{
    static readonly PerRun<CommonDataController> made = new(static () => new());
    public static CommonDataController instance => made.Value;

    CommonDataController() { }

    /// <summary>The player agrees to what is kept of them.</summary>
    public void AgreePrivacyCommandZanthZanth() => this.GetModel<HallStorageModel>().SavePrivacyCheck_Zanth(true);

    public void LoadVersionConfigCommand_Zanth() => this.GetModel<ConfigModel>().Version = ConfigFunc.instance.LoadVersionConfig();
}
