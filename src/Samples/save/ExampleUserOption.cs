/*
 * Keeps two sound switches, both on by default; Copy throws on null or another kind of part before
 * changing either.
 */
namespace Tovrin;

/// <summary>The sound switches.</summary>
public class ExampleUserOption : ExampleUserDataBase
{
    public bool isBGM;
    public bool isSFX;

    public override void InitData() => isBGM = isSFX = true;

    public override void Copy(IUserData? other)
    {
        var from = As<ExampleUserOption>(other);
        (isBGM, isSFX) = (from.isBGM, from.isSFX);
    }
}
