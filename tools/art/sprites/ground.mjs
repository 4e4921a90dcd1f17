// The ground: one diamond a tile, 128 wide and 64 high; walls of raised ground; dust sheets over
// what nobody has seen. The number in `water-5` says which corners are water: 1 top, 2 right,
// 4 bottom, 8 left. Corners carry the terrain, so neighbouring tiles always fit.
import { group, lighter, mix, num, path, repeat, stroke } from "../shapes.mjs";

const corners = [[0, 0], [1, 0], [1, 1], [0, 1]];
const toDiamond = "matrix(64 32 -64 32 64 0)";
/** 4% larger than the tile: neighbours overlap, so that no seam shows between them. */
const overlap = `<clipPath id="tile"><path d="M-.02 -.02H1.02V1.02H-.02Z"/></clipPath>`;

/**
 * The part of the unit square that lies nearer than `reach` (0..1) to the set corners, and the line where it ends.
 * The part goes on outside of the square, where the tile's clip cuts it.
 */
function reachOf(set, reach) {
  const out = .1, outward = [[0, -out], [out, 0], [0, out], [-out, 0]];
  const has = i => set >> (i & 3) & 1, p = point => point.map(v => num(v)).join(" ");
  const corner = i => p(corners[i & 3].map(v => v ? 1 + out : -out));
  const along = (i, part) => corners[i & 3].map((v, axis) => v + (corners[i + 1 & 3][axis] - v) * part);
  // a line from one edge of the square to another, and the same line with its ends outside
  const rim = ([i, a], [k, b], between) => {
    const from = along(i, a), to = along(k, b), beyond = (point, edge) => p(point.map((v, axis) => v + outward[edge & 3][axis]));
    return { line: `${p(from)}${between}${p(to)}`, wide: `${beyond(from, i)}L${p(from)}${between}${p(to)}L${beyond(to, k)}` };
  };
  const count = [0, 1, 2, 3].filter(has).length;
  if (count === 4) return { area: `M${[0, 1, 2, 3].map(corner).join("L")}Z`, rim: "" };
  if (count === 1 || set === 5 || set === 10) {
    const bows = [0, 1, 2, 3].filter(has).map(i => [i, rim([i, reach], [i + 3, 1 - reach], `A${reach} ${reach} 0 0 1 `)]);
    return { area: bows.map(([i, bow]) => `M${corner(i)}L${bow.wide}Z`).join(""), rim: bows.map(([, bow]) => `M${bow.line}`).join("") };
  }
  if (count === 2) {
    const i = [0, 1, 2, 3].find(i => has(i) && has(i + 1)), edge = rim([i + 1, reach], [i + 3, 1 - reach], "L");
    return { area: `M${corner(i)}L${corner(i + 1)}L${edge.wide}Z`, rim: `M${edge.line}` };
  }
  const bare = [0, 1, 2, 3].find(i => !has(i)), rest = 1 - reach, bow = rim([bare + 3, reach], [bare, rest], `A${num(rest)} ${num(rest)} 0 0 0 `);
  return { area: `M${[1, 2, 3].map(k => corner(bare + k)).join("L")}L${bow.wide}Z`, rim: `M${bow.line}` };
}

/** What lies on the ground, as rings from outside to inside: how far it reaches from its corners, and its colour. */
const terrains = {
  water: [[.72, "#6FA83C"], [.66, "#C99A5E"], [.61, "#F3DDA4"], [.5, "#FFFFFF"], [.465, "#7FE0EE"], [.36, "#4CC3E6"], [.2, "#35A9DC"]],
  lava: [[.68, "#33203A"], [.62, "#5A2A3C"], [.56, "#FFE27A"], [.5, "#FFB13A"], [.42, "#F9832C"], [.26, "#EC5F2A"]],
  path: [[.6, "#79B241"], [.56, "#B98A52"], [.52, "#E3BE85"], [.36, "#EBCB95"]],
};

const tile = (name, svg) => ({
  name, defs: overlap, svg: group(toDiamond, `<g clip-path="url(#tile)">${svg}</g>`), box: [-3, -2, 134, 68], anchor: [64, 32], ppu: 103, keep: true,
});

const blades = [[.2, .3], [.7, .2], [.5, .6], [.25, .8], [.8, .75]].map(([x, y]) =>
  group(`translate(${x} ${y}) matrix(.0078 -.0078 .0156 .0156 0 0)`, stroke("M-4 0Q-4 -3 -6 -5M0 0V-7M4 0Q4 -3 6 -5", "#fff", 2))).join("");

/** A wall below the front edge of a raised tile. Stones start in one row half a stone early, so that walls join. */
function wall({ name, height, right, stone, light, joint, courses, top }) {
  let stones = `<rect x="-.5" width="65" height="${height}" fill="${joint}"/>`;
  for (const [x, y, w, h, dark] of courses)
    stones += `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="5.5" fill="${dark ? stone : mix(stone, light, .47)}"/>`
      + stroke(`M${x + 6} ${y + 3}H${x + w - 8}`, light, 3.2);
  return {
    name, anchor: [64, 32], ppu: 103, keep: true, box: [right ? 63 : -1, 30, 67, height + 36],
    defs: `<clipPath id="edge"><rect x="-.6" y="-2" width="65.2" height="${height + 2}"/></clipPath>`,
    svg: group(right ? "matrix(1 -.5 0 1 64 64)" : "matrix(1 .5 0 1 0 32)", `<g clip-path="url(#edge)">${stones}${top}</g>`),
  };
}

