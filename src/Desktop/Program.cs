using Tovrin.Engine;

SpriteSheet.Teach();
TextMaker.Teach();
using var window = new GameWindow("Tovrin Wilds");
window.Run();
