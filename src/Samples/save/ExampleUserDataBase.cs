namespace Tovrin;

/// <summary>For a part that brings data of older versions up to date.</summary>
public interface IUserDataVersion
{
    void OnVersionProcess(int version);
}

/// <summary>A part of the example save. It is told of days, seasons and imports as the game's parts are.</summary>
public abstract class ExampleUserDataBase : UserDataBase
{
    public abstract override void Copy(IUserData? other);

    protected static T As<T>(IUserData? other) where T : ExampleUserDataBase =>
        other as T ?? throw new ArgumentException($"{other?.GetType().Name ?? "Nothing"} is no {typeof(T).Name}", nameof(other));
}
