// Lays out one map: its description (content/maps/*.mjs) becomes the level file that the game reads.
import { hash, noise, rough } from "./noise.mjs";
import { curve, disc, distances } from "./shapes.mjs";

const MONSTER = 0, RESOURCE = 1;

export function layOut(map) {
  const { name, size, chunk, seed = 1, regions } = map;
  const fail = message => { throw Error(`Map ${name}: ${message}`); };
  if (size % chunk) fail(`size ${size} is no multiple of its chunk ${chunk}`);
  const at = (u, v) => v * size + u, inside = (u, v) => u >= 0 && v >= 0 && u < size && v < size;
  const roads = (map.roads ?? []).map(road => ({ width: 1.3, ...road, line: curve(road.points) }));
  const near = distances(size, roads.map(road => road.line), 14);
  const road = new Uint8Array(size * size), water = new Uint8Array(size * size), block = new Uint8Array(size * size), taken = new Uint8Array(size * size);
  const regionOf = new Uint8Array(size * size);

  // Regions: each cell belongs to the nearest middle; their borders wander.
  for (let v = 0; v < size; v++)
    for (let u = 0; u < size; u++) {
      let best = Infinity;
      const i = u + rough(u * 0.6, v * 0.6, seed) * 16, j = v + rough(u * 0.6, v * 0.6, seed + 1) * 16;
      regions.forEach((region, index) => {
        const d = Math.hypot(i - region.middle[0], j - region.middle[1]) / (region.weight ?? 1);
        if (d < best) [best, regionOf[at(u, v)]] = [d, index];
      });
    }

  for (const { line, width } of roads)
    for (const [u, v] of line)
      for (const [i, j] of disc([u, v], width + rough(u * 3, v * 3, seed + 2) * 0.35, inside)) road[at(i, j)] = 1;
  for (const place of map.squares ?? [])
    for (const [i, j] of disc(place.middle, place.radius, (i, j) => inside(i, j) && Math.hypot(i - place.middle[0], j - place.middle[1]) < place.radius + rough(i * 3, j * 3, seed + 3) * 0.7)) road[at(i, j)] = 1;

  for (const lake of map.lakes ?? []) {
    const [u, v] = lake.middle, [a, b] = lake.radius;
    for (let i = Math.floor(u - a - 4); i <= u + a + 4; i++)
      for (let j = Math.floor(v - b - 4); j <= v + b + 4; j++)
        if (inside(i, j) && Math.hypot((i - u) / a, (j - v) / b) < 1 + rough(i * 1.6, j * 1.6, seed + 4) * 0.3 && near[at(i, j)] > 2.2) water[at(i, j)] = 1;
  }
  for (const stream of map.streams ?? [])
    for (const [u, v] of curve(stream.points))
      for (const [i, j] of disc([u, v], stream.width ?? 1.5, inside)) if (!road[at(i, j)]) water[at(i, j)] = 1;
  // A single cell of water shows no shore: fill gaps, drop specks.
  for (let v = 1; v < size - 1; v++)
    for (let u = 1; u < size - 1; u++) {
      const square = (i, j) => water[at(i, j)] && water[at(i + 1, j)] && water[at(i, j + 1)] && water[at(i + 1, j + 1)];
      if (water[at(u, v)] && !(square(u, v) || square(u - 1, v) || square(u, v - 1) || square(u - 1, v - 1))) water[at(u, v)] = 0;
    }

  // Raised ground: the rim of the map, borders between regions, and wild hills away from roads.
  const open = new Uint8Array(size * size);
  const keepOpen = [...(map.sites ?? []).map(site => [site.at, site.open ?? 4]), ...(map.landmarks ?? []).map(mark => [mark.at, mark.open ?? 3]), ...(map.clearings ?? []).map(c => [c.middle, c.radius])];
  for (const [middle, radius] of keepOpen) for (const [i, j] of disc(middle, radius, inside)) open[at(i, j)] = 1;
  for (let v = 0; v < size; v++)
    for (let u = 0; u < size; u++) {
      const k = at(u, v), rim = Math.min(u, v, size - 1 - u, size - 1 - v);
      if (road[k] || water[k] || open[k]) continue;
      const region = regions[regionOf[k]], away = near[k];
      let border = false;
      for (const [i, j] of [[2, 0], [-2, 0], [0, 2], [0, -2]]) if (inside(u + i, v + j) && regionOf[at(u + i, v + j)] !== regionOf[k]) border = true;
      const hill = noise(u * 0.09, v * 0.09, seed + 5) + (region.hills ?? 0);
      if (rim < (map.rim ?? 5) + rough(u, v, seed + 6) * 3 || (border && away > 3.5) || (hill > 0.72 && away > 5.5)) block[k] = 1;
    }
  // Hills of one or two cells look like lost bricks.
  for (let round = 0; round < 2; round++)
    for (let v = 1; v < size - 1; v++)
      for (let u = 1; u < size - 1; u++) {
        const around = block[at(u - 1, v)] + block[at(u + 1, v)] + block[at(u, v - 1)] + block[at(u, v + 1)];
        if (block[at(u, v)] && around < 2) block[at(u, v)] = 0;
      }

  const isFree = (u, v) => inside(u, v) && !block[at(u, v)] && !water[at(u, v)] && !taken[at(u, v)];
  const take = cells => { for (const [u, v] of cells) if (inside(u, v)) taken[at(u, v)] = 1; return cells; };
  const cell = ([u, v]) => ({ x: u, y: v ? -v : 0 }), cell3 = place => ({ ...cell(place), z: 0 });
  const place = ([u, v]) => ({ x: u + v, y: (u - v) / 2, z: 0 });

  // Buildings and landmarks first: everything else keeps clear of them.
  const buildings = (map.sites ?? []).map(site => {
    const cells = site.fog ? disc(site.fog.middle, site.fog.radius, inside) : disc(site.at, site.size ?? 1.5, inside);
    if (block[at(...site.at.map(Math.round))] || water[at(...site.at.map(Math.round))]) fail(`${site.key} stands on blocked ground at ${site.at}`);
    take(disc(site.at, site.size ?? 1.5, inside));
    return { key: site.key, pos: place(site.at), ...(site.fog || site.covers ? { IncludeTiles: cells.map(cell) } : {}) };
  });
  const deco = [], used = new Set();
  const put = (n, u, v) => { if (inside(u, v) && !used.has(at(u, v))) { used.add(at(u, v)); deco.push({ n, ...cell([u, v]) }); } };
  for (const mark of map.landmarks ?? []) {
    put(mark.name, ...mark.at);
    if (mark.flat) continue;
    for (const cell of take(disc(mark.at, mark.size ?? 1, inside))) put("br_unseen", ...cell);
  }

  // Spawners: each takes its patch of free ground.
  const spawners = [];
  const patch = (middle, radius, what) => {
    const cells = disc(middle, radius, (u, v) => isFree(u, v) && (what === MONSTER || !road[at(u, v)]));
    return cells.length >= 4 ? cells : null;
  };
  const spawner = (type, cells, entries, more = {}) => spawners.push({
    SpawnerType: type, IncludeTiles: cells.map(cell), BaseCount: 4, MaxCount: 4, Density: 1, spawnTime: 60, index: 0, EventType: 0, EventKey: "", ...more,
    SpawnerDatas: entries.map(([key, level = 0]) => ({ type, key, level })),
  });
  for (const group of map.spawners ?? []) {
    const { at: middle, radius = 2.5, units, trees, ...more } = group;
    const cells = patch(middle, radius, units ? MONSTER : RESOURCE) ?? fail(`no free ground for the spawner at ${middle}`);
    spawner(units ? MONSTER : RESOURCE, take(cells), units ?? trees, more);
  }
  regions.forEach((region, index) => {
    for (const [what, list, gap] of [[MONSTER, region.beasts, region.beastGap ?? 9], [RESOURCE, region.gives, region.givesGap ?? 8]]) {
      if (!list) continue;
      const placed = [];
      for (let v = 6; v < size - 6; v += 2)
        for (let u = 6; u < size - 6; u += 2) {
          const middle = [u + Math.floor(hash(u, v, seed + 11) * 3) - 1, v + Math.floor(hash(u, v, seed + 12) * 3) - 1];
          if (regionOf[at(...middle)] !== index || near[at(...middle)] > 13 || near[at(...middle)] < (what === MONSTER ? 2 : 3)) continue;
          if ((map.quiet ?? []).some(q => Math.hypot(middle[0] - q.middle[0], middle[1] - q.middle[1]) < q.radius)) continue;
          if (placed.some(other => Math.hypot(middle[0] - other[0], middle[1] - other[1]) < gap)) continue;
          const cells = patch(middle, what === MONSTER ? 2.3 : 2, what);
          if (!cells || cells.length < 8) continue;
          placed.push(middle);
          const pick = list[Math.floor(hash(...middle, seed + 13) * list.length)];
          const count = 3 + Math.floor(hash(...middle, seed + 14) * (what === MONSTER ? 3 : 4));
          spawner(what, take(cells), [pick], { MaxCount: count });
        }
    }
  });

  // Plants and odds and ends, in drifts instead of an even sprinkle.
  for (let v = 0; v < size; v++)
    for (let u = 0; u < size; u++) {
      const k = at(u, v), region = regions[regionOf[k]];
      if (road[k] || water[k] || used.has(k) || (taken[k] && hash(u, v, seed + 20) > 0.25)) continue;
      const list = block[k] ? region.onHills : region.plants;
      if (!list) continue;
      const thick = block[k] ? 0.55 : 0.08 + 0.5 * Math.max(0, noise(u * 0.16, v * 0.16, seed + 21) - 0.45);
      if (hash(u, v, seed + 22) > thick * (region.growth ?? 1)) continue;
      const drift = noise(u * 0.2, v * 0.2, seed + 23) * 0.7 + hash(u, v, seed + 24) * 0.3;
      put(list[Math.min(list.length - 1, Math.floor(drift * list.length))], u, v);
    }

  const tiles = (field, n) => {
    const list = [];
    for (let v = 0; v < size; v++) for (let u = 0; u < size; u++) if (field[at(u, v)]) list.push({ n: n(u, v), ...cell([u, v]) });
    return list;
  };
  const camp = map.camp ?? fail("has no camp");
  const campCells = disc(camp.at, camp.radius ?? 4, (u, v) => inside(u, v) && !block[at(u, v)] && !water[at(u, v)]);
  for (const [i, j] of [[1, 0], [1, -1]]) if (block[at(camp.at[0] + i, camp.at[1] - j)]) fail("the camp's guests have no place beside the fire");

  const level = {
    mapData: tiles(new Uint8Array(size * size).fill(1), (u, v) => regions[regionOf[at(u, v)]].ground),
    blockData: tiles(block, (u, v) => regions[regionOf[at(u, v)]].rise ?? "rise"),
    roadData: tiles(road, (u, v) => regions[regionOf[at(u, v)]].road ?? "road"),
    waterData: tiles(water, (u, v) => regions[regionOf[at(u, v)]].water ?? "water"),
    decoData: deco,
    Spawners: spawners,
    Buildings: buildings,
    FootSwitch: (map.switches ?? []).map(({ at: middle, event, detail = "", detail2 = "", detail3 = "", index = 0, size: [w, h] = [4, 4] }) => ({
      eventKey: event, detailKey: detail, detail2Key: detail2, detail3Key: detail3, index, pos: place(middle), rotation: { x: 0, y: 0, z: 0, w: 1 }, scale: { x: w, y: h, z: 1 },
    })),
    BonfirePos: place(camp.at),
    BonfireTile: cell3(camp.at),
    BonfireIncludeTiles: camp.closed ? [] : campCells.map(cell3),
    Map: { x: size / chunk, y: size / chunk },
    Tile: { x: chunk, y: chunk },
  };
  check(map, level, { fail, isGround: (u, v) => inside(u, v) && !block[at(u, v)] && !water[at(u, v)], size });
  return level;
}

