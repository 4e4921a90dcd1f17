// The Garden Party: a ring of paths between long tables. Its beasts come once a visit; the stage's row says how strong they are.
import { spot } from "../../tools/maps/shapes.mjs";

/**
 * The first building and the gate's road write 60, 0 out again, so they must move with it.
 */
const fire = spot(60, 0);

/**
 * `region` has to be "gate" or "lawn", the two ids below.
 */
const walk = (region, points) => ({ region, points: points.map(point => spot(...point)), width: 1.1 });
/**
 * Only the building at the fire passes `more`, for its light.
 */
const site = (key, x, y, more) => ({ key: "WorldBuilding" + key, at: spot(x, y), ...more });
/**
 * Rows for both `props` and `ornaments`.
 */
const props = (name, ...points) => [name, ...points.map(point => spot(...point))];
/**
 * Tables go in as landmarks that all share one name, so the name cannot tell them apart.
 */
const table = (x, y) => ({ name: "long_table", at: spot(x, y), size: 1.2 });
/**
 * The level is 1 for every kind; only place, kind and count vary.
 */
const guests = (x, y, key, MaxCount) => ({ at: spot(x, y), units: [["Unit000" + key, 1]], MaxCount, spawnTime: 20 });

/**
 * Both regions spread this, so the ground does not change where the gate's road meets the ring.
 */
const lawn = {
  ground: "ground_mat", reach: 7, hills: 0.02, woods: 0.5, onWater: ["lily"],
  plants: ["tuft", "shrub", "tuft", "flower_tub"], flowers: ["flower_white", "drift", "flower_red", "drift", "flower_blue"],
  edges: ["shrub", "lantern", "sunflowers", "bush", "shrub"], onHills: ["tree_blossom", "tree_apple", "tree_lime", "tree_plain"],
};

/**
 * The two lawn walks share their ends, [78, 0] and [134, 0], and that closes the ring. Each side
 * has six spawners with 28 beasts in all; the two of kind 518 come on top, one each.
 */
export default {
  name: "World800", size: 110, chunk: 10, seed: 8,
  camp: { at: fire, closed: true },
  regions: [{ id: "gate", ...lawn }, { id: "lawn", ...lawn }],
  roads: [
    walk("gate", [[60, 0], [78, 0]]),
    walk("lawn", [[78, 0], [106, 14], [134, 0]]),
    walk("lawn", [[78, 0], [106, -14], [134, 0]]),
  ],
  squares: [{ middle: fire, radius: 2.5 }, { middle: spot(134, 0), radius: 2.5 }],
  clearings: [{ middle: fire, radius: 8 }, { middle: spot(134, 0), radius: 6 }],
  quiet: [{ middle: fire, radius: 10 }],
  landmarks: [table(69, 3.5), table(86, 7.5), table(98, 6.5), table(108, 10), table(120, 10.5), table(90, -2.5), table(100, -14.5), table(114, -6.5), table(137, 3)],
  props: [props("logseat", [57, -1.5]), props("barrel", [65, -3]), props("lantern", [64, 2], [66, -1.8], [74, 2], [74, -2])],
  ornaments: [props("bunting", [72, -3], [84, -6], [92, 9.5], [106, 17], [108, -10.5], [124, -2], [131, 4.5])],
  sites: [site("720000", 60, 0, { light: 5 }), site("720001", 55, 3.5), site("720002", 62, 4.5)],
  spawners: [
    guests(82, 2, 203, 5), guests(90, 6, 205, 5), guests(98, 10, 213, 4), guests(106, 14, 229, 5), guests(115, 9.5, 217, 4), guests(124, 5, 214, 5),
    guests(85, -3.5, 202, 5), guests(95, -8.5, 206, 5), guests(105, -13, 230, 4), guests(115, -9.5, 209, 5), guests(124, -5, 218, 4), guests(133, -1, 210, 5),
    guests(110, -12, 518, 1), guests(131, 1.5, 518, 1),
  ],
};
