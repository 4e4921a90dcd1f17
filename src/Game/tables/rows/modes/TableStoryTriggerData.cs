namespace Tovrin;

/// <summary>One step of a chapter.</summary>
public partial class TableStoryTriggerData
{
    /// <summary>On the chapter's map.</summary>
    public Vector2 Place => new(dValue1, dValue2);

    public Vector2 RoundedPlace => new(UtilDunmere.ToIntRound(dValue1), UtilDunmere.ToIntRound(dValue2));

    /// <summary>Of kills or finds since the chapter began.</summary>
    public int Count => UtilDunmere.ToIntRound(dValue1);
}
