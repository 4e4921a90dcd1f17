// Light, hits and spells. Drawings that stand still are in content/art/effects.svg; the others are clips, named after
// the effects that the game asks for. A clip's middle is the middle of a body, or the ground below one that says so.
import { bits, burst, during, easeIn, easeOut, faded, flash, groundRing, placed, pop, ring, rising, scattered, swell } from "../animation.mjs";
import { at, box, circle, darker, drawings, ellipse, group, ink, lighter, num, path, repeat, rod, stroke, turned } from "../shapes.mjs";
import {
  blue,
  bolt,
  clipBook,
  column,
  columnFill,
  cream,
  dark,
  green,
  ground,
  loop,
  magicCircle,
  orange,
  orbit,
  pink,
  puffs,
  sweep,
  sweepAll,
  violet,
} from "../spells.mjs";

/**
 * The drawings of effects.svg that sprites() hands on at 64 with keep set; a name that isn't here
 * goes out at 103 with keep off. The names must match those in the drawing, because one that is
 * never met changes nothing and gives no error.
 */
const soft = new Set(["shadow", "glow", "rays", "vignette"]);

/**
 * clip is called below for what it leaves in this book, and its result is dropped. The calls run
 * while the module loads, so the book is full before sprites() asks it for frames() and clips()
 * asks it for the list. A clip added later, from inside a function, could miss both.
 */
const { clip, clips: listed, frames } = clipBook();

// ---- blows: small and brief, so that they show who is hit and don't hide him
const hit = (name, draw) => clip(name, 5, t => group("scale(.5)", draw(t)), { fps: 20, area: [-90, -90, 180, 180], ppu: 90 });
// The sizes given to draw are twice what is seen, as hit halves the whole drawing: 66 here ends up
// as 33, well inside an area that reaches 90 to each side. Five frames at 20 a second last a
// quarter of a second.
hit("Fx_Hit", t => pop(t, 52, orange) + burst(t, 1, 6, 66, () => bits.spark("#FFF0A0"), { fall: 0 }));
hit("Fx_Hit_Critical", t => ring(t, 92, "#FFD23E", 10) + pop(t, 78, ["#D8302A", "#FFB52E", "#FFFFFF"], 11) + burst(t, 2, 9, 98, () => bits.star()));
hit("Fx_Hit_Flame", t => pop(t, 50, orange) + burst(t, 3, 7, 62, bits.flame, { fall: -26 }));
hit("Fx_Hit_Stars", t => pop(t, 50, cream) + burst(t, 4, 6, 68, () => bits.star(), { fall: 34 }));
// i % 3 deals the colours round in turn: pieces 0 and 3 are red, 1 and 4 orange, 2 and 5 pink.
hit("Fx_Hit_Thread", t => pop(t, 46, pink) + burst(t, 5, 6, 66, i => bits.thread(["#E0504A", "#F0A040", "#C9437A"][i % 3]), { fall: 46 }));
hit("Fx_Hit_Splash", t => pop(t, 46, green) + burst(t, 6, 7, 62, () => bits.bubble(), { fall: 40 }));
hit("Fx_Hit_Ink", t => pop(t, 46, dark) + burst(t, 7, 7, 62, () => bits.blot(), { fall: 50 }));
hit("Fx_Hit_Frost", t => pop(t, 48, blue) + burst(t, 8, 7, 64, bits.ice, { fall: 40 }));
clip("Fx_Slash", 6, t => sweep(t, 72, ["#FF9A2E", "#FFE08A"]));
clip("Fx_Slash_Blue", 6, t => sweep(t, 72, ["#3C9BE0", "#BDEBFF"]));

// ---- coming and going
clip(
  "Fx_Heal",
  12,
  t =>
    faded(swell(t, 0.2, 0.5) * 0.5, ellipse(0, 68, 48, 22, "#B8F59A")) +
    rising(t, 9, 7, 42, 130, () => bits.cross(), { base: 62, grow: 1.2 }) +
    rising(t, 10, 5, 46, 110, () => bits.spark("#EFFFD8"), { base: 62, grow: 0.9 }),
);
clip(
  "Fx_Puff",
  12,
  t => flash(t, 40, "#FFFFFF") + puffs(t, 11, 11, 62, "#FFFFFF", "#D8D2E0") + burst(t, 12, 3, 64, bits.luggage, { fall: 76, flat: 0.5, grow: 1.25 }),
);
clip("Fx_Puff_Soot", 12, t => pop(t, 60, orange) + puffs(t, 13, 12, 84, "#7A6A70", "#4A3E48") + burst(t, 14, 6, 84, bits.flame));
clip("Fx_Puff_Ice", 12, t => pop(t, 60, blue) + puffs(t, 15, 10, 78, "#FFFFFF", "#BFE4F5") + burst(t, 16, 8, 92, bits.ice, { fall: 50 }));
// The area lies off centre, from -60 down to 30, because the dust keeps low. A puff made larger or
// thrown further needs a larger area with it.
clip("Fx_Dust", 8, t => puffs(t, 17, 7, 44, "#F0E2C4", "#CDB68C", 0.3), { area: [-80, -60, 160, 90] });
clip("Fx_Coins", 14, t => burst(t, 18, 9, 74, bits.coin, { fall: 92, flat: 0.7 }) + burst(t, 19, 6, 70, () => bits.spark("#FFF0A0"), { fall: 0 }));
clip(
  "Fx_Gather",
  8,
  t =>
    burst(t, 20, 8, 60, i => path("M-8 -4L8 -6L9 4L-7 6Z", ["#D9A15C", "#B8763A", "#8CC63A"][i % 3], 2.5), { fall: 60 }) +
    puffs(t, 21, 4, 34, "#F0E2C4", "#CDB68C"),
);
clip(
  "Fx_Gather_Stone",
  8,
  t => pop(t, 34, cream) + burst(t, 22, 8, 62, i => path("M-7 -5L4 -8L9 2L0 8L-8 4Z", ["#C6C8D4", "#A9A6BC", "#E0E2EA"][i % 3], 2.5), { fall: 66 }),
);
// the tools of an event throw paper: a second long, as the game shows it
clip(
  "Fx_Gather_Party",
  12,
  t => burst(t, 17, 9, 84, i => (i % 3 ? path("M-8 -4L7 -6L8 4L-7 6Z", ["", "#F0609A", "#4FC48A"][i % 3], 2.2) : bits.star()), { fall: 70, grow: 1.4 }),
  { fps: 12 },
);
// The same bare hex, without its #, goes to column and to columnFill in the defs; change the two
// together, or the column loses the fill made for it. The second ring starts at a fifth of the
// time and so follows the first one outwards. The arrow climbs from -150 to -180, quickly at
// first, while swell brings it in and takes it out.
clip(
  "Fx_LevelUp",
  16,
  t =>
    column(t, "FFD23E") +
    groundRing(t, 100, "#FFE58A", 9) +
    groundRing(during(t, 0.2, 1), 100, "#FFFFFF", 6) +
    rising(t, 23, 8, 56, 190, i => (i % 2 ? bits.star() : bits.spark("#FFF6C8"))) +
    faded(swell(t, 0.3, 0.7), placed(0, -150 - 30 * easeOut(t), 1.3, 0, path("M0 -17L16 1H7V15H-7V1H-16Z", "#6FE05A", 4))),
  { ...ground, defs: columnFill("FFD23E") },
);
clip(
  "Fx_Build",
  14,
  t =>
    puffs(t, 24, 14, 110, "#FFF6E2", "#DCC8A4", 0.5) +
    burst(t, 25, 6, 110, i => (i % 2 ? bits.star() : path("M-12 -3H12V3H-12Z", "#E3B06C", 2.5)), { fall: 60, flat: 0.7 }),
  ground,
);
/**
 * 24 long and 6 high, with 0,0 in its middle, so that it tumbles about its own centre when a burst
 * turns it.
 */
