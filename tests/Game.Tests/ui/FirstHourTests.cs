using Tovrin.Tests.Modes;

namespace Tovrin.Tests.Ui;

/// <summary>What a newcomer tries with the keyboard, and what the HUD tells him unasked.</summary>
public sealed class FirstHourTests : ModeTest
{
    private static UIWorldMainView Hud => UIWorldMainView.Current!;

    private void Strike(Key key)
    {
        Play(0.5);
        Hand.Tap(key);
        Play(0.5);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void The_key_answers_only_what_costs_nothing(Key key)
    {
        Start();
        var answers = new List<string>();
        UIOkCancelPopupParam Question(string name) => UIOkCancelPopupParam.Create("", "", () => answers.Add(name), static () => { });

        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, Question("journey").ByKey());
        Strike(key);
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, Question("gleams"));
        Strike(key);
        Assert.Equal(["journey"], answers);
    }

    [Fact]
    public void Escape_closes_the_panel_of_Train_all_first()
    {
        Start();
        UIStateManager.Send(EventMessageKeys.OpenTrainingPopup);
        Play(1);
        var yard = Popup<UITrainingPopupState>()!.View!;
        yard.OnClickAllTraining();
        PressBack();
        Assert.Equal((true, false), (Popup<UITrainingPopupState>() is not null, yard.AllTrainingPopup.IsActive));
    }

    [Fact]
    public void A_full_store_says_so_on_its_counter_and_on_the_reward_that_it_would_cut()
    {
        Start();
        static int Tags() => Hud.Object.GetAllBelow<Label>().Count(static label => label.IsActive && label.Text == "Full");
        var quest = TableAccess.RowsOf(TableAccess.GetTableQuestDictionary()).First(static row => row.rewardType == RESOURCE_TYPE.TREE);
        UserDataManager.UserQuest.CurrentMain = new QuestData(quest.Key, 0, false);
        Hud.ResetQuest();
        foreach (var kind in new[] { RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT }) User.UseResource(kind, User.GetResource(kind), null);
        Play(2);
        Assert.Equal(0, Tags());
        User.AddResource(RESOURCE_TYPE.TREE, User.GetMaxResource(RESOURCE_TYPE.TREE), null);
        Play(2);
        Assert.Equal(2, Tags());
    }
}
