// What is only there to be looked at.
import { hash, noise } from "./noise.mjs";

/** Landmarks and props stand where the map says, before anything else looks for room. */
export function placeLandmarks(land) {
  for (const { name, at, size = 1, flat, unseen } of land.map.landmarks ?? []) {
    if (!unseen) land.put(name, ...at);
    if (!flat) for (const cell of land.mark(land.taken, land.around(at, size))) land.put("br_unseen", ...cell);
  }
  for (const [name, ...places] of land.map.props ?? []) for (const place of land.mark(land.taken, places)) land.put(name, ...place);
}

export function grow(land) {
  const { seed } = land;
  for (const [name, ...places] of land.map.ornaments ?? []) for (const place of places) land.put(name, ...place);
  for (const [u, v] of land.cells((u, v, k) => !land.road[k])) {
    const [list, share] = bedOf(land, u, v);
    if (!list || hash(u, v, seed + 22) > share) continue;
    // Neighbours tend to be of one kind: drifts instead of an even sprinkle.
    const drift = (noise(u * 0.2, v * 0.2, seed + 23) * 1.5 + hash(u, v, seed + 24) * 0.6) % 1;
    land.put(list[Math.floor(drift * list.length)], u, v);
  }
}

/** The cells just below another on the screen. */
const before = [
  [-1, 0],
  [0, 1],
  [-1, 1],
];

/** What may grow on a cell, and on what share of such cells. */
function bedOf(land, u, v) {
  const k = land.at(u, v),
    region = land.regionAt(u, v),
    growth = region.growth ?? 1;
  if (land.water[k]) return [region.onWater, land.touches(land.water, u, v) === 4 ? 0.09 : 0];
  if (land.block[k]) {
    // Trees at a cliff's far edge would hide whoever walks behind them.
    const hides = [
      [1, 0],
      [0, -1],
      [1, -1],
      [2, -1],
      [1, -2],
      [2, -2],
    ].some(([i, j]) => land.isGround(u + i, v + j));
    return hides
      ? [region.edges ?? region.plants, 0.3 * Math.min(growth, 1)]
      : [region.onHills, (region.woods ?? 0.6) * (land.touches(land.block, u, v) === 4 ? 1 : 0.5)];
  }
  // Of what grows behind a cliff only the top would show, as if it grew on the edge.
  if (before.some(([i, j]) => land.has(u + i, v + j) && land.block[land.at(u + i, v + j)])) return [];
  if (land.map.gardens?.some(({ middle, radius }) => Math.hypot(u - middle[0], v - middle[1]) < radius)) return gardenBedOf(land, u, v);
  if (land.taken[k]) return [region.flowers, 0.2 * Math.min(growth, 1)];
  if (land.touches(land.block, u, v)) return [region.edges ?? region.plants, 0.3 * growth];
  if (land.touches(land.water, u, v) || land.touches(land.road, u, v)) return [region.flowers, 0.3 * growth];
  const bed = noise(u * 0.24, v * 0.24, land.seed + 21);
  return bed > 0.6 && region.flowers ? [region.flowers, 0.75 * growth] : [region.plants, 0.2 * growth];
}

/** Shrubs keep to the cliffs, where they hide nobody; flowers line the ways. */
function gardenBedOf(land, u, v) {
  if (land.touches(land.block, u, v) && !land.taken[land.at(u, v)]) return [["shrub", "bush", "shrub"], 0.75];
  if (land.touches(land.road, u, v) || land.touches(land.water, u, v)) return [["drift", "drift", "tuft"], 0.55];
  return noise(u * 0.3, v * 0.3, land.seed + 25) > 0.62 ? [["drift"], 0.5] : [["tuft", "flower_white", "tuft", "pebbles", "flower_yellow"], 0.3];
}
