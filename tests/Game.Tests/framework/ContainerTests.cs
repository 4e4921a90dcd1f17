/*
 * Pins down how the containers behave when they are changed, stored and read back. The dictionary
 * tests go through the two serialization hooks by hand, the others through JsonSerializer or
 * directly on a list.
 */
using System.Text.Json;

namespace Tovrin.Tests.Framework;

public class ContainerTests
{
    private sealed class Stored : SerializableDictionary<string, int>
    {
        /// <summary>
        /// Fills the two arrays directly, as a deserializer would leave them before
        /// OnAfterDeserialize is called.
        /// </summary>
        public Stored(string[] keys, int[] values) => (m_keys, m_values) = (keys, values);

        public bool HasArrays => m_keys != null || m_values != null;
    }

    [Fact]
    public void Pairs_keep_their_order_and_a_new_one_takes_the_freed_place()
    {
        var d = new SerializableDictionary<string, int> { ["A"] = 1, ["B"] = 2, ["C"] = 3 };
        d.Remove("B");
        d["D"] = 4;
        d.OnBeforeSerialize();
        // E comes after OnBeforeSerialize, so GetValue(3) still gives 0, while Keys and the JSON
        // already hold it. D sits at index 1, the place that B left.
        d["E"] = 5;

        Assert.Equal(["A", "D", "C", "E"], d.Keys);
        Assert.Equal((4, 0), (d.GetValue(1), d.GetValue(3)));
        Assert.Equal("""{"A":1,"D":4,"C":3,"E":5}""", JsonSerializer.Serialize(d));
    }

    [Fact]
    public void Stored_arrays_become_pairs_only_when_they_fit()
    {
        // A doubled key keeps its first place but takes its last value: A is 3 and still stands
        // before B.
        var twice = new Stored(["A", "B", "A"], [1, 2, 3]);
        twice.OnAfterDeserialize();
        Assert.Equal([("A", 3), ("B", 2)], twice.Select(pair => (pair.Key, pair.Value)));
        Assert.False(twice.HasArrays);

        // Three keys against two values don't fit, so the pairs already there stay and the arrays
        // aren't dropped.
        var torn = new Stored(["A", "B", "C"], [1, 2]) { ["kept"] = 9 };
        torn.OnAfterDeserialize();
        Assert.Equal(["kept"], torn.Keys);
        Assert.True(torn.HasArrays);
    }

    [Fact]
    public void A_random_range_is_cut_to_its_size()
    {
        List<int> five = [1, 2, 3, 4, 5];
        Assert.Equal([2, 4], five.RandomRange(3, n => n % 2 == 0).Order());
        Assert.Empty(five.RandomRange(0, true));
        Assert.Equal(2, five.RandomRange(2, false).Distinct().Count());
        // After these calls the list itself has shrunk from five items to two, so RandomRange can
        // change the list it is given.
        Assert.Equal(2, five.Count);
    }

    [Fact]
    public void Value_records_are_stored_by_their_fields()
    {
        Assert.Equal("""{"x":1,"y":2,"z":3}""", JsonSerializer.Serialize<SerializeVector3>(new Vector3(1, 2, 3)));
        Assert.Equal("""{"Ticks":5}""", JsonSerializer.Serialize(new SerializeDateTime(5)));
        Assert.Equal(new Vector3(1, 2, 0), (Vector3)JsonSerializer.Deserialize<SerializeVector2>("""{"x":1,"y":2}""")!);
    }
}
