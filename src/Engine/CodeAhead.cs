using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;

namespace Tovrin.Engine;

/// <summary>
/// The first call of a method costs more than all others: its code is looked up or compiled, and the classes that it names are loaded.
/// A thread of its own does that for a whole library, so that no popup's first opening has to. Nothing waits for it.
/// </summary>
public static unsafe class CodeAhead
{
    /// <summary>Classes or methods of other libraries with type arguments of their own.</summary>
    private const int MemberReference = 0x0A000000, MethodSpecification = 0x2B000000;

    public static void Prepare(params Assembly[] libraries) =>
        new Thread(() => Array.ForEach(libraries, Prepare)) { IsBackground = true, Name = "Code", Priority = ThreadPriority.BelowNormal }.Start();

    private static void Prepare(Assembly library)
    {
        if (!IsCompiled(library) || !library.TryGetRawMetadata(out var start, out var length)) return;
        var (metadata, module) = (new MetadataReader(start, length), library.ManifestModule.ModuleHandle);
        foreach (var handle in metadata.TypeDefinitions)
        {
            var type = metadata.GetTypeDefinition(handle);
            if (type.GetGenericParameters().Count > 0) continue;
            foreach (var method in type.GetMethods())
                if (metadata.GetMethodDefinition(method) is { RelativeVirtualAddress: > 0 } code && code.GetGenericParameters().Count == 0) Prepare(module, MetadataTokens.GetToken(method));
        }
        for (var i = 1; i <= metadata.GetTableRowCount(TableIndex.MethodSpec); i++)
            if (IsClosed(metadata, metadata.GetMethodSpecification(MetadataTokens.MethodSpecificationHandle(i)).Signature)) Prepare(module, MethodSpecification + i);
        for (var i = 1; i <= metadata.GetTableRowCount(TableIndex.MemberRef); i++)
            if (metadata.GetMemberReference(MetadataTokens.MemberReferenceHandle(i)) is { Parent.Kind: HandleKind.TypeSpecification } member && member.GetKind() == MemberReferenceKind.Method
                && IsClosed(metadata, metadata.GetTypeSpecification((TypeSpecificationHandle)member.Parent).Signature)) Prepare(module, MemberReference + i);
    }

    /// <summary>It names no type parameter (0x13 or 0x1E) of the place where it is used. Some that don't either are taken for such.</summary>
    private static bool IsClosed(MetadataReader metadata, BlobHandle signature) => !metadata.GetBlobBytes(signature).AsSpan().ContainsAny((byte)0x13, (byte)0x1E);

    private static void Prepare(ModuleHandle module, int token)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(token));
        }
        catch (Exception error) when (error is ArgumentException or BadImageFormatException or TypeLoadException or MissingMethodException or NotSupportedException)
        {
            // It has no code of its own, or isn't used on this system.
        }
    }

    /// <summary>Ahead of time, as a package is. Otherwise it would be a long work for little.</summary>
    private static bool IsCompiled(Assembly library)
    {
        if (library.Location.Length == 0) return false;
        using var file = new PEReader(File.OpenRead(library.Location));
        return file.PEHeaders.CorHeader?.ManagedNativeHeaderDirectory.Size > 0;
    }
}
