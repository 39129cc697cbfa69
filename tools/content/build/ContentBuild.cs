using System.Collections.Concurrent;
using System.Text;
using System.Xml;
using Newtonsoft.Json;

namespace Pelvane.Content;

/// <param name="Source">The folder that people write in.</param>
/// <param name="Target">The folder that the game and its server read.</param>
/// <param name="Work">What the build keeps for its next run.</param>
/// <param name="IsStrict">A missing translation is an error, too.</param>
public sealed record BuildOptions(string Source, string Target, string Work, bool IsStrict = false);

/// <summary>Turns what people wrote into what the game reads, as far as it changed, and finds what does not fit together.</summary>
public static class ContentBuild
{
    /// <summary>Named after the first platform, but asked for on all.</summary>
    const string Manifest = "Android";

    /// <param name="made">What comes from code in place of a file.</param>
    /// <returns>What is wrong, or null when nothing changed since all was right.</returns>
    public static IReadOnlyList<Problem>? Run(BuildOptions options, IEnumerable<Piece> made, params Batch[] batches)
    {
        using var alone = WorkLock.Take(options.Work);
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
        var store = new PieceStore(Path.Combine(options.Work, "pieces"));
        made = [.. made, .. batches.AsParallel().AsOrdered().SelectMany(batch => batch.Pieces(store))];
        var files = SourceFile.ReadAll(options.Source);
        var texts = new Texts(files, problems, options.IsStrict);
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
        RefuseTwins(pieces, problems);
        var vehicles = VehicleFiles.ReadAll(files, problems);
        pieces = VehicleStock.Share(pieces, vehicles);
        var vehicleChecks = VehicleCheck.Run(vehicles, files, pieces, texts.Has, problems);

        var output = new Output(options.Target);
        string[] bundles = WriteBundles(MakeAll(pieces, store, problems).ToLookup(static a => a.Piece.Bundle), configs, output, problems);
        if (files.FirstOrDefault(static f => f.Path == Deals.Solutions) is { } solutions)
            output.WriteForServer(solutions);

        output.Tidy(stillToCome: Manifest); // the check reads the folders, where a leftover would stand in for what was just made
        var needs = TemplateCheck.Run([output.Bundles, output.Downloads], files, texts.Has, problems, CheckVehicles);
        WriteManifest(output, bundles.ToDictionary(static name => name, name => needs.GetValueOrDefault(name) ?? []));
        store.Tidy();

        void CheckVehicles(SourceFile template, SceneObject root) => Array.ForEach(vehicleChecks, check => check.Model(template, root));
    }

    /// <summary>The built-in one comes last: its configs say what has become of the others.</summary>
    /// <returns>The names of the others.</returns>
    static string[] WriteBundles(ILookup<string, (Piece Piece, byte[] Bytes)> assets, Configs configs, Output output, Problems problems)
    {
        var fetched = FetchedVehicles.Publish(configs.Vehicles, assets, output, problems);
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

    /// <summary>The game finds assets by path and kind alone, whatever their letters' case and their extension.</summary>
    static void RefuseTwins(Piece[] pieces, Problems problems)
    {
        foreach (var twins in pieces.GroupBy(static p => (p.Bundle, p.Kind, AssetPath.Key(p.Path))).Where(static g => g.Count() > 1))
        foreach (var piece in twins.Skip(1))
            problems.Error(piece.Source, 0, $"the game cannot tell it from {twins.First().Source}");
    }

    static IReadOnlyCollection<(Piece Piece, byte[] Bytes)> MakeAll(Piece[] pieces, PieceStore store, Problems problems)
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

    /// <summary>Bundles, and what they cannot be shown without.</summary>
    static void WriteManifest(Output output, Dictionary<string, SortedSet<string>> dependencies)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(dependencies));
        output.WriteBundle(Manifest, [(new(Manifest, "AssetBundleManifest", AssetKind.Text, "", "", () => bytes), bytes)]);
    }
}
