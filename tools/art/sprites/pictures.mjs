// The game's name, the title and other pictures that fill a screen or a stage. They are put together from the
// drawings of the world, so what is changed there changes here too.
import { logos } from "../lettering.mjs";
import { circle, dice, drawings, ellipse, fall, num, path, radial, repeat, stroke } from "../shapes.mjs";
import * as buildings from "./buildings.mjs";
import * as landmarks from "./landmarks.mjs";
import * as props from "./props.mjs";
import * as scenery from "./scenery.mjs";

/** place("tree", x, y, size): a drawing of the world, standing there. */
export async function stage(kit) {
  // The four modules are drawn side by side, but their lists are joined in the order written here.
  // If two sprites share a name, the later one stays, so props win over scenery. Each call of
  // stage gathers everything anew; await it once and pass place on.
  const known = new Map(
    (await Promise.all([scenery, landmarks, buildings, props].map(module => module.sprites(kit)))).flat().map(sprite => [sprite.name, sprite]),
  );
  // Counts every drawing placed through this stage and is not reset between pictures. The number
  // goes into the id prefix, so the same tree placed twice gets p0- and p1- and each copy keeps
  // its own gradients.
  let count = 0;
  return (name, x, y, size, { opacity = 1, mirrored = false } = {}) => {
    // A drawing without gradients or anchor counts as having none and as standing on (0, 0). A
    // name that isn't known stops the build with an error instead of leaving a gap. The throw sits
    // in a function that is called at once, because a throw can't stand after ?? by itself.
    const {
      svg,
      defs = "",
      anchor: [ax, ay] = [0, 0],
    } = known.get(name) ??
    (() => {
      throw new Error(`no drawing "${name}"`);
    })();
    // Transforms work from right to left: the anchor goes to the origin, then the drawing is
    // scaled, then moved to (x, y). So the anchor lands on (x, y) at any size, mirrored or not.
    // With x 66, size 0.56 and mirrored, a point 10 to the right of the anchor ends at 66 - 5.6 =
    // 60.4. The whole drawing is copied in each time, gradients included.
    return `<g transform="translate(${num(x)} ${num(y)}) scale(${mirrored ? -size : size} ${size}) translate(${num(-ax)} ${num(-ay)})"${opacity < 1 ? ` opacity="${opacity}"` : ""}>${kit.prefixIds(`<defs>${defs}</defs>${svg}`, `p${count++}-`)}</g>`;
  };
}

/**
 * Each hump is x, y and radius, measured from the cloud's own middle.
 */
const humps = [
  [-62, 4, 22],
  [-34, -14, 32],
  [6, -26, 40],
  [44, -10, 30],
  [72, 4, 20],
  [0, 4, 30],
  [-30, 8, 24],
  [36, 8, 24],
];
/**
 * All the shaded humps come before all the light ones; drawn in pairs, the shade of one hump would
 * fall on the light of its neighbour. The light ones sit 9 higher, 2 to the left and a little
 * smaller, so the shade peeps out below.
 */
const cloud = (x, y, size, light = "#FFFFFF", shade = "#BFE0F5", opacity = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}">` +
  humps.map(([u, v, r]) => circle(u, v + 7, r, shade)).join("") +
  humps.map(([u, v, r]) => circle(u - 2, v - 2, r * 0.93, light)).join("") +
  "</g>";
/**
 * At size 1 the star is 56 across, so 0.3 gives about 17. The sides bend in close to the middle,
 * which makes the four thin points.
 */
const sparkle = (x, y, size) =>
  path("M0 -28C3 -8 8 -3 28 0C8 3 3 8 0 28C-3 8 -8 3 -28 0C-8 -3 -3 -8 0 -28Z", "#fff", 0, `transform="translate(${x} ${y}) scale(${size})"`);

