namespace Tovrin.TableTool;

/// <summary>Where secrets are kept: never in a file of ours, in a log or on a command line.</summary>
public interface ICredentialStore
{
    /// <summary>Whether what it holds outlives this run.</summary>
    bool IsLasting => true;

    /// <summary>Empty where there is none; the empty text removes one.</summary>
    string this[string name] { get; set; }
}

/// <summary>For a system without a store, and for tests.</summary>
public sealed class MemoryStore : ICredentialStore
{
    private readonly Dictionary<string, string> _secrets = [];

    public bool IsLasting => false;

    public string this[string name]
    {
        get => _secrets.GetValueOrDefault(name, "");
        set => _secrets[name] = value;
    }
}
