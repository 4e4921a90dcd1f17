// All worlds and rooms: what each is called, where its level file goes, and how it is laid out.
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { layOut } from "./map.mjs";
import { layOutRoom } from "./room.mjs";

const content = join(dirname(fileURLToPath(import.meta.url)), "../../content");

export const editsFolder = join(content, "map-edits");

async function described(folder) {
  // Subfolders are not entered, so the files in maps/rooms don't turn up among the worlds.
  const files = readdirSync(join(content, folder)).filter(file => file.endsWith(".mjs"));
  // Promise.all keeps the sorted order, whichever module loads first. A default export may be one
  // description or a list, since flatMap opens arrays.
  return (await Promise.all(files.sort().map(file => import(pathToFileURL(join(content, folder, file)))))).flatMap(module => module.default);
}

export async function catalogue() {
  const lines = readFileSync(join(content, "ground/tiles.tsv"), "utf8").split("\n"),
    knownTiles = new Set(lines.map(line => line.split("\t")[0]));
  return [
    ...(await described("maps")).map(map => ({
      name: map.name,
      path: `Data/World/${map.name}`,
      isWorld: true,
      // Nothing is laid out until this is called, so the names can be listed cheaply, and one map
      // can be laid out with different edits.
      layOut: edits => layOut(map, knownTiles, edits),
    })),
    ...(await described("maps/rooms")).map(room => ({ name: room.name, path: `Data/${room.name}`, layOut: edits => layOutRoom(room, knownTiles, edits) })),
  ];
}
