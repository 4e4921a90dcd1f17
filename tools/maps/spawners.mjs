// Patches that the game keeps full of beasts, trees and stones: those that the map names, then as many as its regions have room for.
import { hash } from "./noise.mjs";

const MONSTER = 0,
  RESOURCE = 1,
  ONCE_BUILT = 1;

/**
 * The order matters: spawner() marks the cells of named patches as taken before scatter() looks
 * for room, and in each region resources choose before beasts.
 */
export function placeSpawners(land) {
  const { map } = land;
  const named = (map.spawners ?? []).map(({ at, radius = 2.5, units, trees, ...more }) => {
    const type = units ? MONSTER : RESOURCE,
      cells = patch(land, at, radius, type);
    if (cells.length < 4) land.fail(`no free ground for the spawner at ${at}`);
    return spawner(land, type, cells, units ?? trees, more);
  });
  return [
    ...named,
    ...map.regions.flatMap(region => [
      ...scatter(land, region, RESOURCE, region.gives, region.givesGap ?? 13),
      ...scatter(land, region, MONSTER, region.beasts, region.beastGap ?? 9),
    ]),
  ];
}

/**
 * The cells share the region of the middle, so spawner() can read the lamp from the first one.
 * Beasts may stand on the road, resources may not.
 */
const patch = (land, middle, radius, type) =>
  land.around(
    middle,
    radius,
    (u, v) => land.isFree(u, v) && land.regionAt(u, v) === land.regionAt(...middle) && (type === MONSTER || !land.road[land.at(u, v)]),
  );

function spawner(land, type, cells, entries, more) {
  land.mark(land.taken, cells);
  // Nothing stirs under a dust sheet.
  const { lamp } = land.regionAt(...cells[0]),
    start = lamp && !more.index ? { EventType: ONCE_BUILT, EventKey: lamp } : {};
  // Later spreads win: the lamp's event replaces the plain one, and what the map or scatter()
  // hands over in more replaces both. A spawner with an index of its own doesn't wait for the
  // lamp.
  return {
    SpawnerType: type,
    cells,
    BaseCount: 4,
    MaxCount: 4,
    Density: 1,
    spawnTime: 30,
    index: 0,
    EventType: 0,
    EventKey: "",
    ...start,
    ...more,
    SpawnerDatas: entries.map(([key, level = 0]) => ({ type, key, level })),
  };
}

/** Beasts are met in the order of their list along the region's road; trees and stones take turns. */
function scatter(land, region, type, list, gap) {
  if (!list) return [];
  const { seed, map } = land,
    placed = [],
    spawners = [];
  const isQuiet = (u, v) => (map.quiet ?? []).some(({ middle, radius }) => Math.hypot(u - middle[0], v - middle[1]) < radius);
  const places = land
    .cells((u, v, k) => land.regionAt(u, v) === region && land.isFree(u, v) && land.away[k] > 2.5 && land.away[k] < 9 && !isQuiet(u, v))
    .sort((a, b) => hash(...a, seed + 11) - hash(...b, seed + 11));
  // The places were listed before this call put anything down, so patch() tests again what is
  // free. The gap holds only between patches of the same call, not towards the other type or other
  // regions.
  for (const middle of places) {
    if (placed.some(([u, v]) => Math.hypot(middle[0] - u, middle[1] - v) < gap)) continue;
    const cells = patch(land, middle, 2.3, type);
    if (cells.length < 17) continue;
    // With three beasts, a middle at 0.5 along the road gives floor(1.5) = 1, the second. At
    // exactly 1 the turn would be 3, past the end, hence the Math.min below. Resources count the
    // patches placed so far, so this comes before the push.
    const turn = type === MONSTER ? Math.floor(land.along[land.at(...middle)] * list.length) : placed.length % list.length;
    placed.push(middle);
    spawners.push(spawner(land, type, cells, [list[Math.min(turn, list.length - 1)]], { MaxCount: 3 + Math.floor(hash(...middle, seed + 14) * 3) }));
  }
  return spawners;
}
