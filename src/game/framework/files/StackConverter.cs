/*
 * Reads a JSON array into a stack so that the array's first element ends on top. ReadJson works
 * out the element type by walking up the base classes, then calls the generic reader through
 * reflection, because the type is known only at run time. That reader fills a list first and
 * pushes it backwards. Writing stays with the serializer, since CanWrite is false.
 */
using System.Reflection;
using Newtonsoft.Json;

namespace Zanth.Utils
{
    /// <summary>
    /// Deserializes a stack in its original order. JSON lists it from the top down, which the default reader would reverse.
    /// </summary>
    public class StackConverter : JsonConverter
    {
        static readonly MethodInfo generic = typeof(StackConverter).GetMethod(
            nameof(ReadJsonGeneric),
            BindingFlags.Static | BindingFlags.NonPublic
        )!;

        public override bool CanWrite => false;

        public override bool CanConvert(Type objectType) => ElementOf(objectType) != null;

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            throw new NotImplementedException("stacks are written as every list is");

        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null)
                return null;
            try
            {
                // DoNotWrapExceptions lets the reader's own exception reach the catch below, so
                // the inner exception names the real cause and not a TargetInvocationException.
                return generic
                    .MakeGenericMethod(ElementOf(objectType)!)
                    .Invoke(null, BindingFlags.DoNotWrapExceptions, null, [reader, objectType, existingValue, serializer], null);
            }
            catch (Exception e)
            {
                throw new JsonSerializationException("Failed to deserialize " + objectType.Name, e);
            }
        }

        static Stack<T> ReadJsonGeneric<T>(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            var elements = serializer.Deserialize<List<T>>(reader)!;
            // Elements go on top of whatever an existing stack holds. Without one, the contract's
            // creator makes the requested type, which may be a subclass of Stack<T>.
            var stack = existing as Stack<T> ?? (Stack<T>)serializer.ContractResolver.ResolveContract(type).DefaultCreator!();
            // For [1, 2, 3] this pushes 3, 2, 1, which leaves 1 on top.
            for (int i = elements.Count - 1; i >= 0; i--)
                stack.Push(elements[i]);
            return stack;
        }

        static Type? ElementOf(Type type)
        {
            // A class derived from Stack<int> is not generic itself, so its base types are
            // searched until Stack<> gives int.
            for (var at = type; at != null; at = at.BaseType)
                if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(Stack<>))
                    return at.GetGenericArguments()[0];
            return null;
        }
    }
}

namespace GameFramework.Runtime.Kits.FileKit
{
    /// <summary>The framework's alias of <see cref="Zanth.Utils.StackConverter"/>.</summary>
    public sealed class StackConverter : Zanth.Utils.StackConverter;
}
