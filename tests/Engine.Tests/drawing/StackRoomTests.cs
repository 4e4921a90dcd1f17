namespace Tovrin.Engine.Tests;

public sealed class StackRoomTests
{
    [Fact]
    public void Pages_never_overlap_and_freed_room_is_whole_again()
    {
        var (room, chance) = (new StackRoom(2), new Random(3));
        List<(StackRoom.Spot Spot, int Width, int Height)> taken = [];
        for (var i = 0; i < 2000; i++)
        {
            var (width, height) = (chance.Next(1, 1400), chance.Next(1, 1400));
            if (room.Take(width, height) is not { } spot)
            {
                room.Free(taken[0].Spot, taken[0].Width, taken[0].Height);
                taken.RemoveAt(0);
                continue;
            }
            Assert.True(spot.X + width <= StackRoom.Width && spot.Y + height <= StackRoom.Height);
            Assert.DoesNotContain(taken, other => other.Spot.Layer == spot.Layer
                && other.Spot.X < spot.X + width && spot.X < other.Spot.X + other.Width && other.Spot.Y < spot.Y + height && spot.Y < other.Spot.Y + other.Height);
            taken.Add((spot, width, height));
        }
        foreach (var (spot, width, height) in taken) room.Free(spot, width, height);
        Assert.Equal(new StackRoom.Spot(0, 0, 0), room.Take(StackRoom.Width, StackRoom.Height));
        Assert.Equal(new StackRoom.Spot(1, 0, 0), room.Take(StackRoom.Width, StackRoom.Height));
        Assert.Null(room.Take(1, 1));
    }
}
