// The furniture of the Long Hall, made for a giant, and the birds that have left its wallpaper.
import { at, block, box, circle, ellipse, onLeftWall, path, repeat, rod, shadeBelow, softShade, stroke } from "../shapes.mjs";
import { stampsOf } from "../stamps.mjs";
import * as buildings from "./buildings.mjs";
import * as props from "./props.mjs";

const walnut = "#A8683A",
  brass = "#F2C14E";

const bird = colour =>
  ellipse(1, 1, 13, 4, "#3A241640") +
  stroke("M-3 -8V0M4 -8V0", "#3A2416", 2) +
  path("M-24 -24L-10 -18C-6 -22 0 -22 4 -22C4 -34 20 -34 20 -24L27 -22L19 -18C18 -4 -10 -2 -16 -14Z", colour, 3) +
  path("M-8 -17C-2 -20 6 -18 8 -14C2 -9 -5 -11 -8 -17Z", "#FBF1DC") +
  circle(14, -25, 1.8, "#3A2416");

/**
 * The pieces are joined from the floor up, each block starting at the height where the one beneath
 * it ends: 60, 270, then 384. What hangs on the front takes its second number from the block
 * behind it, 0.42 at the waist and 0.55 at the head, so change the two together. The hour dots
 * stand 30 degrees apart on a radius of 27, inside the pale face of 33.
 */
const clock =
  block([-0.75, -0.55, 0], [0.75, 0.55, 60], walnut, 5) +
  block([-0.58, -0.42, 60], [0.58, 0.42, 270], walnut, 5) +
  block([-0.75, -0.55, 270], [0.75, 0.55, 384], walnut, 5) +
  block([-0.86, -0.64, 384], [0.86, 0.64, 402], "#8A5228", 5) +
  onLeftWall(0, 0.42, 160, box(-24, -90, 48, 170, "#3F2A3A", 4, 12), rod("M0 -86L6 38", brass, 4, 2), circle(6, 44, 15, brass, 3.5)) +
  onLeftWall(
    0,
    0.55,
    326,
    circle(0, 0, 40, brass, 4),
    circle(0, 0, 33, "#FBF1DC"),
    repeat(12, i => circle(Math.sin((i * Math.PI) / 6) * 27, Math.cos((i * Math.PI) / 6) * 27, 2, "#5B3B26")),
    stroke("M-11 -22L0 0L0 -17", "#3A2416", 4),
  );

const leg = (x, y, height) => block([x - 0.12, y - 0.12, 0], [x + 0.12, y + 0.12, height], walnut, 4);
/**
 * The slats run from -0.73 to 0.73, just the gap between the inner sides of the back legs (-0.85 +
 * 0.12). The front legs stop at 110, where the seat begins, and the cushion starts at the seat's
 * top of 130.
 */
const chair =
  leg(-0.85, -0.85, 330) +
  [170, 235, 296].map(z => block([-0.73, -0.92, z], [0.73, -0.8, z + 30], walnut, 4)).join("") +
  leg(0.85, -0.85, 330) +
  leg(-0.85, 0.85, 110) +
  leg(0.85, 0.85, 110) +
  block([-1, -0.72, 110], [1, 1, 130], walnut, 4) +
  block([-0.84, -0.62, 130], [0.84, 0.86, 152], "#D8504A", 4);

/**
 * At size 1 this is 128 wide and 64 high. The largest used, 1.03, reaches 65.9 and 33 from the
 * middle, within the runner's box of 68 and 35.
 */
const diamond = size => `M0 ${-32 * size}L${64 * size} 0L0 ${32 * size}L${-64 * size} 0Z`;
const runner = path(diamond(1.03), "#4A5A9C") + stroke(diamond(0.74), "#6A7CC0", 3) + path(diamond(0.2), "#E8C06A");

export async function sprites(kit) {
  const paint = await stampsOf(kit, buildings, props);
  const giant = (name, { svg, defs = "" }) => ({ name, svg, defs: defs + softShade, box: [-260, -560, 520, 680], ppu: 84, company: "hall" });
  // The minus in the blue bird's scale flips it, so the two birds look opposite ways.
  return [
    { name: "paper-bird", svg: at(0, 0, 1.2, bird("#86C9B0")), box: [-40, -50, 80, 60], ppu: 103 },
    { name: "paper-bird-blue", svg: `<g transform="scale(-1.1 1.1)">${bird("#8FB4E8")}</g>`, box: [-40, -50, 80, 60], ppu: 103 },
    { name: "runner", svg: runner, box: [-68, -35, 136, 70], ppu: 103, keep: true },
    giant("giant-clock", { svg: shadeBelow(0, 4, 130) + clock }),
    giant("giant-chair", { svg: shadeBelow(0, 4, 160) + chair }),
    giant(
      "giant-coat-stand",
      paint(stamp => stamp("coat-stand-3", 0, 0, 2.1)),
    ),
    giant(
      "giant-umbrella",
      paint(stamp => stamp("umbrella", 0, 0, 3)),
    ),
  ];
}
