// The Kitchen: duckboards round a lake of stock and once across it, between copper hills, up to the stove.
import { spot } from "../../tools/maps/shapes.mjs";
import { alcove, beasts, elite, guards, mark, pool, props, room, runners } from "./house/room.mjs";

/**
 * Besides the usual keys this one sets water and onWater, which hold for all four regions through
 * the spread. Only copper hills and back burner add beasts to it.
 */
const kitchen = {
  ground: "kitchen_tiles", rise: "rise_kitchen", road: "duckboards", water: "lava", reach: 6, hills: -1, woods: 0.16, growth: 0.22, beastGap: 14,
  plants: ["soup_greens", "stored_pans"], flowers: ["soup_greens"], onWater: ["dumplings"],
  edges: ["soup_greens", "stored_pans", "soup_greens", "crate"], onHills: ["pan_stacks", "stored_pans", "pan_stacks"],
};
/**
 * The same numbers as in Unit000247 and Unit000248 below; keep the two in step.
 */
const [soot, gravy] = [247, 248];
/**
 * Takes any number of coordinate pairs and turns each into a spot, so that a stream reads like a
 * road. The width is the same for both streams.
 */
const stock = (...points) => ({ points: points.map(point => spot(...point)), width: 1.5 });

/**
 * Two roads part at 104, 0 and meet again at 216, 0, one over 160, 28 and one over 160, -28. The
 * first range run joins the middles of two of their legs, 188, 14 and 132, -14, and so passes
 * through 160, 0, the centre of the ring and of the largest pool. Each stream crosses the ring at
 * the middle of another leg, 132, 14 and 188, -14. The streams mirror each other through that
 * centre, so a change to one needs its opposite in the other.
 */
export default room({
  world: 903, seed: 13, fire: [72, 16], end: [248, 16], camp: "000010", stall: "760003", master: [834, 127],
  regions: [
    { id: "scullery", ...kitchen },
    { id: "copper hills", ...kitchen, beasts: [["Unit000247", 129], ["Unit000248", 129], ["Unit000247", 130]] },
    { id: "back burner", ...kitchen, beasts: [["Unit000248", 130], ["Unit000247", 131], ["Unit000248", 131]] },
    { id: "range", ...kitchen },
  ],
  roads: [
    ...runners("scullery", [72, 16], [104, 0]),
    ...runners("copper hills", [104, 0], [160, 28], [216, 0]),
    ...runners("back burner", [104, 0], [160, -28], [216, 0]),
    ...runners("range", [188, 14], [132, -14]),
    ...runners("range", [216, 0], [248, 16]),
    alcove("copper hills", [[160, 28], [140, 38]]),
    alcove("back burner", [[160, -28], [180, -38]]),
    alcove("back burner", [[216, 0], [238, -11]]),
  ],
  lakes: [pool(160, 0, 8), pool(84, 4, 2.2), pool(240, 4, 2.2)],
  streams: [stock([139, 10.5], [132, 14], [122, 19]), stock([181, -10.5], [188, -14], [198, -19])],
  landmarks: [
    mark("pans", 63, 19, 1.4), mark("ladle", 103, 7, 1.2), mark("pans", 142, 26, 1.4), mark("pot", 166, 33, 2.2), mark("ladle", 160, -20, 1.2),
    mark("pans", 215, 8, 1.4), mark("pot", 252, 22, 2.2),
  ],
  props: [props("torch", [82, 14], [96, 1], [118, 10], [150, 20], [178, 22], [202, 4], [146, -24], [174, -18], [228, 3], [241, 19], [255, 13])],
  spawners: [
    beasts(96, 8, soot, 128, 5), beasts(113, 1, soot, 128, 5), beasts(150, 26, gravy, 129, 4), beasts(150, -20, gravy, 130, 5), beasts(206, -8, soot, 131, 5),
    guards(1, 140, 38, soot, 131), guards(2, 180, -38, gravy, 131), guards(3, 238, -11, soot, 132),
    elite(134, 41, 275, 127), elite(186, -41, 275, 127), elite(244, -14, 275, 128),
  ],
});
