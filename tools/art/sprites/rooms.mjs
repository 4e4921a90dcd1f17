// What stands and lies in the Larder, the room with the Open Window, the Kitchen and the Sewing Room.
import {
  at,
  block,
  box,
  circle,
  darker,
  ellipse,
  group,
  ink,
  lighter,
  mirrored,
  onLeftWall,
  path,
  repeat,
  rod,
  shadeBelow,
  softShade,
  stroke,
  turned,
} from "../shapes.mjs";

/**
 * Names and colours are paired by position, so a colour put in the middle shifts all that follow.
 */
const [snow, ice, copper, steel, cheddar, wood] = ["#F7FCFF", "#A8DCF5", "#D9824A", "#D6DFE9", "#FFD04A", "#C98D4E"];

/** A cylinder that stands on `y`, with its shade on the right. */
const drum = (y, r, h, colour, top = lighter(colour, 0.3), line = 5) => {
  // The flat radius is 0.4 of r, and the base bulges that far below y. The shade starts at half
  // the radius, where an ellipse has about 0.87 of its depth: with r 78, flat is 31.2 and the
  // shade begins at x 39, some 27 below y. The outline is a separate pass after the shade, which
  // would otherwise cover it.
  const [side, flat] = [`M${-r} ${y - h}V${y}A${r} ${r * 0.4} 0 0 0 ${r} ${y}V${y - h}Z`, r * 0.4];
  return (
    path(side, colour) +
    path(`M${r * 0.5} ${y - h}V${y + flat * 0.87}A${r} ${flat} 0 0 0 ${r} ${y}V${y - h}Z`, darker(colour, 0.25)) +
    path(side, "none", line) +
    ellipse(0, y - h, r, flat, top, line)
  );
};
const shine = d => stroke(d, "#FFFFFF", 7, 'opacity=".65"');

/**
 * The filling is a narrower drum without a line inside the glass one; it ends at -172 and the
 * glass at -220, so 48 units stay empty. The remainder of i * 37 scatters the fruit, at x -46, -9,
 * 28, -27 and so on, the same at every run. Label, cloth and string come later and lie over it.
 */
const jar = (filling, cloth) =>
  drum(0, 78, 220, "#DDF0EA") +
  drum(-4, 70, 168, filling, lighter(filling, 0.25), 0) +
  repeat(7, i => ellipse(-46 + ((i * 37) % 92), -14 - i * 21, 15, 11, darker(filling, 0.22))) +
  path("M-44 -112Q0 -98 44 -112V-54Q0 -40 -44 -54Z", "#FFF8E6", 4) +
  stroke("M-28 -88Q0 -80 28 -88M-18 -70Q0 -65 18 -70", "#A8865A", 4) +
  shine("M-60 -176V-40") +
  path("M-80 -226L-96 -186L-62 -190L-44 -168L-16 -182L12 -164L36 -182L66 -174L72 -192L98 -190L80 -226Z", darker(cloth, 0.12), 5) +
  ellipse(0, -228, 82, 32, cloth, 5) +
  repeat(6, i => ellipse(-52 + i * 21, -228 + (i % 2 ? 11 : -10), 7, 4, "#FFFFFF")) +
  stroke("M-80 -214Q0 -170 80 -214", "#8A5A34", 5);

/**
 * Three drums are stacked from the bottom up, each hiding part of the one below. The holes and
 * windows follow the round front by a parabola: the outer holes sit at 36 - 25 = 11, the middle
 * ones at 36 - 1 = 35.
 */
const parliament =
  drum(0, 150, 44, "#F0B23C") +
  repeat(6, i => ellipse(-120 + i * 48, 36 - Math.abs(i - 2.5) ** 2 * 4, 11, 8, "#C9861A")) +
  drum(-48, 104, 92, "#B9791C") +
  repeat(6, i => box(-102 + i * 36.5, -134 + 34 - Math.abs(i - 2.5) ** 2 * 4.4, 22, 92, "#FFF0C0", 4, 5)) +
  drum(-138, 120, 30, cheddar) +
  path("M-76 -170C-76 -276 76 -276 76 -170Q0 -134 -76 -170Z", "#D8483C", 5) +
  shine("M-54 -184C-50 -214 -34 -230 -14 -236") +
  rod("M0 -250V-318", "#E8C48A", 4) +
  path("M3 -318L56 -302L3 -284Z", "#7CB83C", 4);

