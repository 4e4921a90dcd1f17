/*
 * Presents a beaten boss's rewards in a chest and makes sure that they are handed out. OnEnter
 * registers the grant with the user data, fills in the texts and spawns hidden cells. A press or a
 * timer then opens the chest, and CorReveal shows the cells one by one and closes the popup. The
 * cells are only for show: the rewards come from the registered grant, which OnExit disposes of
 * before it saves. After one particular boss, gear is explained once the popup is closed.
 */
using System.Collections;

namespace Tovrin;

/// <summary>What a field boss leaves behind the first time that it is beaten.</summary>
public class UIBossKillPopupParam : UIBasePopupParam<UIBossKillPopupParam>
{
    public TableBKData? TableBkData { get; set; }

    /// <summary>Where in the world it fell.</summary>
    public Vector2 Pos { get; set; }

    public static UIBossKillPopupParam Create(TableBKData row, Vector2 pos)
    {
        var param = Create();
        (param.TableBkData, param.Pos) = (row, pos);
        return param;
    }

    /// <summary>
    /// Drops the boss and the place, so that a param used again does not bring back the last kill.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (TableBkData, Pos) = (null, default);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        TableBkData = TableAccess.RowsOf(TableAccess.GetTableBKDictionary()).FirstOrDefault();
    }
}

public class UIBossKillPopupModel : UIBasePopupModel<UIBossKillPopupParam>;

[OpenedBy(EventMessageKeys.OpenBKPopup, blur: true)]
public class UIBossKillPopupState : UIBasePopupState<UIBossKillPopupModel, UIBossKillPopupView>;

public class UIBossKillPopupView : UIBasePopupView<UIBossKillPopupModel>
{
    /// <summary>The index of the boss after whom gear is explained.</summary>
    private const int GearBoss = 2;

    private readonly List<UIInventoryCell> Cells = [];

    private Picture imgBox = null!;
    private Picture RewardImg = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private SceneObject objReward = null!;
    private SceneObject objGetRewardBtn = null!;
    private SceneObject Root = null!;
    private Particles Sparks = null!;

    private TableBKData? _boss;

    /// <summary>However the popup ends, the rewards come, and the kill is never saved without them.</summary>
    private IDisposable? _grant;

    public bool IsClickReward { get; private set; }

    /// <summary>A press opens the chest, and what is in it is seen.</summary>
    protected override bool IsShow => !IsClickReward;

    public override void OnEnter(UIBossKillPopupModel model)
    {
        base.OnEnter(model);
        // Without a boss nothing is granted, shown or timed.
        if (model.Param is not { TableBkData: { } boss, Pos: var place }) return;
        (_boss, IsCloseLock) = (boss, true);
        // Registered before anything is drawn. The action uses the locals boss and place, so it
        // still works after the param has been cleared.
        _grant = UserDataManager.Instance.SaveTogetherWith(() =>
        {
            boss.RewardDatas.ForEach(reward => UtilDunmere.GetReward(reward, place, "BossKill"));
            // The rewards are given for any boss; what follows is only for the gear boss, and only
            // while its tutorial is still to be done.
            if (boss.index != GearBoss || UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS)) return;
            UserDataManager.User.eBtn = true;
            UserDataManager.UserTutorial.NoteOccasion(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
        });

        // The description names the first reward alone. With no rewards it gets an empty name and
        // an amount of 0.
        var first = boss.RewardDatas.FirstOrDefault();
        NameText.Text = TableAccess.GetTableUnitData(boss.target) is { } unit ? UtilDunmere.Localize(unit.name) : "";
        DescText.Text = UtilDunmere.LocalizeFormat(boss.desc, TableAccess.GetTableItemData(first?.RewardID) is { } item ? UtilDunmere.Localize(item.name) : "", first?.RewardAmount ?? 0);
        RewardImg.Sprite = ResourceManager.GetSprite(boss.image);
        SoundManager.OnPlay("SFX_0018");
        GenerateCell();
        // Opens the chest for a player who does not press within 2 seconds.
        Tween.Wait(2, OnClickReward, this);
    }

    public virtual void GenerateCell()
    {
        // Gives back earlier cells first, so that a second call does not double them.
        OnClear();
        foreach (var reward in _boss?.RewardDatas ?? [])
        {
            if (PoolManager.UIPool.Spawn<UIInventoryCell>(Root) is not { } cell) break;
            cell.Initialize(reward);
            // Hidden by its size until CorReveal lets it appear.
            cell.Object.LocalScale = Vector2.Zero;
            Cells.Add(cell);
        }
    }

    public void OnClickReward()
    {
        // Both the press and the timer come here, and the later one must not start the reveal
        // again.
        if (IsClickReward) return;
        IsClickReward = true;
        objReward.SetActive(true);
        objGetRewardBtn.SetActive(false);
        imgBox.Sprite = ResourceManager.GetSprite("chest-gold-open");
        Sparks.Play();
        StartRoutine(CorReveal());
    }

    public void OnClickClose() => CloseSelf();

    public override void OnClear()
    {
        foreach (var cell in Cells)
        {
            // The reveal may be cut short, so the tween is stopped and the full size restored;
            // otherwise a cell used again could appear tiny or not at all.
            Tween.StopAll(cell.Object);
            cell.Object.LocalScale = Vector2.One;
            cell.OnExit();
        }
        Cells.Clear();
    }

    public override void OnExit()
    {
        StopRoutines();
        PopoverManager.Instance.Close();
        base.OnExit();
        // After the reveal is stopped and before the save, so that the save comes once the grant
        // is settled.
        _grant?.Dispose();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        // Waits two frames, so that the lesson does not start in the middle of closing.
        if (_boss?.index == GearBoss) UtilDunmere.WaitFrame(ExplainGear, 2);
    }

    private IEnumerator CorReveal()
    {
        foreach (var cell in Cells)
        {
            // Starts at double size, shrinks to 0.8 in 0.1 seconds and settles at 1 in another
            // 0.08. The next cell starts after 0.1, while this one is still settling.
            cell.Object.LocalScale = new Vector2(2);
            Tween.Scale(cell.Object, 0.8f, 0.1f).With(Ease.OutBack).OnEnd(() => Tween.Scale(cell.Object, 1, 0.08f).With(Ease.OutBack));
            yield return Wait.Seconds(0.1f);
        }
        // A single legendary reward among the cells is enough for the grander sound.
        SoundManager.OnPlay(Cells.Exists(static cell => cell.Grade == GRADE_TYPE.LEGEND) ? "SOUND_CARD_0004" : "SOUND_CARD_0003");
        yield return Wait.Seconds(1);
        // With three rewards this comes about 1.3 seconds after the chest opened: 0.3 for the
        // cells and 1 to look at them.
        OnClickClose();
    }

    private static void ExplainGear()
    {
        // Asked again here, because the tutorial may have been completed since the grant was
        // registered.
        if (UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS)) return;
        UIWorldMainView.Current?.UIRightTab.SetEquipBtn();
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
    }
}
