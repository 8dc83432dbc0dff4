using Engine;
using Engine.Raylib;
using Models;
using Desktop;
using Game;

string photos = Path.Combine(Path.GetTempPath(), "hood-photos");
var kind = HoodKind.Newcomer;
string[] command = args;
while (command is ["--photos" or "--hood", var value, .. var rest])
{
    if (command[0] == "--photos") photos = value;
    else kind = Enum.Parse<HoodKind>(value, ignoreCase: true);
    command = rest;
}

using var window = new Window("Engine sample", 1280, 720);
window.LoadArt(Path.Combine(AppContext.BaseDirectory, "art"));
window.Scene = new ScenePainter(photos, Kinds.Find);
using var game = new App(window.Pixels);

switch (command)
{
    case ["--models", var names, var pictures]: ModelSheet.Save(window, game, names, pictures); break;
    case ["--shots", var pictures]: new Shots(window, game, Open()).Save(pictures); break;
    case ["--measure"]: new Measure(window, game, Open()).Print(); break;
    default: Open(); window.Run(game); break;
}

HomeCtrl Open() => game.Root.Attach(new HomeCtrl(kind));
