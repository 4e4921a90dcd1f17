/*
 * Offers a send call for one, two or three results and another for errors, with a loopback version
 * that passes them straight to a stub. A loopback send returns only after the handler has run, and
 * an exception thrown there reaches the sender.
 */
namespace Tovrin;

/// <summary>Sends packets to a server.</summary>
public abstract class ExampleBaseNetworkProxy
{
    /// <summary>
    /// Preferred to the one-result generic when the argument's static type is PacketResultError; a
    /// subclass would bind to the generic.
    /// </summary>
    public abstract void ProcessSend(ExamplePacket packet, PacketResultError error);

    public abstract void ProcessSend<T1>(ExamplePacket packet, T1 result1);

    public abstract void ProcessSend<T1, T2>(ExamplePacket packet, T1 result1, T2 result2);

    public abstract void ProcessSend<T1, T2, T3>(ExamplePacket packet, T1 result1, T2 result2, T3 result3);
}

/// <summary>Stands in for the network: what is sent comes back to a stub inside the call.</summary>
public class LoopbackProxy(Func<ExampleBaseNetworkStub> stub) : ExampleBaseNetworkProxy
{
    /// <summary>
    /// The stub is fetched at each send, since its connection is not yet stored in the manager
    /// while the proxy is being built.
    /// </summary>
    public override void ProcessSend(ExamplePacket packet, PacketResultError error) => stub().ProcessReceived(packet, error);

    public override void ProcessSend<T1>(ExamplePacket packet, T1 result1) => stub().ProcessReceived(packet, result1);

    public override void ProcessSend<T1, T2>(ExamplePacket packet, T1 result1, T2 result2) => stub().ProcessReceived(packet, result1, result2);

    public override void ProcessSend<T1, T2, T3>(ExamplePacket packet, T1 result1, T2 result2, T3 result3) => stub().ProcessReceived(packet, result1, result2, result3);
}
