namespace Tovrin;

public partial class UnitActor
{
    public Vector2 BasePosition { get => _basePosition; set => _basePosition = value; }

    public virtual void SetState(UNIT_STATE state) => _currentState = state;

    public void SetElite(ELITE_TYPE type) => UnitData.EliteType = type;

    public void SetEnemy() { }

    public void FullHeal() => UnitData.RestoreHp();
}
