/*
 * Gathers the game's colours under the names of their roles, so that screens and world objects can
 * share one palette. Every field is set once, when the class is initialized, and can't be
 * reassigned; no method computes anything. Hex values run red, green, blue, so 0xFFBE00 is 255,
 * 190, 0. Where opacity matters the colour is built from four parts between 0 and 1, with opacity
 * last. Many roles repeat a value without referring to each other, so a change of palette has to
 * be made in each field that holds it.
 */
namespace Tovrin;

/// <summary>The theme: what colour each role has. Windows are cream, so texts on them are dark.</summary>
public static class ColorSet
{
    // Frames, ribbons and plates by grade
    public static readonly Color NormalColor = Color.Rgb(0xA8A7A8);
    public static readonly Color RareColor = Color.Rgb(0x004AFF);
    public static readonly Color UniqueColor = Color.Rgb(0xB735FF);
    public static readonly Color LegendColor = Color.Rgb(0xFFBE00);
    /// <summary>
    /// Ribbons don't reuse the plate colours: rare is 0x004AFF on a plate but the softer 0x4A9BF0
    /// here, so both sets need care when a grade changes.
    /// </summary>
    public static readonly Color NormalRibbonColor = Color.Rgb(0xB9B3A8);
    public static readonly Color RareRibbonColor = Color.Rgb(0x4A9BF0);
    public static readonly Color UniqueRibbonColor = Color.Rgb(0xA95FE8);
    public static readonly Color LegendRibbonColor = Color.Rgb(0xFFB52E);

    // Texts by grade, on cream: at least 4.5 to 1 on its darkest, the inset
    public static readonly Color NormalTextColor = Color.Rgb(0x7A4E2B);
    public static readonly Color RareTextColor = Color.Rgb(0x1F5290);
    public static readonly Color UniqueTextColor = Color.Rgb(0x7A2FB4);
    /// <summary>
    /// Much darker than LegendColor, because letters need contrast: on a cream such as 0xFFF4DA the
    /// plate's 0xFFBE00 reaches about 1.5 to 1, this brown about 6.7 to 1.
    /// </summary>
    public static readonly Color LegendTextColor = Color.Rgb(0x7E4A05);
    /// <summary>
    /// Rare, unique and legend items repeat the values of the grade texts above; only the two
    /// normal ones differ, so keep the other three in step by hand.
    /// </summary>
    public static readonly Color ItemNormalTextColor = Color.Rgb(0x5B3B26);
    public static readonly Color ItemNormalTextColor2 = Color.Rgb(0x1E6428);
    public static readonly Color ItemRarelTextColor = Color.Rgb(0x1F5290);
    public static readonly Color ItemUniqueTextColor = Color.Rgb(0x7A2FB4);
    public static readonly Color ItemLegendTextColor = Color.Rgb(0x7E4A05);

    // Texts that say something
    public static readonly Color Link = Color.Rgb(0x1F5290);

    /// <summary>On cream, what is still needed.</summary>
    public static readonly Color Missing = Color.Rgb(0xA3221C);

    /// <summary>An outlined amount that the player doesn't have.</summary>
    public static readonly Color Lacking = Color.Rgb(0xFF9A8C);

    public static readonly Color UPGRADE_TEXT = Color.Rgb(0x1E6428);
    public static readonly Color UPGRADE_TEXT_DISABLE = Color.Rgb(0x9A8468);
    public static readonly Color Skill_On = Color.Rgb(0x4FA8F0);
    public static readonly Color Skill_Off = Color.Rgb(0x8A6A4A);
    public static readonly Color PubNormalColor = Color.Rgb(0x5CC95A);
    public static readonly Color PubAddColor = Color.Rgb(0x4FA8F0);
    public static readonly Color AUTO_SEMI = Color.Rgb(0x4FA8F0);
    public static readonly Color AUTO_FULL = Color.Rgb(0xF2604F);
    /// <summary>
    /// Gold is the brown of LegendTextColor and the normal rank that of NormalTextColor; a bright
    /// metallic tint would fade on a cream window.
    /// </summary>
    public static readonly Color RANK_GOLD = Color.Rgb(0x7E4A05);
    public static readonly Color RANK_SILVER = Color.Rgb(0x4A5564);
    public static readonly Color RANK_BRONZE = Color.Rgb(0x963C10);
    public static readonly Color RANK_NORMAL = Color.Rgb(0x7A4E2B);

    // Difficulties, on a dark chip
    public static readonly Color EASY = Color.Rgb(0x7CB375);
    public static readonly Color NORMAL = new(1, 1, 1, 1);
    public static readonly Color HARD = Color.Rgb(0xA407ED);
    public static readonly Color HELL = Color.Rgb(0xF70227);

