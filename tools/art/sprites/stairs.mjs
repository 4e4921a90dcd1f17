// The Back Stairs: treads, the house from its skirting to its roof, and Parcel with his letter.
import { actor, breathing, faint, framed, icon, medal, rosette, stamp, standing, ticket } from "../arcade.mjs";
import { at, box, circle, darker, ellipse, fall, group, lighter, path, repeat, rod, stroke, turned } from "../shapes.mjs";

/** Its top lies 51 above its anchor. */
const tread = colour =>
  box(-72, -36, 144, 73, "#A86A3A", 5, 4) +
  box(-78, -51, 156, 22, "#E0A868", 5, 8) +
  box(-46, -31, 92, 66, darker(colour, 0.18), 3) +
  box(-48, -53, 96, 25, colour, 3.5, 6) +
  stroke("M-36 -26V32M36 -26V32", "#FFD86A", 3) +
  stroke("M-38 -46H10", lighter(colour, 0.5), 4) +
  rod("M-56 26H56", "#F2BE4A", 4, 2);
const letter = box(-22, -15, 44, 30, "#FFFAEE", 3, 3) + stroke("M-20 -13L0 3L20 -13", "#B79C74", 2.5) + circle(0, 3, 5, "#D8443C");
/**
 * The emblem shared by the tickets, the stamp, the ribbon and the medal, centred on 0 0 so that it
 * can be placed and scaled freely.
 */
const steps = path("M-26 24V8H-9V-8H8V-24H26V24Z", "#D8443C", 4);
const sprig = (x, y) => at(x, y, 1, stroke("M0 22V-10M0 8q-16 -4 -18 -18M0 8q16 -4 18 -18", "#7FA890", 4), circle(0, -18, 9, "#E8B8A8"));
const portrait = (x, y, tilt, colour) =>
  turned(
    x,
    y,
    tilt,
    box(-70, -90, 140, 180, "#C9A060", 5, 6),
    box(-54, -74, 108, 148, colour, 3),
    faint(0.45, circle(0, -18, 26, "#3A2440"), path("M-42 72Q-40 14 0 14T42 72Z", "#3A2440")),
  );
const window = (x, y) =>
  at(x, y, 1, path("M-80 110V-40A80 80 0 0 1 80 -40V110Z", "#C4E8FA", 6), rod("M0 -116V108M-78 -10H78", "#FFF3DC", 9), box(-96, 106, 192, 20, "#FFF3DC", 5, 5));

/** 1152x960, and the same above and below. */
const paper =
  box(-576, -480, 1152, 960, "#A9C8B0") +
  repeat(8, i => box(i * 144 - 576, -480, 60, 960, "#B8D4BA")) +
  repeat(48, i => sprig((i % 8) * 144 - 474, Math.floor(i / 8) * 160 - 440 + (i % 2) * 80)) +
  faint(0.8, portrait(-370, -250, -4, "#D9B8A0"), window(350, 10), portrait(-290, 270, 3, "#A8B8D8"));
const rafters =
  box(-576, -480, 1152, 960, "#6E5060") +
  repeat(12, i => stroke(`M-576 ${i * 80 - 440}H576`, "#5A4054", 4)) +
  faint(
    0.85,
    rod("M-600 440L0 -380L600 440M0 -380V440", "#96684E", 46, 4),
    box(-590, 410, 1180, 64, "#A87654", 5),
    box(-590, -430, 1180, 50, "#96684E", 5),
    circle(-380, -150, 76, "#C4E8FA", 8),
    rod("M-380 -224V-76M-454 -150H-306", "#A87654", 8),
  ) +
  faint(0.35, stroke("M420 -380Q440 -290 540 -270M470 -380Q480 -330 540 -320M540 -380L430 -290", "#fff", 3));
/**
 * Rows are drawn from the lowest up, so the round ends of each row lie over the tops of the row
 * below. Odd rows shift by 42, half a tile. They start at -578, just outside the sprite's edge at
 * -576, so no gap shows.
 */
const roof =
  box(400, -230, 110, 230, "#B8604A", 6) +
  box(386, -256, 138, 36, "#D9806A", 6, 5) +
  repeat(3, row =>
    repeat(15, i => path(`M${i * 84 - 620 + (row % 2) * 42} ${10 - row * 44}v40a42 30 0 0 0 84 0v-40Z`, ["#B8504A", "#C9604E", "#D9725A"][row], 5)),
  );
/**
 * The remainder scatters the joints between boards without chance: the first four fall at -500,
 * -130, 240 and -390, the same on each build.
 */
const floor =
  box(-576, -384, 1152, 768, "#B67C48") +
  repeat(10, i => stroke(`M-576 ${i * 74 - 300}H576M${((i * 370) % 1000) - 500} ${i * 74 - 300}v74`, "#8A5A34", 4)) +
  box(-590, -381, 1180, 56, "#CF4650", 5) +
  stroke("M-576 -338H576", "#FFD86A", 4);
/**
 * The rope is drawn first so that the cabin and its knob cover the lower end. It reaches up to
 * -1300, which the sprite's area, from -1320, has to take in.
 */
const waiter =
  rod("M0 -330V-1300", "#D9B27A", 8) +
  box(-120, -330, 240, 340, "#7A4A2C", 6, 10) +
  box(-98, -306, 196, 296, "#FFE3A0", 4, 6) +
  circle(0, -344, 20, "#F2BE4A", 5);
