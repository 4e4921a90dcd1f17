using static Tovrin.EventMessageKeys;

namespace Tovrin;

// Beaten guests leave the mode's own experience, and each of its levels brings one more hero.
public sealed partial class DefenceSystem
{
    private int _exp;

    /// <summary>From 0.</summary>
    public int ModeLevel { get; private set; }

    /// <summary>How often the heroes of a pick can still be drawn anew.</summary>
    public int RerollCnt { get; private set; }

    /// <summary>The hero who has just been picked.</summary>
    public string InstantKey { get; set; } = "";

    /// <summary>None outside a run.</summary>
    public DefenceSymbols? Symbols { get; private set; }

    /// <summary>None beyond the highest level.</summary>
    public int? NeededExp => TableAccess.GetTableDefence_LevelDictionary()?.Find(row => row.level == ModeLevel)?.needExp;

    public float GetExpRate() => NeededExp is { } needed ? (float)_exp / needed : 1;

    public void AddRerollCnt(int v) => RerollCnt += v;

    /// <summary>One level a call, and none while a pick is open: what is over waits for the next.</summary>
    public void AddExp(int e)
    {
        if (IsEnd || NeededExp is not { } needed) return;
        _exp += e;
        if (_exp < needed || OpenPopups.Any(OpenDefenceHeroSelectPopup)) return;
        (ModeLevel, _exp) = (ModeLevel + 1, _exp - needed);
        UIStateManager.Send(OpenDefenceHeroSelectPopup, UIDefenceHerosSelectPopupParam.Create(Welcome));
    }

    public override void OnEvent(EventMessage msg)
    {
        if (msg.Msg == DEAD_BOSS) AddRerollCnt(1);
        else if (msg.Msg is RSRT_HERO or DEAD_HERO && msg.InParams.TryCast<string>(out var key)) CheckPassive(key, msg.Msg == RSRT_HERO);
    }

    /// <summary>After one of this hero has come or gone.</summary>
    public void CheckPassive(string key, bool add)
    {
        if (add) Symbols?.Join(key, Party.GetHeroCount(key));
        else Symbols?.Leave(key, Party.GetHeroCount(key));
        UIStateManager.Send(Update_DefPassive);
    }

    /// <summary>The key is taken at once: the next pick may open before he has arrived.</summary>
    private void Welcome()
    {
        (var key, InstantKey) = (InstantKey, "");
        UtilDunmere.WaitSecond(() =>
        {
            if (IsEnd || key.Length == 0) return;
            Party.InstantAddHero(key, UserDataManager.UserHero.FindHero(key)?.Level ?? UserDataManager.User.Level, FieldType);
            CheckPassive(key, true);
        }, 0.25f);
    }

    private void RestorePassives()
    {
        Symbols?.Restore();
        Symbols = null;
    }
}