const plank = () => path("M-12 -3H12V3H-12Z", "#E3B06C", 2.5);
/**
 * The end of the handle is at 0,0, and that is the point knock turns it about. Upright, the head
 * lies between -72 and -48. At -75 degrees its middle comes down to about -58,-16, which is why
 * knock lets the chips fly from -62,0. A longer handle needs that point moved as well.
 */
const hammer = rod("M0 0V-52", "#C98A4B", 7) + box(-20, -72, 40, 24, "#9AA5B4", 3.5, 5) + stroke("M-13 -66H9", "#E4ECF4", 3.5);
/** One blow: raised slowly, down fast, and chips fly. */
const knock = (t, x, y, side, seed) =>
  group(
    `translate(${x} ${y}) scale(${side} 1)`,
    placed(0, 0, 1, t < 0.6 ? -75 + 90 * easeOut(t / 0.6) : 15 - 90 * easeIn(during(t, 0.6, 0.85)), hammer),
    t < 0.55
      ? at(
          -62,
          0,
          1,
          burst(t / 0.55, seed, 5, 48, i => (i % 2 ? bits.spark("#FFF0A0") : plank()), { fall: 24, grow: 0.8 }),
        )
      : "",
  );
// The two hammers run half a loop apart, and side -1 mirrors the left one. In knock the handle
// goes from -75 degrees to 15 by 0.6, is back at -75 by 0.85 and rests there, just where the next
// round begins, so nothing jumps. The chips belong to the blow that has landed at the end of the
// round before: they fly from 0 to 0.55. Played once, the clip would open with chips from a blow
// nobody saw.
clip(
  "BuildingEffect",
  10,
  t =>
    rising(t, 26, 7, 120, 60, () => bits.puff("#FFF6E2", "#DCC8A4"), { loop: true, base: 40, grow: 1.7 }) +
    knock(t, 140, -70, 1, 27) +
    knock((t + 0.5) % 1, -135, -100, -1, 28),
  { loop: true, fps: 22, area: [-230, -200, 460, 290], ppu: 70 },
);
// The puffs are drawn 1.7 times larger and get the first 0.8 of the time stretched to their whole
// run, so the dust has settled before the last pieces are down. i % 4 deals the four kinds in
// turn: 0, 4 and 8 are plain stars, 2, 6 and 10 planks.
clip(
  "BuildCompleteEffect",
  20,
  t =>
    groundRing(t, 260, "#FFE58A", 14) +
    at(0, 10, 1.7, puffs(during(t, 0, 0.8), 29, 18, 125, "#FFF6E2", "#DCC8A4", 0.45)) +
    at(
      0,
      -110,
      1,
      burst(t, 30, 16, 230, i => [bits.star(), bits.spark("#FFF6C8"), plank(), bits.star("#FF8A6B")][i % 4], { fall: 110, flat: 0.8, grow: 1.5 }),
    ),
  { fps: 20, area: [-320, -340, 640, 520], ppu: 56 },
);
// Number 0 of the rising sparks is white and the next one yellow. The two motes climb at different
// speeds, one from 0 to -70 and the other from 14 to -36, so that they don't move as a pair. The
// 0.1 added to their opacity keeps them faintly in sight even where swell gives nothing.
clip(
  "Fog_Clear",
  18,
  t =>
    rising(t, 34, 2, 60, 130, i => bits.spark(i ? "#FFE58A" : "#FFFFFF"), { grow: 1.2 }) +
    faded(0.1 + 0.8 * swell(t), circle(-24, -t * 70, 3.5, "#FFF6E2"), circle(30, 14 - t * 50, 2.5, "#FFF6E2")),
  { fps: 12, area: [-110, -180, 220, 240], ppu: 56 },
);
// The cloth flaps because the points of its outline move against each other with t: the left
// corner goes from 20 to -10 while the right one goes from -30 to 10. The whole sheet also drifts
// 70 to the right and 150 up, grows to 1.4 and turns by 26 degrees, so the area reaches much
// further up and to the right than its first place needs. It stays solid until half time and then
// fades. The folds must move with the outline, or they slide off it.
clip(
  "Fx_Sheet",
  14,
  t =>
    faded(
      1 - easeIn(during(t, 0.5, 1)),
      placed(
        easeIn(t) * 70,
        -easeOut(t) * 150,
        1 + t * 0.4,
        t * 26,
        path(
          `M-90 ${num(20 - 30 * t)}C-60 ${num(-40 - 30 * t)} -20 ${num(10 + 40 * t)} 10 ${num(-20 - 40 * t)}C40 ${num(-50 + 30 * t)} 70 -10 96 ${num(-30 + 40 * t)}L80 ${num(40 - 20 * t)}C50 20 30 ${num(60 - 30 * t)} 0 30C-30 10 -50 ${num(60 - 20 * t)} -80 46Z`,
          "#FFF6E2",
          4,
        ) + stroke(`M-50 ${num(-8 - 10 * t)}L-44 36M10 ${num(-10 - 30 * t)}L6 26M52 -14L46 22`, "#DCC8A4", 4),
      ),
    ) + puffs(t, 26, 7, 80, "#FFFBF0", "#E6D5B4", 0.4),
  { area: [-170, -300, 380, 370] },
);

