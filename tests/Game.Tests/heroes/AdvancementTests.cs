/*
 * Tests the celebration of learned skills, first as the bare list that SkillNews builds and then
 * in the running game. The second test levels a hero up by clicks on his page and follows the
 * popup through the back key to the skill's details.
 */
namespace Tovrin.Tests;

public sealed class AdvancementTests : PlayTest
{
    /// <summary>
    /// The list holds each skill passed on the way plus the next one ahead: from 5 to 20 come 9 and
    /// 19, then 29 as a preview. Beyond the last skill it is empty.
    /// </summary>
    [Theory]
    [InlineData(1, 2, new[] { 5 })]
    [InlineData(4, 5, new[] { 5, 9 })]
    [InlineData(5, 20, new[] { 9, 19, 29 })]
    [InlineData(200, 201, new int[0])]
    public void What_was_learned_is_listed_with_the_next_thing_to_come(int from, int to, int[] levels)
    {
        SampleGame.NewPlayer();
        Assert.Equal(levels, UIAdvancementupPopupView.SkillNews(1, from, to).Select(static news => news.Row.level));
    }

    [Fact]
    public void A_level_that_teaches_a_skill_is_celebrated_and_the_first_back_key_only_hurries_it()
    {
        StartSample(static () =>
        {
            HeroSamples.Load(SampleContent.Usual);
            // The hero starts at level 3, so the first click reaches 4, which teaches nothing and
            // opens no popup, and the second reaches 5, which does.
            UserDataManager.UserHero.HeroDatas[UserHero.FirstHero] = new UserHeroData(UserHero.FirstHero, 3, 99, 0, false);
        });
        Play(4);
        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(UserHero.FirstHero, ManagementParent.Management, UIHeroInfoState.HERO));
        Play(1);
        Click(Eyes.Marked("FOCUS_HERO_LEVELUP").First().Object);
        Play(1);
        Assert.Null(Popup<UIAdvancementupPopupState>());

        Click(Eyes.Marked("FOCUS_HERO_LEVELUP").First().Object);
        Assert.Equal(5, UserDataManager.UserHero.FindHero(UserHero.FirstHero)!.HeroLv);
        PressBack();
        Play(1);
        Assert.NotNull(Popup<UIAdvancementupPopupState>());
        PressBack();
        Assert.IsType<UIHeroInformationPopupState>(Eyes.Popup);

        Click(Eyes.Popup!.OwnerView!.Object.GetBelow<UISkillBlockCell>()!.Object);
        Assert.NotNull(Popup<UISkillDetailPopupState>());
    }
}
