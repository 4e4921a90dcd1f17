using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>
/// Makes textures on a thread of its own. Without a graphics card their memory is cleared at once, which takes two milliseconds for
/// each megabyte: so long the picture would stand still. With <see cref="LargePages"/>, which only the drawing thread has, it doesn't.
/// </summary>
internal sealed class StackMaker : IDisposable
{
    private readonly Gl _gl;
    private readonly SideContext? _context;
    private readonly Thread? _thread;
    private readonly BlockingCollection<Action> _orders = [];
    private bool _mayCreate;

    public StackMaker(Gl gl)
    {
        _gl = gl;
        if (LargePages.AreReserved || !gl.CanCreateAside || (_context = SideContext.TryCreate()) is null) return;
        _thread = new Thread(Work) { IsBackground = true, Name = "Textures" };
        _thread.Start();
    }

    /// <returns>The texture, or 0 if this thread must create it itself.</returns>
    public Task<uint> Make(int width, int height, int count)
    {
        if (_thread is null) return Task.FromResult(0u);
        var made = new TaskCompletionSource<uint>();
        _orders.Add(() => made.SetResult(_mayCreate ? _gl.CreatePagesAside(width, height, count) : 0));
        return made.Task;
    }

    /// <summary>Giving back much memory takes a while, too. Only for what can wait: whoever made nothing here deletes it himself.</summary>
    public void Delete(uint texture) => _orders.Add(() => _gl.Delete(texture));

    public void Dispose()
    {
        _orders.CompleteAdding();
        _thread?.Join();
        _orders.Dispose();
    }

    private void Work()
    {
        _mayCreate = _context!.Enter();
        foreach (var order in _orders.GetConsumingEnumerable()) order();
        _context.Leave();
    }
}