const toadstool = (x, size) =>
  at(x, 0, size, box(-4, -20, 8, 22, "#EEF4D0", 2.5, 3), path("M-16 -18C-16 -40 16 -40 16 -18Q0 -13 -16 -18Z", "#B4F05A", 3), circle(-5, -27, 3, "#F6FFD8"));
/**
 * Heights go round in threes, -5, 0 and 5, and sizes and shades in twos, so the six patches don't
 * repeat.
 */
const mould = colour => repeat(6, i => ellipse(-24 + i * 10, (i % 3) * 5 - 5, 13 - (i % 2) * 4, 6, i % 2 ? lighter(colour, 0.3) : colour));

/**
 * The tip is relative, but the last point is absolute and is where the next icicle begins, so the
 * row has no gaps. Lengths run 22, 39, 26, 43 and stay between 22 and 51.
 */
const icicles = (x, y, count, step) =>
  repeat(count, i => path(`M${x + i * step} ${y}l${step / 2} ${22 + ((i * 17) % 30)}L${x + (i + 1) * step} ${y}Z`, "#DDF4FF", 3));
/**
 * It hangs from 0, 0 and blows to the right. Four icicles of 19 make 76, just within the 78 of its
 * upper edge.
 */
const curtain =
  path("M0 0H78C84 70 130 130 190 160C150 170 160 206 116 200C104 232 70 216 52 250C30 236 16 256 -4 244C10 160 6 70 0 0Z", "#8FA8E8", 5) +
  stroke("M22 14C28 90 34 160 26 226M44 14C52 90 72 150 82 202M64 14C74 80 104 136 136 172", "#DDEBFF", 6) +
  icicles(0, 2, 4, 19);
/**
 * Later shapes lie on top. The second circle has the colour of the sky and cuts the moon to a
 * crescent, so the two colours must stay equal. The stars' remainders keep them inside the pane,
 * at x 36 to 245 and y -364 to -69, and the bars then cross over them. Twelve icicles of 23.5 fill
 * the frame's 282. The rod comes last, over the tops of both curtains.
 */
const openWindow = onLeftWall(
  -2.2,
  0.2,
  0,
  box(0, -400, 282, 400, "#F4F0E6", 6, 4),
  box(24, -376, 234, 320, "#24346A", 5),
  circle(178, -306, 34, "#FFF6C8") + circle(192, -314, 28, "#24346A"),
  repeat(22, i => circle(36 + ((i * 67) % 210), -364 + ((i * 113) % 296), 2 + (i % 3), "#FFFFFF")),
  stroke("M141 -376V-250M24 -250H258", ink, 19) + stroke("M141 -376V-250M24 -250H258", "#F4F0E6", 10),
  path("M-14 -50C-6 -92 50 -84 80 -76C130 -110 190 -84 214 -76C260 -92 296 -80 296 -50Z", snow, 5),
  icicles(0, -48, 12, 23.5),
  at(10, -404, 1, mirrored(at(-50, 0, 0.9, curtain))),
  at(226, -404, 0.9, curtain),
  rod("M-30 -406H312", "#F2C14E", 9, 4),
);
const post = (x, y, height) => block([x - 0.12, y - 0.12, 0], [x + 0.12, y + 0.12, height], "#A8683A", 4);
/**
 * The order of drawing does the work of depth: the tall posts and the board first, the low posts
 * last. The pillow starts at 88, where the mattress ends. The snow is a flat path in picture
 * coordinates, so it does not follow if the blocks are moved.
 */
const bed =
  post(-1, -1.4, 210) +
  block([-0.9, -1.46, 50], [0.9, -1.34, 180], "#A8683A", 4) +
  post(1, -1.4, 210) +
  block([-1, -1.28, 36], [1, 1.4, 88], "#8FA8E8", 4) +
  block([-0.7, -1.24, 88], [0.7, -0.66, 112], "#FFFFFF", 4) +
  path(
    "M-150 -72C-150 -110 -70 -140 -20 -134C20 -150 90 -100 92 -66C70 -48 60 -56 40 -34C20 -20 0 -30 -24 -6C-50 -30 -70 -20 -90 -44C-110 -40 -130 -56 -150 -72Z",
    snow,
    4,
  ) +
  post(-1, 1.4, 120) +
  post(1, 1.4, 120);
