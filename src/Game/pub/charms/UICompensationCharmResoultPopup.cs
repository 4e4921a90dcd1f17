/*
 * Shows one cell for each keepsake that rose or paid mileage, read after the batch was granted.
 * OnEnter locks the popup, builds the cells and starts the fade of CorOpen, which lifts the lock
 * at its end. Until then a close click only hurries the fade. OnExit calls
 * UICompensationCharmPopupView.EndPurchase, as this is the last popup of the draw.
 */
using System.Collections;

namespace Tovrin;

/// <summary>What a batch did to keepsakes that came again: their new levels, or the mileage that they paid.</summary>
public class UICompensationCharmResoultPopupParam : UIBasePopupParam<UICompensationCharmResoultPopupParam>
{
    public CharmRewardDatas charmData { get; set; } = new();

    public static UICompensationCharmResoultPopupParam Create(CharmRewardDatas batch)
    {
        var param = Create();
        param.charmData = batch;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        charmData = new();
    }

    public override void Sample(SampleContent content) => charmData = CharmExhibits.Batch(content);
}

public class UICompensationCharmResoultPopupModel : UIBasePopupModel<UICompensationCharmResoultPopupParam>;

[OpenedBy(EventMessageKeys.OpenCompensationCharmResultPopup)]
public class UICompensationCharmResoultPopupState : UIBasePopupState<UICompensationCharmResoultPopupModel, UICompensationCharmResoultPopupView>;

public class UICompensationCharmResoultPopupView : UIBasePopupView<UICompensationCharmResoultPopupModel>
{
    private const float OpeningSeconds = 0.7f, HurriedSpeed = 5;

    private readonly List<UIAncientCell> charmCell = [];
    private GroupTint Root = null!;
    private float _speed = 1;

    public override void OnEnter(UICompensationCharmResoultPopupModel model)
    {
        base.OnEnter(model);
        // Must come before the routine starts, since CorOpen is what takes the lock off again.
        IsCloseLock = true;
        GenerateCell(model.Param.charmData);
        StartRoutine(CorOpen());
    }

    public override void OnCloseClick()
    {
        if (IsCloseLock) _speed = HurriedSpeed;
        else CloseSelf();
    }

    public override void OnClear() => UIAncientCell.Release(charmCell);

    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
        UICompensationCharmPopupView.EndPurchase();
    }

    private void GenerateCell(CharmRewardDatas batch)
    {
        // Keeps the first draw of each key, the only one that can have isNew set. The levels
        // before the batch are the same for its copies, because AddData ran before anything was
        // granted.
        foreach (var (key, isNew, beforeLv) in batch.datas.DistinctBy(static drawn => drawn.key))
        {
            // The mileage is already summed over the copies: two that paid 5 each show 10 in one
            // cell. Mileage goes before a level gained in the same batch.
            var hasPaid = batch.mileData.TryGetValue(key, out var mileage);
            // A new keepsake still at level 1 has nothing to tell. One that further copies have
            // raised stays in the list and counts from 1.
            if (isNew && !hasPaid && UserDataManager.UserCharm.GetData(key)?.Lv == 1) continue;
            var cell = UIAncientCell.Spawn(charmCell, Root.Object, key, null);
            if (hasPaid) cell.OnActiveMile(mileage);
            else cell.OnActiveLv(true, beforeLv);
        }
    }

    /// <summary>
    /// The loop leaves before full opacity is drawn, so the last line sets it together with the
    /// unlocking. The fade takes 0.7 seconds, or 0.14 when hurried from the start.
    /// </summary>
    private IEnumerator CorOpen()
    {
        for (var part = 0f; part < 1; part += Clock.RealDelta * _speed / OpeningSeconds)
        {
            Root.Tint = Color.White.Faded(part);
            yield return null;
        }
        (Root.Tint, IsCloseLock) = (Color.White, false);
    }
}
