// The season events: the places at the head of their windows, their buttons and coins, and what the garden is furnished with.
import { figure, recipes } from "../figures.mjs";
import { at, block, box, circle, darker, dice, ellipse, fall, ink, iso, lighter, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";
import { rounded, stage } from "./pictures.mjs";

/**
 * hung deals these round by number, so the sixth lantern is red again. The icons and the lantern
 * pictures take them by fixed number up to 4, so the list mustn't get shorter than five, and a new
 * order recolours those too.
 */
const papers = ["#F2604F", "#FFB52E", "#E07AA0", "#5CC9F5", "#8CD060"];
/**
 * Goes into the defs of a picture and is painted with url(#halo). Each picture that holds a
 * lantern line needs it there: without it the circle behind a lantern has no fill to refer to.
 */
const halo = radial("halo", [0, "#FFE58A", 0.75], [1, "#FFC46A", 0]);

/** 50 high, hanging from 0,-28. */
const lantern = (colour, edge = 3.5) =>
  stroke("M0 20V30", "#FFC94D", 5) +
  ellipse(0, 0, 23, 20, colour, edge) +
  ellipse(0, 0, 13, 18, lighter(colour, 0.35)) +
  ellipse(0, 1, 6, 12, "#FFF3C0") +
  box(-10, -25, 20, 8, "#8A5A34", edge, 2) +
  box(-9, 17, 18, 7, "#8A5A34", edge, 2);
const flame = (x, y, size) => at(x, y, size, path("M0 -18Q12 -4 9 3A9.5 9.5 0 0 1 -9 3Q-12 -4 0 -18Z", "#FFB52E", 3), ellipse(0, 2, 4, 6, "#FFF3C0"));
/**
 * The upper edge is at 0, so the flag hangs from the point where it is put.
 */
const flag = (colour, edge = 2.5) => path("M-13 0H13L0 27Z", colour, edge);
/**
 * Both measures must be whole multiples of side, because their product is the number of squares:
 * 44 by 33 with a side of 11 gives 4 times 3.
 */
const chequers = (width, height, side) =>
  repeat((width / side) * (height / side), i => {
    // Turns the running number into a column and a row. In a board four wide, number 5 is column
    // 1, row 1; the sum 2 is even, so the square is light.
    const [x, y] = [i % (width / side), Math.floor(i / (width / side))];
    return box(x * side, y * side, side, side, (x + y) % 2 ? ink : "#FFF6E2");
  });

/** Things on a slack line across the picture. */
const hung = (y, sag, count, draw) =>
  stroke(`M-10 ${y}Q316 ${y + 2 * sag} 642 ${y}`, ink, 2.5) +
  repeat(count, i => {
    // The middle of the i-th of count equal parts, so that the things keep half a gap from both
    // ends of the line.
    const t = (i + 0.5) / count;
    // Exactly on the line that is drawn above. A quadratic curve whose control point lies 2 * sag
    // below its ends passes through y + 4 * sag * t * (1 - t), and as 316 is halfway between -10
    // and 642, x grows evenly. In the middle this gives 316 and y + sag.
    return draw(-10 + 652 * t, y + 4 * sag * t * (1 - t), papers[i % papers.length]);
  });
/**
 * A lantern hangs from 28 above its centre, so putting it 26 * size below the line lets its hook
 * overlap the line a little. The glow comes first and lies behind it.
 */
const lanterns = (y, sag, count, size) =>
  hung(y, sag, count, (x, top, colour) => circle(x, top + 26 * size, 58 * size, "url(#halo)") + at(x, top + 26 * size, size, lantern(colour)));
/**
 * Nineteen flags on 652 stand about 34 apart; each is 26 wide, which leaves a small gap between
 * them.
 */
const bunting = (y, sag) => hung(y, sag, 19, (x, top, colour) => at(x, top, 1, flag(colour)));

/** Somebody who waits under a dust sheet. */
const coveredHero =
  path(
    "M-82 2C-74 -50 -70 -96 -66 -128C-78 -150 -74 -236 0 -246C74 -236 78 -150 66 -128C70 -96 74 -50 84 2C70 -8 62 8 46 2C30 -6 18 10 0 2C-18 -6 -28 10 -46 4C-62 -4 -70 8 -82 2Z",
    "#FBF1DC",
    7,
  ) +
  path("M36 -234C74 -214 76 -150 66 -128C70 -96 74 -50 84 2C70 -8 62 8 46 2C54 -60 50 -110 44 -130C58 -160 56 -206 36 -234Z", "#DCC8A2", 0, 'opacity=".75"') +
  stroke("M-62 -128C-30 -112 30 -112 62 -128M-40 -96L-50 -14M-6 -92L-8 -16M32 -96L38 -16", "#C2AA80", 4) +
  stroke("M-22 -196Q-20 -218 2 -218Q26 -216 24 -196Q22 -182 2 -174V-160", "#8A5A34", 11) +
  circle(2, -140, 7, "#8A5A34");

/** Sky, hill, meadow, the trees of the season, and whether stars are out. */
const seasons = [
  { sky: ["#6FC4F2", "#FFE3EC"], hill: "#9BD070", grass: "#7CC63E", trees: ["tree-blossom", "tree-lime"], night: ["#2A2260", "#C8709A"] },
  { sky: ["#2A2A68", "#E0906A"], hill: "#3F7A5A", grass: "#4F9450", trees: ["tree", "pine"], night: ["#14204A", "#3F7AA0"] },
  { sky: ["#F2B060", "#FFF0C0"], hill: "#D0A848", grass: "#B8B048", trees: ["tree-autumn", "tree-apple"], night: ["#3A1C48", "#E08A50"] },
  { sky: ["#8AB0E0", "#EAF4FF"], hill: "#CFE0F2", grass: "#F0F6FF", trees: ["pine-snow", "pine-snow"], night: ["#1A2450", "#7A8ED0"] },
];

/**
 * Draws from back to front: the grass covers the feet of the trees, and the parts stand on top.
 * Each call gets fresh dice with the same seed, so a picture comes out alike each time. The order
 * of the rolls counts: the stars are rolled before the trees, so switching them on also moves the
 * trees, and a roll added early shifts all that follow. top may be negative, for more sky above.
 */
const meadow = (place, { sky, hill, grass, trees }, hasStars, parts, top = 0, roll = dice(3)) => ({
  defs: fall("sky", [0, sky[0]], [1, sky[1]]) + halo,
  svg:
    box(0, top, 632, 280 - top, "url(#sky)") +
    (hasStars ? repeat(50, () => circle(roll(0, 632), roll(top, 220), roll(0.8, 2), "#FFF6D8")) : "") +
    path("M0 240C110 206 200 244 316 226C440 206 520 240 632 216V360H0Z", hill) +
    repeat(7, i => place(trees[i % 2], 20 + i * 100 + roll(-14, 14), 266 + roll(-6, 6), roll(0.5, 0.66))) +
    path("M0 276C160 254 470 254 632 274V360H0Z", grass) +
    parts.join(""),
});
/**
 * The parts are drawn in the order given, later ones in front.
 */
function outdoors(place, season, hasStars, ...parts) {
  const { defs, svg } = meadow(place, season, hasStars, parts);
  return { defs, svg: rounded(632, 360, svg) };
}

const cloud = (x, y, size) =>
  at(x, y, size, path("M-70 20a24 24 0 0 1 10 -46a36 36 0 0 1 66 -14a30 30 0 0 1 50 22a20 20 0 0 1 10 38Z", "#fff", 0, 'opacity=".85"'));

/** Fills most of a window: the same land from nearer by. Of its 632 only 105 to 527 are in sight, and 100 more of the sky. */
function grounds(place, season, hasStars, ...parts) {
  // Clouds come by day only, behind the given parts. The sky begins at -110, ten higher than the
  // enlarged picture shows, so no bare strip appears at the top.
  const { defs, svg } = meadow(place, season, hasStars, [hasStars ? "" : cloud(190, -20, 0.9) + cloud(430, 24, 0.7) + cloud(250, 130, 0.6), ...parts], -110);
  // Scales about the middle of the lower edge: 316,360 lands on 316,690, and a point at y -100
  // lands on 0. The box is handed along because scene would otherwise cut the picture at 360.
  return { box: [0, 0, 632, 690], defs, svg: rounded(632, 690, `<g transform="translate(316 690) scale(1.5) translate(-316 -360)">${svg}</g>`) };
}

/**
 * Makes a copy, so the season itself stays as it is for its pictures by day. The trees are kept,
 * and hill and grass are only darkened.
 */
const atNight = season => ({ ...season, sky: season.night, hill: darker(season.hill, 0.55), grass: darker(season.grass, 0.42) });
/**
 * Stands on the given point, with its base at 0. size enlarges the outline as well, which is what
 * edge is for: the party picture asks for size 3.2 with an edge of 1.1, and gets a line of about
 * 3.5.
 */
const cake = (x, y, size, edge = 3) =>
  at(
    x,
    y,
    size,
    box(-26, -26, 52, 26, "#F6C890", edge, 5),
    path("M-26 -18q6 9 13 0q6 9 13 0q6 9 13 0q6 9 13 0V-24q0 -6 -6 -6H-20q-6 0 -6 6Z", "#FFB8D8", edge),
    circle(0, -35, 6, "#F2604F", edge),
  );
/**
 * Ten petals, 36 degrees apart, are turned about 0,-8, the centre of the disc that then covers
 * their inner ends. The ribbons come first, to hang out from under them.
 */
const rosette = colour =>
  path("M-4 4L-20 30L-11 27L-7 32L3 8ZM4 4L20 30L11 27L7 32L-3 8Z", darker(colour, 0.2), 3) +
  repeat(10, i => turned(0, -8, i * 36, circle(0, -16, 7, colour, 3))) +
  circle(0, -8, 17, colour) +
  circle(0, -8, 10, lighter(colour, 0.55), 2.5);
/**
 * x is the left end of the cloth and y the ground. The stripes adapt to the width: 200 gives
 * seven, the last from 177 to 189, and at any width the last one ends at least 7 before the edge.
 * The things stand at -44, just inside the upper edge at -46.
 */
const table = (place, x, y, width) =>
  at(
    x,
    y,
    1,
    rod(`M20 0V-24M${width - 20} 0V-24`, "#8A5A34", 9),
    box(0, -46, width, 32, "#FFF6E2", 3, 5),
    repeat(Math.floor(width / 28), i => box(9 + i * 28, -44, 12, 28, "#F8B0A0")),
    place("teacup", 40, -44, 0.45),
    cake(width / 2, -45, 0.85),
    place("jam-jar", width - 46, -44, 0.45),
  );

/** The desk in the hall, with the book on it. */
const guestbook = place => ({
  defs: fall("wall", [0, "#7A3A48"], [1, "#C0705A"]) + halo,
  svg: rounded(
    632,
    360,
    box(0, 0, 632, 360, "url(#wall)") +
      repeat(16, i => `<rect x="${i * 40 + 6}" width="18" height="360" fill="#fff" opacity=".06"/>`) +
      circle(330, 280, 220, "url(#halo)") +
      box(-4, 296, 640, 70, "#B8763A", 3) +
      box(-4, 290, 640, 12, "#DDA868", 3) +
      path("M222 318L240 256H400L418 318Z", "#3F6FA8", 3) +
      path("M232 310L246 250Q286 240 320 254Q354 240 394 250L408 310Q360 300 320 312Q280 300 232 310Z", "#FFF6E2", 3) +
      stroke("M320 254V312M256 264q20 -6 50 0M252 278q24 -6 54 0M249 292q14 -4 30 -2M336 264q20 -6 48 0M336 278q10 -4 22 -2", "#8A5A34", 2.5) +
      place("wax-stub-lit", 460, 300, 0.8) +
      place("teacup-rose", 560, 300, 0.6),
  ),
});

/** From lamp to lamp: five lanes across a meadow, and a chequered line before the second lamp. */
function racecourse(place) {
  // Lanes are 100 high and begin at 104, 225, 346, 467 and 588, which leaves 21 of grass between
  // them. The last ends at 688, where the starting line ends too.
  const roll = dice(11),
    [spring] = seasons,
    lane = i => 104 + i * 121;
  // The later layers cover the earlier ones: lanes, then both lines, then flowers along the upper
  // edge of each lane and below the last, then the lamps. The lamps stand at 120 and 564, over the
  // middle of the starting line and of the chequered one, so a line can't be moved without its
  // lamp. The lower 12 of each lane keep a darker tone, as its edge.
  return {
    defs: fall("sky", [0, spring.sky[0]], [1, spring.sky[1]]) + halo,
    svg:
      box(0, 0, 632, 60, "url(#sky)") +
      path("M0 52C110 26 200 56 316 40C440 24 520 52 632 34V120H0Z", spring.hill) +
      repeat(9, i => place(spring.trees[i % 2], 10 + i * 78 + roll(-8, 8), 66 + roll(-4, 4), roll(0.34, 0.44))) +
      path("M0 70C160 60 470 60 632 70V712H0Z", "#8CCB5E") +
      repeat(14, i => `<rect x="${i * 46}" y="70" width="23" height="642" fill="#fff" opacity=".07"/>`) +
      repeat(5, i =>
        [
          box(-8, lane(i), 648, 100, "#D9B878", 3, 18),
          box(-8, lane(i), 648, 88, "#EBCF98", 0, 18),
          repeat(9, () => ellipse(roll(10, 620), lane(i) + roll(14, 78), roll(3, 7), roll(2, 4), "#D9B878")),
          repeat(3, n => stroke(`M${roll(0, 60)} ${lane(i) + 24 + n * 24}H${roll(540, 620)}`, "#DFC084", 3, 'stroke-dasharray="46 30"')),
        ].join(""),
      ) +
      box(116, 104, 7, 584, "#FFF6E2") +
      at(548, 104, 1, chequers(32, 592, 16)) +
      repeat(6, i => repeat(4, () => place(["tuft", "flower-white", "flower-yellow", "flower-red"][Math.floor(roll(0, 4))], roll(10, 620), lane(i) - 4, 0.7))) +
      circle(120, 44, 50, "url(#halo)") +
      place("lamp-post-lit", 120, 108, 0.56) +
      place("lamp-post", 564, 108, 0.56),
  };
}

/** The player and his neighbours, each on a snail from Brisk's stable. */
const racers = { Wick: "#FFC94D", Ding: "#4FA8F0", Gravell: "#A95FE8", Brisket: "#F2604F", Ditto: "#E07AA0" };
/**
 * Each name in racers has to be in recipes too, or taking the recipe apart fails.
 */
function racer(name, shell) {
  // like and back are taken out here so that they don't reach figure; the rest of the recipe goes
  // on.
  const { like, back, ...rider } = recipes[name];
  // What stands after the recipe wins: the rider is lifted by 54, loses the legs and gets the
  // snail in front. The palette is copied before b and c are set, so the hero's own recipe keeps
  // its colours.
  return { ...rider, size: 0.9, lift: 54, legs: "", front: "snail", palette: { ...rider.palette, b: shell, c: "#A5D64E" } };
}
/**
 * The ground is at y and the upper step at -46, drawn last of the boxes so that it overhangs the
 * block.
 */
const podium = (x, y) => at(x, y, 1, box(-52, -40, 104, 44, "#FFC94D", 3, 4), box(-58, -46, 116, 12, "#FFE08A", 3, 4), stroke("M-7 -20L2 -28V-4", ink, 6));

/**
 * The flame sits at -20, on the upper end of the wax at -12. With stripes the candle gets two
 * slanting bands, without them a run of melted wax.
 */
const candle = (colour, stripes) =>
  box(-9, -12, 18, 34, colour, 3.5, 3) +
  (stripes ? stroke("M-6 0L6 -6M-6 10L6 4", "#FFF6E2", 4) : path("M-7 -10H7V-2q-3 6 -5 0q-4 12 -7 0h-2Z", "#FFF6E2")) +
  flame(0, -20, 0.72);
const favour = turned(
  0,
  0,
  -28,
  path("M-14 0L-30 -13V13ZM14 0L30 -13V13Z", "#FFC94D", 3.5),
  box(-17, -13, 34, 26, "#E0609A", 3.5, 9),
  stroke("M-6 -10V10M6 -10V10", "#FFF6E2", 4),
);
/**
 * Each has to fit the box from -34 to 34 that sprites() gives it. Parts that are made smaller get
 * a thicker edge to match: the back lantern has 5 at 0.62 and the front one 3.5 at 0.92, so both
 * lines come out at a little over 3. event-race is also set into the picture of the race.
 */
const icons = {
  "coin-lantern": at(0, -1, 1.08, lantern(papers[0])),
  "coin-favour": favour,
  "rosette-silver": rosette("#C4CCD8"),
  "rosette-gold": rosette("#FFC94D"),
  "coin-drip": path("M0 -29Q24 0 21 11A21.5 20 0 0 1 -21 11Q-24 0 0 -29Z", "#FFB8D8", 4) + stroke("M-12 8Q-12 0 -5 -9", "#FFF6E2", 5),
  "event-lanterns": stroke("M-32 -28Q0 -16 32 -28", ink, 3) + at(17, -4, 0.62, lantern(papers[1], 5)) + at(-9, 4, 0.92, lantern(papers[0])),
  "event-garden": stroke("M-32 -28Q0 -22 32 -28", ink, 3) + repeat(3, i => at(i * 20 - 20, -26, 0.68, flag(papers[i + 2], 4))) + cake(0, 29, 1),
  "event-first-candle": ellipse(0, 23, 25, 8, "#F2BE4A", 3.5) + candle("#FFE0A0", false),
  "event-party-candle":
    at(0, -5, 0.88, candle("#5CC9F5", true)) +
    at(
      0,
      31,
      1,
      box(-27, -22, 54, 22, "#F6C890", 3.5, 5),
      path("M-27 -14q7 9 13.5 0q7 9 13.5 0q7 9 13.5 0q7 9 13.5 0V-19q0 -5 -5 -5H-22q-5 0 -5 5Z", "#FFB8D8", 3),
    ),
  "event-race": turned(0, 0, -10, at(-16, -24, 1, chequers(44, 33, 11), box(0, 0, 44, 33, "none", 3.5, 2)), rod("M-19 -26V28", "#B8763A", 4)),
  "guest-stamp":
    `<circle r="28" fill="#FFF6E2" fill-opacity=".85" stroke="#D8443C" stroke-width="5"/><circle r="21" fill="none" stroke="#D8443C" stroke-width="2"/>` +
    stroke("M-12 1L-3 10L13 -10", "#D8443C", 7),
};

/** Three tiles long, laid for whoever comes. */
function longTable(place) {
  // Finds the point above x on the middle line of the table, at height 46, which is the top of the
  // cloth block. The added 6 or 8 brings a thing a little nearer to the viewer. If the table
  // changes its height, this number has to follow.
  const on = (x, draw) => draw(...iso(x, 0, 46));
  return (
    [-1.2, 1.2].map(x => block([x - 0.08, -0.2, 0], [x + 0.08, 0.2, 30], "#8A5A34")).join("") +
    block([-1.5, -0.35, 26], [1.5, 0.35, 46], "#FFF6E2") +
    on(-1.05, (x, y) => place("teacup", x, y + 6, 0.4)) +
    on(-0.4, (x, y) => place("cheese", x, y + 6, 0.4)) +
    on(0.3, (x, y) => cake(x, y + 8, 0.8)) +
    on(1.05, (x, y) => place("jam-jar", x, y + 6, 0.4))
  );
}

/**
 * Has to wait for stage, because place comes from there and nearly every picture draws with it.
 */
export async function sprites(kit) {
  const place = await stage(kit);
  // The drawing is spread last, so a picture from grounds brings its taller box with it;
  // racecourse has none of its own and gets its 712 after the call. Name and company are the same,
  // so each scene forms a company of one.
  const scene = (name, drawing) => ({ name: `stage-${name}`, company: `stage-${name}`, page: "late", box: [0, 0, 632, 360], ppu: 1.5, keep: true, ...drawing });
  // Names the seasons that single pictures ask for; the fourth takes part only where all seasons
  // are gone through. summer is also compared with the season at hand, which gives the second
  // garden picture its stars.
  const [spring, summer, autumn] = seasons;
  return [
    ...seasons.map((season, i) =>
      scene(
        `lanterns-${i}`,
        outdoors(
          place,
          atNight(season),
          true,
          lanterns(60, 30, 7, 0.8),
          lanterns(222, 14, 9, 0.62),
          place("crate", 250, 328, 0.6),
          at(250, 272, 0.7, lantern(papers[i])),
        ),
      ),
    ),
    ...seasons.map((season, i) =>
      scene(`garden-${i}`, outdoors(place, season, season === summer, bunting(112, 22), lanterns(186, 16, 9, 0.55), table(place, 206, 322, 200))),
    ),
    scene("guestbook", guestbook(place)),
    scene("welcome", outdoors(place, spring, false, place("hearth-2", 540, 300, 0.6), place("parcels-3", 290, 318, 0.9))),
    scene(
      "first-candle",
      outdoors(
        place,
        atNight(autumn),
        true,
        circle(400, 190, 170, "url(#halo)"),
        place("candle-tower-lit", 400, 318, 0.33),
        place("wax-stub-lit", 280, 320, 0.9),
        place("wax-stub", 530, 322, 0.9),
      ),
    ),
    scene(
      "party-candle",
      outdoors(
        place,
        atNight(spring),
        true,
        circle(400, 170, 200, "url(#halo)"),
        cake(400, 300, 3.2, 1.1),
        at(400, 170, 1.5, candle("#5CC9F5", true)),
        bunting(116, 16),
      ),
    ),
    scene(
      "race",
      outdoors(
        place,
        spring,
        false,
        path("M0 318C200 290 420 290 632 300V330C420 322 200 324 0 352Z", "#EBCF98"),
        place("lamp-post-lit", 300, 310, 0.55),
        place("lamp-post", 560, 304, 0.55),
        at(430, 276, 1, icons["event-race"]),
      ),
    ),
    scene("season-pass", outdoors(place, autumn, false, bunting(140, 16), place("parcels-2", 270, 318, 0.7))),
    scene("growth-pass", outdoors(place, spring, false, place("yard-2", 300, 316, 0.5))),
    { ...scene("racecourse", racecourse(place)), box: [0, 0, 632, 712] },
    scene(
      "race-search",
      grounds(
        place,
        spring,
        false,
        place("hearth-1", 190, 288, 0.5),
        place("empty-chair-1", 440, 286, 0.5),
        path("M0 318C200 300 420 300 632 312V344C420 336 200 338 0 352Z", "#EBCF98"),
        place("lamp-post-lit", 316, 306, 0.7),
      ),
    ),
    scene(
      "race-won",
      grounds(
        place,
        spring,
        false,
        bunting(-10, 16),
        bunting(84, 22),
        path("M0 312C200 294 420 294 632 306V346C420 338 200 340 0 354Z", "#EBCF98"),
        circle(480, 190, 90, "url(#halo)"),
        place("lamp-post-lit", 480, 306, 0.9),
        podium(392, 330),
      ),
    ),
    scene(
      "race-lost",
      grounds(
        place,
        atNight(spring),
        true,
        path("M0 312C200 294 420 294 632 306V346C420 338 200 340 0 354Z", "#8A7A78"),
        circle(480, 190, 110, "url(#halo)"),
        place("lamp-post-lit", 480, 306, 0.9),
        table(place, 310, 336, 170),
      ),
    ),
    ...Object.entries(racers).map(([name, shell]) => ({
      name: `racer-${name}`,
      company: "race",
      page: "late",
      box: [-26, -80, 222, 306],
      ppu: 1.2,
      keep: true,
      svg: figure(racer(name, shell)),
    })),
    ...Object.entries(icons).map(([name, svg]) => ({
      name,
      svg,
      page: "interface",
      ppu: name === "event-first-candle" ? 3.5 : 2,
      box: [-34, -34, 68, 68],
      keep: true,
    })),
    { name: "covered-hero", page: "interface", ppu: 2, box: [-74, -206, 148, 214], svg: at(0, 0, 0.78, coveredHero) },
    { name: "long-table", company: "garden", box: [-130, -130, 260, 210], ppu: 110, svg: longTable(place) },
    { name: "petal", company: "garden", box: [-10, -8, 20, 16], ppu: 110, svg: path("M-8 2Q-2 -8 8 -3Q4 7 -8 2Z", "#fff") },
  ];
}
