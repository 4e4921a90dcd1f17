/*
 * Keeps the head of the screen in step with what the run picks up: dust, charm and coins. A find
 * first flies from its place in the world to its counter, and only on arrival does AddGold or
 * AddResource raise the number. The counters here therefore lag behind the run's own count in
 * RuinsSystem and serve the display alone. OnEnter sets them to zero, and OnRenewal redraws
 * everything from them.
 */
namespace Tovrin;

/// <summary>The head of the screen in the Attic: what was found so far, and the coins that lead to the hoard.</summary>
public sealed class UIRuinsTop : ModeTop
{
    private const float SparkSeconds = 0.75f;

    private Label RuinsText = null!;
    private Label CharmText = null!;
    private Label RateText = null!;
    private List<Picture> GoldImgs = [];

    private int _dropRuins;
    private int _dropCharm;
    private int _dropGold;

    /// <summary>None outside the Attic.</summary>
    public static UIRuinsTop? Shown => DungeonManager.RuinsSystem is null ? null : UIWorldMainView.Current?.Top<UIRuinsTop>();

    public override FIELD_TYPE Field => FIELD_TYPE.RUINS;

    public override void OnEnter()
    {
        (_dropRuins, _dropCharm, _dropGold) = (0, 0, 0);
        OnRenewal();
    }

    public override void OnRenewal()
    {
        (RuinsText.Text, CharmText.Text) = (UtilDunmere.IntToCommaString(_dropRuins), UtilDunmere.IntToCommaString(_dropCharm));
        RateText.Text = $"×{DungeonManager.RuinsSystem?.MapCnt ?? 1}";
        // With two coins, slots 0 and 1 are white and the others a faded black.
        foreach (var (slot, coin) in GoldImgs.Index()) coin.Tint = slot < _dropGold ? Color.White : Color.Black.Faded(0.5f);
    }

    /// <param name="place">In the world, where it was picked up.</param>
    public void FlyGold(int slot, Vector2 place) => Fly(RuinsSystem.Token, 1, place, GoldImgs[Math.Min(slot, GoldImgs.Count - 1)].Object, AddGold);

    public void FlyResource(RESOURCE_TYPE type, int amount, Vector2 place) =>
        Fly(type.ToString(), amount, place, (type == RESOURCE_TYPE.CHARM ? CharmText : RuinsText).Object, () => AddResource(type, amount));

    public void AddGold()
    {
        // Before it is raised, the count is the index of the slot that this coin lights. Coins
        // beyond the last picture bring no sparks.
        if (_dropGold < GoldImgs.Count && PoolManager.EffectPool.Spawn<Particles>("Fx_RuinsTop", GoldImgs[_dropGold].Object) is { } sparks)
            UtilDunmere.WaitSecond(() => PoolManager.EffectPool.Despawn(sparks), SparkSeconds);
        SoundManager.OnPlay("SOUND_ETC_0011");
        // Tested for equality, so the sound and the toast come once, with the coin that fills the
        // count, and not again with later ones.
        if (++_dropGold == RuinsSystem.GoldCount)
        {
            SoundManager.OnPlay("SOUND_ETC_0007");
            UIManager.ShowToast($"<color=#F7BB04>{UtilDunmere.Localize("LocalizeUIRuins000003")}</color>", isGood: true);
        }
        OnRenewal();
    }

    /// <summary>
    /// Only CHARM and RUINS have a counter; another type plays the sound and changes no number.
    /// </summary>
    public void AddResource(RESOURCE_TYPE type, int amount)
    {
        SoundManager.OnPlay("SOUND_ETC_0013");
        if (type == RESOURCE_TYPE.CHARM) _dropCharm += amount;
        else if (type == RESOURCE_TYPE.RUINS) _dropRuins += amount;
        OnRenewal();
    }

    /// <summary>
    /// The place is turned from world into canvas coordinates, since the counter it flies to is
    /// part of the screen.
    /// </summary>
    private static void Fly(string key, int amount, Vector2 place, SceneObject counter, Action onArrival) =>
        UIManager.Instance.ShowSequence(new SequenceData(key, 1, amount, UIManager.ToCanvas(place), counter), SEQUENCE_TYPE.STRAIGHT, _ => onArrival());
}
