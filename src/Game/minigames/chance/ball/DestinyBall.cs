using System.Collections;

namespace Tovrin;

/// <summary>One ball of wool: wound up, unravelling, or showing what Bobbin had wound into it.</summary>
public sealed class DestinyBall : Component
{
    private Picture Ball = null!;
    private Picture Thread = null!;
    private SceneObject Face = null!;
    private Picture Icon = null!;
    private Label txtReward = null!;
    private Label txtScale = null!;
    private SceneObject NormalSprite = null!;
    private SceneObject ScaleSpirte = null!;
    private SceneObject TargetSpirte = null!;
    private Particles effectObj = null!;

    /// <summary>Shown under the pointer. The balls of the opening show have none.</summary>
    public Label? txtPrice { get; set; }

    /// <summary>The key that opens it.</summary>
    public SceneObject? Cap { get; set; }

    /// <summary>Of its wool.</summary>
    public Color Colour { get; set; } = Color.White;

    /// <summary>Wound up.</summary>
    public void Reset()
    {
        Face.SetActive(false);
        Cap?.SetActive(true);
        Ball.Object.SetActive(true);
        (Ball.Object.LocalScale, Ball.Object.LocalRotation) = (Vector2.One, 0);
        Get<Button>()?.IsEnabled = true;
    }

    /// <summary>Open, with the count that the multiplier made of its prize.</summary>
    public void SetReward(EventBODData.Data ball)
    {
        var (weight, isScale) = (Math.Max(1, ball.ballSacle), WoolBoard.IsMultiplier(ball.key));
        var count = ball.rewardCount * weight;
        var isTarget = WoolBoard.IsTarget(ball.key, count);
        TargetSpirte.SetActive(isTarget);
        ScaleSpirte.SetActive(!isTarget && isScale);
        NormalSprite.SetActive(!isTarget && !isScale);
        Icon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(ball.key)?.image);
        txtReward.Text = isScale || count < 1 ? "" : $"{count}";
        txtScale.Text = $"×{weight}";
        txtScale.Object.Parent!.SetActive(weight > 1 && !isScale);
        Face.SetActive(true);
        Cap?.SetActive(false);
        Ball.Object.SetActive(false);
        Get<Button>()?.IsEnabled = false;
    }

    /// <summary>A prize of the opening show falls into the basket.</summary>
    public void DropIn(EventBODData.Data ball, Vector2 place)
    {
        SetReward(ball);
        Object.SetActive(true);
        (Object.LocalScale, Object.Position) = (Vector2.One, place);
        var rest = Object.LocalPosition;
        Object.LocalPosition = rest - new Vector2(0, 160);
        Tween.Move(Object, rest, 0.35f).With(Ease.OutBounce).OnEnd(effectObj.Play);
    }

    /// <summary>The ball spins itself empty, its thread flies off, and the prize springs up.</summary>
    public IEnumerator OnClickBall(EventBODData.Data ball)
    {
        const float Seconds = 0.6f;
        CardSoundStart();
        var thread = Thread.Object;
        thread.SetActive(true);
        Tween.Value(0, 1, Seconds + 0.3f, part =>
        {
            (Thread.Part, Thread.Tint) = (Math.Min(1, part * 1.5f), Colour.Faded(Math.Min(1, 4 * (1 - part))));
            thread.LocalPosition = new Vector2(30, -150) * part * part;
        }, this).With(Ease.Linear).OnEnd(() => thread.SetActive(false));
        Tween.Rotate(Ball.Object, 720, Seconds).With(Ease.InQuad);
        yield return Tween.Scale(Ball.Object, 0.15f, Seconds).With(Ease.InQuad).Ended;
        CheckAnimCardImage(ball);
        Face.LocalScale = new Vector2(0.2f);
        yield return Tween.Scale(Face, 1, 0.3f).With(Ease.OutBack).Ended;
        yield return EndAnimation();
    }

    protected override void OnCreated() => Ball.Tint = Colour;

    private static void CardSoundStart() => SoundManager.OnPlay("SOUND_EVENT_CARD_0001");

    private static Wait EndAnimation() => Wait.Seconds(0.5);

    private void CheckAnimCardImage(EventBODData.Data ball)
    {
        SetReward(ball);
        effectObj.Play();
        if (TargetSpirte.IsSwitchedOn) SoundManager.OnPlay("SOUND_EVENT_CARD_0000");
    }
}
