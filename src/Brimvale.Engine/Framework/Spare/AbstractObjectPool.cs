namespace KYR;

public abstract class AbstractObjectPool<T> : AbstractPool<T> where T : class;
