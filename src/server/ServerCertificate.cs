using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Pelvane.Server;

/// <summary>The certificate with which the server speaks HTTPS.</summary>
/// <param name="Issuers">
/// The certificates between it and the authority that the players' computers trust. The server sends them along, since those computers know
/// only the authority itself.
/// </param>
public sealed record ServerCertificate(X509Certificate2 Own, X509Certificate2Collection Issuers)
{
    /// <exception cref="CryptographicException">The password is wrong, or the file is no PKCS #12 file with a private key.</exception>
    public static ServerCertificate Parse(byte[] pkcs12, string? password)
    {
        var certificates = X509CertificateLoader.LoadPkcs12Collection(pkcs12, password);
        var own =
            certificates.FirstOrDefault(static certificate => certificate.HasPrivateKey)
            ?? throw new CryptographicException("The file holds no certificate with its private key.");
        certificates.Remove(own);
        return new(own, certificates);
    }
}
