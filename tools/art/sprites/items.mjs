// Things that a player owns: boxes, bottles, cards, stitched runes, tokens. Each fills a square of 64, anchored in its middle.
import { at, blob, box, circle, darker, ellipse, fall, group, ink, lighter, mix, num, path, polygon, radial, repeat, stroke, turned } from "../shapes.mjs";

/**
 * Ten points, 36 degrees apart: even ones are the tips at the full radius, odd ones the notches at
 * 0.45 of it. Without a width the star has no line, as for a plain shape.
 */
const star = (x, y, r, fill, width = 0) =>
  path(
    "M" +
      Array.from({ length: 10 }, (_, i) => {
        const reach = i % 2 ? r * 0.45 : r,
          turn = (i * Math.PI) / 5;
        // Sine for x and minus cosine for y start the star at its top, as y grows downwards: for a
        // radius of 13 around 0 -2 the first point is 0 -15.
        return `${num(x + Math.sin(turn) * reach)} ${num(y - Math.cos(turn) * reach)}`;
      }).join("L") +
      "Z",
    fill,
    width,
  );
/**
 * The shape is 56 wide, so dividing by 56 makes `size` the full width in the sprite's units, not a
 * factor: 14 gives a quarter of the drawn size.
 */
const glint = (x, y, size, colour = "#fff") =>
  path(`M0 -28C3 -8 8 -3 28 0C8 3 3 8 0 28C-3 8 -8 3 -28 0C-8 -3 -3 -8 0 -28Z`, colour, 0, `transform="translate(${x} ${y}) scale(${size / 56})"`);

// ---- boxes
function chest(wood, metal) {
  // Two colours make the whole chest: the darker wood is for the shaded side and the inside, the
  // lighter for the lid and rim, and the light metal for the lock.
  const dark = darker(wood, 0.32),
    light = lighter(wood, 0.28),
    shine = lighter(metal, 0.45);
  // The lower half, shared by the closed and the open chest so that it looks the same in both. The
  // shade on the right comes before the metal bands, which have to lie over it.
  const body =
    path("M-34 -4V24Q0 34 34 24V-4Z", wood, 4) + path("M10 -4V29Q24 28 34 24V-4Z", dark) + path("M-26 -4V27L-16 29V-4ZM16 -4V29L26 27V-4Z", metal, 2.5);
  // The lid's lower edge bulges over the top of the body and hides the seam. Its bands stand about
  // where the body's do, so move them together. The lock comes last, as it lies across both
  // halves.
  const closed =
    body +
    path("M-36 -2V-12C-36 -34 36 -34 36 -12V-2Q0 8 -36 -2Z", light, 4) +
    path("M10 3V-28C26 -26 36 -22 36 -12V-2Q24 2 10 3Z", wood) +
    path("M-27 0V-22L-17 -26V2ZM17 2V-26L27 -22V0Z", metal, 2.5) +
    path("M-9 -6H9V10Q0 16 -9 10Z", shine, 3) +
    circle(0, 2, 3, ink);
  // The raised lid and the dark hollow in it. It has to be painted first, since the contents and
  // the front cover its lower part.
  const inside =
    path("M-36 -6L-34 -40C-30 -56 30 -56 34 -40L36 -6Z", dark, 4) + path("M-28 -10L-26 -38C-20 -46 20 -46 26 -38L28 -10Z", mix(dark, "#000000", 0.35));
  // The heap ends in a straight line at -4. The rim in `front` begins at -6 and hides it.
  const gold =
    path("M-30 -4C-24 -22 -12 -16 -6 -24C4 -30 14 -18 20 -20C28 -16 30 -8 30 -4Z", "#FFD23E", 3) +
    circle(-12, -12, 5, "#FFF0A0") +
    circle(12, -10, 5, "#FFF0A0");
  // The body once more, with a rim across its top; it goes over the contents, which makes them
  // look as if they lay inside.
  const front = body + path("M-36 -6H36V2Q0 10 -36 2Z", light, 3) + path("M-8 2H8V14Q0 19 -8 14Z", shine, 3);
  // A spider has moved in.
  const web =
    stroke("M-25 -36C-18 -34 -12 -38 -10 -43M-26 -28C-14 -26 -4 -34 -2 -44M-26 -38L-2 -32", "#D8C8D8", 1.4) +
    circle(12, -20, 3.4, "#D8C8D8") +
    stroke("M12 -44V-23", "#D8C8D8", 1.2);
  // The order is the depth: back, contents, front.
  const open = inside + gold + front;
  // The same back and front as the full chest, so the one can take the other's place without a
  // jump.
  const empty = inside + web + front;
  // At 0.8 the raised lid would reach up to about -42, beyond the box's edge at -34; that is why
  // both open states are set 9 down and the closed one only 1. The glints of `ready` stand outside
  // the turned and scaled group, so they stay upright and their sizes are those of the sprite.
  return {
    empty: at(0, 9, 0.8, empty),
    closed: at(0, 1, 0.8, closed),
    ready: turned(0, 1, -6, `<g transform="scale(.8)">${closed}</g>`) + glint(-24, -22, 18) + glint(24, -14, 13) + glint(14, -28, 9),
    open: at(0, 9, 0.8, open),
  };
}
/**
 * Wood, then metal, spread into `chest` in that order. The keys end up in the sprite names, and
 * the key "gold" also brings the empty chest.
 */
