// Lays out a room of a content mode from its plan, a text with one sign for each cell (README.md has the signs).
import { applyEdits } from "./edits.mjs";
import { footSwitch } from "./level.mjs";
import { hash } from "./noise.mjs";
import { disc, toWorld } from "./shapes.mjs";

/** Cells of darkness around the plan: more than a window shows. */
const margin = 14;

const cell = ([u, v]) => ({ x: u, y: -v });
const tile = (n, place) => ({ n, ...cell(place) });
const beside = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
];

export function layOutRoom(
  { name, plan, look, packs = {}, calls = [], switches = [], props = [], corner = [margin, margin], seed = 1 },
  knownTiles,
  edits = [],
) {
  const fail = message => {
    throw Error(`Room ${name}: ${message}`);
  };
  // Rows of only blanks are dropped from a text, but kept in a list. The room is a square: 20 rows
  // of up to 30 signs give 30 + 28 = 58.
  const rows = Array.isArray(plan) ? plan : plan.split("\n").filter(row => row.trim()),
    size = Math.max(rows.length, ...rows.map(row => row.length)) + 2 * margin;
  // Past the plan's edges and past the end of a short row everything counts as blank.
  const signAt = (u, v) => rows[v - corner[1]]?.[u - corner[0]] ?? " ";
  // The plan's first sign lies at corner. With [20, 14] the square starts at u 6, v 0.
  const all = Array.from({ length: size * size }, (_, k) => [corner[0] - margin + (k % size), corner[1] - margin + Math.floor(k / size)]);
  const marked = signs => all.filter(place => signs.includes(signAt(...place)));
  // Pools and pillars are floor, but nobody can walk on them; every other sign but the blank is
  // open.
  const isFloor = (u, v) => signAt(u, v) !== " ",
    isOpen = (u, v) => !" ~P".includes(signAt(u, v));
  // Walls stand only behind the floor: before it they would hide the party.
  const isWall = (u, v) =>
    !isFloor(u, v) &&
    [
      [-1, 0],
      [0, 1],
      [-1, 1],
    ].some(([i, j]) => isFloor(u + i, v + j));
  // hash stays below 1, so the index stays within the list. Whether a thing is placed at all is
  // drawn with another seed: with the same one, a share of 0.07 on a list of ten would yield only
  // the first.
  const pick = (list, place) => list[Math.floor(hash(...place, seed) * list.length)];

  const entry = marked("@")[0] ?? fail("has no entry");
  if (disc(entry, 1.5, isOpen).length < 9) fail("its entry needs three by three free cells");
  const reached = reachedFrom(entry, isOpen);
  // Each place with a pack's sign gets a spawner of its own, on the reached cells around it.
  const spawners = Object.entries(packs).flatMap(([sign, groups]) =>
    marked(sign).map(middle => {
      if (!reached.has(String(middle))) fail(`the pack "${sign}" cannot be reached`);
      const SpawnerDatas = groups.map(([key, weight]) => ({ type: 0, key, level: weight }));
      return { SpawnerType: 0, IncludeTiles: disc(middle, 1.5, (u, v) => reached.has(String([u, v]))).map(cell), SpawnerDatas, EventKey: "" };
    }),
  );
  // What is called may land two cells off. In a wall nobody could reach it, and the story would wait for ever.
  const isRoomy = (u, v) => disc([u, v], 2.3).every(place => reached.has(String(place)));
  for (const { at, event, units, trees, count = 0 } of calls) {
    if (!reached.has(String(at))) fail(`"${event}" cannot be reached`);
    const type = units ? 0 : 1,
      IncludeTiles = disc(at, units ? 1.5 : 2.5, isRoomy).map(cell);
    if (!IncludeTiles.length) fail(`"${event}" lies too near to a wall`);
    spawners.push({
      SpawnerType: type,
      IncludeTiles,
      SpawnerDatas: (units ?? trees).map(([key, level]) => ({ type, key, level })),
      MaxCount: count,
      EventKey: event,
    });
  }

  const isAtWall = (u, v) => beside.some(([i, j]) => isWall(u + i, v + j));
  const strewn = marked(".").flatMap(place => {
    const [list, share] = isAtWall(...place) ? [look.stored, 0.45] : [look.litter, 0.07];
    return hash(...place, seed + 1) < share ? [tile(pick(list, place), place)] : [];
  });
  // About one blank cell in ten, if no floor lies within three cells of it.
  const beyond = look.beyond ? marked(" ").filter(place => hash(...place, seed + 2) < 0.1 && !disc(place, 3, isFloor).length) : [];
  const placed = props.flatMap(([prop, ...places]) => places.map(place => tile(prop, place)));
  const [x, y] = toWorld(entry);
  // The whole room is one chunk, so Tile holds all its cells, counted from 0: a corner of [20, 14]
  // and size 58 give 64 by 58.
  const level = {
    mapData: all.map(place => tile(signAt(...place) === "," ? look.rug : isFloor(...place) || look.beyond ? look.floor : look.dark, place)),
    blockData: marked(" ").map(place => tile(isWall(...place) ? look.wall : look.dark, place)),
    waterData: marked("~").map(place => tile(look.pool, place)),
    decoData: [
      ...marked("P").map(place => tile(look.pillar, place)),
      ...marked("t").map(place => tile(look.light, place)),
      ...strewn,
      ...beyond.map(place => tile(pick(look.beyond, place), place)),
      ...placed,
    ],
    Spawners: spawners,
    FootSwitch: switches.map(footSwitch),
    BonfirePos: { x, y, z: 0 },
    BonfireTile: { ...cell(entry), z: 0 },
    Map: { x: 1, y: 1 },
    Tile: { x: corner[0] - margin + size, y: corner[1] - margin + size },
  };
  // The edits come before the last tests, so that these also judge packs and tiles from the
  // editor.
  applyEdits(level, edits, knownTiles, fail);
  if (!level.Spawners.length) fail("has no pack");
  for (const cells of level.Spawners.map(spawner => spawner.IncludeTiles.map(({ x, y }) => String([x, -y]))))
    if (!cells.some(place => reached.has(place))) fail(`the pack at ${cells[0]} cannot be reached`);
  for (const { n } of [level.mapData, level.blockData, level.waterData, level.decoData].flat()) if (!knownTiles.has(n)) fail(`there is no tile "${n}"`);
  return level;
}

function reachedFrom(start, isOpen) {
  const reached = new Map([[String(start), start]]);
  // A Map's loop also visits what is added while it runs, so reached is both the queue and the
  // result. Setting a known key again doesn't bring it back, and the blanks around the plan stop
  // the search.
  for (const [u, v] of reached.values()) for (const [i, j] of beside) if (isOpen(u + i, v + j)) reached.set(String([u + i, v + j]), [u + i, v + j]);
  return reached;
}
