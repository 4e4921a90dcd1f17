/*
 * Draws one pet and, on a click, claims its reward or opens a popover with what it may bring. Init
 * stores the collection and the pet that refreshes and clicks read, so it must come first.
 */
namespace Tovrin;

/// <summary>One pet of the collection: a shadow until it is raised, then golden until its reward is taken.</summary>
public sealed class UICollectionInfoCell : Component
{
    private Picture imgFrame = null!;
    private Picture imgIcon = null!;
    private Label txtName = null!;
    private List<Picture> Stars = [];
    private SceneObject objNote = null!;
    private PetCollection _pets = null!;
    private TableEventPetData tblPet = null!;

    public void Init(PetCollection pets, TableEventPetData pet)
    {
        (_pets, tblPet) = (pets, pet);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var (unit, isRaised, isDue) = (TableAccess.GetTableUnitData(tblPet.unitKey), _pets.EntryOf(tblPet) is not null, _pets.CanClaim(tblPet));
        foreach (var (i, star) in Stars.Index())
        {
            // Stars below the grade are shown: grade 2 switches on indices 0 and 1.
            star.Object.SetActive(i < tblPet.grade);
            star.Sprite = ResourceManager.GetSprite(isRaised ? "star" : "star-empty");
        }
        (txtName.Key, imgIcon.Sprite, imgIcon.Tint) = (unit?.name, ResourceManager.GetSprite(unit?.image), isRaised ? Color.White : Color.Black.Faded(0.4f));
        imgFrame.Sprite = ResourceManager.GetSprite(isDue ? "slot-gold" : "slot-blue");
        objNote.SetActive(isDue);
    }

    public void OnClick()
    {
        if (_pets.CanClaim(tblPet)) GetReward().Forget();
        else PopoverManager.Instance.OpenPopover<UIEventCollectionPopover>(TableAccess.GetTableDropItemData(tblPet.reward_DropItem)).PointAt(Object);
    }

    private async Task GetReward()
    {
        UIManager.SetBlock(true);
        try
        {
            // The finally lifts the block even if the claim throws; without it the UI would stay
            // blocked.
            await _pets.Claim(tblPet, UtilDunmere.GetRectToWorldPos(Object));
        }
        finally
        {
            UIManager.SetBlock(false);
        }
        // The cell may have been destroyed during the await, and its pictures must not be touched
        // then.
        if (!IsDestroyed) OnRefresh();
    }
}
