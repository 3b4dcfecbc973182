using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace GaleHarbour.ProtocolGenerator;

/// <summary>Makes the message classes and <c>ePACKET_ID</c> from the schema files of the project.</summary>
[Generator]
public sealed class MessageGenerator : IIncrementalGenerator
{
    /// <summary>How a scalar of the schema is called in code, its size, and its name in the calls of the library.</summary>
    static readonly Dictionary<string, (string Code, int Size, string Call)> _scalars = new()
    {
        ["bool"] = ("bool", 1, "Bool"),
        ["byte"] = ("sbyte", 1, "Sbyte"),
        ["ubyte"] = ("byte", 1, "Byte"),
        ["short"] = ("short", 2, "Short"),
        ["ushort"] = ("ushort", 2, "Ushort"),
        ["int"] = ("int", 4, "Int"),
        ["float"] = ("float", 4, "Float"),
        ["long"] = ("long", 8, "Long"),
        ["ulong"] = ("ulong", 8, "Ulong"),
        ["double"] = ("double", 8, "Double"),
    };

    static readonly DiagnosticDescriptor _badLine = new(
        "GH0001", "Schema line not understood", "This is neither a table, a field nor a packet id", "Protocol",
        DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor _taken = new(
        "GH0002", "Packet number taken twice", "{0} is {1}; the next free one is {2}", "Protocol", DiagnosticSeverity.Error, true);

    /// <summary>The one record that lies inside its table.</summary>
    const string Inline = "SITEM";

    const string Head = "#nullable enable\nusing Google.FlatBuffers;\nnamespace PROTOCOL.FLATBUFFERS;\n";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var files = context.AdditionalTextsProvider.Where(f => f.Path.EndsWith(".fbs"));
        context.RegisterSourceOutput(files, (output, file) =>
        {
            var text = file.GetText(output.CancellationToken)!;
            var schema = new SchemaFile(text.ToString());
            if (schema.BadLine >= 0)
            {
                var line = text.Lines[schema.BadLine];
                output.ReportDiagnostic(Diagnostic.Create(_badLine,
                    Location.Create(file.Path, line.Span, text.Lines.GetLinePositionSpan(line.Span))));
            }
            if (schema.Tables.Count == 0) return;

            var code = new StringBuilder(Head, 1 << 20);
            foreach (var table in schema.Tables) Write(code, table);
            code.Append("public static partial class Messages\n{\n");
            var names = new HashSet<string>(schema.Tables.Select(table => table.Name));
            foreach (var table in schema.Tables.Where(table => !table.IsStruct)) WriteMaker(code, table, Made(table, names));
            code.Append("}\n");
            output.AddSource(Path.GetFileNameWithoutExtension(file.Path) + ".g.cs", SourceText.From(code.ToString(), Encoding.UTF8));
        });
        context.RegisterSourceOutput(files.Collect(), (output, all) =>
        {
            var ids = all.SelectMany(f => new SchemaFile(f.GetText(output.CancellationToken)!.ToString()).Ids)
                .OrderBy(id => id.Key).ToList();
            var free = ids.Select(id => id.Key).LastOrDefault() + 1;
            foreach (var same in ids.GroupBy(id => id.Key).Where(same => same.Count() > 1))
                output.ReportDiagnostic(Diagnostic.Create(_taken, Location.None, same.Key,
                    string.Join(" and ", same.Select(id => id.Value)), free++));   // a request and its answer need one each
            var code =
                new StringBuilder("namespace PROTOCOL.GAME.ID;\n/// <summary>What a packet of the game server carries.</summary>\npublic enum ePACKET_ID\n{\n");
            foreach (var id in ids) code.Append(id.Value).Append(" = ").Append(id.Key).Append(",\n");
            output.AddSource("ePACKET_ID.g.cs", SourceText.From(code.Append('}').ToString(), Encoding.UTF8));
        });
    }

    static void Write(StringBuilder code, SchemaFile.Table table)
    {
        if (table.IsStruct)
        {
            WriteStruct(code, table);
            return;
        }
        var t = table.Name;
        var judges = table.Fields.Any(f => f is { Name: "Result", Type: "int", IsVector: false });
        code.Append($$"""
            public sealed class {{t}} : Table{{(table.Packet > 0 ? ", IMessage" : "")}}{{(judges ? ", IJudgement" : "")}}
            {
            public static {{t}} GetRootAs{{t}}(ByteBuffer bb) => new {{t}}().__root(bb);

            """);
        if (table.Packet > 0) code.Append($"static PROTOCOL.GAME.ID.ePACKET_ID IMessage.Id => PROTOCOL.GAME.ID.ePACKET_ID.{t};\n");
        for (var slot = 0; slot < table.Fields.Count; slot++) code.Append(Property(table.Fields[slot], 4 + 2 * slot)).Append('\n');
        code.Append("}\n");
    }

