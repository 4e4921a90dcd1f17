namespace Tovrin.Engine;

/// <summary>Where a page lies: in a stack, on one of its layers, from this pixel on. Without a stack it lies nowhere yet.</summary>
internal readonly record struct PagePlace(PageStack? Stack, byte Layer, int X = 0, int Y = 0)
{
    public StackRoom.Spot Spot => new(Layer, X, Y);
}
