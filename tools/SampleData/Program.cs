using GaleHarbour;
using GaleHarbour.SampleData;

// SampleData [folder]         looks through game data for everything that the game would stumble over
// SampleData write [folder]   writes the game data first
// SampleData report file      writes down how large each table of the data sets is
// SampleData scramble file…   makes table files unreadable for people, or readable again
if (args is ["report", var report])
{
    DataLoad.Run();
    GameDataManager.Instance.SaveReport(report);
    return 0;
}
if (args is ["scramble", .. var files])
    return files.Count(file => !NEncrypt.ProcessFile(file, (byte)Random.Shared.Next(1, 256), NEncrypt.PT.PT_AUTO));
var write = args.FirstOrDefault() == "write";
var folder = args.ElementAtOrDefault(write ? 1 : 0) ?? Shipped.Folder("data");
if (write) new Harbour().Write(folder);
var found = DataCheck.Run(folder);
foreach (var line in found) Console.WriteLine(line);
return found.Count == 0 ? 0 : 1;
