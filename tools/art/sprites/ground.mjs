// The ground: one diamond a tile, 128 wide and 64 high; walls of raised ground; dust sheets over
// what nobody has seen. The number in `water-5` says which corners are water: 1 top, 2 right,
// 4 bottom, 8 left. Corners carry the terrain, so neighbouring tiles always fit.
import { ellipse, group, lighter, mix, num, path, repeat, stroke } from "../shapes.mjs";

const corners = [
  [0, 0],
  [1, 0],
  [1, 1],
  [0, 1],
];
const toDiamond = "matrix(64 32 -64 32 64 0)";
/** 4% larger than the tile: neighbours overlap, so that no seam shows between them. */
const overlap = `<clipPath id="tile"><path d="M-.02 -.02H1.02V1.02H-.02Z"/></clipPath>`;

/**
 * The part of the unit square that lies nearer than `reach` (0..1) to the set corners, and the line where it ends.
 * The part goes on outside of the square, where the tile's clip cuts it.
 */
function reachOf(set, reach) {
  const out = 0.1,
    outward = [
      [0, -out],
      [out, 0],
      [0, out],
      [-out, 0],
    ];
  const has = i => (set >> (i & 3)) & 1,
    p = point => point.map(v => num(v)).join(" ");
  const corner = i => p(corners[i & 3].map(v => (v ? 1 + out : -out)));
  const along = (i, part) => corners[i & 3].map((v, axis) => v + (corners[(i + 1) & 3][axis] - v) * part);
  // a line from one edge of the square to another, and the same line with its ends outside
  const rim = ([i, a], [k, b], bend = 0) => {
    const from = along(i, a),
      to = along(k, b),
      beyond = (point, edge, far = 1) => p(point.map((v, axis) => v + outward[edge & 3][axis] * far));
    // it leaves each edge at a right angle; between, it is flatter than a circle, so that a shore in steps is nearly straight
    const between = bend ? `C${beyond(from, i, -4.3 * bend)} ${beyond(to, k, -4.3 * bend)} ` : "L";
    return { line: `${p(from)}${between}${p(to)}`, wide: `${beyond(from, i)}L${p(from)}${between}${p(to)}L${beyond(to, k)}` };
  };
  const count = [0, 1, 2, 3].filter(has).length;
  if (count === 4) return { area: `M${[0, 1, 2, 3].map(corner).join("L")}Z`, rim: "" };
  if (count === 1 || set === 5 || set === 10) {
    const bows = [0, 1, 2, 3].filter(has).map(i => [i, rim([i, reach], [i + 3, 1 - reach], reach)]);
    return { area: bows.map(([i, bow]) => `M${corner(i)}L${bow.wide}Z`).join(""), rim: bows.map(([, bow]) => `M${bow.line}`).join("") };
  }
  if (count === 2) {
    const i = [0, 1, 2, 3].find(i => has(i) && has(i + 1)),
      edge = rim([i + 1, reach], [i + 3, 1 - reach]);
    return { area: `M${corner(i)}L${corner(i + 1)}L${edge.wide}Z`, rim: `M${edge.line}` };
  }
  const bare = [0, 1, 2, 3].find(i => !has(i)),
    rest = 1 - reach,
    bow = rim([bare + 3, reach], [bare, rest], rest);
  return { area: `M${[1, 2, 3].map(k => corner(bare + k)).join("L")}L${bow.wide}Z`, rim: `M${bow.line}` };
}

/** What lies on the ground, as rings from outside to inside: how far it reaches from its corners, and its colour. */
const terrains = {
  water: [
    [0.72, "#2C5A2A38"],
    [0.66, "#C99A5E"],
    [0.61, "#F3DDA4"],
    [0.5, "#FFFFFF"],
    [0.465, "#7FE0EE"],
    [0.36, "#4CC3E6"],
    [0.2, "#35A9DC"],
  ],
  lava: [
    [0.68, "#33203A"],
    [0.62, "#5A2A3C"],
    [0.56, "#FFE27A"],
    [0.5, "#FFB13A"],
    [0.42, "#F9832C"],
    [0.26, "#EC5F2A"],
  ],
  path: [
    [0.6, "#2C5A2A30"],
    [0.56, "#B98A52"],
    [0.52, "#E3BE85"],
    [0.36, "#EBCB95"],
  ],
};

