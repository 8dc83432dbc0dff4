using Content;

// Called by the build: writes the master file.
Tables tables = new();
string text = Master.Write(tables);
foreach (var fault in tables.Faults) Console.Error.WriteLine(fault);
if (tables.Faults.Count > 0) return 1;
File.WriteAllText(args[0], text);
return 0;
