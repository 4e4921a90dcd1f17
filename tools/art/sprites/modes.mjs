// The doors of the content modes as their popups show them, and the keys that open them.
import { circle, darker, ellipse, fall, group, ink, lighter, path, radial, repeat, stroke } from "../shapes.mjs";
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
  const defs = fall("wall", [0, darker(wall, .55)], [1, wall]) + fall("floor", [0, "#6B4A3A"], [1, "#3A2430"]) + radial("light", [0, light, .85], [.5, light, .3], [1, light, 0]);
  const shelf = (x, y) => path(`M${x + 24} ${y + 12}v20l20 -20ZM${x + 166} ${y + 12}v20l-20 -20Z`, "#6B4226", 3) + path(`M${x} ${y}h190v13h-190Z`, "#B8763A", 3);
  let s = `<rect width="632" height="270" fill="url(#wall)"/>` + repeat(16, i => `<rect x="${i * 40 + 6}" width="16" height="270" fill="#fff" opacity=".05"/>`);
  s += `<rect y="268" width="632" height="92" fill="url(#floor)"/>` + repeat(13, i => stroke(`M${i * 52 - 4} 268L${i * 76 - 140} 360`, "#2A1820", 2, 'opacity=".5"')) + path("M-4 256H636V270H-4Z", "#8A5A34", 3);
  s += ellipse(316, 200, 290, 220, "url(#light)");
  s += [[14, 128], [428, 128], [14, 218], [428, 218]].map(([x, y], row) =>
    shelf(x, y) + repeat(3, i => place(things[(row * 2 + i) % things.length], x + 34 + i * 61, y - 3, .9, { mirrored: row % 2 === 1 }))).join("");
  return { defs, svg: rounded(632, 360, s + place(door, 316, 306, 1.36)) };
}

/** Its bow has the colour of its Cupboard. */
const key = colour => group("rotate(45)",
  path("M-4 -6H4V12H14V18H4V22H17V29H-4Z", "#FFC93A", 3.5), circle(0, -17, 14, colour, 3.5), circle(0, -19, 4.5, ink),
  stroke("M-9 -19A9 9 0 0 1 -4 -26", lighter(colour, .7), 3));

export async function sprites(kit) {
  const place = await stage(kit), picture = { page: "late", box: [0, 0, 632, 360], ppu: 1.5, keep: true }, icon = { page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true };
  const chest = (await items.sprites(kit)).find(sprite => sprite.name === "chest-gold-open");
  return [
    { ...chest, name: "result-chest", page: "late", ppu: 6 },
    { name: "stage-cupboard", ...cupboard(place, "#6B4A3A", "#FFC46A", ["barrel", "teacup", "reel", "jam-jar", "crate", "wax-stub"], "cupboard"), ...picture },
    ...Object.entries(cupboards).flatMap(([name, [wall, light, things]]) => [
      { name: `stage-cupboard-${name}`, ...cupboard(place, wall, light, things, "cupboard-open"), ...picture },
      { name: `key-${name}`, svg: key(lighter(wall, .25)), ...icon },
    ]),
  ];
}
