// The first world: the grounds around the house, in the order of the road. tools/maps/README.md explains the words.
import { spot } from "../../tools/maps/shapes.mjs";

/**
 * These have been through `spot` already, so they go straight into `at` or `middle` and must not
 * be handed to `road`, `props` or `site`, which convert raw numbers themselves. The roads and
 * sites repeat the same places as raw numbers, such as 180, -29 for `spout`; moving one means
 * changing both.
 */
const fire = spot(92, -28), hearth = spot(96, 2), spout = spot(180, -29), stilts = spot(238, -72), seam = spot(334, 49), door = spot(459.5, 13.5);

/**
 * `region` must be the id of an entry in `regions`. Each main road starts on the very point where
 * the one before it ends, such as [127, 6] between doorstep and buttonwood; change such a point in
 * both roads, or the way is broken there. `more` brings a width or, for lanes, `along`.
 */
const road = (region, points, more) => ({ region, points: points.map(point => spot(...point)), ...more });
/** A trodden way off the road; `at` says how far through its region it branches off. */
const lane = (region, at, points) => road(region, points, { width: 0.95, along: [at, at] });
/**
 * Keys are strings because their leading zeros count: 000001 written as a number would lose them
 * and name another row. `more` carries what only some buildings have, such as `size`, `light` or
 * `roams`, and being spread last it would also win over `key` and `at`.
 */
const site = (key, x, y, more) => ({ key: "WorldBuilding" + key, at: spot(x, y), ...more });
/**
 * Each key given here is also the `lamp` of one region, so the two must be changed together. The
 * lamp stands a few steps from where that region's road begins: 099211 is at 122, 5, and the
 * buttonwood road starts at [127, 6].
 */
const lamp = (key, x, y) => site(key, x, y, { size: 1.5 });
/**
 * Unlike the helper of this name for the house, this adds nothing to the size and sets no `open`.
 * A call without a size, as for "wel", leaves `size` undefined. Extra flags such as `flat` and
 * `unseen` are spread on at the call.
 */
const mark = (name, x, y, size) => ({ name: "mark_" + name, at: spot(x, y), size });
/**
 * With one radius the pond is round: 3.5 alone gives [3.5, 3.5]. With two, the first goes with `a`
 * and the second with `b`, so 9, 7.5 makes [9, 7.5].
 */
const pond = (x, y, a, b = a) => ({ middle: spot(x, y), radius: [a, b] });
/**
 * Gives one row, the name followed by its converted places. The same name may head several rows,
 * as the two runs of "fence_u" do, so rows cannot be keyed by name without losing some.
 * `ornaments` takes rows of the same form.
 */
const props = (name, ...points) => [name, ...points.map(point => spot(...point))];
/**
 * `length` counts pieces, not distance. Each piece goes 1 along and half a unit up for "fence_u",
 * or half a unit down for every other name. Three pieces of "fence_u" from [89, -24.5] stand at
 * [89, -24.5], [90, -24] and [91, -23.5]. The name therefore sets the slope as well as the
 * picture, and swapping it turns the run the other way.
 */
const fence = (name, [x, y], length) => props(name, ...Array.from({ length }, (_, i) => [x + i, y + (name === "fence_u" ? i : -i) / 2]));
/**
 * The key is the last three digits, so 201 becomes Unit000201; a shorter number would give a
 * shorter name. `more` is spread last, which is how `elite` and `boss` put their longer
 * `spawnTime` in place of the 20 given here, and how `tiedTo` and an `index` get in.
 */
const beasts = (x, y, key, level, MaxCount, more) => ({ at: spot(x, y), units: [["Unit000" + key, level]], MaxCount, spawnTime: 20, ...more });
/** One to a spawner, mostly up a lane; its grade adds 2, 4 or 6 levels. */
const elite = (x, y, key, level) => beasts(x, y, key, level, 1, { radius: 1.6, spawnTime: 300 });
/**
 * Serves for rocks as well as trees, since the kind is the key: "TREE" or "STONE". The number
 * after it is the level and the last one the count. It takes no extras, so the one grove with an
 * `index` is spread into a new object to add it.
 */
const grove = (x, y, key, level, MaxCount) => ({ at: spot(x, y), trees: [[key, level]], MaxCount, spawnTime: 20 });
/** At the end of a lane of his own; being a boss adds 10 levels. */
const boss = (x, y, key, level) => beasts(x, y, key, level, 1, { radius: 1.5, spawnTime: 600 });
/**
 * Differs from a plain site only in its size. The key still has to match wherever else it is used:
 * 760012 also appears in a `tiedTo`, on the beast placed a few steps from it. Renaming the
 * building here alone would leave that spawner waiting on the old key.
 */
