using System.Security.Cryptography;
using System.Text;

namespace Brimvale.Wire;

/// <summary>What a receipt vouches for: who has paid for what, and in which of the store's transactions.</summary>
public sealed record PaidPurchase(string TransactionId, string ProductId, string UserId);

/// <summary>
/// The receipt of the developers' store, in which nothing costs money. It is signed with their key, and does not show it.
/// </summary>
public static class TestReceipt
{
    const string Store = "test";
    const char Separator = '|';
    const int MaxLength = 512;

    public static string Write(PaidPurchase purchase, string? key)
    {
        var text = string.Join(Separator, Store, purchase.TransactionId, purchase.ProductId, purchase.UserId);
        return text + Separator + Convert.ToHexString(HMACSHA256.HashData(Bytes(key), Bytes(text)));
    }

    /// <summary>Null for anything but a receipt that was written with this key.</summary>
    /// <param name="key">Null or empty: with any key.</param>
    public static PaidPurchase? Read(string? receipt, string? key)
    {
        if (receipt is not { Length: <= MaxLength }) return null;
        if (receipt.Split(Separator) is not [Store, { Length: > 0 } transaction, { Length: > 0 } product, var user, _]) return null;
        var purchase = new PaidPurchase(transaction, product, user);
        return string.IsNullOrEmpty(key) || CryptographicOperations.FixedTimeEquals(Bytes(receipt), Bytes(Write(purchase, key)))
            ? purchase
            : null;
    }

    static byte[] Bytes(string? text) => Encoding.UTF8.GetBytes(text ?? "");
}
