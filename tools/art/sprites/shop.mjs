// Lost and Found: Pocket's counter and till, the heaps that he sells by the spoonful, and the parcels that the village packs for him.
import {
  at,
  blob,
  box,
  circle,
  darker,
  dice,
  ellipse,
  fall,
  ink,
  lighter,
  path,
  radial,
  repeat,
  rod,
  shadeBelow,
  softShade,
  stroke,
  turned,
} from "../shapes.mjs";
import { outlined } from "./icons.mjs";

const CREAM = "#FFF3DC",
  GOLD = "#FFC94D",
  RED = "#D8443C",
  WOOD = "#B9773F";
/**
 * The till takes the first six by position, so a shorter list would leave it without a colour; the
 * tree has seven buttons and wraps round to the first.
 */
const BUTTONS = ["#F2604F", "#4FA8F0", GOLD, "#6CC24A", "#A95FE8", CREAM];

const shine = d => stroke(d, "#fff", 4, 'opacity=".5"');
/**
 * One dark tint at low opacity, so the same shadow works on a body of any colour.
 */
const shade = (d, part = 0.18) => path(d, "#3A1440", 0, `opacity="${part}"`);
/**
 * Rim, holes and spacing scale with r, but the outline has two steps: 3 above radius 9, otherwise
 * 2. At r 10 the holes lie 2.2 from the centre and are 1.1 in radius.
 */
const button = (x, y, r, colour) =>
  circle(x, y, r, colour, r > 9 ? 3 : 2) +
  `<circle cx="${x}" cy="${y}" r="${r * 0.66}" fill="none" stroke="${darker(colour, 0.25)}" stroke-width="${r * 0.12}"/>` +
  repeat(4, i => circle(x + (i % 2 ? 1 : -1) * r * 0.22, y + (i > 1 ? 1 : -1) * r * 0.22, r * 0.11, ink));
/**
 * The outline is divided by size, so after scaling it is 6 again: at 2.3 it is about 2.6 before
 * and 6 after. Below 0.8 the division stops and small gems get a thinner line, 5.6 at size 0.75.
 */
const gleam = (x, y, size, tilt = 0) =>
  turned(
    x,
    y,
    tilt,
    at(
      0,
      0,
      size,
      blob("M-12 -15H12L22 -4L0 20L-22 -4Z", "#3DB4F2", 6 / Math.max(size, 0.8)),
      path("M-12 -15H12L8 -4H-8Z", "#C4F0FF"),
      path("M-12 -15L-8 -4H-22Z", "#8FDFFF"),
      path("M-8 -4H8L0 20Z", "#6FD0FA"),
      path("M8 -4H22L0 20Z", "#2488D8"),
    ),
  );
/**
 * x and y are the middle of the upper face; the edge hangs 7 below it.
 */
const coin = (x, y) => path(`M${x - 20} ${y}v7a20 9 0 0 0 40 0v-7Z`, "#E09A24", 3) + ellipse(x, y, 20, 9, "#FFD95E", 3) + ellipse(x, y, 11, 4, "#F2B93A");
/**
 * Built from the bottom coin upwards, so that each new one covers the last. y is the lowest coin:
 * seven from 44 put the top one at -10. Odd ones shift by 2, and a count of 0 draws nothing.
 */
const coins = (x, y, count) => repeat(count, i => coin(x + (i % 2) * 2, y - i * 9));
/**
 * The pointed end with the hole is at x,y and the tag turns about it, as if it hung there.
 */
const label = (x, y, tilt) => turned(x, y, tilt, path("M0 0L10 -10H40V10H10Z", CREAM, 3), circle(10, 0, 2.5, ink), stroke("M18 -3h15M18 3h10", "#B79C74", 2.5));
/**
 * x and y give the knot, which is painted over the place where the loops meet.
 */
const bow = (x, y, colour) =>
  at(x, y, 1, path("M0 0C-14 -34 -50 -24 -36 -4C-28 5 -10 3 0 0C14 -34 50 -24 36 -4C28 5 10 3 0 0Z", colour, 4), circle(0, -1, 8, darker(colour, 0.15), 4));

