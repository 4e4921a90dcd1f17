/*
 * Shows one set of clothes and passes its key to the owner's callback on a click. Initialize fixes
 * the set; SetCurSkin can then be repeated as the worn or chosen set changes.
 */
namespace Tovrin;

/// <summary>One set of a hero's clothes. Without a skin row it is the everyday set.</summary>
public sealed class UISkinCell : Component
{
    private Picture HeroImg = null!;
    private GroupTint Colours = null!;
    private SceneObject BlockObj = null!;
    private SceneObject SelectObj = null!;
    private Action<string>? _onClick;
    private string _skinKey = "";

    public void Initialize(TableUnitData tableUnitData, TableUnitSkinData? tableUnitSkinData, string currentKey, string selectKey, Action<string>? onClick)
    {
        (_skinKey, _onClick) = (tableUnitSkinData?.Key ?? "", onClick);
        // Prefab A with skin B gives A_B_Idle_1, and the everyday set A_Idle_1.
        HeroImg.Sprite = ResourceManager.GetSprite($"{tableUnitData.prefab}{(tableUnitSkinData is { } skin ? "_" + skin.skin : "")}_Idle_1");
        // The everyday set is never grey, having no key to own.
        Colours.SetGrey(_skinKey.Length > 0 && !UserDataManager.UserSkin.HasSkin(_skinKey));
        SetCurSkin(currentKey, selectKey);
    }

    /// <summary>
    /// Both marks can be on the same cell.
    /// </summary>
    public void SetCurSkin(string skinKey, string selectKey)
    {
        BlockObj.SetActive(skinKey == _skinKey);
        SelectObj.SetActive(selectKey == _skinKey);
    }

    public void OnClickSkin() => _onClick?.Invoke(_skinKey);
}
