namespace Tovrin;

/// <summary>Stand-ins as extensions: the real members win as soon as they are there.</summary>
internal static class GoodsNeighbours
{
    extension(ContributionData data)
    {
        public int contributionLevel => 0;
        public List<string> receivedLvupReward => [];
    }

    extension(UnitManager units)
    {
        public static Vector2 Beside(Vector2 place) => place;
        public void CheckMaxHeroCnt() { }
        public void RemoveHero(int index) { }
        public void ResetSkill(bool update) { }
        public void ResetSkill(string key, bool update) { }
    }

    extension(DungeonManager)
    {
        public static bool IsInstantGet() => true;
    }

    extension(UINewHeroPopupParam)
    {
        public static object Create(string key) => key;
    }
}
