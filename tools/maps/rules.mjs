// The rules that every map keeps. A broken one ends the build with the place that breaks it.
import { toWorld } from "./shapes.mjs";

/** Half of what an upright window shows, in world units. */
const view = { x: 7.3, y: 13 };

export function check(land, { sites, spawners, campCells }, knownTiles) {
  const { map } = land;
  // indexOf finds the first equal value, so the second of a pair is the one that fails. It
  // compares with ===, which suits numbers and strings only.
  const once = (values, what) => values.forEach((value, i) => values.indexOf(value) === i || land.fail(`${what} ${value} stands twice`));
  // Index 0 is what spawner() gives by default and many may share it, so only numbers from 1 up
  // must differ.
  once(
    spawners.map(spawner => spawner.index).filter(index => index >= 1),
    "spawner number",
  );
  once(
    sites.map(site => site.key),
    "building",
  );
  // Two arrays with the same numbers are not ===, so each cell becomes text first: [3, 4] turns
  // into "3,4".
  once([campCells, ...sites.filter(site => site.light).map(site => site.cells)].flat().map(String), "in the light of two camps, cell");

  const painted = [...land.deco.values(), ...map.regions.flatMap(region => [region.ground, region.rise, region.road, region.water])];
  for (const name of new Set(painted)) if (name && !knownTiles.has(name)) land.fail(`there is no tile "${name}"`);

  const [u, v] = map.camp.at;
  for (const cell of [[u + 1, v], [u + 1, v + 1], ...(map.walkable ?? [])]) if (!land.isGround(...cell)) land.fail(`cell ${cell} must be walkable`);

  const isOpen = (u, v) => land.isGround(u, v) && land.deco.get(land.at(u, v)) !== "br_unseen";
  const reached = land.reachedFrom(map.camp.at, isOpen);
  for (const { key, at, alone } of sites) if (!alone && !reached[land.at(...at)]) land.fail(`${key} at ${at} cannot be reached`);
  // One reached cell is enough for a spawner, while a site needs its own cell reached.
  for (const {
    cells,
    SpawnerDatas: [{ key }],
  } of spawners)
    if (!cells.some(cell => reached[land.at(...cell)])) land.fail(`the ${key} at ${cells[0]} cannot be reached`);

  checkLamps(land, sites, isOpen);
  for (const place of [...sites.map(site => site.at), ...spawners.map(spawner => spawner.cells[0])])
    if (!hasSomethingToSee(land, place)) land.fail(`the view at ${place} shows no landmark, water, path or height`);
}

/** Lamps are lit in the order of the regions: each is reached while its own sheet and all later ones still lie. */
function checkLamps(land, sites, isOpen) {
  const { regions, camp } = land.map;
  regions.forEach(({ id, lamp }, index) => {
    if (!lamp) return;
    const site = sites.find(site => site.key === lamp) ?? land.fail(`${lamp}, the lamp of ${id}, has no site`);
    // For the lamp of the region at index 2, regions 0 and 1 are open, as their turn came earlier;
    // region 2 and later ones are open only if they have no lamp. So a lamp can't stand under its
    // own sheet.
    const reached = land.reachedFrom(camp.at, (u, v) => isOpen(u, v) && (land.regionIndex[land.at(u, v)] < index || !land.regionAt(u, v).lamp));
    if (!reached[land.at(...site.at)]) land.fail(`${lamp} at ${site.at} cannot be reached before ${id} is uncovered`);
  });
}

function hasSomethingToSee(land, place) {
  const [x, y] = toWorld(place);
  // The radius must cover the window's corners: x 7.3 and y 13 lie 16.65 cells along u and -9.35
  // along v, about 19.1 away. A larger view needs more than 20.
  return land
    .around(place, 20, (u, v) => Math.abs(toWorld([u, v])[0] - x) < view.x && Math.abs(toWorld([u, v])[1] - y) < view.y)
    .map(cell => land.at(...cell))
    .some(k => land.road[k] || land.water[k] || land.block[k] || land.deco.get(k)?.startsWith("mark_"));
}
