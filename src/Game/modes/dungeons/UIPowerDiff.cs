/*
 * Puts an advised power beside the party's own, rounded to a whole number; the difficulty comes
 * from the caller and only colours the party's figure.
 */
namespace Tovrin;

/// <summary>The advised power beside the party's.</summary>
public sealed class UIPowerDiff : Component
{
    private Label RecommendText = null!;
    private Label MyPowerText = null!;

    public void Initialize(int power, DIFFICULTY_TYPE difficultyType)
    {
        RecommendText.Text = UtilDunmere.IntToCommaString(power);
        MyPowerText.Text = UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(Difficulty.PartyPower));
        MyPowerText.Paint(difficultyType);
    }
}
