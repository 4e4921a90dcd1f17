// What a giant left lying about, as landmarks of the regions; and what stands under his dust sheets.
import {
  at,
  beam,
  blob,
  block,
  box,
  circle,
  darker,
  ellipse,
  fall,
  group,
  ink,
  iso,
  lerp,
  lift,
  lighter,
  line,
  mirrored,
  mix,
  num,
  onLeftWall,
  onRightWall,
  path,
  polygon,
  repeat,
  rod,
  shadeBelow,
  softShade,
  stroke,
  turned,
} from "../shapes.mjs";

/**
 * The ship's sails repeat the first two of these colours as plain strings, so a change here
 * recolours the sheets but not the sails.
 */
const linen = "#FBF1DC",
  linenShade = "#DCC8A2",
  linenDeep = "#C2AA80";
/**
 * The button and the tap darken and lighten brass, so their tones follow it. The candle's dish and
 * ring handle hold the same colour as plain strings and do not.
 */
const brass = "#EDB43C",
  silver = "#D6DFE9";
/**
 * The star is 56 wide from tip to tip around the origin, so size is its full width: 26 gives a
 * scale of 26/56, about 0.46. The translate stands before the scale so that x and y are not shrunk
 * too.
 */
const glint = (x, y, size, colour = "#fff") =>
  path("M0 -28C3 -8 8 -3 28 0C8 3 3 8 0 28C-3 8 -8 3 -28 0C-8 -3 -3 -8 0 -28Z", colour, 0, `transform="translate(${x} ${y}) scale(${num(size / 56)})"`);
const peg = (x, y, turn = 0) => turned(x, y, turn, path("M-5 -13H5L4 9H1V-1H-1V9H-4Z", "#D9A15C", 2.5) + stroke("M-5 -5H5", "#8A5A34", 2.5));

// ---- under the sheets: outline, then folds
const sheeted = (shape, shade, folds, pegs) =>
  blob(shape, linen, 7) + path(shade, linenShade, 0, 'opacity=".75"') + stroke(folds, linenDeep, 3.5, 'opacity=".8"') + pegs;
/**
 * Each key becomes the sprite's name, and all share one box in sprites(), so a drawing must stay
 * within -100 to 100 across and -200 to 40 down. The shade repeats the outline's points along the
 * right of the hem, from the lower right corner inwards; move a point in one and it must move in
 * the other, or the shade leaves the cloth. Pegs are joined last and so lie over the folds.
 */
