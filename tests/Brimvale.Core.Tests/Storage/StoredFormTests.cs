using System.Runtime.Serialization;
using KYR;
using static KYR.PlayerPrefsDataSaver;

namespace Brimvale.Core.Tests.Storage;

public sealed class StoredFormTests
{
    readonly OneText store = new();

    sealed class OneText : IPreferenceStore
    {
        public string? Text;

        public bool HasKey(string key) => Text is not null;
        public string GetString(string key, string defaultValue = "") => Text ?? defaultValue;
        public void SetString(string key, string value) => Text = value;
        public int GetInt(string key, int defaultValue = 0) => throw new NotSupportedException();
        public float GetFloat(string key, float defaultValue = 0) => throw new NotSupportedException();
        public void SetInt(string key, int value) => throw new NotSupportedException();
        public void SetFloat(string key, float value) => throw new NotSupportedException();
        public void DeleteKey(string key) => Text = null;
        public void DeleteAll() => Text = null;
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("Süppchen 🍲", 1)]
    [InlineData("long ", 100_000)]
    public void Every_form_gives_its_text_back(string piece, int times)
    {
        var text = string.Concat(Enumerable.Repeat(piece, times));
        Assert.Equal(text, DecompressString(CompressString(text)));
        Assert.Null(Save.ZipGetData<string>(store, "key"));
        Save.ZipSaveData(store, "key", text);
        Assert.Equal(text, Save.ZipGetData<string>(store, "key"));
        Save.SaveData(store, "key", text);
        Assert.Equal(text, Save.GetData<string>(store, "key"));
    }

    [Fact]
    public void The_stored_bytes_are_those_of_the_format()
    {
        PlayerPrefsSerializer.Save(store, "key", "hi");
        Assert.Equal("0001000000FFFFFFFF0100000000000000" + "060100000002" + "6869" + "0B",
            Convert.ToHexString(Convert.FromBase64String(store.Text!)));
        Assert.Equal("00000000" + "789C030000000001", Convert.ToHexString(Convert.FromBase64String(CompressString(""))));
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(2)]
    [InlineData(-1)]
    public void A_stated_length_is_not_believed(int stated)
    {
        var stored = Convert.FromBase64String(CompressString("soup"));
        BitConverter.TryWriteBytes(stored, stated);
        Assert.Throws<InvalidDataException>(() => DecompressString(Convert.ToBase64String(stored)));
    }

    [Fact]
    public void A_text_that_claims_two_gigabytes_is_refused_without_asking_for_them()
    {
        store.Text = Convert.ToBase64String(Convert.FromHexString("0001000000FFFFFFFF0100000000000000" + "0601000000FFFFFFFF07" + "6869"));
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<SerializationException>(() => PlayerPrefsSerializer.Load(store, "key"));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }
}
