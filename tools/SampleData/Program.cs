using GaleHarbour;
using GaleHarbour.SampleData;

// SampleData [folder]         looks through game data for everything that the game would stumble over
// SampleData write [folder]   writes the game data first
var write = args.FirstOrDefault() == "write";
var folder = args.ElementAtOrDefault(write ? 1 : 0) ?? Shipped.Folder("data");
if (write) new Harbour().Write(folder);
var found = DataCheck.Run(folder);
foreach (var line in found) Console.WriteLine(line);
return found.Count == 0 ? 0 : 1;
