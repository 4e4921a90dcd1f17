// The Rain Porch on the night of the prologue: one wet road up to the Front Door. The foot switches along it are the prologue's script.
import { spot } from "../../tools/maps/shapes.mjs";

const start = [78, -27], flag = [82, -23], mat = [80, 20], door = [80, 26.5];

const road = (region, points) => ({ region, points: points.map(point => spot(...point)), width: 1.1 });
const site = (key, x, y, size = 1.3) => ({ key: "WorldBuilding" + key, at: spot(x, y), size });
const props = (name, ...points) => [name, ...points.map(point => spot(...point))];
/** They come once; `index` is the step of the prologue that their end reports. */
const ushers = (x, y, level, MaxCount, index) => ({ at: spot(x, y), units: [["Unit000710", level]], MaxCount, radius: 2, index });

/** A line across the whole valley at this height: nobody walks round it. `step` goes to the analytics. */
const line = (y, event, details = [], step = 0) => {
  const [detail, detail2, detail3] = details.map(String);
  return { at: spot(80, y), size: [60, 1], event, detail, detail2, detail3, index: step };
};
const says = (y, hero, number, step) => line(y, "DIALOG_POPUP", [`LocalizePrologueTalk${String(number).padStart(6, "0")}`, `${hero}_Icon`], step);

const porch = {
  ground: "ground_porch", rise: "rise_porch", reach: 4.2, growth: 1.2, onWater: ["lily"],
  plants: ["puddle", "tuft", "pebbles", "puddle", "tuft", "lost_rain"], flowers: ["tuft", "flower_blue", "puddle"],
  edges: ["bush", "lost_rain", "rock", "bush"], onHills: ["pine", "tree_plum", "pine", "pine", "rock"],
};

export default {
  name: "World0", size: 80, chunk: 10, seed: 9,
  camp: { at: spot(...start), closed: true },
  regions: [{ id: "gutter road", ...porch }, { id: "doorstep", lamp: "WorldBuilding099801", ...porch }],
  roads: [
    road("gutter road", [start, flag, [85, -19.5], [82, -16], [77, -13], [75, -9.5], [78, -6], [83, -3], [84, 0.5], [81, 3.5]]),
    road("doorstep", [[81, 3.5], [78, 7], [77.5, 11], [80, 15], mat, [80, 23]]),
  ],
  squares: [{ middle: spot(...start), radius: 1.8 }, { middle: spot(...mat), radius: 4.2 }],
  clearings: [{ middle: spot(...start), radius: 3.5 }, { middle: spot(80, 22), radius: 7.5 }],
  lakes: [{ middle: spot(77.5, -19.5), radius: [2.2, 2.2] }, { middle: spot(83.5, -9.5), radius: [2.4, 2.2] }, { middle: spot(84.5, 10), radius: [2, 2] }],
  landmarks: [{ name: "mark_door", at: spot(...door), size: 2.5, open: 5 }],
  props: [
    props("torch", [80.5, -27.5], [79.5, -22], [87.5, -19], [72.5, -10], [86.5, 0.5], [75.5, 11], [75, 22], [85, 22], [74.5, 18], [85.5, 18]),
    props("crate", [75, -27], [76, -28.5]), props("barrel", [75, -28], [80, -2.5]), props("sign", [84.5, -23.5]),
    props("pillar", [73, 20], [87, 20]),
  ],
  sites: [site("003801", 80.5, -14.5), site("003803", 77.5, -6), site("099801", 83.5, 0, 1.5)],
  spawners: [
    ushers(84.5, -19, 30, 3, 5), ushers(75.5, -10.5, 34, 5, 7), ushers(82, -3.5, 38, 7, 9),
    { at: spot(80, 22.5), units: [["Unit000711", 59]], MaxCount: 1, radius: 1.3, spawnTime: 600 },
  ],
  switches: [
    { ...line(start[1], "MOVE_TUTORIAL_START", flag, 1), size: [60, 4] },
    { ...says(start[1], "Hero_Aldric", 0, 2), size: [60, 4] },
    line(-23, "MOVE_TUTORIAL_END", [], 3),
    says(-22.5, "Monster_Usher", 1, 4),
    says(-16.5, "Hero_Evadne", 2),
    says(-8, "Hero_Skarn", 3),
    line(-4, "ADD_HERO", ["Unit000572", 83, -3]),
    says(-4, "Hero_Lorimel", 4),
    says(-0.5, "Hero_Aldric", 5),

    line(5, "CREATE_PRINCESS_MOVE", [77.5, 9.5], 11),
    says(5, "Hero_Lettice", 6),
    line(6, "MOVE_PRINCESS", [78, 23.5], 12),
    line(6.6, "MOVE_CAMERA_TARGET", [80, 22], 13),
    says(7.4, "Hero_Aldric", 7),
    line(10, "TELEPORT_BOSSROOM", [80, 18], 14),
    { ...says(18, "Monster_Latch", 8, 15), size: [60, 5] },
    { ...line(18, "INVINCIBILITY_OFF", [], 16), size: [60, 5] },
  ],
};
