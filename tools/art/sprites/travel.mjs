// Where the party can go: the house with its rooms, views of the towns, and the pins of the map.
import { at, box, circle, darker, ellipse, fall, iso, lighter, line, onLeftWall, onRightWall, path, polygon, repeat, rod, stroke } from "../shapes.mjs";
import { stampsOf, standing } from "../stamps.mjs";
import * as buildings from "./buildings.mjs";
import * as hall from "./hall.mjs";
import * as items from "./items.mjs";
import * as landmarks from "./landmarks.mjs";
import * as props from "./props.mjs";
import * as scenery from "./scenery.mjs";

const pane = sky => box(-34, -34, 68, 62, sky, 5, 3) + stroke("M0 -34V28M-34 -3H34", "#FBF1DC", 5);
const door = box(-28, -52, 56, 104, "#A8683A", 4, 3) + box(-18, -42, 36, 38, "#8A5228") + circle(16, 8, 4, "#F2C14E");

/** Things are [drawing, x, y, size], in tiles of a floor of 3 x 3. Without `paper` it lies in the open. */
const rooms = {
  grounds: {
    floor: "#9AD655",
    side: "#9A6C54",
    runner: "#F0D49C",
    things: [
      ["pine", 0.3, 0.3, 0.9],
      ["tree", 1.2, 0.2, 0.8],
      ["tree-blossom", 0.25, 2.4, 0.7],
      ["hearth-3", 1.75, 0.85, 0.62],
      ["bush", 2.6, 2.6, 0.8],
      ["tree-lime", 2.75, 0.3, 0.6],
      ["flower-red", 1.2, 2.6, 1],
      ["lamp-post-lit", 0.6, 1.3, 0.6],
    ],
  },
  hall: {
    floor: "#DDA862",
    paper: "#86AFA0",
    runner: "#5A6CB4",
    things: [
      ["giant-clock", 0.5, 0.5, 0.4],
      ["coat-stand-3", 2.5, 0.45, 0.62],
      ["coat-stand-2", 0.4, 2.6, 0.58],
      ["paper-bird", 2.3, 2.6, 1],
      ["umbrella", 1.5, 0.5, 0.7],
    ],
  },
  sewing: {
    floor: "#B8487A",
    paper: "#F2C4CE",
    things: [
      ["reel", 0.7, 0.7, 2.2],
      ["reel-blue", 2.2, 0.7, 1.5],
      ["pin-hedge", 0.6, 2.3, 1.2],
      ["pin-hedge", 1.3, 2.5, 1.2],
      ["sock", 2.2, 2.1, 1.2],
    ],
  },
  larder: {
    floor: "#9AA890",
    paper: "#B4C86A",
    things: [
      ["jam-jar-green", 0.6, 0.7, 2.2],
      ["jam-jar", 2, 0.6, 1.7],
      ["cheese", 1.9, 2, 1.5],
      ["jam-jar-green", 0.6, 2.4, 1.2],
    ],
  },
  window: {
    floor: "#EAF4FC",
    paper: "#8FB4DC",
    things: [
      ["pine-snow", 0.6, 0.6, 0.9],
      ["pine-snow", 0.5, 2.3, 0.66],
      ["snow", 2.2, 1, 1.4],
      ["snow", 1.9, 2.3, 1],
    ],
  },
  kitchen: {
    floor: "#F0C08C",
    paper: "#E08A52",
    things: [
      ["kettle", 1.1, 0.9, 0.46],
      ["pan", 1.3, 2.4, 1.1],
      ["teacup", 2.5, 1.7, 1.1],
    ],
  },
  sheeted: {
    floor: "#D8C8A8",
    paper: "#E8DCC2",
    things: [
      ["sheeted-clock", 0.6, 0.6, 0.8],
      ["sheeted-chair", 2.2, 0.7, 0.74],
      ["sheeted-table", 1.2, 2.2, 0.74],
    ],
  },
};

