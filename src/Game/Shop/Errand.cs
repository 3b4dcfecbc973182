namespace GaleHarbour;

public enum Shelf { Packages, Gold, Special }

/// <summary>What the player wants from the shop: <c>PackageShop.Go(new(Shelf.Gold))</c>.</summary>
/// <param name="Group">Which packages; 0 for all that everybody can buy.</param>
/// <param name="SubGroup">Those that a dialog points out.</param>
/// <param name="Focus">The package that is shown first.</param>
/// <param name="Item">What he lacks: where no package has it, it is offered by itself.</param>
public sealed record Errand(Shelf Shelf = Shelf.Packages, int Group = 0, int SubGroup = 0, int Focus = 0, int Item = 0);
