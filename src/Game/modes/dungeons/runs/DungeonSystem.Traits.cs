namespace Tovrin;

// What a mode is like. The rest of the game asks it here, so that a new mode needs no change elsewhere. What is abstract each
// mode has to answer, if only with null: that it has none. The rest is the answer of most.
public abstract partial class DungeonSystem
{
    /// <summary>The text at the head of the question whether to leave.</summary>
    public abstract string? Title { get; }

    /// <summary>The text of that question.</summary>
    public virtual string LeaveText => "LocalizeUIDungeon000001";

    /// <summary>Its party is chosen in the prefab UIBonfirePopup_….</summary>
    public abstract string? PartyScreen { get; }

    /// <summary>The message that opens the popup in which a run is started.</summary>
    public abstract string? Door { get; }

    /// <summary>Its place in the list of outings, as it stands now; null for a mode that isn't listed.</summary>
    public virtual Challenge? Outing => null;

    /// <summary>What of it opens in the course of the game.</summary>
    public virtual IEnumerable<ModeUnlock> Unlocks => [];

    /// <summary>After a run the player stands at its door again.</summary>
    public virtual bool ReturnsToDoor => false;

    /// <summary>The message that opens the result of a run.</summary>
    public virtual string? Result => EventMessageKeys.OpenResultPopup;

    /// <summary>What the result tells of the run itself, besides what was found.</summary>
    public virtual string? Feat => null;

    /// <summary>How much of the field it shows.</summary>
    public virtual float CameraZoom => CameraManager.DEFAULT_CAMERA;

    /// <summary>The clock at the common head of the screen counts its limit. A <see cref="ModeTop"/> may have one of its own.</summary>
    public virtual bool ShowsClock => false;

    /// <summary>The number of the run's last map.</summary>
    public virtual int LastRoom => 0;

    /// <summary>The head of the screen counts its rooms.</summary>
    public virtual bool ShowsFloor => Purse is not null;

    /// <summary>What the purse at the head of the screen counts.</summary>
    public virtual RESOURCE_TYPE? Purse => null;

    /// <summary>Who falls stays out, and his portrait shows.</summary>
    public virtual bool ShowsFallen => false;

    /// <summary>The player may let the party fight by itself.</summary>
    public virtual bool HasAutoPlay => TableAccess.GetTableDungeonData(Key)?.autoPlay == true;

    /// <summary>The damage meter runs, and the result offers it.</summary>
    public virtual bool IsMeasured => false;

    /// <summary>Where the <see cref="Look"/> brings none.</summary>
    public virtual string Music => "BGM_0003";

    /// <summary>What lies beyond its map.</summary>
    public virtual Color Backdrop => Color.Black;

    /// <summary>The party is beamed there from the world.</summary>
    public virtual bool BeamsIn => false;

    /// <summary>Otherwise only a won run pays.</summary>
    public virtual bool PaysAtOnce => true;

    /// <summary>It costs nothing to try again, so only a long run earns a bonus on top.</summary>
    public virtual bool IsAtWill => false;

    /// <summary>Kills that follow each other quickly earn a bonus.</summary>
    public virtual bool CountsStreaks => false;

    public virtual KillYield KillYield => KillYield.All;

    /// <summary>For the modes that have a ranking.</summary>
    public virtual RunScore? Score => null;

    /// <summary>Its monsters find the party however far it is out of their sight.</summary>
    public virtual bool KnowsParty => false;

    /// <summary>The fallen lie about for a while, whatever the player has set.</summary>
    public virtual bool KeepsCorpses => false;

    /// <summary>Its monsters all think in one frame. Otherwise a pass is spread over several.</summary>
    public virtual bool ThinksAtOnce => false;

    /// <summary>Seconds between two passes.</summary>
    public virtual float ThinkPause => UnitManager.BT_TIME / 10;

    /// <summary>The prefab of its monsters, where it isn't the usual one.</summary>
    public virtual string? MonsterTemplate => null;

    /// <summary>The heroes don't fight side by side: the mode calls them when it is their turn.</summary>
    public virtual bool TakesTurns => false;

    /// <summary>Who is seated for it; null where the line-up of the world goes.</summary>
    public virtual IEnumerable<SeatedHero>? PartyOf(HeroDeck deck) => null;

    /// <summary>Everybody who comes along, where its party sits on several pages.</summary>
    public virtual IEnumerable<SeatedHero>? CompanyOf(HeroDeck deck) => PartyOf(deck);

    /// <summary>The mode, or its event, favours this hero.</summary>
    public virtual bool Favours(string heroKey) => false;

    /// <summary>The seconds that a skill still has to wait when a fight begins.</summary>
    /// <param name="full">What it waits from one use to the next.</param>
    public virtual float FirstWait(float full) => 1;

    public virtual bool HasBossIn(int room) => room == LastRoom;

    /// <summary>Of gear that is found there.</summary>
    public virtual int LevelOfFind(TableItemData item) => 0;

    /// <summary>Makes a monster of its row as strong as the run wants it.</summary>
    public virtual void Strengthen(ref UnitData stats, TableUnitStatData row) { }

    /// <summary>Before each pass over the monsters.</summary>
    public virtual void CountFallen(DungeonMapData map) { }

    /// <summary>The party stands on the first map, still behind the cover.</summary>
    public virtual void OnArrived() { }

    /// <summary>The run is over, or was dropped.</summary>
    public virtual void OnCleared() { }

    /// <summary>Brings a player back who has just come home from a run.</summary>
    public virtual void OpenDoor()
    {
        if (Door is { } door) UIStateManager.Send(door);
    }

    /// <summary>The player leaves before the end.</summary>
    public virtual void Leave() => Manager.EndDungeonSystem(false, ParameterValue.EXIT).Forget();

    /// <summary>For the modes whose monsters come for the party, and grow with the level that is played.</summary>
    protected void StrengthenByLevel(ref UnitData stats)
    {
        stats.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, UtilDunmere.Define("Define_DIMENSION_DETECT_STAT"));
        stats.MultiStat(UNIT_STAT.HP, HpRate);
        stats.MultiStat(UNIT_STAT.DAMAGE, DmgRate);
    }
}
