using Tovrin.Engine;

SpriteSheet.Teach();
TextMaker.Teach();
AudioClip.Teach();
using var window = new GameWindow("Tovrin Wilds");
window.Run();
