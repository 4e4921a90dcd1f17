// Contact sheet of sprites, to judge drawings: node tools/art/sheet.mjs OUT.png PATTERN [zoom = 1] [width = 1500]
import { writeFileSync } from "node:fs";
import { collect } from "./collect.mjs";
import { withPainters } from "./painters.mjs";
import { png } from "./png.mjs";

const [out, pattern = ".", zoom = "1", limit = "1500"] = process.argv.slice(2),
  gap = 8;
/**
 * The pattern must fit the whole name; the brackets keep both ends bound for each choice in "a|b".
 */
const wanted = (await collect()).sprites.filter(sprite => new RegExp(`^(${pattern})$`).test(sprite.name));
if (!wanted.length) throw new Error(`no sprite matches ${pattern}`);
const drawn = await withPainters(draw => Promise.all(wanted.map(sprite => draw({ ...sprite, scale: sprite.scale * zoom }))));

// rows of sprites that stand on one line
const rows = [[]];
let x = gap;
for (const sprite of drawn) {
  // A sprite wider than the limit still gets a row of its own; without the second test an empty
  // row would come before it, and its Math.max() would be -Infinity.
  if (x + sprite.w + gap > limit && x > gap) {
    rows.push([]);
    x = gap;
  }
  rows.at(-1).push({ ...sprite, x });
  x += sprite.w + gap;
}
let height = gap;
for (const row of rows) {
  // `oy` is the sprite's top seen from its anchor: with oy -50 and h 60 it needs 50 above the line
  // and 10 below.
  const above = Math.max(...row.map(s => -s.oy)),
    below = Math.max(...row.map(s => s.oy + s.h));
  for (const sprite of row) sprite.y = Math.round(height + above + sprite.oy);
  height += Math.ceil(above + below) + gap;
}
const width = Math.max(...rows.flat().map(s => s.x + s.w)) + gap,
  sheet = new Uint8Array(width * height * 4);
for (let i = 0; i < sheet.length; i += 4) sheet.set([143, 200, 92, 255], i);
for (const s of rows.flat())
  for (let y = 0; y < s.h; y++)
    for (let x = 0; x < s.w; x++) {
      const from = (y * s.w + x) * 4,
        to = ((s.y + y) * width + s.x + x) * 4,
        clear = 255 - s.pixels[from + 3];
      // Adds the sprite's colour unscaled, so it counts as already multiplied by its alpha. The
      // sheet's own alpha stays 255.
      for (let c = 0; c < 3; c++) sheet[to + c] = s.pixels[from + c] + (sheet[to + c] * clear) / 255;
    }
writeFileSync(out, await png(width, height, sheet));
console.log(`${drawn.length} sprites, ${width} x ${height}`);
process.exit(0);
