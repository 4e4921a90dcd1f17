/*
 * Fills the party popup with an event's own data: the seats come from its bonfire, the bonus marks
 * and the start from its record, and the favoured faces from its preset.
 */
namespace Tovrin;

/// <summary>Who climbs an event's candle. The event favours some heroes, and shows their faces.</summary>
public sealed class UIBonfirePopupView_Event : UIBonfirePopupView_Seats
{
    private SceneObject buffHolder = null!;
    private List<Picture> img = [];

    protected override UserDataType SavedIn => UserDataType.EVENT;

    public override void OnEnter(UIBonfirePopupModel model)
    {
        base.OnEnter(model);
        // Any missing link gives an empty list, which hides the holder; keys without a unit row
        // are left out.
        var favoured = model.Param.eData?.eventInfo?.tblPreset.targetHeros.Select(TableAccess.GetTableUnitData).OfType<TableUnitData>().ToList() ?? [];
        buffHolder.SetActive(favoured.Count > 0);
        // The pictures set the limit: with 3 pictures and 5 favoured heroes only the first 3 show,
        // and with 2 the third is hidden.
        foreach (var (index, face) in img.Index())
        {
            face.Object.SetActive(index < favoured.Count);
            face.Sprite = ResourceManager.GetSprite(favoured.ElementAtOrDefault(index)?.icon);
        }
    }

    protected override bool HasBonus(string key) => Model.Param.eData?.worldData?.IsBuffHero(key) == true;

    protected override IDictionary<string, int> SeatsOf(UIBonfirePopupParam param) => param.eData?.bonfire?.heros ?? [];

    /// <summary>An event that is about to end refuses, and says so itself.</summary>
    protected override void StartMode()
    {
        // Read before CloseSelf, so that nothing depends on the model once the popup is closed.
        var world = Model.Param.eData?.worldData;
        CloseSelf();
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenEventTowerPopup);
        world?.OnEnterTower(world.LvC, true).Forget();
    }
}
