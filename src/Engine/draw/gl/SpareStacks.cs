namespace Tovrin.Engine;

/// <summary>Fresh memory is what a texture costs: one that is no longer needed waits for the next user of its size.</summary>
internal sealed class SpareStacks(Gl gl, StackMaker maker) : IDisposable
{
    private const long MostBytes = 32 << 20;

    private readonly List<PageStack> _spare = [];

    /// <summary>Somebody will soon take one of this size.</summary>
    public void Prepare(int width, int height, int count)
    {
        if (Find(width, height, count) < 0) _spare.Add(new PageStack(gl, width, height, count, maker));
    }

    /// <summary>Its pages may still hold what the former user left.</summary>
    public PageStack Take(int width, int height, int count)
    {
        var found = Find(width, height, count);
        if (found < 0) return new PageStack(gl, width, height, count);
        var stack = _spare[found];
        _spare.RemoveAt(found);
        return stack;
    }

    private int Find(int width, int height, int count) => _spare.FindIndex(stack => stack.Width == width && stack.Height == height && stack.Count == count);

    public void GiveBack(PageStack stack)
    {
        _spare.Add(stack);
        while (_spare.Sum(static spare => spare.Bytes) > MostBytes)
        {
            _spare[0].Dispose();
            _spare.RemoveAt(0);
        }
    }

    public void Dispose()
    {
        foreach (var stack in _spare) stack.Dispose();
        _spare.Clear();
    }
}
