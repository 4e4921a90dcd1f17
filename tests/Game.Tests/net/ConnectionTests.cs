/*
 * Checks that the game reaches its server directly even when the system names a proxy. A proxy
 * that leads nowhere is installed for the whole process, then a game is started, signed in and
 * sent to the asset host. Any call that went through it would fail.
 */
using System.Net;

namespace Tovrin.Tests.Net;

public class ConnectionTests : OnlineTest
{
    [Fact]
    public void A_proxy_in_the_systems_settings_does_not_come_between_the_game_and_its_own_server()
    {
        var usual = HttpClient.DefaultProxy;
        // Set before the start so that the sign-in and the version check both run with it in
        // force; the finally block puts the old one back, as later tests share the static
        // property.
        HttpClient.DefaultProxy = new DeadProxy();
        try
        {
            StartGame("behind a proxy");
            Login();
            Wait(Api.CheckVersionAsync(VERSION_CHECK_TYPE.BUILD, isForceSave: false));
            Assert.NotNull(Saves.LastPlayData);
            Assert.DoesNotContain(Logged, static line => line.Contains("can't be reached", StringComparison.Ordinal));
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    private sealed class DeadProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri GetProxy(Uri destination) => new("http://127.0.0.1:9");

        /// <summary>
        /// No address is exempt, so even loopback calls would be sent to the proxy by a client that
        /// asks it.
        /// </summary>
        public bool IsBypassed(Uri host) => false;
    }
}
