/*
 * Shows the boss on the shared preview stage, and the damage of a roll over him. The popup calls
 * SetInitHero when the game frame opens, OnAttack and then SetText during a roll, and Leave when
 * the frame or the popup closes.
 */
namespace Tovrin;

/// <summary>The guest who will not leave, with four of the party around him.</summary>
public sealed class TovrinSquadGameView : Component
{
    private const float CameraHalfHeight = 2.2f;

    private Label txtDamage = null!;
    private Particles _effect = null!;
    private bool _isSeated;

    private static BonfirePreview bp => PreviewStage.Instance.BonfirePreview;

    public static float SizeOf(int damage) => damage switch { <= 100 => 1, <= 200 => 3, <= 300 => 4, <= 400 => 4.5f, _ => 5.25f };

    public void SetInitHero(string strBoss)
    {
        Leave();
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.BONFIRE);
        PreviewStage.Instance.Camera.HalfHeight = CameraHalfHeight;
        bp.SetRandomSeat(strBoss);
        txtDamage.Text = "";
        _isSeated = true;
    }

    public void OnAttack() => bp.SeatChangeAnim();

    public void SetText(int damage)
    {
        var number = txtDamage.Object;
        // Ends a number that is still floating, or two tweens would move the same label.
        Tween.StopAll(number);
        (txtDamage.Text, txtDamage.Color, txtDamage.FontSize) = ($"{damage}", ColorSet.UnitDamage, 56 + (12 * SizeOf(damage)));
        var start = new Vector2(Chance.Range(-30f, 30f), 0);
        // Over two seconds the number is full-sized after an eighth, 0.25 s, and fades from three
        // quarters on, where 4 * (1 - 0.75) is 1.
        Tween.Value(0, 1, 2, part =>
        {
            (number.LocalPosition, number.LocalScale) = (start - new Vector2(0, 50 * part), new Vector2(Ease.OutBack.At(Math.Min(1, part * 8))));
            txtDamage.Tint = Color.White.Faded(Math.Min(1, 4 * (1 - part)));
        }, number).With(Ease.Linear);
        _effect.Play();
        bp.MonsterSeats.SetDamage(Color.White);
    }

    /// <summary>Gives the stage back, which the camp's popups use too.</summary>
    public void Leave()
    {
        // OnExit calls this from the member frame too, when the stage may belong to another popup.
        if (!_isSeated) return;
        _isSeated = false;
        bp.ClearSeat();
        PreviewStage.Instance.SetPreview(PREVIEW_TYPE.NONE);
    }
}
