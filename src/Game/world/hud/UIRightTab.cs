/*
 * Decides which menu buttons show and which of them carry a note, and passes clicks on to popups.
 * OnEnter and OnRenewal do the same full pass: first the buttons by level, buildings and world,
 * then the notes. The smaller methods it calls are public, so one button or note can be refreshed
 * without the rest. State is read anew from the user's data each time; the tab itself remembers
 * only the speed test's switch.
 */
namespace Tovrin;

/// <summary>The menu at the right edge: which buttons the player has so far, and where something waits.</summary>
public class UIRightTab : UIBase
{
    private const float TestSpeed = 2.5f;

    /// <summary>
    /// Tells the speed test whether its next press adds or takes away.
    /// </summary>
    private bool isBuff;

    private HudButton BagBtn = null!;
    private HudButton CraftBtn = null!;
    private HudButton OptionBtn = null!;
    private SceneObject GuideNoteObj = null!;
    private SceneObject MailNoteObj = null!;
    private SceneObject ChallengeNoteObj = null!;
    private SceneObject MapNoteObj = null!;
    private SceneObject BagNoteObj = null!;
    private SceneObject imgBagNoti = null!;

    public HudButton QuestBtn { get; set; } = null!;

    public SceneObject QuestNoteObj { get; set; } = null!;

    public HudButton MapBtn { get; set; } = null!;

    public HudButton ChallengeBtn { get; set; } = null!;

    public HudButton MailBtn { get; set; } = null!;

    public HudButton TrainingBtn { get; set; } = null!;

    public HudButton EquipBtn { get; set; } = null!;

    public HudButton GuideBtn { get; set; } = null!;

    /// <summary>Where loot flies to, also while there is no bag to open.</summary>
    public SceneObject BagRect { get; set; } = null!;

    /// <summary>On the equipment button; the town sets it.</summary>
    public SceneObject StateNoteObj { get; set; } = null!;

    public TrainingNoteUpdater TrainingNoteUpdater { get; set; } = null!;

    private static User User => UserDataManager.User;

    private static bool IsIn(WORLD_TYPE world) => UserDataManager.GetCurWorldType() == world;

    public override void OnEnter() => OnRenewal();

    public override void OnRenewal()
    {
        // The infinity world shows the map even before the lamp is built.
        MapBtn.Show(UserDataManager.UserBuilding.IsBuild(BuildingKeys.SpoonLamp) || IsIn(WORLD_TYPE.INFINITY));
        QuestBtn.Show(User.Level >= UtilDunmere.DefineInt("Define_UNLOCK_QUEST_LV") && !IsIn(WORLD_TYPE.EVENT));
        ChallengeBtn.Show(Challenge.All.Any(static mode => mode.IsUnlocked) && !IsIn(WORLD_TYPE.EVENT));
        MailBtn.Show(false);
        BagBtn.Show(true);
        SetCraftBtn();
        OptionBtn.Show(true);
        // Equipment and training sit in a method of their own, so both can be refreshed together
        // without a whole renewal.
        SetEnableTab();
        OnRefreshItemCount();
        ResetNote();
        ResetGuideNote();
    }

    public override void OnExit() { }

    /// <summary>
    /// Both conditions must hold: the yard stands, and the player is not in the abyss. Equipment
    /// follows the same pattern with its own unlock.
    /// </summary>
    public void SetTrainingObj() => TrainingBtn.Show(!IsIn(WORLD_TYPE.ABYSS) && UserDataManager.UserBuilding.IsBuild(BuildingKeys.Yard));

    public void SetEquipBtn() => EquipBtn.Show(!IsIn(WORLD_TYPE.ABYSS) && User.eBtn);

    /// <summary>
    /// The level comes from the inventory popup's own constant, so the two cannot drift apart.
    /// </summary>
    public void SetCraftBtn() => CraftBtn.Show(User.Level >= UIInventoryPopupView.CraftLevel && !IsIn(WORLD_TYPE.EVENT));

    public void SetEnableTab()
    {
        SetEquipBtn();
        SetTrainingObj();
    }

    public void SetMail(bool show) => MailBtn.Show(!IsIn(WORLD_TYPE.EVENT));

