/*
 * Plays a gatherable's hits, death and return on one sprite and one collider. SetDamage plays
 * sound and effect, jolts the sprite and starts CorDamage, which fades a tint through Flash.
 * OnDead shuts the collider and ends the fade, and OnRebirth opens the collider again and lets the
 * sprite spring up from the ground.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The picture of a gatherable: it shakes and flashes when hit, falls, and springs up again.</summary>
public sealed class ResourceBody : ActorBody
{
    private const float WidestShadow = 1.5f;

    private Routine? _damageHandle;

    public SpriteRenderer? SpriteRenderer { get; set; }

    private RESOURCE_TYPE Kind => (Actor as ResourceActor)?.ResourceData.ResourceType ?? RESOURCE_TYPE.NONE;

    protected override void OnCreated()
    {
        base.OnCreated();
        SpriteRenderer ??= Object.GetBelow<SpriteRenderer>();
        Collider ??= Object.GetBelow<Collider>();
    }

    public override void SetBody(string key)
    {
        if (SpriteRenderer is null) return;
        SpriteRenderer.Sprite = ResourceManager.GetSprite(key);
        // A stump or a few pebbles throw less shade than what stood there.
        if (SpriteRenderer.Sprite is { } sprite) Object.GetBelow<GroundShadow>()?.Width = MathF.Min(sprite.Size.X, WidestShadow);
    }

    public override void OnRebirth()
    {
        if (Collider is not null) Collider.SwitchedOn = true;
        // An inactive object gets its collider back but no tween, so its scale stays as it was.
        if (SpriteRenderer is null || !Object.IsActive) return;
        var picture = SpriteRenderer.Object;
        picture.LocalScale = new Vector2(1, 0.2f);
        Tween.Scale(picture, 1, 0.35f).With(Ease.OutBack);
    }

    public override void OnDead(Action? onDead)
    {
        if (Collider is not null) Collider.SwitchedOn = false;
        // Goes before the Flash below, or a fade still running would tint the sprite again on its
        // next step.
        StopRoutines();
        Flash(0, Color.White);
        EffectActor.PlayAt("Fx_Puff", Object.Position + new Vector2(0, 0.6f));
    }

    protected override void OnSwitchedOff() => Flash(0, Color.White);

    public override void SetDamage(Color color)
    {
        if (Kind is RESOURCE_TYPE.STONE or RESOURCE_TYPE.TREE) SoundManager.OnPlay(Kind == RESOURCE_TYPE.STONE ? "SOUND_ACTION_0001" : "SOUND_ACTION_0000", place: Object.Position);
        if (!HeroManager.Instance.IsCamp) SoundManager.Haptic();
        EffectActor.PlayAt(Kind == RESOURCE_TYPE.STONE ? "Fx_Gather_Stone" : "Fx_Gather", Object.Position + new Vector2(0, 0.5f));
        if (SpriteRenderer is not null)
        {
            // A hit may land during the last punch or the rebirth spring; ending that and
            // resetting the scale keeps the jolts from adding up.
            Tween.StopAll(SpriteRenderer.Object, finish: true);
            SpriteRenderer.Object.LocalScale = Vector2.One;
            Tween.Punch(SpriteRenderer.Object, 0.06f, 0.25f);
        }
        _damageHandle?.Stop();
        _damageHandle = StartRoutine(CorDamage(color));
    }

    private IEnumerator CorDamage(Color color)
    {
        // At a Clock.Delta of 0.02 blend drops by 0.1 a step, so the tint is gone after about ten
        // frames.
        for (var blend = 1f; blend > 0; blend -= 5 * Clock.Delta)
        {
            Flash(blend, color);
            yield return null;
        }
        // The loop ends without drawing zero, so the last faint tint has to be cleared here.
        Flash(0, color);
    }

    private void Flash(float blend, Color color)
    {
        if (SpriteRenderer is not null) SpriteRenderer.Look = blend > 0 ? new SpriteLook { Flash = blend, FlashColor = color } : null;
    }
}
