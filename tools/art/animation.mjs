// Effects are short runs of frames. Each is a function from time (0..1) to a drawing; these are its parts.
import { circle, darker, dice, ellipse, group, ink, lighter, num, path, stroke } from "./shapes.mjs";

/**
 * Fast at first and slow at the end: half the time gives 1 - 0.25 = 0.75 of the way.
 */
export const easeOut = t => 1 - (1 - t) ** 2;
/**
 * Slow at first and fast at the end: half the time gives 0.25 of the way.
 */
export const easeIn = t => t * t;
/** 0 before `from`, 1 after `to`. */
export const during = (t, from, to) => Math.min(1, Math.max(0, (t - from) / (to - from)));
/** Rises quickly, stays, and ends softly. */
export const swell = (t, up = 0.2, down = 0.6) => Math.min(1, t / up) * (1 - during(t, down, 1));
/**
 * Parts too faint to be seen are left out altogether, so they add nothing to the drawing. Opacity
 * above 1 is cut to 1.
 */
export const faded = (opacity, ...parts) => (opacity <= 0.02 ? "" : `<g opacity="${num(Math.min(1, opacity))}">${parts.join("")}</g>`);
/**
 * SVG applies the last transform first, so the parts are scaled, then turned, then moved, and x
 * and y aren't scaled themselves. The turn is in degrees, unlike the radians that scattered hands
 * out.
 */
export const placed = (x, y, scale, turn, ...parts) =>
  scale <= 0.03 ? "" : group(`translate(${num(x)} ${num(y)}) rotate(${num(turn)}) scale(${num(scale)})`, ...parts);

/** `count` times, with steady chance: draw({ turn, far, size, delay, side }, i). Turns are spread evenly. */
export function scattered(seed, count, draw) {
  // The dice depend on the seed alone and not on time, so each frame gets the same rolls and a bit
  // keeps its path from frame to frame.
  const roll = dice(seed * 7919 + 13);
  // Each bit has its own slice of the circle and stays off the slice's edges: with a count of 4,
  // bit 1 lies between 1.1/4 and 1.9/4 of a full turn. The rolls are drawn in the order written,
  // so another roll or another order changes the existing effects.
  return Array.from({ length: count }, (_, i) =>
    draw({ turn: ((i + roll(0.1, 0.9)) / count) * Math.PI * 2, far: roll(0.55, 1), size: roll(0.6, 1), delay: roll(0, 0.35), side: roll(-1, 1) }, i),
  ).join("");
}

/** Bits that fly out from the middle and fall a little. */
export const burst = (t, seed, count, reach, bit, { fall = 30, from = 0, flat = 1, grow = 1 } = {}) =>
  scattered(seed, count, ({ turn, far, size, delay, side }, i) => {
    // The delay is at most 0.35, so a bit starts no later than 0.105 after `from`, and all bits
    // end together at 1.
    const own = during(t, from + delay * 0.3, 1),
      way = easeOut(own) * reach * far;
    // Nothing is drawn before a bit starts or once it has ended. In between, `flat` squeezes the
    // spread in height, and the fall grows with the square of time: halfway it is 30 × 0.25 = 7.5.
    // The size shrinks towards 15 percent.
    return own <= 0 || own >= 1
      ? ""
      : placed(Math.cos(turn) * way, Math.sin(turn) * way * flat + fall * own * own, size * grow * (1 - easeIn(own) * 0.85), side * 160 * own, bit(i));
  });

/** Bits that rise from the ground. */
export const rising = (t, seed, count, width, height, bit, { loop = false, base = 0, grow = 1 } = {}) =>
  scattered(seed, count, ({ far, size, delay, side, turn }, i) => {
    // In a loop the factor stretches the delay of 0 to 0.35 to almost a whole round, so bits are
    // under way at all heights, and t = 1 meets t = 0 without a jump. Otherwise each bit takes
    // 0.65 of the time, and the latest ends at 1.
    const own = loop ? (t + delay * 2.857) % 1 : during(t, delay, 0.65 + delay);
    // Even places from -1 to 1, each moved by up to 0.2. With a count of 4 the first stands at
    // -0.75 before it is moved.
    const x = ((i + 0.5) / count) * 2 - 1 + side * 0.2;
    // y runs downward in SVG, so the height is subtracted. The sine lets a bit grow from nothing
    // to full size halfway up and shrink to nothing again.
    return own <= 0 || own >= 1
      ? ""
      : placed(x * width + Math.sin(own * 6 + turn) * 4, base - own * height * far, size * grow * Math.sin(own * Math.PI) ** 0.6, 0, bit(i));
  });

