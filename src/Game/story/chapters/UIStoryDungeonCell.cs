/*
 * Draws one chapter of the list and decides what a click on it does. The state isn't stored but
 * read from the user's data by GetCellState, for drawing and for clicking alike. While a claim is
 * under way that state can still read OPEN, so isReceived hides the box and swallows clicks until
 * the answer is there.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public enum StoryCellState
{
    LOCK,
    RECIVED,
    OPEN,
}

/// <summary>One chapter of the list. The first click takes its gift, every later one asks whether to play it.</summary>
public sealed class UIStoryDungeonCell : UIBaseCell
{
    private Picture imgIcon = null!;
    private Label txtName = null!;
    private Label txtTitle = null!;
    private Label txtLv = null!;
    private SceneObject objClear = null!;
    private SceneObject objLock = null!;
    private SceneObject objBox = null!;

    /// <summary>Its claim is on the way to the server.</summary>
    private bool isReceived;

    private static User User => UserDataManager.User;

    private TableStoryDungeonData tblStory => TableAccess.GetTableStoryDungeonData(Key)!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        (Get<UIFocusKey>()!.DetailKey, isReceived) = (key, false);
        OnRefresh();
    }

    /// <summary>
    /// The gift is asked about first: a chapter whose gift is taken counts as RECIVED whatever
    /// IsOpenStory says.
    /// </summary>
    public StoryCellState GetCellState() => User.IsReceivedStoryReward(Key) ? StoryCellState.RECIVED : tblStory.IsOpenStory() ? StoryCellState.OPEN : StoryCellState.LOCK;

    public void OnRefresh()
    {
        var (chapter, state) = (tblStory, GetCellState());
        imgIcon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(chapter.image)?.illust);
        imgIcon.Tint = state == StoryCellState.LOCK ? Color.Rgb(0x3A2416).Faded(0.55f) : Color.White;
        (txtName.Text, txtTitle.Key) = (chapter.NumberText, chapter.TitleKey);
        // The row's level is shown one higher, so an rLv of 9 reads as 10.
        txtLv.Text = UtilDunmere.LocalizeFormat("LocalizeUIUISkillSlotCell000003", chapter.rLv + 1);
        objClear.SetActive(state == StoryCellState.RECIVED);
        objLock.SetActive(state == StoryCellState.LOCK);
        objBox.SetActive(state == StoryCellState.OPEN && !isReceived);
    }

    public override void OnClickItem()
    {
        var (chapter, state) = (tblStory, GetCellState());
        if (state == StoryCellState.LOCK) Toast.Show("LocalizeStoryPopup000004");
        else if (isReceived) return;
        else if (state == StoryCellState.OPEN) OnClickReward().Forget();
        else Question.Ask("LocalizeUIButton000003", UtilDunmere.LocalizeFormat("LocalizeStoryPopup000002", chapter.category + 1), () => OnEnterStory(chapter), byKey: true);
    }

    private static void OnEnterStory(TableStoryDungeonData chapter)
    {
        // The list is told to go before the chapter begins, so that it doesn't stay open over it.
        UIStateManager.Send(RemoveTypePopup, typeof(UIPopStoryDungeonState));
        StorySubState.Begin(chapter);
    }

    private async Task OnClickReward()
    {
        isReceived = true;
        OnRefresh();
        var stands = await StoryRewards.Claim(tblStory);
        // Lowered whatever the answer, so a claim that failed brings the box back and can be
        // clicked again.
        isReceived = false;
        // The cell may have been destroyed during the wait, and then there is nothing left to
        // draw.
        if (!IsDestroyed) OnRefresh();
        if (stands) UIStateManager.Send(OnRefreshStoryPopup);
    }
}
