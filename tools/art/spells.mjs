// What the effects of blows and skills share: their colours, larger movements, and the book that their clips are written into.
import { bits, during, easeIn, easeOut, faded, placed, scattered, swell } from "./animation.mjs";
import { drawings, group, num, path, repeat } from "./shapes.mjs";

export const orange = ["#F2572B", "#FFD23E", "#FFFFFF"],
  blue = ["#2E7FC0", "#9BE8FF", "#FFFFFF"],
  pink = ["#C9437A", "#FFB3D1", "#FFFFFF"],
  violet = ["#6A35C0", "#D3A8FF", "#FFFFFF"],
  green = ["#2F8A3C", "#B2F08A", "#FFFFFF"],
  cream = ["#B9772E", "#FFF0B4", "#FFFFFF"],
  dark = ["#2E2A5A", "#7A78C8", "#DCDCFF"];

/** A blow's white arc, which sweeps round and thins out. */
export function sweep(t, radius, [edge, fill], from = -130, to = 70) {
  // The head arrives at t = 2/3, while the tail is timed over 0.25 to 1 and catches up with it.
  // The thickness falls from 24 to 9.6.
  const head = from + (to - from) * easeOut(Math.min(1, t * 1.5)),
    tail = from + (to - from) * easeIn(during(t, 0.25, 1)),
    thick = 24 * (1 - t * 0.6);
  if (head - tail < 4) return "";
  // 57.3 is about 180 / pi. Svg needs the large flag for arcs over 180 degrees, which the default
  // span of 200 can reach.
  const point = (degrees, r) => `${num(Math.cos(degrees / 57.3) * r)} ${num(Math.sin(degrees / 57.3) * r)}`,
    large = head - tail > 180 ? 1 : 0;
  const crescent = (grow, colour) =>
    path(
      `M${point(tail, radius)}A${radius} ${radius} 0 ${large} 1 ${point(head, radius)}A${num(radius - thick * 0.35)} ${num(radius - thick * 0.35)} 0 ${large} 0 ${point(tail, radius)}Z`,
      colour,
      0,
      `stroke="${colour}" stroke-width="${num(grow * (1 - t * 0.7))}" stroke-linejoin="round"`,
    );
  // From the widest stroke to the narrowest, so that each leaves a band of the one before it
  // visible.
  return crescent(15, edge) + crescent(8, fill) + crescent(2, "#FFFFFF");
}
/**
 * The turn comes before the flattening, so the three arcs circle on a ring lying on the ground.
 * Their time runs from 0.12 to 0.82, which skips the start and the end of a sweep.
 */
export const sweepAll = (t, radius, colours) =>
  [0, 120, 240].map(turn => group(`scale(1 .55) rotate(${num(turn + t * 300)})`, sweep(t * 0.7 + 0.12, radius, colours, -50, 40))).join("");
/**
 * `colour` is hex digits without "#", as it becomes part of an id. The drawing needs columnFill()
 * of the same colour in its defs.
 */
export const column = (t, colour, width = 44, height = 190) =>
  faded(
    swell(t, 0.15, 0.5) * 0.8,
    `<path d="M${-width} 0L${num(-width * 0.8)} ${-height}H${num(width * 0.8)}L${width} 0A${width} ${width / 2} 0 0 1 ${-width} 0Z" fill="url(#column)"/>`,
  ).replace("#column", `#column-${colour}`);
export const columnFill = colour =>
  `<linearGradient id="column-${colour}" x2="0" y2="1"><stop offset="0" stop-color="#${colour}" stop-opacity="0"/><stop offset=".6" stop-color="#${colour}" stop-opacity=".55"/><stop offset="1" stop-color="#fff" stop-opacity=".9"/></linearGradient>`;
export const bolt = (t, colour, height = 230) =>
  faded(
    swell(t, 0.05, 0.4),
    placed(
      0,
      6,
      1,
      t < 0.3 ? 0 : 4,
      path(
        `M10 ${-height}L-34 ${-height * 0.5}L-6 ${-height * 0.53}L-30 ${-height * 0.2}L-8 ${-height * 0.22}L-16 0L34 ${-height * 0.34}L10 ${-height * 0.31}L40 ${-height * 0.62}L12 ${-height * 0.6}L34 ${-height}Z`,
        "#fff",
        0,
        `stroke="${colour}" stroke-width="8" paint-order="stroke" stroke-linejoin="round"`,
      ),
    ),
  );
/**
 * Grows from 0.6 to full size by t = 0.4 and is turned before it is flattened. Each "#fff" in the
 * drawing takes the colour, so longer codes beginning that way, such as "#ffffff", would be
 * spoilt. The file is read again at each call.
 */
export const magicCircle = (t, colour, radius = 90) =>
  faded(
    swell(t, 0.25, 0.7),
    group(
      `scale(1 .5) rotate(${num(t * 60)}) scale(${num((radius / 96) * (0.6 + 0.4 * easeOut(Math.min(1, t * 2.5))))})`,
      drawings("effects.svg").get("magic").svg.replaceAll("#fff", colour),
    ),
  );
export const puffs = (t, seed, count, reach, colour, shade, flat = 0.6) =>
  scattered(seed, count, ({ turn, far, size, delay }) => {
    // Each puff has its own clock, which starts up to 0.3 late for a delay of 1; it shrinks once
    // that clock passes 0.45.
    const own = during(t, delay * 0.3, 1),
      way = easeOut(own) * reach * far;
    return placed(
      Math.cos(turn) * way,
      Math.sin(turn) * way * flat - own * 12,
      (0.6 + 1.3 * easeOut(own)) * size * (1 - easeIn(during(own, 0.45, 1))),
      0,
      bits.puff(colour, shade),
    );
  });

export const loop = { loop: true, fps: 12 };
export const orbit = (t, count, rx, ry, y, bit, grow = 1) =>
  repeat(count, i => {
    // At t = 1 all are back at their places, so the clip can loop. Size follows depth: 1.04 in
    // front, 0.6 behind.
    const turn = (t + i / count) * Math.PI * 2,
      depth = Math.sin(turn);
    return placed(Math.cos(turn) * rx, y + depth * ry, grow * (0.82 + depth * 0.22), 0, bit(i));
  });

/** For clips that stand on the ground. */
export const ground = { area: [-220, -330, 440, 500], ppu: 48 };

/** `clip` notes a function of time; `frames` and `clips` are what a module of sprites hands out. */
export function clipBook() {
  const list = [];
  const frameNames = (name, count) => Array.from({ length: count }, (_, i) => `${name}_${i + 1}`);
  return {
    clip: (name, count, draw, { loop = false, fps = 16, area = [-180, -180, 360, 360], defs, ppu = 60, keep } = {}) =>
      list.push({ name, count, draw, loop, fps, area, defs, ppu, keep }),
    // Nothing is drawn before this call. Four looping frames take t = 0, 0.25, 0.5 and 0.75, as 1
    // would repeat 0; otherwise they take the middles 0.125 to 0.875, which avoids blank first and
    // last frames.
    frames: () =>
      list.flatMap(({ name, count, draw, loop, area, defs, ppu, keep }) =>
        frameNames(name, count).map((frame, i) => ({ name: frame, svg: draw(loop ? i / count : (i + 0.5) / count), defs, box: area, ppu, keep })),
      ),
    // Uses the same names as frames(), counted from 1, which is what ties a clip to its sprites.
    clips: () => list.map(({ name, count, loop, fps }) => ({ name, fps, loop, frames: frameNames(name, count) })),
  };
}
