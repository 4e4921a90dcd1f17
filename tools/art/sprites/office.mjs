// The Office of Good Standing: its hall, its medals, and the statue that it puts up for the player. The sculptor only does teapots.
import { at, box, circle, darker, ellipse, fall, ink, lighter, num, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";

/**
 * Three stops, light first, the plain colour halfway and dark last, give a flat shape its sheen.
 * The id is what a fill then names as url(#id).
 */
const metal = (id, colour) => fall(id, [0, lighter(colour, 0.45)], [0.5, colour], [1, darker(colour, 0.3)]);
/**
 * Gives a piece and its mirror image about x = 0, so the caller draws one side only. A line from x
 * 12 to 28 comes back from -12 to -28. Pass no ids in here, as they would stand twice in the
 * picture.
 */
const both = svg => svg + `<g transform="scale(-1 1)">${svg}</g>`;

/** 632x400: the statue stands at (316, 360). */
function hall() {
  const defs =
    fall("wall", [0, "#2F5E78"], [1, "#4F8FA0"]) +
    fall("floor", [0, "#B67C48"], [1, "#DDA868"]) +
    fall("day", [0, "#8FD4F7"], [1, "#FFF3CF"]) +
    radial("lit", [0, "#FFF0B8", 0.75], [1, "#FFE39A", 0]) +
    fall("velvet", [0, "#8E2438"], [1, "#CF4650"]);
  // The frame is drawn round its own middle, from -27 to 27 and from -34 to 34, so a tilt turns it
  // about its centre.
  const certificate = (x, y, tilt) =>
    turned(
      x,
      y,
      tilt,
      box(-27, -34, 54, 68, "#D9A441", 3, 3),
      box(-20, -27, 40, 54, "#FFF6E2", 1.5),
      stroke("M-12 -16h24M-12 -7h24M-12 2h12", "#B79C74", 3),
      circle(8, 15, 6, "#D8443C"),
    );
  // Only x is shifted, so the heights are the hall's own: the arch springs at y 84 with radius 40
  // and tops out at y 44.
  const window = x =>
    at(
      x,
      0,
      1,
      path("M-40 190V84A40 40 0 0 1 40 84V190Z", "url(#day)", 4),
      rod("M0 46V188M-38 96H38M-38 142H38", "#FFF3DC", 4, 1.5),
      box(-48, 186, 96, 12, "#FFF3DC", 3, 3),
    );
  // The rope below runs from (462, 326) to (550, 326) and is painted before the posts, which cover
  // its ends. Move a post and the rope must move too.
  const post = x => rod(`M${x} 372V322`, "#F2BE4A", 7) + circle(x, 316, 9, "#FFD86A", 3) + ellipse(x, 374, 15, 6, "#D9A441", 3);
  // Painted from back to front. The floor seams spread by 1.4 about x 316: one that starts at x 4
  // ends at -312 * 1.4 + 316 = -120.8, outside the picture.
  const svg =
    box(0, 0, 632, 300, "url(#wall)") +
    repeat(16, i => `<rect x="${i * 40 + 6}" width="20" height="300" fill="#fff" opacity=".05"/>`) +
    window(66) +
    window(566) +
    certificate(160, 92, -4) +
    certificate(158, 174, 2) +
    certificate(472, 96, 3) +
    certificate(474, 178, -3) +
    box(-4, 226, 640, 76, "#8A5A34", 3) +
    box(-4, 222, 640, 12, "#B98250", 3) +
    repeat(8, i => box(i * 79 + 9, 245, 61, 44, "#9E6A3E", 2, 4)) +
    box(-4, 300, 640, 104, "url(#floor)", 3) +
    repeat(13, i => stroke(`M${i * 52 + 4} 302L${num((i * 52 - 312) * 1.4 + 316)} 400`, "#8A5A34", 2, 'opacity=".45"')) +
    path("M214 300V118A102 102 0 0 1 418 118V300Z", "#FFF3DC", 4) +
    path("M228 300V118A88 88 0 0 1 404 118V300Z", "url(#velvet)", 3) +
    repeat(7, i => stroke(`M${250 + i * 22} ${64 - (3 - Math.abs(i - 3)) * 8}V298`, "#6E1830", 3, 'opacity=".3"')) +
    path("M228 301H404L462 404H170Z", "#CF4650", 3) +
    stroke("M238 304L184 402M394 304L448 402", "#FFD86A", 3) +
    ellipse(316, 190, 230, 210, "url(#lit)") +
    rod("M462 326Q506 362 550 326", "#D8443C", 5, 2) +
    post(462) +
    post(550);
  // The clip cuts off what overshoots the edges. The border stands outside the clipped group, and
  // its 3 wide line, set in by 1.5, ends exactly at the rim.
  return {
    defs,
    svg:
      `<clipPath id="edge"><rect width="632" height="400" rx="16"/></clipPath><g clip-path="url(#edge)">${svg}</g>` +
      `<rect x="1.5" y="1.5" width="629" height="397" rx="15" fill="none" stroke="#8A5A34" stroke-width="3"/>`,
  };
}

/** Wood, stone, bronze, silver, gold and gleam: each rank is of finer stuff, and wears more. */
function statue(colour, rank) {
  // The rank counts from 0 here. The bow comes at 1, the wreath at 2, the crown in place of the
  // knob at 3, and the gold leaves at 4.
  const shade = darker(colour, 0.25);
  const leaf = i => turned(0, -150, 34 + i * 17, turned(0, 104, 38, ellipse(0, 0, 17, 8, rank > 3 ? "#FFD86A" : "#7CC25A", 3)));
  // The wreath comes first so that the pot hides its inner parts. The plate carries rank + 1 dots,
  // centred: rank 0 has one at x 0, rank 5 has six from -25 to 25.
  const svg =
    (rank > 1 ? both(repeat(6, leaf)) : "") +
    box(-84, -24, 168, 22, "#D8CBB8", 5, 5) +
    box(-64, -76, 128, 54, "url(#marble)", 5) +
    box(-76, -92, 152, 18, "#FFF6E6", 5, 5) +
    box(-36, -62, 72, 26, "#F2BE4A", 3, 4) +
    repeat(rank + 1, i => circle((i - rank / 2) * 10, -49, 3.2, ink)) +
    rod("M-48 -184C-104 -200 -104 -124 -50 -126", colour, 12, 5) +
    path("M46 -122C88 -124 80 -166 104 -190L84 -196C64 -182 72 -160 48 -162Z", "url(#stuff)", 5) +
    box(-36, -106, 72, 14, shade, 5, 5) +
    path("M-34 -104C-76 -122 -76 -190 -34 -208H34C76 -190 76 -122 34 -104Z", "url(#stuff)", 5) +
    path("M-36 -208C-30 -236 30 -236 36 -208Z", "url(#stuff)", 5) +
    stroke("M-48 -168C-46 -182 -38 -192 -28 -196", "#fff", 6, 'opacity=".6"') +
    both(stroke("M12 -172q8 7 16 0", ink, 4)) +
    both(path("M0 -156C10 -164 20 -152 34 -158C30 -142 10 -142 0 -149Z", shade, 3)) +
    (rank > 0 ? both(path("M0 -120L22 -131V-109Z", "#D8443C", 3)) + circle(0, -120, 5.5, "#F2604F", 3) : "") +
    (rank > 2
      ? path("M-24 -226L-32 -266L-14 -250L0 -274L14 -250L32 -266L24 -226Z", "url(#crown)", 5) + circle(0, -240, 5, "#D8443C", 2.5)
      : circle(0, -238, 10, "url(#stuff)", 5));
  return { defs: metal("stuff", colour) + metal("crown", "#FFC94D") + fall("marble", [0, "#D8CBB8"], [1, "#F6ECDC"]), svg };
}

function medal(colour) {
  // Even points lie at radius 52 and odd ones at 45, which makes 16 teeth. Point 0 is (0, -52),
  // point 1 about (8.8, -44.1). The count must stay even, or two outer points would meet at the
  // seam.
  const teeth = repeat(
    32,
    i => `${i ? "L" : "M"}${num(Math.sin((i * Math.PI) / 16) * (i % 2 ? 45 : 52))} ${num(-Math.cos((i * Math.PI) / 16) * (i % 2 ? 45 : 52))}`,
  );
  return {
    defs: metal("stuff", colour),
    svg:
      both(path("M6 30L22 66L32 53L48 56L34 22Z", "#D8443C", 4)) +
      path(teeth + "Z", "url(#stuff)", 4) +
      circle(0, 0, 35, darker(colour, 0.18), 3) +
      stroke("M-26 -12A29 29 0 0 1 -8 -28", "#fff", 3.5, 'opacity=".55"'),
  };
}

/**
 * A statue's rank is its colour's place in this list, so changing the order also changes who wears
 * what. The page and scale are spread first, and a sprite's own value would win.
 */
export const sprites = () =>
  [
    { name: "stage-office", ...hall(), box: [0, 0, 632, 400] },
    ...["#C08A52", "#A9A6B0", "#D0834A", "#C6D2E2", "#FFC232", "#7FDCF5"].map((colour, rank) => ({
      name: `UI_Fame_Statue_${rank + 1}`,
      ...statue(colour, rank),
      box: [-130, -292, 260, 300],
    })),
    ...Object.entries({ bronze: "#D0834A", silver: "#B8C6DA", gold: "#FFC232" }).map(([name, colour]) => ({
      name: `medal-${name}`,
      ...medal(colour),
      box: [-70, -70, 140, 140],
    })),
  ].map(sprite => ({ page: "late", ppu: 1.5, keep: true, ...sprite }));
