// The Open Window: a swept way over the boards, winding up through the drifts to where the winters come in.
import { alcove, beasts, elite, guards, mark, pool, props, room, runners } from "./house/room.mjs";

/**
 * Shared by the three regions, each of which adds its own id and, for drifts and sill, a beasts
 * list after the spread. The bedside has no such list and gets its beasts from the spawners alone.
 */
const bedroom = {
  ground: "snow", rise: "rise_window", road: "frosted_boards", reach: 6.5, hills: -1, woods: 0.3, growth: 0.3, beastGap: 13,
  plants: ["snowdrift", "ice_spikes", "snowdrift"], flowers: ["snowflakes", "snowflakes", "snowdrift"],
  edges: ["snowdrift", "ice_spikes", "snowdrift"], onHills: ["pine_snow", "pine_snow", "sheeted", "pine_snow"],
};
/**
 * Must agree with Unit000245 and Unit000246 in the regions, which carry the same numbers as text.
 */
const [moth, doorstop] = [245, 246];

/**
 * A bend stands in several places: 140, -14 ends the bedside run, starts the drifts run and starts
 * an alcove, so moving it means changing all three. Every leg goes two along the first axis for
 * one along the second, as from 140, -14 to 108, 2, which is 32 against 16. Each elite stands 6
 * and 3 beyond the guard of its alcove, on the same line. The window is a common mark with one
 * more key, added after the spread so that the mark's own keys stay.
 */
export default room({
  world: 902, seed: 12, fire: [100, -34], end: [224, 24], camp: "000009", stall: "760002", master: [833, 102],
  regions: [
    { id: "bedside", ...bedroom },
    { id: "drifts", ...bedroom, beasts: [["Unit000245", 104], ["Unit000246", 104], ["Unit000245", 105]] },
    { id: "sill", ...bedroom, beasts: [["Unit000246", 105], ["Unit000245", 106]] },
  ],
  roads: [
    ...runners("bedside", [100, -34], [140, -14]),
    ...runners("drifts", [140, -14], [108, 2], [168, 32]),
    ...runners("sill", [168, 32], [204, 14], [224, 24]),
    alcove("drifts", [[140, -14], [164, -26]]),
    alcove("drifts", [[108, 2], [86, 13]]),
    alcove("sill", [[168, 32], [146, 43]]),
  ],
  lakes: [pool(118, -31, 2.6), pool(138, 10, 3, 2.4), pool(186, 16, 2.4, 3)],
  landmarks: [
    mark("snowman", 91, -31, 1.2), mark("bed", 142, -6, 2.2), mark("curtain", 107, 9, 1.4), mark("snowman", 144, 26, 1.2),
    mark("curtain", 172, 38, 1.4), mark("bed", 201, 23, 2.2), { ...mark("window", 228, 30, 2.6), open: 5 },
  ],
  props: [props("frost_lamp", [109, -26], [124, -19], [128, -5], [120, 5], [132, 17], [158, 24], [180, 29], [208, 13], [217, 27], [231, 21])],
  spawners: [
    beasts(124, -25, moth, 103, 5), beasts(133, -21, moth, 103, 5), beasts(118, -6, doorstop, 104, 4), beasts(124, 13, doorstop, 104, 4), beasts(160, 31, moth, 105, 5),
    guards(1, 164, -26, moth, 106), guards(2, 86, 13, doorstop, 106), guards(3, 146, 43, moth, 107),
    elite(170, -29, 274, 102), elite(80, 16, 274, 102), elite(140, 46, 274, 103),
  ],
});
