/*
 * Dispatches received packets to handlers by packet and result types. ProcessReceived logs the
 * packet, GetDelegate looks it up in StubDictionary and casts the entry to the delegate type for
 * those results, and a match is invoked at once. A missing entry or a handler of other types gives
 * null, so the packet is logged and then dropped. Errors take their own path through
 * StubErrorDictionary.
 */
namespace Tovrin;

/// <summary>
/// Contravariant, so a handler for PacketResult also accepts a packet sent as a subclass of it;
/// this works for reference types only.
/// </summary>
public delegate void RES_Packet<in T1>(T1 result1);

public delegate void RES_Packet<in T1, in T2>(T1 result1, T2 result2);

public delegate void RES_Packet<in T1, in T2, in T3>(T1 result1, T2 result2, T3 result3);

public delegate void RES_PacketError(PacketResultError error);

/// <summary>Receives packets, and hands each to the handler that is registered for it and takes its results.</summary>
public abstract class ExampleBaseNetworkStub
{
    private const string Rule = "===================";

    public Dictionary<ExamplePacket, Delegate> StubDictionary { get; } = [];

    public Dictionary<ExamplePacket, Delegate> StubErrorDictionary { get; } = [];

    /// <summary>
    /// For error 401, "Who goes there?", with the detail name and "is missing", the text ends in
    /// the lines "401 : Who goes there?" and "name : is missing". Further texts of one key follow
    /// on lines without the key.
    /// </summary>
    public static void PrintPacket(ExamplePacket packet, PacketResultError error)
    {
        var report = Util.GetStringBuilder().Append($"{Rule}\n{packet}\n{Rule}\n{error.Error} : {error.ErrorMessage}\n");
        foreach (var (key, texts) in error.ErrorDetails) report.Append($"{key} : ").AppendJoin('\n', texts).Append('\n');
        Log.Error(report.ToString());
    }

    public static void PrintPacket(ExamplePacket packet, PacketResult result) => Log.Info($"{Rule}\n{packet}\n{Rule}\n{result.ToJson()}");

    public virtual void ProcessReceived<T1>(ExamplePacket packet, T1 result1)
    {
        Note(packet);
        GetDelegate<T1>(packet)?.Invoke(result1);
    }

    public virtual void ProcessReceived<T1, T2>(ExamplePacket packet, T1 result1, T2 result2)
    {
        Note(packet);
        GetDelegate<T1, T2>(packet)?.Invoke(result1, result2);
    }

    public virtual void ProcessReceived<T1, T2, T3>(ExamplePacket packet, T1 result1, T2 result2, T3 result3)
    {
        Note(packet);
        GetDelegate<T1, T2, T3>(packet)?.Invoke(result1, result2, result3);
    }

    /// <summary>One handler takes the errors of all packets.</summary>
    public virtual void ProcessReceived(ExamplePacket packet, PacketResultError error)
    {
        // Printed under its own packet but handled under Error: a failed Login calls the handler
        // filed for ExamplePacket.Error, if there is one.
        PrintPacket(packet, error);
        (StubErrorDictionary.GetValueOrDefault(ExamplePacket.Error) as RES_PacketError)?.Invoke(error);
    }

    public Delegate? GetDelegate(ExamplePacket packet) => StubDictionary.GetValueOrDefault(packet);

    public virtual RES_Packet<T1>? GetDelegate<T1>(ExamplePacket packet) => GetDelegate(packet) as RES_Packet<T1>;

    public virtual RES_Packet<T1, T2>? GetDelegate<T1, T2>(ExamplePacket packet) => GetDelegate(packet) as RES_Packet<T1, T2>;

    public virtual RES_Packet<T1, T2, T3>? GetDelegate<T1, T2, T3>(ExamplePacket packet) => GetDelegate(packet) as RES_Packet<T1, T2, T3>;

    private static void Note(ExamplePacket packet) => Log.Info($"{packet} : ");
}