// ---- what lies on a unit
clip(
  "Fx_DeBuff_Stun_01",
  10,
  t => `<ellipse cy="-82" rx="38" ry="12" fill="none" stroke="#FFF0A0" stroke-width="3" opacity=".7"/>` + orbit(t, 3, 38, 12, -82, () => bits.star(), 1.35),
  loop,
);
// A looping clip has to end where it begins. Each thread therefore runs on a clock of its own that
// wraps round, and it has no size at the moment when it jumps back to the top.
clip(
  "Fx_DeBuff_Bleeding_01",
  10,
  t =>
    scattered(31, 4, ({ delay, side, size }, i) => {
      // One start for each of the four threads, spread over the loop so that they don't drip
      // together. The table must be as long as the count given to scattered: a fifth thread would
      // read undefined, and its clock and place would become NaN.
      const own = (t + [0, 0.5, 0.25, 0.75][i]) % 1;
      // The threads hang 26 apart, at -39, -13, 13 and 39 before side shifts them, and fall from
      // -10 to 54. The square root makes them swell fast and stay large: at own 0.1 the sine is
      // 0.31 but the size already 0.56 of its full value. own stays below 1, so the sine is never
      // negative and the root is a number.
      return placed(
        (i - 1.5) * 26 + side * 4,
        -10 + own * 64,
        size * 1.5 * Math.sin(own * Math.PI) ** 0.5,
        side * 40 + own * 50,
        bits.thread(["#E0504A", "#C9437A"][i % 2]),
      );
    }),
  loop,
);
// Looping is asked for twice: inside the braces for the bubbles, which then have to rise without a
// gap, and in the last argument for the clip itself. One without the other gives a visible jump or
// a clip that stops.
clip("Fx_DeBuff_Posion_01", 12, t => rising(t, 32, 6, 40, 140, i => bits.bubble(["#8FD04A", "#B8E86A"][i % 2]), { loop: true, base: 40, grow: 1.35 }), loop);
clip("Fx_DeBuff_Fire_01", 10, t => rising(t, 33, 7, 42, 120, bits.flame, { loop: true, base: 58, grow: 1.8 }), loop);
// Eyes and face are one drawing, so they travel together when orbit moves it round an ellipse 36
// by 13 above the head, at -78. The last two digits of #8E56D8A0 are its opacity.
clip(
  "Fx_DeBuff_Curse_01",
  12,
  t =>
    orbit(
      t,
      3,
      36,
      13,
      -78,
      () =>
        path("M0 9C-8 9 -11 3 -9 -3L-10 -11L-4 -7H4L10 -11L9 -3C11 3 8 9 0 9Z", "#6A4AA8", 2.5) +
        circle(-3.5, -1, 1.8, "#FFE36A") +
        circle(3.5, -1, 1.8, "#FFE36A"),
      1.45,
    ) + rising(t, 34, 4, 26, 50, () => circle(0, 0, 5, "#8E56D8A0"), { loop: true, base: 56 }),
  loop,
);
// Six flakes fall past the body from -70 to 50, each on its own clock as the bleeding threads are.
// They are strung 16 apart from -40 to 40, and the sine sways them by up to 5, with i added so
// that neighbours don't sway alike.
clip(
  "Fx_DeBuff_Frostbite_01",
  12,
  t =>
    scattered(35, 6, ({ side, size, far }, i) => {
      // The order 0, 0.5, 0.17 and so on puts neighbours far apart in time, so that the flakes
      // don't fall as a slanting row. It needs one entry for each of the six flakes.
      const own = (t + [0, 0.5, 0.17, 0.83, 0.33, 0.67][i]) % 1;
      return placed(
        (i - 2.5) * 16 + Math.sin(own * 6 + i) * 5,
        -70 + own * 120,
        size * 0.95 * Math.sin(own * Math.PI) ** 0.5,
        own * 120,
        stroke("M0 -9V9M-8 -4.500L8 4.500M-8 4.500L8 -4.500", "#3C8BC0", 5.5) + stroke("M0 -9V9M-8 -4.500L8 4.500M-8 4.500L8 -4.500", "#E8FAFF", 2.6),
      );
    }),
  loop,
);
/**
 * Shared by the two frozen clips, so that the block which breaks is the one that stood there.
 * After the scaling it spans about 62 to each side and from -90 to 74, enough to enclose a body.
 * Its colours carry an opacity in their last two digits, so that whoever is inside shows through.
 */
