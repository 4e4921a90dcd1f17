// The doors of the ranked outings and of the guests who never left.
import { circle, darker, dice, ellipse, fall, group, ink, lighter, path, radial, repeat, stroke } from "../shapes.mjs";
import { rounded, stage } from "./pictures.mjs";

/**
 * The id is fixed, so a picture can hold one pool of light.
 */
const pool = colour => radial("light", [0, colour, 0.8], [0.5, colour, 0.28], [1, colour, 0]);
/**
 * Fills from y down to 360, so it suits pictures of that height. The seams stand 52 apart at the
 * wall and 76 apart at the front, which gives the depth. The skirting comes last and covers their
 * upper ends.
 */
const boards = (y, colour) =>
  `<rect y="${y}" width="632" height="${360 - y}" fill="${colour}"/>` +
  repeat(13, i => stroke(`M${i * 52 - 4} ${y}L${i * 76 - 140} 360`, darker(colour, 0.5), 2, 'opacity=".5"')) +
  path(`M-4 ${y - 12}H636V${y + 2}H-4Z`, "#8A5A34", 3);
/**
 * Here x is the left edge, not the middle: the pane is 88 wide. The room's two, at 56 and 488,
 * each leave 56 to the nearer side wall.
 */
const pane = (x, sky) =>
  path(`M${x} 170V70a44 44 0 0 1 88 0V170Z`, sky, 4) + stroke(`M${x + 44} 26V170M${x} 100h88`, "#8A5A34", 5) + path(`M${x - 8} 168h104v12h-104Z`, "#B8763A", 3);

/** 632x360: a papered room with two windows and a rug, and what stands in it. */
export function room(place, wall, light, sky, things) {
  let s = `<rect width="632" height="250" fill="url(#wall)"/>`;
  // Four rows of sixteen dots, every other row shifted by half a step. Dot 17 is column 1 of row
  // 1, so it lands at x 42 + 21 = 63 and y 88.
  s += repeat(64, i => circle((i % 16) * 42 + (Math.floor(i / 16) % 2) * 21, 30 + Math.floor(i / 16) * 58, 4, lighter(wall, 0.14)));
  s += pane(56, sky) + pane(488, sky) + boards(250, "#6B4A3A");
  // The darker ellipse shows round the lighter one as the rug's border. The glow goes on before
  // the furniture, so that keeps its own colours.
  s += ellipse(316, 312, 214, 40, darker(wall, 0.25)) + ellipse(316, 311, 194, 32, lighter(wall, 0.15)) + ellipse(316, 200, 270, 210, "url(#light)");
  // Each thing is a list of arguments for place, painted in the order given; put what stands
  // farther back first.
  return { defs: fall("wall", [0, darker(wall, 0.5)], [1, wall]) + pool(light), svg: rounded(632, 360, s + things.map(one => place(...one)).join("")) };
}

/** A brass plate on a door, and through its keyhole a summer that is not there. */
function keyhole(place) {
  // One outline serves as both the clip and the ink line, so the view and its rim can't drift
  // apart.
  const hole = "M276 186A82 82 0 1 1 356 186L392 326H240Z";
  const defs =
    fall("door", [0, "#2A1E52"], [1, "#5A3A80"]) +
    fall("sky", [0, "#7FD4FF"], [0.7, "#FFF3C8"]) +
    pool("#B98CFF") +
    `<clipPath id="hole"><path d="${hole}"/></clipPath>`;
  let s = `<rect width="632" height="360" fill="url(#door)"/>` + repeat(8, i => stroke(`M${i * 84 + 22} 0V360`, "#1E1440", 4, 'opacity=".6"'));
  s += ellipse(316, 180, 310, 240, "url(#light)") + path("M196 40Q316 -20 436 40V330Q316 380 196 330Z", "#E0A030", 5);
  // The lowest bit of i picks left or right and its half picks top or bottom: i = 2 gives (216,
  // 312).
  s += repeat(4, i => circle(216 + (i % 2) * 200, i < 2 ? 58 : 312, 7, "#B8700E", 3));
  // Uses the coordinates of the whole picture. The sky, from 220 to 420 and from 20 to 340, must
  // reach past the hole on all sides, or the plate would show through.
  const beyond =
    `<rect x="220" y="20" width="200" height="320" fill="url(#sky)"/>` +
    circle(348, 78, 18, "#FFE58A") +
    path("M220 230Q300 180 420 220V340H220Z", "#8CCB4A", 3) +
    place("tree-blossom", 306, 232, 0.7) +
    place("teacup-rose", 344, 300, 0.8) +
    place("flower-yellow", 280, 300, 1);
  // The ink line is drawn after the clipped group; inside it, the outer half of the line would be
  // cut away.
  s += `<g clip-path="url(#hole)">${beyond}</g>` + stroke(hole, ink, 6);
  return { defs, svg: rounded(632, 360, s + place("crystal", 92, 340, 1.5) + place("crystal", 548, 344, 1.2, { mirrored: true })) };
}

