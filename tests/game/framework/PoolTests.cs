/*
 * Tests three pools: SafeObjectPool with a limit, GameSimplePool with lists under names, and
 * ReferencePool with its counters. All three are reached through shared access points, so each
 * test opens its own GameWorld first.
 */
namespace Pelvane.Tests;

public class PoolTests
{
    sealed class Chip : IPoolable, IReference
    {
        /// <summary>
        /// Raised by either pool's callback, it shows how often a return was processed.
        /// </summary>
        public int Returns;
        public bool IsRecycled { get; set; }

        public void OnRecycled() => Returns++;

        public void Clear() => Returns++;
    }

    [Fact]
    public void A_safe_pool_keeps_its_limit_and_takes_nothing_twice()
    {
        using var game = new GameWorld();
        var pool = SafeObjectPool<Chip>.Instance;
        var chips = Enumerable.Range(0, 13).Select(_ => pool.Allocate()).ToArray();
        // Twelve of the thirteen fit. The last is refused but still gets its OnRecycled, whereas
        // the second return of chips[0] does not, so both counts are 1.
        Assert.Equal(12, chips.Count(pool.Recycle));
        Assert.False(pool.Recycle(chips[0]));
        Assert.Equal((1, 1, 12), (chips[0].Returns, chips[12].Returns, pool.CurCount));

        // Lowering the limit drops the latest nine of the twelve at once, which leaves chips[2] on
        // top.
        pool.MaxCacheCount = 3;
        Assert.Same(chips[2], pool.Allocate());
        Assert.False(chips[2].IsRecycled);
        pool.Dispose();
        // Ten are asked for but the limit of 5 wins; with a limit of 0 all ten are made.
        SafeObjectPool<Chip>.Instance.Init(5, 10);
        Assert.Equal(5, SafeObjectPool<Chip>.Instance.CurCount);
        SafeObjectPool<Chip>.Instance.Init(0, 10);
        Assert.Equal(10, SafeObjectPool<Chip>.Instance.CurCount);
    }

    [Fact]
    public void Named_pools_give_the_latest_first_and_refuse_a_second_return()
    {
        using var game = new GameWorld();
        var pool = GameSimplePool.instance;
        foreach (string item in (string[])["a", "b", "b"])
            pool.CacheItem("GameCard_A", item);
        Assert.Equal(["b", "a", null], [pool.GetItem("GameCard_A"), pool.GetItem("GameCard_A"), pool.GetItem("GameCard_A")]);
        // Pool names are case-sensitive.
        Assert.Null(pool.GetItem("GameCard_a"));

        var list = new List<int> { 1 };
        pool.CacheOneList(list);
        Assert.Same(list, pool.getOrCreateOneList<int>());
        Assert.Empty(list);
        Assert.NotSame(list, pool.getOrCreateOneList<int>());
    }

    [Fact]
    public void The_reference_pool_counts_and_in_strict_mode_refuses_a_second_return()
    {
        using var game = new GameWorld();
        var chip = ReferencePool.Acquire<Chip>();
        ReferencePool.Release(chip);
        ReferencePool.Add<Chip>(2);
        ReferencePool.Remove<Chip>(100);
        // One acquired, one released. Three were added, the one Acquire had to create and two by
        // Add, and asking to remove 100 removes just those three.
        Assert.Equal(new(typeof(Chip), 0, 0, 1, 1, 3, 3), Assert.Single(ReferencePool.GetAllReferencePoolInfos()));

        ReferencePool.EnableStrictCheck = true;
        chip = ReferencePool.Acquire<Chip>();
        ReferencePool.Release(chip);
        Assert.Equal("The reference has been released.", Assert.Throws<GameFrameworkException>(() => ReferencePool.Release(chip)).Message);
        Assert.Throws<GameFrameworkException>(() => ReferencePool.Acquire(typeof(string)));
    }
}
