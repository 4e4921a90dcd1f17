/*
 * Mirrors vectors, quaternions, colours and ranges in plain records whose public fields go through
 * JSON. Implicit conversions in both directions let other code work with the real types and touch
 * the records only where data is stored. The two-dimensional records are classes and can be null;
 * the others are structs, whose default has zero in each field.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

// Saves and tables keep these records by the names of their fields.

public class SerializeVector2
{
    [JsonInclude] public float x;
    [JsonInclude] public float y;

    /// <summary>
    /// The serializer creates the object with this constructor and then fills the fields; it
    /// couldn't choose between the other two by itself.
    /// </summary>
    public SerializeVector2() { }

    public SerializeVector2(Vector2 v) => (x, y) = (v.X, v.Y);

    /// <summary>
    /// Z is dropped: (1, 2, 5) comes back as (1, 2, 0) when turned into a Vector3 again.
    /// </summary>
    public SerializeVector2(Vector3 v) => (x, y) = (v.X, v.Y);

    public static implicit operator SerializeVector2(Vector2 v) => new(v);

    public static implicit operator SerializeVector2(Vector3 v) => new(v);

    /// <summary>
    /// A null record throws here, since its fields are read at once.
    /// </summary>
    public static implicit operator Vector2(SerializeVector2 v) => new(v.x, v.y);

    public static implicit operator Vector3(SerializeVector2 v) => new(v.x, v.y, 0);
}

public class SerializeVector2Int
{
    [JsonInclude] public int x;
    [JsonInclude] public int y;

    /// <summary>
    /// Needed for reading, as in SerializeVector2; a field that the JSON lacks stays 0.
    /// </summary>
    public SerializeVector2Int() { }

    public SerializeVector2Int(Vector2Int v) => (x, y) = (v.X, v.Y);

    public static implicit operator SerializeVector2Int(Vector2Int v) => new(v);

    public static implicit operator Vector2Int(SerializeVector2Int v) => new(v.x, v.y);
}

public struct SerializeVector3(Vector3 v)
{
    [JsonInclude] public float x = v.X;
    [JsonInclude] public float y = v.Y;
    [JsonInclude] public float z = v.Z;

    public static implicit operator SerializeVector3(Vector3 v) => new(v);

    public static implicit operator Vector3(SerializeVector3 v) => new(v.x, v.y, v.z);

    /// <summary>
    /// The squared length, without a root: (1, 2, 2) gives 9, not 3. Compare it with squared
    /// distances.
    /// </summary>
    public static float sqrMagnitude(SerializeVector3 v) => (v.x * v.x) + (v.y * v.y) + (v.z * v.z);
}

public struct SerializeVector3Int(Vector3Int v)
{
    [JsonInclude] public int x = v.X;
    [JsonInclude] public int y = v.Y;
    [JsonInclude] public int z = v.Z;

    public static implicit operator SerializeVector3Int(Vector3Int v) => new(v);

    public static implicit operator Vector3Int(SerializeVector3Int v) => new(v.x, v.y, v.z);
}

public struct SerializeVector4(Vector4 v)
{
    [JsonInclude] public float x = v.X;
    [JsonInclude] public float y = v.Y;
    [JsonInclude] public float z = v.Z;
    [JsonInclude] public float w = v.W;

    public static implicit operator SerializeVector4(Vector4 v) => new(v);

    public static implicit operator Vector4(SerializeVector4 v) => new(v.x, v.y, v.z, v.w);
}

/// <summary>
/// The four parts are copied as they are, with no normalising on the way in or out.
/// </summary>
public struct SerializeQuaternion(Quaternion q)
{
    [JsonInclude] public float x = q.X;
    [JsonInclude] public float y = q.Y;
    [JsonInclude] public float z = q.Z;
    [JsonInclude] public float w = q.W;

    public static implicit operator SerializeQuaternion(Quaternion q) => new(q);

    public static implicit operator Quaternion(SerializeQuaternion q) => new(q.x, q.y, q.z, q.w);
}

/// <summary>
/// A default value has alpha 0 as well, so it isn't opaque black.
/// </summary>
public struct SerializeColor(float pr, float pg, float pb, float pa)
{
    [JsonInclude] public float r = pr;
    [JsonInclude] public float g = pg;
    [JsonInclude] public float b = pb;
    [JsonInclude] public float a = pa;

    public static implicit operator SerializeColor(Color c) => new(c.R, c.G, c.B, c.A);

    public static implicit operator Color(SerializeColor c) => new(c.r, c.g, c.b, c.a);
}

/// <summary>
/// Holds a start and a length, not an end: (5, 3) is stored as start 5 and langth 3.
/// </summary>
public struct SerializeRengeInt((int Start, int Length) v)
{
    [JsonInclude] public int start = v.Start;
    /// <summary>
    /// This spelling is the key in stored data; under another name the stored length would no
    /// longer be found and would read as 0.
    /// </summary>
    [JsonInclude] public int langth = v.Length;

    public static implicit operator SerializeRengeInt((int Start, int Length) v) => new(v);

    public static implicit operator (int Start, int Length)(SerializeRengeInt v) => (v.start, v.langth);
}