const tile = (name, svg) => ({
  name,
  defs: overlap,
  svg: group(toDiamond, `<g clip-path="url(#tile)">${svg}</g>`),
  box: [-3, -2, 134, 68],
  anchor: [64, 32],
  ppu: 103,
  keep: true,
});

const blades = [
  [0.2, 0.3],
  [0.7, 0.2],
  [0.5, 0.6],
  [0.25, 0.8],
  [0.8, 0.75],
]
  .map(([x, y]) => group(`translate(${x} ${y}) matrix(.0078 -.0078 .0156 .0156 0 0)`, stroke("M-4 0Q-4 -3 -6 -5M0 0V-7M4 0Q4 -3 6 -5", "#fff", 2)))
  .join("");

/** A wall below the front edge of a raised tile. Stones start in one row half a stone early, so that walls join. */
function wall({ name, height, right, stone, light, joint, courses, top }) {
  let stones = `<rect x="-.5" width="65" height="${height}" fill="${joint}"/>`;
  for (const [x, y, w, h, dark] of courses)
    stones +=
      `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="5.5" fill="${dark ? stone : mix(stone, light, 0.47)}"/>` +
      stroke(`M${x + 6} ${y + 3}H${x + w - 8}`, light, 3.2);
  return {
    name,
    anchor: [64, 32],
    ppu: 103,
    keep: true,
    box: [right ? 63 : -1, 30, 67, height + 36],
    defs: `<clipPath id="edge"><rect x="-.6" y="-2" width="65.2" height="${height + 2}"/></clipPath>`,
    svg: group(right ? "matrix(1 -.5 0 1 64 64)" : "matrix(1 .5 0 1 0 32)", `<g clip-path="url(#edge)">${stones}${top}</g>`),
  };
}

/** A far edge of a raised tile: a dark line, and the light that falls on the lip before it. */
function rim(name, right) {
  const edge = down => `M64 ${down}L${right ? 128 : 0} ${32 + down}`;
  const band = (from, to, colour, opacity) => `<path d="${edge(from)}V${32 + to}L64 ${to}Z" fill="${colour}" opacity="${opacity}"/>`;
  return {
    name,
    anchor: [64, 32],
    ppu: 103,
    box: [-4, -24, 136, 72],
    // Behind the lip the shade in which the wall stands; bands with square ends, so that neighbours join.
    svg:
      [22, 15, 8].map(height => band(-height, 0, "#2A1E3C", 0.15)).join("") +
      band(0, 13, "#FFFFDC", 0.22) +
      band(0, 7, "#FFFFDC", 0.3) +
      stroke(edge(-0.5), "#3A2416", 4, 'opacity=".85"'),
  };
}

const cliffCourses = [
  [2, 10, 37, 22],
  [42, 10, 20, 22, 1],
  [-22, 35, 39, 20, 1],
  [20, 35, 36, 20],
  [59, 35, 39, 20, 1],
  [2, 58, 24, 20],
  [29, 58, 33, 20, 1],
];
/** How the top runs over the edge: grass, or what the ground is made of. */
const turf = colour =>
  `<rect x="-.5" y="58" width="65" height="16" fill="#2C3A2A" opacity=".28"/>` +
  path("M-.5 -1H64.5V15Q60 20 55 14Q50 9 45 16Q39 25 33 16Q28 9 22 14Q16 20 11 14Q5 9 -.5 15Z", "#4A3020", 0, 'opacity=".5" transform="translate(0 4)"') +
  path("M-.5 -1H64.5V13Q60 18 55 12Q50 7 45 14Q39 23 33 14Q28 7 22 12Q16 18 11 12Q5 7 -.5 13Z", colour);

/** Ground and stone of the cliffs that are not green. */
const otherCliffs = { dune: ["#F6E3B4", "#D9A868"], slate: ["#B4C2B4", "#77868C"], wax: ["#FFF6E4", "#E8CFA6"], porch: ["#8FAF98", "#5F6B78"] };
const waxCourses = [
  [-4, 14, 18, 70],
  [16, 22, 16, 60, 1],
  [34, 10, 18, 74],
  [54, 20, 18, 64, 1],
];

const brickCourses = [0, 1, 2, 3, 4].flatMap(row => {
  const y = 14 + row * 22;
  return row % 2
    ? [
        [2, y, 37, 19, row === 1],
        [42, y, 20, 19, 1],
      ]
    : [
        [-22, y, 39, 19, 1],
        [20, y, 36, 19],
        [59, y, 39, 19, 1],
      ];
});
const coping = light =>
  `<rect x="-.5" y="-1" width="65" height="12" fill="${light}"/><rect x="-.5" y="11" width="65" height="4" fill="#1E1830" opacity=".6"/><rect x="-.5" y="94" width="65" height="26" fill="#1A1430" opacity=".35"/>`;

