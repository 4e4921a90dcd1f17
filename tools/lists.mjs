// A list that many hands add to is a folder with one json file for each area.
import { readFileSync, readdirSync } from "node:fs";

/** All entries of the files in `content/FOLDER`, as one object. A name may be given once. */
export function readList(folder) {
  const place = new URL(`../content/${folder}/`, import.meta.url),
    entries = {},
    givenIn = new Map();
  for (const file of readdirSync(place)
    .filter(name => name.endsWith(".json"))
    .sort()) {
    const text = readFileSync(new URL(file, place), "utf8"),
      path = `content/${folder}/${file}`;
    try {
      Object.assign(entries, JSON.parse(text));
    } catch (error) {
      throw new Error(`${path}: ${error.message}`);
    }
    for (const name of namesIn(text)) {
      if (givenIn.has(name)) throw new Error(`${path}: "${name}" is given in ${givenIn.get(name)} already`);
      givenIn.set(name, path);
    }
  }
  return entries;
}

/** The outermost names as they are written: parsing would keep the last of two equal ones in silence. */
function* namesIn(json) {
  let depth = 0;
  for (const [token, name] of json.matchAll(/"((?:[^"\\]|\\.)*)"\s*:|"(?:[^"\\]|\\.)*"|[{}]/g)) {
    if (token === "{" || token === "}") depth += token === "{" ? 1 : -1;
    else if (name !== undefined && depth === 1) yield name;
  }
}
