// For the Principle: the endless coat stand in its hall, Wick with the hatchet, and the wood box.
import { actor, breathing, faint, framed, icon, medal, shine, stamp, standing, ticket } from "../arcade.mjs";
import { at, box, circle, darker, ellipse, lighter, mirrored, path, radial, repeat, rod, stroke, turned } from "../shapes.mjs";

/**
 * Logs, foot and billets share this colour, so that what is chopped matches what falls.
 */
const wood = "#B8763A";

/** 160 high, around its anchor. */
const log = grain =>
  box(-48, -80, 96, 160, wood, 4) +
  box(22, -78, 24, 156, darker(wood, 0.2)) +
  stroke("M-34 -56V60", lighter(wood, 0.4), 6) +
  [
    stroke("M-8 -50q10 40 -2 100M10 -30v50", "#8A5A34", 3),
    ellipse(0, 4, 12, 20, "#9A6030", 3) + ellipse(0, 4, 4, 9, "#6B4226"),
    stroke("M-12 -40v30M4 -10q10 30 0 60", "#8A5A34", 3),
  ][grain] +
  box(-56, -84, 112, 18, "#D9964E", 4, 8);
const drop = (x, y) => at(x, y, 1, path("M0 -9Q9 4 0 7Q-9 4 0 -9Z", "#9FE0FF", 2));
/** Hangs from its anchor. */
const coat = colour =>
  path("M-18 4Q-46 10 -58 78L-40 82L-36 60L-40 104H40L36 60L40 82L58 78Q46 10 18 4Z", colour, 4) +
  path("M-20 2L0 36L20 2Q0 -8 -20 2Z", lighter(colour, 0.35), 3.5) +
  stroke("M0 36V102M-34 58L-30 34M34 58L30 34", darker(colour, 0.35), 3) +
  repeat(3, i => circle(9, 48 + i * 18, 3.5, "#FFD86A", 2)) +
  drop(-26, 118) +
  drop(48, 98);
/**
 * Drawn for the right side only; `stand` mirrors it for the left. Its plate starts at 42, just
 * inside the log's edge at 48, so the two overlap without a gap.
 */
const hook = colour =>
  rod("M48 -14Q100 -6 140 -34Q176 -50 188 -66", "#F2BE4A", 12, 4) +
  circle(190, -68, 13, "#FFD86A", 4) +
  box(42, -36, 14, 46, "#D9A441", 4, 5) +
  at(152, -42, 0.94, coat(colour));
/**
 * Its top is at -52. `stand` sets it 128 down, at 76, so the lowest log, which ends at 80, covers
 * the joint.
 */
const foot = rod("M-30 -20Q-70 -16 -92 16M30 -20Q70 -16 92 16M0 -20V26", darker(wood, 0.1), 22, 4) + box(-60, -52, 120, 36, "#D9964E", 4, 12);
/**
 * Centred on its anchor, because the wood box, the ticket, the stamp and the medal all place it by
 * its middle.
 */
const hatchet = turned(0, 0, 32, rod("M0 -24V28", "#C98A4A", 7), path("M6 -26H-8L-24 -33Q-31 -16 -24 0L-8 -8H6Z", "#DCE6EE", 3.5));

/** The floor begins 250 below its anchor. */
const hall =
  box(-640, -560, 1280, 820, "#4E5A8A") +
  repeat(20, i => box(i * 64 - 640, -560, 26, 820, "#58659A")) +
  ellipse(0, 110, 330, 470, "url(#lamp)") +
  box(-650, 110, 1300, 150, "#7A5440", 4) +
  repeat(12, i => box(i * 108 - 636, 136, 84, 96, "#8A6248", 3, 5)) +
  box(-650, 100, 1300, 18, "#A87654", 4) +
  box(-650, 250, 1300, 330, "#A87040", 4) +
  repeat(15, i => stroke(`M${i * 84 - 588} 252L${i * 130 - 910} 570`, "#7A4A2C", 3)) +
  ellipse(0, 338, 280, 62, "#B8404A", 4) +
  `<ellipse cy="338" rx="256" ry="48" fill="none" stroke="#FFD86A" stroke-width="4"/>`;
/**
 * The glow in `hall` is filled with `url(#lamp)`, so each picture that contains the hall has to
 * bring this gradient along.
 */
const lamp = radial("lamp", [0, "#FFE39A", 0.5], [1, "#FFE39A", 0]);

/**
 * The base of the other standing poses: `struck` spreads it and replaces only what moves.
 */
const armed = { tool: "tool-hatchet", off: "", far: [-40, 0], near: [70, -20] };
const struck = { ...armed, near: [-74, 92], lean: 14, legs: [-20, 16], bob: 3 };
/**
 * Used for `Die` alone. The whole figure is moved down by 24 to sit on the ground.
 */
const sitting = { tool: "", off: "", face: "face-hurt", legs: [-84, -76], near: [30, 0], far: [-30, 0], whole: "translate(0 24)" };
/**
 * `Attack` begins with the blow itself and has no wind-up, so the hit shows in its first frame;
 * the hand then drops further and comes back up. In `Die` a red coat comes down over him, from -40
 * to 16 in two frames.
 */
const wick = actor(
  "Wick",
  {
    Idle: [6, true, breathing(armed)],
    Attack: [20, false, [struck, { ...struck, near: [-44, 112] }, { ...armed, near: [20, 20], lean: 4 }]],
    Die: [8, false, [-40, 16].map(y => ({ ...sitting, over: turned(96, y, 6, at(0, 0, 1.5, coat("#E5584D"))) }))],
  },
  132,
);

