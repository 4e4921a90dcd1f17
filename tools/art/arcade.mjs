// What the drawings of the four games of skill share: their figures, tickets and sizes.
import { figure, recipes } from "./figures.mjs";
import { FIGURE_UNIT, prefixIds } from "./kit.mjs";
import { at, box, circle, darker, group, lighter, path, repeat, stroke, turned } from "./shapes.mjs";

export const icon = (name, svg) => ({ name, svg, page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true });

/** A picture of a lobby, with round corners. */
export const framed = (company, name, width, height, svg, defs = "") => ({
  name,
  company,
  defs,
  page: "late",
  box: [0, 0, width, height],
  ppu: 1.5,
  keep: true,
  svg:
    `<clipPath id="edge"><rect width="${width}" height="${height}" rx="16"/></clipPath><g clip-path="url(#edge)">${svg}</g>` +
    `<rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="15" fill="none" stroke="#8A5A34" stroke-width="3"/>`,
});

export const faint = (opacity, ...parts) => `<g opacity="${opacity}">${parts.join("")}</g>`;
export const shine = d => stroke(d, "#fff", 3, 'opacity=".65"');

/** A ticket with a sign on it. */
export const ticket = (colour, sign) =>
  turned(
    0,
    0,
    -14,
    path("M-29 -19H29V-7A7 7 0 0 0 29 7V19H-29V7A7 7 0 0 0 -29 -7Z", colour, 3.5),
    box(-18, -13, 36, 26, lighter(colour, 0.6), 0, 5),
    at(0, 0, 0.46, sign),
  );

/** A postage stamp with a sign on it. */
export const stamp = (colour, sign) =>
  turned(
    0,
    0,
    8,
    path(
      "M-24 -26" +
        "h4a4 4 0 0 0 8 0".repeat(4) +
        "v2" +
        "v4a4 4 0 0 0 0 8".repeat(4) +
        "v2" +
        "h-4a4 4 0 0 0 -8 0".repeat(4) +
        "v-2" +
        "v-4a4 4 0 0 0 0 -8".repeat(4) +
        "Z",
      "#FFFAEE",
      3,
    ),
    box(-16, -18, 32, 36, colour, 0, 2),
    at(0, 0, 0.48, sign),
  );

/** A rosette with a sign in it. */
export const rosette = (colour, sign) =>
  path("M-14 6L-22 30L-11 26L-5 32L2 10ZM14 6L22 30L11 26L5 32L-2 10Z", darker(colour, 0.2), 3) +
  repeat(10, i => turned(0, -7, i * 36, circle(0, -17, 7, colour, 3))) +
  circle(0, -7, 18, colour) +
  circle(0, -7, 14, "#FFF3DC", 2.5) +
  at(0, -7, 0.38, sign);

/** The button of an event. */
export const medal = (colour, sign) => circle(0, 0, 30, colour, 3.5) + shine("M-22 -8A24 24 0 0 1 -8 -22") + at(0, 0, 0.78, sign);

let drawn = 0;
/** A character standing in a picture, looking right. Palettes are style sheets, so one picture holds one. */
export const standing = (name, x, y, size, pose = {}) =>
  group(`translate(${x} ${y}) scale(${size} ${Math.abs(size)}) translate(-100 -222)`, prefixIds(figure(recipes[name], pose), `f${drawn++}-`));

/** The frames and clips of a character in a game. A clip is [frames a second, loops, poses]; `over` is drawn on top of a pose. */
export function actor(name, states, ppu) {
  const model = `Arcade_${name}`,
    all = Object.entries(states);
  return {
    frames: all.flatMap(([state, [, , poses]]) =>
      poses.map((pose, i) => ({
        name: `${model}_${state}_${i + 1}`,
        company: model,
        box: [-220, -198, 640, 620],
        anchor: [100, 222],
        ppu,
        unit: FIGURE_UNIT,
        svg: group("translate(200 0) scale(-1 1)", figure(recipes[name], pose), pose.over ?? ""),
      })),
    ),
    clips: all.map(([state, [fps, loop, poses]]) => ({ name: `${model}_${state}`, fps, loop, frames: poses.map((_, i) => `${model}_${state}_${i + 1}`) })),
  };
}

/** A pose that breathes. */
export const breathing = pose => [0, 1.4, 2.8, 1.4].map(bob => ({ ...pose, bob }));
