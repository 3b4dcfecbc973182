namespace GaleHarbour.Engine;

/// <summary>What fades all widgets below it together with itself.</summary>
interface IFades : IAlpha
{
    bool Working { get; }
}
