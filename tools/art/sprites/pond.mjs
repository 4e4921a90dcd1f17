// The Deep End: the pond, Skarn's washtub, and the things that fell in and settled. Fish look left.
import { actor, breathing, faint, framed, icon, medal, shine, stamp, standing, ticket } from "../arcade.mjs";
import { at, box, circle, darker, dice, ellipse, fall, ink, mirrored, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";
import { stage } from "./pictures.mjs";

/**
 * The pupil sits a quarter of the radius to the left, since that is where the fish look. With
 * radius 7 it is 1.75 off centre.
 */
const eye = (x, y, r = 7) => circle(x, y, r, "#fff", 2.5) + circle(x - r * 0.25, y, r * 0.5, ink);
/**
 * The outline is divided by the size because scaling multiplies it again: at 0.8 it is drawn 4.375
 * wide and comes out as 3.5, like the body's. The tail starts 6 units ahead of x, so that a body
 * drawn over it hides the joint.
 */
const tail = (x, colour, size = 1) =>
  at(x, 0, size, path("M-6 0L24 -21Q17 0 24 21Z", colour, 3.5 / size), stroke("M6 -3L16 -10M6 3L16 10", darker(colour, 0.3), 2));
const fin = (x, y, colour, tilt = 0) => turned(x, y, tilt, path("M-12 4Q-4 -20 16 -14Q10 -4 12 4Z", colour, 3));
const lips = (x, y = 5) => ellipse(x, y - 2, 6, 4, "#F58A8A", 2.5) + ellipse(x + 1, y + 4, 5, 3.5, "#F58A8A", 2.5);
/**
 * Here x is the middle of the eye, not of the head; the mouth hangs 14 below it. Fish with thick
 * lips use eye and lips instead.
 */
const face = (x, y = -5) => eye(x, y) + stroke(`M${x - 8} ${y + 14}q5 4 10 1`, ink, 2.5);

/** In the order of the table, five of the first grade and ever fewer of the higher ones. */
const fishes = {
  teaspoon: tail(44, "#9FB4C4", 0.8) + rod("M-14 0H44", "#DCE6EE", 8) + ellipse(-32, 0, 26, 18, "#DCE6EE", 3.5) + shine("M-34 -11Q-22 -13 -15 -6") + face(-40),
  button:
    tail(28, "#F5A08A") +
    fin(2, -28, "#F5A08A") +
    circle(0, 0, 31, "#E5584D", 3.5) +
    circle(6, 0, 17, "#C9403E", 2) +
    repeat(4, i => circle(1 + (i % 2) * 10, i < 2 ? -5 : 5, 3, ink)) +
    eye(-19, -7) +
    lips(-32),
  peg:
    path("M-52 -14H4L52 -24L54 -14L8 0L54 14L52 24L4 14H-52Q-62 0 -52 -14Z", "#E8B878", 3.5) +
    circle(2, 0, 9, "#C8D2DA", 3) +
    rod("M2 -9L-18 -13", "#C8D2DA", 2, 1.5) +
    face(-40, -4),
  cork:
    tail(32, "#8FCB6A") +
    fin(6, -18, "#8FCB6A") +
    path("M-38 -18L32 -23Q40 0 32 23L-38 18Q-46 0 -38 -18Z", "#D9A468", 3.5) +
    repeat(7, i => circle(-8 + i * 6, ((i * 13) % 28) - 13, 2.2, "#9A6636")) +
    face(-24),
  thimble:
    tail(26, "#FFD86A") +
    path("M22 -24H-14Q-42 -22 -42 0T-14 24H22Z", "#D9AE4A", 3.5) +
    box(18, -27, 11, 54, "#F2CE6A", 3.5, 5) +
    repeat(9, i => circle(-8 + (i % 3) * 9, Math.floor(i / 3) * 12 - 12, 2.2, "#9A6E22")) +
    face(-25),
  sock:
    rod("M-48 6Q-28 -22 -6 0T36 0Q48 -10 56 -4", "#F08AB0", 26, 3.5) +
    stroke("M-24 -19l-3 24M0 -7l-12 20M16 -1l2 24M34 -12l12 18", "#FFF3DC", 7) +
    circle(-50, 8, 12, "#8E5AC8") +
    face(-42, -4),
  comb:
    tail(46, "#5FD0C0", 0.9) +
    repeat(10, i => rod(`M${-26 + i * 7.5} 0V${26 - Math.abs(i - 3)}`, "#38B0A8", 3, 2)) +
    path("M-60 4Q-52 -24 -20 -22H48V2H-30V20Q-52 20 -60 4Z", "#38B0A8", 3.5) +
    shine("M-22 -15H30") +
    face(-43),
  pencil:
    rod("M-4 -12l10 -14l12 14", "#F2604F", 3) +
    tail(48, "#F59AB0", 0.8) +
    path("M-68 0L-42 -13H48V13H-42Z", "#FFC93A", 3.5) +
    path("M-68 0L-42 -13V13Z", "#F6DDB0", 3) +
    path("M-68 0L-58 -5V5Z", ink) +
    stroke("M-18 -4H38M-18 5H38", "#D9962A", 2) +
    box(36, -13, 10, 26, "#C8D2DA", 3) +
    eye(-31, -3),
  teabag:
    stroke("M28 0Q44 -20 52 -2", "#FFF3DC", 3) +
    turned(58, 4, 20, box(-10, -10, 20, 20, "#E5584D", 3, 2)) +
    path("M-52 0Q-24 -10 -8 -36Q20 -18 32 0Q20 18 -8 36Q-24 10 -52 0Z", "#F1E2C2", 3.5) +
    ellipse(2, 3, 15, 12, "#B98A5A") +
    face(-26, -4),
  soap:
    tail(42, "#B9E6FA") +
    box(-50, -28, 94, 56, "#F9B8D2", 3.5, 22) +
    box(-12, -14, 44, 28, "#F398BE", 2, 12) +
    eye(-34, -10) +
    eye(-21, -16, 6) +
    lips(-50, 8) +
    circle(16, -34, 9, "#fff", 2.5) +
    circle(30, -36, 6, "#fff", 2.5) +
    circle(4, -32, 5, "#fff", 2.5),
  key:
    rod("M-14 0H58M38 2V20M54 2V26", "#E2B04A", 10, 3.5) +
    fin(14, -8, "#F2604F") +
    circle(-34, 0, 27, "#E2B04A", 3.5) +
    circle(-26, 4, 8, "#2F6F80", 3) +
    shine("M-46 -16Q-36 -24 -26 -20") +
    eye(-45, -4) +
    lips(-60, 8),
  glove:
    repeat(4, i => rod(`M6 ${i * 11 - 16}Q34 ${i * 15 - 26} ${54 - Math.abs(i - 1.5) * 6} ${i * 19 - 28}`, "#A878E8", 12, 3.5)) +
    rod("M-10 -16L2 -38", "#A878E8", 12, 3.5) +
    path("M12 -22H-26Q-52 -18 -52 0T-26 23H12", "#A878E8", 3.5) +
    stroke("M-4 -10H14M-4 0H16M-4 10H14", "#7A4EB8", 2.5) +
    face(-33),
  whisk:
    tail(52, "#F2604F", 0.75) +
    rod("M14 0H52", "#F2604F", 13) +
    [32, 18].map(r => rod(`M14 0Q-30 ${-r * 1.7} -52 ${-r * 0.5}Q-60 0 -52 ${r * 0.5}Q-30 ${r * 1.7} 14 0`, "#E2EAF1", 3.5, 2.5)).join("") +
    rod("M14 0H-56", "#E2EAF1", 3.5, 2.5) +
    eye(-44, -12, 9) +
    eye(-26, -15, 9) +
    lips(-60, 6),
  spectacles:
    tail(40, "#FFB050", 1.25) +
    fin(8, -28, "#FFB050") +
    path("M-58 4Q-40 -38 6 -32Q36 -26 44 0Q36 28 4 32Q-40 36 -58 4Z", "#F58A3C", 3.5) +
    repeat(6, i => stroke(`M${8 + (i % 2) * 13} ${i * 8 - 26}q7 6 0 12`, "#FFD0A0", 2.5)) +
    stroke("M-8 -10L14 -16", ink, 3) +
    [-46, -20].map(x => circle(x, -8, 13, "#DDF4FF", 4) + circle(x - 2, -7, 4, ink)).join("") +
    lips(-56, 16),
  watch:
    tail(38, "#FFE58A", 1.15) +
    circle(0, -41, 6, "none", 4) +
    circle(0, 0, 37, "#F2BE4A", 3.5) +
    circle(7, 0, 24, "#FFFAEE", 2.5) +
    repeat(12, i => turned(7, 0, i * 30, stroke("M0 -20v3", ink, 1.6))) +
    stroke("M7 -14V0L17 6", ink, 3) +
    eye(-26, -9, 8) +
    lips(-39, 7),
  slipper:
    tail(48, "#FFF3DC") +
    path("M-62 14Q-60 -26 -10 -24L6 -2H52Q58 10 50 22H-54Z", "#C9404E", 3.5) +
    stroke("M-40 -14V18M-22 -20V18M-56 4H48", "#2F5E48", 4, 'opacity=".7"') +
    box(-62, 16, 116, 11, "#F1DDB8", 3.5, 5) +
    circle(-10, -28, 13, "#FFF3DC", 3.5) +
    face(-42, -4),
  plug:
    repeat(6, i => circle(26 + i * 9, -Math.sin(i * 1.1) * 12, 5.5, "#E2EAF1", 2.5)) +
    circle(18, 0, 10, "none", 5) +
    path("M-48 -30L2 -40Q16 0 2 40L-48 30Q-62 0 -48 -30Z", "#565068", 3.5) +
    stroke("M-8 -36Q4 0 -8 36", "#8A84A0", 4) +
    eye(-34, -9, 9) +
    stroke("M-45 -21L-24 -17", ink, 4) +
    stroke("M-50 14q10 -6 20 0", "#E2EAF1", 3) +
    turned(-22, -36, -12, path("M-14 0L-18 -15L-7 -8L0 -18L7 -8L18 -15L14 0Z", "#FFC94D", 3)),
  teapot:
    rod("M34 -14Q72 -22 64 6Q58 22 34 18", "#FFFAEE", 8, 3.5) +
    path("M-36 20Q-60 12 -70 -22L-56 -24Q-50 -6 -36 -6Z", "#FFFAEE", 3.5) +
    circle(0, -38, 7, "#3F7FE0", 3.5) +
    ellipse(0, 4, 44, 36, "#FFFAEE", 3.5) +
    path("M-26 -25Q0 -42 26 -25Q0 -18 -26 -25Z", "#3F7FE0", 3) +
    repeat(5, i => turned(16, 8, i * 72, ellipse(0, -9, 4, 7, "#3F7FE0"))) +
    face(-22, -2) +
    circle(-68, -34, 5, "#B9E6FA", 2.5),
};

const pin = rod("M0 -34V8Q0 30 -18 26Q-28 22 -24 6", "#E2EAF1", 5, 3) + circle(0, -36, 9, "#F2604F", 3.5) + circle(-3, -39, 2.5, "#fff");
const sinker = path("M0 -24Q20 6 16 16Q0 32 -16 16Q-20 6 0 -24Z", "#8A94A8", 3.5) + circle(0, -24, 5, "none", 3) + shine("M-8 4q-2 6 0 10");
/**
 * The rim lights are drawn for a radius of 60 and scaled to fit, so at 12 they shrink to a fifth.
 * The outline is r / 14 + 1: about 5.9 at 68 and 1.9 at 12. The added 1 keeps it visible on the
 * small ones.
 */
const bubble = r =>
  `<circle r="${r}" fill="#DDF4FF" fill-opacity=".28" stroke="#E8FAFF" stroke-width="${r / 14 + 1}"/>` +
  at(0, 0, r / 60, stroke("M-44 -16A47 47 0 0 1 -16 -44", "#fff", 8), stroke("M46 14A48 48 0 0 1 10 47", "#F9B8E8", 6), stroke("M49 -8v8", "#FFF3A0", 6));
const shell =
  path("M-9 26L-28 -4Q-26 -26 0 -27Q26 -26 28 -4L9 26Z", "#F9C0B0", 3.5) +
  stroke("M-4 18L-15 -18M0 18V-22M4 18L15 -18", "#D9806E", 2.5) +
  box(-14, 19, 28, 9, "#F3A490", 3, 3);
/**
 * The small blue fish that tickets, the stamp and the tackle box share; a change here shows on all
 * of them.
 */
const little = at(-2, 0, 0.85, tail(16, "#4FA8F0", 0.8), ellipse(-6, 0, 26, 17, "#4FA8F0", 4), eye(-17, -3));
/**
 * The staves are 32 apart at the top and 27 at the bottom, so the outer ones lean in from 96 to 81
 * while the middle one stays upright. The rim is drawn last and covers their upper ends.
 */
const tub =
  path("M-128 -74H128L108 26H-108Z", "#C98A4A", 5) +
  repeat(7, i => stroke(`M${-96 + i * 32} -72L${-81 + i * 27} 24`, "#8A5A34", 3)) +
  rod("M-121 -44H121M-110 4H110", "#9AA8B8", 9, 2.5) +
  box(-138, -86, 276, 20, "#E0A868", 5, 10);
/**
 * The tip is at (243, -224). The line in the lobby picture is placed by that point, so a longer
 * rod would need a new line there.
 */
const fishingRod = rod("M-30 22Q110 -70 243 -224", "#B8763A", 7, 3.5) + rod("M-30 22L14 -9", "#D8443C", 12, 3.5) + circle(30, -4, 13, "#F2BE4A", 3.5);
/**
 * The second strand is the tallest: it rises 94 and then 130, 224 in all, while the first rises
 * 186. The stone comes last and hides the roots at y 130.
 */
const weed =
  repeat(4, i =>
    rod(`M${i * 20 - 50} 130q${34 + i * 6} -50 6 -${90 + i * 4}t${20 + i * 10} -${130 - Math.abs(i - 1) * 34}`, ["#3E9A5A", "#5CB860"][i % 2], 15, 3.5),
  ) + ellipse(-24, 134, 84, 26, "#5A6A80", 4);
const boot =
  turned(
    10,
    0,
    -14,
    path("M-40 -90H22V-6Q86 0 88 44H-40Z", "#8A5A34", 5),
    box(-46, 40, 140, 18, "#4A3440", 5, 6),
    box(-46, -100, 74, 20, "#B98250", 5, 6),
    stroke("M2 -66h16M2 -46h16M2 -26h16", "#FFF3DC", 5),
    rod("M-14 -100q-16 -24 4 -44", "#5CB860", 9),
  ) + ellipse(0, 76, 96, 22, "#5A6A80", 4);

/**
 * The resting pose, used for the idle frames and for the lobby picture. Heave starts from it too,
 * but puts both hands elsewhere.
 */
const holding = { tool: "", near: [-62, 0], far: [-74, 0] };
/**
 * Built once when the module loads. The frames go out through sprites and the clips through clips,
 * so both come from the same actor. Heave has two frames that differ only in how far he leans, -12
 * and -16.
 */
const skarn = actor(
  "Skarn",
  { Idle: [4, true, breathing(holding)], Heave: [6, true, [-12, -16].map(lean => ({ ...holding, lean, face: "face-hurt", near: [-96, 0], far: [-110, 0] }))] },
  130,
);

/**
 * The argument is only tested for truth, and the caller passes the end of the sprite's name: an
 * empty string draws the shut box, "-open" the open one. The lid and what lies in it come before
 * the front, which covers their lower edges.
 */
const tackleBox = isOpen =>
  (isOpen
    ? path("M-84 -14L-72 -92H72L84 -14Z", "#2F7A6A", 5) + ellipse(0, -14, 76, 20, "#FFE58A") + at(-34, -36, 0.9, shell) + at(34, -44, 0.9, pin)
    : rod("M-30 -52V-76H30V-52", "#C8D2DA", 9, 4) + path("M-88 -10L-76 -56H76L88 -10Z", "#52B89E", 5) + shine("M-66 -44H10")) +
  box(-88, -12, 176, 88, "#3E9E88", 5, 10) +
  box(-14, -22, 28, 34, "#F2BE4A", 4, 5) +
  at(0, 44, 0.8, little);

export async function sprites(kit) {
  const place = await stage(kit),
    roll = dice(9);
  // What is given in more is spread last and wins. The fish use this to get a finer scale and a
  // company of their own.
  const world = (name, area, svg, more = {}) => ({ name, svg, box: area, ppu: 80, company: "pond", ...more });
  // Shared by the shore, the two stages and the rule cards, so a new colour here changes all of
  // them. The shallow water fades to nothing at its foot.
  const defs =
    fall("sky", [0, "#6FBDF0"], [1, "#FFF0C8"]) +
    fall("shallow", [0, "#9BE6C0"], [1, "#4FB39A", 0]) +
    fall("water", [0, "#6FD0AE"], [1, "#2A62A0"]) +
    radial("sun", [0, "#FFF8D8"], [1, "#FFF8D8", 0]);
  const cloud = (x, y, size) => at(x, y, size, path("M-70 20Q-84 -10 -48 -14Q-36 -48 2 -38Q36 -48 46 -14Q84 -12 70 20Z", "#fff", 0, 'opacity=".85"'));
  // Five stalks, 14 apart, lean from -12 to 12 degrees. Every other one carries a head, whose
  // height follows the same i % 3 as the stalk: for i = 2 the stalk ends at -154, inside a head
  // from -174 to -136.
  const reeds = (x, y, size) =>
    at(
      x,
      y,
      size,
      repeat(5, i =>
        turned(
          i * 14 - 28,
          0,
          i * 6 - 12,
          rod(`M0 0V${-110 - (i % 3) * 22}`, "#6CB04A", 4, 2),
          i % 2 ? "" : box(-6, -130 - (i % 3) * 22, 12, 38, "#8A5A34", 3, 6),
        ),
      ),
    );
  // Each count adds one crest and one trough, 80 in all, since t mirrors the curve before it.
  // Choose the count to cover the width: 8 make 640 for a picture of 632, and 12 run from -460 to
  // 500.
  const waves = (from, y, count, width = 6) => stroke(`M${from} ${y}` + "q20 -12 40 0t40 0".repeat(count), "#E8FFF4", width);
  // The waterline is y 0, with land and sky above it in negative numbers and 560 of water below.
  // The pale strip reaches down to y 2 and closes the joint, and the waves go over it last.
  const shore =
    box(-460, -1160, 920, 1160, "url(#sky)") +
    ellipse(-250, -860, 330, 330, "url(#sun)") +
    cloud(220, -900, 1.8) +
    cloud(-240, -660, 1.3) +
    cloud(300, -560, 1) +
    path("M-460 -190Q-240 -300 0 -210T460 -250V0H-460Z", "#A6D88A") +
    place("kettle", 230, -170, 0.62) +
    path("M-460 -100Q-200 -170 60 -110T460 -130V0H-460Z", "#7CC05A") +
    place("tree", -360, -110, 1.5) +
    place("tree-apple", -210, -130, 1) +
    place("bush", 380, -70, 1.4) +
    box(-460, -56, 920, 58, "#A6E8CC") +
    reeds(-400, -30, 1.3) +
    reeds(400, -20, 1.1) +
    place("lily", 130, -22, 1.3) +
    box(-460, 0, 920, 560, "url(#shallow)") +
    faint(
      0.16,
      repeat(5, i => path(`M${i * 190 - 430} 0h70l130 540h-40Z`, "url(#shallow)") + path(`M${i * 190 - 430} 0h60l90 420Z`, "#fff")),
    ) +
    waves(-460, 0, 12);
  // The side is 1 or -1 and flips each x, so one outline makes both banks. It starts and ends at x
  // 400, at the very top and the very bottom, so copies set one above the other meet without a
  // step.
  const bank = side =>
    path(
      `M${side * 450} -448H${side * 400}Q${side * 340} -330 ${side * 392} -220T${side * 380} 0T${side * 404} 230Q${side * 450} 340 ${side * 400} 448H${side * 450}Z`,
      "#101840",
      0,
      'opacity=".3"',
    );
  // There is no ground colour here, only faint marks, so whatever lies behind shows through. The
  // specks stay at least 12 from the edges and are not cut. The fish shadows are spaced 170 apart
  // in y and only drift sideways, so they don't bunch up.
  const deep =
    bank(1) +
    bank(-1) +
    faint(
      0.13,
      repeat(40, () => circle(roll(-380, 380), roll(-430, 430), roll(2, 6), "#fff")),
    ) +
    faint(
      0.08,
      repeat(5, i => at(roll(-280, 280), i * 170 - 340, roll(0.7, 1.3), path("M-30 0Q0 -22 30 0L48 -14V14L30 0Q0 22 -30 0Z", "#08102A"))),
    );
  // Here level is the height of the waterline and height is the depth of the water under it. The
  // two must add up to the stage's 320, as 170 + 150 and 130 + 190 do.
  const lake = (level, height) =>
    box(0, 0, 632, level, "url(#sky)") +
    path(`M0 ${level - 40}Q160 ${level - 90} 330 ${level - 46}T632 ${level - 60}V${level}H0Z`, "#8FCE6E") +
    box(0, level, 632, height, "url(#water)");
  // Skarn is drawn before the tub, so that he seems to sit in it. The rod at (250, 124) and size
  // 0.42 puts its tip at 250 + 102 = 352 and 124 - 94 = 30, where the line begins. The teaspoon is
  // mirrored to look towards the pin from the left.
  const lobby =
    lake(170, 150) +
    cloud(440, 46, 0.6) +
    place("kettle", 470, 138, 0.24) +
    place("tree", 50, 150, 0.6) +
    place("tree-apple", 590, 160, 0.5) +
    standing("Skarn", 210, 172, 0.72, holding) +
    at(210, 178, 0.55, tub) +
    at(250, 124, 0.42, fishingRod) +
    stroke("M352 30V222", "#FFF3DC", 2) +
    at(352, 236, 0.5, pin) +
    waves(0, 172, 8, 3) +
    at(440, 226, 0.62, fishes.button) +
    at(550, 236, 0.62, fishes.sock) +
    at(100, 236, 0.6, mirrored(fishes.teaspoon)) +
    at(250, 244, 0.5, fishes.soap) +
    reeds(16, 180, 0.5);
  // The seams follow the sloping sides of the planks. The jetty widens by about 13 on each side
  // for every 30 down, and so does each seam, so they end at the edges.
  const jetty =
    lake(130, 190) +
    cloud(120, 50, 0.6) +
    place("tree", 40, 120, 0.5) +
    place("tree-apple", 590, 124, 0.45) +
    place("lily", 90, 190, 1) +
    place("lily", 548, 210, 1) +
    path("M150 190H482L540 324H92Z", "#C98A4A", 4) +
    repeat(4, i => stroke(`M${140 - i * 13} ${214 + i * 30}H${492 + i * 13}`, "#8A5A34", 3)) +
    reeds(30, 290, 0.9) +
    reeds(606, 290, 0.8);
  // The water goes under each card's drawing, which has 200 by 136 to fill. The number becomes
  // part of the name, so keep it in step with whoever shows the cards.
  const rule = (i, svg) => framed("pond", `rule-fish-${i}`, 200, 136, box(0, 0, 200, 136, "url(#water)") + svg, defs);
  // Points down at turn 0; 180 makes it point up and -90 to the right.
  const arrow = (x, y, turn) => turned(x, y, turn, path("M-7 -18H7V2H16L0 20L-16 2H-7Z", "#FFC94D", 3));
  // Hangs from the card's upper edge down to y; the pin is placed separately and has to be moved
  // along with it.
  const line = (x, y) => stroke(`M${x} 0V${y}`, "#FFF3DC", 2);

  // On the hung pin the thread ends at y 170, under the head, whose middle is at 204 - 36 = 168.
  // On the second card the teaspoon is turned by 80 degrees, which swings its mouth up to the pin.
  return [
    ...Object.entries(fishes).map(([name, svg]) => world(`fish-${name}`, [-86, -60, 176, 116], svg, { ppu: 140, company: "fish" })),
    ...skarn.frames,
    world("pond-shore", [-460, -1160, 920, 1720], shore, { defs, ppu: 66, keep: true }),
    world("pond-deep", [-448, -448, 896, 896], deep, { ppu: 44, keep: true }),
    world("pond-tub", [-146, -94, 292, 130], tub),
    world(
      "pond-ripple",
      [-170, -24, 340, 70],
      path("M-150 -4q25 -16 50 0t50 0t50 0t50 0t50 0t50 0L118 34H-118Z", "#8FDEB8", 0, 'opacity=".9"') +
        stroke("M-150 -4q25 -16 50 0t50 0t50 0t50 0t50 0t50 0", "#E8FFF4", 6),
    ),
    world("pond-rod", [-50, -240, 310, 280], fishingRod),
    world("pond-pin", [-40, -54, 60, 94], pin),
    world("pond-pin-hung", [-40, -6, 60, 250], stroke("M0 0V170", "#FFF3DC", 4) + at(0, 204, 1, pin)),
    world("pond-sinker", [-26, -36, 52, 68], sinker),
    world("pond-shield", [-76, -76, 152, 152], bubble(68)),
    world("pond-fizz", [-16, -16, 32, 32], bubble(12)),
    world("pond-weed", [-120, -130, 240, 300], weed),
    world("pond-boot", [-110, -160, 240, 270], boot),
    {
      name: "fish-bowl",
      page: "interface",
      ppu: 2,
      box: [0, 0, 64, 64],
      patch: [12, 12, 12, 12],
      defs: fall("bowl", [0, "#8FDEC8"], [1, "#4F9AC8"]),
      svg: box(0, 0, 64, 64, "url(#bowl)", 0, 10),
    },
    ...["", "-open"].map(open => ({
      name: `box-tackle${open}`,
      page: "late",
      company: "pond",
      ppu: 1.8,
      keep: true,
      box: [-104, -104, 208, 208],
      svg: tackleBox(open),
    })),
    framed("pond", "stage-pond", 632, 320, lobby, defs),
    framed("pond", "stage-box-tackle", 632, 320, jetty, defs),
    rule(0, line(100, 34) + at(100, 56, 0.55, pin, bubble(62)) + at(38, 104, 0.45, fishes.cork) + at(166, 96, 0.45, fishes.button) + arrow(100, 114, 0)),
    rule(1, line(84, 44) + at(84, 60, 0.55, pin) + turned(78, 100, 80, at(0, 0, 0.45, fishes.teaspoon)) + at(150, 40, 0.5, fishes.soap) + arrow(30, 60, 180)),
    rule(2, at(54, 40, 0.8, shell) + at(40, 92, 0.7, shell) + arrow(96, 68, -90) + at(154, 70, 0.52, fishes.spectacles)),
    icon("pond-ticket", ticket("#5CC0B0", little)),
    icon("pond-ticket-gold", ticket("#FFC23A", little)),
    icon("pond-coupon", ticket("#F08AB0", stroke("M-18 0H18M0 -18V18", "#C9407E", 13))),
    icon("pond-stamp", stamp("#8FDEC8", little)),
    icon("pond-shell", shell),
    icon("pond-bubble", circle(0, 0, 28, "#7FC8E8", 3) + bubble(25)),
    icon(
      "tackle-line",
      box(-18, -20, 36, 40, "#FFF3DC", 3) +
        stroke("M-16 -10L16 -6M-16 0L16 4M-16 10L16 14", "#C9B48C", 2) +
        box(-25, -28, 50, 10, "#C98A4A", 3, 4) +
        box(-25, 18, 50, 10, "#C98A4A", 3, 4),
    ),
    icon("tackle-hook", at(9, 6, 0.8, pin)),
    icon("tackle-sinker", at(0, 2, 1, sinker)),
    icon("game-pond", medal("#6FD0AE", at(-4, 2, 0.8, fishes.button))),
  ];
}

/**
 * The clips belong to the frames that sprites returns, so the two exports have to be used
 * together.
 */
export const clips = async () => skarn.clips;
