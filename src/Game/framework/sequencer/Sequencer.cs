/*
 * Groups an object's steps by their order and drives one group at a time. Play starts the steps of
 * a group, OnStep advances them, and once the slowest has ended the next group starts or, after
 * the highest order, the completion callback runs. SetCompleteEvent has to come before Play, since
 * the steps receive the object stored there.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>Plays the steps of one order together, then those of the next. Orders run from 0 without a gap, else it never ends.</summary>
public class Sequencer : Component
{
    private const string LOG_PREFIX = "[Quenrik Sequencer]";

    private readonly SortedDictionary<int, List<Sequence>> _groups = [];
    private SequenceObject? _object;
    private Action<SequenceObject>? _onComplete;
    private int _current = -1;

    public static void LogI(string message, params object[] args) => Log.Info(Line(message, args));

    public static void LogW(string message, params object[] args) => Log.Warning(Line(message, args));

    public static void LogE(string message, params object[] args) => Log.Error(Line(message, args));

    protected override void OnStart() => Collect();

    public void AddSequence(Sequence sequence)
    {
        if (!_groups.TryGetValue(sequence.Order, out var group)) _groups[sequence.Order] = group = [];
        // Collect can run in Play and again in OnStart; a step listed twice would be processed
        // twice per frame and run at double speed.
        if (!group.Contains(sequence)) group.Add(sequence);
    }

    public IReadOnlyList<Sequence>? GetSequences(int index) => _groups.GetValueOrDefault(index);

    /// <summary>Back to the first group, which rests until it is played.</summary>
    public void End() => _current = 0;

    public void SetCompleteEvent(SequenceObject sequenceObject, Action<SequenceObject>? onComplete) => (_object, _onComplete) = (sequenceObject, onComplete);

    public void Play(int index)
    {
        // Play can come before OnStart has collected the steps.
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
            // Read before Process, which may end the step: the checks below pass only in the frame
            // that ends the group's last step, so completion is reported once.
            wasPlaying |= sequence.IsPlaying;
            sequence.Process();
        }
        if (!wasPlaying || group.Exists(sequence => sequence.IsPlaying)) return;
        if (_current == _groups.Keys.Last()) _onComplete?.Invoke(_object!);
        else Play(_current + 1);
    }

    /// <summary>
    /// A message without arguments skips formatting, so it may contain braces.
    /// </summary>
    private static string Line(string message, object[] args) => LOG_PREFIX + (args.Length == 0 ? message : string.Format(CultureInfo.InvariantCulture, message, args));

    private void Collect() => Object.GetAllBelow<Sequence>().ForEach(AddSequence);
}
