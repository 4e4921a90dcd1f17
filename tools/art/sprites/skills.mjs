// The skills of the heroes who come to the pub later. Each shows one thing of the hero's trade, large, so that it is known at a glance.
import { bits, burst, during, easeIn, easeOut, faded, groundRing, placed, pop, ring, rising, scattered, swell } from "../animation.mjs";
import { circle, ellipse, group, ink, num, path, repeat, rod, stroke } from "../shapes.mjs";
import { blue, clipBook, cream, ground, orange, orbit, pink, puffs, sweepAll, violet } from "../spells.mjs";

/**
 * The clip calls below are made for what they add to this book; their results are dropped. The two
 * exports at the end read the book back. Since listed is taken out here, before the first call,
 * its export relies on clip adding to this same object.
 */
const { clip, clips: listed, frames } = clipBook();
/**
 * Options passed last to clip. The spread of ground comes first, so the fps written after it wins
 * over one in ground. The two clips that use lasting repeat, so what they draw has to look the
 * same at t 0 and t 1.
 */
const slow = { fps: 14 },
  wide = { ...ground, fps: 14 },
  lasting = { ...ground, loop: true, fps: 10 };
/**
 * One full sine swing for each 1 of t, between -1 and 1: wave(0.25) is 1, and wave(0) and wave(1)
 * are both 0 but for rounding. A whole-number multiple of t therefore ends where it began.
 */
const wave = t => Math.sin(t * Math.PI * 2);
/** Pops up a little too large, stays, and goes. */
const shown = t => swell(t, 0.14, 0.78) * (1 + 0.25 * Math.sin(during(t, 0, 0.3) * Math.PI));
/**
 * The ink goes down first and 5 wider, so 2.5 of it shows on either side of the colour. Swapping
 * the two strokes would hide the colour.
 */
const inked = (d, colour, width) => stroke(d, ink, width + 5) + stroke(d, colour, width);

const soap = () =>
  `<circle r="20" fill="#CFF2FF60" stroke="#fff" stroke-width="2.500"/>` +
  stroke("M-12 -6A14 14 0 0 1 -3 -13", "#fff", 3.5) +
  stroke("M13 4A14 14 0 0 1 5 13", "#F7B8E8", 2.5);
/**
 * The toe points right. Fx_Pocket_NotMe mirrors the drawing for the sock that flies left.
 */
const sock = path("M-9 -22H9V4L20 10C26 15 20 24 12 22L-4 17C-8 15 -9 12 -9 8Z", "#9A5AB0", 3) + stroke("M-8 -15H8M-8 -7H8", "#B8D878", 3.5);
const purse =
  path("M-9 -14L-13 -24H13L9 -14C26 -6 26 20 0 20C-26 20 -26 -6 -9 -14Z", "#9A5AB0", 3.5) +
  stroke("M-10 -13H10", "#B8D878", 4) +
  placed(0, 4, 0.8, 0, bits.coin());
const tooth =
  path("M-18 -14C-18 -26 -6 -24 0 -20C6 -24 18 -26 18 -14C18 -2 14 4 12 20C8 26 4 8 0 6C-4 8 -8 26 -12 20C-14 4 -18 -2 -18 -14Z", "#FFFFFF", 3.5) +
  stroke("M-11 -15Q-10 -19 -6 -18", "#9FE8D0", 3);
/**
 * One arm drawn twice, mirrored by side, and turned by open degrees in opposite directions about
 * the rivet at 0 -40. The rivet is drawn last so that it covers the crossing.
 */
const jaws = open =>
  [-1, 1]
    .map(side =>
      group(
        `rotate(${num(side * open)} 0 -40)`,
        rod(`M${-side * 16} -104L0 -40C${side * 30} -26 ${side * 30} 0 ${side * 8} 12`, "#B8C8D4", 8, 3) +
          rod(`M${-side * 16} -104L${-side * 7} -68`, "#7FD8B8", 10, 3),
      ),
    )
    .join("") + circle(0, -40, 6, "#EDB43C", 2.5);
