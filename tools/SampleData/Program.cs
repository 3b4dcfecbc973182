using GaleHarbour;

var found = DataCheck.Run(args.ElementAtOrDefault(0) ?? Shipped.Folder("data"));
foreach (var line in found) Console.WriteLine(line);
return found.Count == 0 ? 0 : 1;