/** A pile whose lowest row holds so many: each row above has one less. */
function pile(width, y, step, draw) {
  // The roll starts from the width alone, so two piles equally wide are disturbed in the same way,
  // whatever they are made of.
  const roll = dice(width * 31 + 5);
  // Counts from the top row down, so lower rows are painted later and stand in front. With width 3
  // and step 50 the rows hold 1, 2 and 3 pieces at y - 62, y - 31 and y, and the lowest has its
  // pieces near -50, 0 and 50. Each is then shifted by up to 3 across and 2 down and tilted by up
  // to 24 degrees.
  return repeat(width, up => repeat(up + 1, i => draw((i - up / 2) * step + roll(-3, 3), y - (width - 1 - up) * step * 0.62 + roll(-2, 2), roll(-24, 24))));
}
/**
 * The step follows the size, so gems of any size overlap to the same degree. Inside this arrow
 * function at is the height that pile hands over, not the imported helper.
 */
const gleams = (width, y, size = 0.9) => pile(width, y, 36 * size, (x, at, tilt) => gleam(x, at, size, tilt));

// What things are packed in. Each stands on y 80 and takes what sticks out of it.
const hamper = (inside, cloth = RED) =>
  rod("M-62 6C-66 -104 66 -104 62 6", "#D9A066", 9, 4) +
  inside +
  path("M-76 8H76L62 72Q60 80 50 80H-50Q-60 80 -62 72Z", "#D9A066", 4) +
  repeat(3, row => repeat(6, i => stroke(`M${-58 + i * 20 + (row % 2) * 8} ${32 + row * 16}q6 5 12 0`, "#9E6A3E", 3))) +
  shade("M40 10H74L61 72Q59 78 50 78H34Z") +
  box(-82, 0, 164, 18, "#E8B878", 4, 9) +
  path("M-56 0H14L-20 50Z", cloth, 4) +
  repeat(3, i => circle(-36 + i * 15, 10 + (i % 2) * 15, 3.5, CREAM));
/**
 * Three faces in tones of one paper meet at 52,-14. Unlike the open containers, what is passed as
 * top is painted last and lies in front.
 */
const parcel = (paper, string, top = "") =>
  path("M-72 -14L-48 -42H74L52 -14Z", lighter(paper, 0.3), 4) +
  path("M52 -14L74 -42V52L52 80Z", darker(paper, 0.25), 4) +
  box(-72, -14, 124, 94, paper, 4, 3) +
  rod("M-10 78V-14L13 -41M-70 32H52L73 5", string, 7, 2) +
  shine("M-62 16V-4H-40") +
  bow(2, -28, string) +
  top;
/**
 * The contents go between the dark opening and the staves, so they seem to stand inside: the front
 * wall hides their lower part.
 */
const barrel = inside =>
  ellipse(0, -14, 56, 14, "#5B3B26", 4) +
  inside +
  path("M-56 -14C-72 16 -72 46 -54 72Q0 90 54 72C72 46 72 16 56 -14Q0 6 -56 -14Z", "#C98442", 4) +
  stroke("M-28 -6Q-38 38 -28 78M0 -4V80M28 -6Q38 38 28 78", "#8A5A34", 3) +
  shade("M34 -7L55 -13C70 16 70 46 53 71L34 77Q46 38 34 -7Z") +
  rod("M-64 10Q0 30 64 10M-63 52Q0 72 63 52", "#A9B6C4", 7, 2.5);
/**
 * Lid and lining first, then the contents, then the box, which hides whatever reaches below y 8.
 */
