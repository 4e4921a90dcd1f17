namespace Tovrin;

/// <summary>A command of the game server. Those below are names for a game to fill.</summary>
public abstract class ExamplePacketGame : ExamplePacketCommand;

public class PacketGame_Login : ExamplePacketGame;
public class PacketGame_GetFiles : ExamplePacketGame;
public class PacketGame_DownloadFiles : ExamplePacketGame;
public class PacketGame_SetFilesToUpload : ExamplePacketGame;
public class PacketGame_GetUserInventory : ExamplePacketGame;
public class PacketGame_SetVirtualCurrency : ExamplePacketGame;
public class PacketGame_Error : ExamplePacketGame;
public class PacketGame_GetUserData : ExamplePacketGame;
public class PacketGame_UpdateUserData : ExamplePacketGame;
public class PacketGame_PurchaseItem : ExamplePacketGame;
