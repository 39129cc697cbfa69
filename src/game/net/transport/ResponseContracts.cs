using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zanth.Net;

/// <summary>
/// Deserializes responses by the nullability of their types, so that no handler meets a null that its type rules out. A response without a
/// member that has no default, or with null for one that cannot be null, does not deserialize.
/// </summary>
sealed class ResponseContracts : DefaultContractResolver
{
    /// <summary>Reads a response. A list in a response never holds null.</summary>
    sealed class Reader(string body) : JsonTextReader(new StringReader(body))
    {
        public override bool Read()
        {
            bool isRead = base.Read();
            if (TokenType == JsonToken.Null && Path.EndsWith(']'))
                throw new JsonSerializationException("A list holds null.", Path, LineNumber, LinePosition, innerException: null);
            return isRead;
        }
    }

    static readonly JsonSerializer serializer = JsonSerializer.Create(
        new()
        {
            CheckAdditionalContent = true,
            ContractResolver = new ResponseContracts(),
            DateParseHandling = DateParseHandling.None,
        }
    );

    readonly NullabilityInfoContext nullability = new();

    public static T? Read<T>(string body)
    {
        using var reader = new Reader(body);
        return serializer.Deserialize<T>(reader);
    }

    protected override JsonObjectContract CreateObjectContract(Type type)
    {
        var contract = base.CreateObjectContract(type);
        object? defaults = contract.DefaultCreator?.Invoke();
        var parameters = type.GetConstructors().SelectMany(static constructor => constructor.GetParameters());
        foreach (var property in contract.Properties.Where(property => property.Required == Required.Default && CannotBeNull(property)))
        {
            bool hasDefault =
                defaults == null
                    ? parameters.Any(parameter => parameter.Name == property.UnderlyingName && parameter.HasDefaultValue)
                    : property.ValueProvider!.GetValue(defaults) != null;
            property.Required = hasDefault ? Required.DisallowNull : Required.Always;
        }
        return contract;
    }

    bool CannotBeNull(JsonProperty property) =>
        property.DeclaringType!.GetMember(property.UnderlyingName!, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            is [var member, ..]
        && (member is FieldInfo field ? nullability.Create(field) : nullability.Create((PropertyInfo)member))
            is { ReadState: NullabilityState.NotNull } info
        && !info.Type.IsValueType;
}
