/*
 * Adds up the price and the gains of the default steps between the track's present level and the
 * player's reach, and shows them against the stones held. Init fixes the price, the step list and
 * the callback on which the other methods depend. Nothing is bought here: a tap on the button
 * checks the stones, hands the steps to the callback and hides the panel.
 */
namespace Tovrin;

/// <summary>The panel that sells all default steps within the player's reach at once.</summary>
public sealed class UITrainingAllUpgradePopup : Component
{
    private Label txtCost = null!;
    private Label txtFill = null!;
    private Bar fillImg = null!;
    private Label txtDamage = null!;
    private Label txtNextDamage = null!;
    private Label txtAllHp = null!;
    private Label txtAllDamage = null!;
    private Action<List<TableGlobalUpgradeData>>? _onComplete;
    private List<TableGlobalUpgradeData> _steps = [];
    private int _stone;

    public void Init(Action<List<TableGlobalUpgradeData>> onComplete)
    {
        _onComplete = onComplete;
        var track = TrainingTrack.Default(WORLD_TYPE.MAIN);
        var level = track.Level;
        var inReach = track.Steps.Where(step => step.level >= level && step.limitLv <= UserDataManager.User.Level).ToList();
        _stone = inReach.Sum(static step => step.needValue.FirstOrDefault());
        _steps = inReach.FindAll(static step => step.TableUpgradeStatData?.addStat is UNIT_STAT.HP or UNIT_STAT.DAMAGE);

        var (health, damage) = (Gains(UNIT_STAT.HP), Gains(UNIT_STAT.DAMAGE));
        (txtAllHp.Text, txtAllDamage.Text) = (Sum(health), Sum(damage));
        var party = LiveField.Units;
        txtDamage.Text = $"{party?.GetPower() ?? 0:N0}";
        // PerHero gives 0 for an empty list of gains or a field without heroes, and with no party
        // at all the whole figure falls back to 0.
        txtNextDamage.Text = $"{party?.GetNextPower([PerHero(damage)], [PerHero(health)]) ?? 0:N0}";
        OnRefresh();

        // The steps have passed the HP or DAMAGE test, which a missing stat fails, so the stat
        // can't be null here.
        List<TableUpgradeStatData> Gains(UNIT_STAT kind) => [.. _steps.Select(static step => step.TableUpgradeStatData!).Where(stat => stat.addStat == kind)];
    }

    public void OnRefresh()
    {
        var held = UserDataManager.User.GetResource(RESOURCE_TYPE.STONE);
        txtFill.Text = $"{held}/{_stone}";
        // The first case also covers a price of 0, which would otherwise be a division by zero; 50
        // stones of 200 give 0.25.
        fillImg.Value = held >= _stone ? 1 : (float)held / _stone;
        txtCost.ShowPrice(_stone, held >= _stone);
    }

    public void OnClickAllTraining()
    {
        if (!UserDataManager.User.CheckResource(RESOURCE_TYPE.STONE, _stone, true)) return;
        _onComplete?.Invoke(_steps);
        OnClickClose();
    }

    public void OnClickClose() => Object.SetActive(false);

    private static string Sum(List<TableUpgradeStatData> gains)
    {
        var sum = gains.Sum(static stat => stat.addValue);
        // One percent stat is enough to show the whole sum as a percentage: 0.05 and 0.03 make
        // +8%.
        return gains.Exists(SkillTexts.IsPercent) ? $"+{sum * 100:N0}%" : $"+{sum:N0}";
    }

    /// <summary>What one stat gains, on average: how much a factor brings depends on all that the hero has besides.</summary>
    private static float PerHero(List<TableUpgradeStatData> gains) => gains is [{ addStat: var stat }, ..] && LiveField.Units?.HeroUnits is { Count: > 0 } party
        ? party.Average(hero => hero.StatsWith(gains.Select(static gain => gain.Key))[stat] - hero.UnitData[stat]) : 0;
}
