// Under the floorboards: its props, the pictures of its five themes and of its stages, and the mimic. Also the pub's two other
// stages, and the boxes in which keepsakes come.
import { at, blob, block, box, circle, darker, dice, ellipse, fall, ink, lighter, num, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";
import { rounded, stage } from "./pictures.mjs";

const timber = "#9A6236";

/**
 * The pub's stage looks for the outline width 3.5 in this markup as text, to thin it for a large
 * coin. With another width here that replacement would find nothing, and say nothing. The inner
 * ring is written by hand and keeps its own width.
 */
const coin = (colour = "#E0964A") =>
  ellipse(0, 2, 25, 13, darker(colour, 0.35), 3.5) +
  ellipse(0, -3, 25, 13, colour, 3.5) +
  `<ellipse cy="-3" rx="17" ry="8" fill="none" stroke="${lighter(colour, 0.45)}" stroke-width="2.500"/>`;
/**
 * It rests on its origin: the centre is 16 up and the radius 17. The circle's outline is the one
 * that the marble icon thins by a text replacement of 3.5.
 */
const marble = colour =>
  circle(0, -16, 17, lighter(colour, 0.55), 3.5) +
  path("M-10 -8Q-12 -22 0 -18Q10 -14 9 -27Q17 -10 2 -9Q-4 -13 -10 -8Z", colour) +
  ellipse(-6, -24, 4.5, 3, "#fff");
/**
 * Drawn upright, then turned by 72 degrees so that it lies almost flat. The threads slant, each
 * rising by 4 from left to right, and the head comes after them.
 */
const screw = turned(
  0,
  -8,
  72,
  path("M-7 -18H7V18L0 32L-7 18Z", "#B4C2D0", 3),
  repeat(5, i => stroke(`M-7 ${-9 + i * 7}L7 ${-13 + i * 7}`, ink, 2)),
  path("M-15 -18Q-15 -32 0 -32Q15 -32 15 -18Z", "#DCE6EE", 3),
  stroke("M0 -31V-24", ink, 3),
);
/**
 * The foot reaches up to 22, where the narrower beam starts. It is painted first, so that the beam
 * stands on it.
 */
const post =
  block([-0.3, -0.3, 0], [0.3, 0.3, 22], "#B0604A") +
  block([-0.19, -0.19, 22], [0.19, 0.19, 150], timber) +
  stroke("M-16 -30V-96M-8 -70V-130", "#6B4026", 2) +
  circle(10, -118, 3, "#C8D2DC", 1.5);

/** Daylight that falls through a crack, and where it lands. */
const shaft = (x, top, bottom, width, colour, lean = 60) =>
  path(`M${x} ${top}h${width * 0.25}l${lean + width * 0.75} ${bottom - top}h${-width * 1.5}Z`, colour, 0, 'opacity=".2"') +
  `<g opacity=".35">${ellipse(x + lean + width * 0.25, bottom, width * 0.8, width * 0.2, colour)}</g>`;

/** The room under a floor: boards above, joists to the back, dust below. */
function cellar(width, height, hue, horizon) {
  // Sizes follow from width and height, so one drawing serves both callers: the ceiling is at 32.3
  // for a height of 190 and at 88.4 for 520. The shafts of light start near those heights, at 32
  // and 92, and have to move if this share changes.
  const roll = dice(width),
    ceiling = height * 0.17;
  // The svg refers to these three ids, so a caller must hand on `defs` along with it.
  const defs =
    fall("air", [0, darker(hue, 0.8)], [1, darker(hue, 0.45)]) +
    fall("dust", [0, darker(hue, 0.35)], [1, darker("#C8A880", 0.3)]) +
    radial("glow", [0, lighter(hue, 0.6), 0.6], [1, hue, 0]);
  // The posts reach 4 below the horizon; the floor is painted over their feet and leaves no gap.
  const posts = repeat(5, i => box(((i + 0.1) * width) / 4.5, ceiling, height * 0.06, horizon - ceiling + 4, darker(timber, 0.62)));
  // Each board is 3 narrower than its step of an eighth of the width, and the light strip painted
  // before them shines through the gaps. Starting at -6 takes nine boards instead of eight to
  // reach the right edge.
  const boards = repeat(9, i => box((i * width) / 8 - 6, -4, width / 8 - 3, ceiling * 0.62, i % 2 ? "#7A4A2A" : "#8A5632", 2));
  // The nails sit at 0.8 of the ceiling's height, the middle of a beam that runs from 0.55 to
  // 1.05.
  const joist =
    box(-4, ceiling * 0.55, width + 8, ceiling * 0.5, timber, 3) + repeat(7, i => circle(((i + 0.5) * width) / 7, ceiling * 0.8, 2.6, "#C8D2DC", 1.4));
  const motes = repeat(22, () => circle(roll(0, width), roll(ceiling, height * 0.85), roll(0.8, 2), "#FFF3CF88"));
  // The control point lies 12 above the horizon, so the floor bulges by 6 in the middle.
  const floor = path(`M0 ${horizon}Q${width / 2} ${horizon - 12} ${width} ${horizon}V${height}H0Z`, "url(#dust)");
  return {
    defs,
    svg:
      box(0, 0, width, height, "url(#air)") +
      posts +
      floor +
      ellipse(width / 2, horizon, width * 0.55, height * 0.5, "url(#glow)") +
      box(0, 0, width, ceiling * 0.6, "#FFE9A8") +
      boards +
      joist +
      motes,
  };
}

/**
 * First the hue, which tints cellar, light and marble, then the things as [name, x, y, size] in a
 * picture of 308 x 190. They are placed in the order given, without sorting by depth.
 */
const themes = {
  hall: ["#8A7AB8", ["thimble", 62, 158, 1.1], ["button-standing", 160, 164, 1.5], ["matches", 250, 168, 1.1]],
  larder: ["#6CA84C", ["jam-jar-green", 70, 158, 1.1], ["cheese", 160, 168, 1.3], ["jam-jar", 250, 160, 1.1]],
  sewing: ["#D0608C", ["reel-blue", 66, 158, 1.2], ["pin-hedge", 160, 166, 1.2], ["reel", 250, 164, 1.3]],
  window: ["#5AA8E0", ["pine-snow", 62, 160, 0.7], ["teacup", 160, 168, 1.4], ["crystal", 250, 164, 1.2]],
  kitchen: ["#E8803C", ["fork", 62, 160, 1], ["pan", 160, 168, 1.4], ["wax-stub-lit", 252, 164, 1.2]],
};

function theme(place, [hue, ...things]) {
  const { defs, svg } = cellar(308, 190, hue, 128);
  // The light falls from 96 and its pool is centred at 96 + 40 + 70 / 4 = 153.5, about the middle
  // of the picture and close to the second thing. It is painted before the things, so they stand
  // in it untinted.
  const light = shaft(96, 32, 160, 70, lighter(hue, 0.75), 40);
  return {
    defs,
    svg: rounded(308, 190, svg + light + things.map(thing => place(...thing)).join("") + at(112, 178, 0.6, coin()) + at(208, 182, 0.6, marble(hue))),
  };
}

function nailedDown() {
  // Four planks in steps of 48 from -2 cover the height of 190. Both nails are 26 from their edge,
  // at 26 and 308 - 26 = 282.
  const plank = i =>
    box(-4, i * 48 - 2, 316, 48, i % 2 ? "#7A4A2A" : "#8A5632", 3) + circle(26, i * 48 + 22, 4, "#C8D2DC", 2) + circle(282, i * 48 + 22, 4, "#C8D2DC", 2);
  // The crosswise board turns about 154 95, the middle of the picture, and comes after the planks
  // it holds down.
  return {
    svg: rounded(
      308,
      190,
      repeat(4, plank) + turned(154, 95, -18, box(-130, -20, 260, 40, "#B87A44", 3, 3), circle(-110, 0, 4, "#C8D2DC", 2), circle(110, 0, 4, "#C8D2DC", 2)),
    ),
  };
}

/** A gap in the skirting, and what shows of the way behind it. */
function way(hue, inside) {
  // Used twice: as a broad stroke for the frame, then filled. The filling covers the inner half of
  // the 16 wide stroke, so about 8 of the frame stays visible.
  const arch = "M52 186V104Q52 30 130 30Q208 30 208 104V186Z";
  const wall = repeat(6, i => box(i * 44 - 2, -2, 44, 192, i % 2 ? "#7A4A2A" : "#8A5632", 2));
  // The glow on the ground widens from 148 at the sill to 200 in front. `inside` comes last and so
  // lies over both the arch and that glow; its coordinates are those of the whole picture, with
  // the arch centred at x 130.
  return {
    defs: radial("deep", [0, lighter(hue, 0.5)], [0.55, hue], [1, darker(hue, 0.7)]),
    svg: rounded(
      260,
      210,
      wall +
        box(-2, 180, 264, 34, "#A88C6C", 3) +
        stroke(arch, "#C98D4E", 16) +
        path(arch, "url(#deep)", 4) +
        path("M56 186H204L240 212H20Z", hue, 0, 'opacity=".45"') +
        inside,
    ),
  };
}

/**
 * One eye is drawn and mirrored by the sign of `side`. The pair is centred in the arch, and `size`
 * makes its owner larger or nearer.
 */
const eyes = (size, colour) =>
  at(
    130,
    112,
    size,
    ...[-1, 1].map(side => path(`M${side * 8} 4L${side * 36} -12Q${side * 38} 14 ${side * 20} 13Z`, colour, 3) + circle(side * 21, 5, 4, ink)),
  );
/**
 * Its lower edge is at 74 + 12 = 86. The eyes it is used with have size 1.5 and reach up to 112 -
 * 18 = 94, so the two don't touch.
 */
const crown = at(130, 74, 1, path("M-26 12L-30 -14L-14 -2L0 -20L14 -2L30 -14L26 12Z", "#FFC94D", 3.5));
/**
 * Each step is 12 further in and 24 narrower, so all stay centred at 130: the last runs from 102
 * to 158. They darken on the way up, into the depth.
 */
const steps = repeat(4, i => box(66 + i * 12, 168 - i * 19, 128 - i * 24, 18, darker("#C8B0E8", i * 0.18), 2.5, 3));

// ---- boxes, each in a square of 200

function hatbox(colour, ribbon, state) {
  // Without a `state` the box is shut and its opening dark; with one it is lit. The stripes end
  // along the round bottom: the middle one at 70, the outermost at 70 - 4 * 2.4 = 60.4.
  const body =
    path("M-66 -6V54Q0 86 66 54V-6Z", colour, 6) +
    repeat(5, i => stroke(`M${-48 + i * 24} 8V${num(70 - Math.abs(i - 2) ** 2 * 2.4)}`, lighter(colour, 0.4), 7)) +
    path("M40 6V64Q54 60 63 53V0Z", darker(colour, 0.3), 0, 'opacity=".6"') +
    ellipse(0, -6, 66, 20, state ? "#FFF3B0" : darker(colour, 0.5), 6) +
    turned(-36, 44, -12, box(-17, -12, 34, 24, "#FFF4DA", 3, 4), stroke("M-9 -3H9M-9 4H3", "#8A5A34", 2.5));
  const bow =
    [-1, 1].map(side => blob(`M0 -24C${side * 20} -62 ${side * 56} -50 ${side * 38} -26Q${side * 22} -16 0 -24Z`, ribbon, 8)).join("") +
    circle(0, -25, 9, lighter(ribbon, 0.3), 4);
  // The bow is part of the lid, so it tilts and flies off with it.
  const lid =
    path("M-72 -16V4Q0 38 72 4V-16Z", darker(colour, 0.15), 6) + ellipse(0, -16, 72, 22, lighter(colour, 0.3), 6) + stroke("M0 -34V18", ribbon, 14) + bow;
  // The minus sign in front of the placeholder belongs to its first number: `open` gives L-78
  // -92H78, a high beam, and `ready` L-70 -26H70, a mere gleam under the lid.
  const light = state ? path(`M-58 -4L-${state === "open" ? "78 -92H78" : "70 -26H70"}L58 -4Q0 22 -58 -4Z`, "url(#out)") : "";
  const lids = { ready: turned(0, -20, -6, lid), open: turned(34, -56, 24, at(0, 0, 0.78, lid)) };
  // The light lies between body and lid, so it seems to come out of the box. A missing state finds
  // no entry in `lids` and falls back to the lid in its place.
  return { defs: fall("out", [0, "#FFF3B0", 0], [1, "#FFF3B0"]), svg: at(0, 12, 1, body, light, lids[state] ?? lid) };
}

function mimic(wood, metal, isOpen) {
  // The sign of `to` tells which way the teeth point: -14 up from the lower jaw, 14 down from the
  // upper. Seven of 18 fill x -63 to 63, inside the maw's 132.
  const teeth = (y, to) => repeat(7, i => path(`M${-63 + i * 18} ${y}l9 ${to}l9 ${-to}Z`, "#FFF8E6", 2.5));
  // Chest and lid share these x values, so the bands meet when it is shut.
  const bands = (y, height) => [-52, 38].map(x => box(x, y, 14, height, metal, 3.5)).join("");
  const feet = [-44, 44].map(x => ellipse(x, 80, 17, 9, "#F2A488", 4)).join("");
  const chest =
    box(-72, 12, 144, 66, wood, 5, 8) +
    stroke("M-68 36H68M-68 56H68", darker(wood, 0.35), 2.5) +
    bands(12, 66) +
    box(-12, 12, 24, 28, "#FFC94D", 3.5, 6) +
    circle(0, 26, 4, ink);
  // Shut, it pretends to sleep: the left eye, x below 0, is a closed line while the right one
  // peeps out half open. Open, both are round.
  const eye = x =>
    isOpen
      ? circle(x, -24, 12, "#fff", 3.5) + circle(x + 2, -22, 5.5, ink)
      : x < 0
        ? stroke(`M${x - 10} -18Q${x} -10 ${x + 10} -18`, ink, 4)
        : ellipse(x, -18, 11, 7, "#fff", 3.5) + circle(x - 4, -18, 4.5, ink);
  // Drawn in its closed place, with its lower edge at 10, next to the chest's upper edge at 12.
  // Opening only lifts it by 44, and the maw fills the space from -36 to 16.
  const lid =
    path("M-74 10V-14Q-74 -46 -40 -46H40Q74 -46 74 -14V10Z", lighter(wood, 0.15), 5) +
    bands(-45, 55) +
    stroke("M-28 -38H20", lighter(wood, 0.55), 4) +
    eye(-18) +
    eye(18);
  const tongue = blob("M8 0Q44 -8 46 18Q50 52 30 52Q12 52 16 20Z", "#F0708A", 7) + stroke("M30 14V38", "#C84A68", 3);
  const maw = box(-66, -36, 132, 52, "#5A1A34", 4) + teeth(13, -14) + teeth(-32, 14);
  // The chest has to follow the maw to cover its lower edge, and the tongue follows the chest to
  // hang down over it. The shut one shows a single tooth, painted last because it sticks out over
  // the chest.
  return { svg: feet + (isOpen ? maw + chest + tongue + at(0, -44, 1, lid) : chest + lid + path("M-34 11l6 11l6 -11Z", "#FFF8E6", 2.5)) };
}

/** 632x520: the shelves behind Stout's counter. */
function shelves(place) {
  const paper = repeat(16, i => box(i * 40, 0, 20, 420, "#FFFFFF10"));
  // Things here are [name, along, size]: `along` counts from the shelf's left end, and the height
  // comes from the shelf. They stand 2 above its upper edge and are painted before the board.
  const shelf = (x, y, things) =>
    things.map(([name, along, size]) => place(name, x + along, y - 2, size)).join("") +
    box(x, y, 176, 14, "#B8763A", 3, 3) +
    [24, 140].map(along => path(`M${x + along} ${y + 14}h12v22Z`, "#8A5632", 2.5)).join("") +
    turned(x + 84, y + 26, 8, stroke("M0 -14V-4", ink, 2), box(-13, -6, 26, 17, "#FFF4DA", 2, 3));
  const lamp = rod("M316 0V40", "#5B3B26", 3, 2) + ellipse(316, 74, 15, 13, "#FFF6C8") + path("M274 72Q282 38 316 38Q350 38 358 72Z", "#3FA98C", 4);
  // The lower shelves run 30 past the picture on both sides, from -30 and to 486 + 176 = 662; the
  // upper ones end 6 inside it. The counter comes after shelves and lamp, with an empty cloth in
  // the middle.
  return {
    defs: fall("wall", [0, "#4A2C5E"], [1, "#8A4E78"]) + radial("lit", [0, "#FFE39A", 0.6], [1, "#FFC46A", 0]),
    svg: rounded(
      632,
      520,
      box(0, 0, 632, 520, "url(#wall)") +
        paper +
        ellipse(316, 250, 330, 280, "url(#lit)") +
        shelf(6, 140, [
          ["teacup-rose", 46, 0.95],
          ["reel", 126, 0.95],
        ]) +
        shelf(450, 140, [
          ["jam-jar", 48, 0.85],
          ["thimble", 128, 0.95],
        ]) +
        shelf(-30, 290, [
          ["sock", 76, 0.9],
          ["button-standing", 142, 0.8],
        ]) +
        shelf(486, 290, [
          ["wax-stub-lit", 36, 0.85],
          ["teacup", 104, 0.85],
        ]) +
        lamp +
        path("M-6 376H638V456H-6Z", "#D09450", 4) +
        stroke("M30 400H190M420 430H600M90 440H170", "#B8763A", 3) +
        box(-6, 456, 644, 70, "#8A5632", 4) +
        ellipse(316, 412, 170, 30, "#FFF4DA", 3) +
        `<ellipse cx="316" cy="412" rx="154" ry="23" fill="none" stroke="#E0B878" stroke-width="3" stroke-dasharray="3 9" stroke-linecap="round"/>`,
    ),
  };
}

/** 632x520: the same from below. Whoever stands in the light has his feet at y 430. */
function underThePub(place) {
  const { defs, svg } = cellar(632, 520, "#7A62B8", 340);
  const things = [
    ["reel-blue", 70, 380, 1.5],
    ["teaspoon", 160, 470, 1.2],
    ["thimble", 560, 384, 1.6],
    ["button-standing", 490, 366, 1.1],
    ["sock", 40, 470, 1.2],
  ];
  // The pool of light is centred at 260 + 10 + 190 / 4 = 317.5, almost on the big coin at 316.
  // That coin is scaled by 3.6, so its outlines are thinned to 1.1 first and end up about 4 wide,
  // like those around it.
  return {
    defs,
    svg: rounded(
      632,
      520,
      svg +
        shaft(260, 92, 430, 190, "#FFF0B8", 10) +
        things.map(thing => place(...thing)).join("") +
        at(316, 432, 3.6, coin("#D8A860").replaceAll('stroke-width="3.5"', 'stroke-width="1.1"')) +
        at(520, 450, 1.1, marble("#4FA8F0")) +
        at(150, 396, 1, screw),
    ),
  };
}

const badge = (colour, sign) => circle(0, 0, 28, darker(colour, 0.25), 4) + circle(-1, -2, 23, colour) + sign;

export async function sprites(kit) {
  const place = await stage(kit);
  // The drawing is spread last and brings `svg` and, where it has gradients, `defs`. A key such as
  // `name` or `box` in it would replace the one given here.
  const picture = (company, name, width, height, drawing) => ({ name, company, page: "late", ppu: 1.5, keep: true, box: [0, 0, width, height], ...drawing });
  const square = (company, name, drawing) => ({ name, company, page: "late", ppu: 2.5, keep: true, box: [-100, -100, 200, 200], ...drawing });
  // Bare svg strings. The beam gradient that `crack-light` refers to is added to all props in the
  // list below.
  const props = {
    "joist-post": post,
    "lost-coin": coin(),
    "lost-coins": coin("#C8D2DC") + at(6, -10, 1, coin()),
    "lost-marble": marble("#4FA8F0"),
    "lost-marble-red": marble("#F0524A"),
    "lost-screw": screw,
    "crack-light": path("M-50 -250H-38L52 -4L-34 12Z", "url(#beam)") + `<g opacity=".5">${path("M-44 14L44 -16L58 -8L-30 22Z", "#FFF0B8")}</g>`,
  };
  // The order counts: the position becomes the number in the name, from UI_Abyss_Map_01 to
  // UI_Abyss_Map_05.
  const ways = [
    way("#C8324A", eyes(1.5, "#FFE047") + crown),
    way("#D8743C", eyes(1.1, "#FFF8E6")),
    way("#E8B030", at(104, 176, 1, coin("#FFC94D")) + at(130, 162, 1, coin("#FFC94D")) + at(158, 178, 1, coin("#FFC94D"))),
    way("#2FA8A8", at(108, 180, 0.9, marble("#4FA8F0")) + at(152, 180, 0.9, screw)),
    way("#873FC3", steps),
  ];
  // Each box takes three numbers in a row, for shut, ready and open: the first 623 to 625, the
  // second 626 to 628. Another state or another order would shift the names.
  const boxes = [
    ["#A95FE8", "#FFF4DA"],
    ["#FFB52E", "#E0443E"],
  ].flatMap(([colour, ribbon], i) =>
    [undefined, "ready", "open"].map((state, j) => square("Keepsakes", `ui_${623 + i * 3 + j}`, hatbox(colour, ribbon, state))),
  );
  // Outlines are adjusted for the scale. The marble's 2.4 becomes 3.6 at size 1.5, and the
  // hatbox's 9 becomes 3.24 at 0.36, where 6 would leave a thin 2.16. The hatbox can go without
  // its `defs` because a shut box has no light, the one part that uses them.
  const icons = {
    "underfloor-card": turned(
      0,
      0,
      -10,
      path("M-15 -27H15Q20 -27 20 -22V22Q20 27 15 27H-15Q-20 27 -20 22V-22Q-20 -27 -15 -27Z", "#7A62B8", 3.5) +
        path("M-2 -22H4L14 12H-12Z", "#FFF0B8") +
        stroke("M-18 -15H18", "#D09450", 6) +
        circle(1, 10, 9, "#FFC94D", 3),
    ),
    "underfloor-marble": at(0, 24, 1.5, marble("#4FA8F0").replace('stroke-width="3.5"', 'stroke-width="2.4"')),
    "underfloor-screw": at(0, 9, 1.15, screw),
    "keepsake-box": at(0, -1, 0.36, hatbox("#A95FE8", "#FFF4DA").svg.replaceAll('stroke-width="6"', 'stroke-width="9"')),
    UI_Abyss_44: badge(
      "#6CB83C",
      path("M0 -18Q16 2 12 9Q8 17 0 17Q-8 17 -12 9Q-16 2 0 -18Z", "#E4F8B8", 3) + circle(-4, 7, 3, "#6CB83C") + circle(5, 2, 2, "#6CB83C"),
    ),
    UI_Abyss_48: badge(
      "#D8502C",
      path("M-9 -16H9L18 0L9 16H-9L-18 0Z", "#F2C098", 3) + circle(0, 0, 7, "#8A3A24", 3) + circle(10, 4, 2.4, "#B0502C") + circle(-7, -10, 2, "#B0502C"),
    ),
  };
  return [
    ...Object.entries(props).map(([name, svg]) => ({
      name,
      svg,
      company: "Underfloor",
      ppu: 103,
      box: [-80, -260, 160, 300],
      defs: fall("beam", [0, "#FFF0B8", 0], [1, "#FFF0B8", 0.34]),
    })),
    ...Object.entries(themes).map(([name, look]) => picture("Underfloor screens", `under-${name}`, 308, 190, theme(place, look))),
    picture("Underfloor screens", "UI_Abyss_06", 308, 190, nailedDown()),
    ...ways.map((drawing, i) => picture("Underfloor screens", `UI_Abyss_Map_0${i + 1}`, 260, 210, drawing)),
    ...[
      ["mimic", "#B9773F", "#C8D2DC"],
      ["mimic-rusty", "#6A5A8E", "#D8743C"],
    ].flatMap(([name, wood, metal]) => [square("Mimic", name, mimic(wood, metal, false)), square("Mimic", `${name}-open`, mimic(wood, metal, true))]),
    picture("Keepsakes", "stage-keepsakes", 632, 520, shelves(place)),
    picture("Underfloor pub", "stage-underfloor", 632, 520, underThePub(place)),
    ...boxes,
    ...Object.entries(icons).map(([name, svg]) => ({ name, svg, page: "interface", ppu: 2, box: [-32, -32, 64, 64], keep: true })),
  ];
}
