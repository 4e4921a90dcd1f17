// What heroes are improved with: thread, buttons and old clothes, the hoop that holds their runes, and Chalk's blackboard.
import { blob, box, circle, darker, dice, ellipse, fall, ink, lighter, num, path, radial, repeat, rod, stroke, turned, at } from "../shapes.mjs";

/**
 * Dashes and gaps grow with the thread: width 2.2 gives dashes of 4.4 and gaps of about 4.2.
 */
const seam = (d, colour, width = 2.2) => stroke(d, colour, width, `stroke-dasharray="${width * 2} ${width * 1.9}"`);
/**
 * Has no centre of its own, so it lies round 0,0 of whatever group it is put in.
 */
const ring = (r, colour, width, extra = "") => `<circle r="${r}" fill="none" stroke="${colour}" stroke-width="${width}" ${extra}/>`;

// ---- goods, each in a square of 64
const reel = colour =>
  turned(
    0,
    0,
    10,
    rod("M14 12C28 14 28 24 20 27", colour, 3, 2) +
      ellipse(0, 20, 21, 7, "#C98D4E", 3.5) +
      path("M-16 -19V17Q0 25 16 17V-19Z", colour, 3.5) +
      path("M7 -17V19Q12 18 14.500 16V-18Z", darker(colour, 0.28)) +
      repeat(5, i => stroke(`M-14 ${-10 + i * 6}Q0 ${-4 + i * 6} 14 ${-11 + i * 6}`, darker(colour, 0.3), 1.4)) +
      stroke("M-10 -8V12", lighter(colour, 0.6), 3) +
      ellipse(0, -20, 21, 7.5, "#EBC088", 3.5) +
      ellipse(0, -20, 5, 2.2, "#6B4426"),
  );

/**
 * The four holes come out at 6 to each side and 6 up and down, and the crossed threads run through
 * the same points, so both have to move together.
 */
const button = colour =>
  circle(0, 0, 26, darker(colour, 0.28), 4) +
  circle(-0.5, -1.5, 23, colour) +
  circle(0, -1, 16.5, darker(colour, 0.2)) +
  circle(0.5, 0, 15, lighter(colour, 0.14)) +
  stroke("M-19 -8A20 20 0 0 1 -6 -20", lighter(colour, 0.65), 3) +
  repeat(4, i => circle(i % 2 ? 6 : -6, i < 2 ? -6 : 6, 3.6, ink)) +
  stroke("M-6 -6L6 6M6 -6L-6 6", "#FFF3DC", 3);

/**
 * Also pinned to a corner of the hoop picture, so a change here shows in both places.
 */
const patch = cloth =>
  turned(
    0,
    0,
    -9,
    box(-23, -23, 46, 46, cloth, 4, 6) +
      path("M21 -10V17Q21 21 17 21H-10Q16 16 21 -10Z", darker(cloth, 0.22)) +
      stroke("M-7 -20V20M7 -20V20M-20 -7H20M-20 7H20", lighter(cloth, 0.35), 4, 'opacity=".6"') +
      seam("M-16 -16H16V16H-16Z", "#FFF8E6"),
  );

/**
 * The pale cuff is painted over the end of the sleeve and hides where the cloth stops.
 */
const sleeve = cloth =>
  path("M-26 -16Q-18 -29 -4 -27L12 -4Q18 2 21 14L2 22Q0 12 -6 8Z", cloth, 4) +
  path("M-24 -15L-5 7Q1 11 3 20L9 17Q4 4 -18 -18Z", darker(cloth, 0.24)) +
  seam("M-18 -15Q-13 -22 -6 -21", "#FFF8E6") +
  stroke("M0 -14L7 -3", lighter(cloth, 0.55), 3) +
  path("M-2 18L22 8L26 19L3 29Z", "#FFF3DC", 3.5) +
  circle(16, 17, 2.6, "#E8B040", 1.6);

