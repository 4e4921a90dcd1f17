// What the level editor changed of a map: a list in content/map-edits/NAME.json, one change on a line, with cells as [x, y] of the level file.
//   {"remove":[x,y]}            whatever spawner begins at this cell
//   {"add":{…}}                 a spawner; a changed one is taken away and added
//   {"camp":[[x,y],…]}          the cells of the first camp
//   {"tile":"a","becomes":"b"}  on ground, blocks, roads and decoration; "a" is the name that the description gives
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";

const layers = ["mapData", "blockData", "roadData", "decoData"];

const pairOf = ({ x, y }) => [x, y];
const cellOf = ([x, y]) => ({ x, y });
const beginOf = spawner => String(pairOf(spawner.IncludeTiles[0]));
const tilesOf = level => layers.flatMap(layer => level[layer] ?? []);
const inOrder = (a, b) => a[0] - b[0] || a[1] - b[1];

/** Every field, in one order, with what the game reads where it is left out. */
const written = spawner => ({
  ...Object.fromEntries(["SpawnerType", "BaseCount", "MaxCount", "Density", "spawnTime", "index", "EventType"].map(name => [name, spawner[name] ?? 0])),
  EventKey: spawner.EventKey ?? "",
  SpawnerDatas: spawner.SpawnerDatas.map(({ type, key, level }) => ({ type, key, level })),
  IncludeTiles: spawner.IncludeTiles.map(pairOf),
});

export const fileOf = (folder, name) => join(folder, `${name}.json`);

export function readEdits(folder, name) {
  const file = fileOf(folder, name);
  try {
    return existsSync(file) ? [...JSON.parse(readFileSync(file, "utf8"))] : [];
  } catch (error) {
    throw Error(`${file} is no list of edits: ${error.message}`);
  }
}

export const textOf = edits => (edits.length ? `[\n${edits.map(edit => JSON.stringify(edit)).join(",\n")}\n]\n` : "[]\n");

export const replacementsIn = edits => new Map(edits.filter(edit => edit.tile).map(edit => [edit.tile, edit.becomes]));

/** Changes the level in place. An edit that doesn't fit it fails. */
export function applyEdits(level, edits, knownTiles, fail) {
  if (!edits.length) return level;
  const misfit = what => fail(`an edit in content/map-edits does not fit: ${what}`);
  const onMap = cells =>
    cells.map(([x, y]) =>
      x >= 0 && x < level.Map.x * level.Tile.x && y <= 0 && y > -level.Map.y * level.Tile.y ? cellOf([x, y]) : misfit(`cell ${x},${y} is off the map`),
    );
  const turns = level.Spawners.map(spawner => ({ begin: beginOf(spawner), spawner })),
    names = new Set(tilesOf(level).map(tile => tile.n));
  for (const edit of edits) {
    if (edit.remove) {
      const here = turns.filter(turn => turn.spawner && turn.begin === String(edit.remove));
      if (!here.length) misfit(`no spawner begins at ${edit.remove}`);
      for (const turn of here) turn.spawner = null;
    } else if (edit.add) {
      const spawner = { ...edit.add, IncludeTiles: onMap(edit.add.IncludeTiles) };
      if (!spawner.IncludeTiles.length || !spawner.SpawnerDatas.length) misfit("a spawner needs a cell and an entry");
      // One that begins where another was taken away keeps that one's turn in the list.
      const free = turns.find(turn => !turn.spawner && turn.begin === beginOf(spawner));
      if (free) free.spawner = spawner;
      else turns.push({ spawner });
    } else if (edit.camp) level.BonfireIncludeTiles = onMap(edit.camp).map(cell => ({ ...cell, z: 0 }));
    else if (!edit.tile) misfit(`${JSON.stringify(edit)} is no edit`);
    else if (!names.has(edit.tile)) misfit(`no cell has the tile "${edit.tile}"`);
    else if (!knownTiles.has(edit.becomes)) misfit(`there is no tile "${edit.becomes}"`);
  }
  level.Spawners = turns.map(turn => turn.spawner).filter(Boolean);
  const replacements = replacementsIn(edits);
  for (const tile of tilesOf(level)) tile.n = replacements.get(tile.n) ?? tile.n;
  return level;
}

/** The edits that lead from a map as it is described to what the editor shows. */
export function differences(level, { spawners, camp, tiles }) {
  const [before, after] = [level.Spawners, spawners].map(list => list.map(written).sort((a, b) => inOrder(a.IncludeTiles[0], b.IncludeTiles[0])));
  // Spawners that begin at one cell share their name, so they go and come together.
  const textAt = (list, cell) => JSON.stringify(list.filter(spawner => !inOrder(spawner.IncludeTiles[0], cell)));
  const differs = ({ IncludeTiles: [first] }) => textAt(before, first) !== textAt(after, first);
  const [oldCamp, newCamp] = [level.BonfireIncludeTiles ?? [], camp].map(cells => cells.map(pairOf).sort(inOrder));
  const names = new Set(tilesOf(level).map(tile => tile.n));
  return [
    ...new Map(before.filter(differs).map(({ IncludeTiles: [first] }) => [String(first), { remove: first }])).values(),
    ...after.filter(differs).map(add => ({ add })),
    ...(String(oldCamp) === String(newCamp) ? [] : [{ camp: newCamp }]),
    ...Object.keys(tiles)
      .filter(tile => names.has(tile) && tiles[tile] !== tile)
      .sort()
      .map(tile => ({ tile, becomes: tiles[tile] })),
  ];
}
