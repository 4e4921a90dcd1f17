/*
 * Defines the packets that key the stub's handler tables, and the results that travel with them.
 */
namespace Tovrin;

public enum ExamplePacket
{
    Login, Error,
}

/// <summary>What a server answers. The example has nothing to say.</summary>
public class PacketResult
{
    public virtual string ToJson() => "";
}

public class PacketResultError(string error = "", string errorMessage = "", Dictionary<string, List<string>>? errorDetails = null)
{
    public string Error { get; } = error;

    public string ErrorMessage { get; } = errorMessage;

    /// <summary>
    /// Null becomes an empty dictionary, so PrintPacket can loop over it without a check.
    /// </summary>
    public Dictionary<string, List<string>> ErrorDetails { get; } = errorDetails ?? [];

    public override string ToString() => "";
}
