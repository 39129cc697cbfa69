/*
 * Holds the config records in the code and the JSON files in the content folder to each other.
 * Reflection finds the types that carry ConfigRecordAttribute; the tests then require that each
 * type implements ICheckedConfig, that each name leads to a file or folder, and that each file
 * leads back to a record.
 */
using System.Reflection;

namespace Pelvane.Tests;

public class ConfigRecordTests
{
    /// <summary>The compiler asks the same of every config that the game loads by name.</summary>
    [Fact]
    public void EveryRecordHasRulesForItsValues()
    {
        var records = typeof(ConfigRecordAttribute)
            .Assembly.GetTypes()
            .Where(static type => type.GetCustomAttributes<ConfigRecordAttribute>().Any())
            .ToArray();
        // Assert.All passes on an empty array, so a search that finds nothing has to fail here.
        Assert.NotEmpty(records);
        Assert.All(records, static record => Assert.True(typeof(ICheckedConfig).IsAssignableFrom(record), $"{record} has no FindFaults"));
    }

    /// <summary>A misspelt name would turn off the content build's check of that config without a word.</summary>
    [Fact]
    public void EveryRecordNamesAConfigThatExists()
    {
        string content = Path.Combine(GameSources.RepositoryRoot, "content");
        var names = typeof(ConfigRecordAttribute)
            .Assembly.GetTypes()
            .SelectMany(static type => type.GetCustomAttributes<ConfigRecordAttribute>())
            .Select(static record => record.Name)
            .ToArray();

        Assert.NotEmpty(names);
        Assert.All(names, name => Assert.True(Exists("configs", name) || Exists("deals", name), $"There is no config {name}"));

        // A name may stand for a single JSON file or for a whole folder of them.
        bool Exists(string folder, string name) =>
            File.Exists(Path.Combine(content, folder, name + ".json")) || Directory.Exists(Path.Combine(content, folder, name));
    }

    [Fact]
    public void EveryConfigHasARecord()
    {
        string content = Path.Combine(GameSources.RepositoryRoot, "content");
        // A name is the path below its folder without the extension, with forward slashes on every
        // system: configs/a/b.json gives "a/b". RecordOf therefore has to find a record for files
        // in subfolders too.
        var names =
            from folder in (string[])["configs", "deals"]
            from file in Directory.EnumerateFiles(Path.Combine(content, folder), "*.json", SearchOption.AllDirectories)
            select Path.ChangeExtension(Path.GetRelativePath(Path.Combine(content, folder), file), null).Replace('\\', '/');
        Assert.All(names, static name => Assert.True(ConfigRecordAttribute.RecordOf(name) != null, $"No record has the name {name}"));
    }
}
