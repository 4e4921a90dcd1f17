/*
 * Gives UnitManager hero and teleport calls that return at once and change nothing. The tasks are
 * already completed, so an await on them goes straight on, and the coroutine ends on its first
 * step.
 */
namespace Tovrin;

public partial class UnitManager
{
    public void InitHero() { }
    public void ResetHero() { }
    public void ClearHeroUI() { }
    public void ResetStat(bool fullHp) { }
    public void OnRefreshSpecialItemEffect() { }
    public void AddUnitStat(UNIT_STAT stat, float value) { }
    public void SetUnitStat(UNIT_STAT stat, float value) { }
    public void ResurrectionHero(Vector2 pos) { }
    /// <summary>
    /// Follows the constant HeroReturnDist_Normal, whereas GetArrowDist is fixed at 4.
    /// </summary>
    public float GetReturnDist() => HeroReturnDist_Normal;
    public float GetArrowDist() => 4;
    public System.Collections.IEnumerator CorTeleport(UnitActor unitActor, bool teleportOut) { yield break; }
    public Task CorTeleportAll(string current, string move) => Task.CompletedTask;
    public Task CorTeleporTargetPos(Vector2 pos, Action? onComplete, bool outAnim, Action? onCallback, float moveTime, float zoomTime) => Task.CompletedTask;
}
public partial class UnitActor { public void OnRefreshAuraEffect() { } }
