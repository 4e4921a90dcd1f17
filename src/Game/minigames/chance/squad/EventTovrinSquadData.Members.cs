namespace Tovrin;

public sealed partial class EventTovrinSquadData
{
    public const int _maxSquadCount = 3;
    public const int FewestDice = 3;

    /// <summary>For each grade, what a day's dice stay below.</summary>
    public const int DicePerGrade = 5;

    private const int SoonestTurn = 1800, LatestTurn = 54000;

    /// <summary>A member that sits already keeps its chair; a full table takes nobody new.</summary>
    public void AddOrUpdateData(SquadData sdata)
    {
        if (datas.FindIndex(sdata.IsSame) is >= 0 and var chair) datas[chair] = sdata;
        else if (datas.Count < _maxSquadCount) datas.Add(sdata);
    }

    public SquadData? GetSquadDataWithIndex(int index) => datas.ElementAtOrDefault(index);

    public int GetSquadCount() => datas.Count;

    /// <summary>The first turn of a computer member, and its grade.</summary>
    public void SetAIDice(string uName, int count, long time)
    {
        if (datas.Find(member => member.isAI && member.userName == uName) is not { } member) return;
        (member.diceCount, member.diceTime, member._isAddDice) = (count, time, false);
        SetRandomTrueInAiGradeList(member);
    }

    public void SetRandomTrueInAiGradeList(SquadData sData)
    {
        var free = Enumerable.Range(0, AiGradeList.Count).Where(grade => !AiGradeList[grade]).ToList();
        if (free.Count > 0) AiGradeList[sData.AIgrade = free.Random()] = true;
    }

    /// <summary>A new day's turn. What was due counts, though nobody has come to see it; what was still to come is dropped.</summary>
    public void SetAllAIDice()
    {
        CheckAIDice();
        foreach (var member in datas.Where(static member => member.isAI))
        {
            member.diceCount = Chance.Range(FewestDice, DicePerGrade * (member.AIgrade + 1));
            (member.diceTime, member._isAddDice) = (APIManager.GetNowUnixTime() + Chance.Range(SoonestTurn, LatestTurn), false);
        }
    }

    public void CheckAIDice()
    {
        foreach (var member in datas.FindAll(static member => !member._isAddDice && member.diceTime <= APIManager.GetNowUnixTime()))
        {
            member.AddAIDice();
            UIStateManager.Send(EventMessageKeys.UpdateAIDice);
        }
    }

    public void Clear()
    {
        datas.Clear();
        AiGradeList.Clear();
    }
}
