/*
 * Tests the deltas by which one saved game is turned into another: JsonDiff.Diff makes them and
 * JsonPatch.Apply applies them. Random pairs of games are sent through both and compared with an
 * independent library in both directions. Fixed examples then pin the exact text of a delta, the
 * refusals and the forms of a first save. RandomObject, RandomValue and Changed supply the games
 * and draw from one Random, so the order of their calls decides which games appear.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.JsonDiffPatch;
using System.Text.Json.Nodes;

namespace Tovrin.Protocol.Tests;

public class DeltaTests
{
    /// <summary>
    /// The document is deliberately left undisposed here, because its RootElement is only readable
    /// as long as the document lives.
    /// </summary>
    private static JsonElement Parse(string json) => JsonDocument.Parse(json).RootElement;

    private static string Text(byte[] json) => Encoding.UTF8.GetString(json);

    /// <summary>Random games, changed at random: our patcher and an independent one must both arrive at the new game, from our deltas and from foreign ones.</summary>
    [Fact]
    public void Deltas_lead_from_any_game_to_any_other()
    {
        // A fixed seed gives the same 3000 rounds on each run, so a failure can be repeated.
        var random = new Random(7);
        for (var round = 0; round < 3000; round++)
        {
            var before = RandomObject(random, 3);
            // One round in four, the new game is unrelated to the old one. An empty game also
            // takes this way, since Changed might turn it into something that is not an object and
            // the cast would fail.
            var after = before.Count == 0 || random.Next(4) == 0 ? RandomObject(random, 3) : (JsonObject)Changed(random, before)!;
            var from = Parse(before.ToJsonString());
            var to = Parse(after.ToJsonString());
            var delta = JsonDiff.Diff(from, to);

            // No delta exactly when both games are the same by value; 1 and 1.0 count as the same.
            Assert.Equal(JsonValues.Same(from, to), delta is null);
            if (delta is null)
            {
                continue;
            }
            Assert.True(JsonValues.Same(to, Parse(Text(JsonPatch.Apply(from, delta.Value)))), $"{from}\n{to}\n{delta}");

            // Patched as a copy, because the library changes the node in place and the old game is
            // needed again below.
            JsonNode? patched = before.DeepClone();
            JsonDiffPatcher.Patch(ref patched, JsonNode.Parse(delta.Value.GetRawText()));
            Assert.True(JsonNode.DeepEquals(after, patched), $"{from}\n{to}\n{delta}");

            // A minimum length of 0 turns the library's text diffs off; Apply refuses that form,
            // as the "@@" row further down shows.
            var foreign = JsonDiffPatcher.Diff(before, after, new JsonDiffOptions { TextDiffMinLength = 0 });
            Assert.True(JsonValues.Same(to, Parse(Text(JsonPatch.Apply(from, Parse(foreign!.ToJsonString()))))), $"{from}\n{to}\n{foreign}");
        }
    }

    /// <summary>
    /// A changed value is a pair of old and new. In a list, "_1" names a place in the old list and
    /// "3" one in the new: [1,2,3,4] loses the 2 at place 1, and 5 is then put in at place 3.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"b":[1,2]}""", """{"a":1.0,"b":[1,2]}""", "")]
    [InlineData("""{"a":1,"b":2}""", """{"a":5,"b":2}""", """{"a":[1,5]}""")]
    [InlineData("""{"h":[{"k":1,"l":1},{"k":2,"l":1}]}""", """{"h":[{"k":1,"l":1},{"k":2,"l":9}]}""", """{"h":{"_t":"a","1":{"l":[1,9]}}}""")]
    [InlineData("""{"h":[1,2,3,4]}""", """{"h":[1,3,4,5]}""", """{"h":{"_t":"a","_1":[2,0,0],"3":[5]}}""")]
    public void A_delta_holds_only_what_changed(string before, string after, string delta) =>
        Assert.Equal(delta, JsonDiff.Diff(Parse(before), Parse(after))?.GetRawText() ?? "");

    /// <summary>What does not fit the stored game is refused, never half applied.</summary>
    [Theory]
    [InlineData("""{"a":[2,5]}""", ErrorCode.PLAYDATA_DIFF_MISMATCH)]
    [InlineData("""{"a":[1.0,5]}""", null)]
    [InlineData("""{"a":[5]}""", ErrorCode.PLAYDATA_DIFF_MISMATCH)]
    [InlineData("""{"z":[1,0,0]}""", ErrorCode.PLAYDATA_DIFF_MISMATCH)]
    [InlineData("""{"a":{"x":[1]}}""", ErrorCode.PLAYDATA_DIFF_MISMATCH)]
    [InlineData("""{"l":{"_t":"a","_9":[1,0,0]}}""", ErrorCode.PLAYDATA_DIFF_MISMATCH)]
    [InlineData("""{"l":{"_t":"a","_0":["",2,3]}}""", null)]
    [InlineData("""{"l":{"_t":"a","_0":["",-2,3]}}""", ErrorCode.PLAYDATA_PATCH_EXCEPTION)]
    [InlineData("""{"t":["@@ -1 +1 @@",0,2]}""", ErrorCode.PLAYDATA_PATCH_EXCEPTION)]
    [InlineData("""{"a":7}""", ErrorCode.PLAYDATA_PATCH_EXCEPTION)]
    [InlineData("""[{"a":1,"t":"x","l":[1,2,3]},0,0]""", ErrorCode.PLAYDATA_PATCH_EXCEPTION)]
    public void A_delta_must_fit_the_stored_game(string delta, ErrorCode? refusal)
    {
        // Stays null when Apply returns normally. Only a JsonPatchException is caught, so another
        // kind of failure breaks the test. A mismatch is a readable delta whose old value or place
        // is not in the game, such as 2 where 1 is stored; the other code is for forms that are
        // not accepted, such as a bare 7.
        ErrorCode? got = null;
        try
        {
            JsonPatch.Apply(Parse("""{"a":1,"t":"x","l":[1,2,3]}"""), Parse(delta));
        }
        catch (JsonPatchException refused)
        {
            got = refused.Code;
        }
        Assert.Equal(refusal, got);
    }

    /// <summary>
    /// With no stored game, the whole game may come as an added value, as a replacement of null or
    /// member by member.
    /// </summary>
    [Theory]
    [InlineData("""[{"a":1}]""")]
    [InlineData("""[null,{"a":1}]""")]
    [InlineData("""{"a":[1]}""")]
    public void The_first_save_comes_in_three_forms(string delta) =>
        Assert.Equal("""{"a":1}""", Text(JsonPatch.Apply(null, Parse(delta))));

    private static JsonObject RandomObject(Random random, int depth)
    {
        var value = new JsonObject();
        for (var i = random.Next(6); i > 0; i--)
        {
            // Only eight names exist and a repeated one overwrites the first, so an object may end
            // up with fewer members than were drawn, and two objects often share names.
            value["k" + random.Next(8)] = RandomValue(random, depth - 1);
        }
        return value;
    }

    /// <summary>
    /// At depth 0 only the first five cases can be drawn, which ends the recursion. The halves
    /// include 0 and 1 as doubles beside the integers of case 1, and the text has a quote and
    /// Korean letters to try the escaping.
    /// </summary>
    private static JsonNode? RandomValue(Random random, int depth) => random.Next(depth > 0 ? 7 : 5) switch
    {
        0 => null,
        1 => random.Next(3),
        2 => "텍스트\"" + random.Next(3),
        3 => random.Next(2) == 0,
        4 => random.Next(4) / 2.0,
        5 => RandomObject(random, depth),
        _ => new JsonArray([.. Enumerable.Range(0, random.Next(7)).Select(_ => RandomValue(random, depth - 1))]),
    };

    private static JsonNode? Changed(Random random, JsonNode? value)
    {
        // Works on a copy, so the old game stays as it was and the parts can be put under a new
        // parent.
        var copy = value?.DeepClone();
        switch (copy)
        {
            case JsonObject { Count: > 0 } members:
                var name = members.ElementAt(random.Next(members.Count)).Key;
                var inner = Changed(random, members[name]);
                // Removed first and added again, the member moves to the end, so the order of
                // members changes too. One time in five it stays away.
                members.Remove(name);
                if (random.Next(5) > 0)
                {
                    members[name] = inner;
                }
                return members;
            case JsonArray { Count: > 0 } items:
                var at = random.Next(items.Count);
                var item = items[at];
                // The item has to leave the list before it is inserted again, since a JsonNode
                // that still has a parent is refused. Put back unchanged at another place, it
                // makes a move.
                items.RemoveAt(at);
                if (random.Next(3) > 0)
                {
                    items.Insert(random.Next(items.Count + 1), random.Next(2) == 0 ? item : Changed(random, item));
                }
                return items;
            default:
                // One time in three nothing changes, which also gives rounds without a delta.
                return random.Next(3) == 0 ? copy : RandomValue(random, 1);
        }
    }
}
