/*
 * Keeps a hero's key and a level, which With sets together, and applies them to the loaded save.
 * AddHero and ChangeHero divide the cases by whether the hero is owned, and each prints a reason
 * when it refuses.
 */
using static Tovrin.Workshop.CheatBase;

namespace Tovrin.Workshop;

/// <summary>Gives the player a hero at a level, or sets the level of one whom he has.</summary>
public sealed class ChangeHeroEditor : Component
{
    public string key { get; private set; } = UserHero.FirstHero;

    public int level { get; private set; }

    private UserHeroData? Owned => UserDataManager.UserHero.FindHero(key);

    public ChangeHeroEditor With(string hero, int heroLevel)
    {
        (key, level) = (hero, heroLevel);
        return this;
    }

    public void AddHero()
    {
        if (NeedsHero() && Needs(Owned is null, $"{key} is owned already; ChangeHero sets the level")) UserDataManager.UserHero.AddHero(key, CheatSystem.Reason, level, 0, -1);
    }

    public void ChangeHero()
    {
        if (!NeedsHero() || !Needs(Owned is not null, $"{key} is not owned; AddHero brings him")) return;
        // LevelUp is given the difference: level 30 for a hero at 12 passes 18.
        Owned!.LevelUp(level - Owned.HeroLv);
        // Hero units with this key that stand on the field are told as well; without a field the
        // loop has nothing to do.
        foreach (var unit in LiveField.Units?.HeroUnits.FindAll(unit => unit.Key == key) ?? []) unit.UpdateLv(Owned.Level);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }

    private bool NeedsHero() => NeedsSave() && Needs(TableAccess.GetTableUnitData(key) is { IsHero: true }, $"There is no hero \"{key}\"");
}
