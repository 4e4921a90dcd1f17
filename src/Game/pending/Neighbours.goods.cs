namespace Tovrin;

/// <summary>A stand-in as an extension: the real member wins as soon as it is there.</summary>
internal static class GoodsNeighbours
{
    extension(UINewHeroPopupParam)
    {
        public static object Create(string key) => key;
    }
}
