namespace Tovrin;

public sealed partial class UserEvent : UserDataBase;
