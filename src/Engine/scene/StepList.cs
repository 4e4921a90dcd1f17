namespace Tovrin.Engine;

/// <summary>
/// Components in the order of their steps. Who joins during a run waits for the next one, who leaves is skipped
/// at once; both cost the same however many there are.
/// </summary>
internal sealed class StepList(Func<Component, int> slotOf, Action<Component, int> setSlot)
{
    private readonly SortedList<int, List<Component?>> _byOrder = [];

    public void Add(Component component, int order)
    {
        if (slotOf(component) >= 0) return;
        if (!_byOrder.TryGetValue(order, out var row)) _byOrder[order] = row = [];
        setSlot(component, row.Count);
        row.Add(component);
    }

    public void Remove(Component component, int order)
    {
        var slot = slotOf(component);
        if (slot < 0) return;
        _byOrder[order][slot] = null;
        setSlot(component, -1);
    }

    public void Run(Action<Component> step)
    {
        for (var order = 0; order < _byOrder.Count; order++)
        {
            var row = _byOrder.Values[order];
            var count = row.Count;
            var gaps = 0;
            for (var i = 0; i < count; i++)
            {
                if (row[i] is not { } component)
                {
                    gaps++;
                    continue;
                }
                Faults.Contain(component, step);
            }
            if (gaps > 16 && gaps > row.Count / 4) Close(row);
        }
    }

    private void Close(List<Component?> row)
    {
        var to = 0;
        for (var from = 0; from < row.Count; from++)
        {
            if (row[from] is not { } component) continue;
            setSlot(component, to);
            row[to++] = component;
        }
        row.RemoveRange(to, row.Count - to);
    }
}