    static string Property(SchemaFile.Field field, int at)
    {
        var (f, type) = (field.Name, field.Type);
        if (field.IsText) return $"public string {f} => __text({at});";
        if (type == Inline) return $"public {type}? {f} => __at({at}) is var p && p > 0 ? {type}.Read(bb, p) : null;";
        if (!_scalars.TryGetValue(type, out var kind))
            return field.IsVector ? $"public Records<{type}> {f} => __records<{type}>({at});"
                : $"public {type}? {f} => __record<{type}>({at});";
        return field.IsVector ? $"public Numbers<{kind.Code}> {f} => __numbers<{kind.Code}>({at}, {kind.Size});"
            : $"public {kind.Code} {f} => __{kind.Code}({at});";
    }

    /// <summary>
    /// The method of the builder that writes the table; what it is not given is left out. Texts and lists go before the table,
    /// and in it the widest fields first, so that nothing between them is padding.
    /// </summary>
    static void WriteMaker(StringBuilder code, SchemaFile.Table table, string made)
    {
        code.Append($"public static {made} {table.Name}(this FlatBufferBuilder builder");
        foreach (var f in table.Fields) code.Append($", {Parameter(f)} {f.Name} = default");
        code.Append(")\n{\n");
        foreach (var f in table.Fields.Where(f => f.IsVector))
            code.Append($"var __{f.Name} = builder.{(f.IsText ? "__text" : "__list")}({f.Name});\n");
        code.Append($"builder.StartTable({table.Fields.Count});\n");
        var slots = table.Fields.Select((field, slot) => (Field: field, Slot: slot));
        foreach (var (f, slot) in slots.Reverse().OrderByDescending(each => Size(each.Field)))
            code.Append(f.IsVector ? $"builder.AddOffset({slot}, __{f.Name}, 0);\n"
                : f.Type == Inline ? $"if ({f.Name} is {{ }} __{f.Name}) builder.AddStruct({slot}, __{f.Name}.Write(builder), 0);\n"
                : _scalars.TryGetValue(f.Type, out var kind) ? $"builder.Add{kind.Call}({slot}, {f.Name}, default);\n"
                : $"builder.AddOffset({slot}, {f.Name}.Value, 0);\n");
        code.Append("return new(builder.EndTable());\n}\n");
    }

    /// <summary>
    /// A request knows the message that answers it: the one with its name that ends in "ACK", or else in "NFY". A second form of a request
    /// is
    /// answered like the first.
    /// </summary>
    static string Made(SchemaFile.Table asked, HashSet<string> names)
    {
        var table = asked.Name;
        if (asked.Answer != "") return $"Request<{table}, {asked.Answer}>";
        var answer = table.EndsWith("_REQ", System.StringComparison.Ordinal) ? table.Substring(0, table.Length - 3) + "ACK" : "";
        if (!names.Contains(answer)) answer = answer.Replace("_2_ACK", "_ACK");
        if (!names.Contains(answer) && answer != "") answer = answer.Substring(0, answer.Length - 3) + "NFY";
        return names.Contains(answer) ? $"Request<{table}, {answer}>" : $"Offset<{table}>";
    }

    static int Size(SchemaFile.Field field) => !field.IsVector && _scalars.TryGetValue(field.Type, out var kind) ? kind.Size : 4;

    static string Parameter(SchemaFile.Field field)
    {
        if (field.IsText) return "string?";
        if (field.Type == Inline) return Inline + "?";
        var one = _scalars.TryGetValue(field.Type, out var kind) ? kind.Code : $"Offset<{field.Type}>";
        return field.IsVector ? $"System.Collections.Generic.IEnumerable<{one}>?" : one;
    }

    /// <summary>A record of whole numbers, read and written at once.</summary>
    static void WriteStruct(StringBuilder code, SchemaFile.Table table)
    {
        var (t, fields) = (table.Name, table.Fields);
        code.Append($"public readonly record struct {t}({string.Join(", ", fields.Select(f => $"int {f.Name}"))})\n{{\n");
        code.Append($"internal static {t} Read(ByteBuffer bb, int at) => new({string.Join(", ", fields.Select((_, i) => $"bb.GetInt(at + {4 * i})"))});\n");
        code.Append($"internal int Write(FlatBufferBuilder builder)\n{{\nbuilder.Prep(4, {4 * fields.Count});\n");
        foreach (var f in Enumerable.Reverse(fields)) code.Append($"builder.PutInt({f.Name});\n");
        code.Append("return builder.Offset;\n}\n}\n");
    }
}
