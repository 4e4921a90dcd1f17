// A house with a tiled saddle roof, as the town's buildings share it. Its back corner stands on 0,0.
import { beam, box, circle, darker, ink, iso, lerp, lift, lighter, line, mix, num, onLeftWall, onRightWall, path, polygon, stroke } from "./shapes.mjs";

/**
 * x and y are the upper left corner of the glass; the frame stands out 3 units around it and the
 * sill 5 to each side.
 */
export const houseWindow = (x, y, w = 20, h = 22) =>
  box(x - 3, y - 3, w + 6, h + 6, "#7A4A28", 2.5, 3) +
  box(x, y, w, h, "#FFE58A", 0, 2) +
  path(`M${x} ${y + h}V${y}H${x + w}Z`, "#FFF6C8") +
  stroke(`M${x + w / 2} ${y}V${y + h}M${x} ${y + h / 2}H${x + w}`, "#7A4A28", 3) +
  box(x - 5, y + h + 2, w + 10, 5, "#B8763A", 2);

/**
 * Stands on y 0 and grows towards negative y. The arch takes half the width from the height: at 40
 * high and 28 wide the sides end at -26 and the arch tops out at -40.
 */
export const houseDoor = (x, height, w = 28, colour = "#9A5B2E") =>
  path(`M${x} 0V${-height + w / 2}A${w / 2} ${w / 2} 0 0 1 ${x + w} ${-height + w / 2}V0Z`, colour, 3) +
  stroke(`M${num(x + w / 3)} 0V${-height + 4}M${num(x + (2 * w) / 3)} 0V${-height + 4}`, mix(colour, "#000000", 0.3), 2) +
  circle(x + w - 6, -height * 0.42, 2.5, "#FFD95E");

/** A floor slab of stone or planks under a house. */
export const slab = (x0, y0, x1, y1, height, colour) =>
  polygon([iso(x0, y1), iso(x1, y1), iso(x1, y1, height), iso(x0, y1, height)], mix(colour, "#5a2a30", 0.2)) +
  polygon([iso(x1, y1), iso(x1, y0), iso(x1, y0, height), iso(x1, y1, height)], mix(colour, "#5a2a50", 0.38)) +
  polygon([iso(x0, y0, height), iso(x1, y0, height), iso(x1, y1, height), iso(x0, y1, height)], colour);

export const chimney = (x, y, z, height, colour = "#A99C94", size = 0.28) => {
  // The rim is the top square, grown by `out` on each side: 0.05 widens a size of 0.28 to 0.38,
  // and -0.05 narrows it to 0.18 for the dark opening, which must come last to lie on top.
  const top = z + height,
    rim = (out, fill, width) =>
      polygon(
        [iso(x - out, y + size + out, top), iso(x + size + out, y + size + out, top), iso(x + size + out, y - out, top), iso(x - out, y - out, top)],
        fill,
        width,
      );
  return (
    polygon([iso(x, y + size, z), iso(x + size, y + size, z), iso(x + size, y + size, top), iso(x, y + size, top)], colour) +
    polygon([iso(x + size, y + size, z), iso(x + size, y, z), iso(x + size, y, top), iso(x + size, y + size, top)], mix(colour, "#5a2a50", 0.3)) +
    rim(0.05, lighter(colour, 0.2), 3) +
    rim(-0.05, "#4A352C", 2)
  );
};

/**
 * `width` and `depth` in tiles, `height` of the walls and `rise` of the roof in drawing units.
 * `left` and `right` are drawn flat on the two walls, `behind` before the house.
 */
