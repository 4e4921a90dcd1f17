namespace Tovrin;

/// <summary>Counts, frame by frame, how well a fight can be followed: who is in the picture, and who hides whom.</summary>
public sealed class FightWatch
{
    /// <summary>The part of the canvas that no button covers.</summary>
    private static readonly Box BetweenButtons = new(90, 250, 540, 900);

    private static readonly Box Picture = new(0, 0, 720, 1280);

    /// <summary>Points spread evenly over a disc of radius 1. A figure is taken for the oval in its drawing.</summary>
    private static readonly Vector2[] Probes = [.. Enumerable.Range(0, 40).Select(static i => new Vector2(MathF.Sqrt((i + 0.5f) / 40), 0).Turned(i * 137.5f))];

    private readonly Dictionary<UnitActor, float> _hiddenFor = [];

    public Share HeroesBetweenButtons { get; } = new();

    public Share HeroesInPicture { get; } = new();

    public Share BossInPicture { get; } = new();

    public Share FoesInPicture { get; } = new();

    /// <summary>Of a hero's body, by other figures.</summary>
    public Share Covered { get; } = new();

    public Share NumbersApart { get; } = new();

    /// <summary>The most seconds for which one hero was more than half covered.</summary>
    public float LongestHidden { get; private set; }

    public sealed class Share
    {
        private float _sum;

        public int Count { get; private set; }

        public float Value => _sum / Math.Max(Count, 1);

        public void Add(bool holds) => Add(holds ? 1 : 0);

        public void Add(float part) => (_sum, Count) = (_sum + part, Count + 1);

        public override string ToString() => Count == 0 ? "-" : $"{Value * 100:0}%";
    }

    /// <summary>Looks at this frame, if a hero has a foe in it and nobody steers.</summary>
    public void Look()
    {
        var heroes = HeroManager.Instance.HeroUnits;
        var foes = heroes.Select(static hero => hero.Target).OfType<UnitActor>().Distinct().ToList();
        if (foes.Count == 0 || HeroManager.Instance.IsSteered)
        {
            _hiddenFor.Clear();
            return;
        }
        HeroesBetweenButtons.Add(heroes.TrueForAll(static hero => IsIn(BetweenButtons, hero)));
        HeroesInPicture.Add(heroes.TrueForAll(static hero => IsIn(Picture, hero)));
        foreach (var foe in foes) (foe.UnitData.EliteType == ELITE_TYPE.BOSS ? BossInPicture : FoesInPicture).Add(IsIn(Picture, foe));
        var numbers = WorldUINumText.All;
        NumbersApart.Add(!numbers.Any(one => numbers.Any(other => other != one && WorldUINumText.Touch(one.Room, other.Room))));
        LookAtCover(heroes);
    }

    private static bool IsIn(Box part, UnitActor unit) => part.Contains(WorldCamera.Main!.ToCanvas(unit.Body!.Heart));

    private void LookAtCover(List<UnitActor> heroes)
    {
        // Giants pale while they hide somebody.
        var figures = WorldDrawables.All.OfType<SpriteRenderer>().Select(static picture => picture.Object.GetAbove<SpriteBody>()).OfType<SpriteBody>().Distinct()
            .Where(static body => !body.Picture.GivesWay && body.Actor?.IsDead() == false).Select(OvalOf).ToList();
        foreach (var hero in heroes)
        {
            var own = OvalOf((SpriteBody)hero.Body!);
            var before = figures.FindAll(other => other.Foot < own.Foot);
            var part = Probes.Count(probe => before.Exists(other => ((own.Middle + (probe * own.Half) - other.Middle) / other.Half).LengthSquared() < 1))
                / (float)Probes.Length;
            Covered.Add(part);
            LongestHidden = MathF.Max(LongestHidden, _hiddenFor[hero] = part > 0.5f ? _hiddenFor.GetValueOrDefault(hero) + Clock.Delta : 0);
        }
    }

    private static (Vector2 Middle, Vector2 Half, float Foot) OvalOf(SpriteBody body)
    {
        var drawing = body.Animator.ClipOf(Animator.Idle)!.Frames[0]!.Size;
        var half = new Vector2(drawing.X / drawing.Y, 1) * body.Height / 2;
        return (body.Object.Position + new Vector2(0, half.Y), half, body.Actor!.Object.Position.Y);
    }
}
