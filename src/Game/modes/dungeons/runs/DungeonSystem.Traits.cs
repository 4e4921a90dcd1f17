namespace Tovrin;

// What a mode is like. The rest of the game asks it here, and nowhere knows the modes by name. What is abstract each mode has to
// answer, if only with null: that it has none. The rest is the answer of most.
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

    /// <summary>After a run the player stands at its door again.</summary>
    public virtual bool ReturnsToDoor => false;

    /// <summary>The message that opens the result of a run.</summary>
    public virtual string Result => EventMessageKeys.OpenResultPopup;

    /// <summary>How much of the field it shows.</summary>
    public virtual float CameraZoom => CameraManager.DEFAULT_CAMERA;

    /// <summary>The clock at the common head of the screen counts its limit. A <see cref="ModeTop"/> may have one of its own.</summary>
    public virtual bool ShowsClock => false;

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

    /// <summary>Brings a player back who has just come home from a run.</summary>
    public virtual void OpenDoor()
    {
        if (Door is { } door) UIStateManager.Send(door);
    }

    /// <summary>The player leaves before the end.</summary>
    public virtual void Leave() => Manager.EndDungeonSystem(false, ParameterValue.EXIT).Forget();
}
