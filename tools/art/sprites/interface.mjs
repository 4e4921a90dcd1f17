// Panels, buttons and bars: nine-patches, of which only the middle is stretched. Sizes are canvas pixels.
// Small parts that keep their size are in content/art/interface.svg.
import { blob, box, circle, darker, drawings, ink, lighter, mirrored, mix, path, stroke } from "../shapes.mjs";

/**
 * The default for this module's sprites; a sprite with its own `ppu` keeps that.
 */
const PPU = 2;

/** A rounded plate: `light` is the line at its top edge, `foot` the darker strip at its bottom. */
function plate(name, { size, radius, fill, edge, width, light, foot }) {
  // The side of the face within the edge: 64 with an edge of 4 leaves 56.
  const inner = size - 2 * width;
  // The margins must hold the whole round corner, radius plus edge: 18 + 4 = 22 for the panel. The
  // cap of half the size less 1 leaves at least 2 pixels in the middle to stretch; a plate of 28
  // can't go beyond 13. A line is painted half to each side of its rectangle, hence the inset of
  // half the width, which makes the edge end exactly at the box. With a foot the face is 5
  // shorter, and the plate beneath shows through as the strip. The face's radius is smaller by
  // half the edge, so that its corners follow the inside of the line.
  return {
    name,
    box: [0, 0, size, size],
    patch: Array(4).fill(Math.min(radius + width, size / 2 - 1)),
    svg:
      `<rect x="${width / 2}" y="${width / 2}" width="${size - width}" height="${size - width}" rx="${radius}" fill="${foot ?? fill}" stroke="${edge}" stroke-width="${width}"/>` +
      `<rect x="${width}" y="${width}" width="${inner}" height="${inner - (foot ? 5 : 0)}" rx="${radius - width / 2}" fill="${fill}"/>` +
      (light ? stroke(`M${width + radius * 0.5} ${width + 3.5}H${size - width - radius * 0.5}`, light, 3.5) : ""),
  };
}

/**
 * Size, radius and edge are fixed here, so every button and tab made with it has the same margins
 * of 20 and they can stand in for each other without a change of layout. Mind the order of the
 * colours: light comes before foot.
 */
const button = (name, fill, edge, light, foot) => plate(name, { size: 56, radius: 16, width: 4, fill, edge, light, foot });

/** Colours of rarity, from common to the rarest. */
const rarities = { grey: "#B9B3A8", green: "#6CC24A", blue: "#4A9BF0", purple: "#A95FE8", gold: "#FFB52E", red: "#F0524A" };
/**
 * The keys are the same six as in `rarities`, so each `slot-` has its `tag-`; a new rarity needs a
 * row in both.
 */
const tags = { grey: "#9A9388", green: "#57A83A", blue: "#3C8BE0", purple: "#A05AE0", gold: "#F09A1E", red: "#F0433A" };
/**
 * Each key becomes a sprite name with `pin-` before it.
 */
const pins = { green: "#5CC95A", yellow: "#FFC94D", blue: "#4FA8F0", grey: "#A79FB0", red: "#F2604F" };

/**
 * The tip lies at the origin, just 2 above it, so a pin points at the place where it is put; the
 * box goes 6 below for the line's width. The head is a circle of 30 around 0 -50, and the pale
 * disc of 21 sits on the same middle. It is painted last, over the shadow on the right side.
 */
const pin = (name, colour) => ({
  name,
  box: [-38, -86, 76, 92],
  svg:
    path("M0 -2C-8 -18 -30 -28 -30 -50A30 30 0 0 1 30 -50C30 -28 8 -18 0 -2Z", colour, 5) +
    path("M0 -5C7 -18 27 -28 27.5 -50A27.5 27.5 0 0 0 12 -75C26 -50 20 -24 0 -5Z", mix(colour, "#3a1440", 0.3)) +
    circle(0, -50, 21, "#FFF6E0", 3),
});