/** 720x1280. The party stands on the hilltop, feet at y 890; the name is above y 400, buttons below y 950. */
function title(place) {
  const roll = dice(7);
  // A third value in a stop is its opacity. The haze, the path and the dusk use it to fade into
  // what lies behind them, so they need something painted there first.
  const defs =
    fall("sky", [0, "#2F8FE0"], [0.3, "#7CCBFA"], [0.5, "#CDEFFF"], [0.62, "#FFF3CF"]) +
    radial("sun", [0, "#fff"], [0.16, "#FFF6C8", 0.85], [0.42, "#FFF4C0", 0.36], [0.72, "#FFF2B8", 0.09], [1, "#FFF0B0", 0]) +
    fall("far", [0, "#8FA8DC"], [1, "#CFE3F5"]) +
    fall("downs", [0, "#8FCBB0"], [1, "#B9E3B4"]) +
    fall("meadow", [0, "#5FB97A"], [1, "#98D678"]) +
    fall("lake", [0, "#A8EBF5"], [1, "#3FB2E0"]) +
    fall("top", [0, "#BDE866"], [0.2, "#8FD04A"], [0.55, "#4F9A3C"], [1, "#1F5A38"]) +
    fall("path", [0, "#F3DCA6"], [0.45, "#E6C68C", 0.9], [1, "#C9A468", 0]) +
    fall("dusk", [0, "#123828", 0], [0.45, "#123828", 0.62], [1, "#0E2A24", 0.92]) +
    fall("haze", [0, "#CDEFFF", 0], [0.6, "#DDF3FA", 0.75], [1, "#EAF6EE", 0.95]);
  // From here on the string grows from the farthest thing to the nearest. The order of the steps
  // is the depth of the picture, and a piece moved up or down changes what it hides.
  let s = `<rect width="720" height="1280" fill="url(#sky)"/>`;
  // Eleven rays 0.57 radians apart make 6.27, just short of a full turn of 6.28, so they go round
  // the sun evenly.
  s +=
    repeat(11, i =>
      path(
        `M120 120L${num(80 + Math.cos(i * 0.57) * 1100)} ${num(120 + Math.sin(i * 0.57) * 1100)}L${num(120 + Math.cos(i * 0.57 + 0.17) * 1100)} ${num(120 + Math.sin(i * 0.57 + 0.17) * 1100)}Z`,
        "#FFF8D8",
        0,
        'opacity=".13"',
      ),
    ) + `<circle cx="120" cy="120" r="420" fill="url(#sun)"/>`;
  // These two clouds lie behind the house and the three after it lie in front. The house is mostly
  // see-through, so the sky still shows in it.
  s += cloud(610, 110, 1.2, "#FFFFFF", "#A9D8F5", 0.95) + cloud(60, 330, 1, "#FFFFFF", "#B9E0F7", 0.9);
  // behind the weather: the house itself
  s +=
    place("front-door", 372, 660, 0.5, { opacity: 0.42 }) +
    cloud(690, 400, 1.15, "#FFFFFF", "#C5E6F8", 0.95) +
    cloud(330, 452, 0.8, "#FFFFFF", "#D5EEF8", 0.8) +
    cloud(130, 470, 1.3, "#FFFDF2", "#D5EAF2", 0.9);
  // The snow caps start at (150, 494) and (492, 502), which are also peaks of the ridge. If a peak
  // moves, its cap has to follow.
  s +=
    path("M-10 640L40 566L84 592L150 494L196 550L226 532L300 616L372 580L412 596L492 502L556 566L600 540L730 640V720H-10Z", "url(#far)") +
    path("M150 494L118 546L138 540L152 556L168 538L190 544ZM492 502L456 552L474 546L488 560L506 546L526 552Z", "#fff", 0, 'opacity=".95"');
  // Clear at the top and nearly solid at its foot, the haze makes the mountains fade towards the
  // hills, which are drawn over its lower edge.
  s +=
    `<rect y="430" width="720" height="220" fill="url(#haze)"/>` +
    cloud(250, 622, 1, "#FFFFFF", "#E3F2F2", 0.7) +
    cloud(640, 620, 1.1, "#FFFFFF", "#E3F2F2", 0.7);
  // The round treetops are 19.5 apart, so the last of the 38 stands at x 721.5 and the row spans
  // the full width. The downs are painted afterwards and bury their lower parts.
  s +=
    repeat(38, i => circle(i * 19.5, 650 + Math.sin(i * 0.21 + 1) * 14, roll(12, 20), "#8CC8B4")) +
    path("M0 650C160 600 320 690 480 640C580 610 660 630 720 650V800H0Z", "url(#downs)");
  s += place("spoon", 262, 704, 0.36, { opacity: 0.85 });
  // the candle on its moor
  s +=
    path("M404 706C420 620 470 594 530 594C600 594 650 624 676 706Z", "#79C06A") +
    path("M530 594C600 594 650 624 676 706H580C604 664 580 612 530 594Z", "#559E5C") +
    place("candle-tower-lit", 536, 616, 0.4);
  // Each bush is a dark circle with a smaller, lighter one set up and to the left, as if the light
  // came from the sun's side.
  s += [
    [438, 652, 17],
    [456, 634, 15],
    [474, 648, 16],
    [606, 644, 17],
    [628, 660, 18],
    [644, 678, 18],
    [420, 674, 18],
  ]
    .map(([x, y, r]) => circle(x, y, r, "#4FA266") + circle(x - 2, y - 4, r * 0.82, "#79C97A"))
    .join("");
  // the kettle fills its lake
  s +=
    path("M-10 716C60 694 220 700 300 716C400 690 560 700 600 730C640 764 470 800 430 850H-10Z", "url(#lake)") +
    stroke("M180 736H260M320 742H400M60 762H150M250 776H360M430 726H490", "#fff", 4, 'opacity=".8"');
  s +=
    path("M-10 640C40 622 110 624 150 648C186 668 196 700 190 722C130 740 40 736 -10 730Z", "#86CC58") +
    path("M150 648C186 668 196 700 190 722C160 731 120 735 84 736C130 716 160 690 150 648Z", "#5FA850") +
    place("kettle", 66, 694, 0.56, { mirrored: true });
  // The white puffs come after the waterfall and hide the hard edge where it ends at y 738.
  s +=
    path("M188 700C190 712 194 726 190 738H212C214 724 212 712 206 700Z", "#BDF0FF") +
    [
      [186, 740, 10],
      [200, 745, 12],
      [216, 741, 10],
    ]
      .map(([x, y, r]) => circle(x, y, r, "#FFFFFF"))
      .join("");
  // The lake's outline is rough where land will lie on it. These meadows make the visible shore,
  // so they must follow the lake.
  s +=
    path("M730 676C640 668 560 700 470 706C420 712 440 732 500 738C580 750 500 790 460 850H730Z", "url(#meadow)") +
    path("M-10 780C70 752 150 790 240 800V870H-10Z", "url(#meadow)");
  for (const [name, x, y, size] of [
    ["pine", 560, 716, 0.34],
    ["tree", 600, 722, 0.36],
    ["tree-lime", 684, 732, 0.46],
    ["pine", 716, 728, 0.46],
    ["tree-blossom", 552, 764, 0.4],
    ["empty-chair-3", 636, 760, 0.42],
    ["lamp-post-lit", 582, 776, 0.4],
    ["pine", 14, 796, 0.5],
    ["tree-lime", 62, 800, 0.44],
    ["pine", 104, 802, 0.4],
    ["bush", 520, 776, 0.6],
    ["tree", 700, 806, 0.56],
    ["pine", 596, 806, 0.5],
  ])
    s += place(name, x, y, size);
  // the hilltop
  s +=
    path("M-10 850C120 800 260 790 380 794C520 798 640 812 730 846V1290H-10Z", "url(#top)") +
    stroke("M-10 850C120 800 260 790 380 794C520 798 640 812 730 846", "#E2F79A", 6, 'opacity=".9"') +
    path("M396 795C470 806 470 826 410 850C330 882 210 920 170 1030H560C570 950 540 900 520 868C506 838 500 812 452 797Z", "url(#path)");
  // Picks 120 spots, three in eight of them tufts, and drops those that would crowd the party. At
  // (300, 900) a plant is 70 from x 370 and above y 1010, so it goes; at (300, 1050) it stays.
  // What is left is sorted by y, so nearer plants overlap farther ones.
  const growth = Array.from({ length: 120 }, (_, i) => [
    ["tuft", "tuft", "flower-white", "flower-yellow", "tuft", "flower-red", "flower-blue", "bristle"][i % 8],
    roll(0, 720),
    roll(850, 1120),
    roll(0.8, 1.2),
  ])
    .filter(([, x, y]) => Math.abs(x - 370) >= 190 || y >= 1010)
    .sort((a, b) => a[2] - b[2]);
  s += growth.map(plant => place(...plant)).join("");
  // Comes after the sorted growth, so these larger things cover small plants even where those
  // stand lower down.
  s +=
    place("rock", 646, 934, 0.8) +
    place("bush", 600, 950, 1) +
    place("tree-apple", -8, 930, 1.7) +
    place("bush", 70, 944, 1.2) +
    place("pine", 708, 930, 1.5) +
    place("bush", 676, 958, 1.15) +
    place("button-standing", 128, 954, 1.1) +
    place("teacup", 568, 968, 1);
  // The dusk is laid over the finished hill from y 880 down and deepens to 0.92, which calms the
  // ground where the buttons go. What is added before it gets darkened; the sparkles after it do
  // not, and they sit higher anyway.
  return {
    defs,
    svg:
      s +
      `<rect y="880" width="720" height="400" fill="url(#dusk)"/>` +
      sparkle(70, 530, 0.3) +
      sparkle(456, 440, 0.3) +
      sparkle(620, 466, 0.24) +
      sparkle(238, 552, 0.26),
  };
}

