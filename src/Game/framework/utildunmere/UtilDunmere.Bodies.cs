namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>The clip of a body: "Hero_03_Idle", or "Hero_03_2_Idle" in its second skin.</summary>
    public static string GetSkinName(string hero, string? skin, string anim) => string.IsNullOrEmpty(skin) ? $"{hero}_{anim}" : $"{hero}_{skin}_{anim}";

    public static void SetTabColor(ITinted img, bool active) => img.Tint = active ? ColorSet.ITEM_TAB_ACTIVE : ColorSet.ITEM_TAB_DEACTIVE;
}
