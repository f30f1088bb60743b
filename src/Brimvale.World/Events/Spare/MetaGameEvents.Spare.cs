using KYR;

namespace BV;

public sealed class CatalogModificationEvent(CoreEventSystem system) : CoreEvent<ICatalogModification>(system);
public sealed class LoadingTimeEvent(CoreEventSystem system) : CoreEvent<LoadingTimeResult>(system);
public sealed class MMRequested(CoreEventSystem system) : CoreEvent<MMRequestInfo>(system);
public sealed class CharacterModelEvent(CoreEventSystem system) : CoreEvent<BVModels.Character>(system);

public interface ICatalogModification
{
    object? GetModel();
    object? GetParam();
}

public sealed record CatalogModification<TModel, TParam>(TModel model, TParam param) : ICatalogModification
{
    public object? GetModel() => model;
    public object? GetParam() => param;
}
