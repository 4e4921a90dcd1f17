// Room Service: plate, cup, spoon and cloth in the colours of each room, the tray that holds them, and the Dumbwaiter that brings them up.
import {
  at,
  block,
  box,
  circle,
  darker,
  ellipse,
  fall,
  ink,
  iso,
  lighter,
  mirrored,
  onLeftWall,
  onRightWall,
  path,
  repeat,
  rod,
  shadeBelow,
  softShade,
  stroke,
  turned,
} from "../shapes.mjs";

/**
 * Six-digit colours; the washes further down add two digits of opacity to such a value.
 */
const china = "#FFFAEE",
  silver = "#D8E0EA",
  brass = "#F0B83C",
  wood = "#A8683A";

/** Each room's colour, and the small sign that its crockery bears. */
const rooms = {
  hall: ["#C8962E", colour => path("M0 -7L5 0L0 7L-5 0Z", colour)],
  larder: ["#5E9E34", colour => path("M-5 6Q-8 -5 6 -7Q8 5 -5 6Z", colour)],
  window: ["#4A9BE0", colour => repeat(3, i => turned(0, 0, i * 60, stroke("M0 -6.500V6.500", colour, 2.2)))],
  kitchen: ["#E0622A", colour => path("M0 -8Q8 1 4 5Q0 8 -4 5Q-7 1 -3 -2Q-1 -3 0 -8Z", colour)],
  sewing: ["#D04A78", colour => stroke("M-5 -5L5 5M5 -5L-5 5", colour, 3)],
};

/**
 * Discs are laid from the largest to the smallest. Twelve dots, 30 degrees apart, sit at radius
 * 23, in the band between the coloured disc and the inner ring. The last disc is slightly off
 * centre, which leaves a thin shade at the upper left.
 */
const plate = (colour, sign) =>
  circle(0, 0, 29, china, 3.5) +
  circle(0, 0, 26.5, colour) +
  repeat(12, i => turned(0, 0, i * 30, circle(0, -23, 1.5, china))) +
  circle(0, 0, 19.5, darker(china, 0.16), 1.6) +
  circle(1, 1.2, 17, china) +
  at(0.5, 0.5, 1.3, sign(colour)) +
  stroke("M-23 -11A25 25 0 0 1 -11 -23", "#FFFFFF", 2.4, 'opacity=".7"');

/**
 * Takes the same two arguments as the other pieces, so a room's entry can be spread into it. The
 * handle goes down before the body, which covers its ends.
 */
const cup = (colour, sign) =>
  ellipse(0, 19, 29, 9, china, 3.5) +
  ellipse(0, 18, 19, 5, colour) +
  rod("M17 -8Q31 -11 28 0Q26 7 13 8", colour, 3.6, 2.6) +
  path("M-23 -15Q-22 16 -8 19H4Q18 16 19 -15Z", china, 3.5) +
  path("M17 -10Q15 14 3 17Q11 6 11 -9Z", darker(china, 0.14)) +
  stroke("M-20 -7Q-2 0 16 -7", colour, 3.6) +
  ellipse(-2, -15, 21, 7, china, 3.5) +
  ellipse(-2, -14, 16, 4, "#B8702E") +
  at(-2, 7, 0.9, sign(colour));

/**
 * The end of the handle is already in the room's colour, so the sign is drawn in china to stay
 * visible on it.
 */
const spoon = (colour, sign) =>
  turned(
    0,
    0,
    40,
    rod("M0 -8V16", silver, 4.5, 3),
    ellipse(0, 23, 9, 12, colour, 3.2),
    at(0, 23, 0.8, sign(china)),
    ellipse(0, -20, 12.5, 16, silver, 3.5),
    ellipse(1, -19, 8, 11.5, darker(silver, 0.2)),
    stroke("M-5 -23Q-4 -28 0 -29", "#FFFFFF", 2.6),
  );

/**
 * The stripes append AA to colour for transparency, which works for a six-digit hex value but not
 * for a colour name. The first line is the darker lower fold, showing at the edges of the tilted
 * top.
 */
const cloth = (colour, sign) =>
  path("M-25 -17L19 -25L28 17L-17 27Z", darker(colour, 0.15), 3.5) +
  turned(
    -1,
    -1,
    5,
    box(-23, -22, 45, 44, china, 3.5, 3),
    repeat(2, i => box(-21, -16 + i * 27, 41.5, 5, colour + "AA") + box(-17 + i * 28, -20, 5, 40.5, colour + "AA")),
    sign(colour),
    path("M22 8L8 22Q8 11 10 10Q12 8 22 8Z", lighter(colour, 0.55), 2.5),
  );

/**
 * The position here becomes the number in the sprite name: service-hall-0 is the plate and
 * service-hall-3 the cloth. A new piece belongs at the end, or the existing names change their
 * pictures.
 */
