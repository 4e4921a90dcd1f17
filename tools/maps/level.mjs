// The level file as the game reads it.
import { toWorld } from "./shapes.mjs";

/**
 * Rows count downwards in the level file: [3, 5] becomes x 3, y -5. In row 0 the minus would give
 * -0, which || turns into 0.
 */
const cell = ([u, v]) => ({ x: Math.round(u), y: -Math.round(v) || 0 });
const cell3 = place => ({ ...cell(place), z: 0 });
const position = place => ({ x: toWorld(place)[0], y: toWorld(place)[1], z: 0 });

export function levelOf(land, { sites, spawners, campCells }) {
  const { map } = land;
  // Cells out of sight are dropped from every layer here.
  const tiles = (keep, nameOf) =>
    land.cells((u, v, k) => land.isInSight(u, v) && keep(u, v, k)).map(place => ({ n: nameOf(land.regionAt(...place), land.at(...place)), ...cell(place) }));
  // Indoors a road is part of the ground: it goes into mapData, and roadData stays empty. Map
  // counts chunks and Tile the cells in one, so size 96 with chunk 32 gives 3 and 32, and their
  // product is the size again, which applyEdits and picture count on.
  return {
    mapData: tiles(
      () => true,
      (region, k) => (map.indoors && land.road[k] ? region.road : region.ground),
    ),
    blockData: tiles(
      (u, v, k) => land.block[k],
      region => region.rise ?? "rise",
    ),
    roadData: tiles(
      (u, v, k) => land.road[k] && !map.indoors,
      region => region.road ?? "road",
    ),
    waterData: tiles(
      (u, v, k) => land.water[k],
      region => region.water ?? "water",
    ),
    decoData: tiles(
      (u, v, k) => land.deco.has(k),
      (region, k) => land.deco.get(k),
    ),
    Spawners: spawners.map(({ cells, ...spawner }) => ({ ...spawner, IncludeTiles: cells.map(cell) })),
    Buildings: sites.map(({ key, at, cells }) => ({ key, pos: position(at), IncludeTiles: cells?.map(cell) })),
    FootSwitch: (map.switches ?? []).map(footSwitch),
    BonfirePos: position(map.camp.at),
    BonfireTile: cell3(map.camp.at),
    BonfireIncludeTiles: campCells.map(cell3),
    Map: { x: map.size / map.chunk, y: map.size / map.chunk },
    Tile: { x: map.chunk, y: map.chunk },
  };
}

/**
 * Rooms use this too. The rotation is the quaternion for no turn.
 */
export const footSwitch = ({ at, event, detail = "", detail2 = "", detail3 = "", index = 0, size: [width, height] = [4, 4] }) => ({
  eventKey: event,
  detailKey: detail,
  detail2Key: detail2,
  detail3Key: detail3,
  index,
  pos: position(at),
  rotation: { x: 0, y: 0, z: 0, w: 1 },
  scale: { x: width, y: height, z: 1 },
});
