/*
 * Draws the marks beside the hero and answers clicks on two of them. ShowBadges derives everything
 * from the unit's row and the player's data, so it can be run again after any change. The contract
 * button only flips _showsContract and refreshes the tab, which redraws its picture from that
 * flag.
 */
namespace Tovrin;

/// <summary>What stands beside the hero on the stage: portrait, kind, contract and keepsake.</summary>
public sealed partial class UIInformationHero
{
    private UIHeroCell HeroCell = null!;
    private SceneObject LimitedInfo = null!;
    private SceneObject SpecialInfo = null!;
    private SceneObject AbyssInfo = null!;
    private Picture ConractImg = null!;
    private SceneObject objAncientHolder = null!;
    private Picture imgAncientIcon = null!;
    private Picture imgAncientBg = null!;

    public void OnClickContract()
    {
        _showsContract = !_showsContract;
        OnRefresh();
    }

    public void OnClickAncientItemSlot()
    {
        // With no charms at all there is nothing to choose from, so a toast takes the popup's
        // place.
        if (UserDataManager.UserCharm.CharmDatas.Count > 0) UIStateManager.Send(EventMessageKeys.OpenPopEquipAncient, Key);
        else Toast.Show("LocalizeUIToast000012");
    }

    private void ShowBadges()
    {
        HeroCell.Init(Key, isDisplayAttribute: true);
        LimitedInfo.SetActive(UnitData.IsLimitedHero);
        SpecialInfo.SetActive(UnitData.IsEventHero);
        AbyssInfo.SetActive(UnitData.IsAbyssHero);
        ConractImg.Object.SetActive(UserDataManager.UserHero.IsContractHero(Key));
        ConractImg.Sprite = ResourceManager.GetSprite(_showsContract ? "ui_810" : "ui_811");

        // The slot needs an owned hero and a registered route for the popup that it opens.
        objAncientHolder.SetActive(_hero is not null && PopupRoutes.Find(EventMessageKeys.OpenPopEquipAncient) is not null);
        var charm = TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(Key));
        imgAncientIcon.Sprite = ResourceManager.GetSprite(charm?.aIcon);
        // An empty slot has no charm row, so it is drawn with grade NONE and marked as empty.
        imgAncientBg.Sprite = ResourceManager.GetHeroInfoAncientSprite(charm?.gradeType ?? GRADE_TYPE.NONE, charm is null);
    }
}
