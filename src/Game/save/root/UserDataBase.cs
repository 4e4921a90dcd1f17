namespace Tovrin;

/// <summary>One part of the save: what its root tells it.</summary>
public interface IUserData
{
    void InitData();

    void ClearPrologue();

    void ChangeDay();

    void ChangeWeek();

    void ChangeMonth();

    void OnStart();

    void SetEmptyData();

    void Copy(IUserData? other);

    void EndSeason(FIELD_TYPE fieldType);

    void Import(IUserData? other);

    void Print();
}

public interface IDailyData
{
    void OnNewDay();
}

/// <summary>
/// A part of the save. Its public properties with a public setter are saved, in the order in which they stand; see <see cref="SaveJson"/>.
/// </summary>
public abstract class UserDataBase : IUserData
{
    /// <summary>A brand-new player, before the prologue.</summary>
    public abstract void InitData();

    /// <summary>The real start, once the prologue is over.</summary>
    public virtual void ClearPrologue() { }

    public virtual void ChangeDay() { }

    public virtual void ChangeWeek() { }

    public virtual void ChangeMonth() { }

    public virtual void EndSeason(FIELD_TYPE fieldType) { }

    /// <summary>Repairs and prepares the part after a load. It may run twice, and before there is a map, a party or a screen.</summary>
    public virtual void OnStart() { }

    public virtual void SetEmptyData() { }

    public virtual void Copy(IUserData? other) { }

    public virtual void Import(IUserData? other)
    {
        if (other is null) InitData();
        else Copy(other);
    }

    public virtual void Print() { }
}