const parts = [plate, cup, spoon, cloth];

/**
 * Drawn round 0,0 with its surface almost at y 0; those who use it shift it down to where the
 * crockery or the cover stands.
 */
const tray =
  ellipse(2, 9, 76, 22, "#1C101844") +
  ellipse(0, 3, 76, 21, darker(silver, 0.3), 3) +
  ellipse(0, -1, 76, 20, silver, 3) +
  ellipse(0, -1, 66, 15, darker(silver, 0.14)) +
  stroke("M-68 -4Q-58 -15 -26 -18", "#FFFFFF", 2);

/**
 * The dome is 58 wide to each side, which fits within the 66 of the tray's inner ellipse. The
 * front of the dumbwaiter reuses it at 0.36.
 */
const cover =
  circle(0, -40, 6.5, brass, 3) +
  path("M-58 32Q-58 -34 0 -34Q58 -34 58 32Q0 52 -58 32Z", silver, 3) +
  path("M22 -29Q56 -16 56 31Q44 36 30 38Q42 0 22 -29Z", darker(silver, 0.22)) +
  stroke("M-46 12Q-42 -16 -18 -24", "#FFFFFF", 4.5) +
  rod("M-59 32Q0 52 59 32", brass, 4, 2.5);

/**
 * Laid from back to front: tray, cloth, plate, cup, spoon. The spoon is already turned by 40
 * degrees in its own drawing, and 42 more here lay it almost flat.
 */
const laid = look =>
  at(0, 42, 1, tray) +
  at(-40, 14, 0.85, cloth(...look)) +
  at(2, -8, 1.62, plate(...look)) +
  at(40, 26, 0.92, cup(...look)) +
  turned(-22, 42, 42, at(0, 0, 0.85, spoon(...look)));

/** Pale, to be tinted. */
const tablecloth =
  box(0, 0, 616, 400, "#F4F4F4") + repeat(8, i => box(i * 80 + 8, 0, 40, 400, "#40304022")) + repeat(5, i => box(0, i * 80 + 20, 616, 40, "#40304022"));

/**
 * Gives back just defs and svg, to be spread over an entry that holds the name and the box. All
 * positions are in that box of 632 by 520.
 */
function hatch() {
  const bell = path("M-20 16Q-14 8 -14 -4Q-14 -18 0 -18Q14 -18 14 -4Q14 8 20 16Z", brass, 3.5) + stroke("M-7 4V-5Q-7 -10 -2 -11", "#FFF0A8", 3);
  const panel = x => box(x, 404, 104, 96, darker(wood, 0.22), 3, 5);
  // The five marks stand at -68, -34, 0, 34 and 68 degrees round the dial; the knob comes last and
  // hides the foot of the pointer.
  const dial =
    path("M-52 0A52 44 0 0 1 52 0Z", china, 4) +
    repeat(5, i => turned(0, -2, i * 34 - 68, circle(0, -33, 3, ink))) +
    rod("M0 -3L20 -24", "#E0483C", 3, 1.5) +
    circle(0, -3, 6, brass, 2.5);
  // The stripes and the hall's signs, here in a paler colour than its own, run down to y 400; the
  // wooden panelling from 372 covers their ends.
  const wall =
    box(0, 0, 632, 520, "#3E6A5C") +
    repeat(11, i => box(i * 60 + 4, 0, 24, 400, "#4A7A68") + repeat(6, j => at(i * 60 + 46, 30 + j * 64, 0.9, rooms.hall[1]("#C8B46E88")))) +
    box(-4, 384, 640, 140, wood, 4) +
    box(-4, 372, 640, 18, lighter(wood, 0.22), 4) +
    panel(14) +
    panel(514);
  const shaft =
    at(316, 72, 1, dial) +
    box(118, 76, 396, 366, lighter(wood, 0.12), 5, 10) +
    stroke("M128 430V86H502", lighter(wood, 0.45), 4) +
    box(144, 102, 344, 324, "url(#shaft)", 5, 8) +
    repeat(2, i => rod(`M${166 + i * 300} 106V422`, "#C9A878", 5, 2)) +
    box(100, 424, 432, 26, lighter(wood, 0.3), 5, 8);
  // The gradient and clip names must match the url references in the drawing. The frame is painted
  // after the clipped group and outside it, because the clip follows the same rounded rectangle
  // and would cut off the outer half of its line.
  return {
    defs: fall("shaft", [0, "#1C1018"], [1, "#3A2430"]) + '<clipPath id="edge"><rect x="2" y="2" width="628" height="516" rx="18"/></clipPath>',
    svg:
      `<g clip-path="url(#edge)">${wall}${shaft}${rod("M570 0V96", "#C9A878", 4, 2)}${at(570, 114, 1.2, circle(0, 18, 6, darker(brass, 0.3), 3), bell)}</g>` +
      box(2, 2, 628, 516, "none", 4, 18),
  };
}

