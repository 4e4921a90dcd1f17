using System.Collections;

namespace Tovrin;

/// <summary>How a run or a camp has ended. What it brought stands in the party's tally.</summary>
[ExhibitedInPlay]
public class UIBaseResultPopupParam : UIBasePopupParam<UIBaseResultPopupParam>
{
    public FIELD_TYPE FieldType { get; set; }

    public string DungeonKey { get; set; } = "";

    /// <summary>Seconds of a camp; 0 for a run.</summary>
    public float Time { get; set; }

    public bool Win { get; set; }

    /// <summary>The reason under which a bonus on top is booked.</summary>
    public string rsn { get; set; } = "";

    public bool isSweep { get; set; }

    /// <summary>The popup's answer: it has started the next run itself.</summary>
    public bool SetAutoReenter { get; set; }

    public static UIBaseResultPopupParam Create(FIELD_TYPE fieldType, float time, bool win, bool isSweep, string dungeonKey)
    {
        var param = Create();
        (param.FieldType, param.Time, param.Win, param.isSweep, param.DungeonKey) = (fieldType, time, win, isSweep, dungeonKey);
        return param.SetPopupName(UtilDunmere.IsWorld(fieldType) ? "UICampResultPopup" : "UIDungeonResultPopup");
    }

    public UIBaseResultPopupParam SetCampingRSN()
    {
        rsn = "CAMP_BONUS";
        return this;
    }

    public override void Sample(SampleContent content) => this.SetPopupName("UICampResultPopup").FieldType = FIELD_TYPE.WORLD;

    public override void Initialize()
    {
        base.Initialize();
        (FieldType, DungeonKey, Time, Win, rsn, isSweep, SetAutoReenter) = (default, "", 0, false, "DUNGEON_BONUS", false, false);
    }
}

public class UIBaseResultPopupModel : UIBasePopupModel<UIBaseResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenResultPopup, blur: true)]
public class UIBaseResultPopupState : UIBasePopupState<UIBaseResultPopupModel, UIBaseResultPopupView>;

/// <summary>What all results share: the row of what was gathered, and the offer of half as much again.</summary>
public class UIBaseResultPopupView : UIBasePopupView<UIBaseResultPopupModel>
{
    /// <summary>Where a result can be had at will, it must have taken longer than this to earn a bonus.</summary>
    private const float LeastTimeForBonus = 30;

    /// <summary>After a fight the skill buttons lay where a click closes the result.</summary>
    private const float SecondsAfterFight = 1, SecondsAfterCamp = 0.1f;

    private DynamicGrid DynamicGrid = null!;

    public UIADBonus UiadBonus { get; set; } = null!;

    [ByCode]
    public List<UIInventoryCell> Cells { get; } = [];

    protected SceneObject Root => DynamicGrid.Object;

    protected int gold { get; private set; }

    protected int dia { get; private set; }

    public override void OnEnter(UIBaseResultPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        OnClear();
        var party = HeroManager.Instance;
        foreach (var (key, count) in party.DropItems.Where(item => item.Value != 0)) AddCell(count, cell => cell.Initialize(key));
        foreach (var (type, amount) in party.DropResources.Where(resource => resource.Value != 0)) AddCell(amount, cell => cell.Initialize(type));
        (gold, dia) = (party.DropResources.GetValueOrDefault(RESOURCE_TYPE.GOLD), party.DropResources.GetValueOrDefault(RESOURCE_TYPE.DIA));
        Root.Get<Grid>()!.Columns = Math.Max(1, Cells.Count);
        DynamicGrid.SetDynamicGridHeight(1, 1, 0);

        var isOffered = party.DropResources.Any(resource => resource.Value != 0 && UtilDunmere.IsAdBonus(resource.Key)) && HasEarnedBonus();
        UiadBonus.Object.SetActive(isOffered);
        if (isOffered) UiadBonus.OnEnter(party.DropResources, success => HandleUiAdsOnSuccessAsync(success).Forget(), OnClickAdBonus, Model.Param.rsn);
        StartRoutine(CorHoldOpen());
    }

    public override void OnClear()
    {
        foreach (var cell in Cells) cell.OnExit();
        Cells.Clear();
    }

    public override void OnExit()
    {
        Logic_InventoryCheck.SetAgreed(false);
        StopRoutines();
        base.OnExit();
    }

    protected virtual void OnClickAdBonus() => IsCloseLock = true;

    protected virtual async Task HandleUiAdsOnSuccessAsync(bool adsSuccess)
    {
        if (adsSuccess)
        {
            UiadBonus.Object.SetActive(false);
            await Delay.Seconds(2);
        }
        IsCloseLock = false;
        if (adsSuccess) CloseSelf();
    }

    private bool HasEarnedBonus()
    {
        var isAtWill = UtilDunmere.IsWorld(Model.Param.FieldType) || Model.Param.isSweep || DungeonManager.ModeOf(MapManager.Instance.CurrentField) is { IsAtWill: true };
        return !isAtWill || Model.Param.Time > LeastTimeForBonus;
    }

    private void AddCell(int count, Action<UIInventoryCell> fill)
    {
        var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(Root)!;
        fill(cell);
        cell.SetCount(count);
        Cells.Add(cell);
    }

    /// <summary>A click that was on its way must not close it unseen.</summary>
    private IEnumerator CorHoldOpen()
    {
        IsCloseLock = true;
        yield return Wait.Seconds(UtilDunmere.IsWorld(Model.Param.FieldType) ? SecondsAfterCamp : SecondsAfterFight);
        IsCloseLock = false;
    }
}
