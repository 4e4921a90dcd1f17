// The table behind the Front Door, laid for whoever comes, and Latch off his feet for once.
import { figure, recipes } from "../figures.mjs";
import { box, circle, ellipse, path, repeat, stroke } from "../shapes.mjs";

const plate = (x, y) => ellipse(x, y, 22, 10, "#FFFFFF", 3) + ellipse(x, y, 12, 5, "#BFE0F5");
const candle = x =>
  ellipse(x, -104, 13, 5, "#FFC93A", 3) + box(x - 5, -150, 10, 46, "#FFF3DC", 3, 3) + path(`M${x} -176q13 16 0 24q-13 -8 0 -24Z`, "#FFB52E", 2.5);

/**
 * The three wisps of steam rise at x -18, 0 and 18, spread evenly about the middle of the bowl.
 */
const tureen =
  path("M-42 -132H42Q42 -94 0 -94T-42 -132Z", "#D8584A", 3.5) +
  ellipse(0, -132, 42, 11, "#F5B54A", 3.5) +
  circle(-12, -133, 3, "#6CC24A") +
  circle(14, -130, 3, "#6CC24A") +
  repeat(3, i => stroke(`M${i * 18 - 18} -148q-9 -12 0 -22t0 -22`, "#FFFFFF", 5, 'opacity=".7"'));

/**
 * Later pieces cover earlier ones, so the order runs from the legs to the cloth, the plates, the
 * candles and the tureen. The scalloped hem must end where it began: 14 arcs of 40 lead from x 280
 * back to -280. The candles at -150 and 150 stand in the gaps of the far row of plates.
 */
const table =
  [-250, 226].map(x => box(x, -40, 24, 44, "#8A5A34", 3.5, 4)).join("") +
  path("M-280 -72H280V-28" + "q-20 16 -40 0".repeat(14) + "Z", "#F0DDC0", 3.5) +
  stroke("M-278 -44H278", "#D8584A", 5) +
  path("M-250 -140H250L280 -72H-280Z", "#FFF8EA", 3.5) +
  repeat(7, i => plate(i * 76 - 228, -86)) +
  [-205, -95, 95, 205].map(x => plate(x, -124)).join("") +
  candle(-150) +
  candle(150) +
  tureen;

const seated = { legs: [-100, -120], step: [-72, -68], lean: -7, nod: 7, near: [-28, 62], far: [-52, 0], face: "face-shut" };

/**
 * The mirror turns x into 200 - x, so the anchor at 92 is x 108 in the unmirrored figure.
 */
export const sprites = async kit => [
  { name: "laid-table", svg: table, box: [-290, -200, 580, 212], ppu: 96, company: "story" },
  {
    name: "latch-seated",
    svg: `<g transform="translate(200 0) scale(-1 1)">${figure(recipes.Latch, seated)}</g>`,
    box: [-300, -400, 800, 700],
    anchor: [92, 395],
    ppu: 72,
    unit: kit.FIGURE_UNIT,
    company: "story",
  },
];
