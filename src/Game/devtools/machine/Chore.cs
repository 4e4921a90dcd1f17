namespace Tovrin;

/// <summary>
/// Something that a player does when it is due: one class in <c>chores/</c> for each feature, found by itself. Like the machine player
/// it may look at anything, but presses only what is visible, calls no method that changes the game, and sets no value.
/// </summary>
public abstract partial class Chore
{
    private MachinePlayer _player = null!;

    /// <summary>Asked in the field while nothing is open and the player steers: a red dot, a ticket, a new button.</summary>
    public abstract bool IsDue { get; }

    /// <summary>Seconds until it is asked again. Each visit begins afresh.</summary>
    public virtual double Rest => 1800;

    /// <summary>Of those that are due the lowest comes first.</summary>
    public virtual ChoreOrder Order => ChoreOrder.Spend;

    /// <summary>It pays at the till, which the reference player never does: only a trial that names it runs it.</summary>
    public virtual bool Pays => false;

    public string Name => GetType().Name;

    internal static IEnumerable<Type> Kinds => typeof(Chore).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Chore)) && !type.IsAbstract);

    protected static User User => UserDataManager.User;

    protected bool HasSeen(Type popup) => _player.Diary.Firsts.ContainsKey(Sights.Popup(popup));

    protected int Defeats => _player.Diary.Defeats;

    /// <summary>What a player presses, from the HUD on. Whatever is left open afterwards is closed.</summary>
    protected abstract Task Do();

    /// <summary>
    /// For a popup that opens by itself and wants more than being closed, such as a gift: one move in it, asked again while it stays.
    /// Null leaves it to the others.
    /// </summary>
    protected internal virtual Task? Answer(BaseUISubState popup) => null;

    internal static List<Chore> AllOf(MachinePlayer player)
    {
        var chores = Kinds.Select(static type => (Chore)Activator.CreateInstance(type)!)
            .OrderBy(static chore => chore.Order).ThenBy(static chore => chore.Name, StringComparer.Ordinal).ToList();
        foreach (var chore in chores) chore._player = player;
        return chores;
    }

    /// <returns>What it could not do, or null.</returns>
    internal async Task<string?> Run()
    {
        _own.Clear();
        try
        {
            await Do();
            await CloseAll();
            return null;
        }
        catch (StuckException stuck)
        {
            return stuck.Message;
        }
    }

    private sealed class StuckException(string message) : Exception(message);
}
