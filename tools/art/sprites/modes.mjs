// The doors of the content modes as their popups show them, and the keys that open them.
import { circle, darker, dice, ellipse, fall, group, ink, lighter, path, radial, repeat, stroke } from "../shapes.mjs";
import * as items from "./items.mjs";
import { rounded, stage } from "./pictures.mjs";

/** Wall, light, and what stands on the shelves. */
const cupboards = {
  broom: ["#5A5080", "#B98CFF", ["barrel", "crystal", "crate", "matches", "thimble", "button-standing"]],
  china: ["#3F6FA8", "#9FE0FF", ["teacup", "teacup-rose", "teaspoon", "teacup-rose", "fork", "teacup"]],
  linen: ["#A84A72", "#FFB8D8", ["reel", "sock", "reel-blue", "sock-green", "reel", "thimble"]],
  jam: ["#4A7A48", "#C8F07A", ["jam-jar", "cheese", "jam-jar-green", "jam-jar-green", "jam-jar", "cheese"]],
  boot: ["#3E6670", "#8CF0E0", ["umbrella", "crate", "umbrella-yellow", "sock", "barrel", "umbrella"]],
  airing: ["#8A3E34", "#FFB050", ["wax-stub-lit", "pan", "wax-stub", "matches", "wax-stub-lit", "crystal"]],
};

/** 632x360: the Cupboard between two walls of shelves. */
function cupboard(place, wall, light, things, door) {
  // The ids wall, floor and light are looked up by the url(#...) fills below, so a rename must be
  // made in both places. Every cupboard uses the same ids, so its defs have to travel with its own
  // svg.
  const defs =
    fall("wall", [0, darker(wall, 0.55)], [1, wall]) +
    fall("floor", [0, "#6B4A3A"], [1, "#3A2430"]) +
    radial("light", [0, light, 0.85], [0.5, light, 0.3], [1, light, 0]);
  // x and y are the board's upper left corner. The brackets start 1 above its lower edge and are
  // painted first, so the board covers the joint.
  const shelf = (x, y) =>
    path(`M${x + 24} ${y + 12}v20l20 -20ZM${x + 166} ${y + 12}v20l-20 -20Z`, "#6B4226", 3) + path(`M${x} ${y}h190v13h-190Z`, "#B8763A", 3);
  let s = `<rect width="632" height="270" fill="url(#wall)"/>` + repeat(16, i => `<rect x="${i * 40 + 6}" width="16" height="270" fill="#fff" opacity=".05"/>`);
  // The gaps between the boards are 52 apart at the wall and 76 at the front edge, which gives the
  // floor its depth. The skirting comes last and hides the seam between wall and floor.
  s +=
    `<rect y="268" width="632" height="92" fill="url(#floor)"/>` +
    repeat(13, i => stroke(`M${i * 52 - 4} 268L${i * 76 - 140} 360`, "#2A1820", 2, 'opacity=".5"')) +
    path("M-4 256H636V270H-4Z", "#8A5A34", 3);
  s += ellipse(316, 200, 290, 220, "url(#light)");
  // The rows run upper left, upper right, lower left, lower right, and each starts two things
  // further on, wrapping round. With six things, row 1 shows 2, 3, 4 and row 3 shows 0, 1, 2
  // again, but mirrored, as the right-hand shelves are. The list must not be empty.
  s += [
    [14, 128],
    [428, 128],
    [14, 218],
    [428, 218],
  ]
    .map(([x, y], row) => shelf(x, y) + repeat(3, i => place(things[(row * 2 + i) % things.length], x + 34 + i * 61, y - 3, 0.9, { mirrored: row % 2 === 1 })))
    .join("");
  return { defs, svg: rounded(632, 360, s + (door ? place(door, 316, 306, 1.36) : "")) };
}

/** 632x360: the Tall Candle on its moor, by night. */
function candle(place) {
  const roll = dice(5),
    defs = fall("night", [0, "#1E1848"], [0.6, "#5A3A80"], [1, "#D9806A"]) + radial("flame", [0, "#FFE58A", 0.8], [0.4, "#FFB050", 0.25], [1, "#FFB050", 0]);
  // Stars stay above y 210, clear of the hills that are painted over the lower sky and the glow.
  let s =
    `<rect width="632" height="360" fill="url(#night)"/>` +
    repeat(46, () => circle(roll(0, 632), roll(0, 210), roll(0.8, 2), "#FFF6D8")) +
    ellipse(316, 60, 260, 200, "url(#flame)");
  s += path("M0 280C110 240 200 276 316 256C440 236 520 270 632 250V360H0Z", "#4A3868") + path("M0 330C140 284 480 284 632 326V360H0Z", "#7A5F80");
  // Painted in this order, so the candles at the end stand in front of the trees.
  s += [
    ["pine", 40, 300, 0.6],
    ["tree-plum", 580, 296, 0.6],
    ["candle-tower-lit", 316, 316, 0.5],
    ["wax-stub-lit", 150, 326, 1.1],
    ["wax-stub-lit", 476, 330, 1.2],
    ["wax-stub", 206, 346, 0.9],
  ]
    .map(one => place(...one))
    .join("");
  return { defs, svg: rounded(632, 360, s) };
}

/** Its bow has the colour of its Cupboard. */
export const key = colour =>
  group(
    "rotate(45)",
    path("M-4 -6H4V12H14V18H4V22H17V29H-4Z", "#FFC93A", 3.5),
    circle(0, -17, 14, colour, 3.5),
    circle(0, -19, 4.5, ink),
    stroke("M-9 -19A9 9 0 0 1 -4 -26", lighter(colour, 0.7), 3),
  );

export async function sprites(kit) {
  const place = await stage(kit),
    picture = { page: "late", box: [0, 0, 632, 360], ppu: 1.5, keep: true },
    icon = { page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true };
  const goods = await items.sprites(kit);
  // The spread makes a copy, so the sprite in goods keeps its own page and ppu. A name that is not
  // found spreads nothing and raises no error here, so both chest names must exist in the items.
  const chest = state => ({ ...goods.find(sprite => sprite.name === `chest-gold-${state}`), page: "late", ppu: 6 });
  // The vault passes no door and gets shelves alone. Each entry of cupboards yields two sprites,
  // such as stage-cupboard-broom and key-broom, the key's bow being the wall colour made lighter.
  return [
    { ...chest("open"), name: "result-chest" },
    { ...chest("empty"), name: "result-chest-empty" },
    { name: "stage-candle", ...candle(place), ...picture },
    { name: "stage-vault", ...cupboard(place, "#9A6A28", "#FFE58A", ["rock-gold", "crate", "thimble", "barrel", "rock-gold", "button-standing"]), ...picture },
    { name: "stage-cupboard", ...cupboard(place, "#6B4A3A", "#FFC46A", ["barrel", "teacup", "reel", "jam-jar", "crate", "wax-stub"], "cupboard"), ...picture },
    ...Object.entries(cupboards).flatMap(([name, [wall, light, things]]) => [
      { name: `stage-cupboard-${name}`, ...cupboard(place, wall, light, things, "cupboard-open"), ...picture },
      { name: `key-${name}`, svg: key(lighter(wall, 0.25)), ...icon },
    ]),
  ];
}
