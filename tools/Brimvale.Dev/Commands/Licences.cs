using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Brimvale.Dev.Commands;

/// <summary>Most of what is handed on with the game is the work of others, who ask that their names and terms go along.</summary>
static class Licences
{
    const string Heading = """
        The game is handed on with these packages of others. The folders hold the terms that they bring; those of the fonts are in ../fonts.
        Where a package only names its terms, their text is at the address, and for these three also here:
        MIT         LICENSE of Microsoft.NETCore.App.Runtime
        Zlib        THIRD-PARTY-NOTICES of Microsoft.NETCore.App.Runtime, under zlib-ng
        Apache-2.0  THIRD-PARTY-NOTICES of Microsoft.AspNetCore.App.Runtime, under fast-text-encoding

        """;

    static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    public static void Write(string build, string inside)
    {
        var licences = Directory.CreateDirectory(Path.Combine(inside, "licences")).FullName;
        var stores = Read(Path.Combine(build, "obj", "Brimvale.Client", "project.assets.json"), "packageFolders");
        var list = new List<string> { Heading };
        foreach (var (library, about) in Read(Path.Combine(inside, "brimvale.deps.json"), "libraries"))
        {
            if ((string?)about!["type"] is not ("package" or "runtimepack")) continue;
            var name = library.Replace("runtimepack.", "", StringComparison.Ordinal);
            var package = stores.Select(store => Path.Combine(store.Key, name.ToLowerInvariant())).First(Directory.Exists);
            name = name.Replace('/', ' ');
            string[] texts = [.. Directory.GetFiles(package, "*licen?e*", AnyCase), .. Directory.GetFiles(package, "*notice*", AnyCase)];
            if (texts is not []) Directory.CreateDirectory(Path.Combine(licences, name));
            foreach (var text in texts) File.Copy(text, Path.Combine(licences, name, Path.GetFileName(text)), overwrite: true);

            var facts = XDocument.Load(Directory.GetFiles(package, "*.nuspec")[0]).Descendants().ToLookup(fact => fact.Name.LocalName);
            string[] wanted = ["authors", "copyright", "license", "licenseUrl"];
            list.AddRange([name, .. wanted.SelectMany(fact => facts[fact]).Select(fact => fact.Value), ""]);
        }
        File.WriteAllLines(Path.Combine(licences, "packages.txt"), list);
    }

    static JsonObject Read(string file, string part) => JsonNode.Parse(File.ReadAllText(file))![part]!.AsObject();
}
