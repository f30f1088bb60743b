namespace KYR.Online;

public sealed partial class Jobifier
{
    public JobContextWithResult<T> CreateParallelJob<T>(Func<Task<T>> factory, string description = "") =>
        Create(factory, description, scheduler.PushParallelizedJob);
}
