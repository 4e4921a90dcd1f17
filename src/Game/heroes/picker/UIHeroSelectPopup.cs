/*
 * Runs the hero picker from question to answer. A caller builds a param with Create, and on
 * entering the view fills a grid with a pooled cell for each hero that HeroSelectData.Candidates
 * yields. A click goes from the cell to Select, which keeps the key in _currentHero and sends
 * UpdateHeroSelect; the state hears that and calls ResetCell, which redraws the checks and the
 * chosen hero. OnClickConfirm hands the key to OnComplete, and closing is left to the caller
 * through Close.
 */
namespace Tovrin;

/// <summary>Lets the player choose one hero. It stays open after the answer: whoever asked closes it.</summary>
public class UIHeroSelectPopupParam : UIBasePopupParam<UIHeroSelectPopupParam>
{
    public HeroSelectData data { get; set; } = Anybody;

    /// <summary>Hears the hero's key, and whether that is a change.</summary>
    public Action<string, bool>? OnComplete { get; set; }

    /// <summary>The pub's recommendations come first, with a star.</summary>
    public bool IsFromPub { get; set; }

    /// <summary>
    /// Names the preset in which OnClickConfirm looks for an artifact that the hero already
    /// carries, so it matters only to the ARTIFACT type. Create doesn't take it; SetFieldType is
    /// chained after it.
    /// </summary>
    public FIELD_TYPE FieldType { get; set; }

    private static HeroSelectData Anybody => new(null, GRADE_TYPE.NONE, UIHeroSelectPopupType.NONE, UNIT_ATTRIBUTE.NONE);

    public static UIHeroSelectPopupParam Create(HeroSelectData data, Action<string, bool>? onComplete, bool fromPub = false)
    {
        var param = Create();
        (param.data, param.OnComplete, param.IsFromPub) = (data, onComplete, fromPub);
        return param;
    }

    public UIHeroSelectPopupParam SetFieldType(FIELD_TYPE fieldType)
    {
        FieldType = fieldType;
        return this;
    }

    public override void Initialize()
    {
        base.Initialize();
        (data, OnComplete, IsFromPub, FieldType) = (Anybody, null, false, 0);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        IsFromPub = true;
        if (content == SampleContent.Usual) data = new("Unit000014", GRADE_TYPE.LEGEND, UIHeroSelectPopupType.BONUS, UNIT_ATTRIBUTE.NONE);
        else if (content == SampleContent.Empty) data = new(null, GRADE_TYPE.NONE, UIHeroSelectPopupType.ABYSS, UNIT_ATTRIBUTE.NONE);
    }
}

public class UIHeroSelectPopupModel : UIBasePopupModel<UIHeroSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenHeroSelectPopup)]
public class UIHeroSelectPopupState : UIBasePopupState<UIHeroSelectPopupModel, UIHeroSelectPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateHeroSelect) View?.ResetCell();
    }
}

public class UIHeroSelectPopupView : UIBasePopupView<UIHeroSelectPopupModel>
{
    private readonly List<UIHeroRecCell> _cells = [];
    private Grid Root = null!;
    private Layout ListFrame = null!;
    private SceneObject EmptyObj = null!;
    private UIButtonBase ConfirmBtn = null!;
    private SceneObject ChosenObj = null!;
    private Picture ChosenFrame = null!;
    private Picture ChosenImg = null!;
    private SceneObject NobodyObj = null!;
    private Label NameText = null!;
    private Label IntroText = null!;
    /// <summary>
    /// The choice in progress. Data.CurrentHero keeps the hero with whom the popup opened, and the
    /// difference between the two is what OnClickConfirm reports as a change.
    /// </summary>
    private string _currentHero = "";

    private HeroSelectData Data => Model.Param.data;

