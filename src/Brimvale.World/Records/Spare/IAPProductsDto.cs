namespace Server.Brimvale.IAPNs.Models;

public sealed class IAPProductsDto : IRecord<IAPProductsDto>
{
    public string? Products;

    public static RecordLayout<IAPProductsDto> Layout => new() { r => ref r.Products };
}