/** The porch by night, under a clock at five to twelve. */
function closing(place) {
  const roll = dice(9);
  // The short hand points straight up. The long one ends at (-19, -34), about 29 degrees to the
  // left, near the 11.
  const clock = group(
    "translate(104 96)",
    circle(0, 0, 58, "#B8763A", 4),
    circle(0, 0, 47, "#FFF3DC", 3),
    stroke("M0 -30V0L-19 -34", ink, 5),
    circle(0, 0, 5, ink),
  );
  let s = `<rect width="632" height="280" fill="url(#night)"/>` + path("M206 280V70a110 80 0 0 1 220 0V280Z", "#4A2E24", 5);
  s += stroke("M316 -8V280", "#FFD46A", 5) + boards(280, "#3E5660") + ellipse(316, 190, 240, 200, "url(#light)") + clock;
  s += place("lamp-post-lit", 540, 330, 1.1) + place("umbrella-yellow", 96, 340, 1) + place("puddle", 440, 338, 1);
  // Rain comes last and falls over everything, the clock too. It starts as far out as x 660
  // because each drop leans 7 to the left.
  s += repeat(60, () => stroke(`M${roll(0, 660)} ${roll(-10, 340)}l-7 20`, "#BFE4FF", 1.6, 'opacity=".45"'));
  return { defs: fall("night", [0, "#141A38"], [1, "#34506A"]) + pool("#FFC46A"), svg: rounded(632, 360, s) };
}

/** The porch's clock as a run wears it: seconds stand on the dial, and the time that is left lies under them. */
const dial = {
  "clock-dial": stroke("M-26 -38L-34 -44M26 -38L34 -44", ink, 9) + circle(0, 0, 44, "#B8763A", 4) + circle(0, 0, 34, "#FFF3DC", 3),
  "clock-time": circle(0, 0, 32, "#FFC94D", 0),
};

/** Wall, light, sky, and what the guest has brought. */
const guests = {
  hall: ["#7A5AA0", "#FFD8F0", "#2E2A62", ["sheeted-chair", "sheeted-lamp"]],
  larder: ["#4A7A48", "#C8F07A", "#24402A", ["jam-jar-green", "cheese"]],
  sewing: ["#A84A72", "#FFB8D8", "#FFD0A0", ["reel", "pin-hedge"]],
  window: ["#3F6FA8", "#DFF6FF", "#EAF8FF", ["pine-snow", "sheeted-lump"]],
  kitchen: ["#8A3E34", "#FFB050", "#FF9A50", ["pan", "barrel"]],
};

export async function sprites(kit) {
  // One place serves all the pictures, so the drawings of the world are gathered once for this
  // module.
  const place = await stage(kit),
    picture = { page: "late", box: [0, 0, 632, 360], ppu: 1.5, keep: true };
  const party = [
    ["coat-stand-2", 316, 262, 1],
    ["barrel", 60, 320, 1.2],
    ["logseat", 170, 330, 1.1],
    ["bonfire", 316, 324, 1.3],
    ["logseat", 466, 330, 1.1, { mirrored: true }],
    ["teacup", 580, 330, 1.1],
  ];
  const lumber = [
    ["sheeted-clock", 190, 290, 0.9],
    ["sheeted-chair", 440, 300, 1],
    ["crate", 70, 330, 1.2],
    ["treasure-wood-open", 316, 330, 1.4],
    ["sheeted-lump", 566, 340, 1],
  ];
  // The shared settings are spread last and win over what a stage returns. Each guest's list is
  // read as exactly two things, the first at x 84 and the second at x 552; a third would not be
  // drawn.
  return [
    ...Object.entries(dial).map(([name, svg]) => ({ name, svg, page: "interface", ppu: 2, box: [-48, -48, 96, 96], keep: true })),
    { name: "stage-keyhole", ...keyhole(place), ...picture },
    { name: "stage-closing", ...closing(place), ...picture },
    { name: "stage-full-house", ...room(place, "#B8643A", "#FFE58A", "#2E2A62", party), ...picture },
    { name: "stage-attic-door", ...room(place, "#5E5468", "#FFF3C8", "#1E1848", lumber), ...picture },
    ...Object.entries(guests).map(([name, [wall, light, sky, [left, right]]]) => ({
      name: `stage-checkout-${name}`,
      ...room(place, wall, light, sky, [
        [left, 84, 330, 1],
        [right, 552, 334, 1],
      ]),
      ...picture,
    })),
  ];
}
