/*
 * Wires a connection's commands to its stub by reflection. A subclass constructor calls InitStub
 * and then RegisterCommand, which builds the public command classes of one kind and passes their
 * marked methods to Register. That binds a method to the stub field of the same name and files it
 * under its packet number, where the stub can look it up. The order matters, because InitStub
 * would clear fields that were already filled.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Tovrin;

/// <summary>The line to one server. When it is built, the marked methods of its commands become its stub's handlers.</summary>
public abstract class ExampleBaseNetworkConnect
{
    public abstract ExampleBaseNetworkProxy BaseProxy { get; }

    public abstract ExampleBaseNetworkStub BaseStub { get; }

    public virtual void OnConnect() { }

    public virtual void OnDisconnect() { }

    public virtual void OnEvent(EventMessage message) { }

    /// <summary>Empties its handlers, but for the two that frame every call.</summary>
    protected static void InitStub(ExampleBaseNetworkStub stub)
    {
        foreach (var field in stub.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.FieldType.IsAssignableTo(typeof(Delegate)) && field.Name is not ("AfterRmiInvocation" or "BeforeRmiInvocation")) field.SetValue(stub, null);
    }

    /// <summary>Once only; false when there is no command of this kind.</summary>
    protected bool RegisterCommand<T>([NotNull] ref List<T>? commands, ExampleBaseNetworkStub stub) where T : ExamplePacketCommand
    {
        if (commands is not null) return true;
        commands = CollectCommand<T>();
        foreach (var command in commands)
        {
            // An empty name means that the command has no method with that marker.
            if (command.Fun.Length > 0) Register(command, command.Fun, stub, stub.StubDictionary);
            if (command.FunError.Length > 0) Register(command, command.FunError, stub, stub.StubErrorDictionary);
        }
        return commands.Count > 0;
    }

    /// <summary>
    /// Looks only in the assembly of the concrete connection. Each command needs a public
    /// parameterless constructor, or CreateInstance throws.
    /// </summary>
    private List<T> CollectCommand<T>() =>
        [.. GetType().Assembly.GetExportedTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(T))).Select(Activator.CreateInstance).Cast<T>()];

    private static void Register(ExamplePacketCommand command, string name, ExampleBaseNetworkStub stub, Dictionary<ExamplePacket, Delegate> handlers)
    {
        var method = command.GetType().GetMethod(name, ExamplePacketCommand.Members);
        if (method?.GetCustomAttribute<BasePacketCommandAttribute>() is not { } marker || stub.GetType().GetField(name, ExamplePacketCommand.Members) is not { } field)
        {
            Log.Error($"not found packet command. {name}, {command}");
            return;
        }
        // Throws if the method's signature does not fit the delegate type of the field.
        var handler = method.CreateDelegate(field.FieldType, command);
        field.SetValue(stub, handler);
        // Add throws on a number already present, so each dictionary takes one handler per packet.
        handlers.Add((ExamplePacket)marker.Number, handler);
    }
}
