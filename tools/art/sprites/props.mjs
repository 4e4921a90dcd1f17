// Small things that somebody lost, half sunk into the ground; each region has its own. And what neighbours leave on the doorstep.
import * as items from "./items.mjs";
import { at, blob, box, circle, darker, drawings, ellipse, group, ink, lighter, mix, num, path, repeat, rod, stroke, turned } from "../shapes.mjs";

/**
 * The bumpy upper edge is written twice: closed and filled first, then left open and stroked in a
 * darker green, so the underside gets no line. Only x and w move or stretch it; the height stays
 * between y -9 and 8. With x 3 and w 20 it runs from -17 to 23. Change one path and the other must
 * follow, or the rim leaves the fill.
 */
const earth = (x, w, colour = "#6FA83C") =>
  path(
    `M${x - w} 3C${x - w * 0.8} -6 ${x - w * 0.4} -3 ${x - w * 0.2} -6C${x + w * 0.1} -9 ${x + w * 0.5} -7 ${x + w * 0.6} -3C${x + w * 0.8} -5 ${x + w} -1 ${x + w} 3C${x + w * 0.5} 8 ${x - w * 0.5} 8 ${x - w} 3Z`,
    colour,
    0,
  ) +
  stroke(
    `M${x - w} 3C${x - w * 0.8} -6 ${x - w * 0.4} -3 ${x - w * 0.2} -6C${x + w * 0.1} -9 ${x + w * 0.5} -7 ${x + w * 0.6} -3C${x + w * 0.8} -5 ${x + w} -1 ${x + w} 3`,
    "#4F8A34",
    2.5,
  );
/** A thing that the ground has begun to swallow. */
const sunk = (thing, x, width) => `<g clip-path="url(#above)">${thing}</g>` + earth(x, width);
/**
 * The rectangle ends at -200 + 203 = 3, the height at which the earth starts on both sides, so
 * whatever reaches deeper is cut there and the earth drawn afterwards covers the cut. The id has
 * to match the one used in sunk. Things are turned inside the clipped group, so the cut stays
 * level however far they lean.
 */
const above = `<clipPath id="above"><rect x="-200" y="-200" width="400" height="203"/></clipPath>`;
const silver = "#D6DFE9";

/**
 * Each pair is a blade's foot and its height. The tip goes to 1.3 times the foot's x, so the tuft
 * fans out from the middle: [-14, 11] with tall 1 ends at -18.2, -11. The feet stay at y 2
 * whatever tall is, and three shades take turns by index.
 */
const bristle = (colour, tall) =>
  [
    [-14, 11],
    [-10, 16],
    [-5, 14],
    [-1, 20],
    [4, 15],
    [8, 18],
    [12, 12],
  ]
    .map(([x, h], i) =>
      path(
        `M${x - 2.5} 2Q${num(x * 1.1 - 2)} ${num(-h * tall * 0.6)} ${num(x * 1.3)} ${num(-h * tall)}Q${num(x * 1.1 + 2.5)} ${num(-h * tall * 0.5)} ${x + 2.5} 2Z`,
        [colour, lighter(colour, 0.28), darker(colour, 0.16)][i % 3],
      ),
    )
    .join("");

/**
 * The face lies 3 units above the dark ellipse, which leaves a rim showing in front. Two holes
 * means the first two of the list, both at y -5, so they are moved to -3, the middle of the face.
 */
const buttonLying = (colour, holes = 4) =>
  ellipse(0, 0, 22, 12, darker(colour, 0.3), 3.5) +
  ellipse(0, -3, 21, 11, colour, 0) +
  `<ellipse cy="-3" rx="15.5" ry="7.5" fill="none" stroke="${lighter(colour, 0.45)}" stroke-width="2.5"/>` +
  [
    [-4.5, -5],
    [4.5, -5],
    [-4.5, -1.2],
    [4.5, -1.2],
  ]
    .slice(0, holes)
    .map(([x, y]) => ellipse(x, holes === 2 ? -3 : y, 2.4, 1.5, darker(colour, 0.65)))
    .join("") +
  stroke("M-16 -8Q-8 -13 2 -13", "#fff", 2.5, 'opacity=".8"');
/**
 * The darker disc, shifted by 3 and 1, comes first and shows as thickness on the right. The face
 * has its centre at -16 and a radius of 20, so it reaches y 4, just past the cut at 3.
 */