/** Rings lie flat on the ground. */
export const groundRing = (t, radius, colour, width = 7) => {
  // Half as high as wide, which makes the circle look flat. With a radius of 100, t = 0.5 gives 75
  // by 37.5 at an opacity of 0.75.
  const r = easeOut(t) * radius;
  return faded(1 - easeIn(t), `<ellipse rx="${num(r)}" ry="${num(r / 2)}" fill="none" stroke="${colour}" stroke-width="${num(width * (1 - t * 0.7))}"/>`);
};
/**
 * Radius and stroke have a lower limit, so the circle isn't drawn with a radius of zero at the
 * start or a vanishing line near the end.
 */
export const ring = (t, radius, colour, width = 7) =>
  faded(
    1 - easeIn(t),
    `<circle r="${num(Math.max(1, easeOut(t) * radius))}" fill="none" stroke="${colour}" stroke-width="${num(Math.max(0.5, width * (1 - t)))}"/>`,
  );

/**
 * The corners of a star, clockwise from the top, tips and notches in turn. Every second tip is
 * shortened to 0.78. The result is a bare list of corners, so the caller puts the M before it and
 * the Z after it.
 */
const spikes = (count, outer, inner, turn = 0) =>
  Array.from({ length: count * 2 }, (_, i) => {
    const reach = (i % 2 ? inner : outer) * (i % 4 === 2 ? 0.78 : 1),
      angle = (i * Math.PI) / count + turn;
    return `${num(Math.sin(angle) * reach)} ${num(-Math.cos(angle) * reach)}`;
  }).join("L");

/** The cartoon pop of a blow: a star that opens from its middle and flies apart. */
export const pop = (t, size, [edge, fill, core], points = 9) => {
  if (t >= 1 || t <= 0) return "";
  // Starts at 0.45 of the size and is full at t = 0.625, where t × 1.6 reaches 1.
  const r = size * (0.45 + 0.55 * easeOut(Math.min(1, t * 1.6))),
    turn = 0.2 + t * 0.3,
    rim = `stroke="${edge}" stroke-width="${num(5 * (1 - t * 0.6))}" stroke-linejoin="round"`;
  if (t < 0.45) {
    // The hole opens between t = 0.3 and 0.45 up to 0.4 of the radius. It is a second outline in
    // the same path, and the evenodd rule is what leaves it unfilled. The inner star is dropped as
    // soon as the hole begins.
    const hole = r * 0.4 * during(t, 0.3, 0.45),
      round = hole > 1 ? `M${num(hole)} 0A${num(hole)} ${num(hole)} 0 1 0 ${num(-hole)} 0A${num(hole)} ${num(hole)} 0 1 0 ${num(hole)} 0Z` : "";
    return (
      `<path fill-rule="evenodd" d="M${spikes(points, r, r * 0.48, turn)}Z${round}" fill="${fill}" ${rim}/>` +
      (hole ? "" : path(`M${spikes(points, r * 0.62, r * 0.26, turn)}Z`, core))
    );
  }
  // From here on the star is in pieces, one for each point. `open` runs from 0 to 1 over the rest
  // of the time, while the pieces narrow from 0.26 radians on either side to nothing.
  const open = during(t, 0.45, 1),
    wide = 0.26 * (1 - open);
  const at = (angle, reach) => `${num(Math.sin(angle) * reach)} ${num(-Math.cos(angle) * reach)}`;
  return Array.from({ length: points }, (_, i) => {
    // Long and short pieces alternate. The base moves from 0.5 to 0.92 of the tip's distance, so
    // each piece shortens outward. The colour changes from fill to core at open = 0.4, which is t
    // = 0.67.
    const angle = (i * 2 * Math.PI) / points + turn,
      tip = r * (i % 2 ? 0.86 : 1.08),
      base = tip * (0.5 + 0.42 * open);
    return `<path d="M${at(angle, tip)}L${at(angle + wide, base)}L${at(angle, base * 0.9)}L${at(angle - wide, base)}Z" fill="${open < 0.4 ? fill : core}" ${rim}/>`;
  }).join("");
};

/** A round flash without outline. */
export const flash = (t, size, colour) => faded(swell(t, 0.1, 0.15), circle(0, 0, size * (0.5 + t * 0.5), colour));

