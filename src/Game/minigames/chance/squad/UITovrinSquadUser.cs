/*
 * Draws one chair's card in one of three states: open for an invitation, waiting for the chair
 * before it, or taken by a guest. The popup calls SetPlus for an empty chair and OnSetUserView for
 * a taken one, the latter only after updating the track, whose page and counters decide the bar
 * and the reward mark. The popup also fills in the monster's picture and name.
 */
namespace Tovrin;

/// <summary>One chair: its guest and their points together, or a place card that waits for a name.</summary>
public sealed class UITovrinSquadUser : Component
{
    private const int Category = 5, FirstIndex = 900, PageSize = 7;

    private SceneObject objPlus = null!;
    private SceneObject objLater = null!;
    private SceneObject objUser = null!;
    private SceneObject objComplete = null!;
    private SceneObject objReward = null!;
    private Bar slider = null!;
    private Picture imgPortrait = null!;
    private Picture HeroImg = null!;
    private Label txtUserNickname = null!;
    private Label txtUserScore = null!;
    private Label txtUserTotalScore = null!;
    /// <summary>
    /// Keys[0] is the chair's own digit and has to be there from the start. TakeEnter rebuilds the
    /// list from it, so repeated calls do not pile up Enter.
    /// </summary>
    private KeyCap Cap = null!;

    public TextField txtInput { get; set; } = null!;

    public Picture imgMonster { get; set; } = null!;

    public Label txtMonster { get; set; } = null!;

    /// <param name="isNext">Chairs fill in their order.</param>
    public void SetPlus(bool isNext)
    {
        objPlus.SetActive(isNext);
        objLater.SetActive(!isNext);
        // The guest's texts stay as they were; OnSetUserView writes them anew before they matter
        // again.
        objUser.SetActive(false);
    }

    public void OnSetUserView(SquadData data, UITovrinSquadAccHandler track)
    {
        objPlus.SetActive(false);
        objLater.SetActive(false);
        objUser.SetActive(true);
        txtUserNickname.Text = NameOf(data.userName);
        (txtUserScore.Text, txtUserTotalScore.Text) = ($"{data.partnerScore}", $"{data.TotalScore}");
        var (frame, hero) = data.Looks;
        HeroImg.Sprite = ResourceManager.GetSprite(UtilDunmere.GetUserHeroIcon(hero, skin: 1));
        // Frame 0, which a summary without a usable "PS" gives too, clears the picture, so that no
        // earlier guest's frame stays on the card.
        imgPortrait.Sprite = frame > 0 ? ResourceManager.GetSprite(TableAccess.GetTablePortraitDictionary()?.Find(row => row.category == frame)?.frame) : null;

        var first = FirstIndex + (track.Page == 0 ? 0 : PageSize);
        var steps = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(row => row.category == Category && row.index >= first && row.index < first + PageSize).ToList();
        slider.Value = RewardTrack.Progress(steps.ConvertAll(static row => row.drawWeight), data.TotalScore);
        slider.Object.SetActive(!track.IsComplete);
        objComplete.SetActive(track.IsComplete);
        // Marks a reward whose points are reached and whose counter is still 0. The counter's name
        // is the row's key and the chair's index, as in the cell's Marker, so a reward taken at
        // one chair is still open at another.
        objReward.SetActive(steps.Exists(row => row.drawWeight <= data.TotalScore && track.eData.Counter($"{row.Key}{track.accIndex}") == 0));
    }

    /// <summary>Its digit always plays here; Enter does where there is something left to win.</summary>
    public void TakeEnter(bool takes) => Cap.Keys = takes ? [Cap.Keys[0], Key.Enter] : [Cap.Keys[0]];

    /// <summary>
    /// Null, empty and the platform's "no nickname" all get the same localized name. The game frame
    /// uses this for the player as well as the partner.
    /// </summary>
    public static string NameOf(string? name) => name is null or "" or APIManager.NO_NICKNAME ? UtilDunmere.Localize("LocalizeHudLatecomer") : name;
}
