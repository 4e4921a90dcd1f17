// The game's name in letters of our own. Latin letters are outlines, the others lines of a broad pen; 100 units high.
import { thai } from "./thai.mjs";
import { darker, ink, lighter, num, path, stroke } from "./shapes.mjs";

/**
 * Each letter is its width and an outline, with the baseline at y = 0 and up being minus. Outlines
 * may hold only M, C, L and Z with absolute points written as "x y", because word() bends each
 * such pair; H or V would stay unbent. The inner outline in O, R and D becomes a hole through the
 * evenodd fill in layer().
 */
const latin = {
  T: [86, "M4 -98C28 -102 56 -102 82 -98L87 -60C78 -69 70 -71 60 -71C58 -48 59 -24 64 0L22 0C27 -24 28 -48 26 -71C16 -71 8 -69 -1 -60Z"],
  O: [
    98,
    "M49 -104C82 -104 99 -82 99 -50C99 -18 82 5 49 5C16 5 -1 -18 -1 -50C-1 -82 16 -104 49 -104ZM49 -72C38 -72 33 -62 33 -50C33 -37 38 -28 49 -28C60 -28 65 -37 65 -50C65 -62 60 -72 49 -72Z",
  ],
  V: [98, "M-2 -96C10 -101 24 -102 36 -100C39 -80 44 -58 50 -42C56 -58 60 -80 62 -100C74 -102 88 -101 100 -96C90 -64 78 -30 68 3L32 3C22 -30 8 -64 -2 -96Z"],
  R: [
    92,
    "M3 -99C34 -104 87 -106 87 -68C87 -52 78 -43 66 -38C73 -25 82 -13 95 -4C84 3 68 6 54 4C46 -8 42 -20 38 -32L39 -1C26 1 14 1 0 0C6 -32 7 -66 3 -99ZM38 -76L38 -55C50 -54 55 -58 55 -66C55 -74 48 -77 38 -76Z",
  ],
  I: [46, "M1 -99C15 -102 30 -102 45 -99C41 -66 41 -33 46 0C30 2 15 2 0 0C5 -33 5 -66 1 -99Z"],
  N: [
    96,
    "M1 -98C12 -102 24 -102 34 -100C42 -82 52 -64 62 -50C63 -68 62 -84 59 -99C71 -102 84 -102 95 -99C91 -66 91 -33 95 1C84 3 72 3 62 1C54 -18 44 -36 35 -50C34 -34 35 -16 38 0C26 2 13 2 0 0C5 -33 5 -66 1 -98Z",
  ],
  W: [
    136,
    "M-2 -96C10 -101 22 -102 34 -100C36 -82 39 -66 43 -48C48 -62 52 -78 54 -93C63 -96 73 -96 82 -93C84 -78 88 -62 93 -48C97 -66 100 -82 102 -100C114 -102 126 -101 138 -96C130 -64 120 -30 110 3L78 3C74 -10 71 -22 68 -34C65 -22 62 -10 58 3L26 3C16 -30 6 -64 -2 -96Z",
  ],
  L: [74, "M1 -99C14 -102 28 -102 42 -99C39 -76 38 -52 40 -31C52 -30 62 -33 72 -42C76 -28 77 -14 76 1C50 3 24 3 0 0C5 -33 5 -66 1 -99Z"],
  D: [94, "M2 -99C50 -106 96 -98 96 -50C96 -4 52 4 0 0C6 -33 6 -66 2 -99ZM38 -74L39 -28C54 -27 60 -36 60 -51C60 -66 54 -75 38 -74Z"],
  S: [
    84,
    "M79 -64C68 -61 58 -60 47 -62C48 -73 35 -75 35 -67C35 -58 50 -58 63 -50C92 -35 86 5 42 5C14 5 -1 -10 1 -34C12 -38 24 -39 36 -37C35 -24 49 -22 50 -30C51 -39 36 -40 23 -46C-9 -61 2 -105 43 -105C66 -105 82 -92 79 -64Z",
  ],
};
/**
 * Two cubic curves instead of arc commands, since word() would treat the radii of an arc as a
 * point. Controls 1.33 r away bring the top to 0.75 * 1.33 = 0.9975 of r.
 */
const ring = (x, y, r) =>
  `M${x - r} ${y}C${x - r} ${num(y - r * 1.33)} ${x + r} ${num(y - r * 1.33)} ${x + r} ${y}C${x + r} ${num(y + r * 1.33)} ${x - r} ${num(y + r * 1.33)} ${x - r} ${y}Z`;
