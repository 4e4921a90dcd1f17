// What waits to be found in the grounds, each before and after its visit; rare things to gather; and the key cutter's bench.
import { at, box, circle, ellipse, group, ink, path, repeat, rod, stroke, turned } from "../shapes.mjs";

const [brass, paper, wood] = ["#EDB43C", "#FFF8E6", "#C98D4E"];
/**
 * Painted first under the secrets and the bench, so that whatever stands on it covers its middle.
 */
const shade = ellipse(4, 4, 62, 20, "#1A332640");
const coin = (x, y) => ellipse(x, y, 11, 6, brass, 2.5);
const puff = (x, y, r) => circle(x, y, r, "#FFFFFFC0");
/**
 * The pieces are drawn round 0,0 and then moved and tilted together, so x and y give the middle of
 * the letter.
 */
const letter = (x, y, lean) => turned(x, y, lean, box(-24, -16, 48, 32, paper, 3, 3), stroke("M-14 -4H14", "#A8865A", 3), ellipse(0, 6, 13, 4, "#6A7CC0A0"));
/**
 * A flat pool with a pale rim. For rx 58 the outer ellipse is 58 by 24.36 and the inner 53 by
 * 20.36. An rx under about 9.6 would give the inner one a negative height.
 */
const pool = (rx, colour = "#7FE0EE") => ellipse(0, 0, rx, rx * 0.42, "#FFFFFF") + ellipse(0, 0, rx - 5, rx * 0.42 - 4, colour);

/**
 * While the board is down a coin peeps out beside a curled edge; once lifted, the flap stands up
 * over a dark hole.
 */
const corner = lifted =>
  path("M-66 0L0 -30L66 0L0 30Z", "#9A6A42", 4) +
  stroke("M-40 0L4 -20M-24 8L20 -12M-8 16L36 -4", "#7A4E30", 4) +
  (lifted
    ? path("M-34 15L0 30L34 15Z", "#4A3020") + path("M-34 15L0 -46L34 15Z", "#C9A268", 4)
    : coin(14, 26) + path("M-20 20Q0 2 26 18Q10 14 2 26Z", "#C9A268", 3));
/**
 * The letter is painted before the pocket when it is still inside, so the cloth hides its lower
 * part, and after it when it lies on the ground in front.
 */
const pocket = full =>
  (full ? letter(4, -74, -12) : "") +
  path("M-50 -66H50V-14Q50 10 0 14Q-50 10 -50 -14Z", "#4A5FA8", 4) +
  stroke("M-40 -54V-16Q-40 2 0 5Q40 2 40 -16V-54", "#C9D4F4", 2.5, 'stroke-dasharray="7 5"') +
  circle(0, -48, 9, brass, 3) +
  (full ? "" : letter(50, 4, 14));
/**
 * Before it is blown a brass ball sits at the mouth with two puffs above it; afterwards the mouth
 * is an open dark ellipse.
 */
const whistle = blown =>
  pool(58) +
  path("M-20 0C-22 -40 -6 -62 22 -76L38 -54C18 -44 16 -26 20 0Q0 8 -20 0Z", "#D8604A", 4) +
  (blown ? turned(30, -65, 54, ellipse(0, 0, 14, 6, "#6E2A34", 3)) : circle(34, -68, 14, brass, 3.5) + puff(52, -94, 10) + puff(40, -114, 14));
/**
 * The handle comes before the body, which hides its ends. A full bucket also gets a pool beneath
 * it and blue water in place of the dark inside.
 */
const bucket = full =>
  (full ? pool(62) : "") +
  stroke("M-32 -56C-32 -104 32 -104 32 -56", ink, 4) +
  path("M-34 -56L-26 0Q0 12 26 0L34 -56Z", "#B4C0D0", 4) +
  stroke("M-30 -26Q0 -14 30 -26", "#7F8AA4", 3) +
  ellipse(0, -56, 34, 12, full ? "#6FD4F4" : "#5A6078", 4);
/**
 * A figure upside down, with its head at y 14 below the body, pressed to 0.6 of its height so that
 * it lies flat on the water.
 */
const guest = (x, colour) => group(`translate(${x} -2) scale(1 .6)`, circle(0, 14, 8, colour), box(-8, -18, 16, 24, colour, 0, 6));
/**
 * Three pale figures are there in both states; the crowded one adds a fourth, darker, at 38.
 */
const reflection = crowded =>
  ellipse(0, 0, 76, 34, "#A3AFC6", 4) + pool(68, "#C6E4F6") + [-36, -12, 12].map(x => guest(x, "#7FA8CC")).join("") + (crowded ? guest(38, "#2A3470") : "");
const stub = lit =>
  path("M-40 0V-84Q0 -104 40 -84V0Q0 18 -40 0Z", "#FFF3DC", 4) +
  path("M18 -92L40 -84V0L18 7Z", "#E2C8A8") +
  path("M-44 -84Q0 -108 44 -84C44 -62 32 -62 28 -76C18 -76 18 -58 8 -60C0 -62 0 -78 -12 -76C-22 -60 -44 -60 -44 -84Z", "#FFFBF0", 3.5) +
  stroke("M0 -94V-110", ink, 4) +
  path("M-20 -14V-38A16 16 0 0 1 12 -38V-14Z", lit ? "#FFD95E" : "#6B4A5E", 3.5) +
  (lit ? circle(-8, -34, 6, "#8A5A34") + path("M-16 -16V-26H8L4 -16Z", "#8A5A34") : box(22, -4, 34, 12, "#C9374A", 3, 2));
