using Pelvane.Tests;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCaseOrderer($"Pelvane.Tests.{nameof(Shards)}", "Pelvane.Tests.Game")]

namespace Pelvane.Tests;

/// <summary>
/// A process runs only one game at a time, so "./test" spreads these tests over several processes. With PELVANE_TEST_SHARD=2/4, this
/// orderer keeps a quarter of each class, since the tests of one class take about as long as each other; without the variable it keeps all.
/// </summary>
public sealed class Shards : ITestCaseOrderer
{
    static readonly int[] shard = [.. (Environment.GetEnvironmentVariable("PELVANE_TEST_SHARD") ?? "1/1").Split('/').Select(int.Parse)];

    public IEnumerable<TTestCase> OrderTestCases<TTestCase>(IEnumerable<TTestCase> testCases)
        where TTestCase : ITestCase =>
        testCases
            .OrderBy(static test => test.DisplayName, StringComparer.Ordinal)
            // Each class begins with another process, or the first would get all classes with a single test.
            .Where(
                static (test, index) =>
                    (index + test.TestMethod.TestClass.Class.Name.Sum(static letter => letter)) % shard[1] == shard[0] - 1
            );
}
