// The maps of the eight chapters. Each is a way up the screen through three clearings; the steps in table StoryTrigger name places on it.
import { spot, toWorld } from "../../../tools/maps/shapes.mjs";

/**
 * Whatever is passed as `more` is spread last, so it can replace even the fixed `dark` and `pool`.
 * No `beyond` is set here, unlike in `outdoors`.
 */
const indoors = (floor, rug, wall, stored, litter, more) => ({ floor, rug, wall, stored, litter, dark: "cupboard_dark", pool: "water", ...more });
/**
 * With no rugs of its own, a look made here uses its floor as `rug`, and one rise serves as both
 * `wall` and `dark`.
 */
const outdoors = (floor, rise, stored, litter, beyond) => ({ floor, rug: floor, wall: rise, dark: rise, stored, litter, beyond, pool: "water" });
/**
 * Two chapters share this look. The last one spreads it and replaces only `rug`, as its hall would
 * otherwise carry the same ground as the porch.
 */
const porch = outdoors("ground_porch", "rise_porch", ["lost_rain", "bush", "rock"], ["puddle", "tuft", "puddle"], ["pine", "tree_plum", "pine"]);

/** Round patches of ground, [x, y, radius], measured from where the party arrives. */
const way = [
  [0, 1, 7.5],
  [2, 8, 4.5],
  [4, 16, 7.5],
  [0, 23, 4.5],
  [-2, 31, 8.5],
];
/**
 * One finished props row, with the name first and then six places measured from the arrival. They
 * suit the default `way`; the chapter with its own ground writes its torches out.
 */
const lamps = name => [name, [-5, 4], [5, -1], [9, 18], [-1, 17], [-8, 30], [4, 34]];

/** What a step calls by its event key: a MonsterGroup row, or six trees or rocks. */
const beasts = (event, [x, y], group, level) => ({ event, at: [x, y], units: [[`MonsterGroup7371${String(group).padStart(2, "0")}`, level]] });
/**
 * Has the same `event` and `at` as `beasts`, but carries `trees` and a count in place of `units`,
 * so `chapter` can place both kinds alike.
 */
const grown = (event, [x, y], kind) => ({ event, at: [x, y], trees: [[kind, 2]], count: 6 });

/** @param flags foot switches, by the end of the key of the step that waits for them */
function chapter(name, look, { entry = [80, 0], ground = way, rugs = [], calls, flags, props }) {
  // Everything a chapter measures from the arrival passes through here, so a new `entry` moves it
  // as a whole. Rounding gives whole cells, which the plan and the text comparison in `signAt`
  // need.
  const place = ([x, y]) => spot(entry[0] + x, entry[1] + y).map(Math.round);
  // Takes a world point, not a relative one, and the rim counts as inside. With entry [80, 0], the
  // point [80, 8] lies 7 from the first patch's middle at [80, 1], within its 7.5.
  const covers = (patches, [x, y]) => patches.some(([px, py, radius]) => Math.hypot(x - entry[0] - px, y - entry[1] - py) <= radius);
  // Four box corners for each patch, so twenty cells for `way`. All four are kept because the
  // lowest cell on an axis may come from any of them.
  const reach = ground.flatMap(([x, y, radius]) => [-1, 1].flatMap(i => [-1, 1].map(j => place([x + i * radius, y + j * radius]))));
  // Lowest and highest cell on each axis. Rugs add nothing to this box, which is why the Door
  // chapter lists its hall under both `ground` and `rugs`.
  const [corner, end] = [Math.min, Math.max].map(most => [0, 1].map(axis => most(...reach.map(cell => cell[axis]))));
  // The order matters: the arrival lies on ground, and a rug may too, so ground must be tested
  // after both. Cells are compared as text because two separate arrays are never equal by ===.
  const signAt = cell => (String(cell) === String(place([0, 0])) ? "@" : covers(rugs, toWorld(cell)) ? "," : covers(ground, toWorld(cell)) ? "." : " ");
  // Both ends count, hence the + 1: a corner of 5 and an end of 8 give 5, 6, 7, 8.
  const span = axis => Array.from({ length: end[axis] - corner[axis] + 1 }, (_, i) => corner[axis] + i);
  // Each string of `plan` is one v and each character one u, counted from `corner`. Calls keep
  // their event and units and only have `at` replaced. A flag named Pump becomes a switch with
  // `detail3` "_Pump".
  return {
    name: `StoryDungeon/${name}`,
    look,
    corner,
    plan: span(1).map(v => span(0).map(u => signAt([u, v])).join("")),
    calls: calls.map(call => ({ ...call, at: place(call.at) })),
    switches: Object.entries(flags).map(([step, at]) => ({ at: place(at), event: "", detail3: `_${step}`, size: [4, 4] })),
    props: props.map(([tile, ...places]) => [tile, ...places.map(place)]),
  };
}