const chests = { wood: ["#B8763A", "#A9B4C2"], blue: ["#4A86D8", "#DCE6EE"], plum: ["#8E56D8", "#E8D8F8"], gold: ["#C9437A", "#FFC94D"] };

// ---- calling cards: what a hero finds under the door
const callingCard = (colour, pips) =>
  turned(
    0,
    0,
    -8,
    box(-21, -27, 42, 54, "#FFF8E6", 4, 6) +
      path("M-19 -19Q-19 -25 -13 -25H13Q19 -25 19 -19V2H-19Z", colour) +
      path("M-19 2H19V6H-19Z", darker(colour, 0.3)) +
      circle(0, -14, 6, "#FFF8E6") +
      path("M-11 2C-11 -11 11 -11 11 2Z", "#FFF8E6") +
      path("M21 11L5 27H15Q21 27 21 21Z", "#E2CFA8", 3) +
      repeat(pips, i => star(-13 + i * 8, 15, 4.6, lighter(colour, 0.05), 1.4)),
  );

// ---- runes are patches, stitched on
const patch = (cloth, thread, sign) => {
  // The cut edge of the cloth: 32 points, by turns 25.2 and 27.4 from the middle, give 16 small
  // teeth.
  const edge = Array.from({ length: 32 }, (_, i) => {
    const reach = i % 2 ? 27.4 : 25.2,
      turn = (i * Math.PI) / 16;
    return `${num(Math.cos(turn) * reach)} ${num(Math.sin(turn) * reach)}`;
  }).join("L");
  // The cloth lies 0.8 higher than its dark edge, which leaves more of the edge showing below. The
  // stitches close without a visible seam because the circle is 122.5 long and 6 + 4.2 goes into
  // it almost exactly 12 times; a new radius needs new dashes. The sign is drawn twice, and 9 of
  // ink under 5 of thread leaves an outline of 2 on each side.
  return (
    blob(`M${edge}Z`, darker(cloth, 0.22), 6) +
    circle(0, -0.8, 23.6, cloth) +
    path("M-23 -3A23.500 23.500 0 0 1 14 -20A28 28 0 0 0 -23 -3Z", lighter(cloth, 0.4), 0, 'opacity=".7"') +
    `<circle r="19.5" fill="none" stroke="${thread}" stroke-width="2.6" stroke-dasharray="6 4.2" stroke-linecap="round"/>` +
    stroke(sign, ink, 9) +
    stroke(sign, thread, 5)
  );
};
/**
 * Lines to be stroked, not filled, around 0 0. They stay within about 13 of the middle, so that a
 * patch can show them inside its stitches at 19.5. Shards use some of them at half size.
 */
const signs = {
  bowl: "M-11 0H11C10 13 -10 13 -11 0ZM-4 -6V-10M4 -6V-10",
  zigzag: "M-12 5L-6 -6L0 6L6 -6L12 5",
  fist: "M-8 9V-3C-8 -9 8 -9 8 -3V9ZM-8 1H8M-3 -7V1M3 -7V1",
  needle: "M9 -10L-9 10M9 -10C1 -13 0 -4 6 -3",
  flame: "M0 11C-9 10 -9 0 -3 -5C-3 -1 1 -2 0 -11C7 -6 10 5 0 11Z",
  button: "M-10 0A10 10 0 1 1 10 0A10 10 0 1 1 -10 0M-3 -3V3M3 -3V3",
  cross: "M-8 -8L8 8M8 -8L-8 8",
  loop: "M-10 4C-10 -10 10 10 10 -4C10 -12 -10 12 -10 4Z",
  moon: "M6 -10A12 12 0 1 0 8 10",
  star: "M0 -11L3 -3L11 -3L5 2L7 10L0 5L-7 10L-5 2L-11 -3L-3 -3Z",
};

