// The great blows of the bosses, and the signs over their heads that announce them.
import { bits, burst, during, easeIn, easeOut, faded, groundRing, placed, pop, rising, scattered, swell } from "../animation.mjs";
import { circle, ellipse, group, ink, num, path, repeat, rod, stroke } from "../shapes.mjs";
import { clipBook, cream, dark, green, orange, puffs } from "../spells.mjs";

/**
 * The clip calls below run while the module loads, and the two exports at the end take no
 * arguments, so a blow has to be entered at the top level to be among what they hand out.
 */
const { clip, clips: listed, frames } = clipBook();
const huge = { area: [-360, -340, 720, 560], ppu: 30, fps: 14 };
/** Along x, from the middle of the lane that it hits. */
const lane = { area: [-300, -130, 600, 260], ppu: 36, fps: 14 };
/**
 * One full swing for t from 0 to 1, ending where it began, so that looping signs close without a
 * jump.
 */
const wave = t => Math.sin(t * Math.PI * 2);

/** A trembling red sign; what is in it says which blow comes. */
function warning(name, motif) {
  // Twenty-four corners 15 degrees apart, in turn 57 and 46 from the centre, make a star with
  // twelve points. It does not depend on t, so it is built once for all frames.
  const rim =
    repeat(24, i => `${i ? "L" : "M"}${num(Math.sin((i * Math.PI) / 12) * (i % 2 ? 46 : 57))} ${num(Math.cos((i * Math.PI) / 12) * (i % 2 ? 46 : 57))}`) + "Z";
  // The tilt runs a quarter swing ahead of the size, so one is at its height when the other passes
  // zero. The motif is drawn about its own origin on a disc of radius 38 and has to fit in there.
  clip(
    `Fx_${name}`,
    6,
    t =>
      placed(
        0,
        -78,
        1 + wave(t) * 0.07,
        wave(t + 0.25) * 4,
        path(rim, "#F0524A", 4.5) +
          circle(0, 0, 38, "#FFF3DC", 3) +
          motif(t) +
          placed(48, -40, 1.1, 16, path("M-7 -22H7L4 6H-4Z", "#FFD23E", 3) + circle(0, 16, 5.5, "#FFD23E", 3)),
      ),
    { loop: true, fps: 14, area: [-90, -170, 180, 170], ppu: 72 },
  );
}

const keyhole = colour => path("M0 -28A15 15 0 0 1 9 -1L16 27H-16L-9 -1A15 15 0 0 1 0 -28Z", colour, 3.5);
/**
 * The ring's rim begins at -289. Drawn at .85, with the opening scale of 1.25 and the shift of 10,
 * that end reaches -297, just inside the lane's -300.
 */
const key =
  rod("M-250 0H150", "#EDB43C", 22, 5) +
  `<circle cx="-240" r="46" fill="#FFE08A" stroke="${ink}" stroke-width="6"/>` +
  circle(-240, 0, 22, "#A97A24", 5) +
  path("M150 -11H250V56H222V30H196V56H150Z", "#EDB43C", 5);
const rock = i => path("M-10 -4L6 -9L11 3L0 9L-10 5Z", ["#B99A80", "#8F7A70", "#7CCB4C"][i % 3], 2.5);
/**
 * A crack is drawn 100 long and scaled to the radius, 2.56 times for 256; it is full grown after a
 * third of the time. The turn is in radians, hence the 57.3. The outer scale lays the star flat on
 * the ground.
 */
const cracks = (t, radius, colour) =>
  faded(
    swell(t, 0.1, 0.6),
    group(
      "scale(1 .6)",
      scattered(201, 9, ({ turn, side }) =>
        group(
          `rotate(${num(turn * 57.3)}) scale(${num((easeOut(Math.min(1, t * 3)) * radius) / 100)})`,
          [
            [ink, 5],
            [colour, 2.2],
          ]
            .map(([paint, width]) => stroke(`M14 0L38 ${num(side * 9)}L56 ${num(-side * 7)}L78 ${num(side * 8)}L100 0`, paint, width))
            .join(""),
        ),
      ),
    ),
  );
/**
 * Side mirrors one blade into the other, and each turns by open degrees its own way, so 16 sets
 * them 32 apart. Both callers keep open above zero; the least is 16 - 15 = 1.
 */
