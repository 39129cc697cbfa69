/*
 * Builds a command that turns stored values and configs into a stream of FieldFaults and hands it
 * to FaultProof with a callback. The callback sorts the faults it receives into values and configs
 * by record name and lets one SaveSweep try the damaged texts. The same sweep supplies the keys
 * and values from which the faults are made. A fault carries its text as a delegate, so the
 * damaged JSON is built only when it is asked for.
 */
using System.CommandLine;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pelvane.Tests;
using Zanth;

namespace Pelvane.Bench;

/// <summary>This proof puts each fault into each field of the stored values and of the configs of a server, and plays every mode.</summary>
static class Saves
{
    public static Command Command()
    {
        var filters = new Argument<string[]>("filters")
        {
            Description = "Damage only the values and configs with one of these texts in their name",
        }.RejectOptions();
        var share = CommandLines.PairOption(
            "--share",
            '/',
            "1/4",
            "Take only this share of the faults, to run several processes side by side"
        );
        var data = new Option<string?>("--data")
        {
            Description = "A played data folder, whose values are damaged in place of a new player's",
        };
        var alike = new Option<int>("--alike")
        {
            Description = "Of many like fields, such as a column of a table, damage so many",
            DefaultValueFactory = _ => 3,
        };
        var command = new Command(
            "saves",
            "Damage each field of each stored value and config in turn, and check that the game can still be played"
        )
        {
            filters,
            share,
            data,
            alike,
        };
        command.SetAction(parsed =>
        {
            Console.SetError(TextWriter.Null); // Each damaged value logs an error.
            Log.ConsoleLevel = LogKind.Error;
            string content = Path.Combine(Starts.Folder, "content");
            using var sweep = new SaveSweep(content, parsed.GetValue(data) is { } folder ? Read(folder) : null);
            // The keys of this dictionary decide on which side of the callback a fault lands, so a
            // stored value with the name of a config would be tried as a config.
            var configs = ConfigFaults.ReadAll(content).ToDictionary();
            string[] names = parsed.GetValue(filters) ?? [];
            // ToDictionary throws on a repeated key, so the faults given to one call must all
            // concern different records.
            return new FaultProof(faults =>
                sweep.Try(
                    faults.Where(fault => !configs.ContainsKey(fault.Record)).ToDictionary(static of => of.Record, static of => of.Text()),
                    faults.Where(fault => configs.ContainsKey(fault.Record)).ToDictionary(static of => of.Record, static of => of.Text())
                )
            ).Run(
                sweep
                    .Keys.SelectMany(key => OfValue(key, sweep.ValueOf(key), parsed.GetValue(alike)))
                    .Concat(configs.SelectMany(config => OfConfig(config.Key, config.Value, parsed.GetValue(alike))))
                    .Where(fault =>
                        names.Length == 0 || names.Any(name => fault.Record.Contains(name, StringComparison.OrdinalIgnoreCase))
                    ),
                parsed.GetValue(share) ?? new(1, 1)
            );
        });
        return command;
    }

    /// <summary>
    /// A value that begins with neither { nor [ gets only the whole replacements from BadValues: a
    /// stored 12 yields no field faults, while {"a":1} also goes on to OfFields.
    /// </summary>
    static IEnumerable<FieldFault> OfValue(string key, string value, int alike) =>
        SaveSweep
            .BadValues.Select(bad => new FieldFault(key, $"= {bad}", () => bad))
            .Concat(value.StartsWith('{') || value.StartsWith('[') ? OfFields(key, value, alike) : []);

    /// <summary>Lists the faults that the rules of a config let pass. The game refuses the others before they are stored.</summary>
    static IEnumerable<FieldFault> OfConfig(string name, JObject config, int alike) =>
        OfFields(name, config.ToString(), alike).Where(fault => ConfigFaults.IsAllowed(name, fault.Text()));

    /// <summary>
    /// The record is parsed once to find the faults and afresh at each call of Text, so damage done
    /// for one fault cannot show up in another. OfConfig builds a text just to check it, and the
    /// callback then builds it again.
    /// </summary>
    internal static IEnumerable<FieldFault> OfFields(string name, string record, int alike) =>
        from fault in JsonFaults.Of(Parse(record), alike)
        select new FieldFault(
            name,
            $"{fault.Path} {fault.Kind}",
            () => JsonFaults.WithFault(Parse(record), fault.Path, fault.Kind)!.ToString(Formatting.None)
        );

    static JContainer Parse(string record) => JsonUtils_Zanth.FormJson_Zanth<JContainer>(record);

    static Dictionary<string, string> Read(string data)
    {
        // Without pooling, disposing the connection also closes the database file.
        using var database = new SqliteConnection($"Data Source={Path.Combine(data, "preferences.db")};Mode=ReadOnly;Pooling=False");
        database.Open();
        using var query = new SqliteCommand("SELECT key, value FROM preference", database);
        using var rows = query.ExecuteReader();
        Dictionary<string, string> values = [];
        // A later row replaces an earlier one with the same key. A NULL in either column makes
        // GetString throw.
        while (rows.Read())
            values[rows.GetString(0)] = rows.GetString(1);
        return values;
    }
}