const billet = (x, y, tilt) => turned(x, y, tilt, box(-44, -14, 88, 28, wood, 4, 8), ellipse(40, 0, 10, 14, "#F1D29A", 4));
/**
 * Called with the suffix of the picture's name, so "-open" counts as true. Lid and billets are
 * drawn before the front, which hides their lower ends.
 */
const woodBox = isOpen =>
  (isOpen
    ? path("M-84 -14L-74 -94H74L84 -14Z", "#8A5A34", 5) + ellipse(0, -14, 76, 20, "#FFE58A") + billet(-26, -30, -34) + billet(28, -28, 28)
    : path("M-92 -10L-78 -54H78L92 -10Z", "#E0A868", 5) + shine("M-66 -42H10")) +
  box(-88, -12, 176, 90, "#C98A4A", 5, 6) +
  stroke("M-86 18H86M-86 48H86", "#8A5A34", 3) +
  box(-88, -12, 20, 90, "#8A94A8", 4) +
  box(68, -12, 20, 90, "#8A94A8", 4) +
  at(0, 34, 1, hatchet);

export async function sprites() {
  // `more` is spread last, so the hall can have a coarser `ppu` than the pieces of the stand.
  const world = (name, area, svg, more = {}) => ({ name, svg, box: area, ppu: 112, company: "coat stand", ...more });
  /** A stand from its lowest log up; -1 and 1 are hooks to the left and right. */
  const stand = (...sides) =>
    at(0, 128, 1, foot) +
    sides.map((side, i) => at(0, -160 * i, 1, log(i % 3), side > 0 ? hook("#4F8FE0") : side < 0 ? mirrored(hook("#E5584D")) : "")).join("");
  // 316 is half of the stage's 632. At this scale the floor begins at 60 + 250 × 0.56 = 200.
  const room = at(316, 60, 0.56, hall);
  // `stand(0, 1, -1)` has a bare log at the bottom, a hook to the right on the second and one to
  // the left on the third, each 160 × 0.52 = 83.2 higher. Its foot and Wick both stand near 258,
  // well on the floor.
  const lobby = room + at(330, 190, 0.52, stand(0, 1, -1)) + standing("Wick", 220, 258, 0.7, struck) + turned(470, 236, 14, at(0, 0, 0.8, billet(0, 0, 0)));
  // Small pictures for the rules, with the hall behind them; its floor begins at 20 + 250 × 0.3 =
  // 95.
  const rule = (i, svg) => framed("coat stand", `rule-logs-${i}`, 200, 136, at(100, 20, 0.3, hall) + svg, lamp);
  // Used twice, as the sprite of its own and in the third rule.
  const flame =
    path("M0 30Q-44 22 -30 -22Q-22 -6 -14 -12Q-18 -46 6 -72Q8 -38 26 -26Q50 18 0 30Z", "#FF8A30", 4) +
    path("M0 24Q-22 16 -10 -8Q0 -14 2 -32Q28 12 0 24Z", "#FFE58A");
  // The log pictures are 176 high to fit rim and outline, but the logs still stack in steps of
  // 160. In the rules Wick strikes from the side away from the hook, then stands under one, which
  // is crossed out, then strikes a bare stand beside a flame.
  return [
    ...wick.frames,
    ...["a", "b", "c"].map((name, i) => world(`stand-log-${name}`, [-62, -90, 124, 176], log(i))),
    world("stand-hook-red", [34, -88, 186, 178], hook("#E5584D")),
    world("stand-hook-blue", [34, -88, 186, 178], hook("#4F8FE0")),
    world("stand-top", [-66, -86, 132, 96], circle(0, -48, 30, "#F2BE4A", 4) + shine("M-18 -54q4 -12 16 -14") + box(-58, -22, 116, 26, "#D9964E", 4, 12)),
    world("stand-foot", [-114, -60, 228, 108], foot),
    world("stand-flare", [-46, -80, 96, 118], flame),
    world("stand-hall", [-320, -550, 640, 1100], hall, { defs: lamp, ppu: 84, keep: true }),
    ...["", "-open"].map(open => ({
      name: `box-wood${open}`,
      page: "late",
      company: "coat stand",
      ppu: 1.8,
      keep: true,
      box: [-104, -104, 208, 208],
      svg: woodBox(open),
    })),
    framed("coat stand", "stage-coats", 632, 320, lobby, lamp),
    framed("coat stand", "stage-box-wood", 632, 320, at(316, 40, 0.56, hall) + billet(90, 240, 0) + billet(100, 214, -6) + billet(540, 238, 4), lamp),
    rule(0, at(116, 88, 0.27, stand(0, 0, 1)) + standing("Wick", 62, 124, 0.36, struck)),
    rule(1, at(96, 88, 0.27, stand(0, 1, 0)) + standing("Wick", 140, 128, -0.3, armed) + faint(0.95, rod("M170 66l18 18m0 -18l-18 18", "#F0433A", 5, 2))),
    rule(2, at(130, 88, 0.27, stand(0, 0, 0)) + standing("Wick", 74, 126, 0.34, struck) + at(80, 36, 0.44, flame)),
    icon("saw-ticket", ticket("#D9A060", hatchet)),
    icon("wood-stamp", stamp("#9FB0E8", hatchet)),
    icon("game-logs", medal("#8A9AD8", at(-8, -24, 0.42, coat("#E5584D")) + at(14, 6, 0.85, hatchet))),
  ];
}

/**
 * These come from the same `actor` call as the frames in `sprites`, so a pose added there reaches
 * both.
 */
export const clips = async () => wick.clips;
