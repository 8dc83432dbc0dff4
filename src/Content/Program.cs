using Content;

// Called by the build: turns the tables into the files that the game and its server read.
Tables tables = new();
string master = Master.Write(tables), backstage = BehindTheScenes.Read(tables).ToString();
foreach (var fault in tables.Faults) Console.Error.WriteLine(fault);
if (tables.Faults.Count > 0) return 1;
Directory.CreateDirectory(args[0]);
File.WriteAllText(Path.Combine(args[0], "items.json"), master);
File.WriteAllText(Path.Combine(args[0], "backstage.json"), backstage);
return 0;
