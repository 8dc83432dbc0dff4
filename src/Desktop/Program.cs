/*
 * Runs the game or a tool, and turns expected errors into a message and exit code 2.
 */
using Desktop;

try
{
    var options = Options.Read(args);
    return options.Tool is null ? Show.Run(options) : Tools.Run(options);
}
catch (Exception error) when (error is ArgumentException or TimeoutException or Server.SavesException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
