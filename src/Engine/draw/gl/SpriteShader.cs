/*
 * Compiles one of two GLSL programs and feeds it the values that change between draws. QuadBuffer
 * holds one program of each form and calls Use at a flush, which leaves the program enabled for
 * the draw that follows. Both share the vertex stage and the choice of page; the full one also
 * reads a look table and applies a mask. Sampler slots are set once on construction, so the caller
 * must bind page i to slot i and the look table to slot Textures.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The one sprite shader, in two forms: the plain one only tints, the full one knows looks and soft masks.</summary>
internal sealed unsafe class SpriteShader : IDisposable
{
    /// <summary>So many textures can take part in one call. A software driver looks into all of them for each pixel.</summary>
    public const int Textures = 4;

    /// <summary>
    /// The locations match the attributes that QuadBuffer sets up over Corner, and the literal 4
    /// here and in the page choice must follow Textures. With 8 parts a pixel, U = 512 on a page
    /// 256 wide gives 512 / (8 * 256) = 0.25.
    /// </summary>
    private const string Corners = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 pixel;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 extra;
        uniform vec4 view;
        uniform vec2 sizes[4];
        out vec2 spot;
        out vec2 source;
        out vec4 cover;
        flat out int page;
        flat out int look;
        void main() {
            spot = place;
            page = int(extra.x + .5);
            source = pixel * sizes[page];
            cover = tint;
            look = int(extra.y + .5);
            gl_Position = vec4(place * view.xy + view.zw, 0, 1);
        }
        """;

    /// <summary>Only a constant may choose among textures.</summary>
    private const string Seen = """
        #version 330
        in vec2 source;
        flat in int page;
        uniform sampler2D pages[4];
        vec4 seen() {
            if (page == 0) return textureLod(pages[0], source, 0.0);
            if (page == 1) return textureLod(pages[1], source, 0.0);
            if (page == 2) return textureLod(pages[2], source, 0.0);
            return textureLod(pages[3], source, 0.0);
        }

        """;

    /// <summary>
    /// The shared part must come first, since it opens with the version line.
    /// </summary>
    private const string Plain = Seen + """
        in vec4 cover;
        out vec4 color;
        void main() { color = seen() * cover; }
        """;

    /// <summary>
    /// Columns of a look's row: 0 flash, 1 grey, then three pairs of from and to at 2, 4 and 6; row
    /// 0 means no look. Colours are divided by alpha before the swaps and multiplied again after. A
    /// pixel (.4, 0, 0) with from (.8, 0, 0) has shade .5, so to (0, 1, 0) gives (0, .5, 0).
    /// </summary>
    private const string Full = Seen + """
        in vec2 spot;
        in vec4 cover;
        flat in int look;
        uniform sampler2D looks;
        uniform vec4 maskArea;
        uniform vec4 maskEdge;
        out vec4 color;

        vec3 swapped(vec3 c, int column) {
            vec4 from = texelFetch(looks, ivec2(column, look), 0);
            if (from.a == 0.0) return c;
            vec3 to = texelFetch(looks, ivec2(column + 1, look), 0).rgb;
            // shades of one colour point the same way from black; the shade itself is kept
            float shade = length(c) / max(length(from.rgb), .01);
            float likeness = dot(normalize(c + .001), normalize(from.rgb + .001));
            return mix(c, min(to * shade, 1.0), smoothstep(.955, .985, likeness));
        }

        void main() {
            vec4 c = seen();
            if (look > 0 && c.a > 0.0) {
                vec3 bare = c.rgb / c.a;
                bare = swapped(swapped(swapped(bare, 2), 4), 6);
                float grey = texelFetch(looks, ivec2(1, look), 0).r;
                bare = mix(bare, vec3(dot(bare, vec3(.3, .59, .11))), grey);
                vec4 flash = texelFetch(looks, ivec2(0, look), 0);
                c.rgb = mix(bare, flash.rgb, flash.a) * c.a;
            }
            c *= cover;
            if (maskEdge.w > 0.0) {
                vec2 off = abs(spot - maskArea.xy) - maskArea.zw + maskEdge.x;
                float far = length(max(off, 0.0)) + min(max(off.x, off.y), 0.0) - maskEdge.x;
                float seen = clamp(.5 - far / maskEdge.y, 0.0, 1.0);
                c *= maskEdge.z > 0.0 ? 1.0 - seen : seen;
            }
            color = c;
        }
        """;

    private readonly uint _id;
    private readonly int _view;
    private readonly int _sizes;
    private readonly int _maskArea;
    private readonly int _maskEdge;

    public SpriteShader(bool full)
    {
        fixed (byte* corners = Bytes(Corners), inside = Bytes(full ? Full : Plain))
            _id = Rlgl.LoadShaderCode((sbyte*)corners, (sbyte*)inside);
        _view = Uniform("view");
        _sizes = Uniform("sizes");
        _maskArea = Uniform("maskArea");
        _maskEdge = Uniform("maskEdge");
        // Uniforms go to the enabled program, and it keeps its slots afterwards.
        Rlgl.EnableShader(_id);
        for (var i = 0; i < Textures; i++) SetSlot($"pages[{i}]", i);
        SetSlot("looks", Textures);
        Rlgl.DisableShader();
    }

    /// <param name="sizes">Lead from a corner's texture place to 0…1, for each texture.</param>
    public void Use(Vector4 view, ReadOnlySpan<Vector2> sizes, in SoftMask mask)
    {
        Rlgl.EnableShader(_id);
        Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec4, 1);
        fixed (Vector2* each = sizes) Rlgl.SetUniform(_sizes, each, (int)ShaderUniformDataType.Vec2, sizes.Length);
        // The plain source has no mask, so its location is -1.
        if (_maskEdge < 0) return;
        // Half sizes, because the shader measures from the middle outwards.
        var area = new Vector4(mask.Area.Middle, mask.Area.Width / 2, mask.Area.Height / 2);
        // The shader divides by the feather, so it is at least 1. With 4, a pixel 2 inside the
        // edge is fully seen, one on it half, one 2 outside not at all.
        var edge = new Vector4(mask.Corner, MathF.Max(mask.Feather, 1), mask.Outside ? 1 : 0, mask.IsOn ? 1 : 0);
        Rlgl.SetUniform(_maskArea, &area, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_maskEdge, &edge, (int)ShaderUniformDataType.Vec4, 1);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(_id);

    private int Uniform(string name)
    {
        fixed (byte* text = Bytes(name)) return Rlgl.GetLocationUniform(_id, (sbyte*)text);
    }

    private void SetSlot(string name, int slot)
    {
        var at = Uniform(name);
        // The plain form has no look table, so that name is skipped.
        if (at >= 0) Rlgl.SetUniform(at, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    /// <summary>
    /// The driver reads up to a zero byte, which C# strings don't bring along.
    /// </summary>
    private static byte[] Bytes(string text) => Encoding.ASCII.GetBytes(text + "\0");
}

/// <summary>A rectangle with round corners, up to a circle, whose edge fades. In pixels of the target.</summary>
internal readonly record struct SoftMask(Box Area, float Corner, float Feather, bool Outside)
{
    /// <summary>
    /// An inside mask without width counts as no mask and hides nothing, so the default value is
    /// off.
    /// </summary>
    public bool IsOn => Area.Width > 0 || Outside;
}
