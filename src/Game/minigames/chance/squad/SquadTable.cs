using System.Globalization;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Who sits at the table, and what a roll does. People come through the server; the computer's members live in the save alone.</summary>
public sealed class SquadTable(EventData record)
{
    private const int FirstTurnSeconds = 3600;
    private const int HeroCategories = 75;

    private static readonly int[][] FramesByGrade = [[0], [22, 23, 24, 25, 26, 27, 28, 29], [30, 31, 32, 9, 10, 11]];

    private readonly EventTovrinSquadData _squad = record.TovrinSquadData ?? new();

    public string Season { get; } = record.GetLogEventIndex().ToString(CultureInfo.InvariantCulture);

    public IReadOnlyList<SquadData> Members => _squad.datas;

    /// <returns>Whether the server has said who sits here.</returns>
    public async Task<bool> GetUserID()
    {
        if (await PartnerService.Read(Season) is not { } info) return false;
        AddPartners(info);
        return true;
    }

    /// <summary>By the key that was written on a place card.</summary>
    public async Task AddSquad(string typed)
    {
        var room = EventTovrinSquadData._maxSquadCount - Members.Count(static member => member.isAI);
        if (room > 0 && await PartnerService.Invite(Season, typed, room) is { } info) AddPartners(info);
    }

    public void AddPartners(PartnerEventInfo info)
    {
        foreach (var partner in info.partners?.Take(EventTovrinSquadData._maxSquadCount) ?? [])
        {
            var member = new SquadData(partner.userId, partner.myScore, partner.partnerScore, partner.userName, partner.Summary?.Deserialize<JsonElement>(), isAI: false);
            // A roll whose request was lost is paid for: the next one sends the total.
            member.myScore = Math.Max(member.myScore, _squad.datas.Find(member.IsSame)?.myScore ?? 0);
            _squad.AddOrUpdateData(member);
        }
        SaveFile();
    }

    /// <summary>A computer member, under a name that nobody at the table has.</summary>
    public void InviteComputer()
    {
        if (Members.Count >= EventTovrinSquadData._maxSquadCount) return;
        var name = TableAccess.RowsOf(TableAccess.GetTableNicknameDictionary()).Select(static row => row.name)
            .Where(name => !name.AsSpan().ContainsAnyInRange('\uAC00', '\uD7A3') && !Members.Any(member => member.userName == name)).ToList().Random();
        if (string.IsNullOrEmpty(name))
        {
            Toast.Show("LocalizeSeasonEventToast000012");
            return;
        }
        var member = new SquadData("", 0, 0, name, null, isAI: true);
        _squad.AddOrUpdateData(member);
        var dice = Chance.Range(EventTovrinSquadData.FewestDice, EventTovrinSquadData.DicePerGrade * FramesByGrade.Length);
        _squad.SetAIDice(name, dice, APIManager.GetNowUnixTime() + FirstTurnSeconds);
        // Not every category has a hero.
        member.heroIndex = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Select(static unit => unit.category).Where(static hero => hero < HeroCategories).ToList().Random();
        member.psIndex = FramesByGrade[member.AIgrade].Random();
        SaveFile();
    }

    /// <summary>Tells the server how many chairs are taken, by people too, so that nobody invites himself to a full table.</summary>
    public Task AddAI() => PartnerService.SetAiCount(Season, Members.Count);

    /// <summary>Pays a ticket and adds the points, in one save. The partner's server hears of them afterwards.</summary>
    /// <returns>Whether the roll is to be shown.</returns>
    public async Task<bool> Roll(int slot, DiceThrow dice)
    {
        const string Ticket = Logic_TovrinSquad.normalEnterCostItem;
        var bag = UserDataManager.UserInventory;
        var stands = await ServerSave.Run("EVENT_TOVRINSQUAD", () => bag.GetInventoryItemCount(Ticket) > 0 && _squad.GetSquadDataWithIndex(slot) is not null, () =>
        {
            bag.UseInventoryItem(Ticket, 0, 1, null);
            Score(dice.Points);
        }, () => Score(-dice.Points));
        if (!stands || _squad.GetSquadDataWithIndex(slot) is not { } member) return false;
        return member.isAI || (!string.IsNullOrWhiteSpace(member.userId) && member.myScore > 0 && await PartnerService.SetScore(Season, member.userId, member.myScore));

        // By the chair: the list of members may be read anew while the save waits.
        void Score(int points)
        {
            if (_squad.GetSquadDataWithIndex(slot) is not { } chair) return;
            chair.myScore += points;
            record.SetCounter($"{EventCounters.GachaCount}{slot}", chair.TotalScore);
        }
    }

    private static void SaveFile() => UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
}
