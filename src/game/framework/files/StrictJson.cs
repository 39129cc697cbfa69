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

    sealed class Contracts : DefaultContractResolver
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

        protected override JsonArrayContract CreateArrayContract(Type type)
        {
            var contract = base.CreateArrayContract(type);
            contract.ItemConverter ??= ItemCheck.For(contract.CollectionItemType);
            return contract;
        }

        protected override JsonDictionaryContract CreateDictionaryContract(Type type)
        {
            var contract = base.CreateDictionaryContract(type);
            contract.ItemConverter ??= ItemCheck.For(contract.DictionaryValueType);
            return contract;
        }
    }

    /// <summary>Refuses null as an item of a list or dictionary, whose type does not tell at run time whether it may hold any.</summary>
    sealed class ItemCheck : JsonConverter
    {
        static readonly ItemCheck shared = new();

        /// <summary>Returns null for items that may be any JSON, and for numbers, which are never null.</summary>
        public static ItemCheck? For(Type? item) => item == null || item == typeof(object) || item.IsValueType ? null : shared;

        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => true;

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
        {
            if (reader.TokenType != JsonToken.Null)
                return serializer.Deserialize(reader, type);
            var place = (IJsonLineInfo)reader;
            throw new JsonSerializationException(
                $"'{reader.Path}' is null.",
                reader.Path,
                place.LineNumber,
                place.LinePosition,
                innerException: null
            );
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
