/*
 * Start makes a new instance, whose state callers read but can't set.
 */
namespace Tovrin;

public sealed class MachinePlayer
{
    public string? Failure { get; private set; }

    public bool IsDone { get; private set; }

    public static MachinePlayer Start(Action<string> tell) => new();
}
