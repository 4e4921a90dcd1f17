Console.WriteLine("Tovrin Wilds");
