/*
 * Holds the unit and skill tables against the sprites and clips that their rows name. Each test
 * gathers the faulty rows and expects none, so one failure shows all of them at once.
 */
namespace Tovrin.Tests;

/// <summary>Tables and drawings are made apart: here they meet.</summary>
public sealed class UnitArtTests : GameTest
{
    public UnitArtTests() => SpriteSheet.Teach();

    [Fact]
    public void Every_unit_has_its_pictures_and_can_stand_walk_and_fall()
    {
        // Clip names are put together from the prefab and the state: a prefab P needs P_Idle,
        // P_Move and P_Die.
        var missing = TableAccess.GetTableUnitDictionary()!.Values.SelectMany(unit =>
            new[] { unit.icon, unit.image, unit.illust }.Where(name => !Assets.Has<Sprite>(name))
                .Concat(new[] { "Idle", "Move", "Die" }.Select(state => $"{unit.prefab}_{state}").Where(name => !Assets.Has<SpriteClip>(name))));

        Assert.Empty(missing);
    }

    [Fact]
    public void An_attack_hits_once_and_ends_or_its_unit_would_stay_in_it()
    {
        // Grip events aside, a clip must have exactly the hit and then the end. The last event
        // must also lie on an existing frame: with 8 frames, 7 at most. Events[^1] can't fail,
        // because the comparison before it has already proved that there are events.
        var faults = TableAccess.GetTableSkillDictionary()!.Values.Where(skill => skill.animationKey.Length > 0).Where(skill =>
            Assets.Load<SpriteClip>(skill.animationKey) is not { Loops: false } clip
            || !clip.Events.Select(one => one.Name).Where(name => !name.StartsWith("Grip ")).SequenceEqual(["OnAttackEvent", "OnAttackEndFunction"])
            || clip.Events[^1].Frame >= clip.Frames.Count).Select(skill => $"{skill.Key}: {skill.animationKey}");

        Assert.Empty(faults);
    }

    [Fact]
    public void Casting_goes_on_until_the_skill_ends_it()
    {
        var faults = TableAccess.GetTableSkillDictionary()!.Values.Where(skill => skill.castingAnimationKey.Length > 0).Where(skill =>
            Assets.Load<SpriteClip>(skill.castingAnimationKey) is not { Loops: true, Events.Count: 0 }).Select(skill => $"{skill.Key}: {skill.castingAnimationKey}");

        Assert.Empty(faults);
    }
}