const sheets = {
  // two posts of the back, the seat, a wide hem
  "sheeted-chair": sheeted(
    "M-44 16C-40 -10 -38 -30 -36 -52L-34 -104L-26 -112L-12 -102H8L22 -112L28 -102L28 -58L50 -46C52 -24 56 -4 62 14C50 8 42 22 30 18C20 12 10 24 -2 20C-14 14 -22 24 -30 18C-36 14 -40 20 -44 16Z",
    "M28 -58L50 -46C52 -24 56 -4 62 14C50 8 42 22 30 18C32 -6 30 -26 24 -38C6 -36 -18 -38 -36 -48L-36 -52C-16 -46 6 -46 28 -58Z",
    "M-36 -50C-16 -38 6 -38 26 -40L50 -46M-20 -94C-18 -78 -20 -66 -24 -56M14 -94C12 -80 14 -66 18 -56M-20 -34L-24 8M4 -32L6 8M26 -36L32 8",
    peg(-24, -108, -20) + peg(20, -108, 16),
  ),
  // a wide shade, from which the sheet hangs straight down
  "sheeted-lamp": sheeted(
    "M-48 16C-42 -10 -40 -46 -42 -78L-20 -138C-10 -144 12 -144 22 -138L44 -78C42 -46 44 -10 54 16C42 8 36 22 24 16C14 10 6 22 -6 18C-18 12 -26 24 -36 16C-40 14 -44 20 -48 16Z",
    "M10 -142L22 -138L44 -78C42 -46 44 -10 54 16C42 8 36 22 24 16C28 -20 24 -50 18 -74C22 -96 16 -120 10 -142Z",
    "M-42 -78C-20 -66 22 -66 44 -78M-12 -130L-22 -80M10 -130L16 -78M-22 -60L-28 6M0 -58L-2 10M24 -62L30 6",
    peg(-14, -138, -14) + peg(16, -138, 14),
  ),
  "sheeted-table": sheeted(
    "M-72 12L-66 -38C-64 -50 -40 -62 0 -62C40 -62 64 -52 66 -40L74 12C62 4 56 20 44 14C30 6 22 26 6 18C-6 10 -16 26 -30 16C-42 8 -52 22 -72 12Z",
    "M-66 -36C-40 -22 40 -22 66 -38L74 12C62 4 56 20 44 14C30 6 22 26 6 18C10 -4 4 -18 0 -26C-24 -26 -50 -28 -66 -36Z",
    "M-48 -26L-54 4M-20 -22L-24 8M30 -23L34 4M54 -30L60 2M-66 -37C-40 -22 40 -22 66 -39",
    peg(-40, -58, -10) + peg(34, -60, 8),
  ),
  // a gable above, a square case below
  "sheeted-clock": sheeted(
    "M-46 16C-38 -20 -38 -70 -38 -136L-44 -148L0 -182L46 -148L40 -136C40 -70 42 -20 52 16C40 8 34 22 22 16C10 8 2 22 -10 16C-22 10 -30 22 -46 16Z",
    "M0 -182L46 -148L40 -136C40 -70 42 -20 52 16C40 8 34 22 22 16C24 -30 22 -90 20 -138Z",
    "M-40 -146C-20 -132 24 -132 44 -146M-24 -124C-22 -70 -26 -30 -30 4M0 -122L-2 6M22 -126L28 4",
    peg(0, -178),
  ),
  // whatever it is, it is asleep
  "sheeted-lump": sheeted(
    "M-84 12C-78 -24 -52 -44 -20 -42C-8 -62 30 -62 42 -38C66 -36 80 -14 86 12C72 4 64 20 50 14C34 6 24 22 8 16C-8 8 -18 22 -34 14C-50 8 -60 20 -84 12Z",
    "M42 -38C66 -36 80 -14 86 12C72 4 64 20 50 14C34 6 24 22 8 16C30 0 44 -16 42 -38Z",
    "M-20 -42C-10 -30 -12 -12 -24 2M42 -38C34 -24 38 -8 48 4M-58 -24C-52 -14 -54 -4 -60 4",
    peg(10, -54, 4),
  ),
};

// ---- landmarks
// letters of worn bristle, flat on the ground; 5 tiles high
const letter = (name, d) => ({ name: `mat-${name}`, ppu: 64, box: [-420, -210, 840, 420], svg: flatLetter(d) });
/**
 * The translate puts the middle of a 400 by 500 letter on the origin, then the matrix lays it
 * flat: 100 units along the letter's top become 64 right and 32 down, 100 down its side become 64
 * left and 32 down. The offsets are given before that turn, so the shadow's (10, 10) lands at (0,
 * 6.4), straight down, and the highlight's (-7, -7) at (0, -4.48), straight up. Both dash patterns
 * repeat every 25 units.
 */
const flatLetter = d =>
  group(
    "matrix(.64 .32 -.64 .32 0 0) translate(-200 -250)",
    `<path d="${d}" fill="#6E4630" transform="translate(10 10)" opacity=".35"/>`,
    `<path d="${d}" fill="#8A5A38"/>`,
    `<path d="${d}" fill="none" stroke="#6E4630" stroke-width="10" stroke-linejoin="round" stroke-dasharray="16 9"/>`,
    `<path d="${d}" fill="none" stroke="#A97148" stroke-width="5" stroke-linejoin="round" stroke-dasharray="9 16" transform="translate(-7 -7)"/>`,
  );
/**
 * Outlines on a grid 400 wide and 500 high with y running down, the size flatLetter centres by.
 * The welcome below is built while the module loads, so this table and flatLetter must both stand
 * above it.
 */
const letters = {
  W: "M0 0H90L118 300L160 90H240L282 300L310 0H400L340 500H235L200 310L165 500H60Z",
  E: "M40 0H360V95H145V200H320V290H145V405H360V500H40Z",
  L: "M40 0H145V400H360V500H40Z",
};

