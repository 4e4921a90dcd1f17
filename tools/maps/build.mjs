// Turns the descriptions in content/maps into level files, with a picture of each whole map beside them.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { layOut } from "./map.mjs";
import { picture } from "./picture.mjs";
import { layOutRoom } from "./room.mjs";

const content = join(dirname(fileURLToPath(import.meta.url)), "../../content"),
  descriptions = join(content, "maps");

export const inputs = ["tools/maps", "content/maps", "content/ground"];

export async function build(outDir) {
  const knownTiles = new Set(
    readFileSync(join(content, "ground/tiles.tsv"), "utf8")
      .split("\n")
      .map(line => line.split("\t")[0]),
  );
  mkdirSync(join(outDir, "Data/World"), { recursive: true });
  for (const file of readdirSync(descriptions)
    .filter(file => file.endsWith(".mjs"))
    .sort()) {
    const map = (await import(pathToFileURL(join(descriptions, file)))).default;
    const level = layOut(map, knownTiles);
    writeFileSync(join(outDir, `Data/World/${map.name}.json`), JSON.stringify(level));
    writeFileSync(join(outDir, `Data/World/${map.name}.png`), picture(level));
  }
  for (const file of readdirSync(join(descriptions, "rooms")).sort())
    for (const room of (await import(pathToFileURL(join(descriptions, "rooms", file)))).default) {
      const path = join(outDir, `Data/${room.name}.json`);
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, JSON.stringify(layOutRoom(room, knownTiles)));
    }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await build(process.argv[2]);
