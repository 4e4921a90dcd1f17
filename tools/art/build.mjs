// Draws all sprites (sprites/*.mjs, see README.md) into atlas pages.
import { readFileSync, readdirSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { Worker } from "node:worker_threads";
import { join } from "node:path";
import { importPackage, packageFolder } from "../packages.mjs";
import { readList } from "../lists.mjs";
import { png } from "./png.mjs";
import * as kit from "./kit.mjs";

export const inputs = ["tools/art", "content/art", "tools/lists.mjs", "content/roster", "tools/maps", "content/maps", "content/ground"];
const PAGE = { width: 4096, height: 2048 },
  COMPANY_PAGE = { width: 2048, height: 2048 },
  GAP = 4,
  GROUPS = ["world", "interface", "late"];

export async function build(outDir) {
  const { sprites, clips } = await collect();
  const drawn = await drawAll(sprites);
  const { MaxRectsPacker } = await importPackage("maxrects-packer/dist/maxrects-packer.mjs");
  const pages = [],
    groups = [],
    rows = [];
  const pack = (list, { width, height }) => {
    const packer = new MaxRectsPacker(width, height, GAP, { smart: true, pot: false, square: false, allowRotation: false, border: GAP });
    packer.addArray(list.map(sprite => ({ width: sprite.w, height: sprite.h, sprite })));
    return packer.bins;
  };
  const add = (group, bins) => {
    pages.push(...bins);
    groups.push(...bins.map(() => group));
  };
  for (const group of GROUPS)
    add(
      group,
      pack(
        drawn.filter(sprite => sprite.page === group && !sprite.company),
        PAGE,
      ),
    );
  for (const bins of companies(drawn, list => pack(list, COMPANY_PAGE))) add("late", bins);
  await Promise.all(
    pages.map(async ({ width, height, rects }, page) => {
      const w = Math.min(PAGE.width, (width + 3) & ~3),
        h = Math.min(PAGE.height, (height + 3) & ~3),
        pixels = new Uint8Array(w * h * 4);
      for (const { x, y, sprite: s } of rects) {
        if (x + s.w > w || y + s.h > h) throw new Error(`sprite ${s.name} is larger than a page: ${s.w} x ${s.h}`);
        for (let j = 0; j < s.h; j++) pixels.set(s.pixels.subarray(j * s.w * 4, (j + 1) * s.w * 4), ((y + j) * w + x) * 4);
        rows.push([s.name, page, x, y, s.w, s.h, s.ox.toFixed(2), s.oy.toFixed(2), +s.ppu.toFixed(3), ...s.patch.map(Math.round)]);
      }
      writeFileSync(join(outDir, `atlas-${page}.png`), await png(w, h, pixels));
    }),
  );
  rows.push(...otherNames(rows));
  rows.sort((a, b) => (a[0] < b[0] ? -1 : 1));
  table(outDir, "sprites.tsv", "name page x y w h ox oy ppu left top right bottom", rows);
  table(
    outDir,
    "pages.tsv",
    "page group",
    groups.map((group, page) => [page, group]),
  );
  table(
    outDir,
    "clips.tsv",
    "name fps loop frames events",
    clips.map(clip => [
      clip.name,
      clip.fps,
      clip.loop ? 1 : 0,
      clip.frames.join(","),
      Object.entries(clip.events ?? {})
        .map(([event, frame]) => `${frame}:${event}`)
        .join(","),
    ]),
  );
  console.log(`${drawn.length} sprites on ${pages.length} pages`);
}

/** Sprites of one company (all poses of a hero) share a page, so that a screen loads few of them. */
function companies(drawn, pack) {
  const size = list => list.reduce((sum, { w, h }) => sum + (w + GAP) * (h + GAP), 0),
    room = COMPANY_PAGE.width * COMPANY_PAGE.height * 0.94;
  const groups = new Map(drawn.filter(sprite => sprite.company).map(sprite => [sprite.company, []])),
    made = [];
  for (const sprite of drawn) groups.get(sprite.company)?.push(sprite);
  let waiting = [...groups.values()];
  while (waiting.length) {
    const [first, ...others] = waiting;
    let list = first,
      bins = pack(first);
    waiting = others.filter(members => {
      if (size(list) + size(members) > room) return true;
      const fuller = pack([...list, ...members]);
      if (fuller.length > 1) return true;
      list = [...list, ...members];
      bins = fuller;
      return false;
    });
    made.push(bins);
  }
  return made;
}

/** The game's code knows many pictures by names of its own: the same drawing under a second name. */
function otherNames(rows) {
  const drawn = new Map(rows.map(row => [row[0], row]));
  return Object.entries(readList("art/pictures")).map(([name, drawing]) => {
    if (drawn.has(name)) throw new Error(`content/art/pictures: "${name}" is a drawing already`);
    if (!drawn.has(drawing)) throw new Error(`content/art/pictures: "${name}" wants the unknown drawing "${drawing}"`);
    return [name, ...drawn.get(drawing).slice(1)];
  });
}

const table = (outDir, name, columns, rows) => writeFileSync(join(outDir, name), [columns.split(" "), ...rows].map(row => row.join("\t")).join("\n") + "\n");

/** All sprites and clips, complete with their defaults; a fault names the module and the sprite. */
export async function collect() {
  const sprites = new Map(),
    clips = [];
  for (const file of readdirSync(new URL("sprites/", import.meta.url))
    .filter(name => name.endsWith(".mjs"))
    .sort()) {
    const module = await import(new URL(`sprites/${file}`, import.meta.url));
    for (const sprite of await module.sprites(kit)) {
      const { name, page = "world", anchor = [0, 0], box, ppu, patch } = sprite,
        unit = sprite.unit ?? (page === "world" ? kit.SCENERY_UNIT : 1);
      const fault = !/^[\w+.-]+$/.test(name)
        ? "has an unusable name"
        : sprites.has(name)
          ? "exists twice"
          : !GROUPS.includes(page)
            ? `wants the unknown page "${page}"`
            : box?.length !== 4 || !(ppu > 0)
              ? "lacks box or ppu"
              : null;
      if (fault) throw new Error(`${file}: sprite "${name}" ${fault}`);
      const scale = ppu / unit;
      sprites.set(name, { ...sprite, page, anchor, scale, trim: !sprite.keep && !patch, patch: (patch ?? [0, 0, 0, 0]).map(border => border * scale) });
    }
    for (const clip of (await module.clips?.(kit)) ?? []) {
      const missing = clip.frames.find(frame => !sprites.has(frame));
      if (missing) throw new Error(`${file}: clip "${clip.name}" has no sprite "${missing}"`);
      clips.push(clip);
    }
  }
  return { sprites: [...sprites.values()], clips };
}

/** Draws in one thread for each core. Returns the sprites with pixels, size and offset. */
export async function drawAll(sprites) {
  const packages = await packageFolder(),
    results = [];
  let next = 0;
  await Promise.all(
    Array.from(
      { length: Math.min(availableParallelism(), sprites.length) },
      () =>
        new Promise((done, failed) => {
          const worker = new Worker(new URL("draw.mjs", import.meta.url), { workerData: { packages } });
          const send = () => {
            if (next === sprites.length) return void worker.terminate().then(done);
            const id = next++,
              { name, svg, defs, box, scale, trim } = sprites[id];
            worker.postMessage({ id, sprite: { name, svg, defs, box, scale, trim } });
          };
          worker.on("error", failed).on("message", ({ id, drawn, error }) => {
            if (error) return failed(new Error(error));
            const sprite = sprites[id],
              [x, y] = sprite.box,
              [ax, ay] = sprite.anchor;
            if (drawn.cut) console.log(`sprite ${sprite.name} touches the edge of its box`);
            results[id] = { ...sprite, ...drawn, svg: null, ox: (x - ax) * sprite.scale + drawn.left, oy: (y - ay) * sprite.scale + drawn.top };
            send();
          });
          send();
        }),
    ),
  );
  return results;
}
