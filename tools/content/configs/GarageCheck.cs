using Garage;
using Newtonsoft.Json;
using Zanth;

namespace Pelvane.Content;

/// <summary>Checks that the garage's tables fit each other and the assets, so that every decoration can be earned and shown.</summary>
sealed class GarageCheck(SourceFile[] files, IReadOnlySet<string> assets, Problems problems)
{
    const int MostOptions = 8;

    readonly Dictionary<int, Entry> points = Table(nameof(GarageConfig), files, problems),
        decorations = Table(nameof(GarageDecorationConfig), files, problems),
        prices = Table(nameof(GarageDecorationUpdateConfig), files, problems),
        gears = Table(nameof(GarageSkinActivityConfig), files, problems),
        closeUps = Table(nameof(GarageCameraConfig), files, problems),
        orbits = Table(nameof(GaragePointCameraConfig), files, problems);

    public static void Run(SourceFile[] files, Piece[] pieces, Problems problems)
    {
        var check = new GarageCheck(files, pieces.Select(static piece => AssetPath.Key(piece.Path)).ToHashSet(), problems);
        check.Points();
        check.Decorations();
        check.Prices();
        check.Gears();
        check.Dice();
    }

    static Dictionary<int, Entry> Table(string name, SourceFile[] files, Problems problems) =>
        Entry
            .RowsOf(name, files, problems)
            .Rows.Where(static row => int.TryParse(row.Key, out _))
            .DistinctBy(static row => int.Parse(row.Key))
            .ToDictionary(static row => int.Parse(row.Key), static row => row.Row);

    void Expect(bool isSo, Entry where, string otherwise)
    {
        if (!isSo)
            problems.Error(where.File, where.Line, otherwise);
    }

    void ExpectNoGaps(Dictionary<int, Entry> table, string what)
    {
        foreach (var (id, row) in table)
            Expect(id == 1 || table.ContainsKey(id - 1), row, $"{what} {id} follows a gap: they are numbered from 1");
    }

    void Points()
    {
        ExpectNoGaps(points, "point");
        foreach (var (id, point) in points)
        {
            int[] options = [.. OptionsOf(id).Select(static decoration => decoration % GarageDef.IdsOfPoint).Order()];
            Expect(options is [0, ..], point, $"point {id} has no free decoration {id * GarageDef.IdsOfPoint}");
            Expect(
                options.Skip(1).SequenceEqual(Enumerable.Range(1, Math.Max(0, options.Length - 1))),
                point,
                $"the decorations of point {id} have a gap or a number twice"
            );
            Expect(options.Length <= MostOptions, point, $"the picker has room for {MostOptions} decorations");
            Expect(orbits.ContainsKey(id), point, $"point {id} has no pose in {nameof(GaragePointCameraConfig)}");
            Expect(CanUnlock(id, []), point["prePoint"], $"point {id} can never be unlocked");
        }
    }

    IEnumerable<int> OptionsOf(int pointId) =>
        decorations
            .Where(decoration => decoration.Value["point"].Items.Any(point => point.Number == pointId))
            .Select(static row => row.Key);

    /// <param name="waiting">The points that depend on this one; meeting one of them again is a cycle.</param>
    bool CanUnlock(int pointId, int[] waiting) =>
        !waiting.Contains(pointId)
        && points[pointId]
            ["prePoint"]
            .Items.All(before =>
                points.ContainsKey(before.Number)
                && OptionsOf(before.Number).Any(prices.ContainsKey)
                && CanUnlock(before.Number, [.. waiting, pointId])
            );

