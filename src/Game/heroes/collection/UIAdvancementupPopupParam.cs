namespace Tovrin;

/// <summary>Asks for the popup that celebrates a hero's new level. Levels count from 0.</summary>
public class UIAdvancementupPopupParam : UIBasePopupParam<UIAdvancementupPopupParam>
{
    public string Key { get; set; } = "";

    public int PrevLv { get; set; }

    public int NextLv { get; set; }

    public static UIAdvancementupPopupParam Create(string key, int prevLv, int nextLv)
    {
        var param = Create();
        (param.Key, param.PrevLv, param.NextLv) = (key, prevLv, nextLv);
        return param;
    }
}
