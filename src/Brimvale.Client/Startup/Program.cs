Console.WriteLine("Brimvale has no window yet.");
