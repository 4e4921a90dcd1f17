using System.Text.Json.Nodes;

namespace Tovrin;

public static partial class ApiClientBaseExtensions
{
    /// <summary>A refused coupon answers an object with the code as "Error".</summary>
    public static Task<JsonObject?> PostCouponAsync(this ApiClientBase client, string couponCode) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/coupon", couponCode);
}
