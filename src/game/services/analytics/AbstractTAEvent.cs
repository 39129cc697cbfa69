using Newtonsoft.Json.Linq;

namespace Sdk.ThinkingAnalytics;

/// <summary>Something worth counting. Its public members and their names are what is told of it.</summary>
public abstract class AbstractTAEvent(string eventKey)
{
    public string EventKey() => eventKey;

    public void Track() => ThinkingAnalyticsSdk.Instance?.Track(EventKey(), JObject.FromObject(this));
}
