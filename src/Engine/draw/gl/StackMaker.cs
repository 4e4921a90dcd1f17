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
    private readonly BlockingCollection<Order> _orders = [];

    private readonly record struct Order(int Width, int Height, int Count, TaskCompletionSource<uint> Made);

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
        var order = new Order(width, height, count, new TaskCompletionSource<uint>());
        _orders.Add(order);
        return order.Made.Task;
    }

    public void Dispose()
    {
        _orders.CompleteAdding();
        _thread?.Join();
        _orders.Dispose();
    }

    private void Work()
    {
        var mayCreate = _context!.Enter();
        foreach (var (width, height, count, made) in _orders.GetConsumingEnumerable()) made.SetResult(mayCreate ? _gl.CreatePagesAside(width, height, count) : 0);
        _context.Leave();
    }
}
