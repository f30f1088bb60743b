namespace Brimvale.Online.Tests;

public sealed class JobTests : IDisposable
{
    readonly HeadlessRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void Sequential_jobs_end_in_order_one_a_frame_and_a_stuck_one_holds_back_only_its_kind()
    {
        var jobs = Job.Jobifier!;
        JobContext[] queued =
        [
            jobs.CreateSeqJob(() => Task.FromResult(7)),
            jobs.CreateSeqJob(() => Task.FromException<int>(new IOException())),
            jobs.CreateSeqJob(() => Task.FromCanceled(new CancellationToken(canceled: true))),
            jobs.CreateSeqJob(() => new TaskCompletionSource().Task),
            jobs.CreateSeqJob(() => Task.CompletedTask),
        ];
        var heard = 0;
        queued[0].OnFinished += context => heard += ((JobContextWithResult<int>)context).Result;

        foreach (var expected in new[] { "SRRRR", "SFRRR", "SFFRR", "SFFRR", "SFFRR" })
        {
            run.Step();
            Assert.Equal(expected, States(queued));
        }
        Assert.Equal(7, heard);

        var parallel = Enumerable.Range(0, 12).Select(number => jobs.CreateParallelJob(() => Task.FromResult(number))).ToArray();
        run.Step();
        Assert.Equal("SSSSSSSSSSRR", States(parallel));

        JobScheduler.Instance.StopAndCleanJobs();
        var next = jobs.CreateSeqJob(() => Task.CompletedTask);
        run.Step();
        Assert.Equal("RRRS", States([queued[3], queued[4], parallel[^1], next]));
    }

    [Fact]
    public void A_limited_wait_counts_game_time_and_leaves_the_job_running()
    {
        var context = new JobContext();
        var waiting = JobScheduler.Instance.StartRoutine(context.WaitUntilFinishedOrTimeout(500));

        run.Run(0.4f);
        Time.Scale = 0;
        run.Run(2);
        Assert.False(waiting.IsDone);

        Time.Scale = 1;
        run.Run(0.2f);
        Assert.True(waiting.IsDone && context.IsRunning);
    }

    static string States(IEnumerable<JobContext> contexts) => string.Concat(contexts.Select(context => context.JobState.ToString()[0]));
}
