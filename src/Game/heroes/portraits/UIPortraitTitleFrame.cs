/*
 * Offers faces and titles in two long lists, of which state shows one. OnEnter builds both and
 * ties them to their cells; a choice in a cell changes ProfileSummary.Looks, and the page answers
 * with OnRefresh.
 */
namespace Tovrin;

/// <summary>Where the player tries on a face, a title and a frame. The profile's button makes them last.</summary>
public sealed class UIPortraitTitleFrame : Component
{
    public enum STATE
    {
        HERO,
        TITLE,
    }

    private LongList HeroList = null!;
    private LongList TitleList = null!;
    private SceneObject objFrameNote = null!;

    public STATE state { get; private set; }

    /// <summary>What is chosen comes first, and the order then stays while the frame is open.</summary>
    public void OnEnter()
    {
        Object.SetActive(true);
        objFrameNote.SetActive(!PlayerPrefsManager.FirstPortrait);
        var looks = ProfileSummary.Looks;
        // Pairs compare by their first part, and true ranks above false: the chosen hero leads
        // even a higher grade, and the others follow by grade.
        var heroes = UserDataManager.UserHero.HeroDatas.Keys.Select(TableAccess.GetTableUnitData).OfType<TableUnitData>()
            .OrderByDescending(unit => (unit.category == looks.Hero, unit.gradeType)).ToList();
        var titles = UserDataManager.User.portrait.portraitList.Select(static owned => owned.TblPortrait).OfType<TablePortraitData>()
            .OrderByDescending(row => row.category == looks.Portrait).ToList();

        HeroList.Show = (cell, index) => cell.Get<UIPortraitHeroCell>()!.Init(heroes[index]);
        TitleList.Show = (cell, index) => cell.Get<UIPortraitTitleCell>()!.Init(titles[index]);
        (HeroList.Count, TitleList.Count) = (heroes.Count, titles.Count);
        // Opens on the tab that was last shown.
        OnBtnTap((int)state);
    }

    /// <summary>
    /// Redraws just the visible list, which is why OnBtnTap calls it after each switch.
    /// </summary>
    public void OnRefresh() => (state == STATE.HERO ? HeroList : TitleList).RefreshRows();

    public void OnBtnTap(int idx)
    {
        state = (STATE)idx;
        HeroList.Object.SetActive(state == STATE.HERO);
        TitleList.Object.SetActive(state == STATE.TITLE);
        OnRefresh();
        if (state != STATE.TITLE) return;
        // Seeing the titles settles the note; the hero tab leaves it. FirstPortrait keeps it
        // hidden until AddPortrait sets that back to false.
        objFrameNote.SetActive(false);
        PlayerPrefsManager.FirstPortrait = true;
    }

    public void OnBtnConfirm() => Object.SetActive(false);
}
