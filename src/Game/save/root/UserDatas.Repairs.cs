namespace Tovrin;

public partial class UserDatas
{
    private void Repair() => user.UpdateLevelStat();
}
