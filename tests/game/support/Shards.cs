using Pelvane.Tests;
using Xunit.Abstractions;

[assembly: TestCollectionOrderer($"Pelvane.Tests.{nameof(Shards)}", "Pelvane.Tests.Game")]

namespace Pelvane.Tests;

/// <summary>
/// A process runs only one game at a time, so "./test" spreads these tests over several processes. With PELVANE_TEST_SHARD=2/4, this
/// orderer keeps the second of every four test classes; without the variable it keeps all.
/// </summary>
public sealed class Shards : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
    {
        int[] shard = [.. (Environment.GetEnvironmentVariable("PELVANE_TEST_SHARD") ?? "1/1").Split('/').Select(int.Parse)];
        return collections
            .OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal)
            .Where((_, index) => index % shard[1] == shard[0] - 1);
    }
}