/**
 * Only the width is stretched, so both clouds keep one height and their areas differ just in x.
 */
const cloud = wide =>
  group(`scale(${wide} 1)`, path("M-56 14Q-68 -8 -38 -11Q-28 -38 2 -30Q28 -38 36 -11Q68 -9 56 14Z", "#fff"), path("M-56 14Q0 0 56 14Z", "#D4EAFA"));

/**
 * Used twice: as the first pose of Hop and for Parcel standing in the lobby picture. A change
 * shows in both.
 */
const stride = { legs: [-30, 24], step: [14, 0], lean: 8, swing: 14 };
/**
 * side is 1 or -1 and swaps the legs while the arms shift by 24: near is 154 for 1 and 106 for -1.
 * Die alternates the two over six poses; face and lean stay as they are.
 */
const flail = side => ({ face: "face-hurt", near: [130 + side * 24, 0], far: [-140 + side * 24, 20], legs: [side * 30, -side * 30], lean: -8 });
const parcel = actor(
  "Parcel",
  { Idle: [6, true, breathing({})], Hop: [14, false, [stride, { bob: 5, lean: 3 }]], Die: [9, false, [1, -1, 1, -1, 1, -1].map(flail)] },
  88,
);

/** A mouse with these of its buttons pressed. */
const mouse = (left, right) =>
  box(-19, -28, 38, 56, "#FFFAEE", 3.5, 18) +
  path("M0 -28Q-19 -28 -19 -8V-2H0Z", left ? "#FFB52E" : "#FFFAEE", 3) +
  path("M0 -28Q19 -28 19 -8V-2H0Z", right ? "#FFB52E" : "#FFFAEE", 3);

export async function sprites() {
  // more is spread last, so an entry can replace the ppu of 66, as wall does with 50.
  const world = (name, area, svg, more = {}) => ({ name, svg, box: area, ppu: 66, company: "stairs", ...more });
  const wall = { ppu: 50, keep: true };
  // Later parts cover earlier ones: wallpaper, treads from the lowest up, Parcel, letters. He
  // stands on the third tread, anchored at 240 220. Its top is 51 * 0.52, about 26, higher, hence
  // his y of 194. Moving or rescaling the treads means working that out again.
  const lobby =
    at(316, 150, 0.55, paper) +
    repeat(7, i => at(84 + i * 78, 300 - i * 40, 0.52, tread("#D8443C"))) +
    standing("Parcel", 240, 194, 0.6, stride) +
    [
      [150, 96, -20],
      [110, 150, 14],
      [350, 60, 24],
    ]
      .map(([x, y, tilt]) => turned(x, y, tilt, at(0, 0, 0.8, letter)))
      .join("");
  // Parcel's frames come first, then the world pieces, the two stage pictures and the icons. The
  // sky's fill refers to a gradient by the id sky, so its defs must define that same id.
  return [
    ...parcel.frames,
    ...Object.entries({ red: "#D8443C", plum: "#A8488A", teal: "#2F9A98" }).map(([name, colour]) =>
      world(`tread-${name}`, [-84, -60, 168, 104], tread(colour)),
    ),
    world("stairs-paper", [-576, -480, 1152, 960], paper, wall),
    world("stairs-rafters", [-576, -480, 1152, 960], rafters, wall),
    world("stairs-floor", [-576, -384, 1152, 768], floor, { ppu: 44, keep: true }),
    world("stairs-roof", [-576, -270, 1152, 370], roof, wall),
    world("stairs-sky", [-128, -208, 256, 416], box(-128, -208, 256, 416, "url(#sky)"), {
      defs: fall("sky", [0, "#4F9AE8"], [1, "#CFEEFF"]),
      ppu: 24,
      keep: true,
    }),
    world("stairs-cloud", [-76, -46, 152, 70], cloud(0.9), { ppu: 130 }),
    world("stairs-cloud-long", [-110, -46, 220, 70], cloud(1.5), { ppu: 130 }),
    world("stairs-letter", [-30, -26, 60, 52], turned(0, 0, 16, letter)),
    world("stairs-waiter", [-130, -1320, 260, 1340], waiter, { ppu: 44 }),
    framed("stairs", "stage-stairs", 632, 320, lobby),
    framed("stairs", "stage-landing", 632, 320, at(316, 150, 0.55, paper) + repeat(6, i => at(250 + i * 78, 300 - i * 40, 0.52, tread("#D8443C")))),
    icon("stair-ticket", ticket("#F08A7A", steps)),
    icon("stair-ticket-gold", ticket("#FFC23A", steps)),
    icon("stair-stamp", stamp("#A9D8B8", steps)),
    icon("stair-ribbon", rosette("#E5584D", steps)),
    icon("game-stairs", medal("#A9D8B8", at(2, 4, 0.9, steps) + turned(-12, -16, -16, at(0, 0, 0.7, letter)))),
    icon("mouse-left", mouse(true, false)),
    icon("mouse-right", mouse(false, true)),
    icon("mouse-drag", mouse(true, false) + stroke("M-26 -2l-6 7l6 7M26 -2l6 7l-6 7", "#FFF3DC", 3.5) + ellipse(0, 12, 3, 3, "#B79C74")),
  ];
}

/**
 * These belong to the frames that sprites puts first in its list; both come from the one actor, so
 * they stay in step.
 */
export const clips = async () => parcel.clips;
