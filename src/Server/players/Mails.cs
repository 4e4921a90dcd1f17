/*
 * Stores a mail as JSON under a new random id, by which a save later deletes it.
 */
using Tovrin.Protocol;

namespace Tovrin.Server;

internal static class Mails
{
    public static string Send(Session data, string account, MailMessage mail)
    {
        var id = Secrets.New(9);
        data.Run("INSERT INTO messages (account, id, mail) VALUES (?1, ?2, ?3)", account, id, Wire.Write(mail));
        return id;
    }
}
