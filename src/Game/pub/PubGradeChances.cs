/*
 * Fills one grade's panel with its name, chances, piece range and a pooled cell for each hero who
 * can be invited. Show only adds cells, so Clear must come before the panel shows another grade.
 */
using static System.FormattableString;

namespace Tovrin;

/// <summary>The guests of one grade, and their chances. Old friends are ticked.</summary>
public sealed class PubGradeChances : Component
{
    private readonly List<UIHeroCell> _guests = [];
    private Picture GradeImg = null!;
    private Label GradeText = null!;
    private Label StrangerText = null!;
    private Label PullText = null!;
    private Label CardsText = null!;
    private SceneObject Root = null!;

    public void Show(GRADE_TYPE grade)
    {
        var (index, bonus) = ((int)grade, TotalGlobalStat.AddPubHeroCardCount(grade));
        var pub = new PubGuests(UserDataManager.UserShop);
        var guests = pub.Invitable(grade).ToList();
        (GradeImg.Sprite, GradeText.Text) = (HeroLooks.GradeTag(grade), HeroLooks.GradeName(grade));
        // Shows 0% when no unowned hero can come, whatever the table says; a rate of 0.125 reads
        // 12.5%. Invariant keeps the decimal point in each culture.
        StrangerText.Text = Invariant($"{(pub.Strangers(grade).Any() ? UtilDunmere.Define("Define_GRADE_FIRST_RATE", index) * 100 : 0):0.##}%");
        PullText.Text = $"{UtilDunmere.DefineInt("Define_PUB_GRADE_WEIGHT", index)}";
        // The account's bonus shifts both ends: 2 to 4 with a bonus of 1 reads 3–5.
        CardsText.Text = $"{UtilDunmere.DefineInt("Define_PUB_GRADE_MIN", index) + bonus}–{UtilDunmere.DefineInt("Define_PUB_GRADE_MAX", index) + bonus}";
        foreach (var hero in guests)
        {
            var cell = PoolManager.UIPool.Spawn<UIHeroCell>(Root)!;
            cell.Initialize(hero.Key);
            cell.SetCheck(PubGuests.IsOwned(hero));
            _guests.Add(cell);
        }
    }

    public void Clear()
    {
        // Ticks come off before the cells return to the pool, where another user may get them.
        _guests.ForEach(static cell => cell.SetCheck(false));
        PoolManager.UIPool.DespawnEach(_guests);
    }
}
