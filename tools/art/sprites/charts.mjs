// The maps that the player unfolds. Valleys, water, roads and landmarks are those of the real map, so a marker lies where its thing stands.
import { readFileSync } from "node:fs";
import grounds from "../../../content/maps/world1.mjs";
import longHall from "../../../content/maps/world900.mjs";
import larder from "../../../content/maps/world901.mjs";
import openWindow from "../../../content/maps/world902.mjs";
import kitchen from "../../../content/maps/world903.mjs";
import sewingRoom from "../../../content/maps/world904.mjs";
import { hash, noise } from "../../maps/noise.mjs";
import { curve, spot, toWorld } from "../../maps/shapes.mjs";
import { survey } from "../../maps/survey.mjs";
import { box, dice, ellipse, mix, num, outline, path, repeat, stroke, turned } from "../shapes.mjs";
import { stampsOf, standing } from "../stamps.mjs";
import * as buildings from "./buildings.mjs";
import * as hall from "./hall.mjs";
import * as landmarks from "./landmarks.mjs";
import * as props from "./props.mjs";
import * as rooms from "./rooms.mjs";
import * as scenery from "./scenery.mjs";

/**
 * The sheet on which each chart is drawn, whatever the size of its map. Its sides have nearly the
 * ratio of every `extent` (2255/1366 and 563.7/341.6 are both about 1.65), so x and y get almost
 * the same scale and nothing looks stretched.
 */
const WIDTH = 2255,
  HEIGHT = 1366,
  LINEN = "#F6EAD0";

/**
 * Colours come from the second and third column, drawings from the eighth, split at spaces. A row
 * without a low colour keeps null, and `colourOf` then falls back on the chart's `floor`.
 */
const tiles = new Map(
  readFileSync(new URL("../../../content/ground/tiles.tsv", import.meta.url), "utf8")
    .split("\n")
    .map(line => line.split("\t"))
    .map(([name, low, high, , , , , sprites = ""]) => [name, { colour: low ? mix("#" + low, "#" + high, 0.6) : null, sprites: sprites.split(" ") }]),
);

/**
 * `look` is spread last, so a room can replace any default, as the window does with `wall`. It has
 * to bring `road` and `farWoods`, which have no default. Without `peaks`, `wilds` gives a room no
 * mountains, hills or tufts.
 */
const room = (name, map, far, look) => ({
  name: "chart-" + name,
  map,
  extent: [327.54, 198.6],
  ppu: 1.2,
  woods: 0.4,
  far,
  stripes: mix(far, "#ffffff", 0.08),
  specks: ["#FFFFFF10", "#2A1E3C10"],
  wall: "#6B4226",
  sizes: {},
  rivers: [],
  things: [],
  ...look,
});

/**
 * `extent` is the part of the world that the game expects in the picture (ConstValue.MAP_SIZE). `sizes` say how large landmarks are drawn;
 * `rivers` and `things` ([drawing, x, y, size] in the world) add what no walker reaches and what the game itself puts there.
 */
