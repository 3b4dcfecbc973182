using System.Collections;

namespace GaleHarbour.Engine;

/// <summary>The children of a node, in order; they may change while one goes through them.</summary>
public readonly struct NodeList(List<Node>? nodes) : IReadOnlyList<Node>
{
    public int Count => nodes?.Count ?? 0;
    public Node this[int index] => nodes![index];
    public Enumerator GetEnumerator() => new(nodes);
    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(List<Node>? nodes) : IEnumerator<Node>
    {
        int _next;
        public Node Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (nodes == null) return false;
            if (_next > 0 && (_next > nodes.Count || nodes[_next - 1] != Current)) _next--;   // the last one has left
            if (_next >= nodes.Count) return false;
            Current = nodes[_next++];
            return true;
        }

        public void Reset() => _next = 0;
        public readonly void Dispose() { }
    }
}