const buttonStanding = colour =>
  sunk(
    turned(
      0,
      -16,
      14,
      circle(3, 1, 20, darker(colour, 0.35), 3.5) +
        circle(0, 0, 20, colour, 3.5) +
        `<circle r="14" fill="none" stroke="${lighter(colour, 0.45)}" stroke-width="2.5"/>` +
        [
          [-4, -4],
          [4, -4],
          [-4, 4],
          [4, 4],
        ]
          .map(([x, y]) => circle(x, y, 2.4, darker(colour, 0.65)))
          .join(""),
    ),
    3,
    20,
  );

/**
 * The handle is one curve stroked twice, 10 wide in ink and then 4.5 wide in cream, which leaves
 * 2.75 of ink on either side. It comes before the bowl, so the bowl hides its ends. The glaze
 * colours the band, the sign the surface inside the cup.
 */
const teacup = (glaze, sign) =>
  sunk(
    turned(
      2,
      -14,
      -18,
      stroke("M20 -6C36 -10 36 12 18 10", ink, 10) +
        stroke("M20 -6C36 -10 36 12 18 10", "#FBF6EE", 4.5) +
        path("M-24 -14C-24 10 -14 20 0 20C14 20 24 10 24 -14Z", "#FBF6EE", 3.5) +
        path("M24 -14C24 10 14 20 0 20C10 12 14 0 14 -13Z", "#D8CFE0") +
        ellipse(0, -14, 24, 8, "#E9DFD4", 3.5) +
        ellipse(0, -12, 17, 4.5, sign) +
        stroke("M-21 -2C-12 3 10 3 21 -2", glaze, 4),
    ),
    0,
    27,
  );
/**
 * The shaft stops near y -6, above the cut, so here it is the earth on top that hides its end. The
 * grey shape repeats the lower right edge of the silver one and has to change with it.
 */
const fork = sunk(
  turned(
    0,
    -6,
    16,
    path("M-3.500 0V-26C-10 -30 -12 -34 -12 -40V-58H-7.500V-42H-4V-60H0.500V-42H4V-60H8.500V-42H12V-58H13.500V-40C13 -33 10 -29 4 -26V0Z", silver, 3) +
      path("M1 0V-28C6 -30 9 -34 9 -40H13.500C13 -33 10 -29 4 -26V0Z", "#A3AFC6"),
  ),
  0,
  14,
);
const knife = sunk(
  turned(
    0,
    -4,
    -22,
    path("M-5 0V-34H5V0Z", "#B0563C", 3) +
      circle(0, -10, 1.8, silver) +
      circle(0, -24, 1.8, silver) +
      path("M-6 -36H7C9 -52 6 -66 -6 -74Z", silver, 3) +
      path("M2 -36H7C9 -50 7 -60 2 -67Z", "#A3AFC6"),
  ),
  0,
  13,
);
/**
 * The bowl begins at -30 and the handle goes up to -32, so they overlap, and the bowl drawn later
 * hides the joint.
 */
const littleSpoon = sunk(
  turned(
    0,
    -4,
    20,
    path("M-3 0V-32H3V0Z", silver, 3) +
      path("M0 -30C-13 -32 -15 -58 0 -60C15 -58 13 -32 0 -30Z", silver, 3) +
      path("M0 -34C-9 -36 -10 -54 0 -56C8 -52 8 -38 0 -34Z", "#A3AFC6"),
  ),
  0,
  13,
);
/**
 * Nothing is clipped here: the post ends at y 4 and the earth, drawn last, covers its foot. Lifted
 * by 8, the sock has its cuff at -60, while the post stops at -40, so its upper end stays hidden
 * inside the sock.
 */
const sock = (colour, stripe) =>
  rod("M0 4V-40", "#9A6238", 6, 3) +
  at(
    0,
    -8,
    1,
    path("M-14 -50H10L12 -22C14 -12 26 -12 30 -2C32 8 20 12 8 8C-8 4 -14 -8 -13 -22Z", colour, 3.5) +
      path("M-13.500 -38H11L11.500 -30H-13.500ZM-13 -22H12C13 -18 15 -16 17 -14L-11 -13Z", stripe) +
      path("M20 -12C28 -10 32 0 28 5C22 8 16 6 16 0Z", stripe) +
      path("M-15 -52H11V-44H-15Z", lighter(stripe, 0.2), 3),
  ) +
  earth(0, 12);
/**
 * The loose end is stroked in ink 5 wide and again in thread 2.4 wide, an outline of 1.3 on each
 * side.
 */
