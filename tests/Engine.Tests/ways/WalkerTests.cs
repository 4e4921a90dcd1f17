/*
 * Checks how walkers find their way on a WalkGrid and keep apart from one another. Most tests
 * block or cover cells, hand the grid to Ways.Add, where the walkers find it, then run steps and
 * look at where the walkers are. Cell turns grid coordinates into places in the picture, so a test
 * can name the cells it means. Speeds are per second, and 60 steps make a second.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public class WalkerTests : EngineTest
{
    /// <summary>
    /// Cells lie slantwise in the picture: (1, -10) becomes (11, -4.5). Back again, x is X / 2 + Y
    /// and y is Y - X / 2. A cell is a diamond 2 wide and 1 high, and the grid's y runs from 0
    /// downwards.
    /// </summary>
    private static Vector2 Cell(float x, float y) => new(x - y, (x + y) / 2);

    private static WalkGrid Room()
    {
        // 12 × 12 cells, a wall across the middle with its gap at the far end.
        var grid = new WalkGrid(12, 12);
        for (var x = 0; x < 11; x++) grid.SetCell(x, -6, blocked: true);
        Ways.Add(grid);
        return grid;
    }

    private static Walker Walker(Vector2 place) => new SceneObject("walker") { LocalPosition = place }.Add<Walker>();

    [Fact]
    public void Places_and_cells_agree()
    {
        var grid = new WalkGrid(12, 12);
        grid.SetCell(3, -4, blocked: true);
        Assert.False(grid.IsFree(Cell(3, -4)));
        // Whole numbers are the middles of cells, so (3.4, -3.6) still belongs to the blocked (3,
        // -4), while 3.6 is already in column 4.
        Assert.False(grid.IsFree(Cell(3.4f, -3.6f)));
        Assert.True(grid.IsFree(Cell(3.6f, -4)));
        Assert.True(grid.IsFree(Cell(3, -3)));
        Assert.False(grid.IsFree(Cell(-1, 0)));
        Assert.False(grid.IsFree(Cell(0, 1)));
    }

    [Fact]
    public void It_is_not_steered_between_two_cells_that_touch_at_a_corner()
    {
        var grid = new WalkGrid(12, 12);
        grid.SetCell(4, -3, blocked: true);
        grid.SetCell(3, -4, blocked: true);
        Ways.Add(grid);
        // The two places lie 0.2 apart, on both sides of the corner (3.5, -3.5) where the free
        // cells (3, -3) and (4, -4) meet.
        var (before, behind) = (Cell(3.45f, -3.45f), Cell(3.55f, -3.55f));
        var walker = Walker(before);
        walker.Slide(behind - before);
        Assert.False(Vector2.Distance(walker.Object.Position, behind) < 0.05f);
        Assert.False(grid.IsStraight(Cell(3.1f, -3.1f), Cell(4, -4)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_who_has_got_into_a_wall_is_not_pushed_deeper(bool walks)
    {
        var grid = Room();
        // The wall's cells reach from -6.5 to -5.5, so walled stands 0.2 inside its edge, and
        // other, on the free side, presses him further in.
        var (walled, other) = (Walker(Cell(4, -5.7f)), Walker(Cell(4, -5.2f)));
        (walled.Speed, other.Speed) = (0.2f, 0);
        if (walks) walled.GoTo(Cell(4, -2));
        Assert.True(Frame.Run(2, () => grid.IsFree(walled.Object.Position)));
        // Being free isn't enough: he could have come out on the far side, from where this line
        // would cross the wall.
        Assert.True(grid.IsStraight(walled.Object.Position, Cell(4, -3)));
    }

    [Fact]
    public void One_with_his_back_to_a_wall_gives_way_along_it()
    {
        Room();
        // Whoever presses him stands his ground, a little to the side of straight into the wall.
        var (walled, other) = (Walker(Cell(4, -5.45f)), Walker(Cell(4.1f, -5.2f)));
        other.Speed = 0;
        Steps(60);
        Assert.True(Vector2.Distance(walled.Object.Position, other.Object.Position) > 0.8f);
    }

    [Fact]
    public void Two_abreast_do_not_wedge_each_other_in_a_lane()
    {
        // Across the picture a wall is a row of teeth; each of the two stands between two of them.
        var grid = new WalkGrid(24, 24);
        // The teeth have their tips at Y 0.5 and -0.5, which leaves a lane 1 wide, while two
        // walkers of radius 0.5 side by side need 2.
        for (var x = 9; x <= 13; x++)
        {
            grid.SetCell(x, -x + 2, blocked: true);
            grid.SetCell(x, -x - 2, blocked: true);
        }
        Ways.Add(grid);
        Walker[] both = [Walker(new(21, 0.9f)), Walker(new(21, -0.9f))];
        foreach (var walker in both) (walker.Radius, walker.Speed) = (0.5f, 3);
        Assert.True(Frame.Run(20, () =>
        {
            foreach (var walker in both) walker.GoTo(new(34, 0));
            return both.All(walker => walker.Object.Position.X > 30);
        }));
    }

    [Fact]
    public void It_walks_round_a_wall_and_never_through()
    {
        var grid = Room();
        var walker = Walker(Cell(1, -2));
        walker.GoTo(Cell(1, -10));
        var longest = 0f;
        for (var i = 0; i < 3000 && (i < 5 || walker.IsWalking); i++)
        {
            Steps(1);
            Assert.True(grid.IsFree(walker.Object.Position));
            longest = MathF.Max(longest, walker.Object.Position.X);
        }
        Assert.True(Vector2.Distance(walker.Object.Position, Cell(1, -10)) < 0.2f);
        // The gap in column 11 begins at X 16, while start and goal lie at 3 and 11, so only the
        // way through the gap gets this far.
        Assert.True(longest > 16);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_way_past_a_block_or_a_cover_leads_round_its_corners(bool isCover)
    {
        // Among all these ways are some that cut each of the four corners by less than the grid can tell.
        static bool IsInside(Vector2 place) => MathF.Abs(place.X - 11) + (2 * MathF.Abs(place.Y)) < 2;
        var grid = new WalkGrid(12, 12) { IsCovered = isCover ? IsInside : null };
        foreach (var (x, y) in new[] { (5, -5), (6, -5), (5, -6), (6, -6) }) grid.SetCell(x, y, blocked: !isCover);
        Ways.Add(grid);
        var middle = Cell(5.5f, -5.5f);
        var (dice, walkers) = (new Random(1), new List<(Walker Walker, Vector2 Goal)>());
        // Gives a point on an ellipse through the block's four corners, widened by a factor of 1
        // to 3.5 for starts and 1 to 1.7 for goals. Only rounding can put such a point inside.
        Vector2 Near(float most) => middle + (new Vector2(2, 1) * Vector2.UnitX.Turned(dice.NextSingle() * 360) * (1 + (dice.NextSingle() * most)));
        while (walkers.Count < 8000)
        {
            var (start, goal) = (Near(2.5f), Near(0.7f));
            if (IsInside(start) || IsInside(goal)) continue;
            var walker = Walker(start);
            (walker.Radius, walker.Speed, walker.KeepsOffCover) = (0, 2 + (dice.NextSingle() * 4), true);
            walkers.Add((walker, goal));
        }
        foreach (var (walker, goal) in walkers) walker.GoTo(goal);
        Steps(600);
        Assert.Equal(0, walkers.Count(entry => Vector2.Distance(entry.Walker.Object.Position, entry.Goal) > 0.2f));
    }

    [Fact]
    public void Whose_goal_lies_under_a_cover_stands_still_before_it()
    {
        // Y + X / 2 is the cell's x, so the cover begins at 5.5 and hides the goal at 9, while the
        // walkers start at 3.
        Ways.Add(new WalkGrid(12, 12) { IsCovered = static place => place.Y + (place.X / 2) >= 5.5f });
        var walkers = Enumerable.Range(2, 8).Select(row => Walker(Cell(3, -row))).ToList();
        foreach (var walker in walkers) (walker.Radius, walker.Speed, walker.KeepsOffCover) = (0, 4, true);
        var moved = 0f;
        for (var i = 0; i < 400; i++)
        {
            // As heroes do.
            foreach (var walker in walkers) walker.GoTo(Cell(9, -6));
            Steps(1);
            // The first 200 steps are for walking up; after that even a small trembling adds up
            // over the 8 walkers.
            if (i >= 200) moved += walkers.Sum(static walker => walker.Velocity.Length()) * Clock.PhysicsSeconds;
        }
        Assert.InRange(moved, 0, 1);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1e-7f)]
    public void Whoever_is_frozen_before_a_wall_holds_up_only_himself(float speed)
    {
        var grid = Room();
        var walker = Walker(Cell(9, -2));
        walker.GoTo(Cell(9, -10));
        Steps(10);
        grid.SetCell(9, -2, blocked: true);
        // 1e-7 is above zero, but one step of it is far less than a float can tell at X near 11,
        // so he can't get on with it either.
        walker.Speed = speed;
        Steps(30);
        Assert.True(Vector2.Distance(walker.Object.Position, Cell(9, -2)) < 1);
    }

    [Fact]
    public void A_goal_that_cannot_be_reached_is_approached_and_a_new_wall_is_noticed()
    {
        var grid = Room();
        var walker = Walker(Cell(9, -2));
        walker.GoTo(Cell(9, -10));
        Steps(10);
        grid.SetCell(11, -6, blocked: true);
        Steps(1500);
        Assert.False(walker.IsWalking);
        Assert.True(Vector2.Distance(walker.Object.Position, Cell(9, -5)) < 1.5f);
    }

    [Fact]
    public void Those_who_stand_on_one_spot_part()
    {
        Room();
        // On one spot there is no direction from one to another along which they could part.
        var all = Enumerable.Range(0, 5).Select(_ => Walker(Cell(5, -3))).ToArray();
        Steps(300);
        foreach (var a in all)
            foreach (var b in all)
                if (a != b) Assert.True(Vector2.Distance(a.Object.Position, b.Object.Position) > 0.4f);
    }
}
