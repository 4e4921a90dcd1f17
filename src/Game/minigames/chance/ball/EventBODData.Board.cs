/*
 * Edits the saved list of balls in memory only: balls are appended, rewritten in place, looked up
 * by position or key, blanked or removed, and a caller that wants the change kept has to save
 * afterwards.
 */
namespace Tovrin;

public sealed partial class EventBODData
{
    public void SetInitItem(string eventKey, string key, bool isOpen, int rewardCount, int scale)
    {
        // The blank ball goes in first because SetSelectItem fills only a position that exists;
        // for the first ball that is position 0.
        selectItems.Add(new Data());
        SetSelectItem(eventKey, key, isOpen, selectItems.Count - 1, rewardCount, scale);
    }

    /// <summary>A position outside the board is ignored.</summary>
    public void SetSelectItem(string? eventKey, string? key, bool isOpen, int pos, int rewardCount, int scale)
    {
        if (selectItems.ElementAtOrDefault(pos) is { } ball) (ball.eventKey, ball.key, ball.isOpen, ball.rewardCount, ball.ballSacle) = (eventKey, key, isOpen, rewardCount, scale);
    }

    public bool IsOpen(int pos) => selectItems.ElementAtOrDefault(pos)?.isOpen == true;

    /// <summary>The balls and the multiplier go; the target and the counts stay.</summary>
    public void ClearData()
    {
        selectItems.Clear();
        ItemSacle = 0;
    }

    public void ResetData()
    {
        // Blanks the balls but keeps their number, where ClearData empties the list.
        for (var pos = 0; pos < selectItems.Count; pos++) SetSelectItem("", "", false, pos, 0, 0);
    }

    public Data? GetKeyEqual(string key) => selectItems.Find(ball => ball.IsKeyEqual(key));

    public sealed partial class Data
    {
        public bool IsKeyEqual(string? otherKey) => key == otherKey;
    }
}
