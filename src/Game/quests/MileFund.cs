namespace Tovrin;

/// <summary>A long reward track that fills with one kind of progress.</summary>
public class MileFund
{
    public MileFund()
    {
    }

    public MileFund(int step) => this.step = step;

    /// <summary>The keys of the rows that were claimed, in the order of their claims.</summary>
    public Dictionary<REWARD_GRADE, List<string>> rewards { get; set; } = [];

    /// <summary>1 or 2: which package and which rows are current.</summary>
    public int step { get; set; }

    /// <summary>Unused by the types whose score is read from the player.</summary>
    public float score { get; set; }

    public void AddScore(float add, GUIDE_QUEST type)
    {
        if (type is not (GUIDE_QUEST.USER_LV or GUIDE_QUEST.PUB or GUIDE_QUEST.POWER or GUIDE_QUEST.FAME)) score = MathF.Min(score + add, float.MaxValue);
    }
}
