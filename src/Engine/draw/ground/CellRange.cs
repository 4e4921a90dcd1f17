namespace Tovrin.Engine;

/// <summary>The cells whose middle lies in a part of the world, or not farther beyond it; back rows first.</summary>
internal readonly struct CellRange(Box part, float beyond)
{
    public Enumerator GetEnumerator() => new(part, beyond);

    public struct Enumerator(Box part, float beyond)
    {
        private readonly int _left = (int)MathF.Floor(part.X - beyond);
        private readonly int _right = (int)MathF.Ceiling(part.Right + beyond);
        private readonly int _last = (int)MathF.Floor((part.Y - beyond) * 2);
        private int _sum = (int)MathF.Ceiling((part.Bottom + beyond) * 2) + 1;
        private int _across = int.MaxValue - 2;

        public readonly (int X, int Y) Current => ((_sum + _across) / 2, (_sum - _across) / 2);

        public bool MoveNext()
        {
            _across += 2;
            if (_across <= _right) return true;
            _sum--;
            _across = _left + ((_left ^ _sum) & 1);
            return _sum >= _last;
        }
    }
}