const cliffCourses = [[2, 10, 37, 22], [42, 10, 20, 22, 1], [-22, 35, 39, 20, 1], [20, 35, 36, 20], [59, 35, 39, 20, 1], [2, 58, 24, 20], [29, 58, 33, 20, 1]];
const turf = colour => `<rect x="-.5" y="58" width="65" height="16" fill="#2C3A2A" opacity=".28"/>`
  + path("M-.5 -1H64.5V15Q60 20 55 14Q50 9 45 16Q39 25 33 16Q28 9 22 14Q16 20 11 14Q5 9 -.5 15Z", "#4A3020", 0, 'opacity=".5" transform="translate(0 4)"')
  + path("M-.5 -1H64.5V13Q60 18 55 12Q50 7 45 14Q39 23 33 14Q28 7 22 12Q16 18 11 12Q5 7 -.5 13Z", colour);

const brickCourses = [0, 1, 2, 3, 4].flatMap(row => {
  const y = 14 + row * 22;
  return row % 2 ? [[2, y, 37, 19, row === 1], [42, y, 20, 19, 1]] : [[-22, y, 39, 19, 1], [20, y, 36, 19], [59, y, 39, 19, 1]];
});
const coping = light => `<rect x="-.5" y="-1" width="65" height="12" fill="${light}"/><rect x="-.5" y="11" width="65" height="4" fill="#1E1830" opacity=".6"/><rect x="-.5" y="94" width="65" height="26" fill="#1A1430" opacity=".35"/>`;

/** Skirting board and wallpaper: the walls inside the house. */
const papered = (paper, dark) => `<rect x="-.5" width="65" height="120" fill="${paper}"/>`
  + repeat(4, i => `<rect x="${num(i * 16)}" width="8" height="120" fill="${lighter(paper, dark ? .08 : .14)}"/>`)
  + repeat(6, i => `<circle cx="${i % 2 ? 20 : 52}" cy="${14 + i * 14}" r="3" fill="${lighter(paper, .4)}"/>`)
  + `<rect x="-.5" y="-1" width="65" height="9" fill="${dark ? "#7A4A28" : "#A8683A"}"/><rect x="-.5" y="8" width="65" height="3" fill="#3A2416" opacity=".5"/>`
  + `<rect x="-.5" y="90" width="65" height="30" fill="${dark ? "#6B4026" : "#94592F"}"/><rect x="-.5" y="90" width="65" height="4" fill="${dark ? "#8A5632" : "#BF8148"}"/><rect x="-.5" y="108" width="65" height="12" fill="#3A2416" opacity=".25"/>`;

/**
 * Dust sheets over what nobody has seen. The hem bows out a little further than its corners reach, and throws
 * a shadow on the grass. 
 */
const sheet = set => [[.8, "#2C4A3A50"], [.74, "#B99F78"], [.715, "#FFF9EA"], [.64, "#E6D5B4"], [.62, "#FBF1DC"]].map(([reach, colour]) => path(reachOf(set, reach).area, colour)).join("")
  + `<path d="${reachOf(set, .675).rim}" fill="none" stroke="#C9B08A" stroke-width=".016" stroke-dasharray=".055 .04"/>`;

/** Folds as they fall over a sheet: each a ridge that runs out at both ends, light on its upper side. They are laid over whole `fog-15` tiles. */
const ridge = ([x0, y0, cx, cy, x1, y1]) => {
  const lens = (bend, colour, opacity) => path(`M${x0} ${y0}Q${cx} ${cy} ${x1} ${y1}Q${cx} ${cy + bend} ${x0} ${y0}Z`, colour, 0, `opacity="${opacity}"`);
  return lens(30, "#D8C49A", .35) + lens(18, "#CDB587", .45) + lens(-12, "#FFFFFF", .9);
};
const folds = [
  [[-150, 6, -40, -44, 140, -16], [-110, 30, 0, -8, 120, 22]],
  [[-60, -58, -70, 6, 10, 60], [10, -56, -14, 6, 66, 50]],
  [[-120, -24, -30, 40, 110, 40], [-40, -44, 30, 6, 140, 2]],
].map((ridges, i) => ({ name: `fog-fold-${i + 1}`, box: [-170, -80, 340, 160], ppu: 64, svg: ridges.map(ridge).join("") }));

export async function sprites() {
  const list = [
    ...folds,
    // white: the game tints them
    tile("grass", path("M-.1 -.1H1.1V1.1H-.1Z", "#fff")),
    tile("grass-edge", path("M0 0H1V.035H0ZM0 0H.035V1H0Z", "#fff")),
    tile("grass-blades", blades),
  ];
  for (const [kind, rings] of Object.entries(terrains))
    for (let set = 1; set < 16; set++) list.push(tile(`${kind}-${set}`, rings.map(([reach, colour]) => path(reachOf(set, reach).area, colour)).join("")));
  for (let set = 1; set < 16; set++) list.push(tile(`fog-${set}`, sheet(set)));
  for (const right of [false, true]) {
    const side = right ? "r" : "l";
    list.push(
      wall({ name: `cliff-${side}`, height: 74, right, courses: cliffCourses, top: turf(right ? "#5C9C3A" : "#86C648"), ...(right ? { stone: "#7E5544", light: "#9A6C54", joint: "#6A4438" } : { stone: "#A8744E", light: "#CF9A68", joint: "#8E5E40" }) }),
      wall({ name: `wall-${side}`, height: 120, right, courses: brickCourses, top: coping(right ? "#625A82" : "#8A82B4"), ...(right ? { stone: "#4C4468", light: "#625A82", joint: "#332C4C" } : { stone: "#6A6290", light: "#8A82B4", joint: "#463E66" }) }),
      wall({ name: `paper-${side}`, height: 120, right, courses: [], stone: "#ffffff", light: "#ffffff", joint: "#ffffff", top: papered(right ? "#5F7F78" : "#86AFA0", right) }),
    );
  }
  return list;
}
