/*
 * Fills five labels from a saved game passed in, so the same cell can show the account's game or
 * this device's.
 */
namespace Tovrin;

/// <summary>A saved game at a glance.</summary>
public class UIUserDataCell : Component
{
    private Label NicknameText = null!;
    private Label LevelText = null!;
    private Label GoldText = null!;
    private Label DiaText = null!;
    private Label HeroCntText = null!;

    public void Initialize(string? name, UserDatas userDatas)
    {
        var user = userDatas.user;
        // A missing, empty or placeholder name is shown as a dash.
        NicknameText.Text = name is null or "" or APIManager.NO_NICKNAME ? "-" : name;
        // Levels are stored from zero: a stored 0 reads LV.1.
        LevelText.Text = $"LV.{user.Level + 1}";
        GoldText.Text = $"{user.GetResource(RESOURCE_TYPE.GOLD)}";
        DiaText.Text = $"{user.GetResource(RESOURCE_TYPE.DIA)}";
        HeroCntText.Text = $"{userDatas.userHero.HeroDatas.Count}";
    }
}