/**
 * The scarf comes after the body and the head and hides where they meet.
 */
const snowman =
  ellipse(0, -50, 68, 58, snow, 5) +
  path("M30 -98C80 -70 76 0 0 6C44 -14 52 -60 30 -98Z", "#C4DCF2") +
  circle(0, -136, 46, snow, 5) +
  path("M-46 -108Q0 -84 46 -108V-90Q0 -68 -46 -90ZM18 -86L24 -40L44 -46L38 -90Z", "#E0504A", 4) +
  stroke("M-28 -140q8 8 16 0M6 -140q8 8 16 0", ink, 4) +
  path("M-4 -132L-42 -120L-4 -118Z", "#F2862E", 3) +
  path("M-44 -158C-30 -220 50 -230 80 -160C60 -176 48 -176 44 -158Q0 -172 -44 -158Z", "#5A6CB4", 5) +
  circle(80, -154, 12, "#FFF6C8", 4);
/**
 * The foot is at y 2 and the white facet stops 10 short of the tip: a height of 34 gives tips at
 * -34 and -24.
 */
const spike = (x, height, lean) => turned(x, 2, lean, path(`M-9 0L0 ${-height}L9 0Z`, ice, 3), path(`M-5 -2L0 ${10 - height}V-2Z`, "#FFFFFF"));
const flake = (x, y) => at(x, y, 1, group("scale(1 .5)", stroke("M-10 0H10M-5 -9L5 9M5 -9L-5 9", "#A8CCEC", 3)));

const pans = count =>
  repeat(count, i => {
    // Each pan is 44 high and stands 46 above the last, and 13 narrower in radius. Five pans go
    // from 92 down to 40; a ninth would have a radius below zero.
    const [y, r] = [-i * 46, 92 - i * 13];
    // The handle starts 4 inside the edge and is drawn before the pan, which hides that end. Odd
    // pans get theirs mirrored, so the handles alternate.
    const handle = rod(`M${r - 4} ${y - 32}l${62 - i * 5} -16`, "#5B4A44", 10, 4);
    return at(i % 2 ? 5 : -3, 0, 1, i % 2 ? mirrored(handle) : handle, drum(y, r, 44, i % 2 ? "#E89A5C" : copper, "#8A4228"), shine(`M${16 - r} ${y - 16}v18`));
  });
const steam = (x, y) => stroke(`M${x} ${y}c-22 -24 22 -40 0 -66c-14 -18 6 -30 2 -40`, "#FFFFFF", 13, 'opacity=".55"');
/**
 * Flames and handles come first, so the pot stands in front of them. The flames follow the round
 * base, at 54 in the middle and 18 at the ends. The pieces in the soup are scattered by a
 * remainder, between -198 and -163, and take three colours in turn.
 */
const pot =
  repeat(7, i =>
    at(
      -120 + i * 40,
      54 - Math.abs(i - 3) ** 2 * 4,
      1,
      path("M0 -70C14 -40 26 -30 22 -10C18 8 -18 8 -22 -10C-24 -30 -8 -40 0 -70Z", "#F9832C", 4),
      ellipse(0, -14, 10, 14, "#FFE27A"),
    ),
  ) +
  rod("M-132 -150C-190 -160 -190 -96 -132 -104M132 -150C190 -160 190 -96 132 -104", "#5B4A44", 11, 4) +
  drum(-34, 136, 150, copper, "#F0B07A", 6) +
  ellipse(0, -181, 118, 43, "#F2A93B", 4) +
  repeat(8, i => ellipse(-84 + i * 24, -182 + ((i * 13) % 36) - 16, 10, 6, ["#E8602E", "#7CB83C", "#FFF0C0"][i % 3], 2)) +
  shine("M-112 -130V-36") +
  steam(-54, -206) +
  steam(6, -222) +
  steam(62, -202);
const ladle =
  rod("M44 -60L76 -290C80 -322 116 -318 112 -290", steel, 15, 5) +
  path("M-66 -58C-66 26 66 26 66 -58Z", steel, 5) +
  path("M30 -50L66 -58C66 -18 42 2 14 4Z", "#A3AFC6") +
  ellipse(0, -58, 66, 24, "#F2A93B", 5) +
  steam(-8, -70);
