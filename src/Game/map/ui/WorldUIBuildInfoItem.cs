namespace Tovrin;

/// <summary>One need of a site: marked with a cross while the player has too little of it, ticked off when it is paid.</summary>
public sealed class WorldUIBuildInfoItem : Component
{
    private SceneObject Done = null!;
    private int _shown;
    private bool _isEnough;
    private Color _color;

    public Picture IconImage { get; set; } = null!;

    public Label AmountText { get; set; } = null!;

    public void Init(BuildingNeedData buildingNeedData)
    {
        var (id, type) = (buildingNeedData.NeedId, buildingNeedData.ResourceType);
        IconImage.Sprite = type != RESOURCE_TYPE.NONE ? TableAccess.GetResourceItemSprite(type)
            : id.Contains("Shop", StringComparison.Ordinal) ? null
            : ResourceManager.GetSprite(TableAccess.GetTableItemData(id)?.image);
        SetData(buildingNeedData);
    }

    /// <returns>Whether the player holds enough.</returns>
    public bool SetData(BuildingNeedData buildingNeedData)
    {
        var held = buildingNeedData.Held();
        _isEnough = held >= buildingNeedData.Amount;
        _color = _isEnough ? ColorSet.EnoughResource : held > 0 ? Color.White : ColorSet.UnitDamage;
        Show(buildingNeedData.Amount);
        return _isEnough;
    }

    /// <param name="value">Below 0: what has just arrived.</param>
    public void MinusData(int value)
    {
        Show(Math.Max(_shown + value, 0));
        Tween.StopAll(IconImage.Object, finish: true);
        Tween.Punch(IconImage.Object, 0.35f, 0.2f, 1);
    }

    private void Show(int amount)
    {
        _shown = amount;
        AmountText.ShowPrice(amount, _isEnough);
        AmountText.Color = _color;
        AmountText.Object.SetActive(amount > 0);
        Done.SetActive(amount <= 0);
    }
}