const secret = (key, x, y) => site(key, x, y, { size: 1.2 });
/** One plate at a time; the next comes up somewhere else on the patch. */
const plate = (x, y, key) => ({ at: spot(x, y), trees: [[key, 0]], MaxCount: 1, spawnTime: 120 });
/** It starts with this building; with an `index` it ends with it. */
const tiedTo = key => ({ EventType: 1, EventKey: "WorldBuilding" + key });
/**
 * Builds a region's `beasts` list: [202, 3] and [206, 4] become ["Unit000202", 3] and
 * ["Unit000206", 4]. Here each region's lowest level is above the highest of the region before it,
 * from 3 in the buttonwood up to 34 on the rain porch; a new kind should keep to that order.
 */
const pack = (...kinds) => kinds.map(([key, level]) => ["Unit000" + key, level]);

/**
 * Shared by the first two regions, so a change shows in both. It names no `beasts` and no `gives`;
 * what lives and grows there is placed by hand under `spawners`. Repeats within a list are part of
 * the data: "tuft" stands three times among the seven plants.
 */
const mat = {
  ground: "ground_mat", reach: 5, onWater: ["lily"],
  plants: ["tuft", "stiffgrass", "tuft", "pebbles", "tuft", "stiffgrass", "bush"], flowers: ["flower_white", "tuft", "drift", "flower_red", "tuft", "drift"],
  edges: ["bush", "tuft", "shrub", "flower_yellow", "stiffgrass", "lost_small"], onHills: ["tree_plain", "tree_lime", "pine", "tree_plain", "tree_apple", "pine", "tree_blossom"],
};
/**
 * Both buttonwoods spread this, and each adds its own lamp and beasts. The deep one also writes
 * its own `gives` after the spread, which replaces the whole list: [TREE, 1] and [STONE, 0] here
 * become [STONE, 1] and [TREE, 1] there. Put before the spread, it would be lost.
 */
const buttonwood = {
  ground: "ground_button", reach: 7.5, hills: 0.06, growth: 1.2, woods: 0.7, givesGap: 10, onWater: ["lily"], gives: [["TREE", 1], ["STONE", 0]],
  plants: ["tuft", "lost_buttons", "tuft", "stump", "tuft", "bush"], flowers: ["flower_red", "tuft", "flower_blue", "tuft"],
  edges: ["bush", "lost_buttons", "bush", "stump"], onHills: ["pine", "tree_plain", "pine", "tree_autumn", "tree_plain", "tree_plum"],
};

/**
 * Several lists describe the same places and must be moved together. The deep buttonwood lane ends
 * at [204, 60]; an elite of level 6 waits near it at 196, 55, and building 006002 stands at 206,
 * 61. Bosses sit exactly on the ends of their lanes, such as 190, -19. The pairs in `walkable` are
 * not passed through `spot`, and the last two clearings repeat them, so those four entries have to
 * agree. In `tiedTo`, the key must be that of a building under `sites`: 760022 is both a visitor
 * and the start of a pack.
 */
