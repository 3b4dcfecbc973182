namespace GaleHarbour.Server;

/// <summary>A port as it is now: who defends it, and what could be taken there.</summary>
/// <param name="Owner">None where a neighbour lives.</param>
sealed record Port(ReportLord Lord, Price Stocks, Player? Owner, SeaThing Place);
