using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>
/// Reads the sheets that the build has written. They are JSON, and at the start most of its time would go into a reader for every kind of it:
/// this one knows rows of strings without white space. All else is left to the usual one.
/// </summary>
internal ref struct SheetScanner(ReadOnlySpan<byte> text)
{
    private readonly ReadOnlySpan<byte> _text = text;
    private int _at;

    public static SerializeTableSchema? Read(byte[] json) => new SheetScanner(json).TryRead() ?? JsonSerializer.Deserialize(new MemoryStream(json), TableJson.Default.SerializeTableSchema);

    /// <returns>Null for a sheet in any other form.</returns>
    private SerializeTableSchema? TryRead()
    {
        var rows = _text.IndexOf("\"rows\":["u8);
        if (rows < 0) return null;
        _at = rows + "\"rows\":["u8.Length;
        byte[] head = [.. _text[.._at], .. "]}"u8];
        if (JsonSerializer.Deserialize(head, TableJson.Default.SerializeTableSchema) is not { } sheet) return null;
        while (Take("{\"datas\":["u8))
        {
            var cells = new string[sheet.fieldInfos.Count];
            for (var i = 0; i < cells.Length; i++)
            {
                if ((i > 0 && !Take(","u8)) || TakeString() is not { } cell) return null;
                cells[i] = cell;
            }
            if (!Take("]}"u8)) return null;
            sheet.rows.Add(new SerializeTableSheetRow { datas = cells });
            if (!Take(","u8)) break;
        }
        return Take("]}"u8) && _at == _text.Length ? sheet : null;
    }

    private bool Take(ReadOnlySpan<byte> expected)
    {
        if (!_text[_at..].StartsWith(expected)) return false;
        _at += expected.Length;
        return true;
    }

    private string? TakeString()
    {
        if (!Take("\""u8)) return null;
        var (begin, isEscaped) = (_at, false);
        for (; _at < _text.Length && _text[_at] != '"'; _at++)
        {
            if (_text[_at] != '\\') continue;
            isEscaped = true;
            _at++;
        }
        if (_at >= _text.Length) return null;
        var content = _text[begin.._at++];
        return isEscaped ? JsonSerializer.Deserialize(_text[(begin - 1).._at], TableJson.Default.String) : Encoding.UTF8.GetString(content);
    }
}
