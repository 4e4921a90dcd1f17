// What people plant and put up around a town.
import { at, blob, box, circle, darker, dice, ellipse, iso, lighter, mix, num, path, polygon, radial, repeat, rod, stroke } from "../shapes.mjs";

/**
 * Builds garden sprites from a few shared parts. `blossom` and `leaves` return pieces of SVG that
 * the larger drawings join, later pieces lying over earlier ones, and `sprites` gathers the
 * results and gives them their common scale. The tub, the lantern and the two vegetables are drawn
 * once while the module loads, so the parts and colours they use must stand above them.
 */
const PPU = 103,
  LEAF = "#4C9E3F",
  WOOD = "#B9834A";
/**
 * Petal colour first, then the heart. A kind that is not listed here makes `blossom` fail when it
 * unpacks the pair.
 */
const petals = { white: ["#FFFFFF", "#FFC94D"], red: ["#FF7A8A", "#FFE58A"], yellow: ["#FFD84D", "#E8802E"], blue: ["#9AA8FF", "#FFF6C8"] };

const blossom = (x, y, size, [colour, heart]) => {
  // Five discs a fifth of a turn apart (1.2566 radians), the first straight up. The whole dark
  // ring goes under the whole bright one, so its extra 1.2 shows round the flower and not between
  // the petals.
  const ring = (radius, fill) => repeat(5, i => circle(Math.sin(i * 1.2566) * 5, -Math.cos(i * 1.2566) * 5, radius, fill));
  return at(x, y, size, ring(5.4, darker(colour, 0.42)), ring(4.2, colour), circle(0, 0, 3, heart));
};

const leaves = (x, y) =>
  at(x, y, 1, path("M0 2C-12 2 -16 -6 -17 -12C-8 -12 -2 -6 0 2C2 -8 9 -13 17 -12C16 -4 11 2 0 2Z", "#459A3A"), stroke("M0 1V-14", "#3A8232", 3));

/** Flowers that have sown themselves: a handful on one tile, those behind drawn first. */
function drift(name, kinds, seed) {
  // The order of the rolls decides the picture: one for each of the seven places, then three for
  // each flower that stays. Adding a place or a roll shifts all that come after. The places are
  // sorted by y, and the kinds are dealt out after the filter, so a dropped place leaves no gap in
  // their turn.
  const roll = dice(seed * 977),
    places = [
      [-6, -13],
      [22, -8],
      [-34, -3],
      [4, 3],
      [38, 5],
      [-18, 13],
      [16, 18],
    ].filter(() => roll() > 0.2);
  return {
    name,
    box: [-62, -48, 126, 76],
    svg: places.map(([x, y], i) => leaves(x, y) + blossom(x + roll(-3, 3), y - roll(14, 20), num(roll(0.8, 1.1)), petals[kinds[i % kinds.length]])).join(""),
  };
}

/**
 * The lighter shape follows the upper outline of the bush and ends in a wavy lower edge, which
 * leaves the darker green as shade below.
 */
const shrub = (name, kind) => ({
  name,
  box: [-56, -66, 112, 82],
  svg:
    blob("M-40 2C-52 -12 -42 -32 -28 -30C-28 -52 4 -58 14 -40C34 -46 52 -20 40 2C24 10 -24 10 -40 2Z", mix(LEAF, "#10304a", 0.15)) +
    path("M-41 -8C-46 -20 -38 -31 -28 -30C-28 -52 4 -58 14 -40C26 -43 36 -35 40 -24C24 -14 8 -24 -4 -12C-16 -4 -30 -12 -41 -8Z", "#68BC48") +
    [
      [-26, -16],
      [-10, -36],
      [4, -14],
      [24, -26],
      [26, -4],
    ]
      .map(([x, y]) => blossom(x, y, 0.8, petals[kind]))
      .join(""),
});

/**
 * (x, y) is the foot of the stem. The tallest, 82 high from y -6, has its head at -88 and its
 * petals' tips at -107.5, just inside the box that starts at -112.
 */
const sunflower = (x, y, height) =>
  rod(`M${x} ${y}Q${x - 4} ${y - height / 2} ${x} ${y - height}`, "#5DB83F", 4, 2) +
  at(x, y - height * 0.3, 1, path("M-2 0C-10 2 -20 -2 -22 -12C-12 -14 -4 -8 -2 0ZM0 -8C8 -6 18 -10 20 -20C10 -22 2 -16 0 -8Z", "#5DB83F", 2.5)) +
  at(
    x,
    y - height,
    1,
    ...[
      [7.5, "#3A2416"],
      [5, "#FFD23E"],
    ].map(([size, fill]) => repeat(10, i => circle(Math.sin(i * 0.628) * 12, Math.cos(i * 0.628) * 12, size, fill))),
    circle(0, 0, 8, "#7A4A28", 2),
  );

const tub = {
  name: "flower-tub",
  box: [-36, -66, 72, 78],
  svg:
    path("M-23 -24L-18 2Q0 10 18 2L23 -24Z", "#D9774A", 3.5) +
    path("M8 -22L7 5L17 1L21 -22Z", "#B85A3A") +
    blob("M-26 -24C-34 -36 -22 -50 -10 -46C-4 -60 16 -56 18 -44C32 -44 32 -28 26 -24Q0 -14 -26 -24Z", "#5DB83F", 6) +
    blossom(-14, -34, 0.8, petals.white) +
    blossom(4, -44, 0.8, petals.red) +
    blossom(14, -29, 0.8, petals.yellow),
};

