using System.Collections;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's titles. One is worn and gives its bonuses; another may lend its frame.</summary>
public class UserPortrait
{
    private const string DefaultPortrait = "Portrait00000";
    private const int SecondsBetweenChanges = 3600;

    /// <summary>Rewards of the fame office that early versions forgot to hand out.</summary>
    private static readonly (string Reward, string Portrait, string Item)[] OwedByFameOffice =
    [
        ("Contribution000004", "Portrait00032", "Item013032"),
        ("Contribution000007", "Portrait00031", "Item013031"),
        ("Contribution000009", "Portrait00030", "Item013030"),
    ];

    private Routine? _watch;

    /// <summary>The worn title; 0 is the one that everybody has.</summary>
    public int idx { get; set; }

    /// <summary>The worn frame; -1 for none of its own.</summary>
    public int skinIdx { get; set; } = -1;

    public List<PortraitData> portraitList { get; set; } = [];

    /// <summary>When the profile was last changed, in Unix seconds; 0 for never.</summary>
    [SavedTime(SavedTime.Past)] public long changeTime { get; set; }

    /// <summary>When it may be changed again.</summary>
    [JsonIgnore] public long offsetTime => changeTime + SecondsBetweenChanges;

    public bool Changeable() => APIManager.GetNowUnixTime() >= offsetTime;

    public void Init() => Clear();

    public void Clear()
    {
        (changeTime, idx, skinIdx) = (0, 0, 0);
        portraitList.Clear();
        AddPortrait(DefaultPortrait, true);
    }

    public void OnStart()
    {
        foreach (var (reward, portrait, item) in OwedByFameOffice)
            if (UserDataManager.User.contributionData.receivedLvupReward.Contains(reward) && !HasPortrait(portrait))
                UserDataManager.UserInventory.AddInventoryItem(item, 0, 1, "", show: false);
        CheckExpire();
        OnStartTimer();
    }

    /// <param name="init">It comes with the game, and raises no notice.</param>
    public void AddPortrait(string key, bool init)
    {
        if (Find(key) is { } owned)
        {
            var before = owned.expireTime;
            owned.Renew();
            SaveJournal.Note((owned, nameof(owned.expireTime)), owned.expireTime - before, back => owned.expireTime += back);
            return;
        }
        if (TableAccess.GetTablePortraitData(key) is null)
        {
            Log.Error($"Table Portrait has no row {key}: the title is not granted");
            return;
        }

        var added = new PortraitData(key);
        portraitList.Add(added);
        SaveJournal.Note(added, 1, _ => portraitList.Remove(added));
        if (init || (changeTime <= 0 && !PlayerPrefsManager.FirstPortrait)) return;
        PlayerPrefsManager.FirstPortrait = portraitList.Count > 2;
        if (!PlayerPrefsManager.FirstPortrait) UIWorldMainView.Current?.UITopTab.OnEnter();
    }

    public bool HasPortrait(string key) => Find(key) is not null;

    public PortraitData? FindPortraitData(int index) => portraitList.Find(portrait => portrait.TblPortrait?.category == index);

    public PortraitData? GetEquipData() => FindPortraitData(GetEquipTitleIdx());

    /// <summary>A title whose time is up is taken off by this very question.</summary>
    public int GetEquipTitleIdx()
    {
        if (FindPortraitData(idx) is not { } title) return 0;
        if (title.IsExpire())
        {
            portraitList.Remove(title);
            ExpireTitle();
        }
        return idx;
    }

    public int GetEquipSkinIdx() => FindPortraitData(skinIdx) is not null ? skinIdx : GetEquipTitleIdx();

    public bool HasTitle() => GetEquipData() is not null && (GetEquipTitleIdx() != 0 || GetEquipSkinIdx() != -1);

    public void EquipTitle(int index)
    {
        idx = index;
        OnStartTimer();
    }

    public void EquipSkin(int index)
    {
        skinIdx = index;
        OnStartTimer();
    }

    public void ExpireTitle()
    {
        EquipTitle(0);
        EquipSkin(-1);
        TotalGlobalStat.UpdateStat();
        UserHero.ShowNewStats();
    }

    public void CheckExpire()
    {
        if (portraitList.Count == 0) AddPortrait(DefaultPortrait, true);
        var wornExpired = FindPortraitData(idx)?.IsExpire() == true;
        portraitList.RemoveAll(static portrait => portrait.IsExpire());
        if (wornExpired || !HasTitle()) ExpireTitle();
        else if (FindPortraitData(GetEquipSkinIdx()) is null) EquipSkin(idx);
    }

    /// <summary>Watches the worn title, so that its bonuses end with its time.</summary>
    public void OnStartTimer()
    {
        _watch?.Stop();
        _watch = Routine.Start(OnRefreshPortrait());
    }

    private IEnumerator OnRefreshPortrait()
    {
        // A profile that another game has replaced stops watching.
        do yield return Wait.RealSeconds(1);
        while (UserDataManager.User?.portrait == this && HasTitle());
    }

    private PortraitData? Find(string key) => portraitList.Find(portrait => portrait.TblPortrait?.Key == key);
}
