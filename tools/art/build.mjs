// Draws all sprites (sprites/*.mjs, see README.md) into atlas pages.
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { linkOrCopy } from "../cache.mjs";
import { readList } from "../lists.mjs";
import { progress } from "../progress.mjs";
import { bake } from "./bake.mjs";
import { collect } from "./collect.mjs";
import { companiesOf } from "./companies.mjs";

export const inputs = ["tools/art", "content/art", "tools/lists.mjs", "tools/crc32.mjs", "content/roster", "tools/maps", "content/maps", "content/ground"];

/**
 * A page's index in the list from bake() is its number in the atlas file names, in sprites.tsv and
 * in pages.tsv, so the list must keep its order through all these steps.
 */
export async function build(outDir) {
  const { sprites, clips } = await collect();
  const pages = await bake(companiesOf(sprites, clips));
  pages.forEach(({ file }, page) => linkOrCopy(file, join(outDir, `atlas-${page}.br`)));

  const rows = pages.flatMap(({ sprites }, page) => sprites.map(([name, ...place]) => [name, page, ...place]));
  // The argument is worked out before the push, so a second name can only point to a real drawing,
  // not to another second name.
  rows.push(...otherNames(rows));
  // Compares by character code, so the order doesn't hang on the locale. Names are unique by now,
  // hence no case for equals.
  rows.sort((a, b) => (a[0] < b[0] ? -1 : 1));
  table(outDir, "sprites.tsv", "name page x y w h ox oy ppu left top right bottom", rows);
  table(outDir, "pages.tsv", "page width height loaded company", pages.map(pageRow));
  table(outDir, "clips.tsv", "name fps loop frames events", clips.map(clipRow));
  progress("");
  console.log(`${sprites.length} sprites on ${pages.length} pages`);
}

const pageRow = ({ width, height, company }, page) => [page, width, height, company.isCommon ? "first" : "late", company.name];

function clipRow({ name, fps, loop, frames, events = {} }) {
  // Turns { hit: 3 } into "3:hit". A clip without events ends in an empty column.
  const moments = Object.entries(events).map(([event, frame]) => `${frame}:${event}`);
  return [name, fps, loop ? 1 : 0, frames.join(","), moments.join(",")];
}

/** The game's code knows many pictures by names of its own: the same drawing under a second name. */
function otherNames(rows) {
  const drawn = new Map(rows.map(row => [row[0], row]));
  return Object.entries(readList("art/pictures")).map(([name, drawing]) => {
    if (drawn.has(name)) throw new Error(`content/art/pictures: "${name}" is a drawing already`);
    if (!drawn.has(drawing)) throw new Error(`content/art/pictures: "${name}" wants the unknown drawing "${drawing}"`);
    // Copies page, place and borders, so both names show the same pixels and nothing is packed
    // twice.
    return [name, ...drawn.get(drawing).slice(1)];
  });
}

/**
 * Cells are written as they are, so no value may hold a tab or a line break.
 */
const table = (outDir, name, columns, rows) => writeFileSync(join(outDir, name), [columns.split(" "), ...rows].map(row => row.join("\t")).join("\n") + "\n");
