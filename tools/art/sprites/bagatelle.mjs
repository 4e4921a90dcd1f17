// Bagatelle: a tea tray on two books. The walls lie where Prefab/World/Arcade/PinballGround.xml has them; 64 is one unit there.
import { faint, framed, icon, medal, rosette, shine, stamp, ticket } from "../arcade.mjs";
import { at, box, circle, darker, ellipse, ink, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";

const onion =
  path("M0 -30Q6 -22 14 -19A24 24 0 1 1 -14 -19Q-6 -22 0 -30Z", "#F6EDC0", 3.5) +
  stroke("M-4 -18Q-18 2 -6 22M5 -18Q18 2 7 22", "#CDBE78", 2.5) +
  circle(-11, -7, 3.5, "#fff");
/**
 * A half circle of radius 365 about (0, -160) on straight sides, so its top lies at y -525. The
 * closing edge at 560 falls below the tray's lower edge at 546, which makes the bed look open at
 * the bottom.
 */
const bed = "M-365 560V-160A365 365 0 0 1 365 -160V560Z";
const rose = (x, y, size) =>
  at(
    x,
    y,
    size,
    ellipse(-34, 14, 22, 10, "#9FD8A0"),
    ellipse(34, 14, 22, 10, "#9FD8A0"),
    repeat(6, i => turned(0, 0, i * 60, circle(0, -17, 14, "#F9C8D0"))),
    circle(0, 0, 11, "#FFE58A"),
  );
/**
 * At 940 a book is wider than the tray's 848, so its ends run out past both edges.
 */
const book = (y, colour, tilt) => turned(0, y, tilt, box(-470, -40, 940, 80, colour, 4, 10), stroke("M-404 -38V38M404 -38V38", "#FFD86A", 6));
/**
 * Painted from the bottom up. The rim is the bed's outline stroked 52 wide in ink and 42 wide in
 * wood, which leaves 5 of ink on each side; the felt then covers its inner half. The books have to
 * come before the bed, or they would lie across the playing field.
 */
const tray =
  box(-424, -546, 848, 1092, "#F1DDB8") +
  faint(
    0.3,
    repeat(9, i => box(i * 96 - 424, -546, 48, 1092, "#E5584D")),
    repeat(12, i => box(-424, i * 96 - 546, 848, 48, "#E5584D")),
  ) +
  book(-318, "#3F6FA8", -1.5) +
  book(-392, "#8E3A50", 1) +
  stroke(bed, ink, 52) +
  stroke(bed, "#C98A4A", 42) +
  stroke("M-378 540V-160A378 378 0 0 1 -60 -533", "#EBB878", 5) +
  path(bed, "url(#felt)", 4) +
  faint(0.2, rose(-35, -40, 2.4), rose(-210, -290, 1), rose(150, -290, 1), rose(-35, 250, 1.1)) +
  box(298, -160, 65, 720, "#1E4A50", 0) +
  faint(
    0.35,
    repeat(3, i => stroke(`M316 ${i * 70 - 40}l14 -16l14 16`, "#FFF3DC", 6)),
  ) +
  rod("M294 560V-160", "#E0A868", 9) +
  [-221, -77, 6, 150].map(x => rod(`M${x} 560V352`, "#E0A868", 9)).join("") +
  box(298, 237, 65, 14, "#F2BE4A", 3, 4) +
  circle(-312, -319, 31, "#D9A468", 4) +
  circle(-312, -319, 18, "#C08A50", 2) +
  repeat(5, i => turned(-312, -319, i * 72, circle(0, -10, 2.5, "#8A5A34")));
/**
 * Thirteen bulbs stand 14 degrees apart, from -84 to 84, about the bed's own centre. At 377 they
 * are 12 outside its edge, on the wooden rim. The arrows repeat the path of the faint ones in the
 * tray, so both must change together.
 */
const lights =
  repeat(13, i => turned(0, -160, i * 14 - 84, circle(0, -377, 16, "url(#bulb)"), circle(0, -377, 7, "#FFF3B0", 2.5))) +
  repeat(3, i => stroke(`M316 ${i * 70 - 40}l14 -16l14 16`, "#FFE04A", 7));
const stool =
  circle(0, 0, 59, "#FBE3C0", 4) +
  path("M-60 8A60 60 0 1 1 60 8Q0 26 -60 8Z", "#E5484D", 4) +
  ellipse(-36, -22, 10, 12, "#FFF3DC") +
  ellipse(38, -16, 9, 11, "#FFF3DC") +
  ellipse(8, -48, 12, 6, "#FFF3DC") +
  circle(-16, 32, 4.5, ink) +
  circle(16, 32, 4.5, ink) +
  stroke("M-25 23l14 4M25 23l-14 4M-7 46q7 -6 14 0", ink, 3);
/**
 * Widths are fractions of half while heights are fixed, so a narrow sock is as long as a wide one.
 * Stitches stand 12 apart: half 60 gives ten, from -54 to 54; half 33 gives six, from -27 to 33,
 * still on the cuff that ends at 36.
 */
const sock = (colour, half) =>
  path(
    `M${-half} 14H${half}L${half * 0.8} 92Q${half * 0.8} 150 ${-half * 0.3} 152Q${-half * 1.05} 150 ${-half * 0.95} 122Q${-half * 0.9} 104 ${-half * 0.78} 96Z`,
    colour,
    4,
  ) +
  stroke(`M${-half * 0.72} 106H${half * 0.66}M${-half * 0.8} 126H${half * 0.5}`, darker(colour, 0.25), 7) +
  box(-half - 3, 4, half * 2 + 6, 26, "#FFF3DC", 4, 8) +
  repeat(Math.round(half / 6), i => stroke(`M${-half + 6 + i * 12} 11v12`, "#D9C49C", 2.5));

export async function sprites() {
  // Spreading more last lets a sprite's own ppu replace the 80.
  const world = (name, area, svg, more = {}) => ({ name, svg, box: area, ppu: 80, company: "bagatelle", ...more });
  // The box starts at y 0 and is centred on x, 60 wide being -30 to 30, so widgets are drawn
  // downwards from the origin.
  const widget = (name, width, height, svg) => ({ name, svg, box: [-width / 2, 0, width, height], page: "late", company: "bagatelle", ppu: 2, keep: true });
  // The tray and the stage fill with the felt, the lights with the bulb; a sprite that uses either
  // must be given these defs, or its url finds nothing.
  const defs = radial("felt", [0, "#3E9488"], [1, "#27646A"]) + radial("bulb", [0, "#FFE58A"], [1, "#FFE58A", 0]);
  return [
    world("bagatelle-tray", [-424, -546, 848, 1092], tray, { defs, keep: true, ppu: 72 }),
    world("bagatelle-lights", [-410, -570, 820, 690], lights, { defs, ppu: 60 }),
    world("bagatelle-onion", [-32, -36, 64, 68], onion, { ppu: 110 }),
    world("bagatelle-stool", [-66, -68, 132, 134], stool),
    world("bagatelle-pip", [-12, -12, 24, 24], circle(0, 0, 8.5, "#fff")),
    world("bagatelle-asleep", [-24, -24, 48, 48], rod("M-12 -12H12L-12 12H12", "#FFF3DC", 5)),
    world(
      "bagatelle-thimble",
      [-20, -22, 40, 42],
      path("M-13 10L-11 -8Q0 -22 11 -8L13 10Z", "#DCE6EE", 3) + box(-15, 7, 30, 7, "#B4C2D0", 3, 3) + repeat(3, i => circle(i * 6 - 6, -2, 1.4, "#7A8898")),
    ),
    world(
      "bagatelle-cushion",
      [-30, -56, 60, 112],
      path("M-22 -50Q24 -40 24 0T-22 50Z", "#F08AB0", 4) + stroke("M-20 -26L8 -14M-20 0H16M-20 26L8 14", "#C9608E", 3),
    ),
    world("bagatelle-gate", [-44, -44, 88, 88], rod("M-30 30L30 -30", "#F2BE4A", 8) + circle(30, -30, 7, "#D8443C", 3)),
    ...["#8FCB6A", "#4F8FE0", "#FFC23A", "#A878E8", "#F08A5A"].map((colour, i) =>
      world(`bagatelle-sock-${i}`, [-70, -4, 140, 164], sock(colour, i === 2 ? 33 : 60)),
    ),
    widget(
      "bagatelle-tap-handle",
      60,
      150,
      rod("M0 142V96", "#F2BE4A", 10) +
        path("M-10 100L-21 26Q0 -8 21 26L10 100Z", "#7A3A2C", 3.5) +
        shine("M-10 30L-5 80") +
        circle(0, 40, 10, "#FFF3DC", 2.5) +
        box(-14, 96, 28, 10, "#FFD86A", 3, 4),
    ),
    widget(
      "bagatelle-tap",
      96,
      110,
      rod("M0 36H-26Q-38 36 -38 58", "#F2BE4A", 12) +
        box(-15, 22, 30, 72, "#F2BE4A", 3.5, 6) +
        circle(0, 24, 20, "#FFD86A", 3.5) +
        shine("M-11 20q2 -8 9 -9") +
        box(-30, 90, 60, 16, "#D9A441", 3.5, 6),
    ),
    framed("bagatelle", "stage-bagatelle", 632, 320, at(316, 400, 0.76, tray, at(-35, -192, 1, stool), at(120, -330, 1.3, onion)), defs),
    icon("onion-ticket", ticket("#8FCB6A", onion)),
    icon("onion-stamp", stamp("#3E9488", onion)),
    icon("onion-ribbon", rosette("#5CB860", onion)),
    icon("game-bagatelle", medal("#3E9488", at(0, 2, 1.05, onion))),
  ];
}
