namespace Tovrin;

/// <summary>A command of the entry server. Those below are names for a game to fill.</summary>
public abstract class ExamplePacketEntry : ExamplePacketCommand;

public class Entry_Login : ExamplePacketEntry;
public class PacketEntry_GetFiles : ExamplePacketEntry;
public class PacketEntry_DownloadFiles : ExamplePacketEntry;
public class PacketEntry_SetFilesToUpload : ExamplePacketEntry;
public class PacketEntry_GetUserInventory : ExamplePacketEntry;
public class PacketEntry_SetVirtualCurrency : ExamplePacketEntry;
public class PacketEntry_Error : ExamplePacketEntry;