/** The rules that every map keeps; a broken one ends the build with the place that breaks it. */
function check(map, level, { fail, isGround, size }) {
  const indexes = new Set();
  for (const { index } of level.Spawners) {
    if (index < 1) continue;
    if (indexes.has(index)) fail(`two spawners have the number ${index}`);
    indexes.add(index);
  }
  const keys = new Set();
  for (const { key } of level.Buildings) {
    if (keys.has(key)) fail(`${key} stands twice`);
    keys.add(key);
  }
  for (const [u, v] of map.walkable ?? []) if (!isGround(u, v)) fail(`cell ${u}, ${-v} must be walkable`);
  // Everything that can be visited is reached on foot from the camp.
  const seen = new Uint8Array(size * size), open = [map.camp.at];
  seen[map.camp.at[1] * size + map.camp.at[0]] = 1;
  while (open.length) {
    const [u, v] = open.pop();
    for (const [i, j] of [[1, 0], [-1, 0], [0, 1], [0, -1]])
      if (isGround(u + i, v + j) && !seen[(v + j) * size + u + i]) {
        seen[(v + j) * size + u + i] = 1;
        open.push([u + i, v + j]);
      }
  }
  for (const site of map.sites ?? []) if (!site.alone && !seen[Math.round(site.at[1]) * size + Math.round(site.at[0])]) fail(`${site.key} at ${site.at} cannot be reached`);
  for (const { IncludeTiles, SpawnerDatas } of level.Spawners) if (!IncludeTiles.some(({ x, y }) => seen[-y * size + x])) fail(`the ${SpawnerDatas[0].key} at ${IncludeTiles[0].x}, ${IncludeTiles[0].y} cannot be reached`);
}