/** The three that are left of the welcome, one after the other from the left to the lower right. */
const welcome = group("scale(.62)", ["W", "E", "L"].map((name, i) => at((i - 1) * 270, (i - 1) * 135, 1, flatLetter(letters[name]))).join(""));
/** As long as a boat, under a corner of the mat. */
const giantKey =
  path("M-150 26C-110 -34 -20 -52 70 -30L96 30C30 60 -90 60 -150 26Z", "#3A241638") +
  group(
    "rotate(-16)",
    stroke("M-60 0H92", ink, 31) +
      `<circle cx="-96" cy="0" r="34" fill="none" stroke="${ink}" stroke-width="33"/>` +
      stroke("M56 6V34M84 6V38", ink, 29) +
      stroke("M-60 0H92", brass, 19) +
      stroke("M56 6V34M84 6V38", brass, 17) +
      `<circle cx="-96" cy="0" r="34" fill="none" stroke="${brass}" stroke-width="20"/>` +
      stroke("M-56 -5H88", "#FFF0B0", 5) +
      stroke("M-122 -22C-112 -36 -90 -40 -76 -32", "#FFF0B0", 6),
  ) +
  path("M-40 -78C20 -96 110 -80 176 -34L158 26C110 -6 40 -14 -10 -2C-26 -24 -36 -52 -40 -78Z", "#9A6A42", 6) +
  path("M-40 -78C20 -96 110 -80 176 -34L170 -14C110 -50 30 -66 -34 -56Z", "#B98A5E") +
  stroke("M-24 -66L-8 -8M14 -74L26 -12M56 -70L62 -6M96 -58L98 4M134 -40L130 16", "#7A4E30", 5) +
  glint(-104, -34, 26);

/**
 * The group scales by size, so the two outlines are given as 6 / size and come out 6 wide at any
 * size; the other strokes grow with the button. The size must not be 0. Holes are taken from the
 * front of the list: 2 gives the upper pair, and only exactly 4 gets the crossed thread.
 */
const button = (size, metal, holes) => {
  // The light arc lies just inside the lower rim: its middle is 7 below the centre, while the
  // hole's edge is at 9.
  const hole = (x, y) => ellipse(x, y, 15, 9, darker(metal, 0.55), 4) + stroke(`M${x - 10} ${y + 4}Q${x} ${y + 10} ${x + 10} ${y + 4}`, lighter(metal, 0.3), 3);
  // The side wall comes first because its top edge is a straight line at -30, which the wide
  // ellipse of the face then hides. The dark ellipse reaches up to -78 and the one over it only to
  // -71, while at the bottom the upper one ends 1 lower. So the dark shows as a crescent at the
  // top alone, and the middle looks sunken.
  return group(
    `scale(${size})`,
    path("M-150 -30V-2C-150 44 -84 76 0 76C84 76 150 44 150 -2V-30Z", darker(metal, 0.3), 6 / size) +
      path("M40 74C104 66 150 38 150 -2V-30L60 30Z", darker(metal, 0.45)) +
      stroke("M-140 12C-120 46 -70 64 -20 68", lighter(metal, 0.25), 6) +
      ellipse(0, -30, 150, 74, metal, 6 / size) +
      ellipse(0, -34, 136, 64, lighter(metal, 0.3)) +
      ellipse(0, -26, 118, 52, darker(metal, 0.14)) +
      ellipse(0, -22, 116, 49, metal) +
      [
        [-32, -38],
        [32, -38],
        [-32, -6],
        [32, -6],
      ]
        .slice(0, holes)
        .map(p => hole(...p))
        .join("") +
      stroke("M-126 -46C-112 -78 -60 -92 -14 -94", "#FFFFFF", 9, 'opacity=".8"') +
      (holes === 4 ? stroke("M-32 -38L32 -6M32 -38L-32 -6", "#C9437A", 9) + stroke("M-32 -38L32 -6M32 -38L-32 -6", "#F07AA8", 3.5) : ""),
  );
};

