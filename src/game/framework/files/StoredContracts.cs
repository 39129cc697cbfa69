using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zanth.Utils;

/// <summary>
/// Also refuses null for a list or dictionary that its record's constructor makes. To keep the constructor's empty one would lose what was
/// stored, such as all steps of a refit.
/// </summary>
sealed class StoredContracts : ContractsWithoutNullItems
{
    protected override JsonObjectContract CreateObjectContract(Type type)
    {
        var contract = base.CreateObjectContract(type);
        if (contract.DefaultCreator?.Invoke() is { } defaults)
            foreach (var property in contract.Properties)
                if (property.Readable && property.ValueProvider!.GetValue(defaults) is IEnumerable and not string)
                    property.Required = Required.DisallowNull;
        return contract;
    }
}