// ---- jam from the rooms, and pieces of their crockery
const jam = (colour, cap) =>
  path("M-17 -14C-22 -8 -22 -2 -22 6V19Q-22 27 -14 27H14Q22 27 22 19V6C22 -2 22 -8 17 -14Z", "#EAF5F6", 4) +
  path("M-19 0Q0 6 19 0V18Q19 24.500 13 24.500H-13Q-19 24.500 -19 18Z", colour) +
  path("M6 4Q14 3 19 0V18Q19 24.500 13 24.500H4Q12 16 6 4Z", darker(colour, 0.25)) +
  path("M-20 -13Q0 -7 20 -13L22 -20Q12 -30 0 -28Q-12 -30 -22 -20Z", cap, 4) +
  stroke("M-12 -19L-10 -25M0 -17V-26M12 -19L10 -25", darker(cap, 0.25), 2.5) +
  box(-11, 5, 22, 12, "#FFF8E6", 2.5, 3) +
  stroke("M-14 -3V2", "#ffffff", 3.5);
/**
 * The grey part is the shaded side and the broken edge; it comes before the glaze, whose two lines
 * follow the curve of the rim. The sign is scaled by half together with its line, so 5.5 is seen
 * as 2.75.
 */
const shard = (glaze, sign) =>
  blob("M-24 12C-28 -10 -12 -27 10 -26L14 -12L24 -6L14 6L16 20C2 27 -14 25 -24 12Z", "#F4F0EA") +
  path("M14 -12L24 -6L14 6L16 20C2 27 -14 25 -24 12C-8 16 4 12 14 -12Z", "#D6CEDA") +
  stroke("M-20 7C-22 -10 -10 -22 8 -22", glaze, 5) +
  stroke("M-12 9C-13 -4 -6 -12 6 -13", glaze, 2.2) +
  at(1, 3, 0.5, stroke(sign, darker(glaze, 0.15), 5.5));

// ---- bottles
const bottle = colour =>
  path("M-8 -22V-10C-20 -4 -24 4 -24 12C-24 24 -12 28 0 28C12 28 24 24 24 12C24 4 20 -4 8 -10V-22Z", "#E6F4FA", 4) +
  path("M-21 6C-10 0 10 12 21 6C24 20 12 25 0 25C-12 25 -24 20 -21 6Z", colour) +
  path("M8 9C14 10 18 8 21 6C24 20 12 25 0 25C10 22 12 16 8 9Z", darker(colour, 0.3)) +
  stroke("M-15 2C-12 -3 -8 -5 -5 -6", "#fff", 4) +
  circle(-7, 14, 3, "#ffffffb0") +
  circle(2, 18, 2, "#ffffffb0") +
  path("M-10 -30H10V-20H-10Z", "#C98D4E", 3.5);

/**
 * Used at several sizes; each place brings its own `transform`.
 */
const keyhole = "M0 -13A8 8 0 0 1 4.500 1.600L8 15H-8L-4.500 1.600A8 8 0 0 1 0 -13Z";
/**
 * The facets borrow corners from the outline and meet at 8 -4. If a corner moves, it has to move
 * in every path that names it.
 */
const keyholeGlass = colour =>
  blob("M-18 -20L0 -29L19 -18L22 8L6 28L-16 22L-24 -2Z", colour) +
  path("M0 -29L19 -18L22 8L6 28L8 -4Z", darker(colour, 0.28)) +
  path("M-18 -20L0 -29L8 -4L-14 -2L-24 -2Z", lighter(colour, 0.55)) +
  path(keyhole, "#FFF8E6", 3, 'transform="translate(-1 1) scale(.9)"');
/**
 * The face is smaller than the rim and 1.5 higher, so the rim shows 1 at the top and 4 at the
 * bottom, which gives the token its thickness. `inner` is finished markup and is painted last; it
 * is not moved, so signs have to allow for the raised face themselves.
 */