/**
 * Clips a picture to round corners and frames it. The line is 3 wide and set in by 1.5, so it ends
 * right at the rim and isn't cut. The id is fixed: use this once in a picture, and let no gradient
 * there be called edge.
 */
export const rounded = (width, height, svg) =>
  `<clipPath id="edge"><rect width="${width}" height="${height}" rx="16"/></clipPath><g clip-path="url(#edge)">${svg}</g>` +
  `<rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="15" fill="none" stroke="#8A5A34" stroke-width="3"/>`;

/** 632x400: a clearing at dusk. The party sits round (316, 260); the fire is the game's. */
function camp(place) {
  const roll = dice(11);
  const defs =
    fall("sky", [0, "#2B2A66"], [0.5, "#7A4F9A"], [1, "#F7A56B"]) +
    fall("ground", [0, "#3F7A4E"], [1, "#27553C"]) +
    radial("firelight", [0, "#FFE39A", 0.95], [0.45, "#F5B760", 0.55], [1, "#F0A050", 0]) +
    fall("dusk", [0, "#2B2A66", 0], [0.45, "#2B2A66", 0.42], [1, "#2B2A66", 0]);
  // The sky may stop at y 150, because the ridge is solid down to 170 and closes the gap.
  let s = `<rect width="632" height="150" fill="url(#sky)"/>` + repeat(26, () => sparkle(num(roll(8, 624)), num(roll(8, 84)), num(roll(0.05, 0.16))));
  // A crescent made of a long outer arc and an inner one back to the start. The two tips are 42.2
  // apart, more than an arc of radius 20 can span, so SVG widens the inner arc to a half circle of
  // about 21.1.
  s += path("M548 20A24 24 0 1 0 570 56A20 20 0 0 1 548 20Z", "#FFF3CF");
  s += path("M0 120C80 84 150 126 240 104C330 84 420 124 500 100C560 86 600 104 632 100V170H0Z", "#4A4480");
  // Each tree is a triangle whose foot is at y 150 whatever its height: a top at 100 gives 50
  // down. They are 34 wide and at most 29 apart, so no gap opens, and the ground drawn next covers
  // their feet.
  s += repeat(34, i => {
    const x = i * 19 + roll(-5, 5),
      top = roll(92, 116);
    return path(`M${num(x)} ${num(top)}l17 ${num(150 - top)}h-34Z`, "#2F4A5E");
  });
  s += path("M0 142C200 128 430 128 632 142V400H0Z", "url(#ground)");
  s += [
    ["pine", 22, 168, 0.8],
    ["tree", 92, 152, 0.56],
    ["pine", 150, 144, 0.44],
    ["pine", 612, 170, 0.84],
    ["tree", 548, 150, 0.52],
    ["tent", 470, 134, 0.5],
  ]
    .map(one => place(...one))
    .join("");
  // The tint is clear at the top, strongest at y 117 and clear again at 260, so it shows no edge.
  // It must come after the trees and the tent, and before the clearing and the firelight, which
  // keep their warm colours.
  s += `<rect width="632" height="260" fill="url(#dusk)"/>`;
  // All three are centred on the spot where the fire burns; move them together.
  s += ellipse(316, 264, 300, 116, "#5E8F4E") + ellipse(316, 262, 196, 72, "#A98A56") + ellipse(316, 262, 330, 150, "url(#firelight)");
  s += [
    ["bush", 14, 398, 0.9],
    ["bush", 620, 400, 0.9],
    ["flower-yellow", 76, 388, 0.8],
    ["flower-white", 562, 390, 0.8],
    ["tuft", 200, 226, 0.7],
    ["tuft", 452, 300, 0.7],
    ["pebbles", 196, 288, 0.6],
  ]
    .map(one => place(...one))
    .join("");
  return { defs, svg: rounded(632, 400, s) };
}