/**
 * Built once, when the module loads, so `button`, `rarities` and `tags` have to stand above it.
 * Where two lines lie on the same rectangle, the wide ink one comes first and shows on both sides
 * of the narrow one: 10 under 5 leaves 2.5 of ink on each side of `slot-chosen`. Ornaments must
 * stay within the corner margins, or they are stretched along with the middle: the diamonds of the
 * frames end at about 11, well inside 18.
 */
const plates = [
  plate("panel", { size: 64, radius: 18, width: 4, fill: "#F6E3BE", edge: "#8A5A34", light: "#FFF7E2", foot: "#DDBF8C" }),
  plate("header", { size: 56, radius: 16, width: 4, fill: "#A86A3A", edge: "#5B3B26", light: "#CB8C55", foot: "#84502A" }),
  plate("inset", { size: 48, radius: 12, width: 2.5, fill: "#EACF9F", edge: "#C79A64" }),
  plate("card", { size: 48, radius: 12, width: 2.5, fill: "#FFF4DA", edge: "#C79A64", foot: "#E8CD9B" }),
  plate("card-hot", { size: 48, radius: 12, width: 3, fill: "#FFF0B4", edge: "#D98F24", foot: "#F7CB62" }),
  plate("card-done", { size: 48, radius: 12, width: 2.5, fill: "#DCC39A", edge: "#B08A5C" }),
  // Only its corners: a place that waits for something.
  {
    name: "card-empty",
    box: [0, 0, 48, 48],
    patch: [20, 20, 20, 20],
    svg: stroke("M3 18V15A12 12 0 0 1 15 3H18M30 3H33A12 12 0 0 1 45 15V18M45 30V33A12 12 0 0 1 33 45H30M18 45H15A12 12 0 0 1 3 33V30", "#B98E5C", 3),
  },
  plate("cell-empty", { size: 48, radius: 14, width: 2.5, fill: "#E0C592", edge: "#CFA873" }),
  plate("chip", { size: 40, radius: 16, width: 3, fill: "#5B3B26", edge: ink }),
  plate("dark", { size: 48, radius: 14, width: 2, fill: ink, edge: "#2A170C" }),
  plate("price", { size: 28, radius: 11, width: 2, fill: "#432B1B", edge: "#2A170C" }),
  plate("toast-good", { size: 56, radius: 16, width: 4, fill: ink, edge: "#D98F24" }),
  plate("toast-bad", { size: 56, radius: 16, width: 4, fill: ink, edge: "#B3262E" }),
  button("button-green", "#5CC95A", "#2C6E33", "#A6EE93", "#3C9E43"),
  button("button-yellow", "#FFC94D", "#8A5A1C", "#FFEBA6", "#E39A2A"),
  button("button-blue", "#4FA8F0", "#235A9A", "#A6DCFF", "#2F7FC8"),
  button("button-red", "#F2604F", "#8A2420", "#FFA797", "#C93A34"),
  button("button-brown", "#B98250", "#5B3B26", "#DDAE7C", "#946038"),
  button("button-grey", "#BDB3A4", "#6E6054", "#DBD3C6", "#988D7E"),
  button("button-white", "#F4F4F4", "#5E5E5E", "#FFFFFF", "#BDBDBD"),
  ...Object.entries(rarities).map(([name, colour]) =>
    plate(`slot-${name}`, {
      size: 64,
      radius: 14,
      width: 4,
      fill: lighter(colour, 0.42),
      edge: mix(colour, "#2a1410", 0.34),
      light: lighter(colour, 0.75),
      foot: lighter(colour, 0.1),
    }),
  ),
  ...Object.entries(tags).map(([name, colour]) =>
    plate(`tag-${name}`, { size: 40, radius: 12, width: 3, fill: colour, edge: ink, light: lighter(colour, 0.4) }),
  ),
  {
    name: "slot-chosen",
    box: [0, 0, 64, 64],
    patch: [20, 20, 20, 20],
    svg: `<rect x="5" y="5" width="54" height="54" rx="15" fill="none" stroke="${ink}" stroke-width="10"/><rect x="5" y="5" width="54" height="54" rx="15" fill="none" stroke="#FFE14D" stroke-width="5"/>`,
  },
  // laid over an item frame
  ...Object.entries({ "frame-silver": ["#C9D4E4", "#FFFFFF"], "frame-gold": ["#FFC93A", "#FFF0A8"] }).map(([name, [metal, light]]) => ({
    name,
    box: [0, 0, 64, 64],
    patch: [18, 18, 18, 18],
    svg:
      `<rect x="5" y="5" width="54" height="54" rx="12" fill="none" stroke="${ink}" stroke-width="9"/><rect x="5" y="5" width="54" height="54" rx="12" fill="none" stroke="${metal}" stroke-width="4.5"/>` +
      [
        [5, 5],
        [59, 5],
        [5, 59],
        [59, 59],
      ]
        .map(([x, y]) => path(`M${x - 5} ${y}L${x} ${y - 5}L${x + 5} ${y}L${x} ${y + 5}Z`, light, 2.5))
        .join(""),
  })),
  plate("bar-back", { size: 24, radius: 7, width: 2, fill: ink, edge: "#2A170C" }),
  plate("bar-back-foe", { size: 24, radius: 7, width: 2.4, fill: ink, edge: "#FFF0D0" }),
  plate("bubble", { size: 64, radius: 20, width: 4, fill: "#FFF8E6", edge: ink }),
  plate("bubble-shout", { size: 64, radius: 20, width: 4, fill: "#FFF0B4", edge: "#A8421A" }),
  plate("checkbox", { size: 40, radius: 10, width: 3.5, fill: "#FFF6E0", edge: "#8A5A34" }),
  button("tab", "#B98250", "#5B3B26", "#CF9A66", "#A06E40"),
  button("tab-active", "#FFC94D", "#8A5A1C", "#FFEBA6", "#F5AE34"),
  plate("tab-socket", { size: 56, radius: 16, width: 4, fill: "#6B4026", edge: "#5B3520" }),
  plate("bottom-bar", { size: 64, radius: 18, width: 4, fill: "#8A5430", edge: "#4A2C1A", light: "#A86A3A" }),
  // white: the game tints them
  {
    name: "bar",
    box: [0, 0, 20, 16],
    patch: [6, 5, 6, 5],
    svg: `<rect width="20" height="16" rx="5" fill="#fff"/><rect y="9" width="20" height="7" rx="4" fill="#000" opacity=".16"/><rect x="3" y="2.5" width="14" height="3" rx="1.5" fill="#fff"/>`,
  },
  // behind an amount that is missing; it stands in texts, so it keeps its place
  { name: "lacking", box: [-12, -12, 24, 24], keep: true, svg: stroke("M-5.5 -5.5L5.5 5.5M5.5 -5.5L-5.5 5.5", "#FF9A8C", 4.4) },
  { name: "white", box: [0, 0, 8, 8], keep: true, svg: `<rect width="8" height="8" fill="#fff"/>` },
];

