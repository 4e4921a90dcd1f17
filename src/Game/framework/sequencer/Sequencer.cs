namespace Tovrin;

/// <summary>Plays the steps of one order together, then those of the next. Orders run from 0 without a gap, else it never ends.</summary>
public class Sequencer : Component
{
    private readonly SortedDictionary<int, List<Sequence>> _groups = [];
    private SequenceObject? _object;
    private Action<SequenceObject>? _onComplete;
    private int _current = -1;

    protected override void OnStart() => Collect();

    public void SetCompleteEvent(SequenceObject sequenceObject, Action<SequenceObject>? onComplete) => (_object, _onComplete) = (sequenceObject, onComplete);

    public void Play(int index)
    {
        if (_groups.Count == 0) Collect();
        if (!_groups.TryGetValue(index, out var group)) return;
        _current = index;
        foreach (var sequence in group) sequence.Play(_object!);
    }

    protected override void OnStep()
    {
        if (!_groups.TryGetValue(_current, out var group)) return;
        var wasPlaying = false;
        foreach (var sequence in group)
        {
            wasPlaying |= sequence.IsPlaying;
            sequence.Process();
        }
        if (!wasPlaying || group.Exists(sequence => sequence.IsPlaying)) return;
        if (_current == _groups.Keys.Last()) _onComplete?.Invoke(_object!);
        else Play(_current + 1);
    }

    private void Collect()
    {
        _groups.Clear();
        foreach (var sequence in Object.GetAllBelow<Sequence>())
        {
            if (!_groups.TryGetValue(sequence.Order, out var group)) _groups[sequence.Order] = group = [];
            group.Add(sequence);
        }
    }
}