const disc = (metal, inner) =>
  circle(0, 0, 26, darker(metal, 0.25), 4) +
  circle(0, -1.5, 23.5, metal) +
  `<circle cy="-1.5" r="18.5" fill="none" stroke="${lighter(metal, 0.45)}" stroke-width="2.5"/>` +
  inner;
/**
 * Front and top share the edge at -6. The shade on the right lies half clear over both, so it has
 * to follow them.
 */
const bar = metal =>
  path("M-27 14L-19 -6H19L27 14Z", metal, 4) +
  path("M-19 -6L-12 -16H12L19 -6Z", lighter(metal, 0.5), 4) +
  path("M27 14L19 -6L12 -16L16 14Z", darker(metal, 0.2), 0, 'opacity=".5"') +
  stroke("M-14 5H14", darker(metal, 0.25), 3.5) +
  glint(-13, -9, 12);

/** A rounded shield that carries a white sign: attributes, conditions. */
const crest = (colour, sign, scale = 0.075) =>
  path("M0 -29L24 -22V0C24 15 12 24 0 30C-12 24 -24 15 -24 0V-22Z", darker(colour, 0.2), 4) +
  path("M0 -26L21 -20V0C21 13 10 21 0 26C-10 21 -21 13 -21 0V-20Z", colour) +
  path("M0 -26V26C-10 21 -21 13 -21 0V-20Z", lighter(colour, 0.2)) +
  group(
    `translate(0 -2) scale(${scale}) translate(-256 -256)`,
    `<g fill="none" stroke="${ink}" stroke-width="52" stroke-linejoin="round" opacity=".6">${sign.replace(/fill="[^"]*"/g, 'fill="none"')}</g>`,
    `<g color="#fff">${sign}</g>`,
  );

// ---- marks on the map
const cupboard = (wood, knob) =>
  path("M-24 -24H24V24H-24Z", wood, 4) +
  path("M-28 -30H28V-22H-28ZM-27 22H27V28H-27Z", lighter(wood, 0.25), 3.5) +
  path("M-19 -17H-3V17H-19ZM3 -17H19V17H3Z", darker(wood, 0.16), 2.5) +
  path("M-19 -17H-3V-12H-19ZM3 -17H19V-12H3Z", darker(wood, 0.32)) +
  stroke("M0 -21V21", ink, 3) +
  circle(-6, 2, 3.4, knob, 2) +
  circle(6, 2, 3.4, knob, 2) +
  stroke("M-20 -26H-4", lighter(wood, 0.6), 2.5);
/**
 * The cord is drawn twice, ink under colour, for an outline of 2. The clapper comes before the rim
 * of the bell, which hides its top.
 */
const bellPull = (metal, cord) =>
  stroke("M0 -30V-14", ink, 8) +
  stroke("M0 -30V-14", cord, 4) +
  path("M-22 14C-14 8 -16 -16 0 -16C16 -16 14 8 22 14Z", metal, 4) +
  path("M22 14C14 8 16 -16 0 -16C8 -10 6 6 10 14Z", darker(metal, 0.22)) +
  stroke("M-9 -2C-9 -7 -7 -9 -5 -11", lighter(metal, 0.7), 4) +
  circle(0, 20, 6, darker(metal, 0.3), 3.5) +
  path("M-25 10H25V16H-25Z", lighter(metal, 0.3), 3.5);
/**
 * Painted from the lower shape up to the brim, each part covering the edge of the one before. It
 * has its own smaller keyhole, so a change to `keyhole` doesn't reach it.
 */
const latch =
  path("M-27 30C-28 8 -18 -4 0 -4C18 -4 28 8 27 30Z", "#3E4A66", 4) +
  path("M6 -4C20 -2 28 8 27 30H10C14 16 12 4 6 -4Z", "#2A3350") +
  path("M-17 -4C-20 -24 -12 -28 0 -28C12 -28 20 -24 17 -4C10 4 -10 4 -17 -4Z", "#4C5A7C", 4) +
  circle(0, -11, 12, "#2A2238", 2.5) +
  path("M0 -20A6.500 6.500 0 0 1 3.800 -8L6 -1H-6L-3.800 -8A6.500 6.500 0 0 1 0 -20Z", "#FFD95E") +
  path("M-22 -22Q0 -34 22 -22L18 -16Q0 -25 -18 -16Z", "#2F3A56", 3.5) +
  circle(0, 16, 3.5, "#E8B040", 2);

