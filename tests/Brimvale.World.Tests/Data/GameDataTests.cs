namespace Brimvale.World.Tests.Data;

public sealed class GameDataTests
{
    static readonly GameParameters Version1 =
        GameDataReader.ReadParameters("""{"ticksPerSecond":20,"objectMapperVersion":1,"later":true}""");

    [Fact]
    public void A_catalogue_gives_its_records_by_kind_and_nothing_for_an_absent_one()
    {
        var catalogue = GameDataReader.ReadCatalogues("""{"1":{"7":{"objectType":20,"jsonData":"{\"tipID\":7,\"tipText\":\"Duck.\"}"}}}""")
            .Current(Version1);

        Assert.Equal("Duck.", catalogue.SafeGet<Tip>(7).tipText);
        Assert.True(catalogue.SafeGet<Tip>(8).IsNull());
        Assert.Null(catalogue.SafeGet<ChestData>(8));
        Assert.Throws<InvalidCastException>(() => catalogue.SafeGet<ChestData>(7));
        Assert.Equal((200, 3688), (Version1.serverStateHashFrequency, Version1.cheatChestID));
    }

    [Fact]
    public void What_is_written_reads_back_as_the_same_game()
    {
        var parameters = GameDataReader.ReadParameters(GameJson.Write(ProvingGround.Parameters));
        var catalogue = GameDataReader.ReadCatalogues(GameJson.Write(new ObjectMappers { [0] = ProvingGround.Catalogue }))
            .Current(parameters);
        Assert.Equal(RaidRecording.HashOf(ProvingGround.Parameters, ProvingGround.Catalogue), RaidRecording.HashOf(parameters, catalogue));
    }

    [Theory]
    [InlineData("""{"2":{}}""", "has no version 1")]
    [InlineData("""{"1":{"7":{"objectType":20,""", "at $.1.7")]
    [InlineData("""{"1":null}""", "version 1")]
    [InlineData("""{"1":{"7":null}}""", "entry 7")]
    [InlineData("""{"1":{"7":{"objectType":23,"jsonData":"{}"}}}""", "entry 7")]
    [InlineData("""{"1":{"7":{"objectType":20}}}""", "entry 7")]
    [InlineData("""{"1":{"7":{"objectType":20,"jsonData":"{\"tipID\":\"seven\"}"}}}""", "entry 7")]
    [InlineData("""{"1":{"7":{"objectType":2,"jsonData":"{\"curves\":{\"a\":{\"keys\":[]}}}"}}}""", "entry 7")]
    public void A_broken_catalogue_names_the_file_and_the_entry(string json, string place)
    {
        var message = Assert.Throws<GameDataException>(() => GameDataReader.ReadCatalogues(json).Current(Version1)).Message;
        Assert.StartsWith("ObjectMappers.json", message);
        Assert.Contains(place, message);
    }
}
