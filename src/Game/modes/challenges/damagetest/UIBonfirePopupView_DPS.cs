/*
 * Seats the party for the damage trial in dpsHeroes and starts it with the fixed tower row.
 */
namespace Tovrin;

/// <summary>Who is measured on Straw Latch.</summary>
public sealed class UIBonfirePopupView_DPS : UIBonfirePopupView_Seats
{
    public override void OnEnter(UIBonfirePopupModel model)
    {
        base.OnEnter(model);
        // The top bar is shared with the world behind, so OnExit has to bring it back.
        WorldBehind.IsTopBarShown = false;
    }

    public override void OnExit()
    {
        base.OnExit();
        WorldBehind.IsTopBarShown = true;
    }

    public override void OnClickEquip() =>
        UIStateManager.Send(EventMessageKeys.OpenEquipmentChallengePopup, UIEquipmentPopupParam.Create(LiveField.IsAbyss ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN));

    protected override IDictionary<string, int> SeatsOf(UIBonfirePopupParam param) => Owned.dpsHeroes;

    protected override void StartMode() => Enter(TableAccess.GetTableTowerData(DPSSystem.TowerKey));
}