/** A band of cloth with folded ends, stretched in its middle. */
const ribbon = (name, cloth) => {
  // The left end only, with the dark fold where the cloth turns behind the band. The right end is
  // this same markup, flipped.
  const end = path("M4 22H34V58H4L14 40Z", darker(cloth, 0.28), 4) + path("M20 52L34 58V52Z", darker(cloth, 0.6), 3);
  // Flipping puts the end at -34 to -4, and the shift by 120 brings it to 86 to 116. The band
  // comes after both ends and covers their inner parts. The side margins of 38 reach past the ends
  // and folds, which stop at 34, so only plain band between 38 and 82 is stretched in width. If
  // the ends grow, the margins have to grow too.
  return {
    name,
    box: [0, 0, 120, 64],
    patch: [38, 30, 38, 30],
    svg:
      end +
      `<g transform="translate(120 0)">${mirrored(end)}</g>` +
      path("M18 8H102V52H18Z", cloth, 4) +
      stroke("M24 14H96", lighter(cloth, 0.5), 3.5) +
      stroke("M24 46H96", darker(cloth, 0.2), 3.5),
  };
};
const ribbons = { red: "#E0504A", gold: "#FFB52E", blue: "#4A9BF0", silver: "#B7C0CE", bronze: "#CF8A52", green: "#5CB85A", violet: "#A05AE0" };

