// Gathering tools, the elites' cloakroom numbers, what too many doses set off, and the skills and glows of the services.
import { bits, burst, during, faded, placed, pop, ring, rising } from "../animation.mjs";
import { circle, ellipse, group, ink, num, path, rod, stroke } from "../shapes.mjs";
import { clipBook, cream, loop, orange, orbit, puffs, sweep } from "../spells.mjs";

/**
 * Draws tools, crockery and numbered discs as SVG strings and fills a clip book with animations.
 * The `clip` calls run while the module loads, so the book is filled before anyone can call the
 * exports. `sprites` then puts the still drawings and the book's `frames()` into one list, and
 * `clips` answers with what the same book lists.
 */
const { clip, clips: listed, frames } = clipBook();

const plate = (rim = "#5A8FC0") => ellipse(0, 0, 17, 11, "#FBF6EE", 2.5) + `<ellipse rx="11" ry="6.500" fill="none" stroke="${rim}" stroke-width="2.500"/>`;
/**
 * The handle is one curve drawn twice: ink 6 wide, then white 2.5 wide, which leaves 1.75 of ink
 * on either side. The body comes after it and covers its ends.
 */
const cup = (band = "#8CC8E8") =>
  stroke("M10 -4C21 -6 21 8 8 7", ink, 6) +
  stroke("M10 -4C21 -6 21 8 8 7", "#FBF6EE", 2.5) +
  path("M-13 -9H13C13 6 7 12 0 12C-7 12 -13 6 -13 -9Z", "#FBF6EE", 2.5) +
  stroke("M-10 -2H10", band, 3.5);
const shard = () => path("M-8 5L-2 -9L9 -2L3 7Z", "#FBF6EE", 2.2);

clip("Fx_Stack_FlareUp", 10, t => ring(t, 150, "#FFB52E", 10) + pop(t, 60, orange, 11) + burst(t, 301, 10, 140, bits.flame, { fall: -30, grow: 1.5 }));
// The puffs alone are faded; the bubbles are joined on afterwards and keep their full strength.
clip("Fx_Stack_Cloud", 14, t => faded(0.75, puffs(t, 302, 12, 130, "#B8E86A", "#7CB04C")) + burst(t, 303, 7, 120, () => bits.bubble(), { fall: -30 }));
clip(
  "Fx_Stack_Rip",
  8,
  t => sweep(t, 56, ["#C9437A", "#FFB3D1"], -150, 30) + burst(during(t, 0.15, 1), 304, 9, 90, () => bits.thread(), { fall: 50, grow: 1.3 }),
);
clip("Fx_Service_Shards", 8, t => pop(t, 40, cream) + ring(t, 130, "#FFF6E2", 6) + burst(t, 305, 9, 120, shard, { fall: 50, grow: 1.3 }));
clip("Fx_Service_Whiff", 9, t => rising(t * 0.7 + 0.05, 306, 3, 34, 90, () => stroke("M0 14C-12 6 12 -4 0 -14", "#7CB04C", 5), { grow: 1.5 }));

// Round the feet, so that they hide nobody's face.
const services = {
  Hall: ["#C9A66B", () => plate("#C9A66B")],
  Larder: ["#7FB04A", () => cup("#7FB04A")],
  Window: ["#8CC8E8", bits.ice],
  Kitchen: ["#E8803A", bits.flame],
  Sewing: ["#D0607A", () => bits.button("#D0607A")],
};
// The ring's width swings between 3 and 5 in one whole sine as t runs from 0 to 1, so the loop
// ends where it began.
for (const [room, [colour, bit]] of Object.entries(services))
  clip(
    `ServiceGlow_${room}`,
    16,
    t =>
      `<ellipse rx="54" ry="24" fill="${colour}" fill-opacity=".25" stroke="${colour}" stroke-width="${num(4 + Math.sin(t * Math.PI * 2))}"/>` +
      orbit(t / 3, 3, 54, 24, -4, bit, 0.75),
    { ...loop, area: [-80, -50, 160, 100] },
  );

/** They look left, as their bearers do, and are held a third of their height below their middle, like the events' tools. */
const handle = rod("M0 44V-38", "#B8763A", 7);
const tools = {
  Ax_01:
    handle +
    path("M6 -42C-10 -44 -22 -50 -32 -46C-38 -34 -36 -20 -30 -12C-20 -20 -8 -22 6 -22Z", "#C6D0DC", 4) +
    stroke("M-29 -41C-32 -33 -31 -25 -28 -19", "#fff", 3),
  Pick_01: handle + path("M-46 -16C-34 -48 30 -50 44 -20C24 -32 -24 -32 -46 -16Z", "#9AA5B4", 4) + stroke("M-26 -32C-14 -39 4 -40 16 -37", "#E4ECF4", 3),
};

/**
 * The place in the list gives the number: the first path becomes `cloakroom-1`.
 */
const numerals = ["M-4 -5L1 -9V9", "M-5 -5C-4 -11 6 -10 5 -4C4 1 -5 4 -5 9H6", "M-5 -9H5L-1 -1C7 -2 7 9 -1 9C-4 9 -5 8 -6 6"];
/**
 * The two strings start at y -16, inside the disc of radius 18, so the disc must follow them to
 * hide their ends.
 */
const cloakroomNumber = numeral =>
  stroke("M0 -16L-7 -27M0 -16L7 -27", ink, 3) +
  circle(0, 0, 18, "#E8AE3A", 3) +
  `<circle r="14" fill="none" stroke="#FFE08A" stroke-width="2"/>` +
  placed(0, 0, 0.95, 0, stroke(numeral, ink, 4.2));

/**
 * Each box has to hold its drawing after scaling: the plate's 17 times 1.4 is 23.8, within 32 on
 * either side.
 */
export const sprites = async () => [
  ...Object.entries(tools).map(([name, svg]) => ({ name, svg, box: [-52, -52, 104, 104], ppu: 82, keep: true })),
  ...numerals.map((numeral, i) => ({ name: `cloakroom-${i + 1}`, svg: cloakroomNumber(numeral), box: [-24, -32, 48, 56], ppu: 130 })),
  { name: "Bullet_Plate", svg: group("scale(1.4)", plate()), box: [-32, -24, 64, 48], ppu: 103 },
  { name: "Bullet_Cup", svg: circle(0, 0, 30, "#BFEEFF70") + group("scale(1.3)", cup()), box: [-34, -34, 68, 68], ppu: 103 },
  ...frames(),
];
export const clips = async () => listed();