/**
 * Colour and number of stars, spread into `callingCard`. Four stars are the most that fit: they
 * start at -13 and stand 8 apart, so the fourth is at 11 and a fifth would be at 19, across the
 * card's edge at 21.
 */
const grades = { normal: ["#A9A299", 1], rare: ["#4A9BF0", 2], unique: ["#A95FE8", 3], legend: ["#FFB52E", 4] };
/**
 * One row serves two things: the jar takes the first and second colour, the shard the first colour
 * and the sign. The signs are read when the module loads, so `signs` must stand above.
 */
const rooms = {
  hall: ["#B98250", "#E8D2A8", signs.button],
  larder: ["#6CB83C", "#D7E88C", signs.loop],
  window: ["#4FB6E8", "#E4F4FC", signs.star],
  kitchen: ["#EE5A2E", "#FFC07A", signs.flame],
  sewing: ["#D8487A", "#F8C4D4", signs.needle],
};
/**
 * Cloth, then thread. Each key must also be a key of `signs`, where `sprites` looks up the drawing
 * by the same name.
 */
const runes = {
  bowl: ["#D8487A", "#FFE4EC"],
  zigzag: ["#2FA8A0", "#E4FFF4"],
  fist: ["#D8503C", "#FFE0A0"],
  needle: ["#4CA84C", "#F4F8C0"],
  flame: ["#4A78D0", "#D8F0FF"],
  button: ["#6A9BD8", "#FFF8E6"],
  star: ["#9A5AD8", "#FFE58A"],
  cross: ["#8E86A6", "#F0EAF8"],
  loop: ["#E08A34", "#FFF0C8"],
  moon: ["#3E4C8A", "#E2D0FF"],
};

/**
 * `conditions` stands below this function and is read only when it runs, after the module has
 * loaded; a call while it is still loading would throw.
 */
