/*
 * Pins down how DBHelper turns cell text into values. The cases show when the fallback is used and
 * when an unreadable cell becomes zero or is dropped, which the tables depend on.
 */
namespace Tovrin.Tests;

public sealed class DBHelperTests : GameTest
{
    [Fact]
    public void Cells_read_as_their_column_wants()
    {
        // Unreadable text gives 0 and not the fallback 5, and so does 3000000000, which is beyond
        // int. The fallback comes for a value that is no cell text, as in the last line.
        Assert.Equal([-12, 0, 0, 0, 0], Read(DBHelper.GetInt, 5, " -12 ", "1.5", "abc", "", "3000000000"));
        // A comma separates thousands here, so "1,5" is 15.
        Assert.Equal([1.5f, 100, 15, 0], Read<float>(DBHelper.GetFloat, 5, "1.5", "1e2", "1,5", ""));
        Assert.Equal([true, true, true, false, false, false], Read(DBHelper.GetBool, true, "1", "-3", " TRUE ", "0", "", "yes"));
        // An undefined number is kept as it is, but an unknown name gives NORMAL and not the
        // fallback.
        Assert.Equal([GRADE_TYPE.LEGEND, (GRADE_TYPE)7, GRADE_TYPE.NORMAL], Read(DBHelper.GetEnum, GRADE_TYPE.RARE, "legend", "7", "best"));
        Assert.Equal([TARGET_TYPE.MINE_FRONT, TARGET_TYPE.MINE_FRONT], Read(DBHelper.GetEnum, TARGET_TYPE.OTHER, "mine, front", "1, FRONT"));
        Assert.Equal(4, DBHelper.GetInt(new object(), 4));
    }

    private static T[] Read<T>(Func<object?, T, T> reader, T fallback, params string[] cells) => [.. cells.Select(cell => reader(cell, fallback))];

    [Fact]
    public void Lists_drop_what_does_not_read_but_enumerations_keep_its_place()
    {
        Assert.Equal(["a", " b", "c"], DBHelper.GetStringList("a, b,,c", null));
        Assert.Equal([1, 3], DBHelper.GetIntList("1,x,3", null));
        Assert.Equal([1, 5], DBHelper.GetFloatList("1,5", null));
        Assert.Equal([RESOURCE_TYPE.GOLD, RESOURCE_TYPE.NONE, RESOURCE_TYPE.TREE], DBHelper.GetEnumList<RESOURCE_TYPE>("gold,x,TREE", null));
        Assert.Empty(DBHelper.GetIntList("", [1]));
        Assert.Equal([[1, 2], [3, 4]], DBHelper.ParserListBrackets<int>("(1,2)(3,4)"));
        Assert.Null(DBHelper.GetIntTwoDList("1,2", []));
    }

    [Fact]
    public void Vectors_and_colours_stand_in_brackets()
    {
        // Only the first bracket counts. An unreadable part is dropped and the next moves up:
        // (x,3) becomes (3, 0).
        Assert.Equal([new(1.5f, 2), new(1.5f, 0), new(3, 0), Vector2.One], Read(DBHelper.GetVector2, Vector2.One, "(1.5,2)(7,7)", "(1.5)", "(x,3)", ""));
        // 256 does not fit a byte and drops out, leaving 255, 0, 255 and a last part of 0.
        Assert.Equal(new Color(1, 0, 1, 0), DBHelper.GetColor("(255,256,0,255)", Color.White));
        Assert.Equal([Vector3.One, new(1, 2, 3), new(4, 0, 0)], DBHelper.GetVector3List("(1,2,3)(4)", [Vector3.One]));
    }
}
