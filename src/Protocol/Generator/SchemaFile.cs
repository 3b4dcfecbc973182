using System;
using System.Collections.Generic;
using System.Text.RegularExpressions;

namespace GaleHarbour.ProtocolGenerator;

/// <summary>One schema file, read: its tables and packet ids, or the line that makes no sense.</summary>
sealed class SchemaFile
{
    public sealed class Field(string name, string type, bool isVector, bool isText)
    {
        public string Name => name;
        public string Type => type;
        public bool IsVector => isVector;

        /// <summary>A list of bytes that holds text.</summary>
        public bool IsText => isText;
    }

    public sealed class Table(string name, int packet, bool isStruct, string answer)
    {
        public readonly List<Field> Fields = [];
        public string Name => name;
        public int Packet => packet;
        public bool IsStruct => isStruct;

        /// <summary>What answers a request, where its name does not say so.</summary>
        public string Answer => answer;
    }

    static readonly Regex _head = new(@"^(table|struct) (\w+)(?: \(packet: (\d+)(?:, answer: (\w+))?\))? \{$");
    static readonly Regex _field = new(@"^  (\w+):(\[?)(\w+)\]?( \(text\))?;$");
    static readonly Regex _id = new(@"^  (\w+) = (\d+),$");

    public readonly List<Table> Tables = [];
    public readonly List<KeyValuePair<int, string>> Ids = [];
    public readonly int BadLine = -1;

    public SchemaFile(string text)
    {
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].TrimEnd('\r');
            if (line.Length == 0 || line == "}" || line.StartsWith("//", StringComparison.Ordinal)
                || line == "enum ePACKET_ID:int {") continue;

            if (_field.Match(line) is { Success: true } field && Tables.Count > 0)
            {
                var (isVector, isText) = (field.Groups[2].Length > 0, field.Groups[4].Success);
                Tables[Tables.Count - 1].Fields.Add(new(field.Groups[1].Value, field.Groups[3].Value, isVector, isText));
            }
            else if (_head.Match(line) is { Success: true } head)
            {
                var packet = head.Groups[3].Success ? int.Parse(head.Groups[3].Value) : 0;
                Tables.Add(new(head.Groups[2].Value, packet, head.Groups[1].Value == "struct", head.Groups[4].Value));
                if (packet > 0) Ids.Add(new(packet, head.Groups[2].Value));
            }
            else if (_id.Match(line) is { Success: true } id)
            {
                Ids.Add(new(int.Parse(id.Groups[2].Value), id.Groups[1].Value));
            }
            else
            {
                BadLine = i;
                return;
            }
        }
    }
}
