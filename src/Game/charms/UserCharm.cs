namespace Tovrin;

public sealed partial class UserCharm : UserDataBase;
