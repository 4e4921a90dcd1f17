/*
 * Runs over DungeonManager.Modes and checks that the texts, prefabs and popup routes a mode names
 * can be found. Names that may be null are checked only where they are given, so a mode without a
 * party screen or door passes. The last test pins the list of modes outside the flag set.
 */
namespace Tovrin.Tests.Modes;

/// <summary>What the game asks of every mode leads to something that is there.</summary>
public class ModeTraitsTests : ModeTest
{
    public static TheoryData<FIELD_TYPE> Played { get; } = [.. DungeonManager.Modes];

    [Theory]
    [MemberData(nameof(Played))]
    public void A_mode_has_the_title_party_door_and_result_that_it_names(FIELD_TYPE field)
    {
        Start();
        var mode = DungeonManager.ModeOf(field)!;
        // A translation equal to its key is taken as missing; the title may be left out, the leave
        // text may not.
        if (mode.Title is not null) Assert.NotEqual(mode.Title, UtilDunmere.Localize(mode.Title));
        Assert.NotEqual(mode.LeaveText, UtilDunmere.Localize(mode.LeaveText));
        if (mode.PartyScreen is not null)
        {
            Assert.True(Assets.Has<Prefab>($"Prefab/UI/Popup/Bonfire/UIBonfirePopup_{mode.PartyScreen}"));
            // The prefab alone is not enough: the mode must also be able to supply a party for the
            // deck shown on it.
            Assert.NotNull(mode.PartyOf(new HeroDeck(field, default, default, new EventBonfire())));
        }
        if (mode.Door is not null) Assert.NotNull(PopupRoutes.Find(mode.Door));
        if (mode.Result is not null) Assert.NotNull(PopupRoutes.Find(mode.Result));
    }

    /// <summary>A new mode belongs into <see cref="FIELD_TYPE.PRIVILIEGE_TARGET_DUNGEON"/>, or here.</summary>
    [Fact]
    public void The_fighting_month_counts_in_every_mode_but_these() => Assert.Equal(
        [FIELD_TYPE.FIELD, FIELD_TYPE.EVENT, FIELD_TYPE.EVENT_TOWER, FIELD_TYPE.DPS, FIELD_TYPE.STORY, FIELD_TYPE.ABYSS],
        DungeonManager.Modes.Where(static mode => !FIELD_TYPE.PRIVILIEGE_TARGET_DUNGEON.HasFlag(mode)));
}
