Console.WriteLine("Ruckus backend");
