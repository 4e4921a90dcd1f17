namespace Tovrin;

/// <summary>The types that a column of a sheet may have.</summary>
public enum BasicFieldType
{
    Undefined = 0,
    Bool = 1,
    Int = 2,
    Float = 4,
    Double = 5,
    Long = 6,
    String = 8,
    ULong = 9,
    Enum = 10,
    Vector2 = 16,
    Vector3 = 32,
    Vector4 = 64,
    Color = 128,
    SceneObject = 256,
    Texture = 512,
    Material = 1024,
    SoundClip = 2048,
}
