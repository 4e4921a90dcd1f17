/*
 * Shows one artifact of the collection as a slot: its picture, level and state, and a mark when
 * something can be done. Initialize looks the artifact up by table index and stores it with the
 * field kind; UpdateNote and OnClickArtifact work on what it stored, so it has to run first.
 */
namespace Tovrin;

/// <summary>One service on the Coat Stand's second tab.</summary>
public sealed class UIArtifactSlot : Component
{
    private static readonly Color Dull = new(0.5f, 0.5f, 0.5f, 1);

    private Picture BgImg = null!;
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label LevelText = null!;
    private Label StateText = null!;
    private SceneObject NoteObj = null!;
    private ArtifactData? artifactData;
    private FIELD_TYPE _fieldType;

    private static UserInventory Bag => UserDataManager.UserInventory;

    public void Initialize(int index, FIELD_TYPE fieldType)
    {
        _fieldType = fieldType;
        var row = TableAccess.GetTableArtifactsDictionary()?.Find(row => row.index == index);
        artifactData = row is null ? null : Bag.GetArtifact(row.Key);
        // The slot disappears both when the table has no such index and when the player has no
        // such artifact.
        Object.SetActive(artifactData is not null);
        if (row is null || artifactData is not { } artifact) return;

        artifact.UpdateParts(fieldType);
        // Needs the room to be available as well as the artifact active and complete; colour, grey
        // and level all follow from it.
        var isLaid = row.Available && !artifact.IsLock;
        BgImg.Tint = isLaid ? UtilDunmere.HexToColor(row.bgColor) : Dull;
        IconImg.Sprite = ResourceManager.GetSprite(row.Available ? row.aIcon : row.dIcon);
        IconImg.SetGrey(!isLaid);
        NameText.Text = UtilDunmere.Localize(row.name);
        LevelText.Text = isLaid ? GearTexts.Level(artifact.Level) : "";
        // The first case that fits wins: room not available, then not laid, then the bearer. An
        // artifact with four parts that is not yet activated still shows 4 of 4.
        StateText.Text = !row.Available ? UtilDunmere.Localize("LocalizeGoods_RoomUnseen")
            : !isLaid ? UtilDunmere.LocalizeFormat("LocalizeGoods_PartsInPlace", artifact.Parts.Count, ArtifactData.PartCount)
            : UtilDunmere.Localize(TableAccess.GetTableUnitData(Bag.GetArtifactEquipHero(row.Key, fieldType))?.name ?? "LocalizeTalent_Nobody");
    }

    /// <returns>Whether something waits here: a new part, a service that nobody carries, or a level that can be paid.</returns>
    public bool UpdateNote()
    {
        // A hidden piece of this world counts even while the artifact is locked; a missing bearer
        // or an affordable level only counts once it is not.
        var isShown = artifactData is { TableArtifactsData: { Available: true } row } artifact
            && (Bag.EquipmentItemDatas.Exists(piece => piece.IsHide && piece.TableEquipData.World == row.world)
                || (!artifact.IsLock && (Bag.GetArtifactEquipHero(row.Key, _fieldType).Length == 0 || artifact.CheckLevelup())));
        NoteObj.SetActive(isShown);
        return isShown;
    }

    public void OnClickArtifact()
    {
        // A closed room is named in the message if its world row is found; otherwise a general
        // message appears.
        var row = artifactData?.TableArtifactsData;
        if (row is { Available: true }) UIStateManager.Send(EventMessageKeys.OpenArtifactPopup, UIArtifactPopupParam.Create(row, _fieldType));
        else if (row?.TableWorldData is { } room) Toast.Show("LocalizeUIToast000025", UtilDunmere.Localize(room.name));
        else Toast.Show("LocalizeUIToast000024");
    }
}
