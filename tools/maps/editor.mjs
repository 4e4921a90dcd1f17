// What the level editor (src/Workshop) asks of this tool. A failure is one message on the error stream.
//   node tools/maps/editor.mjs list
//   node tools/maps/editor.mjs open NAME [EDITS]   prints the level with its edits, and its tile replacements
//   node tools/maps/editor.mjs save NAME [EDITS]   reads what the editor shows; writes the differences if the map's rules hold with them
import { mkdirSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { json } from "node:stream/consumers";
import { catalogue, editsFolder } from "./catalogue.mjs";
import { differences, fileOf, readEdits, replacementsIn, textOf } from "./edits.mjs";

async function answer(command, name, folder = editsFolder) {
  const shown = command === "save" && (await json(process.stdin)),
    maps = await catalogue();
  if (command === "list") return maps.map(map => map.name).join("\n");
  const map = maps.find(map => map.name === name);
  if (!map) throw Error(`There is no map "${name}". ./workshop map lists them.`);
  const old = readEdits(folder, name);
  if (!shown) return JSON.stringify({ level: map.layOut(old), tiles: Object.fromEntries(replacementsIn(old)) });

  const edits = differences(map.layOut([]), shown),
    file = fileOf(folder, name);
  if (textOf(edits) === textOf(old)) return "Nothing has changed.";
  map.layOut(edits);
  mkdirSync(dirname(file), { recursive: true });
  // An empty list stays as a file: the build notices a changed file, not a missing one.
  writeFileSync(`${file}.tmp`, textOf(edits));
  renameSync(`${file}.tmp`, file);
  return `Saved. Changes to the described map: ${edits.length}.`;
}

try {
  process.stdout.write(await answer(...process.argv.slice(2)));
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
}
