// What a chart shows of a map: the edges of its real tiles as smooth lines, and its roads, all in places of the world.
import { Land } from "./land.mjs";
import { curve, toWorld } from "./shapes.mjs";
import { shape } from "./terrain.mjs";

export function survey(map) {
  const land = new Land(map);
  shape(land);
  return {
    /** The closed lines around all cells that pass the test. */
    outlines: keep => edges(land, keep).map(loop => rounded(rounded(loop)).map(toWorld)),
    roads: map.roads.map(({ points, region, width }) => ({ line: curve(points).map(toWorld), width, region: map.regions.find(({ id }) => id === region) })),
    land,
  };
}

function edges(land, keep) {
  const isIn = (u, v) => land.has(u, v) && keep(u, v, land.at(u, v)),
    steps = new Map();
  const add = (from, to) => steps.set(String(from), [...(steps.get(String(from)) ?? []), to]);
  for (const [u, v] of land.cells(keep)) {
    if (!isIn(u, v - 1)) add([u, v], [u + 1, v]);
    if (!isIn(u + 1, v)) add([u + 1, v], [u + 1, v + 1]);
    if (!isIn(u, v + 1)) add([u + 1, v + 1], [u, v + 1]);
    if (!isIn(u - 1, v)) add([u, v + 1], [u, v]);
  }
  const loops = [];
  for (const ways of steps.values())
    while (ways.length) {
      const loop = [];
      for (let corner = ways.pop(); corner; corner = steps.get(String(corner)).pop()) loop.push([corner[0] - 0.5, corner[1] - 0.5]);
      loops.push(loop);
    }
  return loops;
}

/** Each point moves towards its neighbours, which takes the steps out of the line. */
const rounded = loop => loop.map((point, i) => point.map((value, k) => (loop.at(i - 1)[k] + value + loop[(i + 1) % loop.length][k]) / 3));
