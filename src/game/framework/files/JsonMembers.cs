/*
 * Holds two Newtonsoft contract resolvers that choose the members to serialize: one skips empty
 * values on writing, the other admits only public instance fields and serves the simple settings
 * of JsonUtils_Zanth.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zanth.Utils;

/// <summary>Omits nulls, empty strings and empty lists from JSON that is meant for people to read.</summary>
public sealed class ShouldSerializeContractResolver : DefaultContractResolver
{
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        // Evaluated for each object written, since one contract serves all instances of a type.
        // The string case must precede IEnumerable, which string also implements. Values such as 0
        // and false are still written.
        property.ShouldSerialize = owner =>
            property.ValueProvider!.GetValue(owner) switch
            {
                null => false,
                string text => text != "",
                IEnumerable many => many.Cast<object?>().Any(),
                _ => true,
            };
        return property;
    }
}

sealed class FieldsOnly : DefaultContractResolver
{
    protected override List<MemberInfo> GetSerializableMembers(Type objectType) =>
        [.. objectType.GetFields(BindingFlags.Instance | BindingFlags.Public)];
}