/** The edge of a floor, whose stones lose themselves in the dark below. */
const dusk = light =>
  `<rect x="-.5" y="-1" width="65" height="11" fill="${light}"/><rect x="-.5" y="-1" width="65" height="3" fill="#2A2040"/>` +
  repeat(8, i => `<rect x="-.5" y="${10 + i * 6}" width="65" height="56" fill="#1C1530" opacity=".22"/>`);

/** A beam on a footing of bricks: the walls under the floor. */
const joisted = dark =>
  `<rect x="-.5" width="65" height="120" fill="${dark ? "#6B4026" : "#94592F"}"/><rect x="-.5" width="65" height="5" fill="${dark ? "#8A5632" : "#BF8148"}"/>` +
  `<path d="M0 24Q32 18 64 24M8 46Q30 52 52 44M0 62H64" fill="none" stroke="#3A2416" stroke-width="2" opacity=".35"/><circle cx="32" cy="34" r="3" fill="#B4C2D0"/>` +
  `<rect x="-.5" y="76" width="65" height="44" fill="${dark ? "#6A3A40" : "#94524A"}"/>` +
  `<path d="M0 76H64M0 98H64M16 76V98M48 76V98M32 98V120M0 98V120" fill="none" stroke="#3A2416" stroke-width="2.500" opacity=".6"/>`;

/** Skirting board and wallpaper: the walls inside the house. */
const papered = (paper, dark) =>
  `<rect x="-.5" width="65" height="120" fill="${paper}"/>` +
  repeat(4, i => `<rect x="${num(i * 16)}" width="8" height="120" fill="${lighter(paper, dark ? 0.08 : 0.14)}"/>`) +
  repeat(6, i => `<circle cx="${i % 2 ? 20 : 52}" cy="${14 + i * 14}" r="3" fill="${lighter(paper, 0.4)}"/>`) +
  `<rect x="-.5" y="-1" width="65" height="9" fill="${dark ? "#7A4A28" : "#A8683A"}"/><rect x="-.5" y="8" width="65" height="3" fill="#3A2416" opacity=".5"/>` +
  `<rect x="-.5" y="90" width="65" height="30" fill="${dark ? "#6B4026" : "#94592F"}"/><rect x="-.5" y="90" width="65" height="4" fill="${dark ? "#8A5632" : "#BF8148"}"/><rect x="-.5" y="108" width="65" height="12" fill="#3A2416" opacity=".25"/>`;

/** The walls of the other rooms, as the light shows them: shelves, frosted paper, tiles, and bolts of cloth. */
const band = (y, height, colour) => `<rect x="-.5" y="${y}" width="65" height="${height}" fill="${colour}"/>`;
const slab = (x, y, w, h, colour, radius = 3) => `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${radius}" fill="${colour}"/>`;
const preserves = ["#C9374A", "#8CC04A", "#F2A93B", "#9A62C0", "#E8DCA0"];
const roomWalls = {
  shelves:
    band(0, 120, "#3E3424") +
    repeat(
      9,
      i =>
        slab(3 + (i % 3) * 21, 17 + Math.floor(i / 3) * 36, 16, 22, preserves[(i * 2) % 5], 5) +
        slab(4 + (i % 3) * 21, 14 + Math.floor(i / 3) * 36, 14, 5, "#FFF0D0", 2),
    ) +
    repeat(4, i => band(i * 36.5 - 1, i % 3 ? 8 : 12, "#9A6A3C")),
  frost:
    papered("#8FB0DC", false) +
    band(-1, 12, "#F7FCFF") +
    repeat(4, i => path(`M${i * 16} 10l8 ${[30, 16, 42, 22][i]}L${i * 16 + 16} 10Z`, "#E6F6FF")) +
    path("M-.5 104Q16 92 32 104T64.500 104V120H-.5Z", "#E4F0FA"),
  tiles:
    band(0, 120, "#B9C4C8") +
    repeat(10, i => slab(1 + (i % 2) * 32, 11 + Math.floor(i / 2) * 20, 30, 18, i >> 1 === 1 ? "#4F8FD0" : "#FBF6EE")) +
    band(-1, 11, "#D9824A") +
    band(108, 12, "#8A4228"),
  bolts:
    band(0, 120, "#4A2C48") +
    repeat(
      4,
      i =>
        slab(1 + i * 16, 8, 14, 102, ["#6FC0B8", "#F4E0B8", "#9A8AD8", "#F0A8B4"][i], 6) +
        repeat(5, k => slab(6 + i * 16, 18 + k * 18 + (i % 2) * 8, 4, 4, "#FFFFFFB0")),
    ) +
    band(-1, 11, "#C98D4E") +
    band(106, 14, "#94592F"),
};

