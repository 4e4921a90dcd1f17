// The Rain Porch on the night of the prologue: one wet road up to the Front Door. The foot switches along it are the prologue's script.
import { spot } from "../../tools/maps/shapes.mjs";

const start = [118, -36], flag = [122, -30], mat = [120, 38], door = [118.5, 46];

const road = (region, points) => ({ region, points: points.map(point => spot(...point)), width: 1.1 });
const site = (key, x, y, size = 1.3) => ({ key: "WorldBuilding" + key, at: spot(x, y), size });
const pond = (x, y) => ({ middle: spot(x, y), radius: [2.1, 2.1] });
const props = (name, ...points) => [name, ...points.map(point => spot(...point))];
/** They come once; `index` is the step of the prologue that their end reports. */
const ushers = (x, y, level, MaxCount, index) => ({ at: spot(x, y), units: [["Unit000710", level]], MaxCount, radius: 2, index });

/** A band across the whole valley from this height up: nobody walks round it. Those of one height fire in their order. `step` goes to the analytics. */
const band = (y, event, details = [], step = 0) => {
  const [detail, detail2, detail3] = details.map(String), depth = 5;
  return { at: spot(120, y + depth / 2), size: [60, depth], event, detail, detail2, detail3, index: step };
};
const says = (y, hero, number, step) => band(y, "DIALOG_POPUP", [`LocalizePrologueTalk${String(number).padStart(6, "0")}`, `${hero}_Icon`], step);

const porch = {
  ground: "ground_porch", rise: "rise_porch", reach: 4.2, growth: 1.2, onWater: ["lily"],
  plants: ["puddle", "tuft", "pebbles", "puddle", "tuft", "lost_rain"], flowers: ["tuft", "flower_blue", "puddle"],
  edges: ["bush", "lost_rain", "rock", "bush"], onHills: ["pine", "tree_plum", "pine", "pine", "rock"],
};

export default {
  name: "World0", size: 120, chunk: 10, seed: 9,
  camp: { at: spot(...start), closed: true },
  regions: [{ id: "gutter road", ...porch }, { id: "doorstep", lamp: "WorldBuilding099801", ...porch }],
  roads: [
    road("gutter road", [start, [120.5, -33], flag, [122, -26.5], [120.5, -23], [119.5, -19], [119.5, -15], [120, -11], [121, -7], [121, -2], [120.5, 3], [118, 7], [118, 12.5]]),
    road("doorstep", [[118, 12.5], [119, 16], [121.5, 20], [122, 25], [120, 30], mat, [119, 43]]),
  ],
  squares: [{ middle: spot(...start), radius: 1.8 }, { middle: spot(...mat), radius: 4.2 }],
  clearings: [{ middle: spot(...start), radius: 3.5 }, { middle: spot(120, 40), radius: 7.5 }],
  lakes: [pond(116.5, -28.5), pond(125, -17), pond(115.5, -4), pond(115.5, 23)],
  landmarks: [{ name: "mark_door", at: spot(...door), size: 2.5, open: 5 }],
  props: [
    props("torch", [121, -36], [125, -29.5], [114, -20], [125.5, -9], [124, 4], [116.5, 17], [124.5, 26], [115, 40], [114.5, 36], [125.5, 36]),
    props("crate", [115, -36], [116, -37.5]), props("barrel", [115, -37], [126, -4.5]), props("pillar", [113, 38], [127, 38]),
  ],
  sites: [site("003801", 119.5, -17), site("003803", 121, -6), site("099801", 118, 10, 1.5)],
  spawners: [
    ushers(121, -24, 2, 3, 5), ushers(119.5, -11.5, 4, 5, 7), ushers(121.5, 2, 6, 7, 9),
    { at: spot(122, 41), units: [["Unit000711", 30]], MaxCount: 1, radius: 1.2, spawnTime: 600 },
  ],
  switches: [
    band(-38, "MOVE_TUTORIAL_START", flag, 1), says(-38, "Hero_Aldric", 0, 2),
    band(-29.5, "MOVE_TUTORIAL_END", [], 3), says(-29.5, "Monster_Usher", 1, 4),
    says(-21.5, "Hero_Evadne", 2),
    says(-10, "Hero_Skarn", 3),
    band(-2.5, "ADD_HERO", ["Unit000572", 121, -1]), says(-2.5, "Hero_Lorimel", 4),
    says(5, "Hero_Aldric", 5),

    // Aldric answers a few steps on: his words would take the place of hers.
    band(17, "CREATE_PRINCESS_MOVE", [118.4, 37.2], 11), says(17, "Hero_Lettice", 6), band(17, "MOVE_PRINCESS", [116.5, 43.5], 12),
    band(17, "MOVE_CAMERA_TARGET", [120, 42], 13), says(20, "Hero_Aldric", 7),
    band(27, "TELEPORT_BOSSROOM", [120.5, 38], 14),
    says(36, "Monster_Latch", 8, 15), band(36, "INVINCIBILITY_OFF", [], 16),
  ],
};
