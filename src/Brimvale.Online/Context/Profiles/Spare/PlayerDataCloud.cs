namespace KYR;

/// <summary>There is no cloud to keep profiles in: whoever installs this learns so at the first call.</summary>
public sealed class PlayerDataCloud : PlayerData
{
    protected override void SaveStringInternal(string key, string value) => throw new NotImplementedException();
    protected override void SaveIntInternal(string key, int value) => throw new NotImplementedException();
    protected override void SaveFloatInternal(string key, float value) => throw new NotImplementedException();
    protected override void SaveObjectInternal(string key, object value) => throw new NotImplementedException();
    protected override string LoadStringInternal(string key, string defaultValue) => throw new NotImplementedException();
    protected override int LoadIntInternal(string key, int defaultValue) => throw new NotImplementedException();
    protected override float LoadFloatInternal(string key, float defaultValue) => throw new NotImplementedException();
    protected override object? LoadObjectInternal(string key, object? defaultValue) => throw new NotImplementedException();
    protected override bool InternalHasKey(string key) => throw new NotImplementedException();
    protected override void InternalDelete(string key) => throw new NotImplementedException();
}