const charts = [
  {
    name: "chart-grounds",
    map: grounds,
    extent: [563.7, 341.6],
    ppu: 1.48,
    woods: 0.5,
    far: "#86C650",
    specks: ["#C9EE8040", "#5FA84A40"],
    floor: "#D4E27C",
    road: ["#A97B44", "#F3DAA4", "#C99A5E"],
    farWoods: ["pine", "tree", "pine", "tree-lime"],
    peaks: true,
    sizes: { mark_wel: 0.12, mark_key: 0.26, mark_button: 0.3, mark_kettle: 0.3, mark_ship: 0.3, mark_tap: 0.34, mark_spoon: 0.3, mark_door: 0.24 },
    rivers: [
      [
        [-10, 78],
        [40, 70],
        [80, 86],
        [130, 82],
        [180, 100],
        [230, 96],
        [262, 124],
        [270, 180],
      ],
      [
        [380, -180],
        [392, -130],
        [424, -104],
        [430, -66],
        [478, -48],
        [520, -56],
        [575, -30],
      ],
      [
        [-10, -92],
        [50, -84],
        [96, -104],
        [150, -112],
        [190, -140],
        [200, -180],
      ],
    ],
    things: [
      ["candle-tower-lit", 321.8, -48, 0.3],
      ["keyhole-gate", 364.5, 84.5, 0.3],
      ["empty-chair-3", 86, 9, 0.24],
      ["yard-3", 106, 10, 0.2],
      ["tent", 90, -27, 0.3],
      ["bonfire", 97, -31, 0.3],
      ["sheeted-chair", 252, 36, 0.8],
      ["sheeted-lamp", 270, 14, 0.7],
      ["sheeted-table", 392, -18, 0.7],
      ["sheeted-clock", 470, 74, 0.8],
      ["far-ruin", 104, -70, 0.7],
      ["far-mine", 352, -112, 0.7],
    ],
  },
  {
    name: "chart-hall",
    map: longHall,
    extent: [327.54, 198.6],
    ppu: 1.2,
    woods: 0.4,
    far: "#5E8F86",
    stripes: "#6FA096",
    specks: ["#86AFA020", "#3F666020"],
    floor: "#DDA862",
    wall: "#6B4226",
    road: ["#34407A", "#5A6CB4", "#F2C14E"],
    farWoods: ["coat-stand-2", "coat-stand-3", "coat-stand-1"],
    sizes: { mark_coats: 0.3, mark_chair: 0.36, mark_clock: 0.36, mark_umbrella: 0.4, mark_door: 0.24 },
    rivers: [],
    things: [
      ["sheeted-clock", 60, 44, 0.8],
      ["sheeted-table", 92, 50, 0.7],
      ["sheeted-chair", 96, -46, 0.8],
      ["sheeted-lamp", 164, 40, 0.7],
      ["sheeted-lump", 220, -36, 0.8],
      ["sheeted-chair", 286, -14, 0.8],
      ...[
        [44, -30],
        [50, -26],
        [126, 62],
        [133, 58],
        [140, 64],
        [150, -52],
        [157, -56],
        [226, 56],
        [233, 52],
        [262, -50],
      ].map((place, i) => [i % 2 ? "paper-bird" : "paper-bird-blue", ...place, 0.9]),
    ],
  },
  room("larder", larder, "#5A7448", {
    floor: "#A4BE92",
    road: ["#A83C3E", "#FBF1DC", "#D8504A"],
    lake: "#7CC86A",
    farWoods: ["tall-jar-plum", "cheese", "tall-jar-honey"],
  }),
  room("window", openWindow, "#8FB0DC", { wall: "#5A6CB4", road: ["#6A6C8C", "#C6C0CC", "#FFFFFF"], farWoods: ["pine-snow", "snow", "pine-snow"] }),
  room("kitchen", kitchen, "#A85E3E", {
    floor: "#F0DAB4",
    road: ["#5F3824", "#B5743F", "#F0DAB4"],
    lake: "#F9A23C",
    farWoods: ["pan-stack-4", "onion", "pan-stack-2"],
  }),
  room("sewing", sewingRoom, "#7A5A94", { floor: "#C85C7C", road: ["#9A7430", "#F6DC84", "#9A7430"], farWoods: ["yarn-teal", "pin-hedge", "yarn-gold"] }),
];

/**
 * Everything is painted back to front into one string: backdrop, walls or glow, valley floors,
 * water, roads, upright things, dust sheets. Moving a step changes what covers what.
 */
