namespace Tovrin.Engine.Tests;

public sealed class PressTrainTests
{
    [Fact]
    public void Strokes_between_two_pictures_come_one_by_one_in_their_order()
    {
        var train = new PressTrain<Key>();
        // Two strokes of one key and one of another, which is still held when the picture comes.
        foreach (var key in (Key[])[Key.Space, Key.Space, Key.Enter]) train.Press(key);
        train.Hold([Key.Enter]);
        var seen = new List<(Key? Struck, string Down)>();
        for (var step = 0; step < 5; step++) seen.Add((train.Step(), string.Join(' ', train.Down)));
        Assert.Equal([(Key.Space, "Space"), (null, ""), (Key.Space, "Space"), (Key.Enter, "Enter"), (null, "Enter")], seen);
        train.Hold([]);
        Assert.Null(train.Step());
        Assert.Empty(train.Down);
    }
}
