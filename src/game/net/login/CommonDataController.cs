namespace Zanth;

/// <summary>Two startup steps: recording the privacy consent and loading the config index.</summary>
public sealed class CommonDataController : OncePerRun<CommonDataController>, ICanGetModel
{
    CommonDataController() { }

    /// <summary>Records that the player has accepted the privacy terms.</summary>
    public void AgreePrivacyCommandZanthZanth() => this.GetModel<HallStorageModel>().SavePrivacyCheck_Zanth(true);

    public void LoadVersionConfigCommand_Zanth() => this.GetModel<ConfigModel>().Version = ConfigFunc.instance.LoadVersionConfig();
}
