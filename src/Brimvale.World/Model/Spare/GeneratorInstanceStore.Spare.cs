namespace BVModels;

public sealed partial class GeneratorInstanceStore
{
    public void Set(GeneratorInstance instance, int i) => instanceList[i] = instance;
    public void Clear() => instanceList.Clear();
}
