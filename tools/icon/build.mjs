// The program's icon: PNGs for its window, and the files that Windows and macOS ask for.
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { importPackage } from "../packages.mjs";

export const inputs = ["tools/icon", "content/art/icon.svg"];

const IN_WINDOW = [16, 32, 48, 256];
const ON_WINDOWS = [16, 24, 32, 48, 256];
/**
 * Each key is the chunk type that an icns file uses for a picture of that many pixels a side.
 */
const ON_MACS = { ic11: 32, ic12: 64, ic07: 128, ic08: 256, ic09: 512 };

export async function build(outDir) {
  const { default: resvg } = await importPackage("@resvg/resvg-js");
  const drawing = readFileSync(fileURLToPath(new URL("../../content/art/icon.svg", import.meta.url)), "utf8");
  // Only the width is set: the height follows from the drawing's proportions.
  const png = size => new resvg.Resvg(drawing, { fitTo: { mode: "width", value: size } }).render().asPng();
  const folder = join(outDir, "icon");
  mkdirSync(folder);
  for (const size of IN_WINDOW) writeFileSync(join(folder, `${size}.png`), png(size));
  writeFileSync(join(folder, "TovrinWilds.ico"), ico(ON_WINDOWS.map(size => [size, png(size)])));
  writeFileSync(join(folder, "TovrinWilds.icns"), icns(Object.entries(ON_MACS).map(([type, size]) => [type, png(size)])));
}

/**
 * Six bytes of header and 16 for each entry stand before the pictures: with five of them the first
 * picture begins at byte 6 + 16 * 5 = 86.
 */
function ico(images) {
  const ENTRY = 16;
  const head = Buffer.alloc(6 + ENTRY * images.length);
  head.writeUInt16LE(1, 2);
  head.writeUInt16LE(images.length, 4);
  let place = head.length;
  images.forEach(([size, image], i) => {
    const at = 6 + ENTRY * i;
    head.writeUInt8(size % 256, at); // 0 means 256
    head.writeUInt8(size % 256, at + 1);
    head.writeUInt16LE(1, at + 4);
    head.writeUInt16LE(32, at + 6);
    head.writeUInt32LE(image.length, at + 8);
    // Counted from the start of the file, so it must grow by each picture in the order in which
    // they are joined below.
    head.writeUInt32LE(place, at + 12);
    place += image.length;
  });
  return Buffer.concat([head, ...images.map(([, image]) => image)]);
}

function icns(images) {
  const chunk = (type, content) => {
    const head = Buffer.alloc(8);
    head.write(type, "latin1");
    // Unlike in an ico, the numbers are big-endian, and a chunk's length counts its own eight
    // bytes of head.
    head.writeUInt32BE(8 + content.length, 4);
    return Buffer.concat([head, content]);
  };
  return chunk("icns", Buffer.concat(images.map(([type, image]) => chunk(type, image))));
}
