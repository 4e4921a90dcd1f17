namespace Tovrin;

public sealed partial class UserAbyss : UserDataBase;
