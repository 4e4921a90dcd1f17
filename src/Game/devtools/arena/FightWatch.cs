namespace Tovrin;

/// <summary>Counts, frame by frame, how well a fight can be followed: who is in the picture, and who hides whom.</summary>
public sealed class FightWatch
{
    /// <summary>The part of the canvas that no button covers.</summary>
    private static readonly Box BetweenButtons = new(90, 250, 540, 900);

    private static readonly Box Picture = new(0, 0, 720, 1280);

    /// <summary>Points spread evenly over a disc of radius 1.</summary>
    private static readonly Vector2[] Probes = [.. Enumerable.Range(0, 40).Select(static i => new Vector2(MathF.Sqrt((i + 0.5f) / 40), 0).Turned(i * 137.5f))];

    private readonly Dictionary<UnitActor, float> _hiddenFor = [];

    public Share HeroesBetweenButtons { get; } = new();

    public Share HeroesInPicture { get; } = new();

    public Share BossInPicture { get; } = new();

    public Share FoesInPicture { get; } = new();

    /// <summary>Of a hero's body, by other figures.</summary>
    public Share Covered { get; } = new();

    /// <summary>By figures and by the effects that are drawn over him.</summary>
    public Share CoveredWithEffects { get; } = new();

    public Share NumbersApart { get; } = new();

    /// <summary>The most seconds for which one hero was more than half covered.</summary>
    public float LongestHidden { get; private set; }

    /// <summary>A drawing is taken for the oval in it.</summary>
    private readonly record struct Oval(Vector2 Middle, Vector2 Half, float Foot)
    {
        public bool Contains(Vector2 point) => ((point - Middle) / Half).LengthSquared() < 1;

        public float PartUnder(List<Oval> others)
        {
            var own = this;
            return Probes.Count(probe => others.Exists(other => other.Foot < own.Foot && other.Contains(own.Middle + (probe * own.Half)))) / (float)Probes.Length;
        }
    }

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
        var foes = heroes.Select(static hero => hero.Target).OfType<UnitActor>().Where(static foe => !foe.IsDead()).Distinct().ToList();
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
        List<Oval> withEffects = [.. figures, .. WorldDrawables.All.OfType<SpriteRenderer>()
            .Where(static picture => picture is { Sprite: not null, DrawLayer: >= DrawLayer.Objects, Tint.A: > 0.5f } && picture.Object.GetAbove<EffectActor>() is not null)
            .Select(OvalOf)];
        foreach (var hero in heroes)
        {
            var own = OvalOf((SpriteBody)hero.Body!);
            var part = own.PartUnder(figures);
            Covered.Add(part);
            CoveredWithEffects.Add(own.PartUnder(withEffects));
            LongestHidden = MathF.Max(LongestHidden, _hiddenFor[hero] = part > 0.5f ? _hiddenFor.GetValueOrDefault(hero) + Clock.Delta : 0);
        }
    }

    private static Oval OvalOf(SpriteBody body)
    {
        var drawing = body.Animator.ClipOf(Animator.Idle)!.Frames[0]!.Size;
        var half = new Vector2(drawing.X / drawing.Y, 1) * body.Height / 2;
        return new Oval(body.Object.Position + new Vector2(0, half.Y), half, body.Actor!.Object.Position.Y);
    }

    /// <summary>Rings and sparks count as if they were solid, so the share errs on the high side.</summary>
    private static Oval OvalOf(SpriteRenderer effect)
    {
        var (sprite, place) = (effect.Sprite!, effect.Object.WorldMatrix);
        var middle = (new Vector2(sprite.OffsetX, -sprite.OffsetY) / sprite.PixelsPerUnit) + (sprite.Size * new Vector2(0.5f, -0.5f));
        var scale = new Vector2(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        var foot = effect.DrawLayer == DrawLayer.Objects ? (effect.Feet ?? effect.Object).Position.Y : float.MinValue;
        return new Oval(Vector2.Transform(middle, place), sprite.Size * scale / 2, foot);
    }
}
