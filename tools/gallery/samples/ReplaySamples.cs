/*
 * Opens MainOperationSimulatePanel with settings data that asks for the input panel.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;

namespace Pelvane.Gallery;

sealed class ReplaySamples : SampleSet
{
    public ReplaySamples() =>
        Add<MainOperationSimulatePanel>(UILevel.Default, static () => new MainOperationSettingPanelData(isShowInputPanel: true));
}
