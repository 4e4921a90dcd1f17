// What the rooms of the house have in common: a camp with its buildings, three packs of guards, and a master at the far end.
import { spot } from "../../../tools/maps/shapes.mjs";

export const runner = (region, points, more) => ({ region, points: points.map(point => spot(...point)), width: 1.15, ...more });
/** Runners have corners, not bends: one for each stretch. */
export const runners = (region, ...points) =>
  points.slice(1).map((end, i) => runner(region, [points[i], end], { along: [i / (points.length - 1), (i + 1) / (points.length - 1)] }));
export const alcove = (region, points) => runner(region, points, { along: [0.5, 0.5] });
/** It fills its niche: a gap behind it would be a short cut on which the party gets split. */
export const mark = (name, x, y, size) => ({ name: "mark_" + name, at: spot(x, y), size: size + 2, open: size + 2 });
export const pool = (x, y, a, b = a) => ({ middle: spot(x, y), radius: [a, b] });
export const props = (name, ...points) => [name, ...points.map(point => spot(...point))];
export const beasts = (x, y, key, level, MaxCount, more) => ({ at: spot(x, y), units: [["Unit000" + key, level]], MaxCount, spawnTime: 20, ...more });
/** Beaten once in a run, and the master is the weaker for it. */
export const guards = (index, x, y, key, level) => beasts(x, y, key, level, 5, { index });
/** Heads a pack of guards, and carries shards. He is not back within a run. */
export const elite = (x, y, key, level) => beasts(x, y, key, level, 1, { radius: 1.6, spawnTime: 900 });

/** `camp` and `stall` end the keys of their WorldBuilding rows; `master` is [unit, level], and waits at `end`. */
export function room({ world, fire: [x, y], end, camp, stall, master, ...map }) {
  const fire = spot(x, y), landing = spot(...end);
  const site = (key, right, up, more) => ({ key: "WorldBuilding" + key, at: spot(x + right, y + up), ...more });
  return {
    name: "World" + world, size: 160, chunk: 10, indoors: true,
    ...map,
    camp: { at: fire, closed: true },
    squares: [{ middle: fire, radius: 2 }, { middle: landing, radius: 3 }],
    clearings: [{ middle: fire, radius: 8 }, { middle: landing, radius: 8 }],
    quiet: [{ middle: fire, radius: 12 }, { middle: landing, radius: 13 }],
    props: [...map.props, props("logseat", [x - 3.5, y - 1.5]), props("jam_stall", [x + 1.3, y - 5.2])],
    sites: [site(camp, 0, 0, { light: 5 }), site(String(750000 + world - 900), 2.8, 3), site("094000", -3.6, 2.6), site(stall, 3.9, -5.1)],
    spawners: [...map.spawners, beasts(...end, ...master, 1, { radius: 1.5, index: 4 })],
  };
}