/**
 * The glow sets the size of the box: radius 60 round (26, -78) reaches from -34 to 86 across. It
 * is drawn first, to lie behind the post, and finds its gradient by the id `shine`.
 */
const lantern = {
  name: "garden-lantern",
  box: [-44, -146, 132, 158],
  defs: radial("shine", [0, "#FFE9A0", 0.85], [0.4, "#FFD46A", 0.35], [1, "#FFD46A", 0]),
  svg:
    `<circle cx="26" cy="-78" r="60" fill="url(#shine)"/>` +
    rod("M0 2V-112M-6 -106H30", WOOD, 7) +
    stroke("M26 -104V-94", "#3A2416", 3) +
    box(15, -90, 22, 26, "#FFE27A", 3.5, 5) +
    ellipse(26, -76, 5, 7, "#FFFFFF") +
    path("M12 -89L26 -99L40 -89Z", "#C9503E", 3) +
    leaves(0, 6),
};

/** Two poles and a slack line; `hang` draws the i-th of `count` things at its place on the line. */
function slackLine(name, count, hang) {
  // This is the drawn curve `M-70 -62Q0 -54 70 -110` worked out at `part`, so the two must change
  // together. The third of five flags has part 2.75 / 5.5 = 0.5, hangs at (0, -70) and is skewed
  // by -19 degrees, close to the slope of the line there.
  const point = part => [-70 + 140 * part, -62 - 48 * part + 64 * part * (1 - part)];
  return {
    name,
    box: [-84, -128, 168, 164],
    svg:
      rod("M70 -24V-114", WOOD, 6) +
      stroke("M-70 -62Q0 -54 70 -110", "#3A2416", 3) +
      repeat(
        count,
        i =>
          `<g transform="translate(${point((i + 0.75) / (count + 0.5))
            .map(num)
            .join(" ")}) skewY(${num(4 - (46 * (i + 0.75)) / (count + 0.5))})">${hang(i)}</g>`,
      ) +
      rod("M-70 24V-66", WOOD, 6) +
      leaves(-70, 28) +
      leaves(70, -20),
  };
}

const flag = i => path("M-10 0H10L0 24Z", ["#F2604F", "#FFC94D", "#4FA8F0", "#FFF4DA", "#A95FE8"][i % 5], 2.5);
/**
 * There are three pieces and no wrapping round, so `count` may not exceed 3; a fourth would write
 * "undefined" into the drawing.
 */
const washing = i =>
  [
    path("M-7 0H7V22L14 30Q12 38 4 36L-7 26Z", "#F2604F", 2.5) + stroke("M-5 7H5M-5 14H5", "#FFF4DA", 3),
    box(-19, 0, 38, 42, "#FFFFFF", 2.5, 3) + stroke("M-16 32H16M-16 26H16", "#7FC4F0", 3),
    path("M-7 0H7V22L14 30Q12 38 4 36L-7 26Z", "#FFC94D", 2.5),
  ][i];

function vegetables(name, plant) {
  // The corners go round the square in order, as the outline needs. At 0.55 they leave a margin of
  // soil round the plants, which stand no further out than 0.32.
  const corners = [
    [-0.55, -0.55],
    [0.55, -0.55],
    [0.55, 0.55],
    [-0.55, 0.55],
  ].map(corner => iso(...corner));
  const rows = [-0.28, 0.28];
  return {
    name,
    box: [-76, -56, 152, 98],
    svg:
      polygon(corners, "#9A6640", 0, 'stroke="#7A4C2E" stroke-width="5" stroke-linejoin="round"') +
      rows.flatMap(y => [-0.32, 0, 0.32].map(x => at(...iso(x, y), 1, ellipse(0, 3, 13, 5, "#7A4C2E"), plant))).join(""),
  };
}

const cabbage = ellipse(0, -5, 13, 9, "#4FAE6A", 2.5) + circle(0, -9, 8, lighter("#8CD46A", 0.3), 2) + stroke("M-2 -15Q4 -10 1 -3", "#5DB83F", 1.5);
const pumpkin = ellipse(0, -7, 13, 10, "#F5933A", 2.5) + stroke("M-4 -15Q-8 -7 -4 1M4 -15Q8 -7 4 1", "#C9682A", 2) + rod("M0 -16L2 -20", "#5DB83F", 2, 1.5);

/**
 * `ppu` comes before the spread, so a sprite that brings its own would keep it.
 */
export async function sprites() {
  return [
    drift("drift-warm", ["red", "yellow", "red"], 1),
    drift("drift-cool", ["blue", "white", "blue"], 2),
    drift("drift-daisy", ["white", "white", "yellow"], 3),
    drift("drift-mixed", ["red", "white", "blue", "yellow"], 4),
    shrub("shrub-rose", "red"),
    shrub("shrub-blue", "blue"),
    shrub("shrub-white", "white"),
    { name: "sunflowers", box: [-50, -112, 100, 124], svg: sunflower(2, -6, 82) + sunflower(-22, 2, 58) + sunflower(24, 4, 50) },
    tub,
    lantern,
    slackLine("bunting", 5, flag),
    slackLine("washing-line", 3, washing),
    vegetables("bed-cabbage", cabbage),
    vegetables("bed-pumpkin", pumpkin),
  ].map(sprite => ({ ppu: PPU, ...sprite }));
}
