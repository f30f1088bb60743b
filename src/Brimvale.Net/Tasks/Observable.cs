namespace Veltrane;

/// <summary>The little of observables that routes and calls need.</summary>
public static class Observable
{
    /// <summary>Nothing happens until somebody subscribes; each subscription runs <paramref name="subscribe"/> anew.</summary>
    public static IObservable<T> Create<T>(Func<IObserver<T>, IDisposable> subscribe) => new Source<T>(subscribe);

    extension<T>(IObservable<T> source)
    {
        /// <summary>Without <paramref name="onError"/> a failure is thrown at whoever delivers it.</summary>
        public IDisposable Subscribe(Action<T> onNext, Action<Exception>? onError = null, Action? onCompleted = null) =>
            source.Subscribe(new Observer<T>(onNext, onError ?? (failure => throw failure), onCompleted));

        public IObservable<TResult> Select<TResult>(Func<T, TResult> map) =>
            Create<TResult>(observer => source.Subscribe(value => observer.OnNext(map(value)), observer.OnError, observer.OnCompleted));
    }

    sealed class Source<T>(Func<IObserver<T>, IDisposable> subscribe) : IObservable<T>
    {
        public IDisposable Subscribe(IObserver<T> observer) => subscribe(observer);
    }

    sealed class Observer<T>(Action<T> onNext, Action<Exception> onError, Action? onCompleted) : IObserver<T>
    {
        public void OnNext(T value) => onNext(value);
        public void OnError(Exception error) => onError(error);
        public void OnCompleted() => onCompleted?.Invoke();
    }
}

/// <summary>Runs its action every time it is disposed.</summary>
public sealed class DisposableAction(Action action) : IDisposable
{
    public void Dispose() => action();
}