const carrot = turned(0, -8, 70, path("M-8 -18Q0 -24 8 -18L0 28Z", "#F2862E", 3), rod("M0 -22V-34M-2 -22L-9 -32M2 -22L9 -32", "#5CB85A", 3, 2));
const onion =
  path("M0 -38C4 -26 18 -24 18 -11C18 6 -18 6 -18 -11C-18 -24 -4 -26 0 -38Z", "#C98AD0", 3) +
  stroke("M-3 -26C-10 -16 -10 -8 -6 -2M4 -26C9 -16 9 -8 6 -2", "#F0D0F0", 2);

/**
 * The foot is at x, y and the lean turns the pin about it. The ball reaches down to -95 and covers
 * the needle's end at -104.
 */
const pin = (x, y, lean, colour) => turned(x, y, lean, rod("M0 0V-104", steel, 5), circle(0, -112, 17, colour, 4), circle(-5, -118, 5, "#FFFFFF"));
const pincushion =
  path("M0 -150C-150 -180 -160 24 0 22C160 24 150 -180 0 -150Z", "#F0604A", 6) +
  path("M70 -148C140 -110 136 16 10 19C80 -10 104 -90 70 -148Z", "#C23C3E") +
  stroke("M-8 -146C-80 -120 -84 -20 -44 14M8 -146C60 -110 56 -30 30 16", "#8A2430", 4, 'stroke-dasharray="12 8"') +
  path("M0 -166L22 -176L22 -156L52 -146L18 -136L8 -112L-12 -134L-50 -130L-28 -152L-36 -172Z", "#5CB85A", 4) +
  pin(-72, -104, -36, "#4F8FD0") +
  pin(-30, -108, -12, "#FFF0B0") +
  pin(38, -112, 14, "#58C0A0") +
  pin(80, -90, 40, "#F0C040");
/**
 * Built from the bottom up: the thread ends at -182 and the upper disc starts at -178, so the disc
 * covers the thread's top.
 */
const reel = thread =>
  drum(0, 84, 20, wood) +
  drum(-22, 64, 160, thread) +
  repeat(8, i => stroke(`M-60 ${-30 - i * 18}Q0 ${14 - i * 18} 60 ${-34 - i * 18}`, darker(thread, 0.22), 3)) +
  drum(-178, 84, 20, wood, "#F2CF96") +
  ellipse(0, -198, 18, 8, "#5F3824") +
  rod("M62 -70C120 -60 90 24 150 20", thread, 5);
/**
 * The ring's arc ends one unit from where it starts, because SVG draws nothing for an arc whose
 * ends coincide; the large-arc flag takes it the long way round.
 */
const blade = rod("M-30 -4L-96 -26", "#F2C14E", 14, 5) + rod("M-96 -26a36 26 0 1 0 0 -1Z", "#F2C14E", 13, 5) + path("M-34 -18L200 34Q80 44 -34 8Z", steel, 5);
/**
 * One half is drawn twice, once flipped about the origin, so the halves cross there and the screw
 * sits on the crossing. The matrix slants and flattens the pair: the blade's point 200, 34 lands
 * at about 210, -23.
 */
const scissors = group("matrix(1 -.22 .3 .62 0 0)", group("scale(1 -1)", blade), blade, circle(0, 0, 10, "#F2C14E", 4));
const yarn = colour =>
  circle(0, -34, 38, colour, 4) +
  stroke("M-30 -54Q4 -50 28 -12M-36 -38Q-6 -34 14 -2M-34 -20Q-16 -18 -2 2M-8 -68Q10 -58 12 -40M12 -68Q28 -54 26 -28", darker(colour, 0.28), 3);
/**
 * The matrix lays the cloth on the floor as a slanted diamond: the corner 13, 11 goes to 2, 12,
 * and 13, -11 goes to 24, 1.
 */
const offcut = colour =>
  group("matrix(1 .5 -1 .5 0 0)", box(-13, -11, 26, 22, colour, 2, 2), stroke("M-8 -6H8V6H-8Z", "#FFFFFF", 1.6, 'stroke-dasharray="3 3"'));