function dumbwaiter() {
  // Width and depth are floor measures and the height is on another scale. Whoever places the
  // sprite needs half of width and depth, so these values are tied to the anchor.
  const [w, d, h] = [1.1, 0.9, 158];
  // Three strokes through the centre, 60 degrees apart, make six spokes.
  const wheel =
    circle(0, 0, 22, brass, 3) +
    circle(0, 0, 15, darker(brass, 0.45)) +
    repeat(3, i => turned(0, 0, i * 60, stroke("M0 -16V16", brass, 3.5))) +
    circle(0, 0, 4.5, brass, 2);
  // Drawn flat, with y 0 at the floor and negative values upwards, and then laid on the left wall.
  // The scaled cover spans about 12 to 54 and so fits the opening from 7 to 59.
  const front =
    box(7, -132, 52, 72, "#2A1820", 3, 4) +
    box(10, -100, 46, 38, "#FFC94D66") +
    at(33, -80, 0.36, cover) +
    box(7, -132, 52, 20, lighter(wood, 0.25), 3, 3) +
    circle(33, -121, 3, brass, 2) +
    box(9, -44, 48, 30, darker(wood, 0.18), 2.5, 3) +
    path("M21 -138A12 12 0 0 1 45 -138Z", china, 2.5) +
    stroke("M33 -139L38 -146", "#E0483C", 2);
  const side =
    rod("M14 -150V-52", "#E3CFA0", 3, 2) +
    path("M5 -36Q8 -42 8 -48Q8 -56 14 -56Q20 -56 20 -48Q20 -42 23 -36Z", brass, 2.5) +
    box(28, -140, 18, 120, darker(wood, 0.42), 2.5, 3);
  // The wheel's centre is over the middle of the floor, 34 above h and so 24 above the roof slab,
  // which ends at h + 10.
  const [topX, topY] = iso(w / 2, d / 2, h + 34);
  // Painted from back to front, as nothing sorts the blocks: the wall pictures go over the
  // cabinet, the ledge that sticks out goes over them, and the roof and winch come last.
  return (
    block([0, 0, 0], [w, d, 8], darker(wood, 0.25)) +
    block([0.04, 0.04, 8], [w - 0.04, d - 0.04, h], wood) +
    onLeftWall(0.04, d - 0.04, 0, front) +
    onRightWall(w - 0.04, d - 0.04, 0, side) +
    block([0.06, d - 0.04, 52], [w - 0.06, d + 0.16, 59], lighter(wood, 0.2), 2.5) +
    block([-0.04, -0.04, h], [w + 0.04, d + 0.04, h + 10], "#3E7A68") +
    at(topX, topY, 1, rod("M-10 26L0 0", wood, 5, 2.5), mirrored(rod("M-10 26L0 0", wood, 5, 2.5)), rod("M-21 0V22M21 0V26", "#E3CFA0", 2.5, 2), wheel)
  );
}

export function sprites() {
  const large = (name, svg, area, ppu) => ({ name, svg, page: "late", company: "RoomService", ppu, box: area, keep: true });
  // Half of the 1.1 by 0.9 floor used in dumbwaiter. Change both together, since the shadow and
  // the anchor rest on this point.
  const middle = iso(0.55, 0.45);
  // Each room gives five sprites, its four pieces and the laid tray. The stage entry starts with
  // an empty svg, which the later spread of hatch() replaces; spread the other way round, the
  // picture would be empty.
  return [
    ...Object.entries(rooms).flatMap(([room, look]) => [
      ...parts.map((draw, i) => ({ name: `service-${room}-${i}`, svg: draw(...look), page: "interface", ppu: 3, box: [-34, -34, 68, 68], keep: true })),
      large(`service-${room}`, laid(look), [-82, -82, 164, 164], 2.6),
    ]),
    large("service-covered", at(0, 36, 1, tray) + at(0, 0, 1, cover), [-82, -82, 164, 164], 1.6),
    large("service-tray", tray, [-80, -24, 160, 56], 3.4),
    large("service-cover", cover, [-66, -50, 132, 99], 3.4),
    large("tablecloth", tablecloth, [0, 0, 616, 400], 0.6),
    { ...large("stage-dumbwaiter", "", [0, 0, 632, 520], 1.5), ...hatch() },
    {
      name: "dumbwaiter",
      svg: shadeBelow(...middle, 86) + dumbwaiter(),
      defs: softShade,
      anchor: middle,
      ppu: 103,
      unit: 64 / 1.22,
      box: [-110, -210, 230, 320],
    },
  ];
}
