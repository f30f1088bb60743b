using System.Security.Cryptography;

namespace Brimvale.Server.Tests;

public sealed class PlainKeyTests
{
    [Fact]
    public void The_trials_own_keys_and_the_systems_understand_each_other()
    {
        using var plain = new PlainKey();
        plain.GenerateKey(ECCurve.NamedCurves.nistP256);
        using ECDsa known = ECDsa.Create(), again = new PlainKey();
        known.ImportFromPem(plain.ExportPkcs8PrivateKeyPem());
        again.ImportFromPem(known.ExportPkcs8PrivateKeyPem());
        byte[] text = [1, 2, 3], other = [1, 2, 4];

        foreach (var (signer, judge) in new (ECDsa, ECDsa)[] { (plain, known), (known, plain), (again, known) })
        {
            var signature = signer.SignData(text, HashAlgorithmName.SHA256);
            Assert.True(judge.VerifyData(text, signature, HashAlgorithmName.SHA256));
            Assert.False(judge.VerifyData(other, signature, HashAlgorithmName.SHA256));
        }
    }
}
