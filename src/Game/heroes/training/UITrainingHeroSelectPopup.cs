/*
 * Lets the player pick a free hero for one training slot. On opening, a pooled cell is spawned for
 * the keys that FreeHeroes returns, and a tap on a cell asks HeroTrainingSystem to put that hero
 * in the slot named by the param. If that succeeds the popup closes itself; if not, it stays open
 * for another choice. The cells share IsCloseLock, so only one request from them runs at a time.
 */
namespace Tovrin;

/// <summary>Who is to practise in a slot.</summary>
public class UITrainingHeroSelectPopupParam : UIBasePopupParam<UITrainingHeroSelectPopupParam>
{
    public int TrainingSlotIndex { get; set; }

    public static UITrainingHeroSelectPopupParam Create(int slotIndex)
    {
        var param = Create();
        param.TrainingSlotIndex = slotIndex;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        // Clears the index, so that a param set up again doesn't carry the slot of its last use.
        TrainingSlotIndex = 0;
    }

    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UITrainingHeroSelectPopupModel : UIBasePopupModel<UITrainingHeroSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenTrainingHeroSelectPopup, blur: true)]
public class UITrainingHeroSelectPopupState : UIBasePopupState<UITrainingHeroSelectPopupModel, UITrainingHeroSelectPopupView>;

public class UITrainingHeroSelectPopupView : UIBasePopupView<UITrainingHeroSelectPopupModel>
{
    private readonly List<UIHeroManagementCell> _cells = [];

    private SceneObject Root = null!;

    /// <summary>Those who are in no slot, the best first. Heroes of the Underfloor don't practise.</summary>
    public static List<string> FreeHeroes() =>
    [
        .. UserDataManager.UserHero.HeroDatas.Values
            .Where(static hero => hero.TableUnitData is { IsAbyssHero: false } && !UserDataManager.UserHeroTraining.HasAssignHeroKey(hero.HeroKey))
            .OrderByDescending(static hero => hero.TableUnitData!.gradeType).ThenByDescending(static hero => hero.HeroLv)
            .Select(static hero => hero.HeroKey),
    ];

    public override void OnEnter(UITrainingHeroSelectPopupModel model)
    {
        base.OnEnter(model);
        foreach (var key in FreeHeroes())
        {
            // When the pool has no cell to give, the list ends early and the heroes left over
            // aren't shown; as the best come first, those are the weakest.
            if (PoolManager.UIPool.Spawn<UIHeroManagementCell>(Root) is not { } cell) break;
            cell.SetType(ManagementParent.TrainingHeroSelect).Initialize(key, () => OnClickCellAsync(key).Forget());
            cell.HeroCell.SetBonus(false);
            _cells.Add(cell);
        }
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);

    private async Task OnClickCellAsync(string heroKey)
    {
        // A second tap, on this cell or another, is dropped while the first request is awaited.
        if (IsCloseLock) return;
        IsCloseLock = true;
        try
        {
            var (success, received, previous) = await HeroTrainingSystem.Instance.AssignHeroInSlotAsync(Model.Param.TrainingSlotIndex, heroKey);
            if (!success) return;
            if (received > 0) PopoverManager.ShowInstantToastText(INSTANT_TOAST.HERO, previous, received);
            CloseSelf();
        }
        finally
        {
            // Runs after a refusal or an exception too; otherwise the cells would ignore taps from
            // then on.
            IsCloseLock = false;
        }
    }
}
