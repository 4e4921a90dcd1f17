namespace Tovrin;

/// <summary>A treasure box, and what hands out its reward, with or without an advertisement.</summary>
public class UITreasureRoulettePopupParam : UIBasePopupParam<UITreasureRoulettePopupParam>
{
    public TableTreasureBoxData? Box { get; set; }

    public Action<bool>? OnReward { get; set; }

    public static UITreasureRoulettePopupParam Create(TableTreasureBoxData? box, Action<bool>? onReward)
    {
        var param = Create();
        (param.Box, param.OnReward) = (box, onReward);
        return param;
    }
}
