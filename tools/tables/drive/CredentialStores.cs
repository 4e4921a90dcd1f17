/*
 * Keeps named secrets in the operating system's own store, behind the indexer of ICredentialStore.
 * OfSystem picks the store: Windows is reached through advapi32, macOS and Linux through
 * command-line programs started by Run. In the stores written here, a missing entry reads as an
 * empty string and setting an empty string deletes the entry. Their setters ignore the result of
 * the write and let Confirm read the value back instead.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Tovrin.TableTool;

/// <summary>The credential stores of the three systems.</summary>
public static class CredentialStores
{
    /// <summary>
    /// Part of the name of each entry, so changing it leaves the entries stored so far unfound.
    /// </summary>
    private const string Service = "tovrin-tables";

    /// <summary>
    /// Answers starts a process, so it is asked only after Windows and macOS are ruled out.
    /// </summary>
    public static ICredentialStore OfSystem() =>
        OperatingSystem.IsWindows() ? new CredentialManager() : OperatingSystem.IsMacOS() ? new Keychain() : SecretService.Answers ? new SecretService() : new MemoryStore();

    private static (int Code, string Output, string Error) Run(string program, string input, params string[] arguments)
    {
        // The arguments go over as a list and without a shell, so spaces and quotes in them need
        // no escaping.
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        try
        {
            using var process = Process.Start(start)!;
            process.StandardInput.Write(input);
            // Closing the input tells the program that nothing more comes; one that reads to the
            // end would otherwise wait forever.
            process.StandardInput.Close();
            // Both streams are drained at once. Read one after the other, a program that fills the
            // second pipe would block, and so would this method.
            var (error, output) = (process.StandardError.ReadToEndAsync(), process.StandardOutput.ReadToEnd());
            process.WaitForExit();
            return (process.ExitCode, output.TrimEnd('\n'), error.Result);
        }
        catch (Win32Exception missing)
        {
            // Reached when the program can't be started, for instance because it isn't installed.
            // The message lands in Error, which is how Answers learns that there is no service.
            return (-1, "", missing.Message);
        }
    }

    /// <summary>The stores' own error texts are not passed on: they may repeat what they were given.</summary>
    private static void Confirm(ICredentialStore store, string name, string value)
    {
        // After a deletion value is empty, and the getters return the same for a missing entry, so
        // one comparison covers keeping and forgetting.
        if (store[name] != value) throw new ToolException($"The system's credential store refused to {(value.Length > 0 ? "keep" : "forget")} {name}.");
    }

    private sealed class SecretService : ICredentialStore
    {
        /// <summary>A missing entry is told silently, a missing service with words.</summary>
        public static bool Answers => Ask("lookup", "probe").Error.Length == 0;

        public string this[string name]
        {
            get => Ask("lookup", name).Output;
            set
            {
                // The secret travels through standard input and not as an argument. The attributes
                // service and account must be the same as in Ask, or the entry is not found again.
                _ = value.Length == 0 ? Ask("clear", name) : Run("secret-tool", value, "store", $"--label={Service} {name}", "service", Service, "account", name);
                Confirm(this, name, value);
            }
        }

        private static (int Code, string Output, string Error) Ask(string verb, string name) => Run("secret-tool", "", verb, "service", Service, "account", name);
    }

    private sealed class Keychain : ICredentialStore
    {
        public string this[string name]
        {
            // An exit code other than 0 counts as no entry; Confirm relies on that after a
            // deletion.
            get => Run("security", "", "find-generic-password", "-s", Service, "-a", name, "-w") is (0, var secret, _) ? secret : "";
            set
            {
                // As a line of input, and in hex: other users can read a command line, and a secret may hold any sign.
                _ = value.Length == 0 ? Run("security", "", "delete-generic-password", "-s", Service, "-a", name)
                    : Run("security", $"add-generic-password -U -s {Service} -a {name} -X {Convert.ToHexString(Encoding.UTF8.GetBytes(value))}\n", "-i");
                Confirm(this, name, value);
            }
        }
    }

    private sealed unsafe class CredentialManager : ICredentialStore
    {
        private const int Generic = 1, OnThisMachine = 2;

        public string this[string name]
        {
            get
            {
                if (!CredReadW($"{Service}/{name}", Generic, 0, out var found)) return "";
                // The blob lies in memory that CredFree releases, so it is copied into a string
                // first. Size counts bytes, not characters.
                var secret = found->Size == 0 ? "" : Encoding.UTF8.GetString(found->Blob, found->Size);
                CredFree(found);
                return secret;
            }
            set
            {
                var bytes = Encoding.UTF8.GetBytes(value);
                // Pins the name, and below it the bytes, so that the garbage collector can't move
                // them while Windows reads through the pointers.
                fixed (char* target = $"{Service}/{name}")
                {
                    fixed (byte* blob = bytes)
                    {
                        var entry = new Credential { Type = Generic, Target = target, Size = bytes.Length, Blob = blob, Persist = OnThisMachine };
                        _ = bytes.Length == 0 ? CredDeleteW(target, Generic, 0) : CredWriteW(&entry, 0);
                    }
                }
                Confirm(this, name, value);
            }
        }

        [DllImport("advapi32", CharSet = CharSet.Unicode)]
        private static extern bool CredReadW(string target, int type, int flags, out Credential* credential);

        [DllImport("advapi32")]
        private static extern bool CredWriteW(Credential* credential, int flags);

        [DllImport("advapi32")]
        private static extern bool CredDeleteW(char* target, int type, int flags);

        [DllImport("advapi32")]
        private static extern void CredFree(Credential* credential);

        /// <summary>
        /// Windows reads and writes this memory directly, so the order and width of the fields must
        /// stay as in its CREDENTIALW structure, including those not used here.
        /// </summary>
        [StructLayout(LayoutKind.Sequential)]
        private struct Credential
        {
            public int Flags, Type;
            public char* Target, Comment;
            public long Written;
            public int Size;
            public byte* Blob;
            public int Persist, AttributeCount;
            public nint Attributes, Alias, User;
        }
    }
}
