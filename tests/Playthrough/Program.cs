Console.WriteLine("Playthrough");