/** 632x170: the Yard on a fine morning. The left half stays calm, for words. */
function yard(place) {
  const defs = fall("sky", [0, "#4F9BEA"], [1, "#CDEFFF"]) + fall("lawn", [0, "#9AD655"], [1, "#6DBB48"]);
  let s = `<rect width="632" height="120" fill="url(#sky)"/>` + cloud(350, 40, 0.4) + cloud(590, 28, 0.34) + cloud(70, 26, 0.3);
  s += path("M0 96C90 62 170 100 280 82C400 62 520 100 632 72V170H0Z", "#8FD08E") + path("M0 112C200 92 420 92 632 104V170H0Z", "url(#lawn)");
  // Everything here stands at x 378 or more, right of the middle at 316. Keep it so, or it will
  // run into the words.
  s += [
    ["pine", 384, 108, 0.42],
    ["tree", 606, 114, 0.52],
    ["yard-3", 488, 122, 0.6],
    ["barrel", 378, 150, 0.55],
    ["bush", 616, 168, 0.6],
    ["flower-red", 580, 160, 0.7],
  ]
    .map(one => place(...one))
    .join("");
  return { defs, svg: rounded(632, 170, s) };
}

/** 632x330: the road home after sunset. Those who walk it have their feet at y 212; the doorstep in front is the game's. */
function roadHome(place) {
  const roll = dice(5);
  const defs =
    fall("sky", [0, "#4A3F8F"], [0.45, "#C8709A"], [0.8, "#FFB070"], [1, "#FFE2A0"]) +
    fall("ground", [0, "#8CC456"], [1, "#3F8046"]) +
    radial("sun", [0, "#FFF6C8"], [0.25, "#FFE39A", 0.8], [1, "#FFC46A", 0]);
  let s = `<rect width="632" height="170" fill="url(#sky)"/>` + repeat(14, () => sparkle(num(roll(8, 624)), num(roll(6, 50)), num(roll(0.05, 0.15))));
  s += ellipse(350, 150, 220, 110, "url(#sun)") + cloud(90, 84, 0.42, "#F4B4B4", "#C87C9C", 0.8) + cloud(520, 104, 0.34, "#FFD8B0", "#E8988C", 0.8);
  s += path("M0 140C70 112 150 146 250 136C340 128 380 156 470 134C540 118 590 122 632 132V190H0Z", "#9A6A9C") + place("candle-tower-lit", 574, 132, 0.17);
  // As in the camp, each foot has a fixed height, here y 178, and the ground that follows rises to
  // 172 or higher and hides it. At 28 wide and at most 28 apart, the trees still touch.
  s += repeat(36, i => {
    const x = i * 18 + roll(-5, 5),
      top = roll(138, 154);
    return path(`M${num(x)} ${num(top)}l14 ${num(178 - top)}h-28Z`, "#4F6470");
  });
  s += path("M0 172C200 162 430 162 632 172V330H0Z", "url(#ground)");
  // At the sides the road runs from y 196 to 228, so feet at 212 fall in its middle.
  s += path("M0 196C200 188 430 190 632 196V228C430 234 200 232 0 228Z", "#E6C68C") + stroke("M0 229C200 233 430 235 632 229", "#B98A52", 3, 'opacity=".7"');
  // The first six have their feet at y 190 or above, behind the road, and the rest at 254 or
  // below, in front of it. This leaves the road free for the walkers.
  s += [
    ["pine", 14, 186, 0.62],
    ["tree", 76, 180, 0.46],
    ["lamp-post-lit", 204, 190, 0.56],
    ["fence-x", 492, 186, 0.4],
    ["bush", 452, 184, 0.42],
    ["pine", 622, 188, 0.56],
    ["tuft", 356, 254, 0.7],
    ["flower-yellow", 338, 318, 0.8],
    ["flower-white", 372, 292, 0.7],
    ["tuft", 180, 256, 0.7],
    ["bush", 628, 336, 0.8],
  ]
    .map(one => place(...one))
    .join("");
  s += path("M406 268H592L612 316H386Z", "#B07A44", 3) + stroke("M413 275H587L601 309H397Z", "#E8C48E", 2, 'stroke-dasharray="6 5"');
  return { defs, svg: rounded(632, 330, s) };
}

