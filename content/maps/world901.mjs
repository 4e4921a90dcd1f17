// The Larder: aisles of shelves with a checked cloth down the middle, puddles of brine, and the cheese in session.
import { alcove, beasts, elite, guards, mark, pool, props, room, runners } from "./house/room.mjs";

/**
 * Spread into all three regions, so a change here reaches the whole room. The spread copies keys,
 * not arrays: the regions share one plants list, and code that altered it for one would alter it
 * for all. A key written after the spread wins over the one from here.
 */
const larder = {
  ground: "ground_larder", rise: "rise_larder", road: "gingham", reach: 6, hills: -1, woods: 0.2, growth: 0.3, beastGap: 13,
  plants: ["mould", "stored_jars", "mould"], flowers: ["mould", "toadstools"],
  edges: ["stored_jars", "barrel", "stored_jars", "toadstools"], onHills: ["tall_jars", "stored_jars", "tall_jars", "barrel"],
};
/**
 * The spawners take these numbers, while the regions write the same ones inside names, as in
 * Unit000243. To exchange a beast, change both places.
 */
const [jar, pitcher] = [243, 244];

/**
 * The main road is a chain from fire to end, and each run starts on the point where the last one
 * stopped. Alcoves branch off a point of that road: 146, 2 lies on the straight from 106, -18 to
 * 166, 12. Guards 1 to 3 stand on the alcoves' far ends, in the same order, so move both together.
 */
export default room({
  world: 901, seed: 11, fire: [70, 0], end: [246, 12], camp: "000007", stall: "015005", master: [831, 52],
  regions: [
    { id: "bottom shelf", ...larder },
    { id: "back benches", ...larder, beasts: [["Unit000243", 54], ["Unit000244", 54]] },
    { id: "upper house", ...larder, beasts: [["Unit000244", 55], ["Unit000243", 56]] },
  ],
  roads: [
    ...runners("bottom shelf", [70, 0], [106, -18]),
    ...runners("back benches", [106, -18], [166, 12]),
    ...runners("upper house", [166, 12], [206, -8], [246, 12]),
    alcove("back benches", [[106, -18], [128, -29]]),
    alcove("back benches", [[146, 2], [122, 14]]),
    alcove("upper house", [[166, 12], [188, 23]]),
  ],
  lakes: [pool(84, -13, 2.4), pool(137, -9, 2.6, 2), pool(191, -7, 2, 3), pool(233, -1, 2.6)],
  landmarks: [
    mark("jar_plum", 61, 3, 1.5), mark("jar_pickle", 104, -10, 1.5), mark("jar_honey", 128, 0, 1.5), mark("parliament", 164, 19, 2.2),
    mark("jar_pickle", 206, -1, 1.5), mark("jar_plum", 226, 9, 1.5), mark("jar_honey", 241, 19, 1.5), mark("parliament", 251, 18, 2.2),
  ],
  props: [props("larder_lamp", [78, 0], [94, -9], [115, -19], [139, 2], [155, 3], [176, 10], [198, -1], [218, -5], [238, 11], [253, 9])],
  spawners: [
    beasts(93, -15, jar, 53, 4), beasts(103, -21, jar, 53, 4), beasts(124, -12, pitcher, 54, 4), beasts(152, 9, pitcher, 54, 4), beasts(178, 2, jar, 55, 5),
    guards(1, 128, -29, jar, 56), guards(2, 122, 14, pitcher, 56), guards(3, 188, 23, jar, 57),
    elite(134, -32, 273, 52), elite(116, 17, 273, 52), elite(194, 26, 273, 53),
  ],
});
