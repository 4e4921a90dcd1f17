// Turns the descriptions in content/maps, with their edits, into level files, with a picture of each whole world beside them.
import { existsSync, mkdirSync, readdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { catalogue, editsFolder } from "./catalogue.mjs";
import { fileOf, readEdits } from "./edits.mjs";
import { picture } from "./picture.mjs";

export const inputs = ["tools/maps", "tools/crc32.mjs", "content/maps", "content/map-edits", "content/ground"];

export async function build(outDir, edits = editsFolder) {
  const maps = await catalogue();
  // A stray edit file stops the build before anything is written, so a renamed map can't lose its
  // edits in silence. The search enters subfolders and compares whole paths, so a map's name may
  // hold a folder.
  for (const file of existsSync(edits) ? readdirSync(edits, { recursive: true }) : [])
    if (file.endsWith(".json") && !maps.some(map => fileOf(edits, map.name) === join(edits, file))) throw Error(`${join(edits, file)} belongs to no map`);
  for (const map of maps) {
    const level = map.layOut(readEdits(edits, map.name)),
      path = join(outDir, map.path);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(`${path}.json`, JSON.stringify(level));
    // Rooms get no picture: their levels lack the roadData and Buildings that picture() walks
    // through.
    if (map.isWorld) writeFileSync(`${path}.png`, picture(level));
  }
}

// Runs only when started as a program, with the output folder and, if given, another folder of
// edits.
if (process.argv[1] === fileURLToPath(import.meta.url)) await build(...process.argv.slice(2));
