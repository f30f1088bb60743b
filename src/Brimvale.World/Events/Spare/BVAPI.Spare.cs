namespace BV;

public sealed partial class BVAPI
{
    public ObjectMapper GetObjectMapper() => objectMapper;

    public void Destroy()
    {
        ResetUniqueIDs();
        gameScheduler.Destroy();
        eventSystem.Destroy();
    }

    public object? GetMappedObject(int objectID) => objectMapper.SafeGet(objectID);
}
