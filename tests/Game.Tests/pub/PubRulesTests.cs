/*
 * Checks the pub's rules with no popup open: how guests are lined up, drawn, paid for and
 * replaced. The constructor gives each test a new player, and the tests share state through
 * UserShop, which PubCounter and PubDraw work on. Tests that save first rehearse the server's
 * answer, then wait for the call and compare shop, heroes and purse.
 */
namespace Tovrin.Tests;

public class PubRulesTests : HeroScreenTest
{
    private const string Skep = "Unit000004", Evadne = "Unit000571";

    public PubRulesTests() => SampleGame.NewPlayer();

    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>
    /// ConfirmIndex is set to -1 so that no card is certain and the weights decide. The returned
    /// list holds the shop's own cards, so marking one as purchased also marks it for PubCounter.
    /// </summary>
    private static List<PubHeroData> LineUp(params string[] heroes)
    {
        Shop.ConfirmIndex = -1;
        return Shop.PubHeroDatas = [.. heroes.Select(key => new PubHeroData(key, 5, false, 10))];
    }

    [Fact]
    public void TheFirstLineUpIsWrittenAndItsFirstPickCertain()
    {
        var certain = TableAccess.GetTablePubDictionary()!.Find(row => row.count == 0)!.confirmUnit[0];

        Assert.Equal(3, PubCounter.Cards.DistinctBy(card => card.Key).Count());
        Assert.Equal(certain, PubDraw.GetRandomHero(PubCounter.Cards, Shop.ConfirmIndex)!.Key);
    }

    [Fact]
    public void APlayerWithOneHeroStillGetsThreeDifferentGuests()
    {
        // The shop's own counter drives the loop, so fifty line-ups are drawn, each for another
        // count.
        for (Shop.PubCount = 10; Shop.PubCount < 60; Shop.PubCount++)
        {
            Shop.ResetPubHero(0);
            Assert.Equal(3, Shop.PubHeroDatas.DistinctBy(card => card.Key).Count());
        }
    }

    [Fact]
    public void TheShownChancesAreTheRealOnesAndAddUp()
    {
        var cards = LineUp(Wick, Crock, Skep);
        var shown = PubDraw.Rounded(PubDraw.GetRandomRate(cards), seed: 3);
        var draws = Enumerable.Range(0, 6000).Select(_ => PubDraw.GetRandomHero(cards, -1)).ToList();

        // In ten-thousandths 0.3333 becomes 3333, and the rounded chances must add up to exactly
        // 10000.
        Assert.Equal(10000, shown.Sum(chance => UtilDunmere.ToIntRound(chance * 10000)));
        // With 6000 draws the standard deviation of a share is at most about 0.0065, so a margin
        // of 0.04 does not fail by bad luck.
        for (var i = 0; i < cards.Count; i++) Assert.InRange(draws.Count(card => card == cards[i]) / 6000f, shown[i] - 0.04f, shown[i] + 0.04f);
    }

    [Fact]
    public void WithoutAnyWeightACardIsStillDrawn()
    {
        var cards = LineUp(Wick, Crock, Parcel);
        cards.ForEach(card => Alter(card.TableUnitData!, "drawWeight", 0));
        TableAccess.GetTableDefineData("Define_PUB_GRADE_WEIGHT")!.value[0] = 0;
        cards[0].Purchase = true;

        Assert.Contains(PubDraw.GetRandomHero(cards, -1), cards[1..]);
        // The purchased card gets nothing, and the two others, left without weight, share evenly.
        Assert.Equal([0, 0.5f, 0.5f], PubDraw.GetRandomRate(cards));
    }

    [Theory]
    [InlineData(SavePatchResultType.Success)]
    [InlineData(SavePatchResultType.ApiFail)]
    public void ASecondPickOnSaleStandsWholeOrNotAtAll(SavePatchResultType answer)
    {
        var cards = LineUp(Wick, Evadne, Skep);
        (cards[0].Purchase, Shop.PubSale, Shop.DrawRate) = (true, true, 2);
        Hold(RESOURCE_TYPE.DIA, 500);
        UserDataAPIManager.Instance.Rehearse(answer);

        Wait(PubCounter.PickAsync(cards[1]));

        var stands = answer == SavePatchResultType.Success;
        Assert.Equal((stands, !stands), (cards[1].Purchase, Shop.PubSale));
        // Evadne's card carries 5 and DrawRate is 2, hence 10.
        Assert.Equal(stands ? 10 : null, Heroes.FindHero(Evadne)?.Count);
        Assert.Equal(stands ? 500 - UtilDunmere.DefineInt("Define_PUB_COST", 1) : 500, User.GetResource(RESOURCE_TYPE.DIA));
        Assert.Equal(stands ? 40 : 0, User.GetResource(RESOURCE_TYPE.PUB_MILEAGE));
    }

    [Fact]
    public void AFullGaugeBringsALegendAndAnIdleWaitDoesNotFillIt()
    {
        (Shop.PubCount, Shop.BonusCount) = (20, PubCounter.BonusMarks[0] - 1);
        foreach (var unit in HeroRoster.All()) Heroes.SetHero(unit.Key, 0, 0);

        Wait(PubCounter.ResetAsync(PubReset.TIMEOVER));
        Assert.Equal((20, 0), (Shop.PubCount, Shop.BonusStep));

        // TIMEOVER added no mark. This reset adds the one that was missing, so the step rises to 1
        // and the count starts again at 0.
        Wait(PubCounter.ResetAsync(PubReset.DISCARD));
        Assert.Equal((21, 1, 0), (Shop.PubCount, Shop.BonusStep, Shop.BonusCount));
        Assert.Contains(PubCounter.Cards, card => card.Grade == GRADE_TYPE.LEGEND);
    }

    [Fact]
    public void ARefusedResetLeavesGuestsAndGold()
    {
        // ToList copies the line-up, otherwise the list could be compared with itself.
        var (guests, certain) = (PubCounter.Cards.ToList(), Shop.ConfirmIndex);
        Hold(RESOURCE_TYPE.GOLD, 1000);
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);

        Wait(PubCounter.ResetAsync(PubReset.REFRESH));

        Assert.Equal(guests, PubCounter.Cards);
        Assert.Equal((certain, 1000), (Shop.ConfirmIndex, User.GetResource(RESOURCE_TYPE.GOLD)));
    }
}