/**
 * Builds the picture from back to front: slab, floor, walls, runner, things. Without `paper` there
 * are no floor lines, walls, window or door, and without `runner` no strip of carpet. Only
 * `grounds` gives its own `side`; the others take the brown default.
 */
function room({ floor, paper, side = "#8A5228", runner, things }, stamp) {
  // Corners are spread into iso, so they may be [x, y] or [x, y, height].
  const face = (corners, colour) =>
    polygon(
      corners.map(corner => iso(...corner)),
      colour,
      5,
    );
  // The slab shows its two near sides, at y 3 and x 3, which hang 24 below the floor. The second
  // is darkened to look turned from the light. The floor comes last, so that its outline lies over
  // their upper edges.
  let svg =
    face(
      [
        [0, 3, 0],
        [3, 3, 0],
        [3, 3, -24],
        [0, 3, -24],
      ],
      side,
    ) +
    face(
      [
        [3, 0, 0],
        [3, 3, 0],
        [3, 3, -24],
        [3, 0, -24],
      ],
      darker(side, 0.3),
    ) +
    face(
      [
        [0, 0],
        [3, 0],
        [3, 3],
        [0, 3],
      ],
      floor,
    );
  if (paper) {
    // Lines between the floorboards, at y 0.5, 1, 1.5, 2 and 2.5. They stop 0.05 short of both
    // ends to stay clear of the outline.
    svg += repeat(5, i => line(iso(0.05, 0.5 + i / 2), iso(2.95, 0.5 + i / 2), darker(floor, 0.15)));
    // The walls rise 124 along the two far edges, x 0 and y 0, where they can't hide the floor.
    // The darker shade of the first sets them apart at the corner.
    svg +=
      face(
        [
          [0, 0, 0],
          [0, 3, 0],
          [0, 3, 124],
          [0, 0, 124],
        ],
        darker(paper, 0.18),
      ) +
      face(
        [
          [0, 0, 0],
          [3, 0, 0],
          [3, 0, 124],
          [0, 0, 124],
        ],
        paper,
      );
    // Stripes of the wallpaper, only on the wall at y 0: from x 0.35 to 2.63, and from height 10
    // to 114, within the wall's 124. Window and door follow, so that they cover the stripes behind
    // them.
    svg +=
      repeat(7, i => line(iso(0.35 + i * 0.38, 0, 10), iso(0.35 + i * 0.38, 0, 114), lighter(paper, 0.25), 7)) +
      onLeftWall(1.75, 0, 72, pane("#BDE8FA")) +
      onRightWall(0, 1.6, 54, door);
  }
  // A strip 0.7 tiles wide. It has to come after the floor and its lines but before the things,
  // which stand on it.
  if (runner) svg += polygon([iso(0.04, 1.25), iso(2.97, 1.25), iso(2.97, 1.95), iso(0.04, 1.95)], runner, 0);
  // Tiles become picture coordinates here, before standing sorts by y. Sorted by tile y alone, a
  // thing far along x could be covered by one that is behind it.
  return (
    svg +
    standing(
      stamp,
      things.map(([name, x, y, size]) => [name, ...iso(x, y), size]),
    )
  );
}

