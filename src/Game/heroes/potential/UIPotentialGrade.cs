/*
 * Switches one star between locked and unlocked, and plays its purchase. OnPlayAnim chains the
 * tweens: the star grows and turns for 0.5 s, shrinks to its normal size in 0.14 s, and Land then
 * unlocks the place and shakes it for 0.35 s.
 */
namespace Tovrin;

/// <summary>The place of one star of a potential.</summary>
public sealed class UIPotentialGrade : Component
{
    private const float HoverScale = 2.2f, RiseSeconds = 0.5f, StampSeconds = 0.14f, RestSeconds = 0.35f;

    private SceneObject objLock = null!;
    private SceneObject objStar = null!;
    private Particles particle = null!;

    /// <summary>Of the sparks for a hero who deals in this condition.</summary>
    public static Color ColorOf(CC_TYPE type) => Color.Rgb(type switch
    {
        CC_TYPE.NONE => 0x7D7D7Du,
        CC_TYPE.BLEEDING => 0xA80E00u,
        CC_TYPE.POISON => 0x119500u,
        CC_TYPE.BURN => 0xFF8800u,
        CC_TYPE.FROSTBITE => 0x004ED1u,
        _ => 0xFFFFFFu,
    });

    public void OnRefresh(bool isUnlock)
    {
        objLock.SetActive(!isUnlock);
        objStar.SetActive(isUnlock);
    }

    /// <summary>The star is held up, then stamped on the board.</summary>
    public void OnPlayAnim(CC_TYPE type, Action animCallback)
    {
        particle.Tint = ColorOf(type);
        // The star is hidden until it is bought, so it must be switched on here; the lock stays
        // until Land.
        objStar.SetActive(true);
        objStar.LocalScale = Vector2.Zero;
        Tween.Rotate(objStar, 360, RiseSeconds).With(Ease.OutCubic);
        Tween.Scale(objStar, HoverScale, RiseSeconds).With(Ease.OutBack).OnEnd(() => Tween.Scale(objStar, 1, StampSeconds).OnEnd(() => Land(animCallback)));
    }

    private void Land(Action animCallback)
    {
        OnRefresh(isUnlock: true);
        particle.Play();
        SoundManager.OnPlay("SOUND_BUILD_0002");
        // The callback waits for the shake to end, about 0.99 s after the start, and the page
        // stays busy until then.
        Tween.Punch(Object, 0.25f, RestSeconds, swings: 2).OnEnd(() =>
        {
            animCallback();
            SoundManager.OnPlay("SOUND_ETC_0008");
        });
    }
}