function draw(chart, stamp) {
  const {
      map,
      extent: [wide, high],
    } = chart,
    { land, outlines, roads } = survey(map),
    roll = dice(5);
  // World x starts at the left edge, world y is 0 at half height and grows upwards, so y is
  // flipped. On the grounds the candle tower at 321.8, -48 lands at about 1287, 875.
  const toChart = ([x, y]) => [(x / wide) * WIDTH, (0.5 - y / high) * HEIGHT];
  // Closed loops around all cells that `keep` accepts, in chart units. The result is an empty
  // string if it accepts none, which the test on `lakes` relies on.
  const area = keep =>
    outlines(keep)
      .map(loop => outline(loop.map(toChart)) + "Z")
      .join("");
  const line = points => outline(points.map(toChart));
  // Still in world units. The same smoothed points are drawn as water and later, as `banks`, keep
  // the woods away.
  const rivers = chart.rivers.map(curve);

  let svg = box(0, 0, WIDTH, HEIGHT, chart.far) + (chart.stripes ? repeat(WIDTH / 56, i => box(i * 56, 0, 28, HEIGHT, chart.stripes)) : "");
  // The last two hex digits of the speck colours are their opacity, so overlapping blots deepen
  // softly.
  svg += repeat(150, i => ellipse(roll(0, WIDTH), roll(0, HEIGHT), roll(60, 150), roll(20, 50), chart.specks[i % 2]));

  const colourOf = region => tiles.get(region.ground).colour ?? chart.floor;
  const valleys = area((u, v, k) => !land.block[k]);
  // The broad dark stroke goes under the narrower wall stroke: 13 against 9.5 units beyond the
  // valley's edge, which leaves a dark rim of 3.5. The inner halves vanish under the floors
  // painted below.
  if (chart.wall) svg += path(valleys, chart.wall, 0, `stroke="#3A2416" stroke-width="26" stroke-linejoin="round"`) + stroke(valleys, chart.wall, 19);
  else {
    // Each region's colour fades out into the land around it. The three layers overlap, so opacity
    // adds up towards the valley: 0.2 in the outermost ring, 0.4 in the next, and 1 - 0.8 × 0.75 ×
    // 0.65 = 0.61 where `away` is below 17.
    for (const [reach, opacity] of [
      [27, 0.2],
      [22, 0.25],
      [17, 0.35],
    ])
      svg += map.regions
        .map((region, i) =>
          path(
            area((u, v, k) => land.regionIndex[k] === i && land.away[k] < reach),
            colourOf(region),
            0,
            `opacity="${opacity}"`,
          ),
        )
        .join("");
    // Shifted up by 2, the outline shows 5.5 units above an upper edge and only 1.5 below a lower
    // one, before the floors cover a little of it.
    svg += path(valleys, "none", 0, `stroke="#3F6A34" stroke-width="7" stroke-linejoin="round" opacity=".3" transform="translate(0 -2)"`);
  }
  // The stroke in the region's own colour closes the hairline gaps between neighbouring regions,
  // and `evenodd` leaves enclosed blocked land open.
  svg += map.regions
    .map((region, i) =>
      path(
        area((u, v, k) => land.regionIndex[k] === i && !land.block[k]),
        colourOf(region),
        0,
        `stroke="${colourOf(region)}" stroke-width="2" fill-rule="evenodd"`,
      ),
    )
    .join("");

  const lakes = area((u, v, k) => land.water[k]);
  // From the widest band to the narrowest, with rivers and lakes in the same pass. Drawn one after
  // the other, the sandy bank of a lake would cut across the river that runs into it.
  for (const [colour, more] of [
    ["#C99A5E", 14],
    ["#F3DDA4", 10],
    ["#FFFFFF", 4],
    ["#7FE0EE", 0],
    ["#4CC3E6", -12],
  ]) {
    // The river bands are 53.6, 48, 39.6, 34 and 17.2 wide; the last is the deeper middle.
    svg += rivers.map(river => stroke(line(river), colour, 34 + more * 1.4)).join("");
    // Lakes skip the innermost band, whose stroke width would be -12 + 3 = -9. At `more` 0 the
    // fill turns from a bank colour into the lake's own, which a room may set to something other
    // than water blue.
    if (lakes && more >= 0)
      svg += path(lakes, more ? colour : (chart.lake ?? "#58CDEA"), 0, `stroke="${colour}" stroke-width="${more + 3}" stroke-linejoin="round"`);
  }
  svg += rivers.map(river => stroke(line(river), "#FFFFFF", 3, 'stroke-dasharray="26 90" opacity=".6"')).join("");

  // A road without a width counts as 1.1 and so as a broad one. Anything below 1 becomes a path, 7
  // units wide instead of 11.
  const [edge, paving, dashes] = chart.road,
    widthOf = road => ((road.width ?? 1.1) < 1 ? 7 : 11);
  // All edges come before all pavings, so at a crossing no edge runs across the other road.
  svg +=
    roads.map(road => stroke(line(road.line), edge, widthOf(road) + 5)).join("") + roads.map(road => stroke(line(road.line), paving, widthOf(road))).join("");
  // Only broad roads get the dashes down their middle.
  svg += roads
    .filter(road => widthOf(road) > 7)
    .map(road => stroke(line(road.line), dashes, 2.5, 'stroke-dasharray="8 10"'))
    .join("");

  // Landmarks and sites are given in map cells and need `toWorld`; `things` are in world units
  // already. Every entry ends up as drawing, chart x, chart y and size. A landmark's name must be
  // a row of the tiles table, whose first drawing is used.
  const sights = [
    ...map.landmarks.map(({ name, at }) => [tiles.get(name).sprites[0], ...toWorld(at), chart.sizes[name] ?? 0.3]),
    ...map.sites.filter(site => site.light).map(({ at }) => ["hearth-2", ...toWorld(at), 0.24]),
    ...chart.things,
  ].map(([name, x, y, size]) => [name, ...toChart([x, y]), size]);
  // Every fourth point is enough to measure distances by, and saves time in `wilds`, which
  // compares each spot with all of them. The region goes along to tell which trees belong beside
  // that road. The map needs at least one road, since `wilds` reduces this list without a starting
  // value.
  const ways = roads.flatMap(({ line, region }) => line.filter((_, i) => i % 4 === 0).map(point => ({ at: toChart(point), region })));
  // The way back from chart to cell, the inverse of `toChart`. `has` comes first, because a spot
  // near the rim may lie outside the grid.
  const isGround = (x, y) => {
    const cell = spot((x / WIDTH) * wide, (0.5 - y / HEIGHT) * high).map(Math.round);
    return land.has(...cell) && !land.block[land.at(...cell)];
  };
  // The sheets come last, so that they cover whatever reaches into the rim.
  return svg + standing(stamp, [...sights, ...wilds(chart, { sights, ways, isGround, banks: rivers.flat().map(toChart) })]) + sheets();
}

