namespace Tovrin;

/// <summary>The partners with whom the player rolls dice.</summary>
public sealed partial class EventTovrinSquadData
{
    /// <summary>In the order in which they joined.</summary>
    public List<SquadData> datas { get; set; } = [];

    /// <summary>The grades that a computer member has already.</summary>
    public List<bool> AiGradeList { get; set; } = [false, false, false];
}
