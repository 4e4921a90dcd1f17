namespace Tovrin.Engine;

/// <summary>Fresh memory is what a texture costs: one that is no longer needed waits for the next user of its size.</summary>
internal sealed class SpareStacks(Gl gl) : IDisposable
{
    private const long MostBytes = 32 << 20;

    private readonly List<PageStack> _spare = [];

    /// <summary>Its pages may still hold what the former user left.</summary>
    public PageStack Take(int width, int height, int count)
    {
        var found = _spare.FindIndex(stack => stack.Width == width && stack.Height == height && stack.Count == count);
        if (found < 0) return new PageStack(gl, width, height, count);
        var stack = _spare[found];
        _spare.RemoveAt(found);
        return stack;
    }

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