const reel = thread =>
  path("M-16 -36H16V-28H-16Z", "#E3B06C", 3) +
  path("M-12 -28H12V-4H-12Z", thread, 3) +
  stroke("M-11 -23H11M-11 -17H11M-11 -11H11", darker(thread, 0.25), 2.2) +
  path("M-17 -5H17V4Q0 9 -17 4Z", "#C98D4E", 3) +
  ellipse(0, -36, 16, 5, "#F2CF96", 3) +
  ellipse(0, -36, 4, 1.6, "#5F3824") +
  stroke("M12 -14C24 -12 20 4 32 3C40 2 38 -4 44 -4", ink, 5) +
  stroke("M12 -14C24 -12 20 4 32 3C40 2 38 -4 44 -4", thread, 2.4);
const thimble =
  path("M-15 4C-14 -12 -12 -26 -8 -30Q0 -36 8 -30C12 -26 14 -12 15 4Q0 10 -15 4Z", silver, 3.5) +
  path("M4 -33L8 -30C12 -26 14 -12 15 4Q10 7 4 7C8 -8 8 -20 4 -33Z", "#A3AFC6") +
  [
    [-6, -22],
    [0, -24],
    [-7, -14],
    [-1, -15],
    [5, -15],
    [-8, -6],
    [-2, -6],
    [4, -6],
  ]
    .map(([x, y]) => circle(x, y, 1.5, "#7F8AA4"))
    .join("") +
  stroke("M-15 1Q0 7 15 1", "#EDB43C", 3.5);
/**
 * The lean is in the coordinates, from 6, 2 up to -4, -52, so the earth is centred on 6, under the
 * foot and not under the head.
 */
const pin = colour => sunk(rod("M6 2L-4 -52", silver, 2.2, 2) + circle(-5, -58, 9, colour, 3) + circle(-8, -61, 2.5, "#fff"), 6, 10);
/**
 * Lit or not, the stub itself is the same, so one can replace the other without a jump. The flame
 * starts at -30 and the wick reaches -32, so they overlap.
 */
const waxStub = lit =>
  path("M-16 2V-22C-12 -28 12 -28 16 -22V2Q0 8 -16 2Z", "#FFF3DC", 3.5) +
  path("M6 -26C12 -25 16 -22 16 -22V2Q10 5 6 5Z", "#E2C8A8") +
  path("M-18 -22C-8 -30 10 -30 18 -22C18 -12 12 -12 10 -18C6 -18 6 -8 1 -8C-4 -8 -3 -18 -8 -18C-12 -10 -18 -14 -18 -22Z", "#FFFBF0", 3) +
  stroke("M0 -25V-32", ink, 3.5) +
  (lit
    ? path("M0 -54C5 -44 10 -42 9 -36C8 -31 4 -30 0 -30C-4 -30 -8 -32 -8 -37C-8 -42 -2 -46 0 -54Z", "#F2702E", 3) +
      path("M0 -43C3 -38 5 -37 4 -34A4 4 0 0 1 -4 -34C-4 -37 -1 -39 0 -43Z", "#FFE36A")
    : "");
const jamJar = (jam, cap) =>
  path("M-22 -40C-28 -34 -28 -26 -28 -16V-4Q-28 6 0 7Q28 6 28 -4V-16C28 -26 28 -34 22 -40Z", "#EAF5F6", 3.5) +
  path("M-25 -24Q0 -18 25 -24V-5Q24 3 0 4Q-24 3 -25 -5Z", jam) +
  path("M10 -21Q20 -22 25 -24V-5Q24 2 8 4Q14 -8 10 -21Z", darker(jam, 0.25)) +
  path("M-25 -38Q0 -32 25 -38L28 -46Q14 -54 0 -53Q-14 -54 -28 -46Z", cap, 3.5) +
  box(-13, -19, 26, 13, "#FFF8E6", 2.5, 3) +
  stroke("M-19 -28V-18", "#fff", 4);
/**
 * Each head is turned to follow its stick. The first stick runs 30 across and 34 up, about 41
 * degrees from upright, hence 42; the second runs 24 and 30, about 39, hence -38.
 */
const matches =
  rod("M-14 4L16 -30", "#E8C48A", 4, 2.2) +
  turned(18, -33, 42, ellipse(0, 0, 5, 7, "#E0504A", 2.5)) +
  rod("M14 4L-10 -26", "#E8C48A", 4, 2.2) +
  turned(-12, -29, -38, ellipse(0, 0, 5, 7, "#5A4A44", 2.5));
