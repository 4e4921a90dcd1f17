// Underfloor: a landing between the joists, with a fire, the pub's cellar door and the Coat Stand. Nothing bites here.
import { spot } from "../../tools/maps/shapes.mjs";

/**
 * Already converted, so it is used as it stands for the camp, square, clearing, quiet ring and
 * first building.
 */
const fire = spot(72, 0);

/**
 * Every path belongs to "landing", which has to stay the id of the only region below.
 */
const path = points => ({ region: "landing", points: points.map(point => spot(...point)), width: 1 });
/**
 * Expects raw pairs; `fire` would be converted twice.
 */
const props = (name, ...points) => [name, ...points.map(point => spot(...point))];

/**
 * The first path runs straight through the fire, and the second starts on it, so [72, 0] in both
 * must follow `fire` if that moves. `spawners` stays an empty list and the region names no
 * `beasts`, which is how the map asks for none.
 */
export default {
  name: "World701", size: 80, chunk: 10, seed: 14, indoors: true,
  camp: { at: fire, closed: true },
  regions: [{
    id: "landing", ground: "ground_boards", rise: "wall_joist", road: "runner", reach: 7, hills: -1, woods: 0.1, growth: 0.25,
    plants: ["lost_coins", "lost_buttons", "lost_small"], flowers: ["lost_coins", "lost_buttons"],
    edges: ["lost_coins", "lost_socks", "lost_small", "lost_cups"], onHills: ["lost_buttons", "lost_coins"],
  }],
  roads: [path([[56, -8], [72, 0], [88, 8]]), path([[72, 0], [86, -7]])],
  squares: [{ middle: fire, radius: 2 }],
  clearings: [{ middle: fire, radius: 7 }],
  quiet: [{ middle: fire, radius: 30 }],
  landmarks: [{ name: "mark_button", at: spot(90, 12), size: 1.5 }],
  props: [
    props("logseat", [68.5, -2]), props("br_joist", [64, 0], [79, -1], [73, -8], [62, -9], [84, 10], [88, -4]),
    props("crack_light", [69, -5], [76, -4], [72, 5], [82, 5], [58, -6], [84, -8]),
  ],
  sites: [
    { key: "WorldBuilding000012", at: fire, light: 5 }, { key: "WorldBuilding014000", at: spot(68.5, 3) },
    { key: "WorldBuilding017000", at: spot(76, 3.5) }, { key: "WorldBuilding096000", at: spot(78, -4), roams: true },
  ],
  spawners: [],
};
