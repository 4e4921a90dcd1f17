using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    private bool _drop;

    /// <summary>What it carried falls out once in a life. That goes on whatever becomes of the pooled object.</summary>
    private void DropOnce()
    {
        if (_drop) return;
        _drop = true;
        var loot = new Loot(this);
        if (MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE) loot.DropForDefence();
        else Spill.Start(CorDropMultiple(loot, DungeonManager.RuinsSystem?.MapCnt ?? 1, RuinsSystem.RollSeconds));
    }

    private static IEnumerator CorDropMultiple(Loot loot, int cnt, float delay)
    {
        for (var i = 0; i < cnt; i++)
        {
            if (i > 0) yield return Wait.Seconds(delay);
            Spill.Start(loot.CorDropItem(existDrop: i > 0));
        }
    }

    public void DropResource() => new Loot(this).DropResource();
}
