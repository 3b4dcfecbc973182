namespace GaleHarbour;

/// <summary>What a caller adds to a refusal: values for its text, and what to do when there is no notice for it.</summary>
public sealed record ParamDefault(Action? customFunc = null, long errorValue1 = 0, long errorValue2 = 0);
