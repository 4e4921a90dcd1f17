/*
 * Keeps one member's two scores and, for a computer member, the dice that are due.
 * EventTovrinSquadData finds a member's chair through IsSame, and calls AddAIDice once diceTime
 * has passed.
 */
using System.Text.Json;

namespace Tovrin;

public sealed partial class SquadData
{
    public SquadData() { }

    public SquadData(string? userId, int myScore, int partnerScore, string? userName, JsonElement? summary, bool isAI,
        int diceCount = 0, long diceTime = 0, int psIndex = 0, int heroIndex = 0, int AIgrade = 0)
    {
        (this.userId, this.myScore, this.partnerScore, this.userName, this.summary, this.isAI) = (userId, myScore, partnerScore, userName, summary, isAI);
        (this.diceCount, this.diceTime, this.psIndex, this.heroIndex, this.AIgrade) = (diceCount, diceTime, psIndex, heroIndex, AIgrade);
    }

    public int TotalScore => myScore + partnerScore;

    /// <summary>The categories of the frame and the hero on its card.</summary>
    public (int Frame, int Hero) Looks => summary is null ? (psIndex, heroIndex) : (InSummary("PS"), InSummary("Hero"));

    /// <summary>People are known by their id, since names can be changed and shared.</summary>
    public bool IsSame(SquadData other) => isAI == other.isAI && (isAI ? userName == other.userName : userId == other.userId);

    /// <summary>
    /// Adds the points of diceCount throws: 4 × 2 and 3 × 1 add 11. The flag is set here but tested
    /// in CheckAIDice, so a second direct call would add points again.
    /// </summary>
    public void AddAIDice()
    {
        for (var i = 0; i < diceCount; i++) partnerScore += DiceThrow.Draw().Points;
        _isAddDice = true;
    }

    /// <summary>
    /// Gives 0 without a summary object, without the name, or for a value that is no whole number.
    /// </summary>
    private int InSummary(string name) =>
        summary is { ValueKind: JsonValueKind.Object } profile && profile.TryGetProperty(name, out var value) && int.TryParse(value.ToString(), out var number) ? number : 0;
}
