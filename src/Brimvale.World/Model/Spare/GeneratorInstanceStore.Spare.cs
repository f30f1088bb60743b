/*
 * Edits the generator instances by position: Set replaces an entry that must already exist, while
 * AddInstance appends a new one.
 */
namespace BVModels;

public sealed partial class GeneratorInstanceStore
{
    public void Set(GeneratorInstance instance, int i) => instanceList[i] = instance;
    public void Clear() => instanceList.Clear();

    public GeneratorInstance Get(int i) => instanceList[i];
    public void AddInstance(GeneratorStateDTO state, GeneratorSettings settings) => instanceList.Add(new(state, settings));
}
