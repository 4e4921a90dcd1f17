/*
 * Fills one entry of the bell list from the town's tables and answers a tap on it. Initialize
 * comes first, because SetCurrentTown compares against Key. The remembered town and the switch of
 * LockObj are the state that OnClickItem reads later.
 */
namespace Tovrin;

/// <summary>A town to ring for. Its key is that of the town's bell pull.</summary>
public sealed class UITeleportCell : UIBaseCell
{
    private Picture MapImg = null!;
    private Label NameText = null!;
    private Label PowerText = null!;
    private SceneObject PowerObj = null!;
    private string _currentTown = "";

    public SceneObject LockObj { get; set; } = null!;

    public SceneObject CurObj { get; set; } = null!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        var town = TableAccess.GetTableWorldBuildingData(key)?.TableTownData ?? throw new InvalidDataException($"Table WorldBuilding: {key} names no town");
        NameText.Text = UtilDunmere.Localize(town.name);
        PowerText.Text = $"{town.power}";
        MapImg.Sprite = ResourceManager.GetSprite(town.image);
        PowerObj.SetActive(UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT);
    }

    public void SetCurrentTown(string key) => CurObj.SetActive((_currentTown = key) == Key);

    public void SetLock(bool isLocked) => LockObj.SetActive(isLocked);

    public override void OnClickItem()
    {
        // The order decides the answer: the party's own town is reported first, even if its bell
        // is silent, then a locked bell. Without the hero's Control a tap on an open bell does
        // nothing.
        if (Key == _currentTown) Toast.Show("LocalizeUIToast000004");
        else if (LockObj.IsSwitchedOn) Bells.TellSilent();
        else if (HeroManager.Instance.Control)
        {
            base.OnClickItem();
            Bells.Ring(_currentTown, Key);
        }
    }
}
