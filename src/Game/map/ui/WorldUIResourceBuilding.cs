/*
 * Adds a producer's product picture, stock count and batch progress to the building button.
 * Initialize sets picture and count once; later counts come through SetText, while OnStep keeps
 * the bar moving.
 */
namespace Tovrin;

/// <summary>Over a producer: its stock, and how far the next batch is.</summary>
public sealed class WorldUIResourceBuilding : WorldUIBuilding
{
    private Picture Product = null!;
    private Bar Batch = null!;

    public Label CountText { get; set; } = null!;

    public override void Initialize(BuildingActor buildingActor)
    {
        base.Initialize(buildingActor);
        var stock = buildingActor.BuildingData;
        Product.Sprite = stock.ResourceType != RESOURCE_TYPE.NONE
            ? TableAccess.GetResourceItemSprite(stock.ResourceType)
            : ResourceManager.GetSprite(TableAccess.GetTableItemData(buildingActor.TableWorldBuildingData.itemID)?.image);
        SetText($"{stock.CurrentAmount}/{stock.CreateMax}");
    }

    public override void SetText(string str) => CountText.Text = str;

    protected override void OnStep()
    {
        // A full stock shows a full bar whatever the timer says. Otherwise 3 of 12 gives 0.25, and
        // the pattern rules out division by zero.
        if (Building?.BuildingData is { CreateTimer: > 0 } stock) Batch.Value = stock.CurrentAmount >= stock.CreateMax ? 1 : stock.Timer / stock.CreateTimer;
    }
}