const blades = open =>
  [-1, 1]
    .map(side =>
      group(
        `rotate(${num(side * open)})`,
        path(`M-8 ${side * 4}L34 0L-4 ${-side * 6}Z`, "#D6DFE9", 2.5) +
          `<circle cx="-18" cy="${side * 3}" r="8" fill="none" stroke="#E0504A" stroke-width="5"/>`,
      ),
    )
    .join("");
/**
 * The blue strokes all come before the pale ones; otherwise the blue edge of a later arm would cut
 * through the pale star.
 */
const flake = () =>
  repeat(3, i => group(`rotate(${i * 60})`, stroke("M0 -11V11", "#3C8BC0", 6))) + repeat(3, i => group(`rotate(${i * 60})`, stroke("M0 -11V11", "#E8FAFF", 3)));
const sheet = path("M-22 24C-26 -34 26 -34 22 24L13 17L5 25L-4 17L-12 25Z", "#FFFBF0", 3.5) + ellipse(-8, -2, 3.5, 5.5, ink) + ellipse(8, -2, 3.5, 5.5, ink);

warning("Latch_Keyhole", t => keyhole(wave(t) > 0 ? "#FFFFFF" : "#FFD23E"));
warning("Latch_Closing_Warn", t => keyhole(wave(t) > 0 ? "#FFFFFF" : "#8E56D8"));
warning(
  "Threshold_Lid_Warn",
  t => path("M-28 12H28V26H-28Z", "#B99A80", 3) + placed(0, -4 + wave(t) * 3, 1, 0, path("M0 -24L18 -4H7V10H-7V-4H-18Z", "#F09A3C", 3)),
);
warning("Eiderdown_Flop_Warn", t => placed(0, 0, 2.1, wave(t) * 18, bits.feather()));
warning(
  "Brine_Lid_Warn",
  t => path("M-20 0H20V26H-20Z", "#7CB04C", 3) + placed(0, -10, 1, wave(t) * 16, ellipse(0, 0, 25, 7, "#B8763A", 3) + circle(0, -10, 5, "#B8763A", 3)),
);
warning("Shears_Cut_Warn", t => placed(-3, 0, 1, -30, blades(16 + wave(t) * 12)));
// The flake has six arms and looks the same after 60 degrees, so the loop closes.
warning("Draught_Gust_Warn", t => placed(0, 0, 2.4, t * 60, flake()));
warning("Stove_Notch_Warn", t => placed(0, 0, 2.2 + wave(t) * 0.25, 0, bits.flame()));
warning("Somebody_Lump_Warn", t => placed(0, wave(t) * 3, 1.1, 0, sheet));

/**
 * Returns the drawing function, so that both keys share one motion and differ in colour. The key
 * shrinks from 1.25 to 1 in the first fifth, as if it dropped from above. The three clouds start
 * 0.08 apart, the last running from 0.26 to 0.96, inside the clip.
 */
const keyFalls = (colours, light) => t =>
  faded(swell(t, 0.1, 0.4), path("M-256 -64H256V64H-256Z", light)) +
  faded(swell(t, 0.05, 0.65), placed(10, 0, 1 + 0.25 * (1 - during(t, 0, 0.2)), 0, group("scale(.85)", key))) +
  [-170, 0, 170]
    .map((x, i) =>
      group(
        `translate(${x} 0)`,
        pop(during(t, 0.1 + i * 0.08, 0.8 + i * 0.08), 86, colours, 11),
        burst(t, 202 + i, 5, 110, rock, { from: 0.12, fall: 0, grow: 1.6 }),
      ),
    )
    .join("");
