/*
 * Carries the chosen mode to the party screen and passes messages on to the view. The parameter
 * holds the field type with either a unit attribute or a boss hunt attribute, and the model turns
 * the field type into the name of the mode's prefab. The state answers messages about seats, cells
 * and sparks; the views send Update_Hero_Slot themselves after a change, so it returns here as a
 * refresh.
 */
namespace Tovrin;

/// <summary>Choosing a party, by the fire. Each mode has a view and a prefab of its own.</summary>
public class UIBonfirePopupParam : UIBasePopupParam<UIBonfirePopupParam>
{
    public FIELD_TYPE FieldType { get; set; }

    public UNIT_ATTRIBUTE Attribute { get; set; }

    public BOSSHUNT_ATTRIBUTE BossHunt_Attribute { get; set; }

    public EventData? eData { get; set; }

    public static UIBonfirePopupParam Create(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute, EventData? eData = null)
    {
        var param = Create();
        (param.FieldType, param.Attribute, param.eData) = (fieldType, attribute, eData);
        return param;
    }

    public static UIBonfirePopupParam Create(FIELD_TYPE fieldType, BOSSHUNT_ATTRIBUTE bossHuntAttribute)
    {
        var param = Create();
        (param.FieldType, param.BossHunt_Attribute) = (fieldType, bossHuntAttribute);
        return param;
    }

    /// <summary>
    /// Each Create overload writes only its own properties, so the others rely on these neutral
    /// values. The name is built for NORMAL here, and the model replaces it on entry.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (FieldType, Attribute, BossHunt_Attribute, eData) = (FIELD_TYPE.NORMAL, UNIT_ATTRIBUTE.NONE, BOSSHUNT_ATTRIBUTE.NONE, null);
        (PopupPath, PopupName) = ("Prefab/UI/Popup/Bonfire/", UIBonfirePopupModel.GetPopupName(FieldType));
    }

    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UIBonfirePopupModel : UIBasePopupModel<UIBonfirePopupParam>
{
    /// <summary>
    /// A field type without a mode, or a mode without a PartyScreen, gives "UIBonfirePopup_Normal".
    /// </summary>
    public static string GetPopupName(FIELD_TYPE fieldType) => $"UIBonfirePopup_{DungeonManager.ModeOf(fieldType)?.PartyScreen ?? "Normal"}";

    public override void OnEnter(UIBasePopupParam param)
    {
        base.OnEnter(param);
        param.PopupName = GetPopupName(Param.FieldType);
    }
}

[OpenedBy(EventMessageKeys.OpenBonfirePopup)]
public class UIBonfirePopupState : UIBasePopupState<UIBonfirePopupModel, UIBonfirePopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Without a view there is nothing to update, so the message ends with the base's handling.
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.Bonus_Particle when msg.InParams.TryCast<int, bool>(out var seat, out var on):
                view.SetParticle(seat, on);
                break;
            case EventMessageKeys.Update_Hero_Slot:
                view.OnRefresh();
                // In the normal view this also ends the choosing of a leader, so a change of seats
                // leaves that state.
                view.SetLeader();
                view.UpdateBonus();
                break;
            case EventMessageKeys.UpdateAllHero:
                view.UpdateAll();
                break;
            case EventMessageKeys.Click_Hero_Select when msg.InParams.TryCast<string>(out var key):
                view.OnClickHeroCell(key);
                break;
        }
    }
}
