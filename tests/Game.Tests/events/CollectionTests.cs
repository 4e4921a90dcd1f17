/*
 * Checks that rewards and counts of events follow the player's record. StartIn starts the game
 * with an event and returns its record; each test then writes the needed progress straight into
 * the record or the user data. The claim is made by code or by a chore of the machine player.
 */
namespace Tovrin.Tests;

public class CollectionTests : EventTest
{
    [Fact]
    public void A_step_of_the_collection_pays_once_and_not_when_the_save_is_refused()
    {
        var record = StartIn(static row => row.EventType == EVENT_TYPE.Tamagotchi);
        foreach (var pet in TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary())) record.collect!.AddCollectionData(pet.Key, new CollectionData(1), true);
        var collection = new PetCollection(record);
        var (step, prize) = (collection.Steps[0], collection.Steps[0].rDatas[0]);
        var before = Logic_ItemNavigation.GetItemCount(prize.RewardID);

        Saves.Rehearse(SavePatchResultType.ApiFail);
        Wait(collection.Claim(step));
        Assert.True(collection.CanClaim(step));
        Saves.Rehearse();
        // Both claims are begun before either is awaited, as with a double press, and the prize
        // may be added just once.
        Wait(Task.WhenAll(collection.Claim(step), collection.Claim(step)));
        Assert.Equal(before + prize.RewardAmount, Logic_ItemNavigation.GetItemCount(prize.RewardID));
        // Each mark is worth an equal third: 30 passes two marks and lies halfway from 20 to 40,
        // so 2.5 / 3.
        Assert.Equal(5f / 6, RewardTrack.Progress([10, 20, 40], 30), 0.001f);
    }

    [Fact]
    public void The_machine_player_takes_the_reward_of_a_raised_pet_in_the_album()
    {
        var record = StartIn(static row => row.EventType == EVENT_TYPE.Tamagotchi);
        var entry = record.collect!.AddCollectionData(TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).First().Key, new CollectionData(1), true);
        DoChore<PetChore>();
        Assert.True(entry.hasReward);
    }

    [Fact]
    public void The_cell_of_a_coupon_quest_counts_the_visits_to_the_pub()
    {
        var record = StartIn(static row => row.EventType == EVENT_TYPE.Infinity_Stairs);
        UserDataManager.UserShop.PubCount = 12;
        var quest = new CollaboQuest(record, COLLABO_EVENT_QUEST.PUB_GET_30);
        // The visits were made before the quest existed, so it has to fetch them from the shop
        // data.
        quest.CatchUp();
        Assert.Equal((12, 30, false), (quest.Count, quest.Target, quest.IsDone));
    }
}
