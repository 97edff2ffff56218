Console.WriteLine("Tilewren");
