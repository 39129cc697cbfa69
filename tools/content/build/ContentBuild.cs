using System.Collections.Concurrent;
using System.Text;
using System.Xml;
using Newtonsoft.Json;

namespace Pelvane.Content;

/// <param name="Source">The folder with the content sources.</param>
/// <param name="Target">The folder that the game and its server read.</param>
/// <param name="Work">The folder of the build cache.</param>
/// <param name="IsStrict">Whether a missing translation is an error.</param>
public sealed record BuildOptions(string Source, string Target, string Work, bool IsStrict = false);

/// <summary>The content build turns the sources into bundles incrementally and validates them.</summary>
public static class ContentBuild
{
    /// <summary>The game asks for the bundle manifest under this name on every platform.</summary>
    const string Manifest = "Android";

    /// <param name="made">The assets that code generates in place of a source file.</param>
    /// <returns>The problems found, or null when nothing changed since the last clean build.</returns>
    public static IReadOnlyList<Problem>? Run(BuildOptions options, IEnumerable<Piece> made, params Batch[] batches)
    {
        using var alone = BuildLock.Take(options.Work);
        var stamp = new Stamp(options);
        if (stamp.IsCurrent)
            return null;
        var problems = new Problems();
        Run(options, made, batches, problems);
        var found = problems.All;
        if (found.All(static p => p.IsWarning))
            stamp.Renew();
        return found;
    }

    static void Run(BuildOptions options, IEnumerable<Piece> made, Batch[] batches, Problems problems)
    {
        var store = new PieceCache(Path.Combine(options.Work, "pieces"));
        // Batches differ much in cost, so each thread takes the next one when it is free.
        var oneByOne = Partitioner.Create(batches, EnumerablePartitionerOptions.NoBuffering);
        made = [.. made, .. oneByOne.AsParallel().AsOrdered().SelectMany(batch => batch.Pieces(store))];
        var files = SourceFile.ReadAll(options.Source);
        var texts = new Texts(files, problems, options.IsStrict);
        if (options.IsStrict)
            texts.ReportUnused(files, problems);
        var configs = new Configs(files, problems);
        Piece[] pieces =
        [
            .. made,
            .. Pictures.Pieces(files, problems),
            .. PlainFiles.Pieces(files, problems),
            .. texts.Pieces(),
            .. configs.Pieces,
            .. Tables.Pieces(files, texts.Has, problems),
        ];
        ReportAmbiguousPaths(pieces, problems);
        var vehicles = VehicleFiles.ReadAll(files, problems);
        pieces = VehicleStock.Share(pieces, vehicles);
        pieces = [.. pieces, .. OfferPictures.Pieces(vehicles, pieces)];
        var vehicleChecks = VehicleCheck.Run(vehicles, files, pieces, texts.Has, problems);

        GarageCheck.Run(files, pieces, problems);

        var output = new Output(options.Target);
        string[] bundles = WriteBundles(MakeAll(pieces, store, problems).ToLookup(static a => a.Piece.Bundle), configs, output, problems);
        if (files.FirstOrDefault(static f => f.Path == Deals.Solutions) is { } solutions)
            output.WriteForServer(solutions);
        output.WriteForServer(DriverRuns.FileName, DriverRuns.Make(vehicles, files, problems));

        output.DeleteUnused(stillToCome: Manifest); // the check reads the folders, where a leftover would stand in for what was just made
        var needs = TemplateCheck.Run([output.Bundles, output.Downloads], files, texts.Has, problems, CheckVehicles);
        WriteManifest(output, bundles.ToDictionary(static name => name, name => needs.GetValueOrDefault(name) ?? []));
        store.DeleteUnused();

        void CheckVehicles(SourceFile template, SceneObject root) => Array.ForEach(vehicleChecks, check => check.Model(template, root));
    }

    /// <summary>Writes the bundles. The built-in bundle comes last, because its configs hold the digests of the others.</summary>
    /// <returns>The names of the other bundles.</returns>
    static string[] WriteBundles(ILookup<string, (Piece Piece, byte[] Bytes)> assets, Configs configs, Output output, Problems problems)
    {
        var fetched = FetchedVehicles.Publish(configs.Vehicles, assets, output, problems);
        fetched.UnionWith(FetchedBundles.Publish(configs.Bundles, assets, output));
        string[] bundles =
        [
            .. assets.Select(static b => b.Key).Where(static name => name != BundleNames.BuiltIn).Order(StringComparer.Ordinal),
        ];
        var shipped = bundles.Except(fetched).AsParallel().AsOrdered().Select(name => output.WriteBundle(name, assets[name])).ToArray();
        var versions = configs.BundleVersions(shipped);
        (Piece, byte[])[] builtIn = [.. assets[BundleNames.BuiltIn], .. configs.LastPieces().Select(static piece => (piece, piece.Make()))];
        output.WriteBundle(BundleNames.BuiltIn, [.. builtIn, (versions, versions.Make())]);
        foreach (var (config, bytes) in builtIn)
            if (config.Path.StartsWith("config/"))
                output.WriteConfig(config.Path["config/".Length..], bytes);
        return bundles;
    }

    /// <summary>Reports assets whose paths differ only in case or extension, since the game cannot tell them apart.</summary>
    static void ReportAmbiguousPaths(Piece[] pieces, Problems problems)
    {
        foreach (var twins in pieces.GroupBy(static p => (p.Bundle, p.Kind, AssetPath.Key(p.Path))).Where(static g => g.Count() > 1))
        foreach (var piece in twins.Skip(1))
            problems.Error(piece.Source, 0, $"the game cannot tell it from {twins.First().Source}");
    }

    static IReadOnlyCollection<(Piece Piece, byte[] Bytes)> MakeAll(Piece[] pieces, PieceCache store, Problems problems)
    {
        var made = new ConcurrentBag<(Piece, byte[])>();
        Parallel.ForEach(
            Partitioner.Create(pieces, EnumerablePartitionerOptions.NoBuffering),
            piece =>
            {
                try
                {
                    made.Add((piece, store.Take(piece)));
                }
                catch (XmlException e)
                {
                    problems.Error(piece.Source, e.LineNumber, e.Message);
                }
                catch (FormatException e)
                {
                    problems.Error(piece.Source, (e as SourceException)?.Line ?? 0, e.Message);
                }
            }
        );
        return made;
    }

    /// <summary>Writes the manifest, which lists each bundle's dependencies.</summary>
    static void WriteManifest(Output output, Dictionary<string, SortedSet<string>> dependencies)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(dependencies));
        output.WriteBundle(Manifest, [(new(Manifest, "AssetBundleManifest", AssetKind.Text, "", "", () => bytes), bytes)]);
    }
}