const iceBlock = group(
  "scale(1.35 1.55) translate(0 4)",
  path("M-40 -46L-20 -62L22 -60L42 -40L46 20L28 42L-26 44L-46 22Z", "#8FDCF8B0", 4) +
    path("M-40 -46L-20 -62L22 -60L8 -38L-28 -34Z", "#FFFFFFB0") +
    path("M8 -38L22 -60L42 -40L46 20L28 42L16 20Z", "#4FA8E080") +
    stroke("M-30 -18L-34 14M-20 -22L-21 -8", "#FFFFFF", 6),
);
// The squared sine and cosine keep the sparks between half and full size and let one shine while
// the other dims. They beat twice in a loop and are back at their first size when t comes to 1.
clip(
  "Fx_DeBuff_Frozen_01",
  8,
  t =>
    iceBlock +
    placed(-32, -64, 0.5 + 0.5 * Math.sin(t * Math.PI * 2) ** 2, 0, bits.spark()) +
    placed(40, 14, 0.5 + 0.5 * Math.cos(t * Math.PI * 2) ** 2, 0, bits.spark()),
  loop,
);
// The three ropes lie 18 apart, and the knot hangs at 46 near the lowest one. All movement comes
// from sines that make one full turn in t, so the loop closes.
clip(
  "Fx_DeBuff_Restraint_01",
  8,
  t =>
    [14, 32, 50]
      .map((y, i) => {
        // The left end gets the sway added and the right end taken away, so a rope tilts rather
        // than bobs. For the first one at t 0.25 the sway is 3: its ends are at 17 and 11. Adding
        // i sets each rope a little ahead of the one above.
        const sway = Math.sin(t * Math.PI * 2 + i) * 3,
          d = `M-36 ${num(y + sway)}C-20 ${num(y + 17 + sway)} 20 ${num(y + 17 - sway)} 36 ${num(y - sway)}`;
        // The same line three times, wide to narrow: the ink shows as a rim of 2 on either side of
        // the colour, and the shine lies on top. In any other order the ink would cover the rest.
        return stroke(d, ink, 9) + stroke(d, ["#3FA8A0", "#F07A6A", "#3FA8A0"][i], 5) + stroke(d, "#ffffff80", 1.6);
      })
      .join("") +
    placed(
      0,
      46,
      1,
      Math.sin(t * Math.PI * 2) * 5,
      path("M0 0C-18 -14 -20 6 0 2C20 6 18 -14 0 0Z", "#F07A6A", 3) +
        stroke("M-2 2L-10 18M2 2L10 18", ink, 6) +
        stroke("M-2 2L-10 18M2 2L10 18", "#F07A6A", 2.5),
    ),
  loop,
);
clip(
  "Fx_DeBuff_Bleeding_02",
  7,
  t => burst(t, 36, 8, 56, i => bits.thread(["#E0504A", "#C9437A", "#F0A040"][i % 3]), { fall: 36 }) + ring(t, 48, "#F07A8A", 7),
);
clip("Fx_DeBuff_Posion_02", 7, t => pop(t, 38, green) + burst(t, 37, 8, 56, () => bits.bubble(), { fall: -20 }));
clip("Fx_DeBuff_Fire_02", 7, t => pop(t, 42, orange) + burst(t, 38, 8, 58, bits.flame, { fall: -40 }));
// The shards set off at 0.1, while the whole block stays until 0.2, so that they seem to come out
// of it and there is no empty moment between the two.
clip(
  "Fx_DeBuff_Frozen_02",
  8,
  t => (t < 0.2 ? iceBlock : "") + burst(during(t, 0.1, 1), 39, 11, 78, bits.ice, { fall: 60, grow: 1.3 }) + ring(t, 70, "#BDF0FF", 8),
);
clip(
  "Fx_Shield_01",
  8,
  t => `<ellipse cy="-4" rx="56" ry="76" fill="none" stroke="#BDEBFF" stroke-opacity="${num(0.5 + Math.sin(t * Math.PI * 2) * 0.1)}" stroke-width="2.400"/>`,
  loop,
);
// The opacity swings between 0.55 and 0.95, so the ring on the ground breathes but never goes out.
// Every third riser is a star, beginning with number 0; the others are sparks.
clip(
  "Fx_PotentialAura",
  12,
  t =>
    faded(
      0.75 + Math.sin(t * Math.PI * 2) * 0.2,
      ellipse(0, 70, 46, 21, "#FFE58A80") + `<ellipse cy="70" rx="46" ry="21" fill="none" stroke="#FFD23E" stroke-width="4"/>`,
    ) + rising(t, 40, 7, 46, 140, i => (i % 3 ? bits.spark("#FFE58A") : bits.star()), { loop: true, base: 68, grow: 0.8 }),
  loop,
);
// The pale ellipse is the track of the stars: its 78, 24 and -150 are those given to orbit, and
// have to be changed with them. loop comes after ground in the options so that it holds whatever
// ground brings.
clip(
  "Fx_RaidBoss_01_Groggy_01",
  14,
  t =>
    orbit(t * 0.999, 5, 78, 24, -150, () => bits.star(), 1.8) +
    faded(0.7, `<ellipse cy="-150" rx="78" ry="24" fill="none" stroke="#FFF0A0" stroke-width="5"/>`) +
    puffs(t, 41, 6, 90, "#F0E2C4", "#CDB68C", 0.2),
  { ...ground, loop: true, fps: 12 },
);
// Two frames half a loop apart spread from the middle, so one is halfway out when the other starts
// afresh.
clip(
  "Fx_PubAbyss",
  12,
  t =>
    faded(
      0.9,
      repeat(2, k => {
        // As own goes from 0 to 1 the square grows from 80 to 100 and its line thins from 7 to 1.
        // Moving x and y by half the growth keeps it centred. It has faded to nothing by the time
        // own falls back to 0, which hides the jump.
        const own = (t + k * 0.5) % 1;
        return faded(
          1 - own,
          `<rect x="${num(-40 - own * 10)}" y="${num(-40 - own * 10)}" width="${num(80 + own * 20)}" height="${num(80 + own * 20)}" rx="16" fill="none" stroke="#FFE14D" stroke-width="${num(6 * (1 - own) + 1)}"/>`,
        );
      }),
    ) + orbit(t, 4, 44, 44, 0, () => bits.spark("#FFF6C8"), 0.9),
  { ...loop, area: [-64, -64, 128, 128] },
);
clip("Fx_RuinsTop", 9, t => pop(t, 40, cream) + burst(t, 42, 8, 56, () => bits.spark("#FFE58A"), { fall: 0 }), { area: [-70, -70, 140, 140] });

