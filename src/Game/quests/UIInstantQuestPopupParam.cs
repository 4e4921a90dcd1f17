namespace Tovrin;

/// <summary>Whether the notice board opens on the page of the pass.</summary>
public class UIInstantQuestPopupParam : UIBasePopupParam<UIInstantQuestPopupParam>
{
    public bool Pass { get; set; }

    public static UIInstantQuestPopupParam Create(bool pass)
    {
        var param = Create();
        param.Pass = pass;
        return param;
    }
}