/**
 * Dust sheets over what nobody has seen. The hem bows out a little further than its corners reach, and throws
 * a shadow on the grass.
 */
const sheet = set =>
  [
    [0.8, "#2C4A3A50"],
    [0.74, "#B99F78"],
    [0.715, "#FFF9EA"],
    [0.64, "#E6D5B4"],
    [0.62, "#FBF1DC"],
  ]
    .map(([reach, colour]) => path(reachOf(set, reach).area, colour))
    .join("") + `<path d="${reachOf(set, 0.675).rim}" fill="none" stroke="#C9B08A" stroke-width=".016" stroke-dasharray=".055 .04"/>`;

/** Folds as they fall over a sheet: each a ridge that runs out at both ends, light on its upper side. They are laid over whole `fog-15` tiles. */
const ridge = ([x0, y0, cx, cy, x1, y1]) => {
  const lens = (bend, colour, opacity) => path(`M${x0} ${y0}Q${cx} ${cy} ${x1} ${y1}Q${cx} ${cy + bend} ${x0} ${y0}Z`, colour, 0, `opacity="${opacity}"`);
  return lens(30, "#D8C49A", 0.35) + lens(18, "#CDB587", 0.45) + lens(-12, "#FFFFFF", 0.9);
};
const folds = [
  [
    [-150, 6, -40, -44, 140, -16],
    [-110, 30, 0, -8, 120, 22],
  ],
  [
    [-60, -58, -70, 6, 10, 60],
    [10, -56, -14, 6, 66, 50],
  ],
  [
    [-120, -24, -30, 40, 110, 40],
    [-40, -44, 30, 6, 140, 2],
  ],
].map(ridges => ridges.map(ridge).join(""));

/** Small marks on whole tiles, now and then: `path-detail-1` … lie on `path-15`. */
const detail = (terrain, list) => list.map((svg, i) => ({ name: `${terrain}-detail-${i + 1}`, box: [-170, -80, 340, 160], ppu: 80, svg }));
const marks = (colour, ...ds) => ds.map(d => stroke(d, colour, 3)).join("");
const details = [
  ...detail("fog", folds),
  ...detail("path", [
    marks("#CFA568", "M-22 -4Q-18 -7 -13 -5M8 9Q13 6 18 8"),
    marks("#D9B27A", "M-8 -8H-1M10 -2H15M-18 7H-12") + ellipse(4, 8, 4, 2.4, "#CFA568") + ellipse(3.5, 7.4, 3.2, 1.7, "#F6E2BC"),
    ellipse(-12, 2, 6, 3.6, "#C99F66") + ellipse(-13, 1, 5, 2.6, "#F2D9AC") + ellipse(10, -5, 4, 2.4, "#C99F66") + ellipse(9.5, -5.7, 3.2, 1.7, "#F2D9AC"),
    marks("#CFA568", "M-20 6Q-8 0 6 4", "M0 -8Q8 -11 16 -8"),
  ]),
  ...detail("water", [
    marks("#A5E8F8", "M-24 -3H2") + marks("#FFFFFF", "M10 5H22"),
    marks("#FFFFFF", "M-14 2H-2M6 2H9") + marks("#7FD4F0", "M-4 -8H14"),
    marks("#7FD4F0", "M-22 6Q-12 2 -2 6T18 6"),
    marks("#A5E8F8", "M-12 -5Q-6 -8 0 -5T12 -5M-2 7Q4 4 10 7"),
  ]),
  ...detail("lava", [
    marks("#FFB13A", "M-22 -2H-4M8 6H20"),
    ellipse(0, 0, 11, 6, "#F9832C") + ellipse(-1, -1, 7, 3.5, "#FFB13A") + ellipse(-3, -2, 2.5, 1.2, "#FFF0A0"),
    marks("#F9832C", "M-16 4Q-6 0 4 4T22 4"),
  ]),
];

