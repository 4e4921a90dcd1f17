namespace Tovrin;

/// <summary>The party in a ring round a fire.</summary>
public sealed class BonfirePreview : Component
{
    private const int SquadSeats = 4, SquadLeaderSeat = 2;

    /// <summary>The ring is seen from the side, so its depth is drawn shorter; those who sit in it keep their height.</summary>
    private static readonly Vector2 Slant = new(0.96f, 0.5f);

    private SceneObject bonfire = null!;
    private SceneObject Ring = null!;

    public FIELD_TYPE FieldType { get; private set; }

    public List<BonfireSeat> Seats { get; set; } = [];

    /// <summary>The boss's place in the squad game.</summary>
    public BonfireSeat MonsterSeats { get; set; } = null!;

    /// <summary>Of the camera, for this ring.</summary>
    public float size { get; private set; } = 2.6f;

    protected override void OnCreated() => Ring.LocalScale = Slant;

    /// <summary>Lays out so many seats, and lets the deck of the mode sit down.</summary>
    public void SetSeat(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute, BOSSHUNT_ATTRIBUTE bosshuntAttribute, int count, EventBonfire? eBonfire)
    {
        FieldType = fieldType;
        (var spread, size) = count switch
        {
            <= 6 => (0.5f, 1.8f),
            <= 8 => (0.6f, 1.9f),
            <= 10 => (0.7f, 2f),
            <= 12 => (0.85f, 2.5f),
            _ => (1, size),
        };
        SetSize();
        var deck = new HeroDeck(fieldType, attribute, bosshuntAttribute, eBonfire);
        LayOut(count, new Vector2(4, 3) * spread, deck.HeroOn);
    }

    public void SetSeat(int index, bool set) => GetSeat(index)?.SetActive(set);

    /// <summary>The squad game: the leader and three whom chance picks, against a boss.</summary>
    public void SetRandomSeat(string strBoss)
    {
        var heroes = HeroRoster.All().ToList();
        LayOut(SquadSeats, new Vector2(3.2f, 2.4f), seat => seat == SquadLeaderSeat && UnitManager.IsValid() && UnitManager.Instance.LeaderHero is { } leader ? leader.Key : heroes.Random()?.Key);
        bonfire.SetActive(false);
        MonsterSeats.CreatePreviewMonster(strBoss);
    }

    /// <summary>The boss goes too, and the fire comes back to his place.</summary>
    public void ClearSeat()
    {
        Seats.ForEach(static seat => seat.ClearUnit());
        MonsterSeats.ClearUnit();
        bonfire.SetActive(true);
    }

    /// <summary>The first free seat among so many, or -1.</summary>
    public int CheckRemainSeat(int max) => Seats.FindIndex(0, Math.Clamp(max, 0, Seats.Count), static seat => seat.IsEmpty());

    public BonfireSeat? GetSeat(int index) => index >= 0 && index < Seats.Count ? Seats[index] : null;

    public Vector2 GetSeatPos(int index) => GetSeat(index)?.Object.LocalPosition ?? Vector2.Zero;

    public void SetSelect(bool select) => Seats.ForEach(seat => seat.SetSelect(select));

    /// <summary>Takes the camera back from a popup that used it meanwhile.</summary>
    public void SetSize() => PreviewStage.Instance.Camera.HalfHeight = size;

    public void SeatChangeAnim() => Seats.ForEach(static seat => seat.ChangePreveUnitAnim());

    private void LayOut(int count, Vector2 radii, Func<int, string?> heroOn)
    {
        for (var i = 0; i < Seats.Count; i++)
        {
            var seat = Seats[i];
            seat.index = i;
            seat.SetActive(i < count);
            if (i >= count)
            {
                seat.ClearUnit();
                continue;
            }
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians((360f / count * i) + 45));
            seat.Object.LocalPosition = radii * new Vector2(cos, sin);
            seat.Object.LocalScale = Vector2.One / Slant;
            seat.SetCenter(bonfire);
            if (heroOn(i) is { } key) seat.CreatePreviewUnit(key);
        }
    }
}