// ---- bits, each some 16 to 24 units wide
export const bits = {
  // Bits are drawn around 0 0, so that placed turns and shrinks them about their middle. burst and
  // rising call bit(i), so a bit whose first argument is a colour has to be wrapped in a function,
  // or the index would be taken for the colour.
  spark: (colour = "#fff") => path("M0 -14C1.500 -4 4 -1.500 14 0C4 1.500 1.500 4 0 14C-1.500 4 -4 1.500 -14 0C-4 -1.500 -1.500 -4 0 -14Z", colour),
  star: (fill = "#FFD23E") => path("M0 -12L3.500 -4L12 -3L5.500 3L7.500 12L0 7.500L-7.500 12L-5.500 3L-12 -3L-3.500 -4Z", fill, 2.5),
  flame: () =>
    path("M0 -14C3 -7 9 -4 8 4C7 10 3 12 0 12C-4 12 -8 9 -8 4C-8 -1 -3 -5 0 -14Z", "#F2602B") +
    path("M0 -4C2 0 5 2 4 6C3 9 1 10 0 10C-2 10 -4 9 -4 6C-4 3 -1 1 0 -4Z", "#FFD95E"),
  drop: (colour = "#5AC4F0") =>
    path("M0 -13C5 -5 9 0 9 5A9 9 0 0 1 -9 5C-9 0 -5 -5 0 -13Z", colour, 2.2) +
    path("M-4 2C-5 6 -3 9 0 10", "none", 0, 'stroke="#fff" stroke-width="2.500" stroke-linecap="round"'),
  bubble: (colour = "#8FD04A") => circle(0, 0, 9, colour, 2.2) + circle(-3, -3, 2.6, "#ffffffd0"),
  ice: () => path("M0 -14L6 -3L4 12L-5 11L-7 -4Z", "#BFEEFF", 2.2) + path("M0 -14L-1 11L-5 11L-7 -4Z", "#FFFFFF"),
  // The same line twice: the wide ink below shows 1.5 on either side of the coloured one and so
  // makes its outline.
  thread: (colour = "#E0504A") => stroke("M-12 4C-6 -10 0 12 5 0C8 -7 12 -4 13 0", ink, 6) + stroke("M-12 4C-6 -10 0 12 5 0C8 -7 12 -4 13 0", colour, 3),
  coin: () => circle(0, 0, 10, "#FFC93A", 2.5) + circle(0, 0, 5.5, "#FFE98A"),
  cross: (colour = "#7BE05A") =>
    path("M-4 -12H4V-4H12V4H4V12H-4V4H-12V-4H-4Z", colour, 2.5) + path("M-1.500 -9H1V-1.500H9", "none", 0, 'stroke="#fff" stroke-width="2" opacity=".8"'),
  puff: (colour = "#FFFFFF", shade = "#D8D2E0") => circle(0, 0, 12, shade) + circle(-1.5, -2, 10.5, colour),
  blot: (colour = "#4A4A8A") =>
    path("M-11 2C-14 -6 -6 -12 0 -9C6 -14 14 -6 11 1C15 7 6 12 1 9C-5 14 -13 9 -11 2Z", colour, 2.2) + circle(-3, -3, 2.2, lighter(colour, 0.6)),
  letter: () => path("M-13 -9H13V9H-13Z", "#FFF8E6", 2.5) + path("M-13 -9L0 2L13 -9", "none", 2.5) + circle(0, 3, 3.2, "#E0504A"),
  bee: () =>
    ellipse(2, -8, 6, 7, "#E4F4FF", 2) +
    ellipse(-5, -8, 5, 6, "#E4F4FF", 2) +
    ellipse(0, 0, 11, 8, "#FFC93A", 2.5) +
    path("M-4 -7.500V7.500H0V-8Z", ink) +
    path("M4 -7V7H7V-5Z", ink) +
    circle(8, -1, 1.4, "#fff"),
  // Needs its index, which picks shape and colour together and starts over after four: bit 5 looks
  // like bit 1. Without an index there would be no path to draw.
  digit: i => {
    const text = ["M0 -9V9M-4 -5L0 -9", "M-5 -5C-4 -11 6 -10 5 -4C4 1 -5 4 -5 9H6", "M-5 -9H5L-1 -1C7 -2 7 9 -1 9C-4 9 -5 8 -6 6", "M3 9V-9L-6 4H7"][i % 4];
    return stroke(text, ink, 9) + stroke(text, ["#C8F06A", "#8FE0FF", "#FFD84D", "#F0A8E8"][i % 4], 4.5);
  },
  button: (colour = "#5A9AE0") =>
    circle(0, 0, 10, colour, 2.5) + circle(-3, -2, 1.8, ink) + circle(3, -2, 1.8, ink) + circle(-3, 3, 1.8, ink) + circle(3, 3, 1.8, ink),
  feather: () => path("M-10 10C-10 -4 0 -14 12 -13C13 -2 4 8 -10 10Z", "#FFF8E6", 2.2) + stroke("M-12 13L6 -7", "#C9B08A", 2.2),
  // The index gives the colour, starting over after three, so bits 0 and 3 are alike.
  luggage: i =>
    path("M-12 -7H12V10H-12Z", ["#B8643A", "#5A8FC0", "#7AA860"][i % 3], 2.8) +
    path("M-5 -7V-12H5V-7", "none", 2.8) +
    path("M-8 -7V10M8 -7V10", "none", 0, 'stroke="#FFE0A0" stroke-width="2.600"'),
};