/**
 * Twelve rays, 30 degrees apart. The outer end follows easeOut and the inner end follows easeIn,
 * so a ray shoots out first and its tail catches up: with radius 110 it starts as 4 to 6 and ends
 * as 92 to 116. At t 0 it is already visible at full strength, so callers must hold it back until
 * its moment.
 */
const blossom = (t, colour, radius) =>
  faded(
    1 - easeIn(t),
    repeat(12, i =>
      group(
        `rotate(${i * 30})`,
        stroke(`M${num(radius * easeIn(t) * 0.8 + 4)} 0H${num(radius * easeOut(t) + 6)}`, colour, 6) + circle(radius * easeOut(t) + 14, 0, 4, "#FFF6C8"),
      ),
    ),
  );
/**
 * A function, unlike crow below, because burst takes something it can call for its pieces.
 */
const crowFeather = () => path("M-10 10C-10 -4 0 -14 12 -13C13 -2 4 8 -10 10Z", "#4A5A8E", 2.2);
const crow = path("M-26 -4C-18 -20 -6 -14 0 -2C6 -14 18 -20 26 -4C16 -8 8 -2 0 10C-8 -2 -16 -8 -26 -4Z", "#34406A", 2.5) + circle(0, 0, 2, "#FFE36A");
/**
 * Three kinds of scrap, picked by the remainder of i, so an index past 2 starts over.
 */
const peel = i =>
  [
    path("M-10 0C-10 -12 10 -12 10 0C10 8 2 10 0 16C-2 10 -10 8 -10 0Z", "#E8D0F0", 2.5) + stroke("M-3 -9L-6 -18M3 -9L6 -18", "#6CB040", 4),
    path("M-12 -4L12 -6L0 16Z", "#F09A3C", 2.5),
    path("M0 -11C9 -5 9 6 0 12C-9 6 -9 -5 0 -11Z", "#7CCB4C", 2.2),
  ][i % 3];
/**
 * Ten arcs make a scalloped rim, flattened to lie on the ground. Neighbouring corners are about
 * 0.62 of the radius apart, so the arc radius of 0.5 is enough to span them; below about 0.31 it
 * could not.
 */
const pool = (radius, fill, rim, t) =>
  group(
    "scale(1 .6)",
    path(
      repeat(10, i => {
        // Corner k, whose distance swells by 3% either way: 135.8 to 144.2 for radius 140. The
        // step of 0.3 matters: corner 10 is then three whole swings and one full turn from corner
        // 0, so the outline closes without a jump. Keep ten times the step a whole number.
        const at = k => {
            const a = (k * Math.PI) / 5,
              r = radius * (1 + 0.03 * wave(t + k * 0.3));
            return [Math.cos(a) * r, Math.sin(a) * r];
          },
          [x, y] = at(i),
          [toX, toY] = at(i + 1);
        // Only the first piece moves the pen. Each later arc carries on from the end of the one
        // before, which is the same corner.
        return `${i ? "" : `M${num(x)} ${num(y)}`}A${num(radius * 0.5)} ${num(radius * 0.5)} 0 0 1 ${num(toX)} ${num(toY)}`;
      }) + "Z",
      fill,
      0,
      `stroke="${rim}" stroke-width="6" stroke-linejoin="round"`,
    ),
  );
const sprinkle = i => rod("M-6 0H6", ["#F78CB4", "#A8E08A", "#8FDCF8", "#FFE08A"][i % 4], 5, 2.2);
const zed = () => inked("M-8 -9H8L-8 9H8", "#DCE4FF", 4.5);
const moon = path("M8 -26A27 27 0 1 0 26 10A22 22 0 0 1 8 -26Z", "#FFE58A", 3.5) + stroke("M-16 2Q-12 6 -8 2", ink, 2.5);
const pillow = path("M-34 -20Q0 -12 34 -20Q28 0 34 20Q0 12 -34 20Q-28 0 -34 -20Z", "#FFF6E2", 3.5) + stroke("M-14 -14V14M0 -14V14M14 -14V14", "#6A78C8", 4);
const page = () => path("M-9 -12H9V12H-9Z", "#FFF3DC", 2.2) + stroke("M-5 -6H5M-5 0H5M-5 6H1", "#A83C4A", 1.8);
/**
 * As t goes from 0 to 1 the long hand makes two turns and the short one a quarter turn. Sizes are
 * taken off the radius: at 30 the marks run from 22 to 17 and the long hand reaches 18. A radius
 * of 12 or less would leave no long hand pointing up.
 */