export function house({
  width: w,
  depth: d,
  height: h,
  rise,
  wall,
  roof,
  base = "#B9AFA6",
  timber,
  planks,
  rows = 5,
  left = "",
  right = "",
  behind = "",
  eaves = 0.16,
}) {
  const shade = mix(wall, "#5a2a50", 0.26),
    tile = darker(roof, 0.3);
  // The feet of the two visible walls: a to b is the left one, b to c the right one.
  const a = iso(0, d),
    b = iso(w, d),
    c = iso(w, 0);
  // Later shapes cover earlier ones, so the order runs from back to front. The right wall has a
  // fifth corner at half the depth, the gable under the ridge.
  let s =
    behind +
    polygon([a, b, lift(b, h), lift(a, h)], wall) +
    polygon([b, c, lift(c, h), iso(w, d / 2, h + rise), lift(b, h)], shade) +
    polygon([a, b, lift(b, 10), lift(a, 10)], base, 2.5) +
    polygon([b, c, lift(c, 10), lift(b, 10)], mix(base, "#5a2a50", 0.28), 2.5);
  if (planks)
    for (let i = 1; i < h / 12; i++)
      s +=
        line(lift(a, i * 12), lift(b, i * 12), mix(wall, "#3a1410", 0.35), 1.6, 0.7) +
        line(lift(b, i * 12), lift(c, i * 12), mix(wall, "#3a1410", 0.5), 1.6, 0.7);
  if (timber) {
    // dx and dy lead from the corner along the foot of its wall, so their signs keep each post on
    // its own wall. Corner b gets two, one for each side.
    const post = (p, dx, dy, colour) => polygon([p, lift(p, h), [p[0] + dx, p[1] + dy - h], [p[0] + dx, p[1] + dy]], colour, 2),
      dark = mix(timber, "#000000", 0.2);
    s +=
      post(a, 8, 4, timber) +
      post(b, -8, -4, timber) +
      post(b, 8, -4, dark) +
      post(c, -8, 4, dark) +
      polygon([lift(b, h), lift(c, h), lift(c, h - 7), lift(b, h - 7)], dark, 2);
  }
  // Doors and windows come after planks and posts, and the shadow under the eaves after them, so
  // that it darkens them too.
  s +=
    onLeftWall(0, d, 0, left) +
    onRightWall(w, d, 0, right) +
    polygon([lift(a, h - 2), lift(b, h - 2), lift(b, h - 15), lift(a, h - 15)], ink, 0, 'opacity=".25"');
  // the roof hangs over by `eaves`; only the slope towards the viewer shows
  const drop = (rise / (d / 2)) * eaves,
    A = iso(-eaves, d + eaves, h - drop),
    B = iso(w + eaves, d + eaves, h - drop),
    C = iso(w + eaves, d / 2, h + rise),
    D = iso(-eaves, d / 2, h + rise),
    E = iso(w + eaves, -eaves, h - drop);
  // The slope runs on past the wall: with a depth of 2, a rise of 40 and eaves of 0.16 its lower
  // edge lies 6.4 below the wall's top. The edges of the roof come first, then the slope itself.
  s +=
    polygon([C, E, lift(E, -7), lift(C, -10)], mix(tile, "#000000", 0.12)) +
    polygon([B, C, lift(C, -10), lift(B, -7)], lighter(roof, 0.25)) +
    polygon([A, B, lift(B, -7), lift(A, -7)], tile) +
    polygon([A, B, C, D], roof);
  // Rows run from the ridge (D to C) down to the eaves (A to B).
  for (let i = 0; i < rows; i++) {
    const p = lerp(D, A, i / rows),
      q = lerp(C, B, i / rows),
      p2 = lerp(D, A, (i + 1) / rows),
      q2 = lerp(C, B, (i + 1) / rows),
      count = Math.round(w * 5);
    // A light band on the upper 45% of the row, weaker further down: 0.16 in the first row, 0.04
    // in the fifth.
    s += polygon([p, q, lerp(q, q2, 0.45), lerp(p, p2, 0.45)], lighter(roof, 0.16 - 0.03 * i), 0, 'opacity=".8"');
    if (i) s += line(p, q, tile, 2.2);
    for (let k = 0; k < count; k++) {
      // Odd rows shift by half a tile. With 10 tiles, even rows have joints at 0.1 to 0.9 and odd
      // ones at 0.05 to 0.95; a joint at 1 would fall on the roof's edge and is left out.
      const part = (k + (i % 2 ? 0.5 : 1)) / count;
      if (part < 1) s += line(lerp(p, q, part), lerp(p2, q2, part), tile, 1.8, 0.65);
    }
  }
  // The outline is drawn again because the rows have painted over its inner half. The ridge beam
  // comes last and covers the upper ends of the first row.
  return s + polygon([A, B, C, D], "none") + beam(lift(D, 2), lift(C, 2), lighter(roof, 0.3), 5.5, 2.75);
}