/** Width, lines, and lines of a finer pen. */
const penned = {
  토: [100, "M78 -94L22 -94L22 -50L80 -50M24 -72L74 -72M50 -48L50 -12M6 -8L94 -8"],
  브: [100, "M24 -98L24 -44L76 -44L76 -98M24 -72L76 -72M5 -12L95 -12"],
  린: [100, "M10 -94L54 -94L54 -72L12 -72L12 -48L58 -46M84 -100L84 -36M22 -30L22 -4L90 -4"],
  와: [108, `${ring(36, -74, 20)}M36 -44L36 -24M4 -14L68 -18M84 -100L84 2M86 -52L106 -52`],
  일: [100, `${ring(32, -78, 18)}M84 -102L84 -54`, "M20 -42L86 -42L86 -21L20 -21L20 0L92 0"],
  즈: [100, "M14 -94L86 -94M50 -92C46 -70 30 -54 10 -46M52 -76C60 -62 74 -52 90 -46M5 -12L95 -12"],
  ト: [80, "M30 -98L30 0M32 -62L74 -40"],
  ブ: [104, "M8 -80L76 -80C74 -42 56 -14 22 -2", "M84 -108L90 -97M102 -112L108 -101"],
  リ: [86, "M16 -92L16 -42M68 -96L68 -50C68 -26 56 -10 34 -2"],
  ン: [92, "M12 -88L38 -70M10 -6C48 -12 74 -40 86 -78"],
  ワ: [92, "M12 -54L12 -88L84 -88C84 -44 66 -14 32 -2"],
  イ: [86, "M78 -98C62 -72 36 -54 6 -44M50 -66L50 0"],
  ル: [100, "M26 -88C28 -50 24 -22 4 -6M56 -92L56 -8C74 -14 88 -32 96 -54"],
  ズ: [104, "M10 -80L74 -80C62 -50 40 -22 4 -4M46 -38L84 -4", "M86 -104L92 -93M104 -108L110 -97"],
};

/** Lays a word along an arch, its middle on 0,0. `bulge` makes the middle letters taller, `drop` lowers the ends. */
function word(text, { wide, high, bulge, drop, gap, pen }) {
  // A string is split into code points, so a letter with combining signs must come as an array
  // entry of its own, as in the Thai words. A letter missing from all three tables throws when its
  // width is read. TOVRIN has widths of 516 in sum and 5 gaps of 8, so its length is 556.
  const letters = (Array.isArray(text) ? text : [...text]).map(letter => latin[letter] ?? penned[letter] ?? thai[letter]),
    length = letters.reduce((sum, [width]) => sum + width + gap, -gap);
  let start = -length / 2;
  return letters.flatMap(([width, ...lines]) => {
    // Keeps this letter's left edge, because `start` has already moved on when the points below
    // are shifted.
    const from = start;
    start += width + gap;
    // Lines after the first get the finer pen: 23 becomes 15.18. Without a pen the value stays
    // undefined, and layer() fills the outline instead of stroking it.
    return lines.map((line, fine) => ({
      pen: pen && pen * (fine ? 0.66 : 1),
      d: line.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x, y) => {
        // `side` goes from -1 at the left end over 0 in the middle to 1 at the right end, whatever
        // `wide` is.
        const px = +x + from,
          side = px / (length / 2);
        // With high 1.36, bulge 0.2 and drop 14, y = -100 becomes -163.2 in the middle and -136 +
        // 14 = -122 at the ends. A negative drop raises the ends.
        return `${num(px * wide)} ${num(y * high * (1 + bulge * (1 - side * side)) + drop * side * side)}`;
      }),
    }));
  });
}

/** All letters in one colour, grown by `more` on each side. */
const layer = (letters, paint, more, extra = "") =>
  `<g stroke-linejoin="round" stroke-linecap="round" ${extra}>` +
  letters
    .map(({ d, pen }) =>
      pen
        ? `<path d="${d}" fill="none" stroke="${paint}" stroke-width="${pen + more * 2}"/>`
        : `<path d="${d}" fill-rule="evenodd" fill="${paint}"${more ? ` stroke="${paint}" stroke-width="${more * 2}"` : ""}/>`,
    )
    .join("") +
  "</g>";

/** Letters with a side, a rim and light on their upper left edge. */
function lettering(letters, id, { colours, side, rim, height }) {
  const stops = colours.map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`).join("");
  // Painted from back to front: three lowered copies form the side, the rim covers their top, and
  // the mask confines the rest to the bare letters. There the gradient copy is shifted 1 right and
  // 5 down, which leaves a pale sliver at the upper left; a faint white field then lights the
  // upper part. The gradient is in drawing units, so all letters share one run of colour. Each
  // call in one svg needs its own `id`.
  return (
    `<defs><linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${-height}" x2="0" y2="0">${stops}</linearGradient><mask id="${id}-face">${layer(letters, "#fff", 0)}</mask></defs>` +
    [9, 6, 3].map(y => layer(letters, side, 3.5, `transform="translate(0 ${y})"`)).join("") +
    layer(letters, rim, 3.5) +
    `<g mask="url(#${id}-face)">${layer(letters, "#FFFBE0", 0)}${layer(letters, `url(#${id})`, 0, 'transform="translate(1 5)"')}` +
    `<path d="M-340 ${num(-height * 0.5)}C-200 ${num(-height * 0.72)} 200 ${num(-height * 0.72)} 340 ${num(-height * 0.5)}V${num(-height * 1.5)}H-340Z" fill="#fff" opacity=".2"/></g>`
  );
}

