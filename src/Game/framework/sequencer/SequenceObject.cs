namespace Tovrin;

/// <summary>
/// Something that flies to a place, a reward icon as a rule. Its steps are <see cref="Sequence"/> components of the same prefab;
/// places are those of its canvas, or of the world if it flies there.
/// </summary>
public class SequenceObject : Component
{
    [ByCode]
    private Sequencer _sequencer = null!;

    private Vector2 _destPos;
    private SceneObject? _destRect;

    public Vector2 StartPos { get; private set; }

    /// <summary>Where it flies; a widget may move meanwhile.</summary>
    public Vector2 DestPos => _destRect.Exists() ? UtilDunmere.GetRectToWorldPos(_destRect) : _destPos;

    protected override void OnCreated() => _sequencer = Object.GetOrAdd<Sequencer>();

    public void SetSprite(Sprite? sprite)
    {
        if (Object.GetBelow<Picture>() is { } picture) picture.Sprite = sprite;
        else if (Object.GetBelow<SpriteRenderer>() is { } renderer) renderer.Sprite = sprite;
    }

    public void Play(Vector2 startPos, SceneObject destRect, Action<SequenceObject>? onComplete)
    {
        _destRect = destRect;
        Play(startPos, onComplete);
    }

    public void Play(Vector2 startPos, Vector2 destPos, Action<SequenceObject>? onComplete)
    {
        _destRect = null;
        _destPos = destPos;
        Play(startPos, onComplete);
    }

    public void End() => _sequencer.End();

    private void Play(Vector2 startPos, Action<SequenceObject>? onComplete)
    {
        Object.Position = StartPos = startPos;
        _sequencer.SetCompleteEvent(this, onComplete);
        _sequencer.Play(0);
    }
}
