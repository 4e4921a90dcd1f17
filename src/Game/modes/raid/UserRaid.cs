namespace Tovrin;

public sealed partial class UserRaid : UserDataBase;
