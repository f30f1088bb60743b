namespace KYR.Core.Records;

public partial class MsgPackSerializer
{
    /// <summary>Adds a type to the table, and so to every serializer that shares it.</summary>
    public void RegisterSerializerFactory<T>(Func<CodecTable, Codec<T>> factory) => codecs.Add(factory);

    public void AddPlugin(IMsgPackSerializationPlugin plugin)
    {
        plugin.RegisterSerializerFactories(this);
        plugin.OnCreatingSerializationContext(codecs);
    }
}

/// <summary>Brings codecs of its own to a serializer, before that is used.</summary>
public interface IMsgPackSerializationPlugin
{
    void RegisterSerializerFactories(MsgPackSerializer serializer);
    void OnCreatingSerializationContext(CodecTable context);
}
