/*
 * Decides MustReplace once, at construction: version 44 alone suffices, while version 3 also needs
 * both users to qualify.
 */
namespace Tovrin;

internal sealed class SaveMigration(int version, UserDatas copy, UserDatas local)
{
    public bool MustReplace { get; } = version == 44 || (version == 3 && copy.user is { Level: >= 29, dfBtn: true } && !local.user.dfBtn);

    public void ApplyToLocal(UserDatas game) { }

    public void ApplyToCopy(UserDatas game) { }
}