/**
 * All places below are relative to the entry, even where it is not the default. In the last
 * chapter the ground stops at 39.5 and the hall begins at 57, so the plan has blank cells between
 * them, and the Seat flag lies in the hall.
 */
export default [
  chapter("Yard", outdoors("ground_mat", "rise", ["barrel", "shrub", "flower_tub", "crate"], ["tuft", "flower_white", "stiffgrass"], ["tree_lime", "tree_apple", "tree_plain"]), {
    calls: [beasts("crumbs", [6, 18], 0, 14), beasts("pot", [-3, 34], 1, 8)],
    flags: { Pump: [3, 11], Pot: [-2, 27] },
    props: [lamps("lantern"), ["well", [6, 20]], ["washing", [-3, 6]], ["lost_cups", [1, 18], [5, 15], [2, 20], [6, 17]], ["stored_pans", [-5, 35], [-1, 36], [-6, 32]]],
  }),
  chapter("Harbour", outdoors("ground_sand", "rise_sand", ["barrel", "crate", "lost_cups"], ["pebbles", "stiffgrass"], ["rock", "stiffgrass", "tree_plain"]), {
    calls: [grown("rocks", [1, 4], "STONE"), beasts("crabs", [6, 18], 2, 18), beasts("plug", [-3, 33], 3, 12)],
    flags: { Tap: [-2, 27] },
    props: [["mark_tap", [-4, 37]], ["mark_ship", [-6, 15]], ["rock", [2, 19], [6, 18], [8, 17]]],
  }),
  chapter("Moor", outdoors("ground_wax", "rise_wax", ["wax_stub", "rock_gold", "bush"], ["tuft", "pebbles"], ["tree_plum", "wax_stub", "pine"]), {
    entry: [325, -82],
    calls: [grown("trees", [1, 4], "TREE"), beasts("stools", [5, 18], 4, 20), beasts("pickles", [3, 18], 5, 20)],
    flags: { Bench: [4, 14] },
    props: [["wax_stub", [-7, 32], [1, 34], [-6, 27], [7, 14]], ["logseat", [1, 17]]],
  }),
  chapter("Attic", indoors("ground_boards", "ground_carpet", "wall_paper", ["sheeted", "crate", "coat_stands"], ["lost_small", "lost_socks"]), {
    calls: [beasts("shadows", [3, 14], 6, 22), beasts("somebody", [-3, 32], 7, 14)],
    flags: { Gable: [-2, 27] },
    props: [["sheeted", [-4, 3], [8, 16], [-7, 32], [2, 33]], ["mark_clock", [-3, 38]]],
  }),
  chapter("Porch", porch, {
    calls: [beasts("ushers", [3, 14], 8, 28), beasts("latch", [-3, 33], 9, 22)],
    flags: { Mat: [-2, 27] },
    props: [lamps("torch"), ["mark_door", [-3, 38]]],
  }),
  chapter("Sewing", indoors("ground_carpet", "ground_quilt", "wall_paper", ["lost_socks", "lost_small"], ["lost_buttons", "lost_socks"]), {
    rugs: [[-3, 32, 4.5]],
    calls: [beasts("moths", [6, 18], 10, 32), beasts("shears", [-3, 33], 11, 24)],
    flags: { Reels: [3, 11], Table: [-2, 27] },
    props: [lamps("lantern"), ["mark_button", [-4, 38]]],
  }),
  chapter("Kitchen", indoors("ground_kitchen", "stone", "wall", ["stored_pans", "barrel", "stored_jars"], ["stored_pans", "lost_forks"]), {
    rugs: [[-3, 34, 4]],
    calls: [beasts("soot", [3, 14], 12, 34), beasts("gravy", [-4, 35], 13, 28)],
    flags: { Range: [3, 12], Soup: [-2, 27] },
    props: [lamps("torch"), ["mark_kettle", [-4, 38]], ["mark_spoon", [3, 35]]],
  }),
  chapter("Door", { ...porch, rug: "ground_hall" }, {
    entry: [513, -38],
    ground: [...way.slice(0, 4), [0, 31, 8.5], [0, 70, 13]],
    rugs: [[0, 70, 13]],
    calls: [beasts("ushers", [3, 14], 8, 40), beasts("threshold", [3, 18], 14, 32)],
    flags: { Step: [3, 12], Door: [0, 27], Seat: [0, 68] },
    props: [
      ["torch", [-5, 4], [5, -1], [9, 18], [-1, 17], [-6, 32], [6, 33]],
      ["mark_door", [0, 38]],
      ["mark_wel", [0, 29]],
      ["lantern", [-7, 64], [7, 64], [-7, 72], [7, 72], [-5, 79], [5, 79]],
      ["bunting", [-3, 80], [3, 80]],
    ],
  }),
];
