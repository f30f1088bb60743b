using System.Collections.Concurrent;

namespace Brimvale.Engine;

/// <summary>
/// Threads for long computations, one for each core. On the thread pool these would crowd out the server inside the game, whose
/// ticks then come a second late. Whoever waits for work that has not begun does it himself, so loops may nest.
/// </summary>
public static class Workers
{
    static readonly Crew Scheduler = new();
    static readonly ParallelOptions Loops = new() { TaskScheduler = Scheduler };

    public static Task<T> Run<T>(Func<T> work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.HideScheduler, Scheduler);

    public static Task Run(Action work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.HideScheduler, Scheduler);

    public static void For(int count, Action<int> body) => Parallel.For(0, count, Loops, body);
    public static void ForEach<T>(IEnumerable<T> items, Action<T> body) => Parallel.ForEach(items, Loops, body);

    sealed class Crew : TaskScheduler
    {
        readonly BlockingCollection<Task> waiting = [];

        public Crew()
        {
            for (var i = 0; i < MaximumConcurrencyLevel; i++) new Thread(Work) { IsBackground = true, Name = nameof(Workers) }.Start();
        }

        public override int MaximumConcurrencyLevel => Environment.ProcessorCount;

        protected override IEnumerable<Task> GetScheduledTasks() => waiting;
        protected override void QueueTask(Task task) => waiting.Add(task);
        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

        void Work()
        {
            foreach (var task in waiting.GetConsumingEnumerable()) TryExecuteTask(task);
        }
    }
}