// ---- what the first heroes do
clip(
  "Fx_Wick_LightsOn",
  14,
  t =>
    faded(swell(t, 0.15, 0.5) * 0.85, ellipse(0, 0, 140 * easeOut(t), 70 * easeOut(t), "#FFE58A70")) +
    groundRing(t, 140, "#FFB52E", 12) +
    groundRing(during(t, 0.15, 1), 130, "#FFF6C8", 8) +
    scattered(50, 7, ({ turn, delay }) => {
      // Each flame waits for its own delay and then burns for 0.6 of the clip. The sine gives it
      // no size before and after that, so it needs no test of its own. With a delay above 0.4 it
      // would still be alight when the clip ends.
      const own = during(t, delay, delay + 0.6);
      return placed(Math.cos(turn) * 96, Math.sin(turn) * 48, 2 * Math.sin(own * Math.PI), 0, at(0, -8, 1, bits.flame()));
    }),
  ground,
);
// Rails and rungs share one easing and are complete at half time. With e as its value, the rails
// are 190e high and the newest rung is at most 180e - 4 up, so a rung never hangs above their
// ends. At the end there are nine rungs, the top one at -176.
clip(
  "Fx_Wick_UpWeGo",
  12,
  t =>
    puffs(t, 51, 7, 60, "#F0E2C4", "#CDB68C", 0.3) +
    faded(
      swell(t, 0.1, 0.5),
      [-16, 16].map(x => rod(`M${x} 0V${num(-190 * easeOut(Math.min(1, t * 2)))}`, "#B8763A", 6, 3)).join("") +
        repeat(Math.floor(9 * easeOut(Math.min(1, t * 2))), i => rod(`M-16 ${-16 - i * 20}H16`, "#E3B06C", 4, 2.5)),
    ) +
    burst(t, 52, 6, 80, bits.flame, { fall: -50 }),
  ground,
);
// The bell springs to its full 1.5 in the first fifth of the clip and shrinks away after 0.85. Its
// swing starts at up to 14 degrees and dies down with 1 - t. The sound waves spread round the same
// point, -120, and shrink to nothing on their way, so moving the bell means moving both.
clip(
  "Fx_Crock_DinnersReady",
  14,
  t =>
    groundRing(t, 140, "#FF9A4A", 11) +
    groundRing(during(t, 0.2, 1), 140, "#FFE0B0", 7) +
    placed(
      0,
      -120,
      1.5 * Math.min(1, t * 5) * (1 - during(t, 0.85, 1)),
      Math.sin(t * 30) * 14 * (1 - t),
      path("M-20 12C-14 6 -16 -16 0 -16C16 -16 14 6 20 12Z", "#F0B83C", 3.5) + circle(0, 17, 5, "#A97A24", 3) + path("M-23 9H23V14H-23Z", "#FFE08A", 3),
    ) +
    scattered(53, 6, ({ turn, side }, i) =>
      placed(
        Math.cos(turn) * 70 * easeOut(t),
        -120 + Math.sin(turn) * 44 * easeOut(t),
        1.3 * (1 - t),
        0,
        stroke("M-7 -6C-2 -10 2 -2 7 -6M-7 4C-2 0 2 8 7 4", "#FFE58A", 3.5),
      ),
    ),
  ground,
);
clip(
  "Fx_Crock_SecondHelping",
  14,
  t =>
    groundRing(t, 110, "#8FE4FF", 9) +
    rising(
      t,
      54,
      6,
      64,
      110,
      i =>
        i % 2
          ? path("M-14 -6H14C14 8 6 12 0 12C-6 12 -14 8 -14 -6Z", "#FBF6EE", 2.8) +
            ellipse(0, -6, 14, 4, "#E8964A", 2.2) +
            stroke("M-4 -12C-8 -17 0 -18 -3 -24M5 -12C1 -17 9 -18 6 -24", "#ffffffb0", 2.5)
          : bits.cross("#8FE4FF"),
      { grow: 1.35 },
    ),
  ground,
);
clip("Fx_Parcel_FanMail", 9, t => burst(t, 55, 9, 84, bits.letter, { fall: 18, grow: 1.1 }) + ring(t, 54, "#FFF0D0", 7));
clip("Fx_Parcel_Return", 9, t => sweep(t, 70, ["#E0504A", "#FFD9C0"], -200, 90) + burst(t, 56, 4, 66, bits.letter, { fall: 26 }));
// The spoon comes down from -138 to -104, is there at 0.625 because of the 1.6, and goes on
// tipping from -28 to 12 degrees until the end.
clip(
  "Fx_Skep_Spoonful",
  14,
  t =>
    faded(swell(t, 0.2, 0.6) * 0.6, ellipse(0, 0, 60, 28, "#FFE58A")) +
    placed(
      0,
      -138 + 34 * easeOut(Math.min(1, t * 1.6)),
      1.5 * swell(t, 0.1, 0.6),
      -28 + t * 40,
      path("M-3 -4V34H3V-4Z", "#D6DFE9", 2.8) +
        path("M0 0C-13 -2 -14 -26 0 -28C14 -26 13 -2 0 0Z", "#D6DFE9", 2.8) +
        path("M0 -4C-8 -5 -9 -20 0 -23C9 -20 8 -5 0 -4Z", "#F5A623"),
    ) +
    rising(t, 57, 6, 44, 110, i => (i % 2 ? bits.cross() : bits.drop("#FFC23A")), { grow: 1.1 }),
  ground,
);
// The bees make a fifth more than one round. They needn't come back to where they began, since
// this clip doesn't loop and swell brings them in and out.
clip(
  "Fx_Skep_TheGirls",
  14,
  t => orbit(t * 1.2, 6, 78, 34, -50, bits.bee, 1.15 * swell(t, 0.12, 0.8)) + burst(t, 58, 6, 90, () => bits.bubble(), { fall: -20 }),
  ground,
);
clip(
  "Fx_Bobbin_RunningStitch",
  12,
  t => {
    // How far the needle has come: 0 at the start and the full 260 from half time on. Stitches and
    // needle both go by it, so the thread can't run ahead of the needle.
    const long = 260 * easeOut(Math.min(1, t * 2)),
      done = 7;
    // A stitch appears whole once the needle has passed its beginning, 38 after the one before.
    // With long at 100 there are three, as 76 is below it and 114 is not; at 260 all seven are
    // there, the last beginning at 228. They slope up and down in turn. The needle leaves at 0.7,
    // when the seam begins to fade.
    return faded(
      1 - during(t, 0.7, 1),
      repeat(done, i => (i * 38 < long ? rod(`M${-130 + i * 38} ${i % 2 ? 5 : -5}L${-108 + i * 38} ${i % 2 ? -5 : 5}`, "#F07A6A", 6, 2.8) : "")) +
        (t < 0.7 ? placed(-130 + long, 0, 1.5, 0, path("M-30 -3L14 -1.500L22 0L14 1.500L-30 3Z", "#D6DFE9", 2.5)) : ""),
    );
  },
  { area: [-160, -60, 360, 120] },
);
clip(
  "Fx_Bobbin_GatherIn",
  13,
  t => {
    // Runs from 1 to 0 and pulls both the threads and the dashed ring, which must close together.
    const inwards = 1 - easeOut(t);
    return (
      scattered(59, 8, ({ turn }, i) => {
        // The outer end of a thread comes in from 154 to 14 but never quite to the middle. y is
        // halved so that the circle lies flat on the ground; the ring keeps the same two to one
        // and stays just outside, from 156 by 78 down to 16 by 8. The bend's control point is set
        // sideways from the middle of the thread, so that it looks slack instead of ruled.
        const far = 140 * inwards + 14,
          x = Math.cos(turn) * far,
          y = (Math.sin(turn) * far) / 2,
          d = `M0 0Q${num(x * 0.5 + y * 0.4)} ${num(y * 0.5 - x * 0.2)} ${num(x)} ${num(y)}`;
        return faded(1 - during(t, 0.75, 1), stroke(d, ink, 6.5) + stroke(d, i % 2 ? "#3FA8A0" : "#F07A6A", 3.2));
      }) +
      faded(
        swell(t, 0.2, 0.7),
        `<ellipse rx="${num(140 * inwards + 16)}" ry="${num(70 * inwards + 8)}" fill="none" stroke="#FFE0D0" stroke-width="6" stroke-dasharray="16 10"/>`,
      ) +
      (t > 0.7 ? pop(during(t, 0.7, 1), 40, pink) : "")
    );
  },
  ground,
);
clip("Fx_Tally_CarryTheOne", 10, t => pop(t, 46, ["#5A9A2E", "#E4FF9A", "#FFFFFF"]) + burst(t, 60, 8, 78, bits.digit, { fall: -10, grow: 1.3 }));
// The dots of the division sign are lines a tenth long, seen as dots because of their great width.
// The ink at 15 below the colour at 8.5 leaves a rim of 3.25, so both strokes must keep the same
// path.
clip(
  "Fx_Tally_LongDivision",
  14,
  t =>
    magicCircle(t, "#C8F06A", 130) +
    faded(
      swell(t, 0.15, 0.7),
      placed(0, -90, 1.7, 0, stroke("M-20 0H20M0 -14V-13.900M0 14V14.100", ink, 15) + stroke("M-20 0H20M0 -14V-13.900M0 14V14.100", "#E4FF9A", 8.5)),
    ) +
    rising(t, 61, 8, 110, 120, bits.digit, { grow: 1.1 }),
  ground,
);
// C9A8FF is written twice without its #, for the column and for its fill, and has to stay the same
// in both. The hat sinks from -140 to -120 and rocks by up to 6 degrees.
clip(
  "Fx_Barrow_NotToday",
  16,
  t =>
    column(t, "C9A8FF", 40, 200) +
    groundRing(t, 90, "#E2D0FF", 9) +
    faded(
      swell(t, 0.25, 0.7),
      placed(
        0,
        -140 + 20 * t,
        1.25,
        Math.sin(t * 10) * 6,
        path("M-15 8V-18C-15 -24 15 -24 15 -18V8Z", "#3A3448", 3.5) + path("M-26 8H26V14H-26Z", "#4A4258", 3.5) + stroke("M-14 1H14", "#C9A8FF", 5),
      ),
    ) +
    rising(t, 62, 7, 46, 170, () => bits.feather()),
  { ...ground, defs: columnFill("C9A8FF") },
);
clip(
  "Fx_Barrow_SixFeet",
  13,
  t =>
    puffs(t, 63, 8, 70, "#C9B08A", "#8A6A4C", 0.3) +
    burst(t, 64, 9, 90, i => path("M-8 -4L4 -8L9 2L0 7L-8 4Z", ["#8A6A4C", "#A9855C", "#6B4A34"][i % 3], 2.5), { fall: 110, flat: 1 }) +
    faded(swell(t, 0.1, 0.6), path("M-26 0L-20 -120L-38 -116L0 -170L38 -116L20 -120L26 0Z", "#C9A8FFB0", 0)),
  ground,
);
clip(
  "Fx_Stout_LastOrders",
  13,
  t =>
    pop(t, 84, ["#B9772E", "#FFD98A", "#FFFFFF"], 11) +
    burst(t, 65, 8, 110, i => (i % 2 ? path("M-14 -4C-6 -8 6 -8 14 -4V4C6 1 -6 1 -14 4Z", "#B8763A", 2.8) : bits.drop("#F5B83C")), { fall: 80 }) +
    puffs(t, 66, 7, 92, "#FFFBEA", "#F0DCA8", 0.5),
);
// The blow lands at 0.15, when the sweep is already under way, so the eye takes it for the result
// of the swing.
clip(
  "Fx_Stout_OutYouGo",
  10,
  t => sweep(t, 84, ["#F0A030", "#FFE9A0"], -170, 60) + pop(during(t, 0.15, 1), 70, orange, 11) + burst(t, 67, 6, 100, () => bits.star(), { grow: 1.2 }),
);
clip(
  "Fx_Aldric_Posters",
  14,
  t =>
    groundRing(t, 150, "#5AA0F8", 12) +
    groundRing(during(t, 0.15, 1), 140, "#FFE08A", 7) +
    placed(
      0,
      -100,
      1.6 * swell(t, 0.12, 0.75),
      0,
      path("M0 -30L26 -22V2C26 18 14 26 0 32C-14 26 -26 18 -26 2V-22Z", "#3F7FE0", 4) +
        path("M0 -18L5 -6L17 -5L8 3L11 15L0 8L-11 15L-8 3L-17 -5L-5 -6Z", "#FFD23E", 2.8),
    ) +
    burst(t, 68, 8, 120, () => bits.spark("#FFF6C8"), { fall: 0, flat: 0.6 }),
  ground,
);
clip(
  "Fx_Aldric_Undefeated",
  13,
  t =>
    faded(swell(t, 0.1, 0.5) * 0.8, circle(0, -60, 70, "#FFF0B480")) +
    sweepAll(t, 120, ["#FFB52E", "#FFF0B4"]) +
    rising(t, 69, 7, 70, 150, () => bits.star(), { grow: 1.1 }),
  ground,
);
// The flames and the flash begin at 0.4 though the fireball lands at 0.45; the overlap avoids a
// frame with neither. The tests on fall and t keep each half out of the other's time.
clip(
  "Fx_Evadne_Meteor",
  14,
  t => {
    // Goes to 1 at 0.45. The ball starts at 90,-230 and reaches 0,0 with growing speed, since
    // easeIn is taken from both distances alike and so keeps it on a straight line. The picture is
    // looked up by the name fireball, so without that drawing in effects.svg the clip fails as it
    // is drawn.
    const fall = during(t, 0, 0.45);
    return (
      (fall < 1 ? placed(90 * (1 - easeIn(fall)), -230 * (1 - easeIn(fall)), 1.1, 112, group("scale(1.1)", drawings("effects.svg").get("fireball").svg)) : "") +
      (t > 0.4
        ? pop(during(t, 0.4, 1), 96, orange, 12) +
          groundRing(during(t, 0.4, 1), 140, "#FFB52E", 11) +
          burst(during(t, 0.4, 1), 70, 8, 120, bits.flame, { flat: 0.6, grow: 1.5 })
        : "")
    );
  },
  ground,
);
clip("Fx_Evadne_WasThatYou", 11, t => bolt(t, "#D3A8FF") + pop(during(t, 0.1, 1), 64, violet) + burst(t, 71, 6, 90, () => bits.star("#E8C8FF")), ground);
// The green outer blade thins to a sliver as its curves sink from 16 and 12 to 0, while the white
// core keeps its shape. It lies to the right of the middle, from -150 to 170, hence an area of its
// own instead of the one for the ground.
clip(
  "Fx_Lorimel_WithFeeling",
  9,
  t =>
    faded(
      1 - during(t, 0.5, 1),
      `<path d="M-150 -5C-40 ${num(-16 * (1 - t))} 60 ${num(-12 * (1 - t))} 170 0C60 ${num(12 * (1 - t))} -40 ${num(16 * (1 - t))} -150 5Z" fill="#9BE8A8"/><path d="M-130 -2C-40 -7 60 -5 170 0C60 5 -40 7 -130 2Z" fill="#fff"/>`,
    ) + burst(t, 72, 8, 90, i => (i % 2 ? bits.spark("#E4FFD0") : path("M0 -10C8 -4 8 6 0 11C-8 6 -8 -4 0 -10Z", "#7CCB4C", 2.2)), { flat: 0.5 }),
  { area: [-170, -80, 360, 160] },
);
clip(
  "Fx_Lorimel_RainCheck",
  12,
  t =>
    groundRing(t, 130, "#BDEBFF", 8) +
    scattered(73, 10, ({ turn, far, delay }) => {
      // An arrow sets off at 1.6 times its delay and flies for 0.3. Its target lies on an ellipse
      // twice as wide as high, and far draws it in or out.
      const own = during(t, delay * 1.6, delay * 1.6 + 0.3),
        x = Math.cos(turn) * 100 * far,
        y = Math.sin(turn) * 50 * far;
      // Nothing is drawn before the start; after landing the arrow stays stuck for another 0.25,
      // until 0.55 after its start. It comes from 40 to the right and 210 above its target, a
      // slope of about 11 degrees, which the fixed lean of 10 follows. Change the way it flies and
      // the lean has to change too.
      return own <= 0 || (own >= 1 && t > delay * 1.6 + 0.55)
        ? ""
        : placed(
            x + 40 * (1 - own),
            y - 210 * (1 - easeIn(own)),
            1.3,
            10,
            rod("M0 0V-34", "#F4E0A8", 2.8, 2) + path("M-5 -2H5L0 9Z", "#D6E4F0", 2.2) + path("M-5 -32L0 -26L5 -32V-42L0 -36L-5 -42Z", "#5CB85A", 2.2),
          );
    }),
  ground,
);
clip("Fx_Skarn_Whirl", 10, t => sweepAll(t, 104, ["#E07A3A", "#FFE0B0"]) + puffs(t, 74, 8, 96, "#F0E2C4", "#CDB68C", 0.4), { ...ground, loop: true });
clip(
  "Fx_Skarn_Homesick",
  13,
  t =>
    rising(
      t,
      75,
      6,
      50,
      130,
      i =>
        i % 2
          ? path("M0 11C-14 2 -12 -10 -5 -9C-2 -9 0 -6 0 -5C0 -6 2 -9 5 -9C12 -10 14 2 0 11Z", "#F2607A", 2.8)
          : path("M0 10C-12 10 -14 -4 -8 -8C-5 -12 5 -12 8 -8C14 -4 12 10 0 10Z", "#F6D2B8", 2.8) + stroke("M0 8V-9M-5 7L-8 -5M5 7L8 -5", "#D08A6A", 2),
      { grow: 1.3 },
    ) + groundRing(t, 90, "#FF9AA8", 8),
  ground,
);