    void Decorations()
    {
        var gifts = gears
            .Values.SelectMany(static gear => gear["rewardDecorationList"].Items)
            .Select(static gift => gift.Number)
            .ToHashSet();
        foreach (var (id, decoration) in decorations)
        {
            int[] covered = [.. decoration["point"].Items.Select(static point => point.Number)];
            bool isFree = id % GarageDef.IdsOfPoint == 0,
                isGift = decoration["rewardUnlock"].Text == bool.TrueString,
                isObject = decoration["type"].Number == 0;
            Expect(decoration["id"].Number == id, decoration["id"], $"the id is not the row's key {id}");
            Expect(
                covered.Contains(id / GarageDef.IdsOfPoint),
                decoration["point"],
                $"decoration {id} must stand at point {id / GarageDef.IdsOfPoint}"
            );
            Expect(covered.All(points.ContainsKey), decoration["point"], $"decoration {id} stands at a point that does not exist");
            Expect(isFree || isGift || prices.ContainsKey(id), decoration, $"decoration {id} has no price");
            Expect(!isGift || gifts.Contains(id), decoration, $"decoration {id} cannot be bought, and no gear gives it");
            Expect(closeUps.ContainsKey(id), decoration, $"decoration {id} has no pose in {nameof(GarageCameraConfig)}");
            ExpectAsset(decoration, "icon", isShipped: true);
            if (isObject || decoration["prefab"].Text != "")
                ExpectAsset(decoration, "prefab", isShipped: isFree);
            if (!isObject)
                ExpectAsset(decoration, "materialGroup", isShipped: isFree);
        }
    }

    /// <param name="isShipped">Whether the asset is needed before any download.</param>
    void ExpectAsset(Entry decoration, string member, bool isShipped)
    {
        string path = decoration[member].Text;
        Expect(assets.Contains(AssetPath.Key(path)), decoration[member], $"{member}: there is no asset \"{path}\"");
        bool isFetched = GarageDataQuery.FetchedBundles.Contains(AssetPath.BundleOf(path));
        Expect(!isShipped || !isFetched, decoration[member], $"{member}: \"{path}\" is needed offline, but its bundle is downloaded");
    }

    void Prices()
    {
        foreach (var (id, price) in prices)
        {
            bool isForSale =
                id % GarageDef.IdsOfPoint != 0 && decorations.TryGetValue(id, out var row) && row["rewardUnlock"].Text != bool.TrueString;
            Expect(isForSale, price, $"decoration {id} has a price, but is not for sale");
            Expect(price["decorationCoin"].Number > 0, price, "a price is above 0");
            if (IsCheapestAtFirst(id))
                Expect(
                    price["decorationCoin"].Number <= GarageModel.GiftGems,
                    price,
                    $"the {GarageModel.GiftGems} gems for opening the garage pay for no decoration"
                );
        }
    }

    /// <summary>Whether nothing at the points that are unlocked from the start costs less.</summary>
    bool IsCheapestAtFirst(int decoration) =>
        decoration
        == points
            .Where(static point => point.Value["prePoint"].Items.Length == 0)
            .SelectMany(point => OptionsOf(point.Key))
            .Where(prices.ContainsKey)
            .OrderBy(id => prices[id]["decorationCoin"].Number)
            .FirstOrDefault();

    void Gears()
    {
        ExpectNoGaps(gears, "gear");
        int before = 0,
            obtainable = prices.Keys.Sum(CountOf);
        foreach (var (id, gear) in gears.OrderBy(static gear => gear.Key))
        {
            int needed = gear["unLockDecroationGears"].Number;
            Expect(needed > before, gear, $"gear {id} must need more decorations than the one before");
            Expect(needed <= obtainable, gear, $"gear {id} needs {needed} decorations, but only {obtainable} can be had before it");
            foreach (var gift in gear["rewardDecorationList"].Items)
            {
                Expect(decorations.ContainsKey(gift.Number), gift, $"there is no decoration {gift.Text}");
                obtainable += CountOf(gift.Number);
            }
            before = needed;
        }

        int CountOf(int decoration) => decorations.GetValueOrDefault(decoration)["point"].Items.Length;
    }

    void Dice()
    {
        var bets = new HashSet<int>();
        foreach (var (id, row) in Table(nameof(DiceConfig), files, problems))
        {
            if (ReadTier(row) is not { } tier)
                continue;
            Expect(tier.IsPlayable && tier.weight.Min() > 0, row, $"tier {id} needs a stake and six weights above 0");
            Expect(tier.num.SequenceEqual(tier.num.Order()), row, $"the faces of tier {id} must rise");
            Expect(bets.Add(tier.bet), row, $"another tier has the stake {tier.bet}");
        }
    }

    /// <summary>Returns null for a row that does not fit the record, which <see cref="ConfigRecords"/> reports.</summary>
    static DiceData? ReadTier(Entry row)
    {
        try
        {
            return row.Value?.ToObject<DiceData>();
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