/**
 * The stripes of the awning are 20 wide above and 24 below, so it spreads from 120 to 144. The
 * first goes from -60 to -40 at the top and from -72 to -48 at the bottom.
 */
const stall =
  rod("M-52 -40V-132M52 -40V-132", wood, 6) +
  box(-62, -50, 124, 52, wood, 4, 4) +
  path("M-66 -54H66V-32L44 -24L22 -32L0 -24L-22 -32L-44 -24L-66 -32Z", "#FFF8E6", 3.5) +
  repeat(4, i => box(-45 + i * 24, -78, 18, 24, ["#C9374A", "#7CB83C", "#6FB8E8", "#F2A93B"][i], 3, 5) + box(-46 + i * 24, -82, 20, 7, "#FFF8E6", 2.5, 2)) +
  repeat(6, i => path(`M${-60 + i * 20} -150h20L${-48 + i * 24} -118q-12 14 -24 0Z`, i % 2 ? "#FFF8E6" : "#E0504A", 3.5));

const giants = {
  larder: {
    "giant-jar-plum": jar("#B8386A", "#E0504A"),
    "giant-jar-pickle": jar("#8CC04A", "#4F8FD0"),
    "giant-jar-honey": jar("#F2A93B", "#8E56D8"),
    parliament,
  },
  window: { "giant-window": openWindow, "giant-bed": bed, snowman, "giant-curtain": rod("M-60 0V-256H40", "#F2C14E", 9, 4) + at(-56, -250, 1, curtain) },
  kitchen: { "giant-pot": pot, "giant-pans": pans(5), "giant-ladle": ladle },
  sewing: { "giant-pincushion": pincushion, "giant-reel-teal": reel("#3FB8B0"), "giant-reel-gold": reel("#F0C040"), "giant-scissors": scissors },
};
/**
 * The jars and pans are the giants' drawings made smaller, so a change there shows here too. This
 * table has to come after the giants, which it reads while the module loads.
 */
const smalls = {
  larder: {
    "tall-jar-plum": at(0, 0, 0.5, giants.larder["giant-jar-plum"]),
    "tall-jar-pickle": at(0, 0, 0.56, giants.larder["giant-jar-pickle"]),
    "tall-jar-honey": at(0, 0, 0.44, giants.larder["giant-jar-honey"]),
    toadstools: toadstool(-12, 0.8) + toadstool(8, 1.1),
    "mould-green": mould("#78A850"),
    "mould-blue": mould("#7FB8A8"),
  },
  window: { "ice-spikes": spike(-14, 34, -16) + spike(14, 40, 14) + spike(0, 58, 0), snowflakes: flake(-18, -4) + flake(16, 6) },
  kitchen: {
    "pan-stack-2": at(0, 0, 0.56, pans(2)),
    "pan-stack-4": at(0, 0, 0.56, pans(4)),
    carrot,
    onion,
    dumpling: ellipse(0, 0, 24, 10, "#FFD27A") + path("M-17 0C-17 -22 17 -22 17 0Q0 8 -17 0Z", "#FFF0D0", 3),
  },
  sewing: {
    "yarn-teal": yarn("#3FB8B0"),
    "yarn-gold": yarn("#F0C040"),
    "yarn-cream": yarn("#F4EAD8"),
    "offcut-blue": offcut("#6FA8E0"),
    "offcut-green": offcut("#8FCB7A"),
  },
};

export async function sprites() {
  // The two levels of room and name become one flat list, and the room goes along as company. What
  // make returns is spread last, so it would win over name or company.
  const each = (rooms, make) =>
    Object.entries(rooms).flatMap(([room, things]) => Object.entries(things).map(([name, svg]) => ({ name, company: room, ...make(svg, name) })));
  // The shade stands before the drawing, so it lies beneath it, and it needs softShade in defs.
  // The scissors go without. The stall is added by hand and so has no company.
  return [
    ...each(giants, (svg, name) => ({
      svg: (name === "giant-scissors" ? "" : shadeBelow(0, 10, 130)) + svg,
      defs: softShade,
      box: [-280, -560, 560, 700],
      ppu: 84,
    })),
    ...each(smalls, svg => ({ svg, box: [-100, -170, 200, 210], ppu: 103 })),
    { name: "jam-stall", svg: stall, box: [-90, -170, 180, 190], ppu: 103 },
  ];
}
