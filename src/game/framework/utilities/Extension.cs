namespace Zanth
{
    /// <summary>Random picks from lists, and debug strings of lists and dictionaries.</summary>
    public static class Extension
    {
        public static T GetRandomOne<T>(this IReadOnlyList<T> list) => list[RandomUtility.GetRandom(list.Count)];

        /// <summary>Picks <paramref name="count"/> elements in random order, none of them twice.</summary>
        public static T[] GetRandom<T>(this IReadOnlyList<T> list, int count)
        {
            T[] all = [.. list];
            RandomUtility.Shuffle<T>(all);
            return all[..count];
        }

        /// <summary>
        /// Picks a random index with a probability proportional to its weight. Returns -1 when the weights do not sum to more than 0.
        /// </summary>
        public static int GetRandomByWeight(this IReadOnlyList<int> arr)
        {
            int sum = arr.Sum();
            if (sum <= 0)
            {
                Log.Info("Weight value is less than zero.");
                return -1;
            }
            int drawn = RandomUtility.GetRandom(sum);
            for (int i = 0; i < arr.Count; i++)
            {
                if (drawn < arr[i])
                    return i;
                drawn -= arr[i];
            }
            return -1;
        }

        [Unused]
        public static void TrySetActive(this SceneObject host, bool active) => host.SetActive(active);

        public static string ToDebugString<T>(this IEnumerable<T> list) => string.Concat(list.Select(static item => item + " "));

        [Unused]
        public static string ToDebugString(this IReadOnlyDictionary<string, object?> map) =>
            string.Concat(
                map.Select(static pair =>
                    $"{pair.Key} : {pair.Value switch
        {
            List<int> numbers => numbers.ToDebugString(),
            List<string> texts => texts.ToDebugString(),
            var other => other,
        }}\n"
                )
            );
    }
}

namespace Zanth.Common
{
    public static class Extension
    {
        [Unused]
        public static T GetOrAddComponent<T>(this Component component)
            where T : Component, new() => component.Object.GetOrAdd<T>();
    }
}
