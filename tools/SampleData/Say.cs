namespace GaleHarbour.SampleData;

/// <summary>A text that players read. It gets its key from the row that says it, unless the client knows it by one.</summary>
readonly record struct Say(string English, string Key = "");
