namespace Sdk.ThinkingAnalytics;

/// <summary>An analytics event. Its public fields are serialized under their own names, so do not rename them.</summary>
public abstract class AbstractTAEvent(string eventKey)
{
    public string EventKey() => eventKey;

    public void Track() => ThinkingAnalyticsSdk.Instance?.Track(EventKey(), this);
}
