using System.Globalization;
using System.Numerics;
using Tovrin;
using Tovrin.Engine;

CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
SpriteSheet.Teach();
TextMaker.Teach();
AudioClip.Teach();
Prefab.Teach();
using var window = new GameWindow("Tovrin Wilds", 720, 1280);
MainThread.Claim();
HostApplication.Watch();
var at = args.Length > 1 ? args[1].Split(',').Select(float.Parse).ToArray() : [96, -4];
MeadowScene.Build(args.Length > 0 ? args[0] : "World1", new Vector2(at[0], at[1]), "Unit000001", "Unit000002", "Unit000003", "Unit000004").Forget();
if (args.Length > 2)
{
    for (var i = 0; i < 6; i++)
    {
        Frame.Run(i == 0 ? 5 : 1.5);
        for (var j = 0; j < 3; j++) window.Draw();
        Screenshot.Save(args[2] + i + ".png");
    }
    return;
}
window.Run();