/** 720x1280: the house cut open at dusk. The gutter runs past the places of the rooms, from the grounds upwards. */
function house(stamp) {
  // One path serves for the metal, the water and the dashes of light on it, so the three always
  // follow the same bends. A change of its course has to keep to the places of the rooms.
  const gutter = "M360 1040C520 1040 600 960 540 880C480 800 260 900 190 800C120 700 420 720 530 640C640 560 300 600 190 510C100 430 400 440 480 350";
  // The gradients stand inside the svg, because the `defs` that paint returns hold the stamps
  // alone. The stars come from remainders instead of chance, so each build draws the same sky:
  // star 4 lies at x 788 % 720 = 68 and y 332 % 330 = 2. The lawn is painted after the house to
  // cover its foot, and the gutter after the lawn so that its lower end shows on the grass.
  return (
    `<defs>${fall("dusk", [0, "#35357A"], [0.55, "#8A5FA8"], [0.85, "#F7A56B"])}${fall("lawn", [0, "#6DB04E"], [1, "#3F7A4E"])}</defs>` +
    box(0, 0, 720, 1280, "url(#dusk)") +
    repeat(40, i => circle((i * 197) % 720, (i * 83) % 330, 1.2 + (i % 3) * 0.7, "#FFF3CF")) +
    box(560, 130, 64, 150, "#B8624A", 5) +
    box(550, 116, 84, 26, "#D8825A", 5, 4) +
    path("M16 330L360 140L704 330V1000H16Z", "#5B3B46", 6) +
    repeat(13, i => box(30 + i * 52, 336, 24, 660, "#66454E")) +
    rod("M-20 352L360 136L740 352", "#C9463E", 34, 5) +
    stroke("M-20 342L360 126L740 342", "#E8705A", 8) +
    path("M-10 990C200 950 520 950 730 990V1290H-10Z", "url(#lawn)", 5) +
    rod(gutter, "#9AA6B8", 34, 4) +
    stroke(gutter, "#4CC3E6", 22) +
    stroke(gutter, "#FFFFFF", 3, 'stroke-dasharray="16 34" opacity=".8"') +
    standing(stamp, [
      ["pine", 30, 1040, 1],
      ["tree", 96, 1090, 0.9],
      ["tree-lime", 20, 1150, 1],
      ["pine", 696, 1050, 1],
      ["tree-apple", 690, 1170, 1],
      ["ship", 596, 1090, 0.36],
      ["bush", 130, 1170, 1],
      ["flower-white", 580, 1160, 1],
    ])
  );
}

/** 600x300. The name stands along the foot. */
const towns = {
  doorstep: {
    ground: "#9AD655",
    hills: "#8FD08E",
    things: [
      ["tree", 40, 170, 0.9],
      ["pine", 120, 140, 0.7],
      ["empty-chair-3", 190, 190, 0.62],
      ["hearth-3", 370, 190, 0.66],
      ["bell-pull-on", 505, 215, 0.6],
      ["tree-blossom", 575, 160, 0.8],
    ],
  },
  spout: {
    ground: "#A6DC84",
    hills: "#9AD8B0",
    lake: true,
    things: [
      ["kettle", 150, 160, 0.56],
      ["tree-blossom", 300, 140, 0.7],
      ["hearth-1", 400, 195, 0.62],
      ["bell-pull-on", 520, 215, 0.6],
      ["tree-blossom", 580, 150, 0.8],
      ["lily", 240, 215, 0.9],
    ],
  },
  stilts: {
    ground: "#F5E0AC",
    hills: "#EACB8C",
    things: [
      ["ship", 150, 205, 0.46],
      ["crate", 262, 205, 0.7],
      ["hearth-1", 370, 195, 0.62],
      ["bell-pull-on", 480, 215, 0.6],
      ["brass-tap", 562, 130, 0.56],
      ["barrel", 40, 205, 0.7],
    ],
  },
  seam: {
    ground: "#CBE374",
    hills: "#E8C48E",
    things: [
      ["tree-apple", 50, 165, 0.9],
      ["reel", 150, 200, 1.4],
      ["hearth-1", 300, 195, 0.62],
      ["tent", 420, 165, 0.6],
      ["bell-pull-on", 500, 215, 0.6],
      ["tree-lime", 578, 160, 0.8],
      ["sock", 205, 215, 0.8],
    ],
  },
};

/**
 * The clip rounds the corners of all that lies in the group, such as the path, which runs from x
 * -10 to 610. The frame is drawn after the group has closed, or the clip could cut its outline. A
 * lake is two ellipses around one centre; the sand is 10 wider and 7 higher on each side than the
 * water, which leaves a shore. It lies under the things, so a lily can float on it.
 */
