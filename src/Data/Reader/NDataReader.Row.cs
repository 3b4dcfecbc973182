using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;

namespace GaleHarbour;

public sealed partial class NDataReader
{
    public enum GetEnumOption { None, ToLower, ToUpper }

    /// <summary>One line of a table text with its typed cells, valid until its reader moves on.</summary>
    /// <remarks>A cell that is missing or unreadable gives a fixed fallback and false; no read throws.</remarks>
    public sealed class Row
    {
        public enum TYPE { LINE_NONE, LINE_COMMENT, LINE_SECTION, LINE_SUBSECTION, LINE_BLANK, LINE_DATA }

        // Tables are read once, at the start, before the runtime would get round to it
        const MethodImplOptions Fast = MethodImplOptions.AggressiveOptimization;
        const string Missing = "(null)";

        public static readonly Row EMPTY = new();

        int _begin, _end;                       // the row's text in the reader's
        int _cell, _cellBegin, _cellEnd = -1;   // the cell looked at last: rows read their columns in order, so none is searched twice

        public Row(NDataReader? owner = null) => Owner = owner;

        public NDataReader? Owner { get; }
        public TYPE LineType { get; private set; }
        public int LineAtFile => Index + 1;

        /// <summary>The column asked for last, for messages about a row that cannot be read.</summary>
        public int LastColumn { get; private set; } = -1;

        public int ColumnCount => Owner == null || LineType == TYPE.LINE_NONE ? 0 : Text.Count(Owner._separator) + 1;
        /// <summary>Most tables end each row with a full stop in a cell of its own.</summary>
        internal bool HasEndMark => Text is [.., var separator, (byte)'.'] && separator == Owner!._separator;
        public bool IsKeyData => Text.Contains((byte)'=');

        internal int Index { get; private set; } = -1;
        internal int Offset { get; private set; }
        internal int Next { get; private set; }
        internal bool IsPast => Index >= 0 && LineType == TYPE.LINE_NONE;
        internal ReadOnlySpan<byte> Text => Owner == null ? default : Owner._text.AsSpan(_begin, _end - _begin);

        /// <summary>Stands before the first line.</summary>
        internal void Reset()
        {
            Index = -1;
            Next = Owner!._start;
            SetText(Next, Next, TYPE.LINE_NONE);
        }

        /// <summary>Takes the line that begins at an offset; past the text the row is empty.</summary>
        [MethodImpl(Fast)]
        internal void Read(int offset, int index)
        {
            (Offset, Index) = (offset, index);
            var text = Owner!._text;
            if (offset > text.Length)
            {
                Next = offset;
                SetText(text.Length, text.Length, TYPE.LINE_NONE);
                return;
            }
            var rest = text.AsSpan(offset);
            var length = Owner._anyLineEnd ? rest.IndexOfAny((byte)'\r', (byte)'\n') : rest.IndexOf("\r\n"u8);
            if (length < 0) (length, Next) = (rest.Length, text.Length + 1);
            else Next = offset + length + (rest[length..].StartsWith("\r\n"u8) ? 2 : 1);

            var line = TrimStart(rest[..length]);
            var type = TypeOf(line);
            var begin = offset + length - line.Length;
            if (type is TYPE.LINE_SECTION or TYPE.LINE_SUBSECTION) line = line[..Math.Max(line.LastIndexOfAny("]>"u8) + 1, 1)];
            SetText(begin, begin + line.Length, type);
        }

        void SetText(int begin, int end, TYPE type)
        {
            _begin = begin;
            _end = end;
            LineType = type;
            _cell = 0;
            _cellBegin = begin;
            _cellEnd = -1;
            LastColumn = -1;
        }

        static TYPE TypeOf(ReadOnlySpan<byte> line) => line.IsEmpty ? TYPE.LINE_BLANK : line[0] switch
        {
            (byte)'#' or (byte)';' => TYPE.LINE_COMMENT,
            (byte)'/' when line.StartsWith("//"u8) => TYPE.LINE_COMMENT,
            (byte)'[' => TYPE.LINE_SECTION,
            (byte)'<' => TYPE.LINE_SUBSECTION,
            (byte)'\t' when !line.ContainsAnyExcept((byte)'\t') => TYPE.LINE_BLANK,
            _ => TYPE.LINE_DATA,
        };

        /// <summary>
        /// A cell's bytes: without blanks and one pair of quotes, but for the last cell of the line, which is taken as it stands.
        /// </summary>
        [MethodImpl(Fast)]
        bool TryCell(int index, out ReadOnlySpan<byte> cell)
        {
            LastColumn = index;
            cell = default;
            if (Owner == null || LineType == TYPE.LINE_NONE || index < 0) return false;
            if (index < _cell)
            {
                _cell = 0;
                _cellBegin = _begin;
                _cellEnd = -1;
            }
            var text = Owner._text;
            while (true)
            {
                if (_cellEnd < 0)
                {
                    var length = text.AsSpan(_cellBegin, _end - _cellBegin).IndexOf(Owner._separator);
                    _cellEnd = length < 0 ? _end : _cellBegin + length;
                }
                if (_cell == index) break;
                if (_cellEnd == _end) return false;
                _cell++;
                _cellBegin = _cellEnd + 1;
                _cellEnd = -1;
            }
            cell = text.AsSpan(_cellBegin, _cellEnd - _cellBegin);
            if (_cellEnd == _end) return true;
            cell = TrimEnd(TrimStart(cell));
            if (cell.Length > 2 && cell[0] == '"' && cell[^1] == '"') cell = cell[1..^1];
            return true;
        }