    public static void Close() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIHeroSelectPopupState));

    public override void OnEnter(UIHeroSelectPopupModel model)
    {
        base.OnEnter(model);
        // _cells must be empty before the loop, because the row count and the checks go by it.
        OnClear();
        _currentHero = Data.CurrentHero;
        var recommended = Data.type == UIHeroSelectPopupType.BONUS && model.Param.IsFromPub ? UserDataManager.UserHero.GetRecommendPubhero() : [];
        // The sort is stable: recommended heroes move to the front, and within both groups the
        // order by grade and level from Candidates stays.
        foreach (var unit in Data.Candidates().OrderByDescending(unit => recommended.Contains(unit.Key)))
        {
            var cell = PoolManager.UIPool.Spawn<UIHeroRecCell>(Root.Object)!;
            cell.Initialize(unit.Key);
            cell.SetSlotClick(Select);
            cell.SetRecCheck(recommended.Contains(unit.Key));
            _cells.Add(cell);
        }

        // Rounds up to whole rows: 11 cells in 5 columns give (11 + 4) / 5 = 3. The height counts
        // a gap with each row, so the one after the last row is taken off again.
        var rows = (_cells.Count + Root.Columns - 1) / Root.Columns;
        ListFrame.Height = (rows * (Root.Cell.Y + Root.Gap.Y)) - Root.Gap.Y + Root.Padding.Top + Root.Padding.Bottom;
        ListFrame.Object.SetActive(rows > 0);
        ChosenObj.SetActive(rows > 0);
        EmptyObj.SetActive(rows == 0);
        ResetCell();
    }

    public void ResetCell()
    {
        _cells.ForEach(cell => cell.SetCheck(cell.Key == _currentHero));
        var unit = TableAccess.GetTableUnitData(_currentHero);
        NobodyObj.SetActive(unit is null);
        ConfirmBtn.IsIdle = unit is null;
        ChosenImg.Sprite = unit is null ? null : HeroLooks.Illustration(unit);
        ChosenFrame.Sprite = ResourceManager.GetBGSprite(unit?.gradeType ?? GRADE_TYPE.NORMAL);
        NameText.Text = UtilDunmere.Localize(unit?.name ?? "LocalizeTalent_Nobody");
        IntroText.Text = UtilDunmere.Localize(unit?.intro1 ?? (Data.type == UIHeroSelectPopupType.BONUS ? "LocalizeTalent_WishHint" : "LocalizeTalent_NobodyHint"));
    }

    public void OnClickConfirm()
    {
        if (ConfirmBtn.IsIdle) Toast.Show(_cells.Count > 0 ? "LocalizeUIToast000026" : "LocalizeTalent_NoHeroes");
        // Copied before the question is asked, because its answer comes later: PutDown then works
        // with the hero, preset and callback of this click, even if the selection has moved on.
        var (hero, field, answer) = (_currentHero, Model.Param.FieldType, Model.Param.OnComplete);
        var isOther = hero != Data.CurrentHero;
        // Only an ARTIFACT choice of another hero who already carries one needs the question; the
        // rest is answered at once. ANCIENT counts as a change even for the same hero: confirming
        // an unchanged "Unit000014" reports true there, but false for BONUS.
        if (Data.type != UIHeroSelectPopupType.ARTIFACT || !isOther || UserDataManager.UserInventory.GetArtifactByHero(hero, field) is not { } carried)
        {
            answer?.Invoke(hero, isOther || Data.type == UIHeroSelectPopupType.ANCIENT);
            return;
        }
        Question.Ask("LocalizeUICommon000044", UtilDunmere.Localize("LocalizeUIArtifact000009"), PutDown, byKey: true);

        void PutDown()
        {
            UserDataManager.UserInventory.GetCurPresetData(field).EquipArtifactHero(carried.Key, "");
            answer?.Invoke(hero, true);
        }
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);

    private void Select(string key)
    {
        if (key == _currentHero) return;
        _currentHero = key;
        UIStateManager.Send(EventMessageKeys.UpdateHeroSelect);
        // A punch still running from the last choice is finished first, so that quick choices
        // don't pile up on the picture.
        Tween.StopAll(ChosenImg.Object, finish: true);
        Tween.Punch(ChosenImg.Object, 0.1f, 0.3f, swings: 2);
    }
}
