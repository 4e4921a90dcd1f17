namespace Tovrin;

/// <summary>What a dungeon brings when it is only swept.</summary>
public partial class TableDungeonSweepData
{
    /// <summary>The resources of one sweep, drawn anew.</summary>
    public List<RewardData> GetResReward()
    {
        var rewards = new List<RewardData>();
        Add(ItemKeys.Gold, goldMin, goldMax);
        Add("Item002000", treeMin, treeMax);
        Add("Item002001", stoneMin, stoneMax);
        Add("Item002029", normalRuneMin, normalRuneMax);
        Add("Item002030", rareRuneMin, rareRuneMax);
        var glass = MathF.Pow(UtilDunmere.Define("Define_DIMENSION_DROP_LEVEL"), UserDataManager.User.dLv);
        Add(ItemKeys.DimensionalStone, rfitstone_min, rfitstone_max, amount => UtilDunmere.ToIntRound(glass * amount));
        Add("Item002008", redriftstoneMin, redriftstoneMax);
        return rewards;

        void Add(string item, int low, int high, Func<int, int>? grow = null)
        {
            var amount = Chance.Range(low, high + 1);
            if (amount != 0) rewards.Add(new RewardData(item, grow?.Invoke(amount) ?? amount));
        }
    }

    /// <summary>The experience of one sweep. In the main world and the defence a level far from the player's brings less.</summary>
    public float GetExp(int adder)
    {
        var (user, field) = (UserDataManager.User, UserDataManager.CurrentField);
        var share = 1f;
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN || field == FIELD_TYPE.DEFENCE)
        {
            var apart = Math.Abs(user.Level - adder - level) - 5;
            share = apart > 9 ? 0 : apart > 0 ? 1 - (UtilDunmere.Define("Define_EXP_LEVEL_PENALTY") * apart) : 1;
        }
        var privileged = UserDataManager.UserShop.IsActivePrivilege(PRIVILEGE_TYPE.BATTLE) && (field & FIELD_TYPE.PRIVILIEGE_TARGET_DUNGEON) != 0;
        return exp * share * (user.ExpBonus + TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS) + (privileged ? 0.5f : 0));
    }
}
