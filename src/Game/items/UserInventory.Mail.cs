namespace Tovrin;

/// <summary>What the player carries.</summary>
public partial class UserInventory
{
    /// <summary>The mailbox.</summary>
    public List<MailData> MailDatas { get; set; } = [];

    /// <summary>
    /// Mails of the server that came with a save whose end is unknown: they lie in the mailbox, and the next mail check only deletes them there.
    /// </summary>
    public List<string> TakenMessageIds { get; set; } = [];
}
