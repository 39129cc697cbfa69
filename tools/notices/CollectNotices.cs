using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>Writes the names, copyrights and licences of all packages into one file, as nearly all of these licences demand.</summary>
public class CollectNotices : Task
{
    /// <summary>Words that only the text of a licence has. A package that names its licence need not bring the text.</summary>
    static readonly Dictionary<string, string> words = new Dictionary<string, string>
    {
        ["MIT"] = "Permission is hereby granted, free of charge",
        ["Apache-2.0"] = "TERMS AND CONDITIONS FOR USE, REPRODUCTION, AND DISTRIBUTION",
        ["BSD-3-Clause"] = "Redistributions of source code must retain",
    };

    /// <summary>The packages, as NAME/VERSION.</summary>
    [Required]
    public ITaskItem[] Packages { get; set; }

    /// <summary>The folder in which all packages are unpacked.</summary>
    [Required]
    public string PackageRoot { get; set; }

    /// <summary>The folder of .NET, which is published too.</summary>
    [Required]
    public string DotNet { get; set; }

    [Required]
    public string Output { get; set; }

    readonly StringBuilder notices = new StringBuilder();

    /// <summary>The library under which each text stands. Many bring the same one.</summary>
    readonly Dictionary<string, string> known = new Dictionary<string, string>();

    public override bool Execute()
    {
        notices.AppendLine("This program contains the following libraries.");
        var named = new SortedSet<string>();
        Add(".NET", DotNet);
        foreach (string package in Packages.Select(package => package.ItemSpec.ToLowerInvariant()).Distinct().OrderBy(name => name))
        {
            string folder = Path.Combine(PackageRoot, package);
            var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Root.Elements().First();
            string Read(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value;

            string title = $"{Read("id")} {Read("version")}\n{Read("copyright") ?? "Copyright " + Read("authors")}";
            // A package either names its licence or brings the text.
            var licence = about.Elements().FirstOrDefault(element => element.Name.LocalName == "license");
            if ((string)licence?.Attribute("type") == "expression")
            {
                named.Add(licence.Value);
                title += $"\nLicence: {licence.Value}";
            }
            Add(title, folder);
        }
        string all = notices.ToString();
        foreach (string licence in named)
            if (!words.TryGetValue(licence, out string part) || !all.Contains(part))
                Log.LogError($"The text of the licence {licence} is missing from the notices");
        Directory.CreateDirectory(Path.GetDirectoryName(Output));
        File.WriteAllText(Output, all);
        return !Log.HasLoggedErrors;
    }

    void Add(string title, string folder)
    {
        notices.Append('\n').Append('=', 80).Append('\n').Append(title).Append('\n');
        string library = title.Split('\n')[0];
        foreach (string file in Directory.GetFiles(folder).Where(IsNotice).OrderBy(path => path, StringComparer.Ordinal))
        {
            string text = File.ReadAllText(file).Replace("\r\n", "\n").Trim();
            if (known.TryGetValue(text, out string first))
                notices.Append($"\n{Path.GetFileName(file)}: as for {first}\n");
            else
                notices.Append('\n').Append(text).Append('\n');
            known[text] = first ?? library;
        }
    }

    static bool IsNotice(string path)
    {
        string name = Path.GetFileName(path).ToLowerInvariant().Replace("-", "");
        return name.StartsWith("license") || name.StartsWith("thirdpartynotices");
    }
}