const coat = cloth =>
  path("M-10 -25L-22 -19L-30 10L-20 13L-17 2L-20 28H20L17 2L20 13L30 10L22 -19L10 -25Z", cloth, 4) +
  path("M15 -8L18 26H6Q14 12 15 -8Z", darker(cloth, 0.24)) +
  stroke("M-17 2L-16 -10M17 2L16 -10M0 -8V27", ink, 2.4) +
  path("M-10 -26L0 -8L-9 -9L-15 -20ZM10 -26L0 -8L9 -9L15 -20Z", "#FFF3DC", 2.6) +
  repeat(3, i => circle(5, 1 + i * 9, 2.6, "#FFC94D", 1.5)) +
  box(-15, 11, 10, 10, lighter(cloth, 0.45), 1.8, 2);

/**
 * Each entry adds a patch, a sleeve and a coat under its own name. The hoop picture asks for
 * scorched by name, so that one must stay.
 */
const cloths = { frayed: "#D8405A", queasy: "#6CB83C", scorched: "#F0802E", chilly: "#5AB4E8", plain: "#B79A74" };

// ---- the hoop: ten places round the hero's, on a quilt
function hoop() {
  // The quilt draws its colours from this roll in order, one for each square, so another number or
  // another call in between changes the whole pattern.
  const roll = dice(11),
    squares = ["#7A4E8C", "#5E4A8E", "#8C4E78", "#4E5690", "#6A4684"];
  // Eight columns of 79 fill the width of 632 exactly. The rows start at -17 and end at 615, past
  // both edges of the 600 high picture. Square 9 lies at 79,62.
  const quilt = repeat(64, i => {
    // The index stays inside squares as long as roll() gives at least 0 and less than 1.
    const x = (i % 8) * 79,
      y = Math.floor(i / 8) * 79 - 17,
      cloth = squares[Math.floor(roll() * squares.length)];
    return box(x, y, 79, 79, cloth) + seam(`M${x + 7} ${y + 7}h65v65h-65Z`, lighter(cloth, 0.3), 2);
  });
  // 51 threads each way, 10 apart, from -250 to 250.
  const weave = repeat(51, i => {
    // Half the length of a chord in a circle of radius 262, so threads stop at the linen's edge:
    // 262 in the middle and about 78 at 250. The offset must stay below 262, or the root has no
    // real value.
    const along = (i - 25) * 10,
      half = num(Math.sqrt(262 ** 2 - along ** 2));
    return stroke(`M${along} -${half}V${half}M-${half} ${along}H${half}`, "#C9A878", 1, 'opacity=".22"');
  });
  // Drawn at the top of the circle and then turned about the centre. Its berry is at radius 196,
  // on the dashed ring.
  const leaf = turn =>
    turned(
      0,
      0,
      turn,
      path("M0 -198Q-9 -210 0 -224Q9 -210 0 -198Z", "#7DB85A"),
      path("M0 -194Q-7 -184 0 -174Q7 -184 0 -194Z", "#A6CE74"),
      circle(0, -196, 4, "#E8705E"),
    );
  // The clasp comes before the wooden ring, which covers its lower part. The discs then go from
  // the largest to the smallest, with the linen on top.
  const frame =
    ellipse(6, 10, 288, 286, "#1C101866") +
    box(-24, -298, 48, 30, "#E8B040", 4, 6) +
    box(22, -292, 20, 16, "#C48A24", 4, 4) +
    circle(0, 0, 281, "#C98D4E", 5) +
    ring(274, "#EBC088", 5) +
    ring(267, "#8A5A34", 2.5) +
    circle(0, 0, 260, "url(#linen)", 4);
  // The leaves stand at 18, 54, 90 degrees and so on, which leaves the directions between them, 0,
  // 36, 72 and so on, free. The middle disc covers the weave that runs beneath it.
  const stitches =
    ring(196, "#C9785E", 3.5, 'stroke-dasharray="10 8" stroke-linecap="round"') +
    repeat(10, i => leaf(18 + i * 36)) +
    circle(0, 0, 128, "url(#middle)") +
    ring(128, "#D8503C", 7) +
    ring(128, "#FFF3DC", 2.5, 'stroke-dasharray="8 7.800" stroke-linecap="round"');
  // Placed in the coordinates of the whole picture, unlike the hoop's own layers, which are moved
  // to 316,308 together.
  const needle =
    turned(578, 540, 38, rod("M0 -34V40", "#DCE6EE", 4, 2.5), ellipse(0, -30, 1.6, 6, ink)) + rod("M596 517C630 500 600 470 616 440", "#F0524A", 3, 2);
  // The middle gradient has two stops at 0.75, so blue changes to green at a hard line instead of
  // fading. Weave has to follow frame, or the linen would hide it.
  return {
    defs:
      radial("linen", [0, "#FFF8E6"], [0.8, "#FBEBC8"], [1, "#E6CB9C"]) +
      fall("middle", [0, "#7CC4F6"], [0.75, "#DDF2FC"], [0.75, "#9AD255"], [1, "#74B83E"]) +
      '<clipPath id="edge"><rect x="2" y="2" width="628" height="596" rx="18"/></clipPath>',
    svg:
      `<g clip-path="url(#edge)">${quilt}${at(316, 308, 1, frame, weave, stitches)}${at(50, 548, 1.15, reel("#4A9BF0"))}${at(46, 50, 0.95, patch(cloths.scorched))}${at(588, 50, 1, reel("#A95FE8"))}${needle}</g>` +
      box(2, 2, 628, 596, "none", 4, 18),
  };
}

