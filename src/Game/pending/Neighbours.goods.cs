namespace Tovrin;

/// <summary>Stand-ins as extensions: the real members win as soon as they are there.</summary>
internal static class GoodsNeighbours
{
    extension(ContributionData data)
    {
        public int contributionLevel => 0;
        public List<string> receivedLvupReward => [];
    }

    extension(UINewHeroPopupParam)
    {
        public static object Create(string key) => key;
    }
}