// ---- bosses
clip(
  "Fx_RaidBoss_Screen_01",
  12,
  t =>
    faded(
      swell(t, 0.15, 0.5),
      `<rect x="-180" y="-320" width="360" height="640" fill="#1A1430" opacity="${num(0.75)}"/>` +
        placed(
          0,
          0,
          1 + easeIn(t) * 3.4,
          0,
          path("M0 -60A34 34 0 0 1 20 2L36 62H-36L-20 2A34 34 0 0 1 0 -60Z", "#FFF6C8", 0, 'stroke="#FFB52E" stroke-width="7" stroke-linejoin="round"'),
        ),
    ),
  { area: [-180, -320, 360, 640], ppu: 24, keep: true },
);

// ---- what flies; it looks to the right
const bullets = {
  Bullet_Letter: group("scale(1.15)", bits.letter()),
  Bullet_Parcel:
    path("M-16 -13H16V13H-16Z", "#D9A15C", 3) + stroke("M0 -12V12M-15 0H15", "#E0504A", 4) + path("M0 -1C-9 -9 -11 3 0 -1C11 3 9 -9 0 -1Z", "#E0504A", 2),
  Bullet_Bee: group("scale(1.2)", bits.bee()),
  Bullet_Digit: group("scale(1.35)", bits.digit(1)),
  Bullet_One: group("scale(1.6)", bits.digit(0)),
  Bullet_Keg:
    path("M-18 -13C-8 -17 8 -17 18 -13C22 -5 22 5 18 13C8 17 -8 17 -18 13C-22 5 -22 -5 -18 -13Z", "#B8763A", 3) +
    stroke("M-10 -14V14M10 -14V14", "#5F6B78", 4.5) +
    ellipse(19, 0, 4, 11, "#E3B06C", 2.5) +
    stroke("M-4 -8H4", "#E3B06C", 3),
  Bullet_Spark:
    path("M-34 0C-18 -8 -8 -12 4 -12A12 12 0 0 1 4 12C-8 12 -18 8 -34 0Z", "#C98AF8", 0) +
    circle(4, 0, 10, "#F0D4FF") +
    circle(5, 0, 5.5, "#FFFFFF") +
    placed(-16, 0, 0.5, 0, bits.spark()),
  Bullet_Omen: path("M-30 0C-16 -10 -6 -15 6 -15A15 15 0 0 1 6 15C-6 15 -16 10 -30 0Z", "#7A4AC8", 3) + placed(6, 0, 0.95, 10, bits.star("#FFE58A")),
  Bullet_Arrow: rod("M-26 0H14", "#E8C48A", 3, 2) + path("M12 -6L26 0L12 6Z", "#D6DFE9", 2.5) + path("M-30 -6L-20 0L-30 6L-36 6L-28 0L-36 -6Z", "#5CB85A", 2.2),
  Bullet_LongArrow:
    path("M-60 0C-30 -10 0 -10 30 0C0 10 -30 10 -60 0Z", "#9BE8A880") +
    rod("M-40 0H26", "#E8C48A", 3.5, 2.2) +
    path("M22 -9L44 0L22 9Z", "#D6DFE9", 2.8) +
    path("M-46 -8L-34 0L-46 8L-54 8L-44 0L-54 -8Z", "#5CB85A", 2.5),
  Bullet_Blot: group("scale(1.2)", bits.blot()),
  Bullet_Button: group("scale(1.1)", bits.button()),
  Bullet_Thorn: path("M-16 -6C-6 -7 8 -4 20 0C8 4 -6 7 -16 6C-12 2 -12 -2 -16 -6Z", "#8CC63A", 2.8) + stroke("M-10 -2H6", "#D4F08A", 2.2),
  Bullet_Needle:
    rod("M-30 0H20", "#D6DFE9", 2.6, 2) +
    path("M18 -3.500L32 0L18 3.500Z", "#D6DFE9", 2) +
    `<ellipse cx="-26" rx="5" ry="2" fill="#3A2416"/>` +
    stroke("M-30 0C-40 -10 -48 8 -60 -2", ink, 5) +
    stroke("M-30 0C-40 -10 -48 8 -60 -2", "#F07A6A", 2.5),
  Bullet_Lid: ellipse(0, 0, 20, 9, "#77869A", 3.5) + ellipse(0, -3, 16, 6, "#A9B8C8") + circle(0, -10, 4.5, "#E0504A", 2.5),
  Bullet_Drop: group("scale(1.1) rotate(90)", bits.drop()),
  Bullet_Ice: group("scale(1.5) rotate(90)", bits.ice()),
  Bullet_Book: path("M-14 -11H14V11H-14Z", "#A83C4A", 3) + path("M-11 -8H12V8H-11Z", "#FFF3DC") + path("M-14 -11H-7V11H-14Z", "#7E2A38", 2),
  Bullet_Scoop:
    circle(0, 0, 13, "#F7B8CC", 3) +
    path("M-10 -8C-6 -13 4 -13 8 -9C4 -6 -4 -8 -10 -8Z", "#FFFFFF") +
    circle(3, 3, 1.6, "#E0504A") +
    circle(-4, 5, 1.6, "#4F8FD0"),
  Bullet_Firework:
    circle(0, 0, 11, "#34406A", 3) + stroke("M-5 -9V9", "#F09A3C", 4) + stroke("M-10 0H-19", ink, 3) + placed(-23, 0, 0.8, 0, bits.spark("#FFE58A")),
  Bullet_Rocket:
    placed(-28, 0, 1.1, -90, bits.flame()) +
    path("M-18 -7H8V7H-18Z", "#F09A3C", 2.8) +
    stroke("M-8 -6V6", "#FFF3DC", 4) +
    path("M8 -10L26 0L8 10Z", "#34406A", 2.8),
  Bullet_Cone:
    path("M-26 0L2 -11V11Z", "#E3B06C", 2.8) + stroke("M-14 -4L-4 7M-14 4L-4 -7", "#B8763A", 2) + circle(9, 0, 13, "#BFEEFF", 3) + circle(6, -5, 3.5, "#fff"),
  Bullet_Sprinkle: rod("M-8 -8H6", "#F78CB4", 5, 2.2) + rod("M0 2H15", "#A8E08A", 5, 2.2) + rod("M-16 9H-4", "#8FDCF8", 5, 2.2),
  Bullet_Chalk: stroke("M-40 0H-18", "#ffffff90", 4) + rod("M-12 0H12", "#FFFFFF", 8, 2.6),
  Bullet_Crow:
    path("M-20 -2C-12 -12 0 -12 8 -8L22 -4L10 2C4 12 -8 12 -22 8L-14 2Z", "#34406A", 3) +
    path("M-6 -8C-10 -22 4 -26 10 -24C8 -16 4 -10 2 -8Z", "#4A5A8E", 2.5) +
    circle(9, -4, 1.8, "#FFE36A"),
  Bullet_Key:
    rod("M-20 0H12", "#EDB43C", 4, 2.5) +
    `<circle cx="18" r="8" fill="none" stroke="${ink}" stroke-width="9"/><circle cx="18" r="8" fill="none" stroke="#EDB43C" stroke-width="4"/>` +
    stroke("M-18 1V9M-10 1V7", ink, 7) +
    stroke("M-18 1V9M-10 1V7", "#EDB43C", 3),
};