    /// <summary>
    /// Fullness is judged for the current field, so without a map there is nothing to ask and the
    /// mark stays off.
    /// </summary>
    public void OnRefreshItemCount() => imgBagNoti.SetActive(MapManager.IsValid() && Logic_InventoryCheck.IsFull(MapManager.Instance.CurrentField));

    public void ResetNote()
    {
        var quests = UserDataManager.UserQuest;
        // One board with something waiting is enough, daily or weekly.
        QuestNoteObj.SetActive(quests.HasBoardNote(PURCHASE_RESET_TYPE.DAILY) || quests.HasBoardNote(PURCHASE_RESET_TYPE.WEEKLY));
        // A single mail that is not complete lights the note.
        MailNoteObj.SetActive(UserDataManager.UserInventory.MailDatas.Exists(mail => !mail.Complete));
        // Dungeons are left out: a dot on that mode alone does not light the button's note.
        ChallengeNoteObj.SetActive(Challenge.All.Any(static mode => mode.HasDot && mode.Type != CHALLENGE_TYPE.DUNGEON));
        ResetMapNote();
    }

    /// <summary>The button stays when no goal is left: the last level's reward is still to be fetched.</summary>
    public void ResetGuideNote()
    {
        // Button and note have separate conditions: any guide level above 0 shows the button,
        // while CheckGuideQst decides the note.
        GuideBtn.Show(UserDataManager.UserQuest.GuideQstLevel > 0);
        GuideNoteObj.SetActive(UserDataManager.UserQuest.CheckGuideQst());
    }

    /// <summary>
    /// A story reward is announced only in the main world; elsewhere the note is off even when one
    /// can be received.
    /// </summary>
    public void ResetMapNote() => MapNoteObj.SetActive(User.HasReceivableStoryReward() && IsIn(WORLD_TYPE.MAIN));

    public void UpdateBagNote() => BagNoteObj.SetActive(Logic_InventoryCheck.IsRedDotByInvenItem() || Logic_InventoryCheck.HasMonthlyTicket);

    public void OnClickInventory()
    {
        // Brings the mark for a full bag up to date before the popup opens.
        OnRefreshItemCount();
        BagBtn.Open();
    }

    public void OnClickOption() => OptionBtn.Open();

    /// <summary>For trying things out; no button leads here.</summary>
    public void OnClickSpeedBuffTest()
    {
        // Adds 2.5 on one press and takes the same 2.5 away on the next, so two presses cancel out
        // for the same heroes.
        foreach (var hero in HeroManager.Instance.HeroUnits) hero.UnitData.AddStat(UNIT_STAT.SPEED, isBuff ? -TestSpeed : TestSpeed);
        isBuff = !isBuff;
    }

    public void OnClickCraft() => CraftBtn.Open();

    public void OnClickMap() => MapBtn.Open();

    public void OnClickInstantQuest() => QuestBtn.Open();

    public void OnClickChallenge() => OpenUnlessCamping(ChallengeBtn);

    public void OnClickMail() => OpenUnlessCamping(MailBtn);

    public void OnClickGuideQuest() => OpenUnlessCamping(GuideBtn);

    public void OnClickTraining()
    {
        // The popup depends on the world, so the message is chosen here and not left to the
        // button's own Open.
        UIStateManager.Send(IsIn(WORLD_TYPE.EVENT) ? EventMessageKeys.OpenEventTrainingPopup : EventMessageKeys.OpenTrainingPopup);
        HudLog.Touched(ParameterValue.MAIN_TRAINING);
    }

    public void OnClickEquip()
    {
        // Sends the button's message by hand, because the popup needs to be told whether it opens
        // for the abyss or the main field.
        UIStateManager.Send(EquipBtn.Opens, UIEquipmentPopupParam.Create(LiveField.IsAbyss ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN));
        HudLog.Touched(ParameterValue.MAIN_GUARDIAN);
    }

    /// <summary>
    /// Shared by challenge, mail and guide: while the camp holds the heroes, the click opens
    /// nothing.
    /// </summary>
    private static void OpenUnlessCamping(HudButton button)
    {
        if (!HeroManager.IsHeldByCamp()) button.Open();
    }
}