const patch = asleep =>
  path(asleep ? "M-70 6C-60 -64 50 -70 70 6Q0 32 -70 6Z" : "M-70 6Q0 -34 70 6Q0 32 -70 6Z", "#F0A8B4", 4) +
  repeat(5, i => circle(-40 + i * 20, (asleep ? -14 : 4) - (i % 2) * 8, 4, paper)) +
  (asleep ? rod("M30 -74h14l-14 14h14M54 -104h20l-20 20h20", "#FFFFFF", 3.5, 2) : ellipse(-46, -10, 20, 10, paper, 3));
/**
 * Nine marks climb by 9 from y -14 to -86, with every third one long. The red line of the signed
 * state is at -116, well above them; unsigned, a red stick leans at the foot instead.
 */
const heights = signed =>
  box(-22, -150, 44, 156, "#E6DCCB", 4, 3) +
  box(8, -148, 12, 152, "#C2B4A4") +
  repeat(9, i => stroke(`M-18 ${-14 - i * 9}h${i % 3 ? 12 : 22}`, "#5B3B26", 2.5)) +
  (signed ? stroke("M-18 -116H16", "#E0504A", 5) : rod("M30 4L48 -34", "#E0504A", 6));

/**
 * Each function is called with true while the secret waits and false once it is found. The keys
 * become part of the sprite names, so renaming one renames two sprites.
 */
const secrets = {
  // The argument is the waiting flag, whatever it is called here. A waiting corner is not yet
  // lifted, so the flag is turned round; the same holds for the whistle, the bucket and the
  // heights.
  corner: lifted => corner(!lifted),
  pocket,
  whistle: blown => whistle(!blown),
  bucket: full => bucket(!full),
  reflection,
  stub,
  patch,
  heights: signed => heights(!signed),
};

const key = (x, y, colour) => rod(`M${x} ${y + 6}v22h6m-6 -7h5`, colour, 3, 2) + circle(x, y, 6, colour, 2.5);
/**
 * Keys hang five to a row, 20 apart, with rows 38 apart. Ten fill the board: a third row would
 * start at y -58, below its lower edge at -62.
 */
const bench = keys =>
  shade +
  rod("M-56 0V-150M56 0V-150", wood, 7) +
  box(-56, -146, 112, 84, "#8A5A38", 4) +
  repeat(keys, i => key(-40 + (i % 5) * 20, -134 + Math.floor(i / 5) * 38, i % 3 ? brass : "#D6DFE9")) +
  path("M-74 -146L-56 -176H56L74 -146Z", "#3F8F8A", 4) +
  box(-68, -50, 136, 16, "#E3B06C", 4, 3) +
  circle(-30, -22, 24, "#A9A6BC", 4) +
  rod("M-30 -22L-8 -10", "#5B4A44", 4, 2) +
  box(22, -34, 30, 34, "#636B7E", 3.5, 3);

const plate = ellipse(0, -2, 44, 17, paper, 3.5) + ellipse(0, -2, 30, 10, "#DCE4F0");
/**
 * Two sprites come from each secret, such as secret-corner and secret-corner-found, both enlarged
 * by 1.15 over the shadow. The bench appears three times, with 3, 6 and 10 keys, as key-cutter-1
 * to key-cutter-3.
 */
const things = {
  ...Object.fromEntries(
    Object.entries(secrets).flatMap(([name, draw]) =>
      [true, false].map(waits => [`secret-${name}${waits ? "" : "-found"}`, at(0, 0, 1.15, shade + draw(waits))]),
    ),
  ),
  ...Object.fromEntries([3, 6, 10].map((keys, i) => [`key-cutter-${i + 1}`, bench(keys)])),
  thicket:
    [-22, 20, 0].map((x, i) => circle(x, -24 - (i >> 1) * 20, 27, ["#3F7A44", "#356A40", "#4C8C48"][i], 3.5)).join("") +
    rod("M-40 -10C-20 -70 30 -70 40 -14", "#8A5A38", 3, 2) +
    repeat(6, i => circle(-28 + i * 11, -22 - ((i * 19) % 34), 4.5, "#7A3A8A", 2)),
  "plate-empty": plate,
  "plate-of-tips": plate + repeat(7, i => coin(-18 + (i % 3) * 18, -4 - Math.floor(i / 3) * 8 - (i % 2) * 3)),
  "plate-of-roast": plate + rod("M16 -24L40 -42", paper, 7) + ellipse(-4, -20, 29, 20, "#B5602E", 3.5) + stroke("M-22 -24Q-14 -34 0 -33", "#F0A868", 4),
};

/**
 * One box serves all of these, from -110 to 110 across and from -200 to 50 down, so a new drawing
 * has to fit inside it or the box must grow.
 */
export const sprites = async () => Object.entries(things).map(([name, svg]) => ({ name, svg, box: [-110, -200, 220, 250], ppu: 103 }));
