/*
 * Signs names, tries on titles and switches leaders through the profile popup, then compares what
 * the server connection holds in Api with what the saved User holds. Start brings up the world
 * with a second hero, 1000 DIA and an extra portrait, which the tests draw on. Sign fills in a
 * name and waits for the server's answer, so the checks after it see a settled state.
 * TryOnTheOtherTitle only puts a title on, and pressing Keep afterwards is what saves it.
 */
namespace Tovrin.Tests;

/// <summary>The profile, by mouse and keyboard, with the real server.</summary>
public sealed class ProfileScreenTests : PlayTest
{
    /// <summary>
    /// The index expected in both places once the title from Start has been kept.
    /// </summary>
    private const int Standing = 30;

    private static APIManager Api => APIManager.Instance;

    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    [Fact]
    public void The_first_name_is_free_and_a_later_one_is_paid_only_when_it_is_taken()
    {
        Start();
        var (before, cost) = (Gleams, UtilDunmere.DefineInt("Define_CHANGE_NICKNAME_COST"));
        PressInTurn("Portrait");
        Hand.Click(new Vector2(360, 40));
        Play(0.2);
        // This one name is typed and confirmed with Enter, while Sign fills the field directly and
        // presses the button.
        Hand.Type("Doormat7").Tap(Key.Enter);
        Until(() => Eyes.Named("Rename") is not null, "the name is signed");
        Assert.Equal(("Doormat7", before), (Api.Nickname, Gleams));

        PressInTurn("Rename");
        // His own, one with a blank, and a rival's.
        foreach (var refused in (string[])["Doormat7", "no way", "Thimble"])
        {
            Sign(refused);
            // The balance is still the one from the very start, since the first name cost nothing
            // and a refusal must not cost anything either.
            Assert.Equal(("Doormat7", before), (Api.Nickname, Gleams));
        }
        Sign("Bootjack7");
        Assert.Equal(("Bootjack7", before - cost), (Api.Nickname, Gleams));
    }

    [Fact]
    public void A_title_that_was_only_tried_on_is_dropped_and_a_kept_one_lasts_for_an_hour()
    {
        Start();
        PressInTurn("Portrait");
        Sign("Doormat7");
        PressBack();
        TryOnTheOtherTitle();
        // Trying on already changes the portrait in Api.UserInfo. Stepping back without Keep must
        // bring both it and the saved index to 0.
        Assert.Equal(Standing, Api.UserInfo.Portrait);
        PressBack();
        Assert.Null(Popup<UIPortraitPopupState>());
        Assert.Equal((0, 0), (Api.UserInfo.Portrait, User.portrait.idx));

        TryOnTheOtherTitle();
        PressInTurn("Keep");
        Until(() => Popup<UIPortraitPopupState>() is null, "the look is kept");
        Assert.Equal((Standing, Standing), (Api.UserInfo.Portrait, User.portrait.idx));

        TryOnTheOtherTitle();
        PressInTurn("Keep");
        // The second Keep comes within the hour, so the saved title must still be the first one.
        // Moving changeTime back by 3600 seconds lets the same press succeed.
        Assert.Equal(Standing, User.portrait.idx);
        User.portrait.changeTime -= 3600;
        PressInTurn("Keep");
        Until(() => User.portrait.idx == 0, "the title is changed");
    }

    [Fact]
    public void The_first_name_is_insisted_on_until_the_connection_fails()
    {
        Start();
        PressInTurn("Portrait");
        PressBack();
        // Without a name, stepping back must leave the signing window open.
        Assert.NotNull(Eyes.Named("Sign"));

        // With the network gone the name can't be signed, and only then does Cancel have to lead
        // out, still without a name.
        Device.SetReachability(() => false);
        Sign("Doormat7");
        PressInTurn("Cancel");
        Assert.Null(Popup<UIPortraitPopupState>());
        Assert.False(ProfileSummary.HasNickname);
    }

    [Fact]
    public void The_hud_shows_the_hero_of_the_profile_whoever_leads()
    {
        Start();
        ProfileSummary.Looks = ProfileSummary.Looks with { Hero = TableAccess.GetTableUnitData("Unit000002")!.category };
        var top = UIWorldMainView.Current!.UITopTab;
        // The icon has to stay the same under two different leaders, so it can't be taken from
        // whoever leads.
        foreach (var leader in (int[])[0, 1])
        {
            UnitManager.Instance.SetLeaderHero(leader, true);
            top.OnRefreshUserInfo();
            Assert.Equal("Hero_Crock_Icon", top.Object.GetAllBelow<Picture>().Find(static picture => picture.Name == "imgHero")!.Sprite?.Name);
        }
    }

    private void Start()
    {
        StartInWorld(static () =>
        {
            HeroSamples.SkipLessons();
            UserDataManager.UserHero.AddHero("Unit000002", null, 0, 0, 1);
            User.AddResource(RESOURCE_TYPE.DIA, 1000, null);
            User.portrait.AddPortrait("Portrait00030", true);
        });
        Play(5);
    }

    private void TryOnTheOtherTitle()
    {
        PressInTurn("Portrait", "Looks", "TitleTab");
        // Several titles can offer this button, and the one with the greatest Y on the canvas is
        // taken. Once the title from Start is worn, the same steps lead back to index 0.
        Click(Eyes.Buttons.Where(static button => button.Name == "WearTitle").MaxBy(static button => button.Object.Layout!.CanvasBox.Y)!.Object);
        PressInTurn("Done");
    }

    private void Sign(string name)
    {
        UIManager.Instance.PopupCanvas.GetBelow<TextField>()!.Value = name;
        PressInTurn("Sign");
        // The popup and the balance may change only with the server's answer, so nothing is
        // checked before the request has ended.
        Until(() => !Api.AsynServer, "the server has answered");
        Play(1);
    }
}
