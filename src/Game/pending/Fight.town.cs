/*
 * PrevPower keeps what callers set, independently of GetPower, which answers 0 whatever the hero.
 */
namespace Tovrin;

public partial class UnitManager
{
    public int PrevPower { get; set; }
    public float GetPower() => 0;
    public void ClearFieldHeroData() { }
    public void SpawnHero(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute, string storyKey, BOSSHUNT_ATTRIBUTE bosshuntAttribute) { }
}
