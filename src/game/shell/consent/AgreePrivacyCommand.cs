/*
 * Command and query share the privacyCheck flag in HallStorageModel, so the query answers true
 * once the command has run.
 */
namespace Tovak.Common;

/// <summary>The player agrees to the privacy terms.</summary>
public sealed class AgreePrivacyCommand : AbstractCommand
{
    protected override void OnExecute() => this.GetModel<HallStorageModel>().privacyCheck.Value = true;
}

public sealed class IsAgreePrivacyQuery : AbstractQuery<bool>
{
    protected override bool OnDo() => this.GetModel<HallStorageModel>().privacyCheck.Value;
}