/** Woods, hills and peaks on all that can't be walked on. They keep clear of what they would hide. */
function wilds(chart, { sights, ways, isGround, banks }) {
  // The noise changes slowly across the chart and the hash from spot to spot, so neighbours tend
  // to be of one kind with a few strangers among them. Only the fraction counts: 1.7 gives 0.7,
  // which in a list of four is index 2.
  const things = [],
    pick = (list, x, y) => list[Math.floor(((noise(x * 0.008, y * 0.012, 3) * 2 + hash(x, y, 4) * 0.5) % 1) * list.length)];
  // A staggered grid, every other row shifted by half a column and each spot nudged by hashes. The
  // last argument of `hash` differs for each use, so that place, luck and size don't follow one
  // another.
  for (let row = 0; row * 21 < HEIGHT; row++)
    for (let column = 0; column * 32 < WIDTH; column++) {
      const [x, y] = [column * 32 + (row % 2) * 16 + hash(column, row, 1) * 14, row * 21 + hash(column, row, 2) * 10],
        luck = hash(column, row, 5);
      // Measured from 14 above the foot, nearer the middle of a standing thing than its base.
      const farFrom = ([u, v]) => Math.hypot(u - x, v - y + 14);
      // Things rise from their foot, so the samples reach 44 up but only 12 down: a tree just
      // below a valley would hide its floor. The top margin is larger, 90 instead of 50, as 40 is
      // taken off y first.
      if (
        Math.min(x, WIDTH - x, y - 40, HEIGHT - y) < 50 ||
        [
          [0, 0],
          [0, -22],
          [0, -44],
          [-18, -10],
          [18, -10],
          [0, 12],
        ].some(([i, j]) => isGround(x + i, y + j))
      )
        continue;
      if (banks.some(bank => farFrom(bank) < 48) || sights.some(([, u, v]) => farFrom([u, v - 10]) < 66)) continue;
      const way = ways.reduce((best, way) => (farFrom(way.at) < farFrom(best.at) ? way : best)),
        far = farFrom(way.at);
      // Woods grow in patches where this noise passes a threshold: 0.54 on the grounds, 0.64 in
      // the rooms, where luck then thins them by about half.
      const thick = noise(x * 0.0075, y * 0.011, 6),
        size = 0.36 + hash(column, row, 7) * 0.1;
      // Far from roads, the top strip is kept for mountains. Whatever fails the inner test leaves
      // its spot empty and doesn't fall through to woods or hills. Sizes run from 0.5 to 0.89.
      if (chart.peaks && y < 250 && far > 170) {
        if (y > 140 && luck < 0.13 && banks.every(bank => farFrom(bank) > 110)) things.push(["far-mountain", x, y, 0.5 + luck * 3]);
      } else if (thick > 1 - chart.woods + 0.04 && (chart.peaks || luck < 0.5)) {
        // Within 170 of a road, first one of the region's `onHills` tiles is picked and then one
        // of its drawings. The second pick swaps x and y, so that it doesn't simply repeat the
        // first.
        things.push([
          far < 170 ? pick(tiles.get(pick(way.region.onHills, x, y)).sprites, y, x) : pick(chart.farWoods, x, y),
          x,
          y,
          chart.peaks ? size : size * 0.9,
        ]);
      } else if (chart.peaks && luck < 0.012 && far > 120) things.push(["far-hill", x, y, 0.6]);
      else if (chart.peaks && luck > 0.9) things.push([pick(["tuft", "flower-white", "bush", "tuft", "flower-yellow", "pebbles"], y * 9, x * 9), x, y, 0.5]);
    }
  return things;
}