export default {
  name: "World1", size: 280, chunk: 10, seed: 4,
  camp: { at: fire, radius: 3 },
  // The game itself puts the Tall Candle and the Keyhole there.
  walkable: [[113, 209], [267, 98]],
  regions: [
    { id: "first fire", ...mat },
    { id: "doorstep", lamp: "WorldBuilding099100", ...mat },
    { id: "buttonwood", lamp: "WorldBuilding099211", ...buttonwood, beasts: pack([202, 3], [206, 4]) },
    { id: "deep buttonwood", lamp: "WorldBuilding099210", ...buttonwood, beasts: pack([209, 6], [229, 8]), gives: [["STONE", 1], ["TREE", 1]] },
    {
      id: "kettle mere", lamp: "WorldBuilding099111", ground: "ground_mere", reach: 7.5, onWater: ["lily"],
      plants: ["tuft", "lost_cups", "tuft", "pebbles", "bush"], flowers: ["flower_white", "tuft", "flower_blue", "flower_white"],
      edges: ["bush", "lost_cups", "bush", "flower_white"], onHills: ["tree_blossom", "tree_plain", "tree_blossom", "pine", "tree_lime"],
      beasts: pack([210, 10], [213, 11], [217, 13], [230, 14]), gives: [["TREE", 2], ["STONE", 1]],
    },
    {
      id: "dry harbour", lamp: "WorldBuilding099120", ground: "ground_sand", rise: "rise_sand", reach: 8, woods: 0.22, growth: 0.8,
      plants: ["pebbles", "stiffgrass", "pebbles", "tuft", "stiffgrass"], flowers: ["pebbles", "stiffgrass", "tuft"],
      edges: ["crate", "barrel", "rock", "stiffgrass", "bush"], onHills: ["rock", "pine", "stiffgrass", "tree_lime", "bush"],
      beasts: pack([226, 16], [235, 18], [237, 19]), gives: [["TREE", 3], ["STONE", 2]],
    },
    {
      id: "the spoon", lamp: "WorldBuilding099123", ground: "ground_slate", rise: "rise_slate", hills: 0.08, woods: 0.4,
      plants: ["pebbles", "lost_forks", "tuft", "pebbles", "crystal"], flowers: ["pebbles", "tuft", "flower_blue"],
      edges: ["rock", "lost_forks", "crystal", "pebbles"], onHills: ["pine", "rock", "rock_ore", "pine", "crystal"],
      beasts: pack([207, 21], [215, 22], [221, 23], [231, 24]), gives: [["STONE", 2], ["TREE", 3]],
    },
    {
      id: "candle moor", lamp: "WorldBuilding099124", ground: "ground_wax", rise: "rise_wax", hills: 0.06, woods: 0.4,
      plants: ["stiffgrass", "wax_stub", "pebbles", "lost_small", "stiffgrass"], flowers: ["flower_yellow", "stiffgrass", "flower_red"],
      edges: ["wax_stub", "bush", "wax_stub", "rock_gold"], onHills: ["tree_autumn", "wax_stub", "tree_plum", "tree_autumn", "rock_gold"],
      beasts: pack([214, 25], [218, 26], [222, 27], [225, 28]), gives: [["STONE", 3], ["TREE", 3]],
    },
    {
      id: "quilt downs", lamp: "WorldBuilding099133", ground: "ground_quilt", reach: 9, woods: 0.45, onWater: ["lily"],
      plants: ["lost_socks", "tuft", "bush", "tuft"], flowers: ["flower_red", "flower_white", "flower_blue", "flower_yellow"],
      edges: ["bush"], onHills: ["tree_apple", "tree_blossom", "tree_lime", "tree_apple"],
      beasts: pack([203, 29], [211, 30], [219, 31], [233, 32]), gives: [["TREE", 4], ["STONE", 3]],
    },
    {
      id: "rain porch", lamp: "WorldBuilding099966", ground: "ground_porch", rise: "rise_porch", hills: 0.04,
      plants: ["puddle", "tuft", "lost_rain", "pebbles", "puddle"], flowers: ["tuft", "flower_blue", "puddle"],
      edges: ["bush", "lost_rain", "rock"], onHills: ["pine", "tree_plum", "pine", "rock"],
      beasts: pack([227, 33], [238, 34], [710, 34]), gives: [["STONE", 4], ["TREE", 4]],
    },
  ],
  roads: [
    road("first fire", [[92, -28], [97, -25.5], [101, -23.5], [102, -21.5], [100, -20], [96, -18], [92, -16]], { width: 0.9 }),
    road("doorstep", [[92, -16], [87, -13.5], [85, -10.5], [87, -8], [91, -5], [94, -2], [96, 1], [100, 0], [105, -2.5], [110, -3], [115, -0.5], [121, 2.5], [127, 6]], { width: 1 }),
    lane("doorstep", 0, [[96, 2], [91, 1], [86, 0], [81, 1.5], [76, 4]]),
    road("buttonwood", [[127, 6], [134, 11], [137, 18], [146, 22], [150, 30], [160, 34], [168, 36]]),
    lane("buttonwood", 0.3, [[137, 18], [128, 22], [122, 29]]),
    lane("buttonwood", 0.7, [[146, 22], [156, 18], [162, 11]]),
    road("deep buttonwood", [[168, 36], [178, 42], [190, 46], [202, 40], [208, 30], [204, 20]]),
    lane("deep buttonwood", 0.4, [[190, 46], [194, 54], [204, 60]]),
    road("kettle mere", [[204, 20], [202, 11], [192, 3], [190, -6], [180, -14], [177, -22], [180, -29], [188, -36], [192, -43], [200, -48]]),
    lane("kettle mere", 0.3, [[192, 3], [180, 0], [172, -3]]),
    lane("kettle mere", 0.8, [[180, -29], [168, -34], [158, -40]]),
    lane("kettle mere", 0.6, [[179, -17], [185, -17.5], [190, -19]]),
    road("dry harbour", [[200, -48], [210, -54], [214, -63], [226, -69], [238, -72], [250, -77], [256, -86], [268, -92]]),
    lane("dry harbour", 0.6, [[238, -72], [246, -64], [256, -58]]),
    road("the spoon", [[268, -92], [276, -100], [288, -104], [302, -100], [308, -91], [300, -83], [301, -74]]),
    lane("the spoon", 0.6, [[308, -91], [320, -90], [328, -86]]),
    lane("the spoon", 0.5, [[304, -98], [310, -101], [315, -102]]),
    road("candle moor", [[301, -74], [306, -65], [314, -57], [326, -52], [334, -42], [328, -30], [320, -20], [322, -8], [327, 3]]),
    lane("candle moor", 0.5, [[334, -42], [346, -42], [356, -36]]),
    road("quilt downs", [[327, 3], [336, 14], [341, 27], [334, 38], [334, 49], [342, 62], [352, 74], [366, 79], [378, 72], [389, 60]]),
    lane("quilt downs", 0.4, [[334, 49], [322, 54], [312, 62]]),
    lane("quilt downs", 0.6, [[344, 65], [350, 62], [355, 60]]),
    road("rain porch", [[389, 60], [398, 51], [402, 41], [416, 35], [426, 24], [438, 17], [446, 9], [459, 7]]),
  ],
  squares: [{ middle: fire, radius: 1.9 }, { middle: hearth, radius: 3.2 }, ...[spout, stilts, seam].map(middle => ({ middle, radius: 2.8 })), { middle: spot(459, 7), radius: 4 }],
  clearings: [
    { middle: spot(94, -27), radius: 6 }, { middle: hearth, radius: 7 }, { middle: spot(96, 5), radius: 5.5 }, { middle: spot(95, -8), radius: 5 },
    ...[spout, stilts, seam, spot(459, 7)].map(middle => ({ middle, radius: 8 })), { middle: [113, 209], radius: 5 }, { middle: [267, 98], radius: 5 },
  ],
  quiet: [spout, stilts, seam, spot(459, 7), spot(229, -66)].map(middle => ({ middle, radius: 10 })),
  lakes: [
    pond(89, -32.5, 2.6, 3.2), pond(109, -8, 3.2, 2.6), pond(143, 13, 3, 4), pond(196, 36, 3.5), pond(163, -21, 9, 7.5), pond(201, -4, 3, 4), pond(196, -34, 3.5, 3),
    pond(292, -95, 4.5, 3.5), pond(313, -27, 3), pond(348, 36, 4), pond(364, 70, 4, 3), pond(410, 45, 4, 3), pond(430, 14, 3, 4.5),
  ],
  landmarks: [
    { ...mark("wel", 94, -9), flat: true }, mark("key", 72, 7, 2), mark("button", 142, 28, 2.6), mark("kettle", 170, -14, 2.8),
    // The Patience is a building.
    { ...mark("ship", 230, -63.5, 2), unseen: true },
    mark("tap", 261, -55, 1.5), mark("spoon", 297, -91, 1.8), { name: "mark_door", at: door, size: 3, open: 6 },
  ],
  props: [
    props("tent", [88, -26], [174, -26], [243, -68.5], [329, 52.5]),
    props("logseat", [89, -29.5], [92, 3], [177, -31.5], [235, -74.5], [331, 46.5]),
    props("well", [96, 7], [184, -26], [338, 52]),
    props("barrel", [89, 4.5], [95, -30.5], [234, -69], [244, -74]),
    props("crate", [96, -30], [88, 4], [233, -69.5], [185, -31.5]),
    props("torch", [455, 9.5], [465, 7.5]),
    fence("fence_u", [89, -24.5], 3), fence("fence_u", [326, 45], 4), fence("fence_v", [339, 55.5], 4),
  ],
  gardens: [{ middle: hearth, radius: 13 }, { middle: fire, radius: 5.5 }, ...[spout, stilts, seam].map(middle => ({ middle, radius: 7 }))],
  ornaments: [
    props("lantern", [90, 3], [105, 0.5], [92, -6], [108, -5], [83, 2.5], [183, -29.5], [241, -71.5], [331, 49.5]),
    props("bunting", [96, -3.5], [178, -25], [236, -68], [335, 53.5]),
    props("washing", [104, 6], [81, -4.5]),
    props("flower_tub", [94, 5], [99, 3.5], [89, 6.5]),
    props("vegetables", [88, -4], [89, -4.5], [89, -3.5], [90, -4]),
    props("sunflowers", [87, -3.5], [103, 3.5], [86, -26]),
    props("shrub", [104, -5], [88, 2]),
    fence("fence_v", [95, -5], 3),
  ],
  sites: [
    site("003001", 95, -22.5, { size: 1.3 }), site("003000", 105, -20, { size: 1.3 }), lamp("099100", 97, -16),

    site("000001", 96, 2, { light: 7 }), site("014000", 92, 6.2), site("010000", 100.4, 5.8), site("017000", 101.5, 1.8, { size: 1 }), site("003002", 90, -1.8, { size: 1.3 }),
    site("001000", 100.5, -5.8), site("002000", 107, 2), site("008000", 84.5, -3.2), site("013000", 86, 4.2), site("025000", 80.5, 5.6), site("009000", 111.5, 0.6, { size: 1.2 }),
    site("005000", 96.2, 10.4), site("006000", 78, -0.5), site("096000", 76, 4, { roams: true }),

    lamp("099211", 122, 5), site("006001", 121, 30.5),
    lamp("099210", 162, 36.5), site("006002", 206, 61),
    lamp("099111", 208, 23),
    site("000002", 180, -29, { light: 6 }), site("009001", 175, -29.5, { size: 1.2 }), site("006003", 156, -41),
    site("710000", 181.5, -22, { size: 1.2 }),
    lamp("099120", 195, -43),
    site("000003", 238, -72, { light: 6 }), site("009002", 240, -76, { size: 1.2 }), site("093000", 230, -65.5), site("006004", 251, -58),
    lamp("099123", 263, -87.5),
    lamp("099124", 297.5, -77), site("006005", 358, -35),
    lamp("099133", 321.5, 0),
    site("000004", 334, 49, { light: 6 }), site("009003", 339, 47.5, { size: 1.2 }), site("006006", 310, 63),
    lamp("099966", 387, 65.5),

    site("095000", 104, 10, { size: 1.2 }), site("760040", 88.5, 11),
    secret("760010", 68, 4.5), secret("760011", 155, 27), secret("760012", 175, -10), secret("760013", 263, -59),
    secret("760014", 303, -94), secret("760015", 338, -47), secret("760016", 328, 38), secret("760017", 451, 13),
    // Visitors, and the Cupboards that stand in the field.
    site("760020", 187, -28), site("760021", 231, -76), site("760022", 327, -18),
    site("760030", 180, 47), site("760031", 193, 10), site("760032", 221, -62), site("760033", 307, -58), site("760034", 283, -98), site("760035", 379, 77),
  ],
  spawners: [
    beasts(103, -27, 201, 0, 5), beasts(107, -24, 201, 0, 4), grove(91, -22, "TREE", 0, 5), grove(102, -16.5, "TREE", 0, 5), grove(93, -19.5, "TREE", 0, 4),
    beasts(82, -12, 205, 1, 4), beasts(116, 4, 205, 1, 3), beasts(119, -2, 201, 1, 4), beasts(103, -9, 205, 1, 4),
    grove(80, -7.5, "TREE", 0, 6), grove(114, -6, "TREE", 0, 5), grove(111, 5.5, "STONE", 0, 5), grove(73, 1, "TREE", 0, 5),
    beasts(163, 10, 232, 4, 1, { spawnTime: 90 }), beasts(293, -107, 215, 22, 4), beasts(329, -85, 232, 22, 1, { spawnTime: 90 }),
    elite(128, 22, 260, 3), elite(196, 55, 261, 6), elite(172, -3, 262, 11), elite(163, -37, 263, 11), elite(256, -61, 264, 16),
    elite(321, -90, 265, 20), elite(348, -42, 266, 23), elite(318, 57, 267, 27), elite(422, 36, 268, 29),
    boss(190, -19, 720, 3), boss(315, -102, 721, 14), boss(355, 60, 722, 22),
    beasts(179, -6, 232, 12, 1, { radius: 1.6, spawnTime: 120, ...tiedTo("760012") }), beasts(331, -20, 214, 26, 5, { index: 1, ...tiedTo("760022") }),
    { ...grove(160, 28, "TREE", 5, 9), index: 2 }, plate(141, 23, "MEAT"), plate(184, -40, "MEAT"), plate(206, -55, "GOLD"), plate(341, -38, "GOLD"),
    beasts(459, 7, 616, 36, 1, { radius: 1.5, spawnTime: 300 }),
  ],
};