const town = ({ ground, hills, lake, things }, stamp) =>
  `<defs>${fall("sky", [0, "#5FB0F0"], [1, "#DDF3FA"])}</defs><clipPath id="edge"><rect width="600" height="300" rx="18"/></clipPath><g clip-path="url(#edge)">` +
  box(0, 0, 600, 150, "url(#sky)") +
  path("M0 104C90 66 170 110 280 88C400 64 500 108 600 78V170H0Z", hills) +
  path("M0 130C200 108 420 108 600 124V300H0Z", ground) +
  stroke("M-10 262C160 220 380 260 610 222", "#F0D49C", 34) +
  (lake ? ellipse(140, 190, 176, 50, "#F3DDA4") + ellipse(140, 190, 166, 43, "#58CDEA") : "") +
  standing(stamp, things) +
  "</g>" +
  box(2, 2, 596, 296, "none", 4, 17);

/** Anchored at its point. */
const pin = (colour, sign) =>
  ellipse(0, 0, 13, 5, "#1A332660") +
  path("M0 0C-8 -14 -27 -26 -27 -45A27 27 0 0 1 27 -45C27 -26 8 -14 0 0Z", colour, 4) +
  circle(0, -45, 20, "#FFF3DC", 2.5) +
  at(0, -45, 1, sign);

/**
 * Signs are drawn around 0 0, since pin moves that point to the middle of its disc. They have to
 * stay within the disc's radius of 20.
 */
const crown = path("M-12 9L-15 -9L-6 -2L0 -13L6 -2L15 -9L12 9Z", "#FFC94D", 2.5) + circle(0, 3, 2.6, "#E0504A");
const shield = path("M0 -13L12 -9C12 3 7 10 0 14C-7 10 -12 3 -12 -9Z", "#E0504A", 2.5) + stroke("M0 -8V8M-7 -2H7", "#FFF3DC", 3);

export async function sprites(kit) {
  // Every name used in `things` or in a pin has to come from one of these modules, else painting
  // throws. If two modules have a drawing of the same name, the later one in this list wins.
  const paint = await stampsOf(kit, scenery, landmarks, buildings, props, hall, items);
  // Each sign is a function, because `stamp` exists only while a picture is being painted, and a
  // stamp must be noted in the picture that uses it. Crown and shield need no stamp but are
  // wrapped too, so that all can be called alike.
  const pins = {
    bell: ["#6CC24A", stamp => stamp("mark-bell", 0, 0, 0.5)],
    "bell-off": ["#A39CA8", stamp => stamp("mark-bell-off", 0, 0, 0.5)],
    quest: ["#FFC94D", () => rod("M0 -11V2", "#F09A3C", 6, 2) + circle(0, 11, 3.8, "#F09A3C", 2)],
    way: ["#BDE8FA", stamp => stamp("floor-door", 0, 7, 0.19)],
    boss: ["#E0504A", () => crown],
    guard: ["#F09A3C", () => shield],
  };
  // The defaults stand before the spread, so a sprite's own value wins: the pins keep the page
  // `interface`, all others get `late`. Each call of paint collects its own stamps, so a picture
  // carries the definitions it uses and no others. The keys of the tables become part of the
  // sprite names, so renaming a key renames the sprite.
  return [
    ...Object.entries(rooms).map(([name, look]) => ({ name: `room-${name}`, ...paint(stamp => room(look, stamp)), box: [-210, -150, 420, 376], ppu: 1.3 })),
    ...Object.entries(towns).map(([name, look]) => ({ name: `town-${name}`, ...paint(stamp => town(look, stamp)), box: [0, 0, 600, 300], ppu: 1.3 })),
    { name: "picture-house", ...paint(house), box: [0, 0, 720, 1280], ppu: 1.3 },
    ...Object.entries(pins).map(([name, [colour, sign]]) => ({
      name: `pin-${name}`,
      ...paint(stamp => pin(colour, sign(stamp))),
      box: [-32, -76, 64, 84],
      ppu: 2,
      page: "interface",
    })),
  ].map(sprite => ({ page: "late", keep: true, ...sprite }));
}
