using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The few graphics calls that Raylib does not offer: stacks of texture pages, and copies between pictures.</summary>
internal sealed unsafe class Gl
{
    public const uint PageStack = 0x8C1A;
    public const uint Texture = 0x0DE1;
    private const uint Rgba = 0x1908;
    private const uint Rgba8 = 0x8058;
    private const uint Bytes = 0x1401;
    private const uint ReadTarget = 0x8CA8;
    private const uint DrawTarget = 0x8CA9;
    private const uint ColorPart = 0x8CE0;
    private const uint ColorBit = 0x4000;
    private const int Nearest = 0x2600;
    private const int Linear = 0x2601;
    private const int ClampToEdge = 0x812F;

    private readonly delegate* unmanaged<int, uint*, void> _genTextures;
    private readonly delegate* unmanaged<int, uint*, void> _deleteTextures;
    private readonly delegate* unmanaged<uint, uint, void> _bindTexture;
    private readonly delegate* unmanaged<uint, uint, int, void> _texParameter;
    private readonly delegate* unmanaged<uint, int, int, int, int, int, int, uint, uint, void*, void> _texImage3D;
    private readonly delegate* unmanaged<uint, int, uint, int, int, int, void> _texStorage3D;
    private readonly delegate* unmanaged<void> _finish;
    private readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, uint, uint, void*, void> _texSubImage3D;
    private readonly delegate* unmanaged<uint, int, void> _pixelStore;
    private readonly delegate* unmanaged<uint, uint, uint, int, int, void> _targetLayer;
    private readonly delegate* unmanaged<uint, uint, void> _bindTarget;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> _copyPixels;
    private readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> _readPixels;

    /// <summary>Needs the window's context.</summary>
    public Gl()
    {
        var find = Finder();
        _genTextures = (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
        _deleteTextures = (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
        _bindTexture = (delegate* unmanaged<uint, uint, void>)find("glBindTexture");
        _texParameter = (delegate* unmanaged<uint, uint, int, void>)find("glTexParameteri");
        _texImage3D = (delegate* unmanaged<uint, int, int, int, int, int, int, uint, uint, void*, void>)find("glTexImage3D");
        _texSubImage3D = (delegate* unmanaged<uint, int, int, int, int, int, int, int, uint, uint, void*, void>)find("glTexSubImage3D");
        if (KnowsStorage(find)) _texStorage3D = (delegate* unmanaged<uint, int, uint, int, int, int, void>)find("glTexStorage3D");
        _finish = (delegate* unmanaged<void>)find("glFinish");
        _pixelStore = (delegate* unmanaged<uint, int, void>)find("glPixelStorei");
        _targetLayer = (delegate* unmanaged<uint, uint, uint, int, int, void>)find("glFramebufferTextureLayer");
        _bindTarget = (delegate* unmanaged<uint, uint, void>)find("glBindFramebuffer");
        _copyPixels = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)find("glBlitFramebuffer");
        _readPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)find("glReadPixels");
    }

    public long TextureBytes { get; set; }

    /// <summary>Since the window was opened.</summary>
    public long CreatedBytes { get; private set; }

    public long WrittenBytes { get; private set; }

    public uint CreatePages(int width, int height, int count)
    {
        uint id;
        CreatedBytes += 4L * width * height * count;
        _genTextures(1, &id);
        _bindTexture(PageStack, id);
        _texImage3D(PageStack, 0, (int)Rgba8, width, height, count, 0, Rgba, Bytes, null);
        SetEdges();
        return id;
    }

    /// <summary>Whether another thread can create pages while this one goes on drawing.</summary>
    public bool CanCreateAside => _texStorage3D is not null;

    /// <summary>For another thread with a <see cref="SideContext"/>. The older call would keep all others waiting for the driver's lock.</summary>
    public uint CreatePagesAside(int width, int height, int count)
    {
        uint id;
        _genTextures(1, &id);
        _bindTexture(PageStack, id);
        _texStorage3D(PageStack, 1, Rgba8, width, height, count);
        SetEdges();
        _finish();
        return id;
    }

    private void SetEdges()
    {
        _texParameter(PageStack, 0x2801, Linear);
        _texParameter(PageStack, 0x2800, Linear);
        _texParameter(PageStack, 0x2802, ClampToEdge);
        _texParameter(PageStack, 0x2803, ClampToEdge);
        _bindTexture(PageStack, 0);
    }

    /// <summary>Rows of <paramref name="stride"/> pixels; 0 = as wide as the part.</summary>
    public void Write(uint pages, int page, int x, int y, int width, int height, void* pixels, int stride = 0)
    {
        WrittenBytes += 4L * width * height;
        _bindTexture(PageStack, pages);
        _pixelStore(0x0CF5, 1);
        _pixelStore(0x0CF2, stride);
        _texSubImage3D(PageStack, 0, x, y, page, width, height, 1, Rgba, Bytes, pixels);
        _pixelStore(0x0CF2, 0);
        _bindTexture(PageStack, 0);
    }

    public void Delete(uint texture) => _deleteTextures(1, &texture);

    public void Bind(uint pages) => _bindTexture(PageStack, pages);

    /// <summary>What is drawn into the target goes to this page.</summary>
    public void Attach(uint target, uint pages, int page)
    {
        _bindTarget(DrawTarget, target);
        _targetLayer(DrawTarget, ColorPart, pages, 0, page);
    }

    /// <summary>Part of a page, to the same place on another.</summary>
    public void CopyPart((uint Pages, int Page) from, (uint Pages, int Page) to, Box part)
    {
        var (source, target) = (Rlgl.LoadFramebuffer(), Rlgl.LoadFramebuffer());
        Attach(source, from.Pages, from.Page);
        Attach(target, to.Pages, to.Page);
        Copy(source, part, target, part);
        Rlgl.UnloadFramebuffer(source);
        Rlgl.UnloadFramebuffer(target);
    }

    /// <summary>Copies and scales; 0 is the window. Both rectangles count from the lower left.</summary>
    public void Copy(uint from, Box source, uint to, Box area)
    {
        var isScaled = source.Width != area.Width || source.Height != area.Height;
        _bindTarget(ReadTarget, from);
        _bindTarget(DrawTarget, to);
        _copyPixels((int)source.X, (int)source.Y, (int)source.Right, (int)source.Bottom,
            (int)area.X, (int)area.Y, (int)area.Right, (int)area.Bottom, ColorBit, (uint)(isScaled ? Linear : Nearest));
        _bindTarget(ReadTarget, 0);
        _bindTarget(DrawTarget, 0);
    }

    /// <summary>Rows from the lower one up, as the target holds them.</summary>
    public void Read(uint target, int x, int y, int width, int height, void* pixels)
    {
        _bindTarget(ReadTarget, target);
        _pixelStore(0x0D05, 1);
        _readPixels(x, y, width, height, Rgba, Bytes, pixels);
        _bindTarget(ReadTarget, 0);
    }

    /// <summary>A driver may name a function that it doesn't have: its version counts.</summary>
    private static bool KnowsStorage(Func<string, nint> find)
    {
        var ask = (delegate* unmanaged<uint, int*, void>)find("glGetIntegerv");
        int major, minor;
        ask(0x821B, &major);
        ask(0x821C, &minor);
        return (major, minor) is ( > 4, _) or (4, >= 2);
    }

    private static Func<string, nint> Finder()
    {
        if (OperatingSystem.IsWindows())
        {
            var library = NativeLibrary.Load("opengl32.dll");
            var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress");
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
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + "\0")) return ask(text);
    }
}