    // Units
    public static readonly Color UnitDamage = Color.Rgb(0xFF5A5A);
    public static readonly Color UnitHeal = Color.Rgb(0x5AFF5A);
    public static readonly Color HP_GREEN = Color.Rgb(0x53E931);
    public static readonly Color HP_RED = Color.Rgb(0xFF3333);
    public static readonly Color Elite1 = Color.Rgb(0x0000E8);
    public static readonly Color Elite2 = Color.Rgb(0x50009A);
    public static readonly Color Elite3 = Color.Rgb(0xFDD419);
    /// <summary>
    /// Blue and violet are lighter here than in Elite1 and Elite2, whose 0x0000E8 and 0x50009A are
    /// very dark for letters; the third stays close to its yellow.
    /// </summary>
    public static readonly Color EL_1_TXT = Color.Rgb(0x2775FF);
    public static readonly Color EL_2_TXT = Color.Rgb(0xBE24F8);
    public static readonly Color EL_3_TXT = Color.Rgb(0xF9BF03);
    public static readonly Color EL_BOSS_TXT = Color.Rgb(0xFF5A5A);
    public static readonly Color Frostbite = Color.Rgb(0x1A1AFF);
    public static readonly Color ShadowColor = Color.White;
    public static readonly Color ShadowHardColor = Color.Black;

    // Bars and lines
    public static readonly Color FillColor = Color.Rgb(0x3BE2FF);
    public static readonly Color FillCompleteColor = Color.Rgb(0x03FF07);
    /// <summary>
    /// The same 0xFFC94D marks the active or chosen state of tabs, buttons and smithy lines, and
    /// 0xB98250 its opposite; change both values together wherever they occur, or the states stop
    /// matching.
    /// </summary>
    public static readonly Color ActiveLine = Color.Rgb(0xFFC94D);
    public static readonly Color SmithyLine = Color.Rgb(0xFFC94D);
    public static readonly Color SmithyDisableLine = Color.Rgb(0xB98250);
    public static readonly Color SmithyMaxLine = Color.Rgb(0xF2604F);

    // The marks on a track of prizes
    public static readonly Color MarkReached = Color.Rgb(0x02F9FF);
    public static readonly Color MarkAhead = Color.Rgb(0x0F2E5E);

    // Tabs, buttons and cells
    public static readonly Color ITEM_BG_NONE = Color.Rgb(0xEACF9F);
    public static readonly Color ITEM_TAB_ACTIVE = Color.Rgb(0xFFC94D);
    public static readonly Color ITEM_TAB_DEACTIVE = Color.Rgb(0xB98250);
    public static readonly Color Btn_colorSelect = Color.Rgb(0xFFC94D);
    public static readonly Color Btn_colorUnSelect = Color.Rgb(0xB98250);
    public static readonly Color Btn_AllRound_UnActive = Color.Rgb(0xB9B3A8);
    public static readonly Color EquipDisable = Color.Rgb(0x6A5A4A);
    /// <summary>
    /// Half opaque, unlike the solid EquipDisable, so whatever lies behind shows through.
    /// </summary>
    public static readonly Color GreyAlpha = new(0.5f, 0.5f, 0.5f, 0.5f);
    public static readonly Color Check = Color.Rgb(0x5CC95A);

    // Shop
    public static readonly Color ShopCellFree_Cell = Color.Rgb(0xFFF4DA);
    /// <summary>
    /// Each kind of shop cell has three shades that belong together: a pale cell, a stronger
    /// background and a darker top, in yellow for free and blue for purchase.
    /// </summary>
    public static readonly Color ShopCellFree_BG = Color.Rgb(0xFFC94D);
    public static readonly Color ShopCellFree_BG_TOP = Color.Rgb(0xE89B2E);
    public static readonly Color ShopCellPurchase_Cell = Color.Rgb(0xDDEEFB);
    public static readonly Color ShopCellPurchase_BG = Color.Rgb(0x4FA8F0);
    public static readonly Color ShopCellPurchase_BG_TOP = Color.Rgb(0x2F7CC4);
    public static readonly Color ShopTab_Modify_Disable = Color.Rgb(0xB98250);
    public static readonly Color ShopTab_Modify_Enable = Color.Rgb(0xFFC94D);

    // World
    public static readonly Color Road_Sand = Color.Rgb(0xD9B278);
    public static readonly Color Road_Forest = Color.Rgb(0x6FA83E);
    public static readonly Color FOG_COLOR = Color.Rgb(0x6A5A9A);
    public static readonly Color EnoughResource = Color.Rgb(0x0DFF2F);
    /// <summary>
    /// Both fade colours are fully transparent and differ only in hue, which shows once the opacity
    /// rises: one passes through white, the other through black.
    /// </summary>
    public static readonly Color FadeStartColor = new(1, 1, 1, 0);
    public static readonly Color FadeStartBlackColor = new(0, 0, 0, 0);
}
