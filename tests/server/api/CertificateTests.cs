/*
 * Starts a server over HTTPS with a chain of three certificates and connects with a client that
 * trusts only the first of them. Issue makes each certificate and signs it with the one before.
 * The connection succeeds only if the server also sends the middle certificate, which the client
 * has not been given.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Pelvane.Server;

namespace Pelvane.Tests;

public sealed class CertificateTests
{
    /// <summary>Home authorities and public ones sign with a certificate that players' computers have never seen.</summary>
    [Fact]
    public async Task AComputerThatTrustsOnlyTheAuthorityTrustsTheServer()
    {
        using var root = Issue("authority", issuer: null);
        using var between = Issue("authority's signature", root);
        using var own = Issue("localhost", between);
        // Loading the raw data drops the private key, so the file holds the middle certificate
        // without a key and the server's own with one.
        using var publicBetween = X509CertificateLoader.LoadCertificate(between.RawData);
        byte[] file = new X509Certificate2Collection { publicBetween, own }.Export(X509ContentType.Pkcs12, "secret")!;

        // This server lends its options; the second one needs a data folder of its own beside it.
        await using var plain = new TestServer();
        await using var server = GameServer.Start(
            plain.Options with
            {
                Data = plain.Data + "-https",
                Certificate = ServerCertificate.Parse(file, "secret"),
            }
        );
        var trust = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck };
        trust.CustomTrustStore.Add(root);
        using var client = new HttpClient(new SocketsHttpHandler { SslOptions = { CertificateChainPolicy = trust } });
        Assert.Equal("https", server.Address.Scheme);
        // The address must say localhost, because that is the name in the certificate.
        Assert.Contains(
            "\"code\":0",
            await client.GetStringAsync(new UriBuilder(server.Address) { Host = "localhost", Path = "/v2/servertime" }.Uri)
        );
    }

    static X509Certificate2 Issue(string name, X509Certificate2? issuer)
    {
        using var key = ECDsa.Create();
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        // Only certificates not named localhost may sign others.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(name != "localhost", false, 0, true));
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        request.CertificateExtensions.Add(names.Build());
        var (from, to) = (DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        if (issuer == null)
            return request.CreateSelfSigned(from, to);
        // An issued certificate may not outlast its issuer, so it takes over the issuer's dates.
        // Create returns it without a private key, which is added below.
        using var certificate = request.Create(issuer, issuer.NotBefore, issuer.NotAfter, Guid.NewGuid().ToByteArray());
        return certificate.CopyWithPrivateKey(key);
    }
}
