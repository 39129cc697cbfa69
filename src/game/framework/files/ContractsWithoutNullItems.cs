using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zanth.Utils;

/// <summary>
/// Refuses null as an item of a list or dictionary. The type does not tell at run time whether it may hold any, and no record of the game
/// does.
/// </summary>
class ContractsWithoutNullItems : DefaultContractResolver
{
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

    sealed class ItemCheck : JsonConverter
    {
        static readonly ItemCheck shared = new();

        /// <summary>Returns null for items that may be any JSON, and for numbers, which are never null.</summary>
        public static ItemCheck? For(Type? item) => item == null || item == typeof(object) || item.IsValueType ? null : shared;

        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => true;

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
        {
            // The reader takes an empty text for null, too, where it expects a record.
            if (reader.TokenType != JsonToken.Null && serializer.Deserialize(reader, type) is { } item)
                return item;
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