const trunk = (colour, inside) =>
  path("M-70 8L-62 -58Q0 -76 62 -58L70 8Z", darker(colour, 0.35), 4) +
  path("M-56 4L-51 -48Q0 -62 51 -48L56 4Z", "#F6DDA8") +
  inside +
  box(-78, 8, 156, 72, colour, 4, 8) +
  shade("M52 10H76V72Q76 78 70 78H52Z") +
  box(-58, 8, 16, 72, GOLD, 3) +
  box(42, 8, 16, 72, GOLD, 3) +
  box(-14, 14, 28, 30, GOLD, 3, 6) +
  circle(0, 27, 4.5, ink);
/**
 * What is passed in goes behind the case, so only the parts beyond its outline show.
 */
const suitcase = (colour, behind) =>
  behind +
  rod("M-24 -22V-40H24V-22", "#8A5A34", 8, 3.5) +
  box(-82, -24, 164, 104, colour, 4, 16) +
  shade("M-80 58H80V64Q80 78 66 78H-66Q-80 78 -80 64Z") +
  box(-56, -24, 15, 104, "#8A5A34", 3) +
  box(41, -24, 15, 104, "#8A5A34", 3) +
  circle(-14, 14, 16, GOLD, 3) +
  turned(14, 46, -12, box(-19, -12, 38, 24, "#F2604F", 3, 4)) +
  shine("M-72 8V-6Q-72 -14 -64 -14") +
  label(22, -34, 40);
/**
 * The contents come first and the body and lip cover them. An empty string is a valid value when
 * something else is painted behind the pot beforehand.
 */
const pot = (colour, inside) =>
  inside +
  rod("M-62 22h-18M62 22h18", darker(colour, 0.2), 9, 3.5) +
  path("M-66 6H66V46Q66 80 32 80H-32Q-66 80 -66 46Z", colour, 4) +
  shade("M42 8H64V46Q64 78 32 78H22Q44 70 42 8Z") +
  box(-74, -2, 148, 16, lighter(colour, 0.25), 4, 8) +
  shine("M-52 28V46Q-52 58 -44 63");
/**
 * The boards cover everything below y 10, so a pile meant to be seen has to be raised before it is
 * handed in.
 */
const crate = (colour, inside) =>
  inside +
  repeat(3, i => box(-72, 10 + i * 23, 144, 23, i % 2 ? darker(colour, 0.1) : colour, 4, 3)) +
  box(-76, 6, 20, 76, lighter(colour, 0.2), 4, 3) +
  box(56, 6, 20, 76, darker(colour, 0.15), 4, 3) +
  label(-16, 40, 10);
/**
 * The rolled collar, from -22 to -2, is painted last and hides the line where contents and sack
 * meet.
 */
const sack = (colour, inside) =>
  inside +
  path("M-44 -14C-92 30 -76 80 -40 80H40C76 80 92 30 44 -14Z", colour, 4) +
  shade("M40 -8C84 34 70 78 40 78H20C56 62 58 30 34 -6Z") +
  box(-56, -22, 112, 20, lighter(colour, 0.25), 4, 10);
/**
 * A second card, turned the other way, lies behind. The contents tilt with the front card, and the
 * pale disc of radius 44 round 0,-16 is their place: the callers put a picture of 84 on that same
 * point.
 */
const card = (colour, inside) =>
  turned(4, 2, 8, box(-62, -84, 124, 168, darker(colour, 0.3), 4, 14)) +
  turned(
    -4,
    0,
    -5,
    box(-62, -84, 124, 168, CREAM, 4, 14),
    box(-52, -74, 104, 118, colour, 3, 8),
    circle(0, -16, 44, lighter(colour, 0.35)),
    inside,
    repeat(5, i => circle(-36 + i * 18, 62, 5.5, GOLD, 2)),
  );

/**
 * Fifteen keys in three rows that widen downwards, 19, 21 and 23 apart, to follow the sloping
 * front; the last one is red. The six loose buttons come before the drawer front, which hides
 * their lower edge.
 */
