Console.WriteLine("Gloomhold");
