using GaleHarbour.Client;

if (args is ["--serve", ..]) ServerProcess.Serve(null);
else Console.WriteLine("Gale Harbour");
