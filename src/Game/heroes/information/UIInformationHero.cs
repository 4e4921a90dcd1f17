namespace Tovrin;

/// <summary>The first tab of a hero's page: level, strength and skills.</summary>
public sealed partial class UIInformationHero : UIInformationSummary
{
    private readonly List<UISkillSlotCell> _skillSlots = [];
    private List<UISkillBlockCell> SkillBlockCells = [];
    private SceneObject SkillRoot = null!;
    private SceneObject BottomFrame = null!;
    private Picture ConractImg = null!;

    /// <summary>A hero under contract is shown with the level that the contract lends until the player asks for his own.</summary>
    private bool _showsContract;

    protected override LevelKind Kind => LevelKind.Of(_showsContract, UnitData.IsAbyssHero);

    public override void OnEnter(UIHeroInformationPopupView view)
    {
        base.OnEnter(view);
        _showsContract = UserDataManager.UserHero.IsContractHero(Key);
    }

    public override void OnRefresh()
    {
        // It would show what the numbers are about to run up to.
        if (_rising is not null && _rising == Hero) return;
        BottomFrame.SetActive(infoView.ManagementParent != ManagementParent.Pub);
        ConractImg.Object.SetActive(UserDataManager.UserHero.IsContractHero(Key));
        ConractImg.Sprite = ResourceManager.GetSprite(_showsContract ? "ui_810" : "ui_811");
        ShowSummary();
        ShowBlankCards();
        ShowUpgrade();
        ResetSkillSlot();
        infoView.OnRefreshResHandler(UnitData.IsAbyssHero ? UIHeroInfoResHandler.RES_TYPE.ABYSS : UIHeroInfoResHandler.RES_TYPE.HERO);
    }

    public override void OnExit() => PoolManager.UIPool.DespawnEach(_skillSlots);

    public void OnClickContract()
    {
        _showsContract = !_showsContract;
        OnRefresh();
    }

    private void ResetSkillSlot()
    {
        var rows = TableAccess.GetTableUnitSkillDataByCategory(UnitData.category).OrderBy(static row => row.level).ToList();
        var ladders = SkillLadder.Of(rows);
        for (var i = 0; i < SkillBlockCells.Count; i++) SkillBlockCells[i].SetData(ladders[i], SkillLevel, Key, slotIdx: 2 + i, UnitData.IsAbyssHero);

        PoolManager.UIPool.DespawnEach(_skillSlots);
        for (var i = 0; i < rows.Count; i++)
        {
            // What a hero can do from the start is no news.
            if (i == 0 && rows[i].TableUpgradeStatData is null) continue;
            var cell = PoolManager.UIPool.Spawn<UISkillSlotCell>(SkillRoot)!;
            cell.Initialize(rows[i].Key);
            cell.SetColor(_showsContract, UnitData.IsAbyssHero, SkillLevel);
            cell.SetDesc(i > 0 ? rows[i - 1] : null, _showsContract, UnitData.IsAbyssHero);
            _skillSlots.Add(cell);
        }
    }
}