/** On its side in the lake's shore; what runs out of the spout is warm. */
const kettle =
  blob("M-150 8C-178 -40 -160 -120 -104 -152C-50 -182 40 -176 84 -132C118 -98 122 -30 96 10C40 34 -100 34 -150 8Z", "#D8604A", 8) +
  path("M84 -132C118 -98 122 -30 96 10C66 23 14 29 -36 29C40 0 70 -70 40 -164C58 -157 73 -145 84 -132Z", "#A83C3E") +
  path("M-146 -30C-150 -84 -120 -132 -70 -150C-50 -156 -30 -158 -14 -156C-70 -140 -110 -96 -118 -36Z", "#F08A6C") +
  stroke("M-134 -40C-134 -80 -112 -112 -84 -126", "#FFD2BC", 10) +
  blob("M-140 -92C-176 -112 -204 -90 -232 -40L-204 -22C-188 -52 -172 -58 -148 -48Z", "#C84E42", 8) +
  ellipse(-218, -30, 17, 12, "#6E2A34", 5) +
  path("M-230 -26C-240 -8 -246 12 -244 34H-196C-198 14 -200 -4 -206 -22Z", "#8FE4F8", 0) +
  stroke("M-224 -14C-230 0 -232 14 -230 28M-210 -14C-212 0 -212 14 -210 28", "#FFFFFF", 5) +
  stroke("M96 -112C170 -130 176 -10 108 -18", ink, 31) +
  stroke("M96 -112C170 -130 176 -10 108 -18", "#5B3B26", 21) +
  stroke("M104 -112C158 -122 166 -50 140 -30", "#8A6246", 6) +
  blob("M-70 -150C-60 -176 -6 -182 8 -162L4 -150C-20 -160 -46 -156 -66 -142Z", "#F0C04A", 6) +
  circle(-34, -184, 13, "#F0C04A", 5) +
  circle(-38, -188, 4, "#FFF0B0") +
  glint(-60, -96, 34);

const spoon =
  path("M-17 6C-14 -80 -13 -170 -15 -250H15C13 -170 14 -80 19 6Q0 14 -17 6Z", silver, 7) +
  path("M4 10C4 -80 2 -170 3 -250H15C13 -170 14 -80 19 6Q12 10 4 10Z", "#A3AFC6") +
  blob("M0 -250C-52 -252 -72 -306 -66 -352C-60 -398 -30 -424 0 -424C30 -424 60 -398 66 -352C72 -306 52 -252 0 -250Z", silver, 8) +
  path("M0 -262C-40 -266 -56 -310 -52 -350C-46 -388 -24 -410 0 -410C24 -410 46 -388 52 -350C56 -310 40 -266 0 -262Z", "#9FACC4") +
  path("M-6 -268C-38 -276 -50 -314 -46 -350C-42 -380 -22 -400 -4 -402C18 -380 20 -300 -6 -268Z", "#C6D2E2") +
  path("M-38 -340C-36 -368 -22 -388 -8 -392C-18 -372 -24 -350 -26 -326Z", "#FFFFFF") +
  stroke("M-9 -236V-20", "#FFFFFF", 5) +
  circle(20, -318, 7, "#3A241640") +
  path("M11 -300C11 -310 29 -310 29 -300V-290H11Z", "#3A241640") +
  glint(38, -380, 46) +
  path("M-52 12C-46 -12 -24 -16 -14 -6C-6 -22 16 -20 22 -4C36 -14 54 -2 54 14C30 24 -30 24 -52 12Z", "#A9A6BC", 6) +
  path("M22 -4C36 -14 54 -2 54 14C44 18 30 20 16 21Z", "#7F7896");

