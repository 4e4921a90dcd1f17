namespace Tovrin;

/// <summary>Sizes the cells of its object's <see cref="Grid"/> so that a given number fits; a frame later, when the layout stands.</summary>
public class DynamicGrid : Component
{
    /// <summary>Share of the measured side.</summary>
    public float spacingRate { get; set; } = 0.02f;

    /// <inheritdoc cref="spacingRate"/>
    public float paddingRate { get; set; } = 0.025f;

    /// <summary>Of a cell, as last worked out.</summary>
    public float width => _cell.X;

    /// <inheritdoc cref="width"/>
    public float height => _cell.Y;

    private Vector2 _cell;

    /// <param name="cnt">Cells side by side.</param>
    /// <param name="ratio">A cell's height for each pixel of its width.</param>
    /// <param name="maxHeight">0 for none.</param>
    public void SetDynamicGridWidth(int cnt, float ratio, float maxHeight) => UtilDunmere.WaitFrame(() => Fit(cnt, ratio, maxHeight, alongWidth: true), 1);

    /// <summary>The same along the height.</summary>
    public void SetDynamicGridHeight(int cnt, float ratio, float maxWidth) => UtilDunmere.WaitFrame(() => Fit(cnt, ratio, maxWidth, alongWidth: false), 1);

    private void Fit(int count, float ratio, float mostAcross, bool alongWidth)
    {
        if (IsDestroyed || Object.Layout is not { } layout || Get<Grid>() is not { } grid) return;
        Layouts.Refresh();
        var side = alongWidth ? layout.Size.X : layout.Size.Y;
        var spacing = side * spacingRate;
        var along = (side - (side * paddingRate * 2) - (spacing * (count - 1))) / count;
        var across = along * ratio;
        if (mostAcross > 0 && across > mostAcross)
        {
            var scale = mostAcross / across;
            (along, across, spacing) = (along * scale, mostAcross, spacing / scale);
        }
        var padding = UtilDunmere.ToIntRound(side * paddingRate);
        grid.Padding = grid.Padding with { Left = padding, Right = padding };
        grid.Gap = new Vector2(spacing);
        grid.Cell = _cell = alongWidth ? new Vector2(along, across) : new Vector2(across, along);
    }
}
