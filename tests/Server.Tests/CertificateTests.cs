/*
 * Starts the server over HTTPS with certificates made on the spot, and checks both its refusals
 * and a client that knows only the root. Certify makes the certificates, Write puts them into
 * inn.pfx in the test's own folder, and Settings points the server there. Write has to come before
 * the start, as the server opens the file then. Failures must come out of StartAsync as an
 * exception with a message of one line.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Tovrin.Server.Tests;

public sealed class CertificateTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-https-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("missing.pfx", "right")]
    [InlineData("inn.pfx", "wrong")]
    public async Task A_certificate_that_cannot_be_opened_gives_one_line(string name, string password)
    {
        using var root = Certify("root", null);
        // Only the second case reads this file, and fails at its password; the first asks for a
        // name that isn't there.
        Write([root], "right");
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => GameServer.StartAsync(Settings(name, password)));
        Assert.Contains(name, error.Message, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', error.Message);
    }

    /// <summary>A rented machine often doesn't know the address under which the others see it.</summary>
    [Fact]
    public async Task An_address_that_is_not_this_machines_is_told_in_one_line()
    {
        using var root = Certify("root", null);
        Write([root], "");
        // The address belongs to a range reserved for documentation, so no machine should have it
        // as its own. The certificate can be opened, which leaves the address as the reason to
        // fail.
        var error = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(Settings("inn.pfx", null) with { Address = "https://203.0.113.9:5090" }));
        Assert.StartsWith("Address https://203.0.113.9:5090 can't be served: ", error.Message, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', error.Message);
    }

    /// <summary>A bought certificate is vouched for by one that no player's computer knows.</summary>
    [Fact]
    public async Task A_game_that_knows_only_the_root_trusts_the_server()
    {
        using var root = Certify("root", null);
        using var middle = Certify("middle", root);
        using var leaf = Certify("localhost", middle);
        // The leaf goes in with its private key, the middle one is reloaded from its raw bytes and
        // so has none. The root is left out, as the client must know it already.
        Write([leaf, X509CertificateLoader.LoadCertificate(middle.RawData)], "");

        await using var server = await GameServer.StartAsync(Settings("inn.pfx", null));
        // Only the root added below is trusted, whatever the computer's own store holds. With
        // downloads off the client can't fetch the middle certificate, so the handshake succeeds
        // only if the server sends it along.
        var policy = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck, DisableCertificateDownloads = true };
        policy.CustomTrustStore.Add(root);
        using var http = new HttpClient(new SocketsHttpHandler { SslOptions = { CertificateChainPolicy = policy } });
        // Port 0 in the settings lets the system choose a free one, so the real one is read from
        // the server. The host must be the name in the leaf, not the IP address.
        using var answer = await http.GetAsync($"https://localhost:{new Uri(server.Address).Port}/api/time");
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
    }

    private ServerSettings Settings(string name, string? password) =>
        new() { Folder = _folder, Address = "https://127.0.0.1:0", Certificate = Path.Combine(_folder, name), CertificatePassword = password };

    private void Write(X509Certificate2Collection certificates, string password) =>
        File.WriteAllBytes(Path.Combine(_folder, "inn.pfx"), certificates.Export(X509ContentType.Pkcs12, password)!);

    /// <param name="issuer">None: it vouches for itself.</param>
    private static X509Certificate2 Certify(string name, X509Certificate2? issuer)
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        // All but the leaf may sign others; a chain through a certificate without that right would
        // be refused.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(name != "localhost", false, 0, true));
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName(name);
        request.CertificateExtensions.Add(names.Build());
        // An issued certificate takes over its issuer's dates, because Create throws when they
        // reach outside them. A fresh "one day from now" would end a moment later than the root
        // made just before.
        var (from, until) = (issuer?.NotBefore ?? DateTimeOffset.UtcNow.AddDays(-1), issuer?.NotAfter ?? DateTimeOffset.UtcNow.AddDays(1));
        if (issuer is null) return request.CreateSelfSigned(from, until);
        // Create returns the certificate without a private key, and a server can't use it like
        // that; the copy returned has both.
        using var certificate = request.Create(issuer, from, until, Guid.NewGuid().ToByteArray());
        return certificate.CopyWithPrivateKey(key);
    }
}
