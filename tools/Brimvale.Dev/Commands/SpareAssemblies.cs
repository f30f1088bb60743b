using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text.Json.Nodes;

namespace Brimvale.Dev.Commands;

/// <summary>
/// The runtime comes with all that any program may want, half of it for web pages. This deletes those of its assemblies to which no other
/// one in the folder leads.
/// </summary>
static class SpareAssemblies
{
    /// <summary>No reference leads there: the runtime loads them to tell where a crash happened.</summary>
    static readonly string[] LoadedByName = ["System.Diagnostics.StackTrace", "System.Reflection.Metadata"];

    public static void Delete(string folder)
    {
        // The runtime starts nothing whose list names a file that is not there.
        var lists = Directory.GetFiles(folder, "*.deps.json").ToDictionary(file => file, file => JsonNode.Parse(File.ReadAllText(file))!);
        var spare = lists.Values.SelectMany(OfRuntime).SelectMany(files => files.Select(file => NameOf(file.Key))).ToHashSet();
        spare.ExceptWith(LoadedByName);

        var wanted = new Queue<string>(Directory.GetFiles(folder, "*.dll").Where(file => !spare.Contains(NameOf(file))));
        while (wanted.TryDequeue(out var file))
            foreach (var name in ReferencesOf(file))
                if (spare.Remove(name)) wanted.Enqueue(Path.Combine(folder, name + ".dll"));

        foreach (var (path, list) in lists)
        {
            foreach (var files in OfRuntime(list))
                foreach (var gone in files.Where(file => spare.Contains(NameOf(file.Key))).ToArray()) files.Remove(gone.Key);
            File.WriteAllText(path, list.ToJsonString());
        }
        foreach (var name in spare) File.Delete(Path.Combine(folder, name + ".dll"));
    }

    static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);

    static IEnumerable<JsonObject> OfRuntime(JsonNode list) =>
        from target in list["targets"]!.AsObject()
        from library in target.Value!.AsObject()
        where library.Key.StartsWith("runtimepack.", StringComparison.Ordinal)
        let files = library.Value!["runtime"]
        where files is not null
        select files.AsObject();

    static string[] ReferencesOf(string file)
    {
        using var program = new PEReader(File.OpenRead(file));
        if (!program.HasMetadata) return [];
        var metadata = program.GetMetadataReader();
        return [.. metadata.AssemblyReferences.Select(reference => metadata.GetString(metadata.GetAssemblyReference(reference).Name))];
    }
}
