using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zanth.Utils;

/// <summary>
/// Deserializes JSON from a server by the nullability of the types, so that no code meets a null that its type rules out. A text without a
/// member that has no default, or with null for one that cannot be null, does not deserialize. Neither does null in a list or dictionary.
/// </summary>
public static class StrictJson
{
    static readonly Contracts contracts = new();

    public static T? Read<T>(string json) => (T?)Read(json, typeof(T));

    /// <exception cref="JsonException">The text is no JSON, or does not fit the type.</exception>
    public static object? Read(string json, Type type, MissingMemberHandling unknownMembers = MissingMemberHandling.Ignore)
    {
        var serializer = new JsonSerializer
        {
            CheckAdditionalContent = true,
            ContractResolver = contracts,
            DateParseHandling = DateParseHandling.None,
            MissingMemberHandling = unknownMembers,
        };
        using var reader = new JsonTextReader(new StringReader(json));
        return serializer.Deserialize(reader, type);
    }

    sealed class Contracts : ContractsWithoutNullItems
    {
        protected override JsonObjectContract CreateObjectContract(Type type)
        {
            var contract = base.CreateObjectContract(type);
            object? defaults = contract.DefaultCreator?.Invoke();
            var parameters = type.GetConstructors().SelectMany(static constructor => constructor.GetParameters());
            foreach (var property in contract.Properties.Where(CannotBeNull))
            {
                bool hasDefault =
                    defaults == null
                        ? parameters.Any(parameter => parameter.Name == property.UnderlyingName && parameter.HasDefaultValue)
                        : property.ValueProvider!.GetValue(defaults) != null;
                property.Required = hasDefault ? Required.DisallowNull : Required.Always;
            }
            return contract;
        }

        static bool CannotBeNull(JsonProperty property)
        {
            const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            if (property.Ignored || property.Required != Required.Default || property.PropertyType!.IsValueType)
                return false;
            if (property.DeclaringType!.GetMember(property.UnderlyingName!, any) is not [var member, ..])
                return false;
            var nullability = new NullabilityInfoContext(); // It is not thread-safe, and so not shared.
            var info = member is FieldInfo field ? nullability.Create(field) : nullability.Create((PropertyInfo)member);
            return info.ReadState == NullabilityState.NotNull;
        }
    }
}
