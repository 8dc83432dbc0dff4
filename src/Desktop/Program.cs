using Desktop;

try
{
    var options = Options.Read(args);
    return options.Tool is null ? Show.Run(options) : Tools.Run(options);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
