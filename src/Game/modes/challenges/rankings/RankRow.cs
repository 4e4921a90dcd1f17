using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What the rows of all rankings show alike: the place with its medal, the face in its frame, and the name.</summary>
public abstract class RankRow : Component
{
    private Picture CellImg = null!;
    private Picture BgImg = null!;
    private Picture HeroImg = null!;
    private Picture imgPortrait = null!;
    protected Label NameText = null!;
    protected Label RankText = null!;
    protected SceneObject HeroObj = null!;

    /// <param name="idx">The title that is worn; without one there is no frame.</param>
    /// <param name="skin">The frame; below 0 that of the title.</param>
    public void OnRefreshPortrait(int idx, int skin)
    {
        var category = skin >= 0 ? skin : idx;
        var row = idx != 0 && category > 0 ? TableAccess.GetTablePortraitDictionary()?.Find(portrait => portrait.category == category) : null;
        imgPortrait.Object.SetActive(row is not null);
        if (row is not null) imgPortrait.Sprite = ResourceManager.GetSprite(row.frame);
    }

    /// <summary>Other players wrote it: what cannot be read counts as missing.</summary>
    protected static T? Read<T>(string? json)
    {
        try
        {
            return string.IsNullOrEmpty(json) ? default : JsonSerializer.Deserialize<T>(json, Wire.Options);
        }
        catch (JsonException)
        {
            return default;
        }
    }

    protected void Show(RankingEntry entry)
    {
        var looks = Read<UserRankInfo>(entry.Summary);
        ShowPlace(entry.Rank, Rankings.PlaceText(entry.Rank));
        ShowPlayer(entry.UserName, UtilDunmere.GetUserHeroIcon(looks.Hero, looks.Skin));
        OnRefreshPortrait(looks.Portrait, looks.PortraitSkin);
    }

    protected void ShowPlace(int rank, string text)
    {
        var (medal, colour) = rank switch
        {
            1 => ("ui_360", ColorSet.RANK_GOLD),
            2 => ("ui_361", ColorSet.RANK_SILVER),
            3 => ("ui_362", ColorSet.RANK_BRONZE),
            _ => ("ui_363", ColorSet.RANK_NORMAL),
        };
        (NameText.IsOutlined, RankText.IsOutlined) = (false, rank is >= 1 and <= 3);
        (BgImg.Sprite, NameText.Color) = (ResourceManager.GetSprite(medal), colour);
        // Everybody's medal must not outshine those of the first three.
        BgImg.Tint = Color.White.Faded(RankText.IsOutlined ? 1 : 0.3f);
        (RankText.Text, RankText.Color) = (text, RankText.IsOutlined ? Color.White : colour);
    }

    /// <param name="icon">None for a row that stands for nobody.</param>
    protected void ShowPlayer(string? name, string? icon)
    {
        NameText.Text = name ?? "";
        CellImg.Sprite = ResourceManager.GetSprite(icon is not null && name == APIManager.Instance.Nickname ? "card-hot" : "card");
        HeroObj.SetActive(icon is not null);
        if (icon is not null) HeroImg.Sprite = ResourceManager.GetSprite(icon);
    }
}
