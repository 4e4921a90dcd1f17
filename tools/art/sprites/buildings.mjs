// The houses and work places of the town, in the stages of their growth. Each is drawn from its back corner (0,0)
// and anchored in the middle of the ground that it covers.
import {
  at,
  beam,
  blob,
  block,
  box,
  circle,
  darker,
  drawings,
  ellipse,
  group,
  ink,
  iso,
  lerp,
  lift,
  lighter,
  line,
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
import { chimney, house, houseDoor, houseWindow, slab } from "../house.mjs";

const wood = "#B8763A",
  paleWood = "#E3B06C",
  stone = "#B9B3BA",
  brass = "#F0B83C",
  cloth = "#F6E3BE";
/**
 * Takes the pair that iso returns, so a part drawn about its own origin can be set on a point of
 * the floor; scaled does the same with a size.
 */
const put = ([x, y], ...parts) => at(x, y, 1, ...parts);
const scaled = ([x, y], scale, ...parts) => at(x, y, scale, ...parts);

// ---- furniture, of which everything here is made

/** A chair that looks to the lower left; `size` in tiles. */
function chair(x, y, z, size, colour, { seat = 0.42, back = 0.62, cushion, fromRoof } = {}) {
  // Turns tiles into drawing units, so that seat and back, given as fractions, grow with the
  // chair: size 0.5 with the default fractions puts the seat 21.5 above z and the crest about 34
  // above that.
  const unit = size * 64,
    leg = size * 0.14,
    top = z + unit * seat * 1.6,
    thick = unit * 0.12,
    x1 = x + size,
    y1 = y + size,
    crest = top + unit * back * 1.7;
  // Each leg runs from its own ground up to the level seat. With fromRoof that ground is the
  // height of the slope under the leg; without it, every leg starts at z.
  const foot = (px, py) => block([px, py, fromRoof?.(py) ?? z], [px + leg, py + leg, top], colour, 2.5);
  // The far leg goes first and the near one last, then the seat over all four tops. Nothing is
  // sorted by depth here: whatever is added later covers what came before, so the order of the sum
  // is the order from back to front.
  let s = foot(x, y) + foot(x1 - leg, y) + foot(x, y1 - leg) + foot(x1 - leg, y1 - leg) + block([x, y, top], [x1, y1, top + thick], colour);
  // The cushion begins at y + leg, where the uprights of the back end, so the two do not cut into
  // each other.
  if (cushion) s += block([x + leg * 0.6, y + leg, top + thick], [x1 - leg * 0.6, y1 - leg * 0.5, top + thick * 2.1], cushion, 2.5);
  s += block([x, y, top + thick], [x + leg, y + leg, crest], colour, 2.5);
  // Two bars, at 36 and 66 percent of the way from seat to crest. They reach from the inner side
  // of one upright to that of the other.
  for (const part of [0.36, 0.66])
    s += block(
      [x + leg, y + leg * 0.2, top + (crest - top) * part],
      [x1 - leg, y + leg * 0.7, top + (crest - top) * part + unit * 0.12],
      lighter(colour, 0.12),
      2.5,
    );
  return (
    s +
    block([x1 - leg, y, top + thick], [x1, y + leg, crest], colour, 2.5) +
    block([x - leg * 0.3, y, crest], [x1 + leg * 0.3, y + leg, crest + unit * 0.16], lighter(colour, 0.1), 2.5)
  );
}

const table = (x, y, z, w, d, height, colour) => {
  const leg = 0.1,
    foot = (px, py) => block([px, py, z], [px + leg, py + leg, z + height], colour, 2.5);
  return (
    foot(x, y) +
    foot(x + w - leg, y) +
    foot(x, y + d - leg) +
    foot(x + w - leg, y + d - leg) +
    block([x - 0.06, y - 0.06, z + height], [x + w + 0.06, y + d + 0.06, z + height + 8], lighter(colour, 0.1))
  );
};

/**
 * The outline is divided by the scale because the group multiplies it again: at 0.56 it is written
 * as 6.25 and comes out 3.5 wide, like the lines around it.
 */
const flame = scale =>
  group(
    `scale(${scale})`,
    path(
      "M0 -92C6 -72 30 -58 30 -30C30 -8 16 2 0 2C-16 2 -30 -8 -30 -30C-30 -44 -20 -50 -18 -64C-10 -60 -8 -54 -8 -48C2 -58 4 -74 0 -92Z",
      "#F2572B",
      3.5 / scale,
    ),
    path("M4 -66C8 -52 22 -44 22 -26C22 -8 12 0 0 0C-12 0 -22 -8 -22 -24C-22 -32 -16 -38 -14 -46C-8 -42 -6 -36 -6 -32C2 -40 6 -52 4 -66Z", "#FFA52E"),
    path("M2 -40C6 -30 12 -26 12 -16C12 -6 6 -2 0 -2C-8 -2 -13 -8 -12 -16C-12 -22 -6 -24 -4 -30C0 -28 2 -34 2 -40Z", "#FFEB8A"),
  );

const pot = (colour = "#5F6B78") =>
  path("M-20 -22C-28 -2 -18 10 0 10C18 10 28 -2 20 -22Z", colour, 3.5) +
  path("M20 -22C28 -2 18 10 0 10C12 2 14 -12 10 -22Z", darker(colour, 0.35)) +
  ellipse(0, -22, 21, 7, darker(colour, 0.4), 3.5) +
  ellipse(0, -21, 15, 4, "#E8964A") +
  stroke("M-14 -12C-15 -6 -13 -1 -10 2", lighter(colour, 0.5), 3.5);
/**
 * Stands on its origin, and the flame is reckoned from the top of the wax: a height of 16 puts it
 * between -18 and -30, so a longer candle carries its flame up with it.
 */
const candleStick = (height = 16) =>
  box(-4, -height, 8, height, "#FFF6DC", 2.5, 2) +
  path(`M0 ${-height - 14}C4 ${-height - 8} 5 ${-height - 5} 0 ${-height - 2}C-5 ${-height - 5} -3 ${-height - 9} 0 ${-height - 14}Z`, "#FFA52E", 2);

/** A stand as tall as a tree, for whoever comes in wet. */
function coatStand(level) {
  const pole = rod("M0 0V-172", wood, 9, 3.5) + stroke("M-2.500 -4V-168", lighter(wood, 0.4), 2.5);
  // The arm leaves the pole 14 below the tip and bends out to x, so the coat hangs clear of the
  // wood.
  const hook = (x, y) => rod(`M0 ${y + 14}Q${x * 0.8} ${y + 16} ${x} ${y}`, wood, 5, 3) + circle(x, y - 2, 5, brass, 3);
  // Hangs from its collar at the origin; long is the y of the hem. Callers set it 2 to 4 below the
  // tip of a hook, so a hook that moves must take its coat along.
  const coat = (x, y, colour, long) =>
    at(
      x,
      y,
      1,
      path(`M-7 2C-20 8 -24 40 -22 ${long}H-2V10L0 4L2 10V${long}H20C22 40 18 8 7 2L0 6Z`, colour, 3.5) +
        path(`M7 2C18 8 22 40 20 ${long}H8C12 40 10 16 4 5Z`, darker(colour, 0.25)) +
        path("M-7 2L0 14L7 2L3 -2H-3Z", lighter(colour, 0.45), 2.5) +
        circle(-3, 24, 2.2, brass) +
        circle(-3, 36, 2.2, brass),
    );
  const feet = rod("M0 -6L-30 6M0 -6L30 4M0 -6L2 14", wood, 7, 3.5);
  // The pole comes after the first two hooks, to cover their roots, and before the coats, which
  // hang in front of it.
  let s = feet + hook(-30, -140) + hook(28, -146) + pole + circle(0, -178, 9, brass, 3.5) + circle(-3, -181, 2.5, "#FFF0B0");
  s += coat(-30, -138, "#4F8FD0", 74);
  // Each level keeps what the lower one had and adds to it: a second coat and a hat from 2 on, a
  // third coat and the stand at the foot from 3 on.
  if (level > 1)
    s +=
      coat(28, -144, "#D8574A", 84) +
      at(-8, -168, 1, path("M-22 4H22C20 -2 14 -2 12 -4C12 -20 -12 -20 -12 -4C-14 -2 -20 -2 -22 4Z", "#6B5A8E", 3.5) + stroke("M-11 -3H11", "#FFC94D", 4));
  if (level > 2)
    s +=
      hook(-8, -112) +
      coat(-6, -108, "#F2C14A", 66) +
      at(
        40,
        2,
        1,
        path("M-12 0L-15 -34H15L12 0Q0 6 -12 0Z", "#5FB0A0", 3.5) +
          ellipse(0, -34, 15, 5, "#2E5A5A", 3) +
          rod("M-5 -34L-12 -66C-14 -74 -4 -76 -4 -69", "#C9437A", 4, 2.5) +
          rod("M5 -34L10 -60", "#4A6AB0", 5, 2.5),
      );
  return s;
}

// ---- houses

const emptyChair = level => {
  const w = 1.7,
    d = 1.5,
    h = 70 + level * 8,
    rise = 54;
  // Height of the roof above a given y, highest at the ridge halfway through the depth and falling
  // evenly to h at both eaves. On level 1 the chair's legs stand at y 0.34 and 0.96. With the 0.1
  // added, both are 0.31 from the middle at 0.75, so both find h + 32, while the seat stays level
  // far above them at h + 78.
  const roofAt = y => h + rise * (1 - Math.abs(y + 0.1 - d / 2) / (d / 2));
  const mug = at(
    20,
    -8,
    1,
    path("M-13 0H13V26H-13Z", cloth, 3) + path("M-6 7H4V20H-6Z", "#FFC94D", 2) + path("M4 10H8V16H4", "none", 2) + path("M-8 4H6V8H-8Z", "#fff", 1.5),
  );
  // The point where the mug hangs, 66 up and just outside the right wall. The beam and the mug are
  // both placed from it, so they move together.
  const bracket = iso(w + 0.16, d - 0.12, 66);
  let s =
    slab(-0.1, -0.1, w + 0.15, d + 0.15, 6, "#CDB08A") +
    house({
      width: w,
      depth: d,
      height: h,
      rise,
      wall: "#E2A560",
      roof: "#8E5BC9",
      planks: true,
      timber: "#7A4A28",
      left: (level > 1 ? houseWindow(8, -54, 16, 20) : "") + houseDoor(34, 54, 32, "#7A4A28") + houseWindow(80, -54, 18, 22),
      right: houseWindow(34, -58, 26, 26),
    });
  // Before the chair, so that the chair's legs and seat cover the chimney where the two meet.
  if (level > 1) s += chimney(0.12, 0.3, h + 20, 66, "#C9A08A", 0.24);
  // The z is 2 above the ridge; from there the seat is measured upwards, while roofAt takes the
  // legs down to the tiles on either side. The chair grows from 0.72 tiles on level 1 to 0.84 on
  // level 3.
  s += chair(0.5, 0.34, h + rise + 2, 0.66 + level * 0.06, level > 2 ? "#F0B83C" : "#D9A15C", { seat: 0.3, back: 0.7, cushion: "#E0504A", fromRoof: roofAt });
  // Six flaps, each 17 wide, stand edge to edge from 4 to 106 on the wall, red and cream in turn.
  if (level > 2)
    s +=
      onLeftWall(
        0,
        d,
        0,
        repeat(6, i => path(`M${4 + i * 17} -74H${21 + i * 17}V-62Q${12.5 + i * 17} -52 ${4 + i * 17} -62Z`, i % 2 ? "#FFF0D0" : "#E0504A", 2.5)),
      ) + put(iso(1.5, d + 0.3), candleTable());
  // These stand in front of the house and so come last.
  return s + beam(bracket, [bracket[0] + 30, bracket[1] - 15], "#9A5B2E", 3, 2) + at(bracket[0], bracket[1], 1, mug) + put(iso(-0.02, d + 0.22), barrel);
};
/**
 * Read once, when the module loads. The function above names it but runs when sprites calls it,
 * and by then it is set; a call at the top level before this line would throw.
 */
const barrel = drawings("scenery.svg").get("barrel").svg;
const candleTable = () => at(0, 0, 0.8, ellipse(0, -26, 24, 11, paleWood, 3) + rod("M0 -18V2", wood, 6, 3) + at(0, -27, 0.9, candleStick(12)));

const office = level => {
  const w = 1.7,
    d = 1.5,
    h = 84,
    rosette = at(
      49,
      -88,
      0.82,
      path("M-8 8L-14 34L-4 28L4 36L8 8Z", "#E0504A", 2.5) + circle(0, 0, 17, brass, 3) + circle(0, 0, 11, "#FFF0B0", 2) + path("M-5 0L-1 5L7 -5", "none", 3.5),
    );
  // Shaft and capital both start from x; the capital is 3 wider on each side.
  const column = x => box(x, -70, 9, 70, "#FFF8EA", 2.5, 2) + box(x - 3, -74, 15, 7, "#FFF8EA", 2.5, 2);
  // Level 2 builds on the same walls and door and adds timber, one more column and the rope in
  // front, so the house keeps its place when it grows.
  return (
    slab(-0.15, -0.15, w + 0.2, d + 0.3, 8, "#DDD2C2") +
    house({
      width: w,
      depth: d,
      height: h,
      rise: 56,
      wall: "#F4EAD8",
      roof: "#4F7FC8",
      timber: level > 1 ? "#8FA0B8" : undefined,
      base: "#C6BFB6",
      left: column(6) + (level > 1 ? column(88) : "") + houseWindow(24, -52, 16, 20) + houseDoor(48, 58, 30, "#3F6FB0") + column(80),
      right: houseWindow(12, -46, 18, 22) + houseWindow(66, -46, 18, 22) + rosette,
    }) +
    (level > 1 ? rope(iso(0.2, d + 0.35, 6), iso(1.05, d + 0.35, 6)) : "")
  );
};
const rope = (a, b) =>
  [a, lerp(a, b, 0.5), b].map(p => beam(p, lift(p, 26), brass, 4, 2.5) + circle(p[0], p[1] - 28, 4.5, brass, 2.5)).join("") +
  [
    [a, 0.5],
    [lerp(a, b, 0.5), 1],
  ]
    .map(([p, part], i) => {
      // The first cord runs from a to the middle post, the second from there to b.
      const q = i ? b : lerp(a, b, 0.5);
      // The cord is tied 22 above the ground and bends towards a point 8 above it, so it hangs at
      // (22 + 8) / 2 = 15 halfway along. The same path is drawn twice, 7 wide in ink and 3.5 in
      // colour, which leaves a thin dark edge on either side.
      return (
        stroke(`M${num(p[0])} ${num(p[1] - 22)}Q${num((p[0] + q[0]) / 2)} ${num((p[1] + q[1]) / 2 - 8)} ${num(q[0])} ${num(q[1] - 22)}`, ink, 7) +
        stroke(`M${num(p[0])} ${num(p[1] - 22)}Q${num((p[0] + q[0]) / 2)} ${num((p[1] + q[1]) / 2 - 8)} ${num(q[0])} ${num(q[1] - 22)}`, "#C9437A", 3.5)
      );
    })
    .join("");

/** The dungeon door: a wardrobe, three times as high as who goes in. */
const cupboard = (open, metal = "#F0B83C", body = "#A8683A") => {
  const w = 1.25,
    d = 0.8,
    h = 150,
    dark = darker(body, 0.2);
  // The knob has its own x because it belongs on the inner side of each door: 31 on the left one,
  // which spans 5 to 37, and 45 on the right one, which spans 39 to 71.
  const panel = (x, width, knob) =>
    box(x, -h + 16, width, h - 26, dark, 3, 3) +
    box(x + 6, -h + 24, width - 12, 46, lighter(body, 0.1), 2.5, 3) +
    box(x + 6, -h + 80, width - 12, h - 100, lighter(body, 0.1), 2.5, 3) +
    circle(knob, -h * 0.48, 4, metal, 2.5);
  // The pupils sit 0.6 to the right of the middle and 0.6 below it, so that both pairs look the
  // same way.
  const eyes = (x, y) =>
    ellipse(x - 5, y, 3.6, 4.6, "#FFE36A") +
    ellipse(x + 5, y, 3.6, 4.6, "#FFE36A") +
    ellipse(x - 4.4, y + 0.6, 1.6, 2.6, ink) +
    ellipse(x + 5.6, y + 0.6, 1.6, 2.6, ink);
  // Plinth and body first, then the front on the wall, then the cornice over its upper edge. In
  // the open one the glow is made of three half-clear ellipses, each smaller and lighter than the
  // one before, so it grows brighter towards the middle.
  let s =
    block([0, 0, 0], [w, d, 8], darker(body, 0.25)) +
    block([0.04, 0.04, 8], [w - 0.04, d - 0.04, h], body) +
    onLeftWall(
      0.04,
      d - 0.04,
      0,
      open
        ? box(6, -h + 14, 62, h - 24, "#2A1A40", 3, 3) +
            ellipse(37, -34, 29, 40, "#8E56D860") +
            ellipse(37, -28, 23, 30, "#A974F070") +
            ellipse(37, -22, 16, 20, "#D3A8FFA0") +
            eyes(24, -104) +
            eyes(48, -86) +
            circle(28, -52, 2.5, "#fff") +
            circle(46, -44, 2, "#fff") +
            circle(38, -68, 1.8, "#fff")
        : panel(5, 32, 31) + panel(39, 32, 45),
    ) +
    block([-0.08, -0.08, h], [w + 0.08, d + 0.08, h + 12], lighter(body, 0.1)) +
    block([0.12, 0.1, h + 12], [w - 0.12, d - 0.1, h + 20], body);
  if (open) {
    // The open door is a flat leaf between two floor points, the hinge at the body's corner and
    // the free edge 0.44 tiles further out. Both are lifted by the same heights, 12 and 136, so
    // the leaf stays upright.
    const hinge = iso(0.1, d - 0.02, 0),
      far = iso(-0.22, d + 0.42, 0);
    // The leaf stands nearer than the body and is therefore added last. Its two panels run from
    // 0.2 to 0.82 of its width; taking them by lerp along the same line keeps them in the leaf's
    // slant if the hinge or the edge is moved.
    s +=
      polygon([lift(hinge, 12), lift(far, 12), lift(far, h - 14), lift(hinge, h - 14)], lighter(body, 0.12)) +
      polygon(
        [lift(lerp(hinge, far, 0.2), 24), lift(lerp(hinge, far, 0.82), 24), lift(lerp(hinge, far, 0.82), 70), lift(lerp(hinge, far, 0.2), 70)],
        dark,
        2.5,
      ) +
      polygon(
        [lift(lerp(hinge, far, 0.2), 82), lift(lerp(hinge, far, 0.82), 82), lift(lerp(hinge, far, 0.82), h - 26), lift(lerp(hinge, far, 0.2), h - 26)],
        dark,
        2.5,
      );
  }
  return s;
};

// ---- work places

const hearth = level => {
  // The first level has no chimney and shares nothing with the code below. The two poles meet at
  // (4, -52), the chain hangs from there to -30, and the pot's rim comes to about -28, just under
  // its end; a change to one has to be carried to the others.
  if (level === 1)
    return (
      rug(0.9, "#C9437A") +
      scaled(iso(0.72, 0.72), 1, drawings("scenery.svg").get("bonfire").svg) +
      rod("M-34 60L4 -52M44 58L4 -52", wood, 5, 3) +
      rod("M4 -52V-30", "#8FA0B2", 2.5, 2) +
      at(4, -10, 0.8, pot())
    );
  const w = 1.7,
    d = 0.52,
    h = 92,
    brick = "#C9A08A";
  // Odd rows are shifted by 10 and begin with a half stone of 9, which keeps the left edge
  // straight: there the first stone covers 4 to 13 and the next starts at 15. A stone is light
  // when i * 3 + row * 5 divides by four, so in the first row these are the first and the last.
  const stones = repeat(level + 3, row =>
    repeat(5, i =>
      box(4 + i * 21 - (row % 2 && i ? 10 : 0), -86 + row * 17, row % 2 && !i ? 9 : 19, 14, (i * 3 + row * 5) & 3 ? brick : lighter(brick, 0.22), 0, 4),
    ),
  );
  // The stones cover the whole wall and the dark mouth is laid over them, so no stone has to be
  // left out for it. The fire comes after the mouth in which it burns.
  let s =
    slab(-0.1, -0.1, w + 0.1, 1.5, 6, "#CBBFB4") +
    put(iso(0.85, 1.05, 6), rugShape(level > 2 ? "#4F8FD0" : "#C9437A")) +
    block([0, 0, 6], [w, d, h], "#B08A78") +
    onLeftWall(
      0,
      d,
      6,
      stones + path("M26 0V-36A28 30 0 0 1 82 -36V0Z", "#3A2430", 4) + path("M20 0V-36A34 36 0 0 1 88 -36V0H80V-36A26 28 0 0 0 28 -36V0Z", "#E6DCCB", 3),
    ) +
    put(iso(0.85, d + 0.02, 8), flame(0.56));
  // The chimney breast is 44 high, or 74 on level 3, and the slab on it adds 10. Both heights
  // carry the same condition and must be changed as a pair.
  s +=
    block([0.35, 0.02, h], [w - 0.35, d - 0.1, h + (level > 2 ? 74 : 44)], "#B08A78") +
    block([0.27, -0.04, h + (level > 2 ? 74 : 44)], [w - 0.27, d - 0.04, h + (level > 2 ? 84 : 54)], "#E6DCCB");
  // The mantelpiece juts out beyond the breast and comes after it. Its upper side lies at h + 8,
  // which is the z of both candles and the clock.
  s +=
    block([-0.1, -0.06, h - 2], [w + 0.1, d + 0.14, h + 8], "#9A5B2E") +
    put(iso(0.14, d, h + 8), candleStick(18)) +
    put(iso(w - 0.14, d, h + 8), candleStick(14)) +
    put(
      iso(0.85, d + 0.02, h + 8),
      path("M-15 0V-16A15 15 0 0 1 15 -16V0Z", paleWood, 3) + circle(0, -15, 9, "#FFF8E6", 2.5) + stroke("M0 -20V-15H4", ink, 2.5),
    );
  if (level > 2) s += block([1.3, 0.7, 6], [1.62, 1.02, 20], "#C98D4E", 2.5) + block([1.28, 0.68, 20], [1.64, 1.04, 28], "#5CB85A", 2.5);
  // The chair is nearest to the viewer, at y 0.98 before a hearth that is 0.52 deep, so it goes on
  // top. Its z of 6 is the thickness of the floor slab.
  return s + chair(0.08, 0.98, 6, 0.4, "#C98D4E", { cushion: "#E0504A", back: 0.8 });
};
const rugShape = colour =>
  ellipse(0, 0, 52, 24, darker(colour, 0.25), 3) +
  ellipse(0, -1, 46, 20, colour) +
  ellipse(0, -1, 34, 14, lighter(colour, 0.4)) +
  ellipse(0, -1, 24, 9, colour);
/**
 * The size moves the rug and does not stretch it. With 0.9 it lies at 0.9 * 0.8 = 0.72 on both
 * axes, the very point where the hearth sets its bonfire; the scale is fixed at 1.5.
 */
const rug = (size, colour) => put(iso(size * 0.8, size * 0.8, 0), group("scale(1.5)", rugShape(colour)));

const dummy =
  path("M-4 0V-28H4V0Z", wood, 3) +
  rod("M-32 -52H32", wood, 6, 3) +
  path("M-18 -24C-22 -50 -14 -64 0 -64C14 -64 22 -50 18 -24Q0 -16 -18 -24Z", "#E8C46A", 3.5) +
  path("M18 -24C22 -50 14 -64 0 -64C8 -54 10 -36 6 -21Z", "#C89A48") +
  circle(0, -76, 16, "#F0D284", 3.5) +
  stroke("M-8 -80L-3 -75M-3 -80L-8 -75M3 -80L8 -75M8 -80L3 -75M-5 -68H6", ink, 2.5) +
  stroke("M-18 -38Q0 -30 18 -38", "#A9743A", 4) +
  path("M-19 -86C-14 -104 14 -104 19 -86L26 -84H-26Z", "#4C5A7C", 3.5);
const yard = level => {
  // Rails run at 12 and 25 above the ground and posts end at 34, so the posts stand out over the
  // upper rail.
  const size = 1.7,
    rail = (a, b) => beam(lift(a, 12), lift(b, 12), "#C98D4E", 4) + beam(lift(a, 25), lift(b, 25), paleWood, 4),
    post = p => beam(p, lift(p, 34), "#C98D4E", 7);
  const [back, left, right] = [iso(0, 0), iso(0, size), iso(size, 0)];
  let s =
    polygon([back, right, iso(size, size), left], "#E6C68C", 3) +
    polygon([iso(0.12, 0.12), iso(size - 0.12, 0.12), iso(size - 0.12, size - 0.12), iso(0.12, size - 0.12)], "#EFD6A2", 0);
  // The two far sides alone are fenced. A fence on the near sides would have to be drawn over the
  // dummy and whatever else stands in the yard.
  for (const [a, b] of [
    [back, right],
    [back, left],
  ])
    s += rail(a, b);
  // Posts at both ends and the middle of each side, after the rails so that they cover the joints.
  // The back corner gets its post from both sides, at the same spot, which changes nothing.
  s += [0, 0.5, 1].map(part => post(lerp(back, right, part)) + post(lerp(back, left, part))).join("");
  s += put(iso(0.8, 0.55), dummy);
  if (level > 1) s += put(iso(0.28, 1.3), target);
  if (level > 2)
    s +=
      put(iso(1.4, 0.5), weaponRack) +
      put(
        iso(0, 0),
        rod("M0 0V-96", wood, 5, 3) +
          path("M2 -94C16 -100 26 -86 42 -92V-62C26 -56 16 -70 2 -64Z", "#E0504A", 3.5) +
          path("M14 -84L22 -74L32 -86", "none", 0, 'stroke="#FFF0D0" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"'),
      );
  return s;
};
const target =
  rod("M-14 4L-6 -34M14 4L6 -34", wood, 5, 2.5) +
  ellipse(0, -36, 22, 25, "#FFF8E6", 3.5) +
  ellipse(0, -36, 16, 18, "#E0504A") +
  ellipse(0, -36, 10, 12, "#FFF8E6") +
  ellipse(0, -36, 5, 6, "#E0504A") +
  rod("M2 -37L24 -52", "#FFE58A", 2.5, 2);
const weaponRack =
  rod("M-24 4V-34M24 -8V-46", wood, 5, 2.5) +
  rod("M-16 2L-10 -56", "#C3D0DE", 4, 2.5) +
  rod("M0 -2L4 -62", "#B8763A", 4, 2.5) +
  circle(4, -62, 6, "#8FA0B2", 2.5) +
  rod("M14 -6L18 -58", "#C3D0DE", 4, 2.5) +
  beam([-26, -18], [26, -30], paleWood, 5);

const sawhorse = level => {
  const trestle = (x, y) => put(iso(x, y), rod("M-14 6L0 -40L14 6", "#C98D4E", 6, 3));
  const horse = at(
    0,
    0,
    1,
    path("M-8 8C-12 -10 -10 -26 4 -36L6 -48L14 -38C28 -34 36 -24 42 -14C40 -4 30 -4 24 -8C18 -8 16 -4 16 10Z", "#D9A15C", 3.5) +
      path("M16 10C16 -4 18 -8 24 -8C14 -14 6 -8 6 10Z", "#B37A3E") +
      circle(20, -25, 2.8, ink) +
      stroke("M34 -12L38 -13M-8 2C-16 -6 -14 -24 -2 -32", ink, 3) +
      path("M-10 6C-20 -4 -18 -30 4 -38L2 -28C-6 -22 -8 -10 -6 6Z", "#E0504A", 3),
  );
  // Planks are 8 thick and 0.22 deep; the heights in the piles below count in steps of that 8.
  const plank = (x, y, z, c = paleWood) => block([x, y, z], [x + 1, y + 0.22, z + 8], c, 2.5);
  let s = ellipse(...iso(0.85, 0.85), 78, 36, "#D9B77E") + trestle(0.3, 0.62) + trestle(1.15, 0.62);
  // The trunk lies along x at height 46, on trestles that reach up to 40. Two ellipses just past
  // its end make the sawn face, so they have to move with the beam.
  s +=
    beam(iso(0.1, 0.62, 46), iso(1.3, 0.62, 46), "#9A6A40", 20, 3.5) +
    ellipse(...iso(1.34, 0.62, 46), 9, 12, "#EBC48C", 3) +
    ellipse(...iso(1.34, 0.62, 46), 4, 6, "#C9965A");
  s += put(iso(0.12, 0.5, 62), horse);
  // Level 1 has two planks side by side. From level 2 on a third lies at y 1.32 across the narrow
  // gap between those at 1.2 and 1.44, and level 3 repeats the three from height 16. Lower planks
  // come first, since the list is drawn in order.
  const piles =
    level === 1
      ? [
          [0.5, 1.25, 0],
          [0.5, 1.5, 0],
        ]
      : [
          [0.5, 1.2, 0],
          [0.5, 1.44, 0],
          [0.5, 1.32, 8],
          ...(level > 2
            ? [
                [0.5, 1.2, 16],
                [0.5, 1.44, 16],
                [0.5, 1.32, 24],
              ]
            : []),
        ];
  s +=
    piles.map(p => plank(...p)).join("") +
    put(
      iso(0.95, 0.66, 58),
      turned(
        0,
        0,
        -24,
        path("M-34 -4L20 -8V8L-32 6Z", "#D5DEE8", 3) +
          path("M20 -12H38V12H20Z", "#E0504A", 3) +
          stroke("M-30 7L-26 3L-22 7L-18 3L-14 7L-10 3L-6 7L-2 3L2 7L6 3L10 7", ink, 2),
      ),
    );
  // The round face sits 0.04 tiles beyond the end of the beam and covers its edge.
  const log = (x, y, z) =>
    beam(iso(x, y, z), iso(x + 1.1, y, z), "#9A6A40", 19, 3.5) +
    ellipse(...iso(x + 1.14, y, z), 9, 12, "#EBC48C", 3) +
    ellipse(...iso(x + 1.14, y, z), 4, 6, "#C9965A");
  // The logs lie behind the sawhorse and are therefore put before s instead of being added to it.
  // They are piled three, two and one, 20 apart in height for a thickness of 19, from the lowest
  // row up.
  if (level > 2)
    return (
      [
        [0.2, -0.3, 12],
        [0.2, -0.05, 12],
        [0.2, 0.2, 12],
        [0.2, -0.17, 32],
        [0.2, 0.08, 32],
        [0.2, -0.05, 52],
      ]
        .map(place => log(...place))
        .join("") + s
    );
  return s;
};

/**
 * As with the flame, the outline is divided by the size: a crumb of 0.5 asks for 12 and gets 6, so
 * small and large ones have the same line.
 */
const crumb = (x, y, size, colour = "#D9C09A") =>
  at(
    x,
    y,
    size,
    blob("M-26 4C-32 -10 -22 -26 -8 -28C4 -36 24 -28 28 -12C32 2 22 12 6 12C-8 14 -20 12 -26 4Z", colour, 6 / size) +
      path("M-20 -10C-16 -22 0 -28 12 -22C4 -16 -8 -16 -20 -10Z", lighter(colour, 0.5)) +
      path("M28 -12C32 2 22 12 6 12C18 4 22 -6 28 -12Z", darker(colour, 0.24)) +
      circle(-8, -4, 3, darker(colour, 0.25)) +
      circle(6, 0, 2.4, darker(colour, 0.25)) +
      circle(2, -12, 2, darker(colour, 0.22)),
  );
const crumbPit = level => {
  // The middle of the 1.7 tiles that the pit covers. The crumbs take their height from it but give
  // x as a plain number, so the pit has to stay where both floor coordinates are equal.
  const p = iso(0.85, 0.85);
  // Three ellipses, each smaller, darker and a little lower than the last, look like steps leading
  // down. The crumbs follow because they lie on them.
  let s =
    ellipse(p[0], p[1], 98, 48, "#C9A878", 3.5) +
    ellipse(p[0], p[1] + 4, 84, 38, "#9A7A58", 3) +
    ellipse(p[0], p[1] + 9, 70, 29, "#7E6048") +
    crumb(-34, p[1] - 4, 0.8) +
    crumb(12, p[1] - 8, 0.95, "#E3CDA8") +
    crumb(44, p[1] + 8, 0.62) +
    crumb(-8, p[1] + 18, 0.7, "#CDB08A");
  // The crane's foot is counted from the middle of the pit, so it keeps its place on the rim if
  // the pit is moved up or down.
  if (level > 1)
    s += put(
      [-70, p[1] + 18],
      rod("M0 4L34 -96", wood, 7, 3) +
        rod("M-16 8L34 -96", wood, 5, 3) +
        rod("M20 -60L66 -104", paleWood, 6, 3) +
        stroke("M66 -104V-62", ink, 4) +
        path("M54 -62H78L74 -44Q66 -38 58 -44Z", "#C3D0DE", 3.5),
    );
  // The barrow is there from level 1 and is filled on level 3.
  s += put([70, p[1] + 34], wheelbarrow(level > 2));
  if (level > 2)
    s +=
      crumb(-58, p[1] + 40, 0.72, "#E3CDA8") +
      crumb(-34, p[1] + 48, 0.5) +
      put(
        [14, p[1] + 30],
        turned(
          0,
          0,
          -52,
          path("M-4 0H4V64H-4Z", "#C3D0DE", 3) +
            path("M0 -34C16 -34 18 -6 0 2C-18 -6 -16 -34 0 -34Z", "#DCE6EE", 3.5) +
            path("M-6 -26C-10 -18 -8 -10 -4 -6", "none", 0, 'stroke="#fff" stroke-width="4" stroke-linecap="round"'),
        ),
      );
  return s;
};
/**
 * The load comes first, so that the tub hides its lower part and it seems to lie inside.
 */
const wheelbarrow = full =>
  (full ? crumb(-2, -24, 0.5, "#E3CDA8") + crumb(12, -22, 0.4) : "") +
  rod("M-20 -14L-42 -22M14 -10L18 6", wood, 4, 2.5) +
  path("M-24 -22H26L16 -4H-16Z", "#5FA0C8", 3.5) +
  path("M8 -22H26L16 -4H4Z", "#3F7AA4") +
  circle(-12, 2, 9, "#4A3A34", 3) +
  circle(-12, 2, 3.5, "#C3D0DE");

const roast = at(
  0,
  0,
  1,
  path("M-20 0C-24 -18 -8 -28 6 -24C20 -20 24 -6 18 2C8 8 -12 8 -20 0Z", "#B5583A", 3.5) +
    path("M-14 -8C-12 -18 -2 -22 6 -20C0 -16 -8 -14 -14 -8Z", "#E8946A") +
    rod("M18 -14L30 -24", "#FFF8E6", 5, 2.5) +
    circle(32, -28, 4, "#FFF8E6", 2.5),
);
const cheese = path("M-18 0V-10L14 -20L18 -10V4Z", "#FFD04A", 3.5) + circle(-6, -3, 3, "#D99A1E") + circle(8, -6, 2.5, "#D99A1E");
const jarSmall = path("M-8 0V-16H8V0Q0 4 -8 0Z", "#9FD0E8", 3) + path("M-9 -20H9V-14H-9Z", "#E0504A", 2.5);
const coldShelf = level => {
  const w = 1.5,
    d = 0.55,
    h = level > 1 ? 118 : 84,
    back = "#7FB6C8",
    rows = level > 1 ? [0, 40, 80] : [0, 42];
  // What lies at place k depends on (i + k) % 3: roast for 0, jar for 1, cheese for 2. The lowest
  // row thus reads roast, jar, cheese, roast and the next one starts with the jar. One piece in
  // each row, at k = i % 3, is a little larger, and odd rows are moved 4 along, so the rows do not
  // look alike.
  const row = i =>
    onLeftWall(
      0.06,
      d,
      8 + rows[i],
      [roast, cheese, jarSmall, roast]
        .map((food, k) => at(16 + k * 22 + (i % 2 ? 4 : 0), 0, k === i % 3 ? 0.72 : 0.62, (i + k) % 3 === 0 ? roast : (i + k) % 3 === 1 ? jarSmall : cheese))
        .join(""),
    );
  // The back and the left side come before the boards, which will cover part of them.
  let s = slab(-0.1, -0.1, w + 0.15, 1.3, 6, "#D6E6EA") + block([0, 0, 6], [w, 0.12, h], back) + block([0, 0.12, 6], [0.07, d, h], "#B8763A", 2.5);
  // Each board is followed by its own food, from the bottom up, so the next board is laid over
  // anything that reaches up to it.
  rows.forEach((z, i) => {
    s += block([0.05, 0.1, z + 4], [w - 0.05, d, z + 10], paleWood, 2.5) + row(i);
  });
  // The right side and the top come after the food, because they stand in front of it or above it.
  s += block([w - 0.07, 0.1, 6], [w, d, h], "#B8763A", 2.5) + block([-0.08, -0.06, h], [w + 0.08, d + 0.06, h + 9], "#FFFFFF");
  // Seven icicles along the front edge, 8 and 14 long in turn. Each piece is written without its
  // M: the join puts one between them and the template one before the first, so the whole is a
  // single path.
  s += stroke(
    `M${[0, 1, 2, 3, 4, 5, 6]
      .map(i => {
        const p = iso(0.05 + i * 0.23, d + 0.06, h);
        return `${num(p[0])} ${num(p[1])}v${i % 2 ? 14 : 8}`;
      })
      .join("M")}`,
    "#CFF0FA",
    6,
  );
  // The awning slopes from A and B in front, 4 above the shelf, up to C and D at the back, 34
  // above it. It reaches out to y 0.88, while the shelf is 0.55 deep.
  if (level > 2) {
    const top = h + 34,
      A = iso(-0.15, 0.88, h + 4),
      B = iso(w + 0.15, 0.88, h + 4),
      C = iso(w + 0.15, 0.1, top),
      D = iso(-0.15, 0.1, top);
    // Five white stripes, each a tenth of the width: the second runs from 0.2 to 0.3. Both edges
    // are measured from left to right, A to B and D to C; with C to D the stripes would cross.
    // They cover part of the outline, so it is drawn once more without a fill.
    s +=
      polygon([A, B, C, D], "#4F9FD0") +
      repeat(5, i => polygon([lerp(A, B, i / 5), lerp(A, B, i / 5 + 0.1), lerp(D, C, i / 5 + 0.1), lerp(D, C, i / 5)], "#FFFFFF", 0)) +
      polygon([A, B, C, D], "none");
  }
  return s + put(iso(1.2, 1.05, 6), block([-0.2, -0.2, 0], [0.2, 0.2, 22], "#CFE6F0") + at(0, -24, 0.9, roast));
};

const bellPull = rung => {
  // Ringing changes colours and adds a glow, but no part moves, so one picture can take the place
  // of the other without a jump.
  const metal = rung ? brass : "#B8AC9C",
    cord = rung ? "#E0504A" : "#8E8276";
  return (
    (rung ? ellipse(...iso(0.5, 0.5, 8), 46, 23, "#8FE4FF") : "") +
    slab(0, 0, 1, 1, 8, "#CFC6BC") +
    put(
      iso(0.5, 0.5, 8),
      `<ellipse rx="42" ry="20" fill="${rung ? "#BDF0FF" : "#E0D8CE"}" stroke="${rung ? "#4FB6E8" : "#A89E94"}" stroke-width="4"/>` +
        ellipse(0, 0, 28, 13, rung ? "#FFFFFF" : "#D0C6BA"),
    ) +
    put(
      iso(0.14, 0.14, 8),
      rod("M0 0V-150C0 -166 40 -168 48 -150", wood, 8, 3.5) +
        stroke("M-2 -4V-146", lighter(wood, 0.4), 2.5) +
        at(
          48,
          -128,
          1,
          stroke("M0 -22V-8", ink, 7) +
            path("M-20 14C-13 8 -15 -14 0 -14C15 -14 13 8 20 14Z", metal, 3.5) +
            path("M20 14C13 8 15 -14 0 -14C8 -8 6 6 9 14Z", darker(metal, 0.22)) +
            circle(0, 18, 5, darker(metal, 0.3), 3) +
            path("M-23 11H23V16H-23Z", lighter(metal, 0.3), 3),
        ) +
        rod("M48 -106V-60", cord, 4, 2.5) +
        path("M42 -62H54L58 -40Q48 -34 38 -40Z", cord, 3) +
        stroke("M44 -56L42 -42M48 -56V-40M52 -56L54 -42", lighter(cord, 0.4), 2),
    )
  );
};

/** Where something is being built: a frame of laths under a dust sheet. */
const site = size => {
  // Listed from the back corner to the near one, and used by index below, so this order must be
  // kept. The height grows with the ground: 58 for size 1, about 80 for 2.2. The extra 6 in top is
  // the slab.
  const posts = [
      [0, 0],
      [size, 0],
      [0, size],
      [size, size],
    ],
    h = 40 + size * 18,
    top = (x, y) => iso(x, y, h + 6);
  let s = slab(-0.1, -0.1, size + 0.1, size + 0.1, 6, "#D2C3AC");
  const post = ([x, y]) => beam(iso(x, y, 6), top(x, y), "#D9A15C", 5);
  // The back and side posts, the braces and the pile of planks come before the near post and its
  // two beams, which makes the pile look as if it lay inside the frame.
  s += post(posts[0]) + beam(top(0, 0), top(size, 0), paleWood) + beam(top(0, 0), top(0, size), paleWood) + post(posts[1]) + post(posts[2]);
  s += beam(iso(0, size * 0.1, 8), iso(0, size, h * 0.9), paleWood, 4) + beam(iso(size * 0.1, 0, 8), iso(size, 0, h * 0.9), paleWood, 4);
  s += repeat(3, i =>
    block([size * 0.2, size * 0.5 + i * 0.0, 6 + i * 8], [size * 0.2 + size * 0.6, size * 0.5 + 0.26, 14 + i * 8], i % 2 ? "#D9A15C" : paleWood, 2.5),
  );
  s += post(posts[3]) + beam(top(size, 0), top(size, size), paleWood) + beam(top(0, size), top(size, size), paleWood);
  // the sheet hangs over the back corner
  const [a, b, c] = [top(0, size * 0.62), top(0, 0), top(size * 0.62, 0)],
    drop = h * 0.62;
  // The upper edge goes from the left beam over the back corner, raised by 5 so that the beams do
  // not show, to the right beam. The hem returns in four curves whose middle points lie higher
  // than their ends, which gives it hanging tips. It uses a plain 0 as the x of the corner, so the
  // frame has to start at the origin.
  s +=
    path(
      `M${a.map(num).join(" ")}L${b[0]} ${num(b[1] - 5)}L${c.map(num).join(" ")}L${num(c[0] - 4)} ${num(c[1] + drop)}Q${num(c[0] * 0.72)} ${num(c[1] + drop * 0.62)} ${num(c[0] * 0.5)} ${num(c[1] + drop * 0.78)}Q${num(c[0] * 0.2)} ${num(b[1] + drop * 0.7)} 0 ${num(b[1] + drop * 0.95)}Q${num(a[0] * 0.3)} ${num(b[1] + drop * 0.6)} ${num(a[0] * 0.55)} ${num(a[1] + drop * 0.8)}Q${num(a[0] * 0.8)} ${num(a[1] + drop * 0.56)} ${num(a[0] + 3)} ${num(a[1] + drop)}Z`,
      "#FFF6E2",
      3.5,
    ) +
    stroke(
      `M0 ${num(b[1] + 2)}V${num(b[1] + drop * 0.7)}M${num(c[0] * 0.5)} ${num(c[1] * 0.5 + b[1] * 0.5 + 4)}V${num(c[1] + drop * 0.5)}M${num(a[0] * 0.5)} ${num(a[1] * 0.5 + b[1] * 0.5 + 4)}V${num(a[1] + drop * 0.5)}`,
      "#DCC8A4",
      3,
    );
  return s;
};

/** Tips from under the plates. */
const tipJar = level => {
  // Both grow with the level: the jar is 76, 108 or 140 high, and the coins are allowed 38, 64 or
  // 90 of it, so the pile stays below the rim.
  const top = 44 + level * 32,
    coins = 12 + level * 26,
    [x, y] = iso(0.5, 0.5, 8);
  // The darker ellipse lies 2.5 lower than the bright one and shows as the coin's edge.
  const coin = (cx, cy, turn = 0) =>
    turned(cx, cy, turn, ellipse(0, 0, 13, 7, "#C98A1E", 2.5) + ellipse(0, -2.5, 12, 6, "#FFC93A") + ellipse(0, -2.5, 6, 3, "#FFE98A"));
  // A row is kept while row * 13 is below coins. Level 1 keeps 0, 13 and 26 and drops 39, so it
  // has three rows of four; level 2 has five and level 3 all seven. A fuller jar needs more
  // numbers in the list, not just a larger coins. Rows are moved by 5 and -4 in turn, so coins do
  // not stand in straight columns.
  const pile = [0, 1, 2, 3, 4, 5, 6]
    .filter(row => row * 13 < coins)
    .map(row => [-26, -9, 9, 26].map((cx, i) => coin(cx + (row % 2 ? 5 : -4), -8 - row * 13 - (i % 2 ? 4 : 0), (i - 1.5) * 7)).join(""))
    .join("");
  // The back of the jar, the pile, then the front in a colour that is mostly clear, so the coins
  // are seen through glass. The label and the coins on the ground come after the glass.
  return (
    slab(0, 0, 1, 1, 8, "#C98D4E") +
    at(
      x,
      y,
      1,
      path(
        `M-42 ${-top}C-50 ${-top + 14} -48 ${-top + 24} -48 ${-top + 36}V-8Q-46 12 0 12Q46 12 48 -8V${-top + 36}C48 ${-top + 24} 50 ${-top + 14} 42 ${-top}Z`,
        "#DDF1F6",
        4,
      ),
      pile,
      path(
        `M-48 ${-top + 40}V-8Q-46 12 0 12Q46 12 48 -8V${-top + 40}C48 ${-top + 24} 50 ${-top + 14} 42 ${-top}H-42C-50 ${-top + 14} -48 ${-top + 24} -48 ${-top + 40}Z`,
        "#BDE4F040",
        4,
      ),
      stroke(`M-36 ${-top + 26}V-16M-26 ${-top + 22}V${-top + 40}`, "#FFFFFF", 5, 'opacity=".85"'),
      ellipse(0, -top, 43, 13, "#EAF7FA", 4),
      ellipse(0, -top, 34, 8.5, "#9FC6D4"),
      box(-24, -30, 48, 24, "#FFF8E6", 3, 4),
      circle(0, -18, 7, "#FFC93A", 2.5),
      level > 1 ? coin(56, 18, 10) + (level > 2 ? coin(-58, 16, -12) + coin(66, 8) : "") : "",
    )
  );
};

/** Rooms are seen through it that are not there. */
const keyholeGate =
  path("M-46 8C-46 -4 -30 -10 0 -10C30 -10 46 -4 46 8C46 18 30 24 0 24C-30 24 -46 18 -46 8Z", "#8F8A9E", 4) +
  path("M-40 6V-96A40 40 0 0 1 40 -96V6Q0 18 -40 6Z", brass, 4.5) +
  path("M14 9V-134A40 40 0 0 1 40 -96V6Q28 9 14 9Z", darker(brass, 0.25)) +
  stroke("M-32 -8V-96C-32 -112 -24 -122 -14 -126", "#FFF0B0", 5) +
  path("M0 -108A19 19 0 0 1 11 -73L23 -14Q0 -8 -23 -14L-11 -73A19 19 0 0 1 0 -108Z", "#5A3FA8", 4) +
  path("M0 -100A12 12 0 0 1 6 -76L15 -18Q0 -14 -15 -18L-6 -76A12 12 0 0 1 0 -100Z", "#A974F0") +
  path("M0 -94A7 7 0 0 1 3 -80L8 -24Q0 -21 -8 -24L-3 -80A7 7 0 0 1 0 -94Z", "#E8D0FF") +
  circle(-28, -118, 3.5, "#C98A1E", 2) +
  circle(28, -118, 3.5, "#8E5E1E", 2);

/** By boat along the gutters. */
const gutter =
  polygon([iso(0, 0.2), iso(2, 0.2), iso(2, 0.8), iso(0, 0.8)], "#6F8294", 4) +
  polygon([iso(0, 0.28, 2), iso(2, 0.28, 2), iso(2, 0.72, 2), iso(0, 0.72, 2)], "#4CC3E6", 3) +
  stroke(`M${iso(0.3, 0.5).map(num).join(" ")}l24 12M${iso(1.5, 0.42).map(num).join(" ")}l18 9`, "#FFFFFF", 3.5) +
  block([0, 0.8, -4], [2, 0.92, 5], "#8FA3B4") +
  block([-0.04, 0.78, 4], [2.04, 0.96, 10], "#B4C4D0") +
  put(
    iso(0.95, 0.44, 6),
    path("M-44 -14H44L26 10H-26Z", "#FFF8E6", 3.5) +
      path("M8 -14H44L26 10H6Z", "#DCCFB8") +
      path("M-20 -14L2 -58L24 -14Z", "#FFF8E6", 3.5) +
      path("M2 -58L24 -14H4Z", "#DCCFB8") +
      stroke("M-34 -9H-8", "#9AB4D0", 2.5) +
      stroke("M2 -58V-72", ink, 4) +
      path("M3 -72L20 -66L3 -60Z", "#E0504A", 2.5),
  );

/** A door that lies in the floor and lets light out; where the party drops through. */
const floorDoor =
  polygon([iso(0, 0), iso(1.3, 0), iso(1.3, 1.9), iso(0, 1.9)], "#8A5A34", 4.5) +
  polygon([iso(0.12, 0.12), iso(1.18, 0.12), iso(1.18, 1.78), iso(0.12, 1.78)], "#FFD95E", 3.5) +
  polygon([iso(0.24, 0.26), iso(1.06, 0.26), iso(1.06, 1.64), iso(0.24, 1.64)], "#FFF6C8", 0) +
  polygon([iso(0.4, 0.5), iso(0.9, 0.5), iso(0.9, 1.4), iso(0.4, 1.4)], "#FFFFFF", 0) +
  polygon([iso(0.12, 0.12), iso(0.12, 1.78), iso(0.12, 1.78, 92), iso(0.12, 0.12, 92)], "#B8763A", 4) +
  polygon([iso(0.12, 0.34, 12), iso(0.12, 1.56, 12), iso(0.12, 1.56, 80), iso(0.12, 0.34, 80)], "#C98D4E", 3) +
  circle(...iso(0.12, 1.44, 46), 5, brass, 2.5);

/**
 * Its origin is on the ground between the two posts. It is entered with no width or depth, so that
 * point becomes the anchor; the lamp post is made in the same way.
 */
const noticeBoard =
  rod("M-42 6V-84M42 6V-84", wood, 8, 3.5) +
  path("M-56 -96H56V-30H-56Z", "#C9956A", 4) +
  path("M-50 -90H50V-36H-50Z", "#A9754A") +
  turned(-28, -66, -5, box(-14, -17, 28, 32, "#FFF8E6", 2.5, 2), stroke("M-8 -8H8M-8 -1H8M-8 6H3", "#B8A080", 2.5), circle(0, -16, 3.5, "#E0504A", 2)) +
  turned(
    8,
    -62,
    4,
    box(-13, -20, 26, 36, "#FFF0B4", 2.5, 2),
    circle(0, -4, 7, "#E8A0A8"),
    stroke("M-7 10H7", "#B8A080", 2.5),
    circle(0, -19, 3.5, "#4F8FD0", 2),
  ) +
  turned(36, -70, -8, box(-9, -10, 18, 20, "#CFE8F4", 2.5, 2), circle(0, -10, 3, "#5CB85A", 2)) +
  path("M-66 -94L0 -122L66 -94L62 -86L0 -110L-62 -86Z", "#E0604A", 4);

/**
 * Lit and unlit share every metal part. The glass changes its colour and holds either a flame or a
 * streak of light, both drawn before the roof and the collar that close the lantern.
 */
const lampPost = lit =>
  rod("M0 0V-112", "#4C5A6E", 7, 3.5) +
  stroke("M-2 -4V-108", "#8A9CB4", 2.2) +
  path("M-14 4L-9 -10H9L14 4Q0 10 -14 4Z", "#4C5A6E", 3.5) +
  rod("M-14 -92H14", "#4C5A6E", 4, 2.5) +
  path("M-15 -146L-11 -112H11L15 -146Z", lit ? "#FFE58A" : "#A9B8C4", 3.5) +
  (lit ? path("M0 -138C5 -130 8 -127 7 -121A7 7 0 0 1 -7 -121C-7 -128 -3 -130 0 -138Z", "#F2702E") : stroke("M-6 -140L-8 -124", "#DCE6EE", 3.5)) +
  path("M-21 -146L0 -166L21 -146Z", "#4C5A6E", 3.5) +
  circle(0, -169, 4.5, brass, 3) +
  path("M-13 -112H13V-106H-13Z", "#4C5A6E", 3);

// ---- what lies around sites

const iron = "#5F6B78",
  mud = "#7A5234";
/**
 * Brings its own shadow, because the small things do not go through add, which gives one to the
 * buildings. The three feet come last: upside down, they are on top.
 */
const upturnedPot =
  shadeBelow(0, 0, 56) +
  stroke("M-36 -20C-54 -24 -54 -4 -40 -6M36 -20C54 -24 54 -4 40 -6", ink, 6) +
  path("M-40 -4C-48 -46 -30 -66 0 -66C30 -66 48 -46 40 -4Q0 18 -40 -4Z", iron, 3.5) +
  path("M40 -4C48 -46 30 -66 0 -66C22 -56 28 -30 20 4Z", darker(iron, 0.3)) +
  rod("M-41 -5Q0 17 41 -5", lighter(iron, 0.2), 6) +
  stroke("M-29 -26C-29 -40 -24 -50 -14 -55", lighter(iron, 0.55), 4.5) +
  repeat(3, i => rod(`M${(i - 1) * 17} ${i === 1 ? -58 : -62}l${(i - 1) * 4} -10`, iron, 5));
const mudHole =
  path("M-78 2C-84 -22 -44 -34 -14 -30C20 -42 78 -28 80 -4C88 20 40 36 6 30C-26 40 -74 26 -78 2Z", mud, 3) +
  ellipse(0, 0, 56, 20, darker(mud, 0.25)) +
  stroke("M-52 -12Q-36 -22 -18 -21M30 18Q48 16 58 6", lighter(mud, 0.35), 4) +
  turned(-54, 10, -18, path("M-13 -9H13V9H-13Z", "#FFF8E6", 2.5) + path("M-13 -9L0 2L13 -9", "none", 2)) +
  ellipse(92, 16, 9, 5, mud, 2.5) +
  ellipse(-70, 30, 7, 4, mud, 2.5);
const lampRing =
  `<ellipse rx="104" ry="52" fill="#fff" opacity=".16"/><ellipse rx="104" ry="52" fill="none" stroke="#fff" stroke-width="5"/>` +
  `<ellipse rx="86" ry="43" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="12 11" stroke-linecap="round"/>`;
/**
 * These share one box, from -120 to 120 across and from -100 to 70 down, so a new piece has to fit
 * in it around the origin. The widest, the ring, reaches about 107 with its line.
 */
const smallThings = [
  ["upturned-pot", upturnedPot],
  ["mud-hole", mudHole],
  ["lamp-ring", lampRing],
  ["raindrop", stroke("M7 -34L-7 34", "#fff", 2.6)],
].map(([name, svg]) => ({ name, svg, defs: softShade, ppu: 103, box: [-120, -100, 240, 170] }));

export async function sprites() {
  const list = [],
    levels = [1, 2, 3];
  /** `width` and `depth`: the tiles it covers. Boxes are generous: transparent borders are cut off. */
  const add = (name, width, depth, svg, height = 260, scale = 1.22) => {
    // A drawing starts at its back corner, but the sprite is held by the middle of its ground, so
    // that is where the shadow and the anchor go. Width and depth must match what was drawn, or
    // the building will stand beside its tiles.
    const middle = iso(width / 2, depth / 2);
    // The shadow grows with the ground but is at least 46, which is what things without width or
    // depth get; 1.7 by 1.5 gives 129. That building's box runs from -166 to 192 across and from
    // -260 to 172 down: height is the room above the back corner. A larger scale makes unit
    // smaller: 64 for 1, about 52 for 1.22.
    list.push({
      name,
      svg: shadeBelow(...middle, Math.max(46, (width + depth) * 36 + 14)) + svg,
      defs: softShade,
      anchor: middle,
      ppu: 103,
      unit: 64 / scale,
      box: [-(depth + 1.1) * 64, -height, (width + depth + 2.4) * 64, (width + depth) * 32 + height + 70],
    });
  };
  // The level becomes the end of the name, so each of these drawings must accept 1, 2 and 3.
  for (const level of levels) {
    add(`hearth-${level}`, 1.7, 1.5, hearth(level), 260, 1.4);
    add(`empty-chair-${level}`, 1.7, 1.5, emptyChair(level), 340);
    add(`yard-${level}`, 1.7, 1.7, yard(level));
    // The stand is drawn about its own foot, not from a back corner, so it is first moved to the
    // middle of its half tile, where the anchor will be.
    add(`coat-stand-${level}`, 0.5, 0.5, put(iso(0.25, 0.25), coatStand(level)), 260, 1.1);
    add(`sawhorse-${level}`, 1.7, 1.7, sawhorse(level));
    add(`crumb-pit-${level}`, 1.7, 1.7, crumbPit(level));
    add(`cold-shelf-${level}`, 1.5, 1.2, coldShelf(level));
  }
  // The office has two levels, unlike the others.
  for (const level of [1, 2]) add(`office-${level}`, 1.7, 1.5, office(level));
  add("cupboard", 1.25, 0.8, cupboard(false));
  // Same ground as the closed one, hence the same anchor and box, so the door can open in place.
  // The leaf reaches about 92 to the left, within the 122 that the box leaves.
  add("cupboard-open", 1.25, 0.8, cupboard(true));
  add("cupboard-gold", 1.25, 0.8, cupboard(false, "#FFF0A8", "#E0A030"));
  add("bell-pull", 1, 1, bellPull(false));
  add("bell-pull-on", 1, 1, bellPull(true));
  for (const level of levels) add(`tip-jar-${level}`, 1, 1, tipJar(level));
  // Without width or depth the middle is the back corner itself, so the gate is held at its own
  // origin.
  add("keyhole-gate", 0, 0, keyholeGate);
  add("gutter", 2, 1, gutter);
  add("floor-door", 1.3, 1.9, floorDoor, 260, 1);
  add("notice-board", 0, 0, noticeBoard);
  // The size appears three times and has to agree: the ground for add and the frame that site
  // draws on it.
  add("site-small", 1, 1, site(1));
  add("site", 1.6, 1.6, site(1.6));
  add("site-large", 2.2, 2.2, site(2.2));
  // Already complete entries, with a box and ppu of their own, so they skip add.
  list.push(...smallThings);
  add("lamp-post", 0, 0, lampPost(false), 260, 1);
  add("lamp-post-lit", 0, 0, lampPost(true), 260, 1);
  return list;
}
