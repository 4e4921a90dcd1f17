using System.Collections;

namespace Tovrin;

/// <summary>After a camp of more than a minute: how long it was, and what it brought.</summary>
public sealed class UICampResultPopupView : UIBaseResultPopupView
{
    private Label TimeText = null!;
    private SceneObject EmptyObj = null!;

    public override void OnEnter(UIBaseResultPopupModel model)
    {
        base.OnEnter(model);
        TimeText.Text = UtilDunmere.GetTimeMSText(model.Param.Time);
        EmptyObj.SetActive(Cells.Count == 0);
        SoundManager.OnPlay("SFX_0017");
        HeroManager.CountCampTime(model.Param.Time);
        StartRoutine(CorScroll());
    }

    private IEnumerator CorScroll()
    {
        // By then the grid knows its sizes.
        yield return Wait.Frames(2);
        RewardRow.Present(Root);
    }
}