        /// <summary>Reads a whole or real number; 0 and false when the cell holds none of its range.</summary>
        [MethodImpl(Fast)]
        public bool GetColumn<T>(int index, ref T output) where T : struct, INumberBase<T>
        {
            output = default;
            return TryCell(index, out var cell) && TryNumber(cell, out output);
        }

        /// <summary>The number of a cell, 0 when it holds none.</summary>
        public T GetColumn<T>(int index) where T : struct, INumberBase<T>
        {
            T value = default;
            GetColumn(index, ref value);
            return value;
        }

        /// <summary>Reads the word true or false; digits are no answer.</summary>
        public bool GetColumn(int index, ref bool output) =>
            !TryCell(index, out var cell) ? output = false : bool.TryParse(Encoding.UTF8.GetString(cell), out output);

        /// <summary>Reads a text, its escaped line ends turned into real ones; "(null)" and false when the line has no such cell.</summary>
        public bool GetColumn(int index, ref string output) => GetColumn(index, ref output, true);

        public bool GetColumn(int index, ref string output, bool bAutoReplace)
        {
            output = Missing;
            if (!TryCell(index, out var cell)) return false;
            output = Encoding.UTF8.GetString(cell);
            if (bAutoReplace && cell.Contains((byte)'{')) output = output.Replace(@"{\r\n}", "\r\n").Replace(@"{\t}", @"\t");
            return true;
        }

        public string GetColumn(int index) => GetColumn(index, false);

        public string GetColumn(int index, bool bAutoReplace)
        {
            var output = "";
            GetColumn(index, ref output, bAutoReplace);
            return output;
        }

        public NDataStr this[int columnInndex] => new(GetColumn(columnInndex));

        /// <summary>Reads "min~max"; true only for two bounds in rising order.</summary>
        public bool GetColumn(int index, ref NRange output)
        {
            output = default;
            if (!TryCell(index, out _)) return false;
            var parts = GetColumn(index).Replace(" ", "").Split('~');
            if (parts.Length > 2 || !TryNumber(parts[0], out int min)) return false;
            output = new(min, parts.Length == 1 ? min : 0);
            if (parts.Length == 1 || !TryNumber(parts[1], out int max)) return false;
            output = new(Math.Min(min, max), Math.Max(min, max));
            return min <= max;
        }

        public bool GetColumn(int index, ref Vector2 output, Vector2 defalut_value = default)
        {
            var read = Reals(index, 2, out var v);
            output = read ? new(v[0], v[1]) : defalut_value;
            return read;
        }

        public bool GetColumn(int index, ref Vector3 output, Vector3 defalut_value = default)
        {
            var read = Reals(index, 3, out var v);
            output = read ? new(v[0], v[1], v[2]) : defalut_value;
            return read;
        }

        public bool GetColumn(int index, ref Vector4 output, Vector4 defalut_value = default)
        {
            var read = Reals(index, 4, out var v);
            output = read ? new(v[0], v[1], v[2], v[3]) : defalut_value;
            return read;
        }

        public bool GetColumn(int index, ref Color output) => GetColumn(index, ref output, Color.Black);

        public bool GetColumn(int index, ref Color output, Color defalut_value)
        {
            output = defalut_value;
            return TryCell(index, out _) && TryColor(GetColumn(index), ref output);
        }

        bool Reals(int index, int count, out float[] values)
        {
            values = [];
            return TryCell(index, out _) && TryReals(GetColumn(index), count, out values);
        }

        /// <summary>Replaces each value by the cell at its place, read as the value's type.</summary>
        public bool GetColumn(ref object?[] args)
        {
            try
            {
                for (var i = 0; i < args.Length; i++)
                {
                    var cell = new NDataStr(TryCell(i, out _) ? GetColumn(i) : "");
                    args[i] = args[i] switch
                    {
                        string => (string)cell!,
                        int => (int)cell,
                        double => (double)cell,
                        float => (float)cell,
                        uint => (uint)cell,
                        long => (long)cell,
                        ulong => (ulong)cell,
                        short => (short)cell,
                        ushort => (ushort)cell,
                        bool => (bool)cell,
                        Vector2 => (Vector2)cell,
                        Vector3 => (Vector3)cell,
                        Vector4 => (Vector4)cell,
                        _ => null,
                    };
                    if (args[i] == null) return false;
                }
                return true;
            }
            catch (InvalidCastException e)
            {
                NDebug.LogError(e.Message);
                return false;
            }
        }

