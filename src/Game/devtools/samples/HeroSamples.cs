/*
 * Sets up the static game state behind the hero screens. Load starts a new player for Empty
 * content and the furnished sample game otherwise, then marks the lessons as complete and fills in
 * the pub's state. Hero picks a unit key for the same content without touching the game.
 */
namespace Tovrin;

/// <summary>The games behind the gallery's pictures of the hero screens.</summary>
public static class HeroSamples
{
    public static void Load(SampleContent content)
    {
        if (content == SampleContent.Empty) SampleGame.NewPlayer();
        else SampleGame.Load();
        SkipLessons();
        // Or the Honesty Box would introduce itself over the screen.
        UserDataManager.User.gBtn = content != SampleContent.Empty;
        var shop = UserDataManager.UserShop;
        // Puts the reset time 17 minutes and 50 seconds in the past.
        shop.ResetTime = APIManager.GetNowUnixTime() - 1070;
        if (content != SampleContent.Longest) return;
        (shop.PubCount, shop.BonusStep, shop.BonusCount, shop.DrawRate, shop.PubSale) = (64, 1, 7, 3, true);
        shop.PubHeroDatas = [new("Unit000012", 5, false, 42), new("Unit000011", 8, true, 11), new("Unit000014", 3, false, 14)];
    }

    public static void SkipLessons() => UserDataManager.UserTutorial.TutorialDatas.ForEach(static lesson => lesson.complete = true);

    public static string Hero(SampleContent content) => content switch
    {
        SampleContent.Empty => "Unit000572",
        SampleContent.Longest => "Unit000017",
        _ => UserHero.FirstHero,
    };
}