/** 320x520: the left half of the pub's curtain. */
function curtain() {
  // Written by hand because it must run sideways. An SVG gradient without directions goes from
  // left to right across the shape that it fills, so every fold gets the full run from dark to
  // bright and back.
  const defs =
    `<linearGradient id="fold"><stop stop-color="#A82636"/><stop offset=".45" stop-color="#E8584E"/><stop offset="1" stop-color="#B52C3A"/></linearGradient>` +
    fall("shade", [0, "#3A1440", 0.5], [0.3, "#3A1440", 0], [1, "#3A1440", 0.2]);
  // Eight folds of 40 fill the 320. Each hem dips 8 below y 506, to 514, which the box of 520 has
  // room for.
  const folds = repeat(8, i => path(`M${i * 40} 0h40V506q-20 16 -40 0Z`, "url(#fold)") + stroke(`M${i * 40} 488q20 16 40 0`, "#FFC94D", 9));
  // The dark line at x 318 is 4 wide and ends at 320, the edge where the other half would meet
  // this one.
  return { defs, svg: folds + `<rect width="320" height="506" fill="url(#shade)"/>` + stroke("M318 0V506", "#3A2416", 4) };
}

export async function sprites(kit) {
  const place = await stage(kit);
  // The late page is only a default, as a sprite's own page would replace it. For the drawings
  // from the file, scale and keep come after the spread and are therefore the same for all of
  // them.
  return [
    ...Object.entries(logos).map(([name, svg]) => ({ name, svg, box: [-350, -220, 700, 400], ppu: 2 })),
    { name: "picture-title", ...title(place), box: [0, 0, 720, 1280], ppu: 1.5, keep: true },
    { name: "stage-camp", ...camp(place), box: [0, 0, 632, 400], ppu: 1.5, keep: true },
    { name: "stage-yard", ...yard(place), box: [0, 0, 632, 170], ppu: 1.5, keep: true },
    { name: "stage-road-home", ...roadHome(place), box: [0, 0, 632, 330], ppu: 1.5, keep: true },
    { name: "curtain", ...curtain(), box: [0, 0, 320, 520], ppu: 1, keep: true },
    ...[...drawings("pictures.svg")].map(([name, drawing]) => ({ name, ...drawing, ppu: 1.5, keep: true })),
  ].map(sprite => ({ page: "late", ...sprite }));
}
