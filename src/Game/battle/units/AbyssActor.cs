namespace Tovrin;

/// <summary>The pet that follows the party through the abyss: as strong as the run is deep, whatever the player owns.</summary>
public sealed class AbyssActor : UnitActor
{
    public override void SetLvStat(bool init)
    {
        var row = TakeStatRow();
        if (DungeonManager.AbyssSystem is not { } abyss) return;
        UnitData.AddStat(UNIT_STAT.HP, abyss.HpRate * row.growthHp * 0.01f);
        UnitData.AddStat(UNIT_STAT.DAMAGE, abyss.DmgRate * row.growthDamage * 0.01f);
    }
}
