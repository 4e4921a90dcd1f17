/*
 * Sets up one event with sheets of its own and checks that Logic_Event finds it by the key of a
 * tool, and that the tool's description then names the currency it gathers.
 */
namespace Tovrin.Tests.Ui;

public sealed class EventToolTests : OnlineTest
{
    [Fact]
    public void A_tool_belongs_to_the_running_event_that_names_it_and_tells_what_it_gathers()
    {
        const string Axe = "Item009101", Pick = "Item009102", Currency = "Item009014";
        UseSheets(
            ("EventPreset", BaseTableEventPresetData.Columns, [Row("plain")]),
            ("EventInfo", BaseTableEventInfoData.Columns, [Row("fair", ("eventPreset", "plain"), ("eventAsset", Currency), ("toolAxe", Axe))]));
        Login();
        UserDataManager.UserEvent.eData.Clear();
        // The sheets name the axe, but with eData cleared no event is running, so there is nothing
        // to find.
        Assert.Null(Logic_Event.FindEventDataWithToolItemKey(Axe));

        UserDataManager.UserEvent.eData["fair"] = new EventData { eventKey = "fair" };
        // The event runs now, but names no such tool.
        Assert.Null(Logic_Event.FindEventDataWithToolItemKey(Pick));
        var text = Logic_Event.GetCurToolGDescText(TableAccess.GetTableItemData(Axe)!.gDesc, Logic_Event.FindEventDataWithToolItemKey(Axe));
        Assert.Contains(UtilDunmere.Localize(TableAccess.GetTableItemData(Currency)!.name), text);
        Assert.Contains(" 2 times", text);
    }
}
