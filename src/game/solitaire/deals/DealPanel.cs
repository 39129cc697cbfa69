namespace Zanth;

public static class DealPanel
{
    /// <summary>Closes the panel when the running deal ends, so that nothing chosen in it can hit the next deal.</summary>
    public static void CloseWithDeal(this UIPanel panel) =>
        panel.Hold(typeof(DealPanel), GameArchitecture.Interface.RegisterEvent<KlondikeDealEndEvent>(_ => panel.CloseSelf()).UnRegister);
}
