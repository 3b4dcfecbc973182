using System.Text.Json.Serialization;

namespace GaleHarbour.Server;

/// <summary>
/// How the state is written. The build makes the code for it: looking its records over at each start takes half a second.
/// </summary>
[JsonSourceGenerationOptions(IncludeFields = true, WriteIndented = true, NumberHandling = NumbersOfAnyKind)]
[JsonSerializable(typeof(State))]
[JsonSerializable(typeof(Options), TypeInfoPropertyName = "PlayerOptions")]   // the context has Options of its own
sealed partial class StateJson : JsonSerializerContext
{
    /// <summary>One odd number must not keep all else from being saved.</summary>
    const JsonNumberHandling NumbersOfAnyKind = JsonNumberHandling.AllowNamedFloatingPointLiterals;
}
