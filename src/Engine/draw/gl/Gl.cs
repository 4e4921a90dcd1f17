/*
 * Looks up native OpenGL functions by name and calls them through raw pointers, while Raylib's own
 * layer creates the textures. The constructor gets a finder that suits the operating system and
 * keeps four entry points, which the methods use from then on. Creating a texture tells success
 * from failure by OpenGL's error flag. Copying and reading bind framebuffers, and leave the window
 * bound instead of what was bound before. Only the created bytes are counted here; the other two
 * totals are kept by callers.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The few graphics calls that Raylib does not offer, and what textures take.</summary>
internal sealed unsafe class Gl
{
    private const uint ReadTarget = 0x8CA8;
    private const uint DrawTarget = 0x8CA9;
    private const uint ColorBit = 0x4000;
    private const int Nearest = 0x2600;
    private const int Linear = 0x2601;
    private const int ClampToEdge = 0x812F;

    /// <summary>More can't be waiting: there is one for each kind.</summary>
    private const int MostErrors = 16;

    /// <summary>
    /// These types must match the native functions argument for argument, since the casts in the
    /// constructor are unchecked.
    /// </summary>
    private readonly delegate* unmanaged<uint> _error;
    private readonly delegate* unmanaged<uint, uint, void> _bindTarget;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> _copyPixels;
    private readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> _readPixels;

    /// <summary>Needs the window's context.</summary>
    public Gl()
    {
        var find = Finder();
        _error = (delegate* unmanaged<uint>)find("glGetError");
        _bindTarget = (delegate* unmanaged<uint, uint, void>)find("glBindFramebuffer");
        _copyPixels = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)find("glBlitFramebuffer");
        _readPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)find("glReadPixels");
    }

    /// <summary>Of all that there are now.</summary>
    public long TextureBytes { get; set; }

    /// <summary>Since the window was opened.</summary>
    public long CreatedBytes { get; private set; }

    public long WrittenBytes { get; set; }

    /// <returns>0 if the card refuses one of this size.</returns>
    public uint CreateTexture(int width, int height)
    {
        // The bound ends the loop even if the call keeps reporting errors.
        for (var i = 0; i < MostErrors && _error() != 0; i++) { } // what went wrong earlier says nothing about it
        var id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        if (_error() != 0)
        {
            // The id exists even when its storage was refused, so it has to be released.
            Rlgl.UnloadTexture(id);
            return 0;
        }
        foreach (var filter in (int[])[0x2800, 0x2801]) Rlgl.TextureParameters(id, filter, Linear);
        foreach (var edge in (int[])[0x2802, 0x2803]) Rlgl.TextureParameters(id, edge, ClampToEdge);
        // 4L makes the product a long: 32768 by 32768 gives 4,294,967,296 bytes, more than an int
        // holds.
        CreatedBytes += 4L * width * height;
        return id;
    }

    /// <summary>Copies and scales; 0 is the window. Both rectangles count from the lower left.</summary>
    public void Copy(uint from, Box source, uint to, Box area)
    {
        // At equal size, pixels are taken over exactly; 100 by 50 into 200 by 100 is blended
        // instead.
        var isScaled = source.Width != area.Width || source.Height != area.Height;
        _bindTarget(ReadTarget, from);
        _bindTarget(DrawTarget, to);
        // The call wants two opposite corners of each rectangle, not a corner and a size.
        _copyPixels((int)source.X, (int)source.Y, (int)source.Right, (int)source.Bottom,
            (int)area.X, (int)area.Y, (int)area.Right, (int)area.Bottom, ColorBit, (uint)(isScaled ? Linear : Nearest));
        _bindTarget(ReadTarget, 0);
        _bindTarget(DrawTarget, 0);
    }

    /// <summary>The window's pixels, from the lower row up.</summary>
    public void Read(int x, int y, int width, int height, void* pixels)
    {
        _bindTarget(ReadTarget, 0);
        _readPixels(x, y, width, height, 0x1908, 0x1401, pixels);
    }

    private static Func<string, nint> Finder()
    {
        if (OperatingSystem.IsWindows())
        {
            var library = NativeLibrary.Load("opengl32.dll");
            var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress");
            // Windows answers with -1 to 3 when it has no address, also for old functions such as
            // glGetError, which the library itself exports.
            return name => Ask(ask, name) is var found && found is < -1 or > 3 ? found : NativeLibrary.GetExport(library, name);
        }
        if (OperatingSystem.IsMacOS())
        {
            var library = NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL");
            return name => NativeLibrary.GetExport(library, name);
        }
        else
        {
            var library = NativeLibrary.Load("libGL.so.1");
            var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "glXGetProcAddressARB");
            return name => Ask(ask, name) is var found && found != 0 ? found
                : throw new NotSupportedException($"The graphics driver has no {name}: it must know OpenGL 3.3");
        }
    }

    private static nint Ask(delegate* unmanaged<byte*, nint> ask, string name)
    {
        // The added zero ends the string for native code, and the array stays pinned during the
        // call.
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + "\0")) return ask(text);
    }
}