/** The tower of the moor: a candle with stairs inside, in its stick. */
const candleTower = lit => {
  const wax = "#FFF3DC",
    shade = "#E2C8A8";
  // lit changes two things: a flame or a wisp of smoke at the wick, and the colour of the middle
  // window, where i is 1. The rest is the same, so both towers fit one box and one shade. A
  // window's x and y are the middle of its foot: for 8, -176 the opening runs from -1 to 17, and
  // the sill goes 3 further on either side.
  return (
    path("M-116 -8C-116 -30 -60 -44 0 -44C60 -44 116 -30 116 -8V6C116 30 60 44 0 44C-60 44 -116 30 -116 6Z", "#C08A34", 7) +
    path("M30 43C78 40 116 26 116 6V-8L60 0Z", "#8E5E2E") +
    ellipse(0, -10, 114, 33, "#EDB43C", 5) +
    ellipse(0, -12, 86, 22, "#C08A34") +
    stroke("M-96 -18C-80 -30 -40 -38 -8 -39", "#FFE9A0", 6) +
    stroke("M112 -14C160 -30 160 32 106 20", ink, 21) +
    stroke("M112 -14C160 -30 160 32 106 20", "#EDB43C", 11) +
    blob("M-50 -12C-46 -120 -48 -260 -50 -372C-40 -392 40 -392 52 -372C50 -260 50 -120 56 -12C30 4 -26 4 -50 -12Z", wax, 8) +
    path("M14 -386C34 -385 46 -380 52 -372C50 -260 50 -120 56 -12C44 -4 28 -1 12 0C22 -120 22 -260 14 -386Z", shade) +
    path(
      "M-54 -374C-30 -394 30 -394 56 -372C58 -340 52 -316 46 -316C38 -316 40 -340 32 -342C24 -342 26 -300 16 -298C6 -298 10 -338 0 -340C-10 -340 -6 -276 -18 -274C-30 -274 -24 -336 -34 -338C-42 -338 -40 -318 -48 -318C-56 -320 -56 -350 -54 -374Z",
      "#FFFBF0",
      5.5,
    ) +
    ellipse(2, -376, 42, 11, "#F6E0BC", 4) +
    stroke("M2 -376C0 -388 4 -396 2 -404", ink, 7) +
    (lit
      ? path("M2 -478C12 -450 34 -438 32 -412C30 -392 16 -386 2 -386C-12 -386 -28 -392 -28 -412C-28 -430 -8 -446 2 -478Z", "#F2702E", 6) +
        path("M4 -446C10 -430 20 -422 18 -408C16 -396 10 -392 2 -392C-8 -392 -16 -398 -14 -410C-12 -422 0 -430 4 -446Z", "#FFD95E")
      : stroke("M4 -412C-6 -424 14 -434 4 -450", "#C9C0D0", 6, 'opacity=".8"')) +
    [
      [-22, -232],
      [8, -176],
      [-16, -116],
    ]
      .map(
        ([x, y], i) =>
          path(`M${x - 9} ${y}V${y - 16}A9 9 0 0 1 ${x + 9} ${y - 16}V${y}Z`, i === 1 && lit ? "#FFD95E" : "#6B4A5E", 4) +
          box(x - 12, y, 24, 5, "#C9956A", 2.5),
      )
      .join("") +
    path("M-16 -6V-44A18 18 0 0 1 20 -44V-6Q2 -1 -16 -6Z", "#8A4E34", 5) +
    circle(12, -28, 3, brass) +
    stroke("M2 -58V-6", "#5F3424", 3)
  );
};

/** As high as weather: it stands along the left wall of the ground, six tiles wide. */
const frontDoor = () => {
  // At 64 to a tile, 384 makes the six tiles from -3 to 3, and the doorstep goes 0.1 past each
  // end. Heights are negative, measured up from the ground. The frame, the leaf, the upper panels
  // and the fanlight follow h; the lower panels, letter slot, knocker and knob have fixed heights,
  // so a new h opens or closes the gaps between them.
  const w = 384,
    h = 560,
    wood = "#3F6F78",
    panel = (x, y, pw, ph) =>
      box(x, y, pw, ph, darker(wood, 0.22), 5, 8) +
      box(x + 12, y + 12, pw - 24, ph - 24, lighter(wood, 0.1), 4, 6) +
      stroke(`M${x + 22} ${y + 22}H${x + pw - 30}`, lighter(wood, 0.35), 5);
  // The strip runs from 34 to 350, 2 inside the leaf on either side, and is passed after the leaf,
  // which would otherwise cover it.
  const light = `<rect x="34" y="-16" width="${w - 68}" height="16" fill="#FFE58A"/><rect x="34" y="-6" width="${w - 68}" height="6" fill="#FFFBE0"/>`;
  // The ticks start at 8 and end by 24, so they stay on the frame, whose post is 32 wide. Where i
  // divides by 3 the tick is the long one: i = 3 gives M8 -85H24.
  const marks = repeat(7, i => stroke(`M8 ${-46 - i * 13}H${i % 3 ? 18 : 24}`, "#5B3B26", 3));
  return (
    onLeftWall(
      -3,
      0.2,
      0,
      box(0, -h - 40, w, h + 40, "#E6DCCB", 7, 4) + stroke(`M10 -8V${-h - 26}H${w - 12}`, "#FFFBF0", 6) + box(32, -h, w - 64, h, wood, 6, 4),
      panel(58, -h + 120, 118, 150),
      panel(208, -h + 120, 118, 150),
      panel(58, -240, 118, 180),
      panel(208, -240, 118, 180),
      box(146, -272, 92, 22, brass, 5, 8),
      stroke("M158 -266H216", "#FFF0B0", 4),
      // fanlight, knocker, knob, keyhole
      path(`M58 ${-h + 96}V${-h + 80}A134 62 0 0 1 326 ${-h + 80}V${-h + 96}Z`, "#FFE58A", 6) +
        stroke(`M192 ${-h + 96}V${-h + 20}M192 ${-h + 96}L96 ${-h + 40}M192 ${-h + 96}L288 ${-h + 40}`, ink, 5),
      stroke("M176 -390C160 -350 224 -350 208 -390", ink, 20) +
        stroke("M176 -390C160 -350 224 -350 208 -390", brass, 11) +
        circle(192, -396, 16, brass, 5) +
        circle(187, -401, 5, "#FFF6C8"),
      circle(324, -214, 17, brass, 5) +
        circle(319, -220, 5, "#FFF6C8") +
        path("M324 -184A9 9 0 0 1 329 -168L332 -152H316L319 -168A9 9 0 0 1 324 -184Z", "#FFD95E", 4),
      light,
      marks,
    ) + block([-3.1, 0.2, 0], [3.1, 0.75, 14], "#B9B3BA", 5)
  );
};

