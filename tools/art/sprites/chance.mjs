// The games of chance: the cake stand, the wool basket, the corner behind the stove, the dice table, and their tickets.
import { at, box, circle, darker, dice, ellipse, fall, group, ink, lighter, num, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";
import { rounded, stage } from "./pictures.mjs";

const gold = "#FFC93A",
  cream = "#FFF6E0",
  wicker = "#D9A05A",
  wood = "#A8683A";
/**
 * Opacity sits on the group, so the parts are first painted together and then faded as one. Where
 * parts overlap the tint stays even: the crossing stripes of gingham are no darker at the
 * crossings than elsewhere.
 */
const faint = (opacity, ...parts) => `<g opacity="${opacity}">${parts.join("")}</g>`;
/**
 * The clip takes only the outline geometry of shape, so its fill colour does not matter and its
 * stroke does not widen the area. The id is looked up by url(#id), so two different clips in one
 * picture need different ids; the callers here use basket, front, yarn and shell.
 */
const clipped = (id, shape, ...parts) => `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${parts.join("")}</g>`;
/**
 * Draw each part as if it stood due north of the origin, at negative y; the copies then go
 * clockwise from there. With count 8 and from 22.5 the angles are 22.5, 67.5 and so on, which puts
 * the gold studs of tier midway between its plates.
 */
const around = (count, draw, from = 0) => repeat(count, i => group(`rotate(${num(from + (360 / count) * i)})`, draw(i)));
/**
 * The stroke is centred on r, so ring(51, colour, 6) covers radii 48 to 54. Whatever is passed as
 * extra goes into the tag as raw attributes.
 */
const ring = (r, colour, width, extra = "") => `<circle r="${r}" fill="none" stroke="${colour}" stroke-width="${width}" ${extra}/>`;
/**
 * SVG paints in document order, so a shadow has to come before the thing that casts it.
 */
const shadow = (x, y, rx, ry) => faint(0.25, ellipse(x, y, rx, ry, "#2A1030"));
/**
 * A view box centred on the origin, to match drawings made around 0,0: square(68) gives -34, -34,
 * 68, 68.
 */
const square = side => [-side / 2, -side / 2, side, side];

/** Striped wallpaper down to a skirting board, and floorboards below it. */
function room(height, floor, wall, boards = "#B9814A") {
  // The gradient ids wall, floor and lamp are fixed, and svg refers to them by name. The defs must
  // therefore travel with the svg, and one picture can hold only one room.
  const defs =
    fall("wall", [0, darker(wall, 0.3)], [1, wall]) +
    fall("floor", [0, darker(boards, 0.3)], [1, boards]) +
    radial("lamp", [0, "#FFE9B0", 0.55], [1, "#FFE9B0", 0]);
  // The order matters. The dots fill ten rows, down to y 528, whatever the height of the wall, and
  // the floor painted afterwards hides those below its line. Dots at x 47 sit in the middle of the
  // gap between stripes, which runs from 30 to 64. The board lines fan out from the centre: i = 5
  // goes straight down at x 316, while i = 0 runs from -4 to -184. The skirting starts at -4, so
  // its side outlines fall outside the picture.
  const svg =
    box(0, 0, 632, floor, "url(#wall)") +
    faint(
      0.1,
      repeat(11, i => box(i * 60 + 4, 0, 26, floor, "#fff")),
    ) +
    faint(
      0.2,
      repeat(110, i => circle((i % 11) * 60 + 47, Math.floor(i / 11) * 56 + 24, 3.5, "#fff")),
    ) +
    box(0, floor, 632, height - floor, "url(#floor)") +
    faint(
      0.35,
      repeat(11, i => stroke(`M${i * 64 - 4} ${floor}L${i * 100 - 184} ${height}`, "#4A2A20", 2.5)),
    ) +
    box(-4, floor - 18, 640, 20, "#8A5A34", 3) +
    ellipse(316, floor, 380, 300, "url(#lamp)");
  return { defs, svg };
}

/**
 * Takes the defs and svg that room returns and lays the things over it in the order given, later
 * ones on top. The result is an object with its own box, not an array, and the drawings helper in
 * sprites tells the two apart by that.
 */
const scene = (height, { defs, svg }, ...things) => ({ defs, svg: rounded(632, height, svg + things.join("")), box: [0, 0, 632, height] });

// The Lazy Susan

const gingham = (top, height, colour) =>
  box(-4, top, 640, height, cream, 3) +
  faint(0.3, repeat(10, i => box(i * 64 + 12, top + 2, 32, height, colour)) + repeat(Math.ceil(height / 64), i => box(0, top + 18 + i * 64, 632, 32, colour)));

/**
 * Everything round is centred on 316, 438. The 36 scallops reach radius 283 (262 + 21), and the
 * white disc of 268 then covers their inner parts, leaving a lace edge about 15 wide. The cloth
 * runs to y 730, past the bottom of the 720 high picture, so no lower edge shows.
 */
const wheelStage = () =>
  scene(
    720,
    room(720, 190, "#C98A4A"),
    gingham(160, 570, "#E8504A"),
    shadow(324, 452, 282, 280),
    at(316, 438, 1, around(36, () => circle(0, -262, 21, "#fff", 2.5)) + circle(0, 0, 268, "#fff") + around(36, () => circle(0, -271, 4, "#E9C9B8"))),
    at(
      574,
      206,
      1,
      shadow(3, 4, 36, 36),
      circle(0, 0, 34, "#fff", 3),
      rod("M20 0H36", "#fff", 6, 2.5),
      circle(0, 0, 22, "#F7B9C8", 3),
      circle(0, 0, 16, "#A8582E"),
    ),
  );

/** The stand with its eight plates; the one to the north is the chosen prize's. */
const tier = (cloth, rim, plate, pattern) =>
  circle(0, 0, 250, rim, 5) +
  circle(0, 0, 238, cloth, 3) +
  around(8, i => (i % 2 ? "" : faint(0.28, path("M0 0L-90.5 -218.5A236.5 236.5 0 0 1 90.5 -218.5Z", "#fff")))) +
  around(8, () => circle(0, -243, 8, gold, 3), 22.5) +
  around(8, i =>
    at(
      0,
      -174,
      1,
      faint(0.2, circle(0, 0, 63, "#2A1030")),
      circle(0, 0, 58, i ? plate : "#FFE9A8", 3.5),
      ring(51, i ? pattern : "#E8962E", 6),
      ring(51, "#fff", 2.6, 'stroke-dasharray="0.1 8.8" stroke-linecap="round"'),
      faint(0.1, circle(0, 0, 41, "#5A2A50")),
    ),
  );

/**
 * Each wedge ends at 37.5, -90.5, which is 22.5 degrees off north at radius 98. Eight of them, 45
 * degrees wide, close the circle inside the pink rim of 104. The shadow reaches 112, just within
 * the square of 228 used for both this and the cake.
 */
const upperTier =
  faint(0.25, circle(0, 0, 112, "#2A1030")) +
  circle(0, 0, 104, "#F2A7B8", 4) +
  around(8, i => path("M0 0L-37.5 -90.5A98 98 0 0 1 37.5 -90.5Z", i % 2 ? "#FFE3EA" : cream, 2)) +
  circle(0, 0, 24, gold, 4) +
  circle(-6, -7, 7, "#FFF2B8");

/**
 * Stacked from the outside in, each smaller disc covering the middle of the one before. The red
 * berries are drawn with their tips downwards at y -38, so after turning all six tips point at the
 * centre.
 */
const cake =
  faint(0.25, circle(0, 0, 108, "#2A1030")) +
  circle(0, 0, 100, "#fff", 4) +
  circle(0, 0, 86, "#F7B9C8", 3.5) +
  around(12, () => circle(0, -72, 13, cream, 2.5)) +
  around(6, () => at(0, -38, 1, path("M0 14C-17 4 -14 -14 0 -12C14 -14 17 4 0 14Z", "#E8403A", 2.5), circle(-4, -3, 1.4, cream), circle(4, 1, 1.4, cream))) +
  circle(0, 0, 13, "#6CC24A", 2.5);

/** It hangs from its bowl, and the handle points. */
const spoon =
  path("M-6 16L-10 62L0 84L10 62L6 16Z", "#D5DCE8", 4) +
  ellipse(0, 0, 21, 27, "#E9EEF6", 4) +
  ellipse(2, 3, 13, 18, "#B4C0D6") +
  stroke("M-12 -4Q-12 -16 -4 -19", "#fff", 3.5);

/**
 * The fill url(#silver) is not defined here: sprites supplies that gradient as the third item of
 * the wheel-cloche entry, and the two must keep the same id. At radius 256 it is wider than the
 * 250 of tier, so laid on the same centre it covers the whole stand.
 */
const cloche =
  circle(0, 0, 256, gold, 5) +
  circle(0, 0, 240, "url(#silver)", 4) +
  around(24, () => faint(0.35, stroke("M0 -226V-170", "#7C88A8", 4))) +
  ring(156, "#fff", 4, 'opacity=".6"') +
  faint(0.7, stroke("M-190 -60A200 200 0 0 1 -70 -186", "#fff", 20)) +
  shadow(14, 18, 54, 54) +
  circle(0, 0, 46, gold, 5) +
  circle(-13, -14, 14, "#FFF2B8");

// The Wool Basket

const weave = (id, shape, [x, y, width, height], step = 26) =>
  clipped(
    id,
    shape,
    box(x, y, width, height, darker(wicker, 0.35)),
    repeat(Math.ceil(height / (step * 0.6)), row =>
      repeat(Math.ceil(width / (step * 2)) + 1, i =>
        box(x + (i - (row % 2) / 2) * step * 2, y + row * step * 0.6, step * 1.9, step * 0.52, row % 2 ? wicker : lighter(wicker, 0.15), 0, step / 4),
      ),
    ),
  );

/**
 * The same outline serves twice, as the clip for the weave and again as a stroke over it, because
 * clipping cuts the strips off without a line. With step 26, weave lays 34 rows (520 / 15.6,
 * rounded up) of 13 strips. Odd rows shift 26 to the left, and the extra strip fills the gap this
 * would leave on the right. The lining is inset by 26 on every side, so only a rim of wicker stays
 * visible.
 */
function woolStage(place) {
  const outside = box(14, 286, 604, 520, "none", 0, 190);
  return scene(
    850,
    room(850, 270, "#3FA098"),
    shadow(324, 566, 312, 272),
    weave("basket", outside, [14, 286, 604, 520]),
    box(14, 286, 604, 520, "none", 5, 190),
    box(40, 312, 552, 468, "#8E4A66", 4, 166),
    faint(0.25, box(58, 342, 522, 426, "#F2A7B8", 0, 152)),
    `<rect x="53" y="325" width="526" height="442" rx="154" fill="none" stroke="#F7D5DE" stroke-width="3" stroke-dasharray="10 9"/>`,
    place("reel", 46, 832, 1.1),
    place("thimble", 592, 834, 1.1),
    rod("M84 826C170 856 230 800 320 826S480 846 548 822", "#F2604F", 4, 2),
  );
}

/** Nearly white, to be tinted. */
const yarn = (colour, r = 58) =>
  at(
    0,
    0,
    r / 58,
    rod("M30 46C46 62 58 50 64 60", colour, 5, 2.5),
    clipped(
      "yarn",
      circle(0, 0, 58, "#fff"),
      circle(0, 0, 58, colour),
      ...[
        [20, 0, 9],
        [-55, 26, 4],
        [75, 30, 4],
      ].map(([turn, shift, count]) =>
        group(
          `rotate(${turn})`,
          repeat(count, i => {
            // The layer of nine strands is spaced 14 apart, from -50 to 62, and ignores its shift.
            // The layers of four start at their shift and are spaced 12 apart, so 26 gives 26, 38,
            // 50 and 62. Strands run from -70 to 70 and rely on the clip to end them at the edge
            // of the ball.
            const strand = `M-70 ${count > 4 ? i * 14 - 50 : shift + i * 12}q70 -30 140 0`;
            // The wide dark stroke goes under the narrow coloured one. At a spacing of 14 the dark
            // strokes, 15 wide, meet each other, and 4.5 of dark remains between neighbouring
            // strands.
            return stroke(strand, darker(colour, 0.38), 15) + stroke(strand, colour, 9.5);
          }),
        ),
      ),
      faint(0.2, path("M-58 10A58 58 0 1 0 30 -50A66 66 0 0 1 -58 10Z", "#3A1450")),
    ),
    ring(58, ink, 4.5),
  );

const coaster = colour =>
  around(16, () => circle(0, -50, 11, colour, 3)) +
  circle(0, 0, 51, colour) +
  circle(0, 0, 44, lighter(colour, 0.6)) +
  ring(44, darker(colour, 0.25), 2, 'stroke-dasharray="5 5"');

/** A luggage label, 150x100 around its middle, with its string above. */
const label =
  rod("M0 -38C-16 -56 12 -62 0 -78", "#F2604F", 3, 2) +
  path("M-40 -50H40L72 -24V42Q72 50 64 50H-64Q-72 50 -72 42V-24Z", cream, 4) +
  circle(0, -37, 6, wood, 2.5);

// The Warm Spot

const petStage = place =>
  scene(
    680,
    room(680, 400, "#C9785A"),
    // The sofa, from under which things come.
    shadow(70, 424, 130, 16),
    box(118, 396, 22, 28, "#6B4226", 4, 4),
    box(-30, 220, 170, 130, "#5E9A6A", 4, 36),
    box(-30, 326, 170, 74, "#72B07C", 4, 16),
    box(112, 288, 56, 112, "#5E9A6A", 4, 26),
    repeat(3, i => circle(14 + i * 40, 268, 4.5, "#3F7450")),
    box(210, 222, 150, 12, wood, 3, 3),
    place("jam-jar", 246, 221, 0.8),
    place("jam-jar-green", 316, 221, 0.7),
    ellipse(316, 556, 286, 104, "#B84A5A", 4),
    ellipse(316, 556, 256, 88, "#E9B872"),
    ellipse(316, 556, 222, 72, "#D9705A"),
    `<ellipse cx="316" cy="556" rx="271" ry="96" fill="none" stroke="${cream}" stroke-width="3" stroke-dasharray="9 9"/>`,
  );

const iron = "#5A5670";
/**
 * Shared by the cold stove and the fire, so that the lit opening covers the dark one exactly.
 */
const stoveDoor = fill => path("M-44 66V22A44 40 0 0 1 44 22V66Z", fill, 4);
/**
 * The bars stand at x -30, -10, 10 and 30. The outer two (i = 0 and 3) start at -5 and the inner
 * two at -14, following the arch of the door.
 */
const stoveBars = repeat(4, i => rod(`M${i * 20 - 30} ${i % 3 ? -14 : -5}V64`, darker(iron, 0.2), 3, 1.5));
/**
 * Painted from back to front: the body hides the tops of the legs, and the top plate hides the
 * lower end of the pipe. The pipe starts at y -330, the very top of the view box, so it seems to
 * go on upwards out of the picture.
 */
const stove =
  shadow(4, 136, 96, 13) +
  box(-22, -330, 44, 270, darker(iron, 0.15), 4) +
  box(-28, -150, 56, 14, iron, 4, 3) +
  [-1, 1].map(side => rod(`M${side * 52} 100Q${side * 58} 124 ${side * 72} 130`, iron, 12, 4)).join("") +
  box(-82, -56, 164, 164, iron, 5, 44) +
  faint(0.25, stroke("M-64 40V-10Q-64 -34 -44 -38", "#fff", 8)) +
  box(-92, -72, 184, 24, lighter(iron, 0.15), 4, 10) +
  path("M30 -72C22 -112 84 -112 78 -72Z", "#E08A4A", 4) +
  rod("M40 -100Q54 -124 70 -100", "#8A5A34", 3, 2) +
  stoveDoor("#2A2030") +
  rod("M-26 58L24 50", "#6B5A5A", 9, 2) +
  stoveBars +
  circle(0, 87, 7, gold, 3);
/**
 * An overlay holding just the opening, to be laid over stove. Both are exported with the same view
 * box, which keeps them in register; change one box and the other has to follow. The bars are
 * drawn again because the bright door fill would cover those of the stove.
 */
const stoveFire =
  stoveDoor("#F0622E") +
  path("M-34 64C-46 34 -22 30 -20 8C-10 20 -6 16 2 -8C18 10 14 22 26 14C42 36 38 50 32 64Z", "#FFB52E") +
  path("M-16 64C-24 46 -4 42 2 26C16 42 22 52 16 64Z", "#FFF2B8") +
  stoveBars;

/**
 * One path for the clip of the weave, the outline of the basket and the two small basket icons, so
 * a change of shape reaches them all.
 */
const basketFront = "M-128 -14Q0 44 128 -14Q126 62 76 72Q0 86 -76 72Q-126 62 -128 -14Z";
/**
 * The dark inside and the blue cushion come first and the woven front hides their lower halves.
 * The outline follows the weave because the clip leaves a bare edge, and the thick rim goes last
 * to cover the top of both.
 */
const basket =
  shadow(4, 68, 136, 22) +
  ellipse(0, -14, 128, 42, darker(wicker, 0.3), 4.5) +
  ellipse(0, -4, 110, 30, "#7FA8E0", 3) +
  weave("front", path(basketFront, "#fff"), [-130, -16, 260, 104], 20) +
  path(basketFront, "none", 4.5) +
  rod("M-126 -14Q0 44 126 -14", lighter(wicker, 0.3), 11, 3.5);

/**
 * The food is painted between the back rim and the front of the bowl, so the bowl hides its lower
 * edge. Full and empty differ in nothing else and share a view box, so one can replace the other
 * without a jump. The middle dot sits 3 lower than its neighbours, following the curve.
 */
const dish = full =>
  shadow(2, 34, 66, 11) +
  ellipse(0, -8, 52, 15, "#2F6CB0", 4) +
  (full
    ? rod("M14 -24L40 -44", cream, 8, 3) +
      circle(44, -46, 8, cream, 3) +
      path("M-42 -4C-50 -50 26 -56 30 -16Q30 4 -42 -4Z", "#C9683A", 4) +
      stroke("M-28 -22Q-20 -34 -4 -34", "#F0A878", 5)
    : "") +
  path("M-52 -8Q0 16 52 -8L62 26Q0 46 -62 26Z", "#4FA8F0", 4) +
  repeat(3, i => circle(i * 28 - 28, 19 + (i % 2) * 3, 5, cream));

/**
 * The straw covers the lower end of the handle, and the red band covers the tops of the straw
 * lines. Those lines spread from -12 to 12 above to -28 to 28 below.
 */
const broom =
  rod("M0 -104V36", "#C98A4A", 9, 3.5) +
  path("M-16 30H16L40 104Q0 114 -40 104Z", "#F0C860", 4) +
  repeat(5, i => stroke(`M${i * 6 - 12} 54L${i * 14 - 28} 102`, "#C9962E", 2.5)) +
  box(-21, 38, 42, 13, "#E8504A", 3.5, 4);

function fluff(colour) {
  // The distance from the centre cycles through 21, 22.5 and 24. As 11 is not a multiple of 3, the
  // cycle does not close evenly, which keeps the edge ragged.
  const tufts = width => around(11, i => circle(0, -21 - (i % 3) * 1.5, 9, colour, width));
  // The tufts are drawn twice: first with outlines, then without, so that the second pass paints
  // over the outlines between neighbours and leaves just the outer contour.
  return tufts(5) + tufts(0) + circle(0, 0, 24, colour) + around(5, () => stroke("M-8 -20q6 -6 12 0", darker(colour, 0.25), 2));
}

const eggShape = "M0 -29C14 -29 23 -6 23 8C23 22 13 29 0 29C-13 29 -23 22 -23 8C-23 -6 -14 -29 0 -29Z";
/**
 * The grade must be 0, 1 or 2, as it picks both the shell colour and the pattern. The line width
 * is left to the caller because the egg is shown at several scales: 3.5 for the icons at ppu 2,
 * 1.5 for the large eggs at ppu 5, and 5 inside the stamp, where a scale of 0.48 brings it down to
 * 2.4.
 */
function egg(grade, line) {
  // Made afresh on every call, so no draws carry over from one egg to the next.
  const roll = dice(9);
  // All three patterns are built for every egg, though one is used; the freckles therefore take
  // their 66 draws (22 times 3) whatever the grade.
  const patterns = [
    repeat(22, () => circle(roll(-22, 22), roll(-26, 27), roll(1, 2.8), "#B9814A")),
    repeat(4, i => stroke(`M-26 ${i * 13 - 19}q26 10 52 0`, i % 2 ? "#F2A7B8" : "#3C8BE0", 5.5)),
    stroke("M-25 2l7 8l6 -8l6 8l6 -8l6 8l6 -8l6 8l7 -8", "#E8862E", 3) + circle(0, -10, 4, "#E8403A", 1.2),
  ];
  // The stripes and the zigzag run past the shell, which is 23 wide to each side, and the clip
  // trims them. The outline has to stay outside the clip, or its outer half would be cut away.
  return (
    clipped(
      "shell",
      path(eggShape, "#fff"),
      path(eggShape, ["#FFF1D6", "#D6EEFF", gold][grade]),
      patterns[grade],
      faint(0.17, path("M-24 14C0 28 22 10 12 -28H30V32H-24Z", "#5A2A50")),
    ) +
    faint(0.8, stroke("M-14 -6Q-12 -17 -5 -21", "#fff", 3)) +
    path(eggShape, "none", line)
  );
}

/**
 * The outer dots at x -12 and 12 sit at y -4 and the inner ones at -10, an arc over the oval that
 * makes a paw print.
 */
const biscuit =
  circle(0, 0, 27, "#E3A85A", 3.5) +
  circle(-1, -2, 21, "#F0C47E") +
  ellipse(0, 7, 9, 7, "#9A5A2E") +
  [-12, -4, 4, 12].map(x => circle(x, Math.abs(x) > 5 ? -4 : -10, 3.8, "#9A5A2E")).join("");

// Table for Four

const diceStage = place =>
  scene(
    760,
    room(760, 190, "#6A5A9A", "#9A6A48"),
    ellipse(316, 350, 300, 118, "#7A3A52", 4),
    ellipse(316, 350, 272, 100, "#A8506A"),
    box(-10, 500, 652, 280, wood, 5),
    box(18, 524, 596, 260, "#3F8A5A", 4, 26),
    `<rect x="32" y="538" width="568" height="260" rx="18" fill="none" stroke="#BFE8A8" stroke-opacity=".5" stroke-width="2.5" stroke-dasharray="10 8"/>`,
    place("wax-stub-lit", 588, 520, 1),
  );

const chair =
  shadow(0, 76, 56, 9) +
  [-1, 1].map(side => box(side * 36 - 6, -70, 12, 146, wood, 3.5, 4) + circle(side * 36, -74, 9, wood, 3.5)).join("") +
  box(-32, -62, 64, 66, "#C9485A", 3.5, 14) +
  box(-48, 16, 96, 24, "#E0606E", 3.5, 10);

/**
 * The index is the number of pips and the entries are cells of a three by three grid, numbered 0
 * to 8 row by row, so 4 is the centre. The empty first entry gives a blank face, which die-times
 * uses as well.
 */
const pipsOf = [[], [4], [2, 6], [2, 4, 6], [0, 2, 6, 8], [0, 2, 4, 6, 8], [0, 2, 3, 5, 6, 8]];
/**
 * Takes 0 to 6 pips. Cell 5 is column 2, row 1, and lands at x 23, y -1. The rows are centred
 * slightly above the origin because the face ends at y 39, while the darker box beneath runs on to
 * 50 and shows as the near side.
 */
const die = (pips, colour = "#FFFAEE") =>
  box(-46, -44, 92, 94, darker(colour, 0.25), 4.5, 20) +
  box(-43, -42, 86, 81, colour, 0, 18) +
  pipsOf[pips].map(i => circle((i % 3) * 23 - 23, Math.floor(i / 3) * 22 - 23, pips === 1 ? 12 : 8, pips === 1 ? "#E8403A" : ink)).join("");

/**
 * The rim ellipse is drawn after the body to cover its straight top edge, and the dark opening
 * goes on the rim.
 */
const cup =
  shadow(4, 72, 62, 13) +
  path("M-62 -56L-46 62Q0 82 46 62L62 -56Z", "#A8503A", 5) +
  faint(0.25, path("M30 -50H60L45 61L22 70Z", "#3A1450")) +
  stroke("M-54 -14Q0 6 54 -14M-46 44Q0 62 46 44", gold, 4, 'stroke-dasharray="8 8"') +
  ellipse(0, -56, 62, 19, "#C9704A", 5) +
  ellipse(0, -55, 50, 12, "#4A2420");

// Icons

const ticket = (colour, sign) =>
  turned(0, 0, -14, path("M-29 -20H29V-7A7 7 0 0 0 29 7V20H-29V7A7 7 0 0 0 -29 -7Z", colour, 3.5), faint(0.4, box(-25, -17, 50, 5, "#fff", 0, 2)), sign);
/**
 * The wedges are drawn for a radius of 30 and scaled by r / 30, while the outlines of the disc and
 * the hub keep their width at any size. Each wedge spans about 46 degrees, so four of them leave
 * cream gaps of nearly the same width.
 */
const smallWheel = r =>
  circle(0, 0, r, cream, 3) +
  at(
    0,
    0,
    r / 30,
    around(4, () => path("M0 0L-11 -26A28 28 0 0 1 11 -26Z", "#F2604F")),
  ) +
  circle(0, 0, r / 4, gold, 2.5);
/**
 * Four circles along one side, at -19.5, -6.5, 6.5 and 19.5, are turned to all four sides to form
 * the toothed edge. The cream square then hides their inner halves, outlines included.
 */
const stamp = (colour, sign) =>
  turned(
    0,
    0,
    8,
    around(4, () => repeat(4, i => circle(i * 13 - 19.5, -22, 5.5, cream, 3))),
    box(-23, -23, 46, 46, cream),
    box(-18, -18, 36, 36, colour, 2, 3),
    sign,
  );
/**
 * Figures as bare paths, kept to x 3 and beyond so that they clear the cross that times draws on
 * the left. There are just these four, and times needs an entry here for any other number.
 */
const strokes = {
  1: "M6 -8L12 -13V13",
  2: "M3 -7C4 -17 20 -15 18 -4C17 2 6 6 3 13H19",
  3: "M3 -10C12 -18 24 -6 10 -1C26 2 14 20 3 10",
  5: "M18 -13H6L4 -2C24 -8 22 20 3 11",
};
/**
 * The plain disc goes over the ten outlined circles and hides the lines inside it, leaving a
 * scalloped badge.
 */
const times = (n, colour) =>
  around(10, () => circle(0, -22, 8, colour, 3.5)) +
  circle(0, 0, 24, colour) +
  rod("M-18 -3L-7 9M-7 -3L-18 9", "#fff", 3.5, 2) +
  rod(strokes[n], "#fff", 4.5, 2.2);

/**
 * Built from the bottom up: lower slice, lettuce, cheese, upper slice. The pale top face goes
 * last, over the crusted block that forms its sides.
 */
const sandwich =
  shadow(4, 50, 104, 14) +
  path("M-92 22L20 -26L96 20V40L-16 56L-92 40Z", "#E3B574", 4.5) +
  rod("M-92 16q12 14 24 6t26 6t28 6t30 -4t34 -6t44 -10", "#6CC24A", 8, 3) +
  path("M-30 24L-14 46L8 24Z", gold, 3.5) +
  path("M-92 -8L20 -54L96 -10V8L-16 26L-92 10Z", "#E3B574", 4.5) +
  path("M-92 -8L20 -54L96 -10L-16 8Z", "#FFF1D6", 4);

/**
 * The buckles run from y -40 to -10, so they straddle the lid line at -26, and they are painted
 * after it and after the straps.
 */
const trunk =
  shadow(6, 92, 160, 18) +
  rod("M-40 -76V-98H40V-76", "#6B4226", 11, 4) +
  box(-146, -78, 292, 168, "#B8683A", 5, 24) +
  faint(0.2, box(-142, 44, 284, 43, "#3A1450", 0, 20)) +
  stroke("M-146 -26H146", ink, 4) +
  [-1, 1].map(side => box(side * 92 - 14, -78, 28, 168, "#6B4226", 4) + box(side * 92 - 19, -40, 38, 30, gold, 4, 6)).join("") +
  turned(-28, 30, -12, ellipse(0, 0, 34, 24, "#7FC8E8", 3), stroke("M-16 -5H16M-11 7H11", cream, 4)) +
  turned(40, 44, 14, box(-20, -16, 40, 32, "#F2A7B8", 3, 3));

/**
 * Returns one flat list of records, each with a name, svg, view box, page and ppu. It is
 * asynchronous because of stage, whose result the wool, pets and dice stages need for placing
 * other pictures in the scene.
 */
export async function sprites(kit) {
  const place = await stage(kit);
  // An entry is either an array of svg, box and optional defs, or the object that scene returns,
  // whose fields are taken as they are. The spread comes last, so a field in such an object would
  // override the shared ones. For an array of two items defs is undefined.
  const drawings = (company, list) =>
    Object.entries(list).map(([name, one]) => ({
      name,
      page: "late",
      company,
      ppu: 1.5,
      keep: true,
      ...(Array.isArray(one) ? { svg: one[0], box: one[1], defs: one[2] } : one),
    }));
  // Each value is a plain svg string that must fit within 34 of the origin, as all icons get the
  // box square(68). In game-wheel the spoon, scaled by 0.26 and moved up 25, reaches from about
  // -32 to -3, so its handle ends at the hub.
  const icons = {
    "game-wheel": smallWheel(27) + at(0, -25, 0.26, spoon),
    "game-wool": yarn("#F2806E", 27),
    "game-pets": at(0, -8, 0.8, egg(0, 4)) + at(0, 12, 0.24, path(basketFront, wicker, 14), stroke("M-100 34Q0 68 100 34", darker(wicker, 0.3), 9)),
    "game-dice": turned(11, -9, 16, at(0, 0, 0.38, die(3, "#B99AF0"))) + turned(-9, 9, -12, at(0, 0, 0.44, die(5))),
    "ticket-wool": ticket("#5CC9C0", yarn("#F2806E", 14)),
    "ticket-wheel": ticket("#7FB8F0", smallWheel(14)),
    "ticket-wheel-gold": ticket(gold, smallWheel(14)),
    "ticket-dice": ticket("#6CC27A", at(0, 0, 0.28, die(5))),
    "stamps-wheel": stamp("#7FB8F0", smallWheel(13)),
    "stamps-pets": stamp("#8CD07A", at(0, 0, 0.48, egg(0, 5))),
    "times-1": times(1, "#B9B3A8"),
    "times-2": times(2, "#6CC24A"),
    "times-3": times(3, "#4A9BF0"),
    "times-5": times(5, "#A95FE8"),
    "pet-egg-0": egg(0, 3.5),
    "pet-egg-1": egg(1, 3.5),
    "pet-egg-2": egg(2, 3.5),
    "pet-fluff": fluff("#B98A5A") + rod("M0 8V-6", "#6CC24A", 3, 2) + path("M0 -4C-18 -2 -16 -20 0 -8C14 -24 20 -4 0 -4Z", "#6CC24A", 2.5),
    "pet-basket-icon": at(0, -4, 0.24, ellipse(0, -14, 128, 42, darker(wicker, 0.3), 14), path(basketFront, wicker, 14)),
    Tamagotchi_Exp: biscuit,
  };
  // pet-crack has its ppu raised from 1.5 to 5 after drawings has run, to match the large eggs,
  // which use the same box and ppu, so that the crack fits over them. The die faces take their
  // names from the indexes of pipsOf, giving die-0 to die-6.
  return [
    ...Object.entries(icons).map(([name, svg]) => ({ name, svg, page: "interface", ppu: 2, box: square(68), keep: true })),
    ...drawings("wheel", {
      "stage-wheel": wheelStage(),
      "wheel-tier": [tier("#8CCBE0", "#C9D2E0", "#fff", "#4A8BD8"), square(512)],
      "wheel-tier-good": [tier("#8A4AB0", gold, "#FFFDF4", "#F0B02E"), square(512)],
      "wheel-upper": [upperTier, square(228)],
      "wheel-cake": [cake, square(228)],
      "wheel-spoon": [spoon, [-26, -32, 52, 120]],
      "wheel-cloche": [
        cloche,
        square(524),
        `<radialGradient id="silver" cx=".38" cy=".34" r=".75"><stop stop-color="#FAFCFF"/><stop offset="1" stop-color="#8E9AB8"/></radialGradient>`,
      ],
      "wheel-ring": [ring(60, ink, 13) + ring(60, "#FFE04A", 8), square(136)],
    }),
    ...drawings("wool", {
      "stage-wool": woolStage(place),
      "wool-ball": [yarn("#FFFFFF"), square(140)],
      "wool-thread": [rod("M0 96C-50 70 60 50 20 24C-20 0 -50 40 -14 40C40 36 50 -30 0 -40C-40 -48 -20 -90 24 -94", "#fff", 6, 2.5), [-60, -104, 120, 208]],
      "wool-whirl": [
        around(5, i => rod("M0 -14C50 -30 110 -10 130 70C138 110 120 150 90 176", ["#F2806E", gold, "#7FB8F0", "#8CD07A", "#C9A0F0"][i], 8, 3)),
        square(420),
      ],
      "wool-mat": [coaster("#E9D5B0"), square(132)],
      "wool-mat-times": [coaster("#B98CF0"), square(132)],
      "wool-mat-target": [coaster(gold), square(132)],
      "wool-tag": [label, [-76, -84, 152, 138]],
    }),
    ...drawings("pets", {
      "stage-pets": petStage(place),
      "pet-stove": [stove, [-104, -330, 208, 484]],
      "pet-stove-lit": [stoveFire, [-104, -330, 208, 484]],
      "pet-basket": [basket, [-144, -62, 288, 156]],
      "pet-broom": [broom, [-46, -114, 92, 228]],
      "pet-soil": [fluff("#B4AEBE"), square(68)],
      "pet-crack": [stroke("M-21 -4l8 5l6 -8l7 9l6 -8l7 7l8 -5M-7 -7l1 -7M6 -6l3 -7", ink, 1.2), square(68)],
      Tamagotchi_meal_01: [dish(false), [-72, -60, 144, 108]],
      Tamagotchi_meal_02: [dish(true), [-72, -60, 144, 108]],
    }).map(one => (one.name === "pet-crack" ? { ...one, ppu: 5 } : one)),
    ...[0, 1, 2].map(grade => ({ name: `pet-egg-${grade}-large`, svg: egg(grade, 1.5), box: square(68), page: "late", company: "pets", ppu: 5, keep: true })),
    ...drawings("dice", {
      "stage-dice": diceStage(place),
      "stage-dice-head": scene(170, room(170, 150, "#6A5A9A", "#9A6A48")),
      "dice-chair": [chair, [-60, -88, 120, 176]],
      "dice-cup": [cup, [-70, -82, 140, 170]],
      "die-times": [die(0, "#7A5AC0"), square(104)],
      ...Object.fromEntries(pipsOf.map((_, pips) => [`die-${pips}`, [die(pips), square(104)]])),
    }),
    ...drawings("luggage", { "luggage-trunk": [trunk, [-170, -110, 340, 224]], "luggage-sandwich": [sandwich, [-112, -62, 224, 130]] }),
  ];
}
