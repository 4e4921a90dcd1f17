// The Sewing Room: a tape measure lies in a zigzag stitch across the long carpet, between hedges of pins.
import { alcove, beasts, elite, guards, mark, props, room, runners } from "./house/room.mjs";

/**
 * The three regions spread this and differ only in id and beasts. Names may recur within a list,
 * as pin_hedge does in edges, so removing one entry does not remove the plant from the room.
 */
const sewing = {
  ground: "ground_carpet", rise: "rise_sewing", road: "tape", reach: 5.5, hills: -1, woods: 0.2, growth: 0.3, beastGap: 13,
  plants: ["lost_buttons", "reels", "offcuts"], flowers: ["offcuts", "lost_buttons"],
  edges: ["pin_hedge", "pin_hedge", "reels", "pin_hedge"], onHills: ["yarn", "pin_hedge", "yarn", "reels"],
};
/**
 * Numbers for the spawners; the regions name the same two as Unit000249 and Unit000250.
 */
const [rose, brolly] = [249, 250];

/**
 * The zigzag turns back on itself: the long carpet goes from 188, -2 to 156, -18 before it heads
 * for the end at 240, -12. Its alcoves leave from the bends 124, 2, then 152, 16, then 156, -18,
 * and guards 1 to 3 stand at their ends in that order. Both scissors are marks with flat added
 * after the spread. No lakes are given here.
 */
export default room({
  world: 904, seed: 14, fire: [84, 22], end: [240, -12], camp: "000008", stall: "760004", master: [832, 77],
  regions: [
    { id: "workbasket", ...sewing },
    { id: "pin hedges", ...sewing, beasts: [["Unit000249", 79], ["Unit000250", 79]] },
    { id: "long carpet", ...sewing, beasts: [["Unit000250", 80], ["Unit000249", 80], ["Unit000250", 81]] },
  ],
  roads: [
    ...runners("workbasket", [84, 22], [124, 2]),
    ...runners("pin hedges", [124, 2], [152, 16], [188, -2]),
    ...runners("long carpet", [188, -2], [156, -18], [192, -36], [240, -12]),
    alcove("pin hedges", [[124, 2], [102, -9]]),
    alcove("pin hedges", [[152, 16], [174, 27]]),
    alcove("long carpet", [[156, -18], [134, -29]]),
  ],
  landmarks: [
    mark("reel_teal", 75, 25, 1.4), mark("pincushion", 124, 10, 1.8), mark("reel_gold", 148, 22, 1.4), { ...mark("scissors", 194, 1, 2), flat: true },
    mark("pincushion", 151, -12, 1.8), mark("reel_teal", 192, -28, 1.4), { ...mark("scissors", 221, -27, 2), flat: true }, mark("pincushion", 245, -6, 1.8), mark("reel_gold", 235, -5, 1.4),
  ],
  props: [props("hall_lamp", [94, 20], [112, 11], [138, 6], [166, 12], [176, -5], [170, -22], [206, -26], [230, -14], [247, -15])],
  spawners: [
    beasts(106, 8, rose, 78, 4), beasts(117, 2, rose, 78, 4), beasts(140, 13, brolly, 79, 4), beasts(160, 9, brolly, 79, 4), beasts(168, -15, rose, 80, 5),
    guards(1, 102, -9, rose, 81), guards(2, 174, 27, brolly, 81), guards(3, 134, -29, rose, 82),
    elite(96, -12, 276, 77), elite(180, 30, 276, 77), elite(128, -32, 276, 78),
  ],
});
