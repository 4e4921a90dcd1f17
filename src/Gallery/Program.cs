using System.Globalization;
using Tovrin.Engine;
using Tovrin.Gallery;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var options = Options.Read(args);
if (options is null) return 2;
SpriteSheet.Teach();
TextMaker.Teach();
Prefab.Teach();
ContentRoots.Add(GalleryView.Folder);
using var window = new GameWindow("Gallery", options.Width, options.Height, hidden: true);
return new Show(options).Run() ? 0 : 1;