const till = () =>
  box(-34, -88, 68, 36, CREAM, 4, 8) +
  button(-13, -70, 10, RED) +
  button(13, -70, 10, "#4FA8F0") +
  rod("M62 4H82V-26", "#A9B6C4", 5, 3) +
  circle(82, -32, 9, RED, 3.5) +
  path("M-50 -54H50Q58 -54 60 -44L70 36H-70L-60 -44Q-58 -54 -50 -54Z", "#E8B040", 4) +
  shade("M42 -52H50Q56 -52 58 -44L68 34H50Z") +
  shine("M-48 -42H-20") +
  repeat(3, row => repeat(5, i => circle((i - 2) * (19 + row * 2), -24 + row * 21, 7.5, row === 2 && i === 4 ? RED : CREAM, 2.5))) +
  box(-80, 34, 160, 46, WOOD, 4, 6) +
  repeat(6, i => button(-50 + i * 20, 46 - (i % 2) * 3, 11, BUTTONS[i])) +
  box(-68, 50, 136, 34, "#D9A066", 4, 5) +
  circle(0, 67, 6, GOLD, 3);

/** Feet at 0,0. */
const buttonTree = () =>
  path("M-30 -34H30L23 0H-23Z", "#C9643C", 4) +
  rod("M0 -40V-96", "#8A5A34", 10, 3.5) +
  box(-36, -44, 72, 14, "#E07A4C", 4, 5) +
  blob("M-40 -84C-78 -88 -78 -138 -50 -146C-50 -190 -6 -196 8 -182C44 -196 66 -166 56 -144C82 -128 70 -86 38 -84C20 -70 -20 -70 -40 -84Z", "#5DB548", 8) +
  shade("M56 -144C82 -128 70 -86 38 -84C20 -70 -20 -70 -40 -84C10 -84 52 -100 56 -144Z") +
  stroke("M-40 -152Q-34 -174 -12 -176", "#B2E25A", 6) +
  [
    [-44, -116],
    [-16, -150],
    [24, -162],
    [44, -122],
    [6, -122],
    [-18, -96],
    [24, -94],
  ]
    .map(([x, y], i) => button(x, y, 11, BUTTONS[i % 6]))
    .join("");

/** 632x360; the lowest 140 are shown alone too. */
function counter(thing) {
  // A name in this list must also be among those that sprites loads, because thing can draw
  // nothing else.
  const lost = [
    "umbrella",
    "top-hat",
    "gloves",
    "teapot",
    "socks",
    "alarm-clock",
    "old-key",
    "hiking-boot",
    "yarn",
    "bell",
    "spoon",
    "blue-book",
    "candle",
    "honey-pot",
  ];
  // Nine things stand 69 apart, taken from the list from first onwards and wrapping at its end:
  // with first 9, the sixth is again the umbrella. The tilt takes one of five values from -6 to 6.
  // Each picture ends 1 below y, where the board, painted afterwards, covers its foot.
  const shelf = (y, first) =>
    repeat(9, i => thing(lost[(first + i) % lost.length], 40 + i * 69, y - 22, 46, (((first + i) * 7) % 5) * 3 - 6)) + box(-4, y, 640, 12, "#C98B52", 3);
  // The order makes the light: the dark sheet dims wall and shelves, the glow is laid on it, and
  // the awning and counter follow undimmed. The wall and lit gradients are not defined here but in
  // the defs of the stage-shop entry.
  return (
    box(0, 0, 632, 360, "url(#wall)") +
    repeat(16, i => `<rect x="${i * 40 + 6}" width="20" height="360" fill="#fff" opacity=".05"/>`) +
    `<g opacity=".8">${shelf(96, 0) + shelf(188, 9) + shelf(280, 4)}</g>` +
    `<rect width="632" height="360" fill="#4A2A56" opacity=".3"/>` +
    ellipse(316, 200, 250, 200, "url(#lit)") +
    repeat(12, i => path(`M${i * 54 - 8} -4h54v16a27 18 0 0 1 -54 0Z`, i % 2 ? CREAM : "#6FA84A", 3)) +
    box(-4, 322, 640, 20, "#E0A868", 3) +
    box(-4, 342, 640, 22, "#9E6A3E", 3) +
    stroke("M0 327H632", "#F6CE94", 3)
  );
}

