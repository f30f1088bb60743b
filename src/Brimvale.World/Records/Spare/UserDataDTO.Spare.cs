namespace BVModels;

public readonly partial struct MultitypeDictionary
{
    public void SetInt(string key, int value) => dic[key] = value.ToString();
}