/**
 * Gathers everything to be packed. In the first line ppu and keep stand after the drawing's own
 * values and win over them. The box of a bullet reaches 66 back but 54 forward, to leave room for
 * trails and threads. The dashes of mark-ring measure 18.22 with their gap, which goes 40 times
 * into a circle of radius 116, so no odd piece shows where it closes.
 */
export async function sprites() {
  return [
    ...[...drawings("effects.svg")].map(([name, drawing]) => ({ name, ...drawing, ppu: soft.has(name) ? 64 : 103, keep: soft.has(name) })),
    { name: "mark-disc", svg: circle(0, 0, 127, "#fff"), box: [-128, -128, 256, 256], ppu: 96, keep: true },
    {
      name: "mark-ring",
      svg: `<circle r="125" fill="none" stroke="#fff" stroke-width="4"/><circle r="116" fill="none" stroke="#fff" stroke-width="2" stroke-dasharray="9 9.220"/>`,
      box: [-128, -128, 256, 256],
      ppu: 128,
      keep: true,
    },
    {
      name: "beam",
      svg: ellipse(0, 0, 31, 31, "#9BE8FF70") + ellipse(0, 0, 25, 28, "#D8F6FF") + ellipse(0, 0, 18, 25, "#fff"),
      box: [-32, -32, 64, 64],
      ppu: 160,
      keep: true,
    },
    ...Object.entries(bullets).map(([name, svg]) => ({ name, svg, box: [-66, -32, 120, 64], ppu: 103 })),
    ...frames(),
  ];
}

/**
 * Hands out the list of the same book that fills frames(), so the clips and the pictures they play
 * can't drift apart.
 */
export const clips = async () => listed();