        /// <summary>The member of exactly that name, else the zero member.</summary>
        public static T StringToEnum<T>(string szCode) where T : struct, Enum => EnumString.StringToEnum<T>(szCode);

        public bool GetEnum<T>(int index, ref T output, GetEnumOption option) where T : struct, Enum =>
            GetEnum(index, ref output, "", option);

        /// <summary>Reads a member's name, with something before it unless it is taken as written.</summary>
        public bool GetEnum<T>(int index, ref T output, string strFrontUnion, GetEnumOption option) where T : struct, Enum
        {
            var cell = GetColumn(index);
            output = StringToEnum<T>(option switch
            {
                GetEnumOption.ToLower => (strFrontUnion + cell).ToLowerInvariant(),
                GetEnumOption.ToUpper => (strFrontUnion + cell).ToUpperInvariant(),
                _ => cell,
            });
            return true;
        }

        public bool GetEnumFromLower<T>(int index, ref T output, string strFrontUnion = "") where T : struct, Enum =>
            GetEnum(index, ref output, strFrontUnion, GetEnumOption.ToLower);

        public bool GetEnumFromUpper<T>(int index, ref T output, string strFrontUnion = "") where T : struct, Enum =>
            GetEnum(index, ref output, strFrontUnion, GetEnumOption.ToUpper);

        /// <summary>The row's whole text.</summary>
        public string ToDataString() => Encoding.UTF8.GetString(Text);

        public override string ToString() => $"{LineType}:{ToDataString().Replace('\t', '|')}";

        [MethodImpl(Fast)]
        static bool TryNumber<T>(ReadOnlySpan<byte> cell, out T value) where T : struct, INumberBase<T>
        {
            if (typeof(T) == typeof(int) && TryDigits(cell, out var number))
            {
                value = T.CreateTruncating(number);
                return true;
            }
            return T.TryParse(cell, StyleOf<T>(), CultureInfo.InvariantCulture, out value);
        }

        /// <summary>Reads what nearly every cell is, some digits and nothing else, in a third of the time.</summary>
        [MethodImpl(Fast)]
        static bool TryDigits(ReadOnlySpan<byte> cell, out int number)
        {
            number = 0;
            if (cell.Length is 0 or > 9) return false;
            foreach (var c in cell)
            {
                var digit = (uint)(c - '0');
                if (digit > 9) return false;
                number = number * 10 + (int)digit;
            }
            return true;
        }

        internal static bool TryNumber<T>(string text, out T value) where T : struct, INumberBase<T> =>
            T.TryParse(text, StyleOf<T>(), CultureInfo.InvariantCulture, out value);

        static NumberStyles StyleOf<T>() => typeof(T) == typeof(float) || typeof(T) == typeof(double)
            ? NumberStyles.Float | NumberStyles.AllowThousands : NumberStyles.Integer;

        /// <summary>Cuts "(1,2,3)" or "1,2,3" into its parts.</summary>
        internal static string[] __SplitCoord(string data)
        {
            var close = data.IndexOf(')');
            var kept = close < 0 ? data : data[..close];
            return kept[(kept.LastIndexOf('(') + 1)..].Split(',');
        }

        internal static bool TryReals(string text, int count, out float[] values)
        {
            var parts = __SplitCoord(text);
            values = new float[count];
            if (parts.Length != count) return false;
            for (var i = 0; i < count; i++)
                if (!TryNumber(parts[i], out values[i])) return false;
            return true;
        }

        /// <summary>Reads red, green, blue and alpha from 0 to 255; three parts alone mean alpha 0.</summary>
        internal static bool TryColor(string text, ref Color color)
        {
            var parts = __SplitCoord(text);
            if (parts.Length is not (3 or 4)) return false;
            var values = new int[4];
            for (var i = 0; i < parts.Length; i++)
                if (!TryNumber(parts[i], out values[i])) return false;
            color = Color.Bytes(values[0], values[1], values[2], values[3]);
            return true;
        }

        static ReadOnlySpan<byte> TrimStart(ReadOnlySpan<byte> text)
        {
            while (text.Length > 0 && text[0] is (byte)' ' or MarkStart)
                if (text[0] == ' ') text = text[1..];
                else if (text.StartsWith(Mark)) text = text[3..];
                else break;
            return text;
        }

        static ReadOnlySpan<byte> TrimEnd(ReadOnlySpan<byte> text)
        {
            while (text.Length > 0 && text[^1] is (byte)' ' or MarkEnd)
                if (text[^1] == ' ') text = text[..^1];
                else if (text.EndsWith(Mark)) text = text[..^3];
                else break;
            return text;
        }
    }

    const byte MarkStart = 0xEF, MarkEnd = 0xBF;
    static ReadOnlySpan<byte> Mark => [MarkStart, 0xBB, MarkEnd];   // the byte-order mark, a blank wherever it stands in a text
}
