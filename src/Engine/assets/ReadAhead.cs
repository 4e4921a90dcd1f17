using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>Reads files on a worker before they are needed. Whoever takes one can't tell, except by the time it took.</summary>
/// <param name="read">Must touch nothing of the game's state.</param>
public sealed class ReadAhead<T>(Func<string, T> read)
{
    private readonly ConcurrentDictionary<string, Lazy<T>> _begun = [];

    /// <summary>One worker reads them all, in this order: several would only get in each other's way.</summary>
    public void Begin(params IEnumerable<string> files)
    {
        Lazy<T>[] readings = [.. files.Select(file => _begun[file] = new Lazy<T>(() => read(file)))];
        Task.Run(() =>
        {
            foreach (var reading in readings) Read(reading);
        });

        static void Read(Lazy<T> reading)
        {
            try
            {
                _ = reading.Value;
            }
            catch (Exception)
            {
                // It waits for whoever takes this one.
            }
        }
    }

    /// <summary>
    /// Each reading is handed out once, with its failure if it had one. Any thread may ask; what no worker has come to yet it reads itself.
    /// </summary>
    public T Take(string file) => _begun.TryRemove(file, out var begun) ? begun.Value : read(file);
}