const puddle =
  path("M-44 2C-40 -12 -14 -14 0 -11C18 -17 44 -9 44 2C40 14 12 12 0 11C-18 17 -42 14 -44 2Z", "#6FC4E8", 0) +
  path("M-36 1C-32 -8 -12 -10 0 -7C16 -12 36 -6 36 1C32 10 10 8 0 7C-16 12 -34 10 -36 1Z", "#A5E4F6") +
  stroke("M-20 -2H-4M6 2H22", "#FFFFFF", 3) +
  `<ellipse cx="-8" cy="4" rx="8" ry="3" fill="none" stroke="#fff" stroke-width="2"/>`;
/**
 * The top and the darker side share the corner at -6, -10 and the edge from there to 36, -22;
 * moved in one path alone, they would bare the base colour or overlap.
 */
const cheese =
  path("M-34 4V-20L20 -42L36 -22V8Q0 18 -34 4Z", "#FFD04A", 3.5) +
  path("M-34 -20L20 -42L36 -22L-6 -10Z", "#FFE896", 3) +
  path("M-6 -10L36 -22V8Q20 13 -6 12Z", "#E8A62E") +
  circle(-20, -4, 5, "#D99A1E") +
  circle(8, 0, 6, "#C9861A") +
  circle(24, -8, 4, "#C9861A") +
  ellipse(8, -30, 6, 3, "#E8B63A");
/**
 * The stick stands at x 4, and so do the earth and the edge where the darker half of the canopy
 * begins.
 */
const umbrella = colour =>
  sunk(
    stroke("M4 4V-46", ink, 8) +
      stroke("M4 4V-46", "#8A5A34", 3.5) +
      path(
        "M-38 -34C-36 -62 -14 -72 4 -72C22 -72 44 -62 46 -34C38 -42 30 -42 24 -34C18 -42 10 -42 4 -34C-2 -42 -10 -42 -16 -34C-22 -42 -30 -42 -38 -34Z",
        colour,
        3.5,
      ) +
      path("M4 -72C22 -72 44 -62 46 -34C38 -42 30 -42 24 -34C24 -50 16 -64 4 -72Z", darker(colour, 0.25)) +
      stroke("M4 -72C-10 -62 -16 -50 -16 -36M4 -72V-36", darker(colour, 0.3), 2.5) +
      stroke("M4 -72V-79", ink, 5),
    4,
    11,
  );
/**
 * The shade repeats the heap's right edge from 26, -14 to 46, 4, so both curves change together.
 */
const snow =
  blob("M-46 4C-44 -12 -26 -20 -14 -16C-6 -30 20 -30 26 -14C40 -14 48 -4 46 4C26 12 -26 12 -46 4Z", "#F4FAFF", 5) +
  path("M26 -14C40 -14 48 -4 46 4C30 10 6 10 -6 9C10 4 24 -2 26 -14Z", "#C4DCF2");
const pan =
  path("M-46 -18V-6C-46 10 46 10 46 -6V-18Z", "#C9743A", 4) +
  path("M18 -10L46 -18V-6C46 2 30 5 14 6Z", "#964E2C") +
  ellipse(0, -18, 46, 15, "#E89A5C", 4) +
  ellipse(0, -16, 36, 10, "#8A4228") +
  rod("M46 -16L88 -26", "#5B4A44", 8, 3.5) +
  stroke("M-40 -8C-38 -2 -28 1 -18 2", "#FFC89A", 4);

/**
 * The point x, y is the lowest front corner, w the reach to each side, and edges going back rise
 * by half their width. With w 26 and h 26 the top has its front corner at -26, its side corners at
 * -39 and its back corner at -52. The strings join the middles of opposite edges and cross at -39,
 * where the bow sits; its loops keep their size on any parcel.
 */
const parcel = (x, y, w, h, paper, string) =>
  at(
    x,
    y,
    1,
    path(`M${-w} ${-h - w * 0.5}L0 ${-h}V0L${-w} ${-w * 0.5}Z`, paper, 3) +
      path(`M${w} ${-h - w * 0.5}L0 ${-h}V0L${w} ${-w * 0.5}Z`, darker(paper, 0.24), 3) +
      path(`M${-w} ${-h - w * 0.5}L0 ${-h - w}L${w} ${-h - w * 0.5}L0 ${-h}Z`, lighter(paper, 0.3), 3) +
      stroke(
        `M${-w / 2} ${num(-h - w * 0.75)}L${w / 2} ${num(-h - w * 0.25)}V${num(-w * 0.25)}M${w / 2} ${num(-h - w * 0.75)}L${-w / 2} ${num(-h - w * 0.25)}V${num(-w * 0.25)}`,
        string,
        4,
      ) +
      path(
        `M0 ${num(-h - w * 0.5)}C-12 ${num(-h - w * 0.5 - 12)} -16 ${num(-h - w * 0.5 + 2)} 0 ${num(-h - w * 0.5)}C12 ${num(-h - w * 0.5 - 12)} 16 ${num(-h - w * 0.5 + 2)} 0 ${num(-h - w * 0.5)}Z`,
        string,
        2.5,
      ),
  );
