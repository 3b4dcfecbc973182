Console.WriteLine("Gale Harbour");
