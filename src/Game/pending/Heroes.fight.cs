namespace Tovrin;

/// <summary>A stand-in as an extension: the real member wins as soon as it is there.</summary>
internal static class FightNeighbours
{
    internal sealed class Seats
    {
        public int index => 0;
        public int CheckRemainSeat(int max) => -1;
        public Seats? GetSeat(int index) => null;
        public bool CreatePreviewUnit(string key) => false;
    }

    extension(MapManager map)
    {
        internal Seats BonfirePreview => new();
    }
}
