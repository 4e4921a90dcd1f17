// Draws and packs the pages of each company. They are kept by the hash of their drawings, so an edit redraws one company only.
import { createHash } from "node:crypto";
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants } from "node:zlib";
import { cached } from "../cache.mjs";
import { importPackage } from "../packages.mjs";
import { withPainters } from "./painters.mjs";

/** The game keeps pages up to this size in one texture, and finds room for them in blocks. */
const SIDE = 2048;
const BLOCK = 64;
const LARGEST = 4096;
const GAP = 4;

/** So many companies are in work at once: enough to keep all painters busy, few enough to keep their pixels small. */
const AT_ONCE = 8;

const oven = ["bake.mjs", "draw.mjs", "../package-lock.json"].map(file => readFileSync(new URL(file, import.meta.url), "utf8").replaceAll("\r", "")).join();

/** Pages in the order of their companies: `{ file, width, height, company, sprites: [[name, x, y, w, h, ox, oy, ppu, ...patch]] }`. */
export function bake(companies) {
  return withPainters(async draw => {
    const baked = [];
    const waiting = companies.entries();
    const work = async () => {
      for (const [i, company] of waiting) baked[i] = await pagesOf(company, draw);
    };
    await Promise.all(Array.from({ length: AT_ONCE }, work));
    return baked.flat();
  });
}

async function pagesOf(company, draw) {
  const hash = createHash("sha256").update(oven);
  for (const { name, svg, defs, box, anchor, ppu, scale, trim, patch } of company.sprites)
    hash.update(JSON.stringify([name, svg, defs, box, anchor, ppu, scale, trim, patch]));
  const make = async folder => {
    const bins = await pack(await Promise.all(company.sprites.map(draw)));
    const pages = await Promise.all(bins.map((bin, i) => write(bin, join(folder, `${i}.br`))));
    writeFileSync(join(folder, "pages.json"), JSON.stringify(pages));
  };
  const folder = await cached("pages/company", hash.digest("hex").slice(0, 20), make, { kept: Infinity });
  return JSON.parse(readFileSync(join(folder, "pages.json"), "utf8")).map((page, i) => ({ ...page, company, file: join(folder, `${i}.br`) }));
}

const blocks = length => Math.ceil(length / BLOCK) * BLOCK;

/** Tries a few widths about that of a square, and takes the one that wastes the fewest blocks. */
async function pack(drawn) {
  const { MaxRectsPacker } = await importPackage("maxrects-packer/dist/maxrects-packer.mjs");
  const giant = drawn.find(({ w, h }) => Math.max(w, h) + 2 * GAP > LARGEST);
  if (giant) throw new Error(`sprite ${giant.name} is larger than a page: ${giant.w} x ${giant.h}`);
  const [widest, tallest] = ["w", "h"].map(side => blocks(Math.max(...drawn.map(sprite => sprite[side])) + 2 * GAP));
  const square = Math.sqrt(drawn.reduce((sum, { w, h }) => sum + (w + GAP) * (h + GAP), 0));
  const tries = [1, 1.1, 1.2, 1.35, 1.5].map(stretch => {
    const width = Math.max(widest, Math.min(SIDE, blocks(square * stretch)));
    const packer = new MaxRectsPacker(width, Math.max(SIDE, tallest), GAP, { smart: true, pot: false, square: false, allowRotation: false, border: GAP });
    packer.addArray(drawn.map(sprite => ({ width: sprite.w, height: sprite.h, sprite })));
    return packer.bins.map(({ rects }) => ({
      rects,
      width: Math.max(...rects.map(rect => rect.x + rect.width)) + GAP,
      height: Math.max(...rects.map(rect => rect.y + rect.height)) + GAP,
    }));
  });
  const cost = bins => bins.reduce((sum, { width, height }) => sum + blocks(width) * blocks(height), 0);
  return tries.reduce((best, bins) => (cost(bins) < cost(best) ? bins : best));
}

/** Bare premultiplied pixels, row by row, through Brotli: the game unpacks them ten times as fast as a PNG. A stronger packing takes far longer and saves little. */
async function write({ rects, width, height }, file) {
  const pixels = new Uint8Array(width * height * 4);
  for (const { x, y, sprite: s } of rects)
    for (let j = 0; j < s.h; j++) pixels.set(s.pixels.subarray(j * s.w * 4, (j + 1) * s.w * 4), ((y + j) * width + x) * 4);
  writeFileSync(file, await promisify(brotliCompress)(pixels, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }));
  const place = ({ x, y, sprite: s }) => [s.name, x, y, s.w, s.h, s.ox.toFixed(2), s.oy.toFixed(2), +s.ppu.toFixed(3), ...s.patch.map(Math.round)];
  return { width, height, sprites: rects.map(place) };
}
