/*
 * Draws one day's gift and its state, and plays the stamp for signing it. OnEnter compares the
 * row's index with the day count: lower is done, equal is today, higher is still to come. CorStamp
 * is a separate step for whoever runs it, as OnEnter leaves today unchecked.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One day of a guest book.</summary>
public sealed class UIAttendanceCell : Component
{
    private const int DaysAWeek = 7;
    private const float FallSeconds = 0.2f;

    private Picture Card = null!;
    private Label txtTitle = null!;
    private UIInventoryCell Gift = null!;
    private SceneObject objCheck = null!;
    private SceneObject objLarge = null!;
    private Particles Sparks = null!;

    /// <param name="day">How many days are signed, today included.</param>
    public void OnEnter(TableEventRewardData row, int day)
    {
        txtTitle.Text = UtilDunmere.LocalizeFormat("LocalizeEvents_Day", row.index);
        Gift.Initialize(new RewardData(row.rewardType, row.rewardCount));
        if (row.rewardCount <= 1) Gift.SetCount(-1);
        Gift.SetDisable(row.index < day);
        // On day 3, rows 1 and 2 are done, row 3 is hot and row 4 is plain.
        Card.Sprite = ResourceManager.GetSprite(row.index < day ? "card-done" : row.index == day ? "card-hot" : "card");
        objCheck.SetActive(row.index < day);
        // Rows 7, 14 and so on stand out until their day has passed: row 7 still does on day 7,
        // but not on day 8.
        objLarge.SetActive(row.index % DaysAWeek == 0 && row.index >= day);
    }

    /// <summary>The stamp comes down, and the page gives way under it.</summary>
    public IEnumerator CorStamp()
    {
        objCheck.SetActive(true);
        objCheck.LocalScale = new Vector2(4);
        // Waits for the stamp to land, so that sound and sparks come with the impact.
        yield return Tween.Scale(objCheck, 1, FallSeconds).With(Ease.InCubic).InRealTime().Ended;
        SoundManager.OnPlay("SFX_0013", loop: false);
        Sparks.Play();
        yield return Tween.Punch(Object, -0.12f, 0.35f).InRealTime().Ended;
    }
}