clip("Fx_Latch_Key", 11, keyFalls(cream, "#FFF6C8B0"), lane);
clip("Fx_Latch_Closing", 11, keyFalls(dark, "#D3A8FFB0"), lane);
clip(
  "Fx_Threshold_Lid",
  12,
  t =>
    cracks(t, 256, "#FFD23E") +
    groundRing(t, 280, "#FFE58A", 22) +
    puffs(t, 205, 12, 240, "#F0E2C4", "#CDB68C", 0.5) +
    rising(t, 206, 11, 230, 260, rock, { grow: 3, base: 40 }),
  huge,
);
clip(
  "Fx_Eiderdown_Flop",
  13,
  t =>
    groundRing(t, 230, "#F7C8E0", 22) +
    puffs(t, 207, 12, 200, "#FFFFFF", "#E8D0E8", 0.5) +
    group("translate(0 -70)", burst(t, 208, 20, 300, bits.feather, { flat: 0.7, grow: 2.6, fall: 60 })),
  huge,
);
clip(
  "Fx_Brine_Lid",
  12,
  t =>
    groundRing(t, 220, "#8FD04A", 20) +
    group(
      "translate(0 -200)",
      pop(t, 120, green, 11) +
        burst(t, 209, 14, 260, i => (i % 3 ? bits.drop("#8FD04A") : path("M-14 -3C-12 -9 12 -9 14 -3C14 7 -14 7 -14 -3Z", "#5A9A2E", 2.2)), {
          flat: 0.4,
          fall: 200,
          grow: 2.4,
        }),
    ),
  huge,
);
// The slash lies between two curves that flatten as t grows and meet in a line at 1. Meanwhile the
// blades travel from -220 to 220 and snip three times, since the wave is given three times t.
clip(
  "Fx_Shears_Cut",
  10,
  t =>
    faded(
      1 - during(t, 0.55, 1),
      path(`M-260 0Q0 ${num(-46 * (1 - t))} 260 0Q0 ${num(46 * (1 - t))} -260 0Z`, "#F07A8A") +
        path(`M-250 0Q0 ${num(-22 * (1 - t))} 250 0Q0 ${num(22 * (1 - t))} -250 0Z`, "#fff"),
    ) +
    placed(-220 + 440 * easeOut(t), 0, 2.2 * swell(t, 0.1, 0.8), 0, blades(16 + wave(t * 3) * 15)) +
    group(
      "scale(2.2 1)",
      burst(t, 210, 9, 110, () => bits.thread(), { fall: 0 }),
    ),
  lane,
);
clip(
  "Fx_Draught_Gust",
  12,
  t =>
    scattered(211, 7, ({ delay, size }, i) => {
      // Each gust lives in its own time, shifted by its delay. The sine below is zero at both ends
      // of it, so the gust fades in and out while far grows from 60 to 410.
      const own = during(t, delay * 0.6 - 0.08, 0.8 + delay * 0.6),
        far = 60 + 350 * easeOut(own);
      return faded(
        Math.sin(own * Math.PI) * 1.6,
        group(
          `rotate(${(i - 3) * 9.5})`,
          stroke(`M${num(far * 0.35)} 0H${num(far - 20)}c26 0 26 -30 6 -30c-14 0 -14 14 -4 16`, "#E8FAFF", 11 * size),
          placed(far * 0.8, 16, 1.8 * size, own * 200, flake()),
        ),
      );
    }),
  { area: [-20, -280, 480, 560], ppu: 32, fps: 14 },
);
clip(
  "Fx_Stove_Notch",
  21,
  t =>
    [128, 224, 310]
      .map((radius, k) => {
        // Ring k runs from 0.14 + 0.2k to 0.6 + 0.2k: the second starts at 0.34 while the first
        // still burns, and the third ends with the clip at 1.
        const own = during(t, 0.14 + k * 0.2, 0.6 + k * 0.2);
        return own <= 0 || own >= 1
          ? ""
          : faded(1 - own, `<ellipse rx="${radius}" ry="${radius * 0.6}" fill="none" stroke="#FFB52E" stroke-width="16"/>`) +
              scattered(212 + k, 7 + k * 4, ({ turn, size }) =>
                placed(Math.cos(turn) * radius, Math.sin(turn) * radius * 0.6 - 30 * own, 4 * size * Math.sin(own * Math.PI), 0, bits.flame()),
              );
      })
      .join("") + group("translate(0 -110)", pop(during(t, 0, 0.5), 120, orange, 11)),
  huge,
);
clip("Fx_Somebody_Lump", 9, t => group("scale(1.8)", puffs(t, 215, 10, 90, "#FFFBF0", "#E6D5B4", 0.4)), huge);
// The sheet rises from -70 to -180 in front of the dark cloud. Its mouth is added here, because
// the warning uses the same sheet with eyes alone.
clip(
  "Fx_Somebody_Boo",
  11,
  t =>
    group("translate(0 -70)", pop(t, 150, dark, 12)) +
    placed(0, -70 - 110 * easeOut(t), 3.4 * swell(t, 0.12, 0.7), wave(t * 2) * 6, sheet + ellipse(0, 11, 5, 6, ink)),
  huge,
);

export const sprites = async () => frames();
export const clips = async () => listed();