export async function sprites(kit) {
  // Split at any run of white space, so line breaks are harmless between names. The text must not
  // begin or end with a space, or an empty name would be asked for.
  const names =
    `umbrella top-hat gloves teapot socks alarm-clock old-key hiking-boot yarn bell spoon blue-book candle honey-pot meat-on-bone bread envelope love-letter
    beer-mug thread scissors key ticket door cheese-wedge receipt seedling potted-plant megaphone prohibited crossed-swords muted-speaker wood rock scroll calendar fire zzz
    diya-lamp honeybee teddy-bear postbox`.split(/\s+/);
  // All icons are loaded at once before anything is drawn, which lets the drawing functions below
  // stay synchronous. If one fails, the whole call fails.
  const icons = new Map(await Promise.all(names.map(async name => [name, await outlined(kit, name)])));
  // Counts the pictures placed so far, across all the sprites of one call.
  let copies = 0;
  // x and y are the middle of the picture. Icons are on a grid of 32, so size 64 doubles them and
  // moves them back by 32.
  const thing = (name, x, y, size, tilt = 0) => {
    // A name that was not loaded gives undefined, and taking it apart throws at once.
    const { defs, svg } = icons.get(name);
    // The same icon can occur several times in one drawing, and its gradients are found by id. A
    // fresh prefix for each copy, t0-, t1- and so on, keeps those ids apart.
    return turned(x, y, tilt, at(-size / 2, -size / 2, size / 32, kit.prefixIds(`<defs>${defs}</defs>${svg}`, `t${copies++}-`)));
  };
  // Half the size is taken off, so the lowest row stands at about y 78, near the common ground
  // line. The pile's tilt is halved to at most 12 degrees.
  const things = (name, width, size) => pile(width, 78 - size / 2, size * 0.62, (x, y, tilt) => thing(name, x, y, size, tilt / 2));
  // A fan about its middle ticket. Three of them stand at x -30, 0 and 30, the outer two 8 lower,
  // at -90, -70 and -50 degrees.
  const tickets = (count, y = 0) =>
    repeat(count, i => thing("ticket", (i - (count - 1) / 2) * 30, y + Math.abs(i - (count - 1) / 2) * 8, 110, -70 + (i - (count - 1) / 2) * 20));
  // The ring is an arc that ends 0.1 beside its start, because an SVG arc back to the very same
  // point is not drawn. The finished string is used in several sprites.
  const noCrier = thing("megaphone", 0, 0, 124) + rod("M-52 -52L52 52", RED, 11, 4) + rod("M0 -76a76 76 0 1 0 .1 0", RED, 11, 4);
  // Stacked from y 66 up to -6, 24 apart, leaning left and right in turn.
  const letters = repeat(4, i =>
    turned(-4 + (i % 2) * 8, 66 - i * 24, i % 2 ? 3 : -3, box(-68, -13, 136, 26, [CREAM, "#F6C4D8", "#E8C890", "#C4E4F6"][i], 4, 4)),
  );

  // The keys are the sprite names. Within an entry the order of the terms is the order of
  // painting: what is given to a container goes behind its front, and what is added after it lies
  // before it.
  const large = {
    Package_Crock: pot("#636B7E", thing("bread", -30, -26, 84, -18) + thing("meat-on-bone", 26, -30, 92, 8)) + path("M-20 14H44L16 62Z", RED, 4),
    Package_Parcel: thing("envelope", -26, -46, 84, -16) + thing("love-letter", 30, -46, 80, 14) + letters + rod("M0 -20V80", RED, 6, 2) + bow(0, -18, RED),
    Package_Stout: barrel(thing("beer-mug", -18, -42, 88, -10) + turned(34, -36, 18, box(-20, -30, 40, 56, "#A95FE8", 4, 6), circle(0, -6, 9, CREAM))),
    Package_Wick: crate("#E8B040", thing("candle", -26, -30, 104, -6) + gleam(34, -8, 1.25, 14) + gleam(8, 2, 0.9, -10)),
    Package_Bobbin: hamper(thing("yarn", -28, -20, 72) + thing("thread", 26, -24, 70, 12), "#2FB5AC") + thing("scissors", 52, 54, 58, 20),
    Package_Skep: hamper(thing("honey-pot", -4, -28, 92), GOLD) + thing("honeybee", 62, -56, 46),
    Package_Keyhole: parcel("#7A70C4", GOLD, thing("old-key", 36, 46, 78, 10)),
    Package_House: hamper(thing("teapot", -24, -24, 80, -8) + thing("cheese-wedge", 34, -14, 62, 10), "#4FA8F0"),
    Package_Attic: trunk("#8E56A8", thing("teddy-bear", -20, -20, 84, -10) + thing("alarm-clock", 34, -10, 56, 14)),
    Package_Luggage: suitcase("#3F9A94", thing("umbrella", -48, -42, 84, -20)),
    Package_Tickets: tickets(3, -26) + box(-72, -2, 144, 82, "#F6DDA8", 4, 8) + stroke("M-70 0L0 46L70 0", ink, 4) + circle(0, 46, 13, RED, 3.5),
    Package_Thanks: parcel("#E8584A", GOLD, label(30, 40, 30)),
    Package_Office: parcel("#4F8FA0", CREAM, thing("scroll", -44, 50, 64, -12)),
    Package_Post: parcel("#D9A066", CREAM, box(14, -4, 28, 26, "#4FA8F0", 3) + gleam(-52, 62, 1.1, -14)),
    Package_GoodPost: parcel("#A95FE8", GOLD, gleam(-54, 60, 1.2, -14) + gleam(44, 64, 1.1, 16) + gleam(72, 44, 0.75, 30)),
    Package_Days: thing("calendar", 0, -14, 150, -5) + gleam(-54, 56, 1.2, -14) + coins(54, 64, 3),
    Package_Growth: thing("seedling", 0, -34, 112) + pot("#D9774A", "") + gleam(0, 46, 1),
    Package_GrowthTall: thing("potted-plant", 0, -4, 176) + gleam(-54, 60, 1.1, -14) + gleam(56, 60, 1.1, 14),
    Package_Fund: sack("#6FA84A", gleams(3, -24, 0.95)) + button(0, 38, 22, GOLD),
    Package_NoAds: noCrier + gleam(-62, 62, 1.15, -14) + gleam(64, 62, 1.15, 14),
    Package_Tree: at(0, 86, 0.9, buttonTree()),
    "privilege-quiet": card("#4FA8F0", thing("muted-speaker", 0, -16, 84)),
    "privilege-fight": card("#E8584A", thing("crossed-swords", 0, -16, 84)),
    "privilege-under": card("#7A62B8", thing("gloves", 0, -16, 84)),
    "quiet-crier": noCrier + thing("zzz", 62, -62, 56),
    "quiet-pillow":
      path("M-84 -4Q0 -24 84 -4Q72 34 84 74Q0 90 -84 74Q-72 34 -84 -4Z", "#C4E4F6", 4) +
      repeat(5, i => stroke(`M${-52 + i * 26} -6V76`, "#8FBFE4", 7)) +
      thing("alarm-clock", 0, -22, 116, 8),
    "quiet-fire": rod("M-56 74L56 52M56 74L-56 52", WOOD, 18, 4) + thing("fire", 0, -12, 150) + thing("teapot", 58, 52, 66),
    "shop-till": till(),
    "heap-gleams-1": gleam(0, 20, 2.3, -8),
    "heap-gleams-2": gleams(2, 44, 1.7),
    "heap-gleams-3": ellipse(0, 58, 88, 22, CREAM, 4) + ellipse(0, 56, 64, 13, "#C4E4F6") + gleams(3, 36, 1.25),
    "heap-gleams-4":
      gleams(3, -8, 1.1) +
      rod("M58 16C96 10 92 56 48 58", CREAM, 9, 4) +
      path("M-68 0H68C68 54 40 80 0 80S-68 54 -68 0Z", CREAM, 4) +
      stroke("M-60 22H60", "#4FA8F0", 9),
    "heap-gleams-5": pot("#D0834A", gleams(4, -8, 0.95)),
    "heap-gleams-6":
      gleams(5, 2, 0.9) +
      path("M-88 12H88L74 80H-74Z", "#A9B6C4", 4) +
      stroke("M-80 36H80M-76 58H76", "#7C8798", 4) +
      gleam(-72, 70, 0.9, -20) +
      gleam(70, 70, 0.9, 20),
    "heap-gold-1": at(0, -30, 1.6, coins(-16, 44, 3) + coin(22, 52)),
    "heap-gold-2": at(0, -20, 1.4, coins(0, 44, 7) + coins(-36, 54, 4) + coins(34, 56, 3)),
    "heap-gold-3": sack("#D9A066", coins(-20, -26, 3) + coins(20, -26, 2)) + coins(-62, 66, 3) + coins(60, 68, 2),
    "heap-tickets-1": thing("ticket", 0, 0, 150, -14),
    "heap-tickets-2": tickets(3),
  };
  // Adds three heaps for each material: one piece, a pile of three, and a crate with a pile of
  // six. The last pile is lifted by 48 so that it shows above the boards. Stone and roast use
  // icons with other names.
  for (const [name, icon] of Object.entries({ stone: "rock", wood: "wood", roast: "meat-on-bone" }))
    Object.assign(large, {
      [`heap-${name}-1`]: thing(icon, 0, 10, 124),
      [`heap-${name}-2`]: things(icon, 2, 104),
      [`heap-${name}-3`]: crate(WOOD, at(0, -48, 1, things(icon, 3, 74))),
    });

  // The flaps of the sign's awning are 33 wide at the top and 43 below. Their right edges lean by
  // -10, 0, 10 and 20, so that the lower ends still meet, at -43, 0 and 43.
  const small = {
    "shop-sign":
      box(-66, -20, 132, 98, WOOD, 7, 6) +
      box(-48, 4, 96, 44, "#FFE9B0", 6, 4) +
      button(0, 28, 17, "#4FA8F0") +
      repeat(4, i => path(`M${-66 + i * 33} -76h33l${(i - 1) * 10} 56a21 18 0 0 1 -43 0Z`, i % 2 ? CREAM : "#6FA84A", 7)),
    "shop-shelf": thing("candle", -42, -4, 104) + at(30, 0, 0.62, parcel("#E8584A", GOLD)) + box(-88, 48, 176, 24, "#C98B52", 7, 6),
    "shop-no-crier": noCrier,
  };
  // Shared by the packages, heaps and small pictures, which are all drawn round 0,0 and have to
  // stay within 100 of it.
  const square = { box: [-100, -100, 200, 200], keep: true };
  // The start of the name decides the scale: a key that begins with heap gets ppu 1, the other
  // large ones 1.6. The button tree goes by its feet and has its own taller box, with the shadow
  // painted before it.
  return [
    ...Object.entries(large).map(([name, svg]) => ({ name, svg, ...square, page: "late", company: "shop", ppu: name.startsWith("heap") ? 1 : 1.6 })),
    ...Object.entries(small).map(([name, svg]) => ({ name, svg, ...square, page: "interface", ppu: 0.55 })),
    {
      name: "stage-shop",
      defs: fall("wall", [0, "#5A3A66"], [1, "#8A5A7A"]) + radial("lit", [0, "#FFE9B0", 0.6], [1, "#FFE39A", 0]),
      svg: counter(thing),
      box: [0, 0, 632, 360],
      keep: true,
      page: "late",
      company: "shop",
      ppu: 1.5,
    },
    { name: "button-tree", defs: softShade, svg: shadeBelow(0, -2, 56) + buttonTree(), box: [-90, -204, 180, 240], ppu: 96 },
  ];
}