/**
 * The first four points are written out again in `sprites` for the light facet, which closes
 * through the middle of the star. Change them in both places.
 */
const starShape = "M0 -19L6 -7L19 -5L9.5 4L12 17.5L0 11L-12 17.5L-9.5 4L-19 -5L-6 -7Z";
/**
 * Fill first, then the colour of the light facet.
 */
const stars = { "star-empty": ["#7A5F4A", "#8E7460"], "star-violet": ["#B46CF0", "#E2C0FF"], "star-red": ["#F2604F", "#FFB4A6"] };

/** The tail of a bubble: its open top lies over the bubble's edge. */
const bubbleTail = { name: "bubble-tail", box: [-16, -4, 32, 22], keep: true, svg: path("M-13 -3H13L0 15Z", "#FFF8E6") + stroke("M-12 2L0 15L12 2", ink, 4) };

/** A rosette for a new level, with room for its number. */
const frill = Array.from({ length: 32 }, (_, i) =>
  [Math.sin((i * Math.PI) / 16), Math.cos((i * Math.PI) / 16)].map(part => (part * (i % 2 ? 84 : 98)).toFixed(1)).join(" "),
);
/**
 * The edge runs through 32 points, by turns 98 and 84 from the middle; their number must be even,
 * or two equal points would meet where the ring closes. The dashes are fitted to their circle: its
 * length is 2 x 3.1416 x 56 = 351.9, and 7 + 7.66 goes into that 24 times, so no broken dash shows
 * at the seam. Another radius needs another gap. The page given here wins over the default in
 * `sprites`.
 */
const rosette = {
  name: "rosette",
  box: [-106, -106, 212, 212],
  page: "late",
  svg:
    path(`M${frill.join("L")}Z`, "#FFB52E", 5) +
    circle(0, 0, 75, "#FFE08A") +
    circle(0, 0, 66, "#3F86D8", 4.5) +
    path("M-62 -6A62 62 0 0 1 62 -6Q0 -30 -62 -6Z", "#62A8F0") +
    `<circle r="56" fill="none" stroke="#FFF3DC" stroke-width="2.5" stroke-dasharray="7 7.660" stroke-linecap="round" opacity=".8"/>`,
};

/**
 * Nothing is awaited here; being `async`, it still hands back a promise, as the other sprite
 * modules do.
 */
export async function sprites() {
  // The defaults are spread before the sprite in the last step, so what a sprite says itself wins:
  // the rosette stays on its page "late", while sprites that name no page go to "interface". The
  // order of the two spreads matters. Drawings from the SVG file pass through the same step as
  // those made here.
  return [
    ...plates,
    bubbleTail,
    rosette,
    ...Object.entries(pins).map(([name, colour]) => pin(`pin-${name}`, colour)),
    ...Object.entries(ribbons).map(([name, cloth]) => ribbon(`ribbon-${name}`, cloth)),
    ...Object.entries(stars).map(([name, [fill, light]]) => ({
      name,
      box: [-24, -24, 48, 48],
      svg: blob(starShape, fill, 4) + path("M0 -19L6 -7L19 -5L9.5 4L0 0Z", light),
    })),
    ...Object.entries({
      "pip-on": ["#FFC93A", "#FFF0A8"],
      "pip-off": ["#6B4A34", "#82604A"],
      "pip-red": ["#F0433A", "#FFA89A"],
      "pip-white": ["#FFFFFF", "#FFFFFF"],
    }).map(([name, [fill, light]]) => ({ name, box: [-12, -12, 24, 24], svg: circle(0, 0, 8, fill, 3.5) + circle(-2.5, -2.5, 2.6, light) })),
    ...[...drawings("interface.svg")].map(([name, drawing]) => ({ name, ...drawing })),
  ].map(sprite => ({ page: "interface", ppu: PPU, ...sprite }));
}
