// The first world: the grounds around the house, in the order of the road. Places are [u, v], u to the upper right, v to the lower right.

const town = [44, 52];

export default {
  name: "World1", size: 280, chunk: 10, seed: 4,
  camp: { at: town, radius: 5 },
  walkable: [[113, 209], [267, 98]],
  regions: [
    { id: "mat", middle: [44, 52], weight: 1.15, ground: "ground_mat", hills: -0.05, plants: ["tuft", "stiffgrass", "flower_white", "tuft", "flower_yellow", "tuft", "bush"], onHills: ["tree_plain", "tree_lime", "pine", "tree_plain", "tree_apple", "bush"], beasts: [["Unit000201", 0], ["Unit000205", 1]], gives: [["TREE", 0]] },
    { id: "buttonwood", middle: [112, 62], ground: "ground_button", hills: 0.03, growth: 1.3, plants: ["tuft", "flower_red", "bush", "lost_buttons", "tuft", "flower_blue", "stump"], onHills: ["tree_plain", "pine", "tree_lime", "tree_plain", "tree_plum", "pine"], beasts: [["Unit000202", 4], ["Unit000206", 5], ["Unit000209", 6], ["Unit000229", 7]], gives: [["TREE", 1]] },
    { id: "mere", middle: [66, 128], ground: "ground_mere", hills: -0.08, plants: ["tuft", "flower_white", "lost_cups", "tuft", "bush", "pebbles"], onHills: ["tree_blossom", "tree_plain", "pine", "bush", "tree_blossom"], beasts: [["Unit000210", 9], ["Unit000213", 10], ["Unit000217", 11], ["Unit000230", 12]], gives: [["TREE", 2]] },
    { id: "harbour", middle: [132, 152], ground: "ground_sand", rise: "rise_sand", hills: 0, plants: ["pebbles", "tuft", "crate", "pebbles", "barrel", "tuft"], onHills: ["rock", "pine", "rock", "bush"], beasts: [["Unit000226", 15], ["Unit000235", 16], ["Unit000237", 17]], gives: [["TREE", 3], ["STONE", 0]] },
    { id: "spoon", middle: [116, 222], ground: "ground_slate", rise: "rise_slate", hills: 0.05, plants: ["pebbles", "lost_forks", "tuft", "pebbles", "crystal"], onHills: ["rock", "rock_ore", "rock", "pine", "crystal"], beasts: [["Unit000207", 20], ["Unit000215", 21], ["Unit000221", 22], ["Unit000231", 23]], gives: [["STONE", 1]] },
    { id: "moor", middle: [196, 196], ground: "ground_wax", rise: "rise_wax", hills: 0.06, plants: ["tuft", "wax_stub", "bush", "pebbles", "flower_yellow"], onHills: ["wax_stub", "rock_gold", "tree_autumn", "rock"], beasts: [["Unit000214", 26], ["Unit000218", 27], ["Unit000222", 28], ["Unit000225", 29]], gives: [["STONE", 2]] },
    { id: "quilt", middle: [230, 104], ground: "ground_quilt", hills: -0.08, plants: ["flower_red", "flower_white", "lost_socks", "flower_blue", "flower_yellow", "tuft", "bush"], onHills: ["tree_apple", "tree_blossom", "bush", "tree_plain"], beasts: [["Unit000203", 32], ["Unit000211", 33], ["Unit000219", 34], ["Unit000233", 35]], gives: [["TREE", 4]] },
    { id: "porch", middle: [246, 244], ground: "ground_porch", rise: "rise_porch", hills: 0.04, plants: ["pebbles", "tuft", "lost_rain", "puddle", "pebbles"], onHills: ["pine", "rock", "tree_plum", "pine"], beasts: [["Unit000227", 40], ["Unit000238", 41], ["Unit000710", 42]], gives: [["STONE", 3]] },
  ],
  roads: [
    { id: "high road", width: 1.5, points: [[22, 40], town, [62, 50], [80, 62], [98, 54], [116, 62], [120, 80], [104, 100], [84, 108], [70, 120], [78, 138], [104, 146], [126, 150], [138, 166], [128, 188], [114, 208], [126, 226], [152, 222], [176, 206], [196, 194], [206, 172], [212, 146], [224, 120], [246, 100], [262, 100]] },
    { id: "porch road", width: 1.4, points: [[196, 194], [216, 208], [232, 226], [248, 244]] },
    { id: "wood path", width: 1, points: [town, [44, 36], [56, 26], [70, 30]] },
    { id: "mere path", width: 1, points: [town, [36, 66], [30, 82], [42, 98], [58, 110], [70, 120]] },
    { id: "quarry path", width: 1, points: [[116, 62], [136, 48], [150, 56]] },
  ],
  squares: [{ middle: town, radius: 4.5 }, { middle: [70, 122], radius: 3 }, { middle: [132, 152], radius: 3 }, { middle: [230, 108], radius: 3 }],
  lakes: [
    { middle: [56, 70], radius: [5, 4] }, { middle: [92, 74], radius: [4, 5] }, { middle: [50, 128], radius: [13, 10] }, { middle: [84, 122], radius: [4, 3.5] },
    { middle: [150, 140], radius: [7, 9] }, { middle: [146, 206], radius: [5, 6] }, { middle: [216, 130], radius: [4, 4] }, { middle: [242, 88], radius: [5, 4] }, { middle: [226, 244], radius: [6, 5] }, { middle: [184, 184], radius: [4, 4] },
  ],
  quiet: [{ middle: town, radius: 11 }],
  clearings: [{ middle: town, radius: 13 }, { middle: [70, 122], radius: 7 }, { middle: [132, 152], radius: 7 }, { middle: [230, 108], radius: 7 }, { middle: [62, 50], radius: 5 }, { middle: [36, 66], radius: 5 }],
  landmarks: [
    { name: "mark_w", at: [26, 52], flat: true }, { name: "mark_e", at: [31, 57], flat: true }, { name: "mark_l", at: [36, 62], flat: true },
    { name: "mark_key", at: [24, 38], size: 2 }, { name: "mark_button", at: [118, 54], size: 3 }, { name: "mark_kettle", at: [60, 116], size: 3 },
    { name: "mark_ship", at: [140, 146], size: 3.5 }, { name: "mark_tap", at: [152, 160], size: 2 },
    { name: "mark_spoon", at: [118, 216], size: 2.5 }, { name: "mark_candle", at: [202, 186], size: 2.5 },
    { name: "mark_door", at: [256, 250], size: 3, open: 5 },
  ],
  sites: [
    { key: "WorldBuilding003001", at: [52, 47] }, { key: "WorldBuilding003000", at: [39, 62] },
    { key: "WorldBuilding099100", at: [62, 47], fog: { middle: [74, 52], radius: 13 } },
    { key: "WorldBuilding000001", at: [50, 55], covers: true, size: 2 },
    { key: "WorldBuilding010000", at: [38, 56], size: 2 }, { key: "WorldBuilding017000", at: [47, 46] },
    { key: "WorldBuilding003002", at: [36, 45] }, { key: "WorldBuilding014000", at: [39, 50], size: 2.2 },
    { key: "WorldBuilding099211", at: [82, 56], fog: { middle: [96, 60], radius: 12 } },
    { key: "WorldBuilding001000", at: [56, 40], size: 1.8 }, { key: "WorldBuilding002000", at: [54, 62], size: 1.8 }, { key: "WorldBuilding008000", at: [44, 64], size: 1.8 },
  ],
  spawners: [
    { at: [54, 51], units: [["Unit000201", 0]], MaxCount: 5, spawnTime: 25 }, { at: [47, 41], units: [["Unit000201", 0]], MaxCount: 5, spawnTime: 25 },
    { at: [35, 69], units: [["Unit000205", 0]], MaxCount: 3, spawnTime: 30 }, { at: [60, 55], units: [["Unit000201", 0], ["Unit000205", 0]], MaxCount: 5, spawnTime: 30 },
    { at: [50, 38], radius: 2.5, trees: [["TREE", 0]], MaxCount: 6, spawnTime: 40 }, { at: [57, 57], radius: 2, trees: [["TREE", 0]], MaxCount: 4, spawnTime: 40 },
  ],
};
