// The Long Hall: a runner of carpet from the cloakroom to the Count's landing, with an alcove for each of his three guards.
import { alcove, beasts, elite, guards, mark, props, room, runner } from "./house/room.mjs";

/**
 * Spread into all four regions. Only the gallery and the clock corner add `beasts`, so the
 * cloakroom and the landing have just what is placed by hand.
 */
const hall = {
  ground: "ground_hall", rise: "rise_hall", road: "runner", reach: 7, hills: -1, woods: 0.12, growth: 0.2, beastGap: 13,
  plants: ["lost_buttons", "lost_small"], flowers: ["lost_buttons", "paper_birds"],
  edges: ["paper_birds", "lost_small", "lost_buttons", "paper_birds", "lost_buttons"], onHills: ["coat_stands", "coat_stands", "sheeted", "coat_stands"],
};

/**
 * `room` adds the camp, the four buildings and the master, who takes `index` 4; the guards hold 1
 * to 3, so none of these may be reused. Each alcove starts on a runner and ends on its guards.
 * Every stretch goes 2 along for 1 up or down: from [112, 20] to [180, -14] the gallery drops 34
 * over 68, and so passes [158, -3], where the second alcove leaves it. Move a corner and that
 * start must be worked out anew.
 */
export default room({
  world: 900, seed: 9, fire: [72, 0], end: [248, 20], camp: "000006", stall: "015000", master: [830, 36],
  regions: [
    { id: "cloakroom", ...hall },
    { id: "gallery", ...hall, beasts: [["Unit000241", 38], ["Unit000240", 38]] },
    { id: "clock corner", ...hall, beasts: [["Unit000242", 39], ["Unit000241", 40], ["Unit000240", 40]] },
    { id: "landing", ...hall },
  ],
  roads: [
    runner("cloakroom", [[72, 0], [112, 20]]),
    runner("gallery", [[112, 20], [180, -14]]),
    runner("clock corner", [[180, -14], [234, 13]]),
    runner("landing", [[234, 13], [248, 20]]),
    alcove("gallery", [[112, 20], [134, 31]]),
    alcove("gallery", [[158, -3], [134, -15]]),
    alcove("clock corner", [[202, -3], [178, 9]]),
  ],
  landmarks: [
    mark("coats", 62, 3, 1.2), mark("chair", 106, 24, 1.8), mark("umbrella", 152, 7, 1.2), mark("clock", 180, -7, 1.6),
    mark("coats", 216, 10, 1.2), { ...mark("door", 254, 26.5, 3), open: 5 },
  ],
  props: [
    props("crate", [76, -3.5]), props("barrel", [77.5, -2.5]),
    props("hall_lamp", [80, 7], [88, 5], [98, 16], [124, 17], [140, 3], [166, -4], [192, -11], [208, 3], [230, 8], [241, 23], [255, 17]),
  ],
  spawners: [
    beasts(95, 8, 240, 37, 4), beasts(102, 18, 240, 37, 4), beasts(131, 7, 241, 38, 3), beasts(188, -13.5, 242, 39, 4),
    guards(1, 134, 31, 240, 40), guards(2, 134, -15, 241, 40), guards(3, 178, 9, 242, 41),
    elite(140, 34, 270, 38), elite(128, -18, 271, 36), elite(172, 12, 272, 35),
  ],
});