const dial = (t, radius) =>
  circle(0, 0, radius, "#FFF3DC", 4) +
  `<circle r="${radius - 4}" fill="none" stroke="#EDB43C" stroke-width="5"/>` +
  repeat(4, i => group(`rotate(${i * 90})`, stroke(`M0 ${8 - radius}v5`, ink, 3))) +
  group(`rotate(${num(t * 720)})`, stroke(`M0 0V${12 - radius}`, ink, 3.5)) +
  group(`rotate(${num(t * 90)})`, stroke(`M0 0V${num(-radius * 0.45)}`, ink, 4.5));
/**
 * Four bars through the middle, 45 degrees apart, give eight teeth; the disc then covers where
 * they cross.
 */
const cog = () => repeat(4, i => group(`rotate(${i * 45})`, path("M-3 -12H3V12H-3Z", "#EDB43C", 2))) + circle(0, 0, 8, "#EDB43C") + circle(0, 0, 3, ink);

clip(
  "Fx_Suds_Soak",
  16,
  t =>
    groundRing(t, 150, "#BDEBFF", 10) +
    scattered(101, 9, ({ turn, far, size, delay }) => {
      // Each bubble has its own clock. A delay of 0.5 runs from 0.2 to 1.1, past the end of the
      // clip, so that bubble has not yet popped when the clip stops.
      const own = during(t, delay * 0.4, 0.75 + delay * 0.7);
      // It reaches full size in the first quarter of its own time, and drops to size 0 at the end,
      // which is the pop.
      return placed(
        Math.cos(turn) * 120 * far,
        Math.sin(turn) * 55 * far - 30 - 110 * easeOut(own),
        own < 1 ? size * 2.6 * Math.min(1, own * 4) : 0,
        0,
        soap(),
      );
    }),
  wide,
);
// The first ring has late 0, which counts as false and so gets the blue; the white one follows
// 0.18 later. The pail tips from -20 to 90 degrees. Its drops start 150 above the ground and have
// a fall of 150 to match.
clip(
  "Fx_Suds_Rinse",
  13,
  t =>
    [0, 0.18].map(late => groundRing(during(t, late, 1), 200, late ? "#FFFFFF" : "#5AC4F0", 18)).join("") +
    placed(
      0,
      -190,
      1.5 * shown(t),
      -20 + 110 * easeOut(t),
      path("M-22 -18H22L16 20H-16Z", "#A9B8C8", 3.5) + ellipse(0, -18, 22, 6, "#5AC4F0", 3) + stroke("M-19 0H19", "#77869A", 3),
    ) +
    group(
      "translate(0 -150)",
      burst(t, 102, 14, 170, () => bits.drop(), { fall: 150, flat: 0.35, grow: 1.5, from: 0.15 }),
    ),
  wide,
);
clip(
  "Fx_Pocket_Yours",
  11,
  t => pop(t, 64, violet) + placed(-30 * t, -100 * easeOut(t), 1.5 * shown(t), -25 * t, purse) + burst(t, 103, 7, 96, bits.coin, { fall: 70, grow: 1.2 }),
  slow,
);
// The inner scale mirrors the sock so that both toes lead outwards. The streaks stay outside
// placed, so they lengthen from near the middle while the socks fly ahead of them.
clip(
  "Fx_Pocket_NotMe",
  12,
  t =>
    puffs(t, 104, 9, 70, "#E4D0F0", "#A888C0") +
    [-1, 1]
      .map(side =>
        faded(
          swell(t, 0.1, 0.5),
          placed(side * 100 * easeOut(t), -10, 2.1, side * 16, group(`scale(${side} 1)`, sock)) +
            stroke(`M${side * 20} -20h${num(side * 40 * t)}M${side * 20} 6h${num(side * 50 * t)}`, "#fff", 5),
        ),
      )
      .join(""),
  slow,
);
clip(
  "Fx_Molar_OpenWide",
  13,
  t => {
    // The pull starts at 0.35, just when the jaws finish their turn. The tooth has size 0 until
    // then and is full size after a third of the pull.
    const pull = easeOut(during(t, 0.35, 0.7));
    return (
      pop(during(t, 0.3, 0.9), 70, pink) +
      placed(0, 10 - 60 * pull, 1.1 * swell(t, 0.1, 0.85), 0, placed(0, 14, 1.2 * Math.min(1, pull * 3), 0, tooth) + jaws(24 * (1 - during(t, 0.1, 0.35))))
    );
  },
  { ...slow, area: [-130, -220, 260, 330] },
);
clip(
  "Fx_Molar_Pinch",
  12,
  t =>
    groundRing(t, 160, "#9FE8D0", 13) +
    placed(0, -170, 1.5 * shown(t), 0, tooth) +
    group(
      "translate(0 -30)",
      burst(t, 105, 9, 170, i => (i % 3 ? group("scale(.6)", tooth) : bits.star()), { flat: 0.5, fall: 10, grow: 1.3 }),
    ),
  wide,
);
// The blossoms start at 0.25, 0.35 and 0.42, the largest together with the ground ring. Each is
// left out before its start, as blossom is not blank at 0.
clip(
  "Fx_Fizzle_ItMight",
  15,
  t =>
    placed(0, -110, 2 * swell(during(t, 0, 0.35), 0.3, 0.9), wave(t * 4) * 10, inked("M-10 -10C-10 -26 14 -24 10 -8C8 -2 0 -2 0 6M0 18v.1", "#FFE58A", 6)) +
    [
      [0, -90, "#FF7A3C", 110, 0.25],
      [-100, -40, "#5AC4F0", 62, 0.35],
      [96, -150, "#F78CB4", 66, 0.42],
    ]
      .map(([x, y, colour, radius, from]) => (t < from ? "" : group(`translate(${x} ${y})`, blossom(during(t, from, 1), colour, radius))))
      .join("") +
    groundRing(during(t, 0.25, 1), 190, "#FFB52E", 12),
  wide,
);
clip(
  "Fx_Fizzle_Finale",
  14,
  t =>
    [-1, 0, 1]
      .map((side, i) => {
        // The rockets leave 0.08 apart and climb for 0.35 each; the last flies from 0.16 to 0.51.
        // The middle one has side 0, which counts as false, and so goes higher.
        const up = during(t, i * 0.08, 0.35 + i * 0.08),
          x = side * 95,
          y = side ? -190 : -240;
        // While climbing, a rocket is a streak over the last 40% of its way. Its blossom starts at
        // the moment up reaches 1, so the two times must be changed together.
        return up < 1
          ? stroke(`M${num(x * up * 0.6)} ${num(y * up * 0.6 - 30)}L${num(x * up)} ${num(y * up - 30)}`, "#FFE58A", 6)
          : group(`translate(${x} ${y})`, blossom(during(t, 0.35 + i * 0.08, 1), ["#F2604F", "#FFD23E", "#7BE05A"][i], 56));
      })
      .join("") + puffs(t, 106, 7, 64, "#E0D8E0", "#9A90A8", 0.3),
  wide,
);
// The peelings do not depend on t and lie still; the pool's wave returns to its start, so the loop
// has no seam there.
clip(
  "Fx_Mulch_Compost",
  10,
  t =>
    pool(140, "#6B5A2A90", "#8FD04A", t) +
    scattered(107, 7, ({ turn, far }, i) => placed(Math.cos(turn) * 110 * far, Math.sin(turn) * 62 * far, 1.3, turn * 90, peel(i))) +
    rising(t, 108, 7, 110, 110, i => (i % 2 ? bits.bubble() : stroke("M0 12C-9 4 9 -4 0 -12", "#C8F06A", 4)), { loop: true, grow: 1.3 }),
  lasting,
);
// Four radians is about 230 degrees of circling, while easeOut widens the path from the middle.
// The upright scale swings between 0.5 and 1.1 four times, as wingbeats.
clip(
  "Fx_Mulch_Flatmates",
  13,
  t =>
    scattered(109, 6, ({ turn }) =>
      placed(
        Math.cos(turn + t * 4) * 130 * easeOut(t),
        -70 + Math.sin(turn + t * 4) * 50 * easeOut(t) - 90 * t,
        1.3 * swell(t, 0.15, 0.75),
        0,
        group(`scale(1 ${num(0.8 + 0.3 * wave(t * 4))})`, crow),
      ),
    ) + group("translate(0 -80)", burst(t, 110, 9, 110, crowFeather, { fall: 60, grow: 1.3 })),
  wide,
);
// A tilt of 168 turns the cone almost upside down. It drops 40 by 0.3, and the ice starts at 0.25,
// just before it stops.
clip(
  "Fx_Sorbet_BrainFreeze",
  12,
  t =>
    placed(
      0,
      -50 + 40 * easeIn(during(t, 0, 0.3)),
      1.7 * shown(t),
      168,
      path("M-15 0L0 44L15 0Z", "#E3B06C", 3) +
        stroke("M-9 8L6 22M9 8L-6 22", "#B8763A", 2) +
        path("M-19 2C-26 -26 26 -26 19 2Q12 8 7 2Q0 9 -7 2Q-13 8 -19 2Z", "#BFEEFF", 3),
    ) +
    pop(during(t, 0.25, 1), 70, blue) +
    burst(t, 111, 9, 110, bits.ice, { from: 0.25, fall: 50, grow: 1.4 }),
  slow,
);
clip("Fx_Sorbet_Sprinkles", 11, t => ring(t, 80, "#F7B8CC", 10) + burst(t, 112, 22, 150, sprinkle, { fall: 40, grow: 1.6 }), slow);
clip(
  "Fx_Doze_FiveMore",
  16,
  t =>
    faded(swell(t, 0.2, 0.7) * 0.7, ellipse(0, -64, 78, 92, "#3A448C90") + ellipse(0, 0, 84, 34, "#6A78C8")) +
    placed(-46, -180, 1.4 * shown(t), -10, moon) +
    repeat(3, i => {
      // Each letter lives for 0.6, and the last one runs from 0.36 to 0.96, so all three are done
      // before the clip ends.
      const own = during(t, i * 0.18, 0.6 + i * 0.18);
      // The sine gives size 0 at both ends, and the power of 0.4 makes it grow quickly: at own 0.1
      // it is already about 0.63. own must stay within 0 and 1, since a negative sine to this
      // power is NaN.
      return placed(24 + own * 60, -120 - own * 90, (1 + own * 1.4) * Math.sin(own * Math.PI) ** 0.4, -12, zed());
    }),
  { ...ground, fps: 10 },
);
// Nine radians of circling is about 516 degrees, close to the pillow's own 500, so it keeps nearly
// the same side to the middle.
clip(
  "Fx_Doze_TurnsOver",
  13,
  t =>
    group(
      "translate(0 -40)",
      sweepAll(t, 170, ["#6A78C8", "#DCE4FF"]) +
        placed(Math.cos(t * 9) * 140, Math.sin(t * 9) * 70, 1.4 * swell(t, 0.1, 0.8), t * 500, pillow) +
        burst(t, 113, 12, 180, bits.feather, { flat: 0.6, grow: 1.5 }),
    ),
  wide,
);
clip(
  "Fx_Hush_Shh",
  14,
  t =>
    [0, 0.15, 0.3].map(late => groundRing(during(t, late, 1), 205, late === 0.15 ? "#FFF3DC" : "#B8485C", 12)).join("") +
    placed(
      0,
      -200,
      1.4 * shown(t),
      0,
      path("M-40 -26H40Q50 -26 50 -16V16Q50 26 40 26H10L0 40L-8 26H-40Q-50 26 -50 16V-16Q-50 -26 -40 -26Z", "#FFF3DC", 3.5) +
        stroke("M-20 -8C-34 -14 -38 0 -28 2C-18 4 -20 18 -35 12M-8 -17V14M-8 2C-2 -8 8 -6 8 2V14M20 -17V14M20 2C26 -8 36 -6 36 2V14", "#A83C4A", 5),
    ),
  wide,
);
clip(
  "Fx_Hush_Overdue",
  12,
  t => {
    // The stamp comes down by 0.25, rests until 0.45, and lifts to 0.2 of the way: its height goes
    // from -110 to -10 and back to -90. The mark and the pages wait for the same 0.25, and the
    // mark is drawn first so that the stamp covers it as it appears.
    const down = easeIn(during(t, 0, 0.25)) - easeOut(during(t, 0.45, 0.9)) * 0.8;
    return (
      faded(
        t > 0.25 ? 1 - during(t, 0.8, 1) : 0,
        placed(
          0,
          8,
          1,
          -12,
          `<rect x="-46" y="-26" width="92" height="52" rx="8" fill="#FFF3DCB0" stroke="#C9362E" stroke-width="6"/>` +
            stroke("M-28 -8H28M-28 9H10", "#C9362E", 7),
        ),
      ) +
      placed(
        0,
        -110 + 100 * down,
        1.3 * swell(t, 0.08, 0.75),
        0,
        path("M-7 -16V-38H7V-16Z", "#B8763A", 3) +
          circle(0, -44, 13, "#A83C4A", 3) +
          path("M-34 -18H34V2H-34Z", "#E3B06C", 3.5) +
          path("M-32 2H32V9H-32Z", "#C9362E", 3),
      ) +
      burst(t, 114, 6, 100, page, { from: 0.25, fall: 40, grow: 1.2 })
    );
  },
  { ...slow, area: [-140, -210, 280, 340] },
);
clip(
  "Fx_Chalk_GoldStar",
  14,
  t =>
    ring(during(t, 0.2, 1), 80, "#FFE58A", 9) +
    placed(0, -100, 4 * shown(t), 200 * (1 - easeOut(Math.min(1, t * 3))), bits.star()) +
    rising(t, 115, 8, 54, 130, i => (i % 2 ? bits.spark("#FFF6C8") : inked("M-7 0L-2 6L8 -7", "#7BE05A", 4)), { base: 60, grow: 1.2 }),
  { fps: 12 },
);
// The cross is drawn in two strokes, from 0.1 to 0.3 and from 0.3 to 0.5. The second is left out
// until its turn, when it would have no length.
clip(
  "Fx_Chalk_Corner",
  12,
  t =>
    puffs(t, 116, 9, 110, "#FFFFFF", "#D0D8E0", 0.5) +
    placed(
      0,
      -40,
      1.5 * shown(t),
      -6,
      path("M-40 -30H40V30H-40Z", "#B8763A", 3.5) +
        path("M-33 -23H33V23H-33Z", "#38564E") +
        stroke(`M-15 -14L${num(-15 + 30 * during(t, 0.1, 0.3))} ${num(-14 + 28 * during(t, 0.1, 0.3))}`, "#fff", 6) +
        (t > 0.3 ? stroke(`M15 -14L${num(15 - 30 * during(t, 0.3, 0.5))} ${num(-14 + 28 * during(t, 0.3, 0.5))}`, "#fff", 6) : ""),
    ),
  slow,
);
// The lock rattles by up to 8 degrees until 0.35. Then the shackle swings about its left foot
// while the pop and the cogs start, so the 0.35 is shared by four places.
clip(
  "Fx_Fob_OpenUp",
  13,
  t =>
    pop(during(t, 0.35, 1), 84, cream) +
    placed(
      0,
      -24,
      1.7 * shown(t),
      t < 0.35 ? wave(t * 6) * 8 : 0,
      group(`rotate(${num(-50 * easeOut(during(t, 0.35, 0.55)))} -13 -8)`, inked("M-13 -6V-20A13 13 0 0 1 13 -20V-8", "#B8C8D4", 6)) +
        path("M-22 -8H22V24H-22Z", "#EDB43C", 3.5) +
        circle(0, 4, 5, ink) +
        stroke("M0 5V16", ink, 4.5),
    ) +
    burst(t, 117, 6, 110, cog, { from: 0.35, fall: 60 }),
  slow,
);
clip(
  "Fx_Fob_WrongDoor",
  13,
  t => {
    // The x of the door's free edge, measured from its hinge at -32. It goes from 64, which fills
    // the frame, through 0 to about -55, where the door stands open on the other side.
    const swing = Math.cos(easeOut(during(t, 0.1, 0.5)) * 2.6) * 64;
    return (
      placed(
        0,
        0,
        1.3 * swell(t, 0.1, 0.8),
        0,
        path("M-38 0V-104Q0 -132 38 -104V0Z", "#77869A", 4) +
          path("M-32 0V-100Q0 -122 32 -100V0Z", "#FFF0B4") +
          path(`M-32 0V-100L${num(swing - 32)} -108V8Z`, "#B8763A", 3.5) +
          circle(swing * 0.8 - 32, -48, 4.5, "#EDB43C", 2),
      ) + group("translate(0 -60)", pop(during(t, 0.3, 1), 90, orange, 11))
    );
  },
  wide,
);
// The streaks shrink from behind: start and length add up to a fixed right end, at 120 or 140.
clip(
  "Fx_Brisk_Gallop",
  13,
  t =>
    puffs(t, 118, 9, 110, "#E4F8C0", "#A8C878", 0.3) +
    placed(
      30,
      -150,
      1.4 * shown(t),
      12 + wave(t * 2) * 10,
      rod("M0 50V-30", "#B8763A", 4, 2.5) +
        path("M0 -30H48V6H0Z", "#fff", 3) +
        repeat(6, i => path(`M${(i % 2) * 12 + Math.floor(i / 3) * 24} ${-30 + (i % 3) * 12}h12v12h-12Z`, ink)),
    ) +
    faded(
      swell(t, 0.1, 0.6),
      repeat(4, i => stroke(`M${num(50 + t * 70 + (i % 2) * 20)} ${-20 - i * 24}h${num(70 * (1 - t))}`, i % 2 ? "#fff" : "#E0504A", 7)),
    ),
  wide,
);
// Each half circle has half the width of its step, so the curve winds outwards through -28, 40,
// -72 and 96. The sparks make half a swing per loop; without Math.abs their size would change sign
// at the seam.
clip(
  "Fx_Brisk_Trail",
  10,
  t =>
    pool(140, "#8FE8D080", "#E4FFF4", t) +
    group("scale(1 .6)", stroke("M0 0A14 14 0 0 1 -28 0A34 34 0 0 1 40 0A56 56 0 0 1 -72 0A84 84 0 0 1 96 0", "#ffffffa0", 9)) +
    scattered(119, 6, ({ turn, far, delay }) =>
      placed(Math.cos(turn) * 120 * far, Math.sin(turn) * 70 * far, 1.2 * Math.abs(wave(t / 2 + delay * 3)), 0, bits.spark()),
    ),
  lasting,
);
clip("Fx_Tock_Ahead", 13, t => placed(0, -96, 1.2 * shown(t), 0, dial(t, 30)) + orbit(t, 4, 56, 18, 20 - 60 * t, cog, 1.2 * swell(t, 0.15, 0.7)), slow);
// The slice and the hand share easeOut(t), and 1.57 radians matches 90 degrees, so the hand stays
// on the slice's edge. Every third mark is longer, at the quarters.
clip(
  "Fx_Tock_Quarter",
  15,
  t =>
    faded(
      swell(t, 0.15, 0.7),
      group(
        `scale(${num(0.7 + 0.3 * easeOut(Math.min(1, t * 3)))}) scale(1 .6)`,
        `<circle r="200" fill="#BDEBFF40" stroke="#EDB43C" stroke-width="9"/>` +
          path(`M0 0V-196A196 196 0 0 1 ${num(Math.sin(easeOut(t) * 1.57) * 196)} ${num(-Math.cos(easeOut(t) * 1.57) * 196)}Z`, "#8FDCF8B0") +
          repeat(12, i => group(`rotate(${i * 30})`, stroke(`M0 -186v${i % 3 ? 14 : 30}`, "#FFF3DC", 9))) +
          group(`rotate(${num(easeOut(t) * 90)})`, inked("M0 0V-170", "#FFF3DC", 9)),
      ),
    ) + rising(t, 120, 8, 170, 120, bits.ice, { grow: 1.3 }),
  wide,
);

/**
 * Nothing is awaited here, but the exports are async like those of the neighbouring sprite
 * modules, so a caller can await them all alike.
 */
export const sprites = async () => frames();
export const clips = async () => listed();
