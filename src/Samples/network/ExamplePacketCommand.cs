using System.Reflection;

namespace Tovrin;

[AttributeUsage(AttributeTargets.Method)]
public abstract class BasePacketCommandAttribute(ExamplePacket number) : Attribute
{
    public int Number { get; } = (int)number;
}

/// <summary>Marks the handler of a packet. The stub needs a field of the method's name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ExamplePacketCommandAttribute(ExamplePacket number) : BasePacketCommandAttribute(number);

[AttributeUsage(AttributeTargets.Method)]
public sealed class ExamplePacketCommandErrorAttribute(ExamplePacket number) : BasePacketCommandAttribute(number);

/// <summary>What is done with one packet. It finds its marked methods itself, and complains when it has none.</summary>
public abstract class ExamplePacketCommand
{
    internal const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    protected ExamplePacketCommand()
    {
        (Name, Fun, FunError) = (GetType().Name, LastMarked<ExamplePacketCommandAttribute>(), LastMarked<ExamplePacketCommandErrorAttribute>());
        if (Fun.Length == 0 && FunError.Length == 0) Log.Error("not found a packet-function. // Name : " + Name);
    }

    public string Name { get; }

    public string Fun { get; }

    public string FunError { get; }

    private string LastMarked<T>() =>
        GetType().GetMethods(Members | BindingFlags.DeclaredOnly).Where(static method => method.IsDefined(typeof(T))).MaxBy(static method => method.MetadataToken)?.Name ?? "";
}
