namespace Tovrin;

/// <summary>Which card a pick takes, and the chances that the cards show.</summary>
public static class PubDraw
{
    private const int ShownSteps = 10000;

    /// <param name="index">The card that is taken for sure, among those not bought; -1 leaves it to chance.</param>
    public static PubHeroData? GetRandomHero(List<PubHeroData> cards, int index)
    {
        var left = cards.FindAll(static card => !card.Purchase);
        if (left.Count <= 1) return left.FirstOrDefault();
        if (index >= 0 && index < left.Count) return left[index];
        var grade = Draw(left, GradeWeight).Grade;
        return Draw(left.FindAll(card => card.Grade == grade), HeroWeight);
    }

    /// <summary>For each seat the chance that the next pick takes its card.</summary>
    public static List<float> GetRandomRate(List<PubHeroData> cards)
    {
        var left = cards.FindAll(static card => !card.Purchase);
        return cards.ConvertAll(card =>
        {
            if (card.Purchase) return 0;
            var alike = left.FindAll(other => other.Grade == card.Grade);
            return Share(card, left, GradeWeight) * Share(card, alike, HeroWeight) * alike.Count;
        });
    }

    /// <summary>Rounded to hundredths of a percent, and still adding up to one. The same seed always corrects the same seat.</summary>
    public static List<float> Rounded(List<float> chances, int seed)
    {
        var steps = chances.ConvertAll(static chance => UtilDunmere.ToIntRound(chance * ShownSteps));
        if (steps.Sum() > 0)
        {
            var seat = new Random(seed).Next(steps.Count);
            while (steps[seat] == 0) seat = (seat + 1) % steps.Count;
            steps[seat] += ShownSteps - steps.Sum();
        }
        return steps.ConvertAll(static step => (float)step / ShownSteps);
    }

    private static int GradeWeight(PubHeroData card) => UtilDunmere.DefineInt("Define_PUB_GRADE_WEIGHT", (int)card.Grade);

    private static int HeroWeight(PubHeroData card) => card.TableUnitData?.drawWeight ?? 0;

    /// <summary>Where nobody has any weight, all have the same chance.</summary>
    private static PubHeroData Draw(List<PubHeroData> cards, Converter<PubHeroData, int> weight) =>
        cards.Count == 1 ? cards[0] : UtilDunmere.RandomIndex(cards.ConvertAll(weight)) is >= 0 and var drawn ? cards[drawn] : cards[Chance.Range(0, cards.Count)];

    private static float Share(PubHeroData card, List<PubHeroData> among, Func<PubHeroData, int> weight) =>
        among.Sum(weight) is > 0 and var sum ? (float)weight(card) / sum : 1f / among.Count;
}
