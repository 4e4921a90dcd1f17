using System.Text;

namespace Tovrin.Engine;

/// <summary>The log of one run, for any thread. A line that can't be written is dropped: no game ends for its log.</summary>
public sealed class LogFile(string path) : IDisposable
{
    private readonly Lock _gate = new();
    private FileStream? _file;

    public void Write(string line)
    {
        lock (_gate)
        {
            try
            {
                // Without a buffer, a line that failed isn't left over for the next one or for the closing.
                _file ??= new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
                _file.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // There is nowhere left to say so.
            }
        }
    }

    public void Dispose()
    {
        lock (_gate) _file?.Dispose();
    }
}
