/*
 * Tries the abyss button that fetches what the buildings have made, with the sawhorse as the one
 * building to start with. Instead of waiting for stock, the test moves the record's createTime
 * into the past or the future, and it clears AbyssGatherTime to end the cooldown. The presses
 * build on each other, so their order matters.
 */
namespace Tovrin.Tests.Map;

public sealed class GatherTests : TravelTest
{
    [Fact]
    public void In_the_abyss_a_button_fetches_the_stock_once_and_then_cools_down()
    {
        StartWith(Sawhorse);
        var bar = UIManager.Instance.MainView.UIBottomTab;
        Assert.False(bar.ResourceBtn.IsActive);
        // Adds the abyss to the field's flags and keeps the others; SetBtn then lets the bar
        // choose its buttons anew.
        Maps.CurrentField |= FIELD_TYPE.ABYSS;
        bar.SetBtn();
        SetWood(0);
        var (record, row) = (Built.GetBuildingData(Sawhorse)!, TableAccess.GetTableWorldBuildingData(Sawhorse)!);

        // Three whole periods back, so three times createAmount is due.
        record.createTime = APIManager.GetNowUnixTime() - (long)(row.createTimer * 3);
        Click(bar.ResourceBtn.Object);
        Assert.Equal(row.createAmount * 3, Wood);

        // There is new stock now, but the wood must stay as it was, because the button is still
        // cooling down.
        record.createTime -= 1000;
        Click(bar.ResourceBtn.Object);
        Assert.Equal(row.createAmount * 3, Wood);
        // Any level but the old one will do: the check further down shows that fetching leaves it
        // alone.
        record.level = 2;

        // A clock that was set back leaves nothing to fetch.
        Party.Control = false; // or a level gained meanwhile would announce something
        Play(61);
        Party.Control = true;
        record.createTime = APIManager.GetNowUnixTime() + 500;
        Click(bar.ResourceBtn.Object);
        AssertToast("LocalizeAbyssUI000036");
        // Ends the cooldown without another wait, so that the next press depends on the stock
        // only.
        UserDataManager.UserAbyss.AbyssGatherTime = 0;
        record.createTime = APIManager.GetNowUnixTime() - 1000;
        SetWood(0);
        Click(bar.ResourceBtn.Object);
        Assert.Equal((true, 2), (Wood > 0, record.level));
        // The record's clock is no longer ahead, and the next cooldown has begun.
        Assert.True(record.createTime <= APIManager.GetNowUnixTime() && UserDataManager.UserAbyss.AbyssGatherTime > APIManager.GetNowUnixTime());
    }
}
