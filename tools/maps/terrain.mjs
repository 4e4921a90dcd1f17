// The lie of the land. Roads come first: each runs through a valley of its region, and beyond the valleys the ground rises.
import { noise, rough } from "./noise.mjs";
import { curve } from "./shapes.mjs";

export function shape(land) {
  const roads = (land.map.roads ?? []).map(road => ({ width: 1.1, ...road, line: curve(road.points) }));
  divide(land, roads);
  (land.map.indoors ? layCarpets : pave)(land, roads);
  flood(land);
  raise(land);
}

/** Each cell belongs to the region of the nearest road. */
function divide(land, roads) {
  const points = roads.flatMap(({ line, region: id, along: [from, to] = [0, 1] }) => {
    const region = id === undefined ? 0 : land.map.regions.findIndex(region => region.id === id);
    if (region < 0) land.fail(`a road names the region "${id}", which it doesn't have`);
    return line.map(([u, v], step) => ({ u, v, region, along: from + ((to - from) * step) / line.length }));
  });
  for (const [u, v] of land.cells()) {
    let nearest = points[0],
      least = Infinity;
    for (const point of points) {
      // Measured nearly as on the screen, so that a valley which runs upwards shows both its sides in an upright window.
      const far = 0.9 * (point.u + point.v - u - v) ** 2 + 0.4 * (point.u - point.v - u + v) ** 2;
      if (far < least) {
        least = far;
        nearest = point;
      }
    }
    const k = land.at(u, v);
    land.away[k] = Math.sqrt(least);
    land.regionIndex[k] = nearest.region;
    land.along[k] = nearest.along;
  }
}

/** Indoors, roads and squares are carpets with straight edges. */
function layCarpets(land, roads) {
  const lay = ([u, v], half) =>
    land.mark(
      land.road,
      land.around([u, v], half * 1.5, (i, j) => Math.max(Math.abs(i - u), Math.abs(j - v)) <= half),
    );
  for (const { line, width } of roads) for (const point of line) lay(point, width);
  for (const { middle, radius } of land.map.squares ?? []) lay(middle, radius);
}

function pave(land, roads) {
  const { seed } = land;
  for (const { line, width } of roads)
    for (const [u, v] of width ? line : []) land.mark(land.road, land.around([u, v], width + rough(u * 3, v * 3, seed + 2) * 0.3));
  for (const { middle, radius } of land.map.squares ?? [])
    land.mark(
      land.road,
      land.around(middle, radius + 1, (u, v) => Math.hypot(u - middle[0], v - middle[1]) < radius + rough(u * 3, v * 3, seed + 3) * 0.5),
    );
}

function flood(land) {
  const { seed, water } = land,
    isBeside = (u, v) => land.away[land.at(u, v)] > 2.2 && !land.road[land.at(u, v)];
  for (const {
    middle: [u, v],
    radius: [a, b],
  } of land.map.lakes ?? [])
    land.mark(
      water,
      land.around([u, v], Math.max(a, b) + 4, (i, j) => Math.hypot((i - u) / a, (j - v) / b) < 1 + rough(i * 1.6, j * 1.6, seed + 4) * 0.25 && isBeside(i, j)),
    );
  for (const { points, width = 1.5 } of land.map.streams ?? [])
    for (const point of curve(points))
      land.mark(
        water,
        land.around(point, width, (u, v) => !land.road[land.at(u, v)]),
      );
  // Water shows a shore only where it is two cells wide each way.
  const isSquare = (u, v) =>
    [
      [0, 0],
      [1, 0],
      [0, 1],
      [1, 1],
    ].every(([i, j]) => land.has(u + i, v + j) && water[land.at(u + i, v + j)]);
  land.mark(
    water,
    land.cells((u, v, k) => water[k] && !(isSquare(u, v) || isSquare(u - 1, v) || isSquare(u, v - 1) || isSquare(u - 1, v - 1))),
    0,
  );
}

function raise(land) {
  const { map, seed, block } = land,
    low = new Uint8Array(block.length);
  const places = [
    ...(map.sites ?? []).map(site => [site.at, site.open ?? 3.5]),
    ...(map.landmarks ?? []).map(mark => [mark.at, mark.open ?? (mark.size ?? 1) + 2]),
    ...(map.spawners ?? []).map(group => [group.at, (group.radius ?? 2.5) + 1]),
    ...(map.clearings ?? []).map(clearing => [clearing.middle, clearing.radius]),
    ...land.cells((u, v, k) => land.water[k]).map(cell => [cell, 1.5]),
  ];
  for (const [middle, radius] of places) land.mark(low, land.around(middle, radius));

  // Cliffs follow pairs of cells: long straight walls look built by giants, single steps look like a saw.
  const isHigh = (u, v) => {
    const [i, j] = [u - (u % 2), v - (v % 2)],
      away = land.away[land.at(i, j)],
      { reach = 7, hills = 0 } = land.regionAt(i, j);
    const rim = Math.min(i, j, land.size - 1 - i, land.size - 1 - j);
    return (
      rim < (map.rim ?? 4) ||
      away > reach + rough(i * 1.3, j * 1.3, seed + 6) * reach * (map.indoors ? 0 : 0.45) ||
      (away > 4 && noise(i * 0.17, j * 0.17, seed + 5) + hills > 0.8)
    );
  };
  land.mark(
    block,
    land.cells((u, v, k) => !land.road[k] && !land.water[k] && !low[k] && isHigh(u, v)),
  );
  // Hills of one or two cells look like lost bricks, and a hollow that nobody can enter like a mistake.
  for (let round = 0; round < 2; round++)
    land.mark(
      block,
      land.cells((u, v, k) => block[k] && land.touches(block, u, v) < 2),
      0,
    );
  const reached = land.reachedFrom(map.camp.at, (u, v) => land.has(u, v) && !block[land.at(u, v)]);
  land.mark(
    block,
    land.cells((u, v, k) => !reached[k] && !low[k] && !land.road[k] && !land.water[k]),
  );
}
