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
MeadowScene.Build(args.Length > 0 ? args[0] : "World1", new Vector2(at[0], at[1]), "Hero_Wick", "Hero_Crock", "Hero_Parcel", "Hero_Skep").Forget();
if (args.Length > 2)
{
    Frame.Run(8);
    for (var i = 0; i < 20; i++) window.Draw();
    Screenshot.Save(args[2]);
    return;
}
window.Run();
