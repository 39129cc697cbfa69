namespace Pelvane;

/// <summary>A plug-in that carries one feature's progress to the cloud save and back.</summary>
public interface ICloudSaveSection
{
    /// <summary>Sections are applied in ascending order. One that reads what another has restored needs a higher number.</summary>
    int Order => 0;

    /// <summary>
    /// Fills in the feature's fields. The same progress must give the same bytes on each computer, or a mere look at one would count as played there.
    /// </summary>
    void Write(CloudCopy copy);

    /// <summary>Checks a copy without changing anything. When any section refuses, no section is applied.</summary>
    bool CanApply(CloudCopy copy) => true;

    /// <summary>Replaces the feature's progress and stores it. All sections run in one frame, which is stored as one transaction.</summary>
    void Apply(CloudCopy copy);
}