/**
 * The wall plate is drawn last to cover the pipe's left end. The drop hangs at x 38, under the
 * middle of the lip, which spans 8 to 68.
 */
const brassTap =
  blob("M-120 -70C-120 -104 -60 -112 -20 -108C20 -112 60 -92 62 -44V-18H14V-40C10 -58 -40 -58 -120 -46Z", brass, 7) +
  path("M14 -40C10 -58 -40 -58 -120 -46V-58C-60 -70 20 -78 40 -46V-18H14Z", darker(brass, 0.25)) +
  stroke("M-106 -88C-60 -98 0 -98 24 -86", "#FFF0B0", 7) +
  path("M8 -18H68V-4H8Z", lighter(brass, 0.2), 6) +
  path("M-34 -108V-134H-6V-108Z", brass, 6) +
  path("M-74 -140C-74 -156 34 -156 34 -140C34 -126 -74 -126 -74 -140Z", lighter(brass, 0.25), 6) +
  path("M38 22C50 40 56 50 50 60C44 70 32 70 26 60C20 50 26 40 38 22Z", "#6FD4F4", 5) +
  stroke("M32 50C32 56 34 60 38 61", "#FFFFFF", 4) +
  path("M-138 -118H-118V-32H-138Z", "#8E8A9E", 6);

const ship = (() => {
  // A stilt leans 12 outwards, to the side its x is on: -96 ends at -108, and 40 at 52. An x of 0
  // would lean right.
  const stilt = x => rod(`M${x} 52L${x + (x < 0 ? -12 : 12)} 128`, "#9A5B2E", 10, 4);
  // Stilts, masts and cabin come before the hull and its rail, which cover their ends; drawn
  // later, they would stand in front of the ship.
  return (
    [-96, -30, 40, 104].map(stilt).join("") +
    rod("M-110 92H116", "#B8763A", 7, 3.5) +
    rod("M0 -40V-266", "#9A5B2E", 11, 4) +
    rod("M-84 -30V-176", "#9A5B2E", 8, 4) +
    path("M8 -258C74 -232 96 -160 84 -78C60 -92 34 -94 8 -86Z", "#FBF1DC", 5) +
    path("M48 -232C80 -200 92 -140 84 -78C74 -84 62 -88 50 -89C60 -140 58 -190 48 -232Z", "#DCC8A2") +
    path("M-8 -244C-52 -216 -66 -160 -60 -92C-44 -98 -26 -98 -8 -92Z", "#FBF1DC", 5) +
    path("M-40 -154L-20 -146L-24 -120L-46 -126Z", "#E0504A", 3.5) +
    stroke("M-48 -158L-16 -140", "#8A2420", 2.5, 'stroke-dasharray="5 4"') +
    path("M2 -268C20 -278 34 -262 54 -270V-246C34 -238 20 -254 2 -244Z", "#4F8FD0", 4) +
    path("M108 -40V-112H160V-50Z", "#C98D4E", 5) +
    box(124, -102, 18, 16, "#FFE58A", 3.5, 2) +
    path("M98 -112H170L162 -126H106Z", "#E0504A", 4) +
    blob("M-160 -62C-120 -44 -60 -36 10 -36C80 -36 130 -44 172 -74C168 -20 140 40 96 62H-90C-130 44 -156 -8 -160 -62Z", "#B8763A", 8) +
    path("M172 -74C168 -20 140 40 96 62H-20C70 40 110 -10 120 -48C140 -53 158 -62 172 -74Z", "#8A5228") +
    stroke("M-148 -26C-60 0 90 0 156 -32M-134 8C-60 28 80 28 134 6", "#7A4628", 4) +
    path("M-166 -70C-120 -50 -60 -42 10 -42C80 -42 130 -50 178 -82V-66C130 -36 80 -28 10 -28C-60 -28 -120 -36 -164 -54Z", "#E8C48A", 5) +
    [-70, -14, 42].map(x => circle(x, -4, 12, "#5B3B26", 4) + circle(x, -4, 8, "#8FE4F8") + stroke(`M${x - 4} -6A5 5 0 0 1 ${x} -9`, "#fff", 2.5)).join("")
  );
})();

