namespace Tovrin;

/// <summary>The button of the passes.</summary>
public partial class UIPackage
{
    private const int MostStamps = 30;

    private readonly TwoTierPass[] _passes = [new SeasonPass(), new AbyssPass(), new GrowthPass()];
    private SceneObject PassNoteObj = null!;
    private EventClock PassText = null!;

    public HudButton PassBtn { get; set; } = null!;

    /// <summary>It counts down to the end of the first pass that the player has, and then lets the next season begin.</summary>
    public void CheckSeasonPass()
    {
        var shown = Array.FindAll(_passes, static pass => pass.IsShown);
        PassBtn.Show(shown.Length > 0);
        PassNoteObj.SetActive(Array.Exists(shown, static pass => pass.HasReward));
        if (shown is not [var first, ..]) PassText.Stop();
        else
        {
            PassText.Run(() => first.SecondsLeft, () =>
            {
                UserDataManager.UserShop.CheckSeasonPass();
                CheckSeasonPass();
            });
        }
    }

    /// <summary>What the boards' chests have brought flies from the party to the button.</summary>
    public void ShowPassExp()
    {
        var quests = UserDataManager.UserQuest;
        if (PassBtn.Object.IsActive && LiveField.Party is { } party)
            UIManager.Instance.ShowSequence(ResourceManager.GetSprite("ui_376"), UIManager.ToCanvas(party.Object.Position), UtilDunmere.GetRectToWorldPos(PassBtn.Object), Math.Min(MostStamps, quests.InstantPassExp));
        quests.InstantPassExp = 0;
        if (PassBtn.Object.IsSwitchedOn) CheckSeasonPass();
    }

    public void OnClickPass() => PassBtn.Open();
}
