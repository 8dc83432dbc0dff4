using Content;

// Called by the build: creates the configuration files of game and server from the tables.
Tables tables = new();
var files = Files.Write(tables);
foreach (var fault in tables.Faults) Console.Error.WriteLine(fault);
if (files is null) return 1;
Directory.CreateDirectory(args[0]);
File.WriteAllText(Path.Combine(args[0], "items.json"), files.Master);
File.WriteAllText(Path.Combine(args[0], "backstage.json"), files.Backstage);
return 0;
