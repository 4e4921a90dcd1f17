/*
 * Pins the two signatures of a JSON document: the simple one to fixed values, the sorted one by
 * comparing two spellings of the same content. A changed expected value would mean that signatures
 * made before no longer match.
 */
using System.Text.Json;

namespace Tovrin.Protocol.Tests;

public class SignatureTests
{
    [Theory]
    [InlineData("""{"b":[1,{"c":true}],"a":"x"}""", "1f4d31e08e58d12e44b02d0b262410c0")]
    [InlineData("""{}""", "d41d8cd98f00b204e9800998ecf8427e")]
    public void The_simple_signature_follows_the_document(string json, string signature) =>
        Assert.Equal(signature, JsonSignature.GetSimpleSignature(JsonDocument.Parse(json).RootElement));

    [Fact]
    public void The_sorted_signature_ignores_the_order_of_members()
    {
        // Both documents hold the same content; only the order of members and the escape for "A"
        // differ.
        var one = JsonSignature.GetSignature(JsonDocument.Parse("""{"UserHeroTraining":1,"userAbyss":{"b":2,"a":"\u0041"}}""").RootElement, out var dump);
        var other = JsonSignature.GetSignature(JsonDocument.Parse("""{"userAbyss":{"a":"A","b":2},"UserHeroTraining":1}""").RootElement);
        Assert.Equal(one, other);
        // The dump shows what is signed: each name with its depth in front, each value on its own
        // line. Names are sorted without regard to case, as by plain character codes
        // "UserHeroTraining" would come before "userAbyss".
        Assert.Equal("0.userAbyss\n1.a\nA\n1.b\n2\n0.UserHeroTraining\n1\n", dump);
    }
}
