using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>
/// Makes textures on a thread of its own. Without a graphics card their memory is cleared at once, which takes two milliseconds for
/// each megabyte: so long the picture would stand still. The drawing thread is faster where it has <see cref="LargePages"/>, but still
/// too slow for the middle of play.
/// </summary>
internal sealed class StackMaker : IDisposable
{
    private readonly Gl _gl;
    private readonly Lazy<Thread?> _thread;
    private readonly BlockingCollection<Action> _orders = [];
    private bool _mayCreate;

    public StackMaker(Gl gl)
    {
        _gl = gl;
        _thread = new(Start);
    }

    /// <returns>The texture, or 0 if this thread must create it itself.</returns>
    public Task<uint> Make(int width, int height, int count)
    {
        if (_thread.Value is null) return Task.FromResult(0u);
        var made = new TaskCompletionSource<uint>();
        _orders.Add(() => made.SetResult(_mayCreate ? _gl.CreatePagesAside(width, height, count) : 0));
        return made.Task;
    }

    /// <summary>Giving back much memory takes a while, too. Only for what can wait: whoever made nothing here deletes it himself.</summary>
    public void Delete(uint texture) => _orders.Add(() => _gl.Delete(texture));

    public void Dispose()
    {
        _orders.CompleteAdding();
        if (_thread.IsValueCreated) _thread.Value?.Join();
        _orders.Dispose();
    }

    private Thread? Start()
    {
        if (!_gl.CanCreateAside || SideContext.TryCreate() is not { } context) return null;
        var thread = new Thread(() => Work(context)) { IsBackground = true, Name = "Textures" };
        thread.Start();
        return thread;
    }

    private void Work(SideContext context)
    {
        _mayCreate = context.Enter();
        foreach (var order in _orders.GetConsumingEnumerable()) order();
        context.Leave();
    }
}
