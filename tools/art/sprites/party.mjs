// What steering the party shows, the clouds over its camp, and the picture of its defeat.
import { circle, ellipse, group, ink, path, stroke } from "../shapes.mjs";

const cream = "#FFF6E0";
/**
 * Points outwards to the right at turn 0 and is turned about the ring's centre. It is handed
 * straight to map, whose extra arguments it ignores.
 */
const notch = turn => group(`rotate(${turn})`, path("M70 -9L81 0L70 9Z", cream, 0, 'opacity=".85"'));
/**
 * The same Z is drawn twice, 11 wide in ink and 5 wide on top, which leaves an outline of 3 on
 * each side. The size scales the outline as well.
 */
const snore = (x, y, size) =>
  group(`translate(${x} ${y}) rotate(10) scale(${size})`, stroke("M-10 -10H10L-10 10H10", ink, 11) + stroke("M-10 -10H10L-10 10H10", "#DCDCFF", 5));

/** A pair of boots that stick out from under a patched quilt. */
const rest =
  `<g opacity=".28">${ellipse(0, 104, 190, 30, "#000")}</g>` +
  path("M-178 60C-186 30 -168 16 -140 18L-84 24C-70 44 -72 84 -86 102L-152 102C-176 100 -184 84 -178 60Z", cream, 5) +
  [
    [128, 0],
    [160, 8],
  ]
    .map(([x, turn]) =>
      group(
        `translate(${x} 98) rotate(${turn})`,
        path("M-34 0V-34H-4V-58C-4 -76 26 -76 26 -56V0Z", "#8A5A34", 5) + path("M26 0V-56C26 -62 24 -66 20 -69H34V0Z", "#5B3B26", 5),
      ),
    )
    .join("") +
  path("M-128 104C-140 50 -112 -6 -56 -8C-16 -10 0 22 36 24C76 24 112 30 116 104Z", "#6C8FE0", 5) +
  path("M-128 104C-132 88 -132 74 -129 62C-60 84 40 84 112 72L116 104Z", "#5670C4") +
  group("rotate(-8 -50 36)", path("M-76 16H-28V58H-76Z", "#F2A7B8", 4) + stroke("M-66 10V22M-40 10V22M-66 52V64M-40 52V64", ink, 3)) +
  group("rotate(10 52 60)", path("M32 44H72V78H32Z", "#FFD970", 4) + stroke("M26 60H38M66 60H78", ink, 3)) +
  stroke("M-128 104C-140 50 -112 -6 -56 -8C-16 -10 0 22 36 24C76 24 112 30 116 104Z", ink, 5) +
  snore(-110, -34, 0.9) +
  snore(-66, -72, 1.2) +
  snore(-8, -112, 1.55);

/**
 * The flat ellipse reaches down to y 25, just below the lowest puffs at 24, and gives the cloud a
 * level base. The puffs are opaque here; the sprite fades the whole group at once, so that their
 * overlaps don't show.
 */
const cloud =
  [
    [-44, 8, 16],
    [-20, -4, 24],
    [12, -10, 25],
    [42, 6, 18],
  ]
    .map(([x, y, r]) => circle(x, y, r, "#fff"))
    .join("") + ellipse(0, 12, 58, 13, "#fff");

/**
 * Nothing here waits, yet the result is a promise, so a caller has to await it before using the
 * list.
 */
export async function sprites() {
  // Spread first in each sprite that uses it, so a later key wins: the picture of the defeat
  // replaces the page with its own.
  const screen = { page: "interface", ppu: 1.5, keep: true };
  // Each box must leave room for half the line's width beyond the shape. The timer's ring has
  // radius 90 and a line of 22, so it reaches 101 inside a box of 105. The mark under the leader
  // has radius 70 and a line of 16, so it reaches 78 of 80; its brighter line of 10 lies on top
  // and leaves a dark edge of 3 on both sides. The cloud needs more, as its blur spreads: its
  // puffs end at y -35 and the box starts at -44, three deviations higher.
  return [
    {
      ...screen,
      name: "stick-ring",
      box: [-96, -96, 192, 192],
      svg: `<circle r="90" fill="${ink}" fill-opacity=".28" stroke="${cream}" stroke-opacity=".8" stroke-width="5"/>` + [0, 90, 180, 270].map(notch).join(""),
    },
    { ...screen, name: "stick-knob", box: [-42, -42, 84, 84], svg: circle(0, 0, 37, "#E3BE85", 5) + circle(0, -3, 30, cream) },
    { ...screen, name: "timer-ring", box: [-105, -105, 210, 210], svg: '<circle r="90" fill="none" stroke="#fff" stroke-width="22"/>' },
    { ...screen, name: "defeat-rest", page: "late", box: [-210, -150, 420, 300], svg: rest },
    {
      name: "camp-cloud",
      ppu: 100,
      keep: true,
      box: [-80, -44, 160, 80],
      defs: '<filter id="soft"><feGaussianBlur stdDeviation="3"/></filter>',
      svg: `<g filter="url(#soft)" opacity=".55">${cloud}</g>`,
    },
    // It points to the right; the game turns it.
    { name: "steer-arrow", ppu: 103, box: [-36, -40, 76, 80], svg: path("M-24 -30L30 0L-24 30L-10 0Z", cream, 5, 'opacity=".85"') },
    // Lies under the leader's feet.
    {
      name: "leader-mark",
      ppu: 103,
      box: [-80, -44, 160, 88],
      svg:
        `<ellipse rx="70" ry="34" fill="#FFE27A" fill-opacity=".5" stroke="#5A3A22" stroke-opacity=".8" stroke-width="16"/>` +
        `<ellipse rx="70" ry="34" fill="none" stroke="#FFD23E" stroke-width="10"/>`,
    },
    // Stands on the ground where a story waits.
    {
      name: "story-flag",
      ppu: 103,
      keep: true,
      box: [-20, -190, 130, 206],
      svg:
        ellipse(0, 2, 16, 7, "#00000040") +
        path("M-4 0V-176H5V0Z", "#8A5A34", 4) +
        path("M5 -172C34 -184 58 -158 98 -168C90 -152 88 -140 98 -122C62 -112 36 -138 5 -124Z", "#E2574C", 5) +
        circle(0, -180, 8, "#FFD970", 4),
    },
    // One world unit wide; the game scales it to the party's reach.
    {
      name: "flag-range",
      ppu: 512,
      box: [-33, -17, 66, 34],
      svg: `<ellipse rx="32" ry="16" fill="${cream}" fill-opacity=".12" stroke="${cream}" stroke-opacity=".75" stroke-width=".5"/>`,
    },
  ];
}