export async function sprites(kit) {
  const list = [];
  // All items share one box: the square of 64 and 2 more on each side for lines that go over it.
  const add = (name, svg, defs) => list.push({ name, svg, defs, page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true });
  // Three sprites for each chest, and a fourth for the gold one.
  for (const [name, colours] of Object.entries(chests)) {
    const { closed, ready, open, empty } = chest(...colours);
    add(`chest-${name}`, closed);
    add(`chest-${name}-ready`, ready);
    add(`chest-${name}-open`, open);
    if (name === "gold") add("chest-gold-empty", empty);
  }
  for (const [name, look] of Object.entries(grades)) add(`call-${name}`, callingCard(...look));
  for (const [name, [cloth, thread]] of Object.entries(runes)) add(`rune-${name}`, patch(cloth, thread, signs[name]));
  for (const [name, [colour, cap, sign]] of Object.entries(rooms)) {
    add(`jam-${name}`, jam(colour, cap));
    add(`shard-${name}`, shard(colour, sign));
  }
  for (const [name, colour] of Object.entries({ red: "#F0524A", blue: "#4A9BF0", green: "#6CC24A", yellow: "#FFC93A", violet: "#A95FE8" }))
    add(`bottle-${name}`, bottle(colour));
  add("keyhole-glass", keyholeGlass("#4FB6E8"));
  add("keyhole-glass-red", keyholeGlass("#F0605A"));
  // The keyhole is moved up by 2, because the face of the disc sits higher than its rim.
  add("token-brass", disc("#E8B040", path(keyhole, ink, 0, 'transform="translate(0 -2)"')));
  add("token-silver", disc("#C4CCD8", star(0, -2, 13, "#F4F7FB", 3)));
  add("token-moon", disc("#8E7CD8", path("M6 -13A13 13 0 1 0 10 8A11 11 0 0 1 6 -13Z", "#F6F0FF", 3)));
  add(
    "stone-red",
    path("M-26 10L-22 -10L-6 -24L14 -20L26 -4L22 16L2 26L-18 22Z", "#D8503C", 4) +
      path("M-6 -24L14 -20L26 -4L6 -6Z", "#FF9A7A") +
      path("M6 -6L26 -4L22 16L2 26Z", "#9E2E3C") +
      path("M-22 -10L-6 -24L6 -6L-8 4Z", "#F0705A"),
  );
  add("mark-cupboard", cupboard("#B8763A", "#FFD95E"));
  add("mark-cupboard-silver", cupboard("#8FA0B8", "#FFFFFF"));
  add("mark-cupboard-gold", cupboard("#F0B030", "#FFF6C8"));
  add("mark-bell", bellPull("#FFC93A", "#E0504A"));
  add("mark-bell-off", bellPull("#A89E94", "#82766C"));
  add("mark-boss", latch);
  // Three faces meet at 0 4 and make the box look solid. The slot is drawn on the top face, and
  // the coin after it, so that it stands in front.
  add(
    "mark-honesty-box",
    path("M-24 -8L0 -20L24 -8V16L0 28L-24 16Z", "#C9437A", 4) +
      path("M0 4L24 -8V16L0 28Z", "#8E2A5C") +
      path("M-24 -8L0 -20L24 -8L0 4Z", "#F07AA8", 3) +
      stroke("M-8 -8L8 -8", ink, 5) +
      turned(0, -20, 12, circle(0, 0, 10, "#FFC93A", 3.5) + circle(0, 0, 5, "#FFE98A")) +
      path("M-17 3L-6 8.500V17L-17 11.500Z", "#FFF8E6", 2.5),
  );
  add("gold-bar", bar("#FFC93A"));
  // The tie covers the line where the neck meets the sack, and the glints lie over everything.
  add(
    "dust",
    path("M-8 -16C-24 -4 -28 22 -18 26C-6 30 8 30 18 26C28 22 24 -4 8 -16Z", "#C9B08A", 4) +
      path("M8 -16C24 -4 28 22 18 26C12 28 6 29 0 29C14 14 14 -2 4 -16Z", "#A58A64") +
      path("M-14 -27C-6 -22 6 -22 14 -27L8 -15H-8Z", "#DCC8A4", 4) +
      stroke("M-9 -15H9", "#C9437A", 5) +
      glint(-6, 6, 22, "#FFF8E6") +
      glint(8, 15, 13, "#FFF8E6") +
      glint(-12, 18, 10, "#FFF8E6"),
  );
  // The ring comes first, so the heart covers its two ends. The small highlight is a line without
  // a fill, which is why its stroke is given as extra attributes.
  add(
    "keepsake",
    stroke("M-15 -16C-22 -32 22 -32 15 -16", ink, 9) +
      stroke("M-15 -16C-22 -32 22 -32 15 -16", "#FFC94D", 4) +
      path("M0 28C-30 10 -28 -18 -10 -17C-4 -17 0 -12 0 -9C0 -12 4 -17 10 -17C28 -18 30 10 0 28Z", "#F2607A", 4) +
      path("M0 28C30 10 28 -18 10 -17C18 -4 12 14 0 28Z", darker("#F2607A", 0.28)) +
      path("M-17 -2C-17 -8 -13 -11 -9 -11", "none", 0, 'stroke="#fff" stroke-width="4" stroke-linecap="round"') +
      path(keyhole, ink, 0, 'transform="translate(0 2) scale(.55)"'),
  );
  add(
    "experience",
    path("M0 -28L25 -14V14L0 28L-25 14V-14Z", "#2F7FC8", 4) + path("M0 -25L22 -12V0H-22V-12Z", "#6FC4F8") + path("M0 -18L14 -2H6V14H-6V-2H-14Z", "#fff", 3.5),
  );
  // Each sign is awaited before its sprite is added, so the order of the list is that of the rows.
  // `crest` moves the middle of the 512 units to 0 and scales them to 38.4, and its ink line of 52
  // becomes 3.9.
  for (const [name, colour, sign] of [
    ["grit", "#E0503C", "fist"],
    ["knack", "#4CA84C", "sewing-needle"],
    ["wits", "#4A86E0", "candle-flame"],
  ])
    add(`attribute-${name}`, crest(colour, await kit.icon("game-icons", sign)));
  for (const [name, colour, sign] of conditions) add(`condition-${name}`, crest(colour, await kit.icon("game-icons", sign)));
  return list;
}

/** Conditions by their plain names: what they are called on screen stands in the texts. */
const conditions = [
  ["stun", "#E8B030", "knocked-out-stars"],
  ["bleed", "#D8405A", "yarn"],
  ["burn", "#F0702E", "flame"],
  ["poison", "#6CB83C", "stomach"],
  ["frostbite", "#5AB4E8", "snowflake-1"],
  ["frozen", "#2F86D0", "ice-cube"],
  ["curse", "#8E56D8", "hollow-cat"],
  ["bondage", "#B07A4A", "rope-coil"],
];
