namespace Tovrin.Engine;

/// <summary>Values from 0 to 1 that always are the same for the same place: patches of colour, and which flower grows where.</summary>
public static class SmoothNoise
{
    /// <summary>Of a cell, without any likeness to its neighbours.</summary>
    public static float Cell(int x, int y)
    {
        var hash = (uint)((x * 374761393) + (y * 668265263));
        hash = (hash ^ (hash >> 13)) * 1274126177;
        return ((hash ^ (hash >> 16)) & 0xFFFF) / 65535f;
    }

    /// <summary>Flows softly from whole number to whole number.</summary>
    public static float At(float x, float y)
    {
        var (left, low) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (across, up) = (Soft(x - left), Soft(y - low));
        var below = Cell(left, low) + ((Cell(left + 1, low) - Cell(left, low)) * across);
        var above = Cell(left, low + 1) + ((Cell(left + 1, low + 1) - Cell(left, low + 1)) * across);
        return below + ((above - below) * up);
    }

    private static float Soft(float part) => part * part * (3 - (2 * part));
}