const square = (x, y, w, h, colour, more = "") => `<rect x="${num(x)}" y="${num(y)}" width="${num(w)}" height="${num(h)}" fill="${colour}"${more}/>`;
const seam = (d, colour, dashes = ".05 .035") =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width=".018" stroke-dasharray="${dashes}" stroke-linecap="round"/>`;

/** Fields of the downs are pieces of cloth, several tiles wide. */
const quilt = (cloth, pattern) => square(-0.1, -0.1, 1.2, 1.2, cloth) + pattern;
const dots = colour => repeat(9, i => `<circle cx="${num(0.1667 + (i % 3) / 3)}" cy="${num(0.1667 + Math.floor(i / 3) / 3)}" r=".035" fill="${colour}"/>`);
const stripes = colour => repeat(4, i => square(0.08 + i * 0.25, -0.1, 0.09, 1.2, colour, ' opacity=".6"'));
const checks = colour =>
  repeat(2, i => square(0.12 + i * 0.5, -0.1, 0.26, 1.2, colour, ' opacity=".4"') + square(-0.1, 0.12 + i * 0.5, 1.2, 0.26, colour, ' opacity=".4"'));
const floors = {
  "quilt-1": quilt("#B4DC62", dots("#E6F7A8")),
  "quilt-2": quilt("#CBE374", stripes("#A4CE5A")),
  "quilt-3": quilt("#9FD06A", checks("#CBEC92")),
  "quilt-4": quilt("#E4DE7E", dots("#FFF6BE")),
  "quilt-5": quilt("#C2D88A", ""),
  "quilt-6": quilt("#E8C48E", stripes("#F6DDB0")),
  // the rooms of the house
  "parquet-1":
    square(-0.1, -0.1, 1.2, 1.2, "#C98D52") +
    repeat(4, i => square(-0.1, i * 0.25, 1.2, 0.235, i % 2 ? "#D39A5E" : "#C78A4E") + square(i % 2 ? 0.62 : 0.3, i * 0.25, 0.016, 0.235, "#9A6434")),
  "parquet-2":
    square(-0.1, -0.1, 1.2, 1.2, "#C98D52") +
    repeat(4, i => square(-0.1, i * 0.25, 1.2, 0.235, i % 2 ? "#C78A4E" : "#DAA468") + square(i % 2 ? 0.2 : 0.76, i * 0.25, 0.016, 0.235, "#9A6434")),
  "flagstone-1":
    square(-0.1, -0.1, 1.2, 1.2, "#6F8A68") + square(0.02, 0.02, 0.96, 0.96, "#93AE84", ' rx=".06"') + square(0.06, 0.04, 0.8, 0.05, "#B4CCA0", ' rx=".02"'),
  "flagstone-2":
    square(-0.1, -0.1, 1.2, 1.2, "#6F8A68") +
    square(0.02, 0.02, 0.46, 0.96, "#8BA67E", ' rx=".06"') +
    square(0.52, 0.02, 0.46, 0.96, "#9BB68C", ' rx=".06"') +
    square(0.06, 0.04, 0.34, 0.05, "#B4CCA0", ' rx=".02"'),
  checker:
    square(-0.1, -0.1, 1.2, 1.2, "#F0D4AC") +
    square(-0.1, -0.1, 0.6, 0.6, "#D97A4E") +
    square(0.5, 0.5, 0.6, 0.6, "#D97A4E") +
    seam("M.5 0V1M0 .5H1M0 0V1M0 0H1", "#A85A3A", "none"),
  carpet:
    square(-0.1, -0.1, 1.2, 1.2, "#B8486A") +
    repeat(
      4,
      i =>
        `<path d="M${num(0.25 + (i % 2) * 0.5)} ${num(0.14 + Math.floor(i / 2) * 0.5)}l.09 .11l-.09 .11l-.09 -.11z" fill="${i % 3 ? "#D8708A" : "#E8A0A8"}"/>`,
    ),
  gingham: quilt("#FBF1DC", checks("#D8504A")),
  "frosted-boards":
    square(-0.1, -0.1, 1.2, 1.2, "#8A8CA8") +
    repeat(3, i => square(-0.1, i * 0.3334, 1.2, 0.315, i % 2 ? "#B9B4C4" : "#C6C0CC") + square(0.1 + i * 0.25, i * 0.3334 + 0.06, 0.3, 0.03, "#F0F6FF")),
  "kitchen-tiles":
    square(-0.1, -0.1, 1.2, 1.2, "#D9B890") + square(0.015, 0.015, 0.97, 0.97, "#F0DAB4", ' rx=".05"') + path("M.5 .3L.7 .5L.5 .7L.3 .5Z", "#E2A878"),
  duckboards: square(-0.1, -0.1, 1.2, 1.2, "#5F3824") + repeat(4, i => square(-0.1, 0.015 + i * 0.25, 1.2, 0.22, i % 2 ? "#A8683A" : "#B5743F")),
  tape: square(-0.1, -0.1, 1.2, 1.2, "#F6DC84") + seam("M0 0V.34M.25 0V.14M.5 0V.22M.75 0V.14M1 0V.34", "#9A7430", "none"),
  "dust-boards":
    square(-0.1, -0.1, 1.2, 1.2, "#4E4468") +
    repeat(
      3,
      i =>
        square(-0.1, i * 0.3334, 1.2, 0.315, i % 2 ? "#6A5E8A" : "#62567F") +
        `<circle cx=".08" cy="${num(i * 0.3334 + 0.16)}" r=".02" fill="#3A3050"/><circle cx=".92" cy="${num(i * 0.3334 + 0.16)}" r=".02" fill="#3A3050"/>`,
    ),
};