const leaf = (x, y, turn, size, colour) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${path("M0 0C-16 -10 -18 -32 0 -50C18 -32 16 -10 0 0Z", colour, 5, 'paint-order="stroke"')}${path("M0 0C16 -10 18 -32 0 -50Z", darker(colour, 0.3))}${stroke("M0 -2V-38", lighter(colour, 0.5), 2.5)}</g>`;
const shine = (x, y, size) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0 -28C3 -8 8 -3 28 0C8 3 3 8 0 28C-3 8 -8 3 -28 0C-8 -3 -3 -8 0 -28Z" fill="#fff"/>`;
const at = (y, ...parts) => `<g transform="translate(0 ${y})">${parts.join("")}</g>`;

const gold = {
  colours: [
    [0, "#FFF2A0"],
    [0.4, "#FFD048"],
    [0.78, "#FB9A2C"],
    [1, "#E86A22"],
  ],
  side: "#A8421A",
  rim: "#B9551C",
};
const green = {
  colours: [
    [0, "#F2FFB0"],
    [0.45, "#A6E34E"],
    [0.8, "#57B944"],
    [1, "#2F9440"],
  ],
  side: "#1F6A3A",
  rim: "#2C7A3C",
};

/** Two words on a dark ground between leaves; a keyhole shines in the first O. */
export function logo(first, second, { hole, ground = 1 } = {}) {
  const upper = word(first.text, first),
    lower = word(second.text, second),
    both = (paint, more, dy) => at(dy, layer(upper, paint, more)) + at(130 + dy, layer(lower, paint, more));
  // The order matters, as later parts cover earlier ones: faint shadow, leaves, ink, lower word,
  // upper word, keyhole, sparkles. The ink reaches 17 + 5 = 22 below the letters and so shows
  // beyond their sides, which reach 9 + 3.5 = 12.5. The plate fills the space between the words;
  // `ground` scales only its width, so 0.86 brings its edge from 262 to about 225.
  return (
    `<g opacity=".22">${both("#12303A", 22, 14)}</g>` +
    [-1, 1]
      .map(
        side =>
          `<g transform="scale(${side} 1)">${leaf(226, 100, 62, 1.6, "#5DB83F")}${leaf(222, 114, 104, 1.35, "#8CC63A")}${leaf(232, 88, 26, 1.15, "#8CC63A")}${leaf(214, 120, 140, 1, "#5DB83F")}</g>`,
      )
      .join("") +
    both(ink, 17, 5) +
    path("M-250 -100C-120 -146 120 -146 250 -90L262 -6L200 20L192 104H-192L-200 20L-262 -6Z", ink, 0, `transform="scale(${ground} 1)"`) +
    at(130, lettering(lower, "lower", { ...green, height: 106 })) +
    lettering(upper, "upper", { ...gold, height: 140 }) +
    (hole ? `<g transform="translate(${hole[0]} ${hole[1]})">${path("M0 -16A8.5 8.5 0 0 1 4.5 0L8 15H-8L-4.5 0A8.5 8.5 0 0 1 0 -16Z", "#FFE58A")}</g>` : "") +
    shine(-300, -104, 0.62) +
    shine(86, -158, 0.5) +
    shine(288, -18, 0.4) +
    shine(-166, 40, 0.36)
  );
}

/**
 * `hole` is a fixed place and does not follow the letters. The middle of the O comes out near
 * -146, -75, close to the -144, -71 given here, so a change to the widths, gap, bulge or drop of
 * the first word calls for a new `hole`.
 */
export const logos = {
  logo: logo(
    { text: "TOVRIN", wide: 1.08, high: 1.36, bulge: 0.2, drop: 14, gap: 8 },
    { text: "WILDS", wide: 0.96, high: 1.06, bulge: 0.04, drop: -10, gap: 9 },
    { hole: [-144, -71] },
  ),
  "logo-ko": logo(
    { text: "토브린", wide: 1.5, high: 1.36, bulge: 0.16, drop: 12, gap: 26, pen: 23 },
    { text: "와일즈", wide: 1.12, high: 1.02, bulge: 0.04, drop: -8, gap: 26, pen: 17 },
  ),
  "logo-ja": logo(
    { text: "トブリン", wide: 1.3, high: 1.34, bulge: 0.16, drop: 12, gap: 20, pen: 27 },
    { text: "ワイルズ", wide: 0.94, high: 0.98, bulge: 0.04, drop: -8, gap: 20, pen: 20 },
  ),
  "logo-th": logo(
    { text: ["โท", "ฟ", "ริ", "น"], wide: 1.16, high: 1.2, bulge: 0.12, drop: 10, gap: 8 },
    { text: ["ไ", "ว", "ล", "ด์", "ส"], wide: 0.92, high: 0.92, bulge: 0.04, drop: -8, gap: 8 },
    { ground: 0.86 },
  ),
};