function blackboard() {
  const smear = (d, width) => stroke(d, "#ffffff", width, 'opacity=".04"');
  // The ledge begins at y 186 and the small pieces end at 185, so they rest on it. The seam and
  // the smears come after the slate, which would otherwise cover them.
  return {
    defs: fall("slate", [0, "#3E6A5C"], [1, "#2A4A46"]),
    svg:
      box(2, 2, 628, 196, "#B8763A", 4, 14) +
      stroke("M16 7.500H616", "#E0A864", 3) +
      box(13, 13, 606, 172, "url(#slate)", 3, 6) +
      smear("M50 150Q150 40 270 70", 54) +
      smear("M360 140Q470 150 580 50", 46) +
      seam("M340 30V168", "#ffffff55") +
      blob("M4 186H628V194Q628 200 620 200H12Q4 200 4 194Z", "#D09450", 6) +
      box(236, 176, 32, 9, "#FFFFFF", 2.5, 4) +
      box(30, 176, 20, 9, "#FFC4D4", 2.5, 4),
  };
}

export function sprites() {
  const goods = {
    "thread-blue": reel("#4A9BF0"),
    "thread-violet": reel("#A95FE8"),
    "button-grit": button("#E0503C"),
    "button-knack": button("#4CA84C"),
    "button-wits": button("#4A86E0"),
  };
  // Five cloths give fifteen goods, which with the two reels and three buttons above makes twenty.
  for (const [name, cloth] of Object.entries(cloths))
    Object.assign(goods, { [`patch-${name}`]: patch(cloth), [`sleeve-${name}`]: sleeve(cloth), [`coat-${name}`]: coat(cloth) });
  const picture = { page: "late", ppu: 1.5, keep: true };
  // The goods are drawn round 0,0, and their box of 68 leaves 2 to spare on each side of a 64
  // square. The two pictures take svg and defs from their functions.
  return [
    ...Object.entries(goods).map(([name, svg]) => ({ name, svg, page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true })),
    { ...picture, name: "stage-hoop", box: [0, 0, 632, 600], ...hoop() },
    { ...picture, name: "blackboard", box: [0, 0, 632, 204], ...blackboard() },
  ];
}