/**
 * Later parcels cover earlier ones, so the front ones come last. A parcel standing on another
 * takes the lower one's y minus its height: in the third pile 2 - 34 = -32, 4 - 28 = -24 and 20 -
 * 24 = -4.
 */
const parcels = [
  parcel(0, 10, 26, 26, "#D9A15C", "#E0504A"),
  parcel(-26, 4, 24, 30, "#D9A15C", "#E0504A") + parcel(24, 8, 22, 22, "#8FBCE0", "#FFF0D0") + parcel(0, 22, 18, 16, "#F2C9A0", "#5CB85A"),
  parcel(-34, 2, 28, 34, "#D9A15C", "#E0504A") +
    parcel(30, 4, 28, 28, "#8FBCE0", "#FFF0D0") +
    parcel(-30, -32, 20, 20, "#E8A0B8", "#FFF0D0") +
    parcel(28, -24, 18, 26, "#F4E0A8", "#8E56D8") +
    parcel(0, 20, 24, 24, "#A8D88A", "#E0504A") +
    parcel(-2, -4, 14, 12, "#F2C9A0", "#4F8FD0"),
];

export async function sprites(kit) {
  // The keys become the sprite names as they stand, so renaming one here renames the sprite.
  const all = {
    bristle: bristle("#B5894E", 1),
    "bristle-worn": bristle("#C9A268", 0.65),
    "bristle-tall": group("scale(1.5)", bristle("#A97A44", 1.15)),
    "button-lying-red": buttonLying("#E0604A"),
    "button-lying-blue": buttonLying("#5A9AE0", 2),
    "button-lying-pearl": buttonLying("#E8DCEC"),
    "button-standing": buttonStanding("#EDB43C"),
    teacup: teacup("#4F8FD0", "#B5733A"),
    "teacup-rose": teacup("#E0708A", "#8FD0C0"),
    fork: fork,
    knife: knife,
    teaspoon: littleSpoon,
    sock: sock("#F4EAD8", "#E0504A"),
    "sock-green": sock("#F4EAD8", "#4CA86A"),
    reel: reel("#E0504A"),
    "reel-blue": reel("#4F8FD0"),
    thimble: thimble,
    "pin-hedge": pin("#E0504A") + at(-20, 4, 0.8, pin("#4F8FD0")) + at(18, 6, 0.9, pin("#F0C040")),
    "wax-stub": waxStub(false),
    "wax-stub-lit": waxStub(true),
    "jam-jar": jamJar("#C9374A", "#F4C0C8"),
    "jam-jar-green": jamJar("#7CB83C", "#E0EBA0"),
    matches: matches,
    puddle: puddle,
    cheese: cheese,
    umbrella: umbrella("#8E56D8"),
    "umbrella-yellow": umbrella("#F0B83C"),
    snow: snow,
    pan: pan,
    "parcels-1": parcels[0],
    "parcels-2": parcels[1],
    "parcels-3": parcels[2],
  };
  // the boxes of the bag, standing in the world
  const goods = new Map((await items.sprites(kit)).map(item => [item.name, item.svg]));
  // Six names come out of this, such as treasure-wood and treasure-wood-open. Each needs a chest
  // of the same kind and state among the items, since the map gives undefined for a name it lacks.
  for (const kind of ["wood", "blue", "gold"])
    for (const state of ["", "-open"]) all[`treasure-${kind}${state}`] = at(0, -20, 1, goods.get(`chest-${kind}${state}`));
  // All of them share one box, from -80 to 110 across and -110 to 40 down, so a new drawing has to
  // fit it; the pan's handle already reaches 88. The clip goes along with each sprite, because the
  // sunk ones refer to it by id.
  return Object.entries(all).map(([name, svg]) => ({ name, svg, defs: above, ppu: 103, box: [-80, -110, 190, 150] }));
}
