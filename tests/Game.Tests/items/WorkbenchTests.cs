/*
 * Makes things from recipes in the running game and checks the materials, products, limits and
 * popups that are left. Each test calls Start, which loads the sample heroes and leaves nothing
 * but 1000 Odds in the bag. Some tests press the buttons, while others ask Recipes directly, where
 * a Refusal of null means that the recipe can be made now.
 */
namespace Tovrin.Tests;

/// <summary>Crafting, by mouse in the running game.</summary>
public sealed class WorkbenchTests : PlayTest
{
    private const string Odds = "Item004010";
    private const string Ends = "Item004011";

    private static UserInventory Bag => UserDataManager.UserInventory;

    [Fact]
    public void A_recipe_is_made_up_to_its_limit_and_the_bag_comes_back()
    {
        Start();
        PressInTurn("Bag", "Craft");
        Click(Eyes.Buttons.First(static button => button.Get<UIInventoryCell>()?.Key == Ends).Object);
        Assert.Null(Popup<UIInventoryPopupState>());
        for (var i = 0; i < 3; i++)
        {
            PressInTurn("Make");
            // A reward popup covers the recipe after each making. It is pressed away for as long
            // as it shows, and the loop goes on only when the recipe is on top again, as Make is
            // pressed there.
            Until(() =>
            {
                if (Eyes.Popup is UICompensationPopupState) PressBack();
                return Eyes.Popup is UICraftInfoPopupState;
            }, "the reward has been seen");
        }
        PressInTurn("Make");
        // The fourth press is past the limit and changes nothing: three makings at 50 Odds each
        // leave 850 of 1000.
        Assert.Equal((850, 3), (Bag.GetInventoryItemCount(Odds), Bag.GetInventoryItemCount(Ends)));

        PressBack();
        PressBack();
        Assert.IsType<UIInventoryPopupState>(Eyes.Popup);
    }

    [Fact]
    public void The_button_is_grey_at_the_recipes_limit_and_not_for_want_of_materials()
    {
        Start();
        var recipe = TableAccess.GetTableCraftData("Craft000014")!;
        // The bag lacks the materials, so the recipe is refused, yet the button must be green;
        // only the used-up limit may turn it grey.
        Assert.NotNull(Recipes.Refusal(recipe));
        UIStateManager.Send(EventMessageKeys.OpenCraftInfoPopup, UICraftInfoPopupParam.Create(recipe));
        Play(0.5);
        Assert.Equal("button-green", Button());
        User.Craft.AddCraftCount(recipe.Key, recipe.craftCount);
        Play(1.5);
        Assert.Equal("button-grey", Button());

        static string Button() => Eyes.Named("Make")!.Get<Picture>()!.Sprite!.Name;
    }

    [Fact]
    public void A_refused_save_takes_the_gear_back_and_returns_materials_and_limit()
    {
        Start();
        var recipe = TableAccess.GetTableCraftData("Craft000014")!;
        User.AddResource(RESOURCE_TYPE.STONE, 200, null, force: true);
        var before = Holdings();
        Assert.Null(Recipes.Refusal(recipe));

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Wait(Recipes.Craft(recipe));
        Assert.Equal(before, Holdings());
        // Holdings counts gear and materials but not the recipe's limit, so Refusal is asked once
        // more to show that this came back too.
        Assert.Null(Recipes.Refusal(recipe));

        int[] Holdings() => [Bag.EquipmentItemDatas.Count, .. recipe.itemKeys.Select(Logic_ItemNavigation.GetItemCount)];
    }

    [Fact]
    public void Another_material_makes_the_same_thing()
    {
        Start();
        // Both materials are topped up by force, so that the choice between them is free and
        // neither store's maximum stands in the way.
        foreach (var type in (RESOURCE_TYPE[])[RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT]) User.AddResource(type, 200, null, force: true);
        var (wood, stone) = (User.GetResource(RESOURCE_TYPE.TREE), User.GetResource(RESOURCE_TYPE.STONE));
        PressInTurn("Bag", "Craft", "UsefulTab", "Product", "Change", "Confirm");
        Click(Popup<UICraftItemSelectPopupState>()!.View!.Object.GetAllBelow<UIItemCell>().Find(static cell => cell.Key == "Item002001")!.Object);
        PressInTurn("Confirm", "Make");
        // The party goes on chopping meanwhile.
        Assert.True(User.GetResource(RESOURCE_TYPE.TREE) >= wood);
        Assert.Equal((stone - 200, 20), (User.GetResource(RESOURCE_TYPE.STONE), Bag.GetInventoryItemCount(ItemKeys.PubReset)));
    }

    [Fact]
    public void Clearing_the_screen_does_not_bring_the_bag_back()
    {
        Start();
        PressInTurn("Bag", "Craft");
        // PressBack would lead from the recipes to the bag again; clearing must close all popups
        // without that step.
        Screen.ClearPopup();
        Assert.Null(Eyes.Popup);
    }

    private static void Start()
    {
        StartSample(static () =>
        {
            HeroSamples.Load(SampleContent.Usual);
            Bag.InventoryItemDatas.Clear();
            Bag.AddInventoryItem(Odds, 0, 1000, null, show: false);
        });
        Play(9);
    }
}