export async function sprites() {
  const list = [];
  // Inside add and huge, box is the sprite's frame and hides the imported drawing helper of that
  // name. ppu falls back to 103 only when left out, as the sheets do. more is spread last, so it
  // can replace any field.
  const add = (name, svg, box, ppu = 103, more) => list.push({ name, svg, box, ppu, ...more });
  // x, y and reach place the shade, which is joined before the drawing so that it lies beneath.
  // unit falls as scale rises: 1.3 gives about 49.2 and 1.4 about 45.7, so scale must not be 0. A
  // more with its own defs would push out softShade.
  const huge = (name, svg, box, scale, [x, y, reach], more) =>
    add(name, shadeBelow(x, y, reach, 0.4) + svg, box, 84, { unit: 64 / scale, defs: softShade, ...more });
  for (const [name, svg] of Object.entries(sheets)) add(name, ellipse(8, 14, 76, 20, "#8A6A3C30") + svg, [-100, -200, 200, 240]);
  for (const [name, d] of Object.entries(letters)) list.push(letter(name, d));
  // Neighbouring letters are 270 right and 135 down from each other, the same slope as a flat
  // letter's top, so they stand on one line. That step is about 422 letter units, which leaves
  // some 22 between letters 400 wide.
  add("mat-WEL", welcome, [-620, -330, 1240, 660], 64);
  // The key's outline is the same strokes drawn twice: ink 31 wide under brass 19 wide leaves 6 on
  // either side. All the ink comes before all the brass, so no dark line cuts across where shaft,
  // ring and bits meet. The mat's corner is painted after the key and hides part of it.
  huge("giant-key", giantKey, [-200, -140, 420, 240], 1.3, [0, 20, 150]);
  huge("brass-button", button(1, brass, 4), [-200, -120, 420, 250], 1.35, [0, 30, 182]);
  huge("kettle", kettle, [-270, -220, 470, 320], 1.4, [-20, 10, 170]);
  // The spoon stands on its handle with the bowl up. The heap of earth at y 0 is painted last, to
  // bury the handle's foot.
  huge("spoon", spoon, [-100, -450, 200, 500], 1.3, [6, 4, 84]);
  huge("candle-tower", candleTower(false), [-160, -500, 340, 590], 1.35, [0, 12, 150]);
  huge("candle-tower-lit", candleTower(true), [-160, -500, 340, 590], 1.35, [0, 12, 150]);
  huge("front-door", frontDoor(), [-290, -760, 640, 1000], 1.3, [20, 26, 250]);
  huge("brass-tap", brassTap, [-160, -170, 260, 300], 1.4, [0, 64, 70]);
  // The one call that passes more: it adds an anchor at y 110, a little above the stilts' feet at
  // 128.
  huge("ship", ship, [-220, -300, 460, 510], 1.3, [0, 118, 190], { anchor: [0, 110] });
  return list;
}