/** Dust sheets lie over the rim; the popup goes on in their colour. */
function sheets() {
  const corners = [
    [0, 0],
    [WIDTH, 0],
    [WIDTH, HEIGHT],
    [0, HEIGHT],
  ];
  const hem = corners.flatMap(([x, y], side) => {
    const [toX, toY] = corners[(side + 1) % 4],
      count = Math.round(Math.hypot(toX - x, toY - y) / 75);
    // About 75 units apart: 30 steps along the top, 18 down a side. `slice` drops the corner
    // itself, so the curve rounds it off.
    return Array.from({ length: count }, (_, i) => [x + ((toX - x) * i) / count, y + ((toY - y) * i) / count])
      .map(([u, v], i) => {
        // Shallow and deep points alternate, which gives the hem its scallops.
        const margin = 46 + (i % 2) * 18 + hash(i, side, 8) * 18;
        // Clamping both coordinates pushes a point inwards from its own side, and near a corner
        // from the next side too.
        return [Math.min(Math.max(u, margin), WIDTH - margin), Math.min(Math.max(v, margin), HEIGHT - margin)];
      })
      .slice(1);
  });
  // The first point is repeated to close the curve, of which every 16th point is enough.
  const edge = outline(curve([...hem, hem[0]]).filter((_, i) => i % 16 === 0)) + "Z";
  // Hem points on the left and right sides lie at most 82 from the edge, so 90 tells them apart
  // and turns their pegs sideways.
  const peg = ([x, y]) =>
    turned(x, y, (x < 90 || x > WIDTH - 90 ? 90 : 0) + hash(x, y) * 24 - 12, box(-6, -20, 12, 36, "#E0A860", 3, 3), stroke("M-6 -2H6", "#8C9AB0", 4));
  // The linen is a rectangle with the hem as its hole, cut by `evenodd`. It reaches 9 beyond the
  // picture, so its own outer outline stays out of sight.
  return (
    stroke(edge, "#1A3326", 26, 'opacity=".18"') +
    path(`M-9 -9H${WIDTH + 9}V${HEIGHT + 9}H-9Z${edge}`, LINEN, 5, 'fill-rule="evenodd"') +
    hem
      .filter((_, i) => i % 4 === 1)
      .map(peg)
      .join("")
  );
}

export async function sprites(kit) {
  const paint = await stampsOf(kit, scenery, landmarks, buildings, props, hall, rooms);
  return charts.flatMap(({ name, ppu, ...chart }) => {
    // Drawn once for each chart; the four quarters share this drawing and differ only in their
    // `box`.
    const drawing = paint(stamp => draw(chart, stamp));
    // The first quarter keeps the plain name: chart-hall, then chart-hall-2 to chart-hall-4, in
    // the order in which `quarters` returns them.
    return quarters(ppu).map((box, i) => ({ name: i ? `${name}-${i + 1}` : name, ...drawing, box, ppu, keep: true, page: "late" }));
  });
}

/** In one piece it would be the game's largest picture by far. Neighbours overlap a little, so that no seam shows. */
function quarters(ppu) {
  // In pixels, on either side of the middle. The grounds are 2255 × 1.48 = 3337.4 wide, so the
  // halves run from 0 to 1671 and from 1667 to 3338.
  const overlap = 2,
    halves = length => {
      const [middle, end] = [Math.round((length * ppu) / 2), Math.ceil(length * ppu)];
      return [
        [0, middle + overlap],
        [middle - overlap, end],
      ];
    };
  // Top left, top right, bottom left, bottom right. The cuts are made in whole pixels and divided
  // by `ppu` at the end; the hundredth taken off keeps rounding errors from spilling over into one
  // more pixel.
  return halves(HEIGHT).flatMap(([top, bottom]) =>
    halves(WIDTH).map(([left, right]) => [left, top, right - left - 0.01, bottom - top - 0.01].map(pixels => pixels / ppu)),
  );
}
