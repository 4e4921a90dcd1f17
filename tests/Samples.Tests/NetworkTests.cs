/*
 * Tests how results of packets reach the methods marked for them, without a server. Connect
 * registers the commands with its stub, and a LoopbackProxy hands what is sent straight back to
 * that stub. From there it goes to a Greeting, which notes what it hears. The last test looks at
 * the same kind of error on the demo's page.
 */
namespace Tovrin.Tests;

public class NetworkTests : SampleTest
{
    public abstract class Command : ExamplePacketCommand
    {
        public List<string> Heard { get; } = [];
    }

    /// <summary>
    /// Not created by name anywhere here: RegisterCommand finds it as a kind of Command and puts it
    /// into the list.
    /// </summary>
    public class Greeting : Command
    {
        [ExamplePacketCommand(ExamplePacket.Login)]
        public void OnLogin(string name) => Heard.Add(name);

        [ExamplePacketCommandError(ExamplePacket.Error)]
        public void OnError(PacketResultError error) => Heard.Add(error.ErrorMessage);
    }

    /// <summary>
    /// The fields start empty; the registration ties the marked methods to them, and their delegate
    /// types say what a result must be.
    /// </summary>
    private sealed class Stub : ExampleBaseNetworkStub
    {
        public RES_Packet<string>? OnLogin = null;
        public RES_PacketError? OnError = null;
    }

    private sealed class Connect : ExampleBaseNetworkConnect
    {
        public readonly List<Command>? Commands;

        /// <summary>
        /// The stub already exists here, because property initializers run before the body of a
        /// constructor.
        /// </summary>
        public Connect() => RegisterCommand(ref Commands, BaseStub);

        /// <summary>
        /// A new proxy on each access does no harm, as each one leads to the same stub.
        /// </summary>
        public override ExampleBaseNetworkProxy BaseProxy => new LoopbackProxy(() => BaseStub);

        public override ExampleBaseNetworkStub BaseStub { get; } = new Stub();
    }

    [Fact]
    public void Marked_methods_get_results_of_their_types_and_the_errors_of_all_packets()
    {
        var connect = new Connect();
        connect.BaseProxy.ProcessSend(ExamplePacket.Login, "Wick");
        // The number is not the string that OnLogin takes, so it is dropped without reaching
        // either method.
        connect.BaseProxy.ProcessSend(ExamplePacket.Login, 7);
        // Sent under Login, the error still arrives at the method marked for Error.
        connect.BaseProxy.ProcessSend(ExamplePacket.Login, new PacketResultError("401", "Who?"));
        Assert.Equal(["Wick", "Who?"], Assert.Single(connect.Commands!).Heard);
    }

    [Fact]
    public void The_page_shows_the_report_of_an_error()
    {
        Start();
        Visitor.Press("Tab4", "Game", "Error");
        Assert.Contains(Visitor.All<Label>(), label => label.Text.Contains("Login\n===================\n401 : Who goes there?\nname : is missing"));
    }
}