export async function sprites() {
  const list = [
    ...details,
    // white: the game tints them
    tile("grass", path("M-.1 -.1H1.1V1.1H-.1Z", "#fff")),
    tile("grass-edge", path("M0 0H1V.035H0ZM0 0H.035V1H0Z", "#fff")),
    tile("grass-blades", blades),
  ];
  for (const [kind, rings] of Object.entries(terrains))
    for (let set = 1; set < 16; set++) list.push(tile(`${kind}-${set}`, rings.map(([reach, colour]) => path(reachOf(set, reach).area, colour)).join("")));
  for (const [name, svg] of Object.entries(floors)) list.push(tile(name, svg));
  for (let set = 1; set < 16; set++) list.push(tile(`fog-${set}`, sheet(set)));
  for (const right of [false, true]) {
    const side = right ? "r" : "l";
    list.push(
      rim(`rim-${side}`, right),
      wall({
        name: `cliff-${side}`,
        height: 74,
        right,
        courses: cliffCourses,
        top: turf(right ? "#5C9C3A" : "#86C648"),
        ...(right ? { stone: "#7E5544", light: "#9A6C54", joint: "#6A4438" } : { stone: "#A8744E", light: "#CF9A68", joint: "#8E5E40" }),
      }),
      ...Object.entries(otherCliffs).map(([kind, [light, dark]]) => {
        const shade = colour => (right ? mix(colour, "#3a2a50", 0.3) : colour);
        return wall({
          name: `${kind}-${side}`,
          height: 74,
          right,
          courses: kind === "wax" ? waxCourses : cliffCourses,
          top: turf(shade(light)),
          stone: shade(mix(dark, light, 0.2)),
          light: shade(mix(dark, light, 0.55)),
          joint: shade(mix(dark, "#3a2a40", 0.22)),
        });
      }),
      wall({
        name: `wall-${side}`,
        height: 120,
        right,
        courses: brickCourses,
        top: coping(right ? "#625A82" : "#8A82B4"),
        ...(right ? { stone: "#4C4468", light: "#625A82", joint: "#332C4C" } : { stone: "#6A6290", light: "#8A82B4", joint: "#463E66" }),
      }),
      wall({
        name: `ledge-${side}`,
        height: 56,
        right,
        courses: brickCourses.slice(0, 5),
        top: dusk(right ? "#625A82" : "#8A82B4"),
        ...(right ? { stone: "#4C4468", light: "#625A82", joint: "#332C4C" } : { stone: "#6A6290", light: "#8A82B4", joint: "#463E66" }),
      }),
      ...Object.entries(roomWalls).map(([kind, face]) =>
        wall({ name: `${kind}-${side}`, height: 120, right, courses: [], joint: "#ffffff", top: face + (right ? band(-1, 121, "#2A1E3C55") : "") }),
      ),
      wall({
        name: `paper-${side}`,
        height: 120,
        right,
        courses: [],
        stone: "#ffffff",
        light: "#ffffff",
        joint: "#ffffff",
        top: papered(right ? "#5F7F78" : "#86AFA0", right),
      }),
      wall({ name: `joist-${side}`, height: 120, right, courses: [], stone: "#ffffff", light: "#ffffff", joint: "#ffffff", top: joisted(right) }),
    );
  }
  return list;
}
