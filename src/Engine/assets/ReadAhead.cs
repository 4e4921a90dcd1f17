using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>Reads files on a worker before they are needed. Whoever takes one can't tell, except by the time it took.</summary>
/// <param name="read">Must touch nothing of the game's state.</param>
public sealed class ReadAhead<T>(Func<string, T> read)
{
    private readonly ConcurrentDictionary<string, Lazy<T>> _begun = [];

    public void Begin(string file)
    {
        var reading = _begun[file] = new Lazy<T>(() => read(file));
        Task.Run(() => reading.Value);
    }

    /// <summary>
    /// Each reading is handed out once, with its failure if it had one. Any thread may ask; what no worker has come to yet it reads itself.
    /// </summary>
    public T Take(string file) => _begun.TryRemove(file, out var begun) ? begun.Value : read(file);
}
