/*
 * Gives a player 30 points, lets the report of their payment fail, asks for them again, and
 * expects them paid once and no longer listed.
 */
using Tovrin.Server;

namespace Tovrin.Tests.Shop;

public class OfferWallTests : OnlineTest
{
    [Fact]
    public void Points_pay_once_also_when_the_server_does_not_hear_that_they_were_paid()
    {
        Login();
        var before = User.GetResource(RESOURCE_TYPE.DIA);
        Dev<object>("points", new { UserId = Api.UserID, Offer = "Survey", Amount = 30 });
        // Limited to this path: the points can still be fetched, but not acknowledged.
        Fail(new Fault { Path = "/api/pointpub/recv", Status = 500, Times = 9 });
        Wait(OfferWall.GetPointRequests());
        Server.Faults.Clear();
        Wait(OfferWall.GetPointRequests());

        Assert.Equal(30, User.GetResource(RESOURCE_TYPE.DIA) - before);
        Assert.Empty(Wait(Api.ApiClient.GetPointPubAsync())!);
    }
}
