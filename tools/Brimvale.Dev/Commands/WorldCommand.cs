using System.Collections;

namespace Brimvale.Dev.Commands;

/// <summary>The smallest tour of the world without a picture: data files, a context, an object with a routine.</summary>
public static class WorldCommand
{
    const int Ticks = 1000;

    public static DevCommand Command { get; } = new(
        "world",
        "[FOLDER]",
        "Loads a catalogue from JSON files (by default two small hand-written ones), lists it and steps an object for 1,000 ticks.",
        Run);

    static int Run(Arguments arguments)
    {
        var folder = arguments.Words is [var given, ..] ? given : Path.Combine(AppContext.BaseDirectory, "Samples", "TinyWorld");
        var parameters = GameDataReader.ReadParameters(File.ReadAllText(Path.Combine(folder, GameDataReader.ParametersFile)));
        var catalogue = GameDataReader.ReadCatalogues(File.ReadAllText(Path.Combine(folder, GameDataReader.CatalogueFile)))
            .Current(parameters);

        Console.WriteLine($"Catalogue version {parameters.objectMapperVersion}, {parameters.ticksPerSecond} ticks a second:");
        foreach (var (id, record) in catalogue.All<object>())
            Console.WriteLine($"{id,8}  {record.GetType().Name,-16} {GameJson.Write(record)}");

        var context = new BVAPI(parameters, catalogue);
        var wanderer = context.CreateObject<Wanderer>();
        Console.WriteLine("\nA wanderer, which draws every step from seed 1 and so takes this way on every machine:");
        for (var tick = 1; tick <= Ticks; tick++)
        {
            context.StepObjects();
            if (tick % (Ticks / 5) == 0) Console.WriteLine($"{tick,8}  {tick.TickToTime(parameters),3} s  at {wanderer.Position}");
        }
        return 0;
    }

    sealed class Wanderer : BVObject
    {
        public Vector3i Position { get; private set; }

        protected override void Awake()
        {
            base.Awake();
            StartUpdateRoutine(Wander(new Rand(1, -10, 10)));
        }

        IEnumerator Wander(Rand chance)
        {
            while (true)
            {
                yield return null;
                Position += new Vector3i(chance.Next(), 0, chance.Next());
            }
        }
    }
}
