// What all drawings share: the ink colour, colour mixing, short forms for svg shapes,
// and the projection of the world (one ground tile is a diamond 128 wide and 64 high).
import { readFileSync } from "node:fs";
import { OUTLINE, mix } from "./kit.mjs";

export { mix };
export const ink = OUTLINE;

export const lighter = (colour, part) => mix(colour, "#ffffff", part);
/** Shade leans to violet, so that it never looks dirty. */
export const darker = (colour, part) => mix(colour, "#3a1440", part);

/** A number as svg wants it: one decimal, no trailing zero. */
export const num = value => String(+value.toFixed(2));

export const path = (d, fill = "none", width = 0, extra = "") =>
  `<path d="${d}" fill="${fill}"${width ? ` stroke="${ink}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"` : ""}${extra ? " " + extra : ""}/>`;

/** A shape whose outline lies outside of its fill. */
export const blob = (d, fill, width = 7) => path(d, fill, width, 'paint-order="stroke"');

export const stroke = (d, colour, width, extra = "") =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${extra ? " " + extra : ""}/>`;

/** A bar with an outline: ink below, colour above. */
export const rod = (d, colour, width, edge = 3) => stroke(d, ink, width + edge * 2) + stroke(d, colour, width);

export const circle = (x, y, r, fill, width = 0) =>
  `<circle cx="${num(x)}" cy="${num(y)}" r="${num(r)}" fill="${fill}"${width ? ` stroke="${ink}" stroke-width="${width}"` : ""}/>`;

export const ellipse = (x, y, rx, ry, fill, width = 0) =>
  `<ellipse cx="${num(x)}" cy="${num(y)}" rx="${num(rx)}" ry="${num(ry)}" fill="${fill}"${width ? ` stroke="${ink}" stroke-width="${width}"` : ""}/>`;

export const box = (x, y, w, h, fill, width = 0, radius = 0) =>
  `<rect x="${num(x)}" y="${num(y)}" width="${num(w)}" height="${num(h)}" rx="${radius}" fill="${fill}"${width ? ` stroke="${ink}" stroke-width="${width}" stroke-linejoin="round"` : ""}/>`;

export const group = (transform, ...parts) => `<g transform="${transform}">${parts.join("")}</g>`;
export const at = (x, y, scale, ...parts) => group(`translate(${num(x)} ${num(y)})${scale === 1 ? "" : ` scale(${scale})`}`, ...parts);
export const turned = (x, y, degrees, ...parts) => group(`translate(${num(x)} ${num(y)}) rotate(${num(degrees)})`, ...parts);
export const mirrored = (...parts) => group("scale(-1 1)", ...parts);

export const repeat = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join("");

const stops = list =>
  list.map(([offset, colour, opacity = 1]) => `<stop offset="${offset}" stop-color="${colour}"${opacity === 1 ? "" : ` stop-opacity="${opacity}"`}/>`).join("");
/** Colours from top to bottom: [offset, colour, opacity]. */
export const fall = (id, ...list) => `<linearGradient id="${id}" x2="0" y2="1">${stops(list)}</linearGradient>`;
export const radial = (id, ...list) => `<radialGradient id="${id}">${stops(list)}</radialGradient>`;

/** The same sequence at each build, so that pictures do not change by themselves. */
export function dice(seed = 7) {
  const next = () => (seed = (seed * 16807) % 2147483647) / 2147483647;
  return (from = 0, to = 1) => from + next() * (to - from);
}

export const lerp = (a, b, part) => a.map((v, i) => v + (b[i] - v) * part);

/** A place on the ground, in tiles, and its height: where it is in the drawing. */
export const iso = (x, y, height = 0) => [(x - y) * 64, (x + y) * 32 - height];
export const lift = (point, height) => [point[0], point[1] - height];
export const outline = points => "M" + points.map(p => p.map(num).join(" ")).join("L");
export const polygon = (points, fill, width = 3, extra = "") => path(outline(points) + "Z", fill, width, extra);
export const line = (a, b, colour, width = 2, opacity = 1) => stroke(outline([a, b]), colour, width, opacity === 1 ? "" : `opacity="${opacity}"`);
/** A beam between two points, with an outline. */
export const beam = (a, b, colour, width = 5, edge = 2.5) => rod(outline([a, b]), colour, width, edge);

/** Draws flat things on a wall: the left wall runs along x, the right one back along y. Up is minus. */
export const onLeftWall = (x, y, height, ...parts) => {
  const p = iso(x, y, height);
  return group(`matrix(1 .5 0 1 ${num(p[0])} ${num(p[1])})`, ...parts);
};
export const onRightWall = (x, y, height, ...parts) => {
  const p = iso(x, y, height);
  return group(`matrix(1 -.5 0 1 ${num(p[0])} ${num(p[1])})`, ...parts);
};

/**
 * The drawings of one svg file: each `<g id data-box="x y width height">` by its name.
 * The box lies around the anchor, which is 0,0; the `transform` only lays the file out as a sheet.
 */
export function drawings(file) {
  const source = readFileSync(new URL(`../../content/art/${file}`, import.meta.url), "utf8");
  const found = new Map();
  for (const [, id, area, body] of source.matchAll(/<g id="([^"]+)" data-box="([^"]+)"[^>]*>\n([\s\S]*?)\n<\/g>/g))
    found.set(id, { box: area.split(" ").map(Number), svg: body.replace(/\n\s*/g, "") });
  return found;
}

/**
 * An upright block on the ground from one corner to the other, both [x, y, height] in tiles and drawing units.
 * Draw the blocks of one thing from the back to the front.
 */
export function block([x0, y0, z0], [x1, y1, z1], colour, width = 3) {
  return (
    polygon([iso(x0, y1, z0), iso(x1, y1, z0), iso(x1, y1, z1), iso(x0, y1, z1)], colour, width) +
    polygon([iso(x1, y1, z0), iso(x1, y0, z0), iso(x1, y0, z1), iso(x1, y1, z1)], mix(colour, "#5a2a50", 0.3), width) +
    polygon([iso(x0, y0, z1), iso(x1, y0, z1), iso(x1, y1, z1), iso(x0, y1, z1)], lighter(colour, 0.28), width)
  );
}

/** The soft shade under whatever is too large for the common shadow; it needs `softShade` in its defs. The light comes from the top left. */
export const softShade = radial("shade", [0, "#1A3326", 0.62], [0.72, "#1A3326", 0.46], [1, "#1E3A1A", 0]);
export const shadeBelow = (x, y, reach, flat = 0.52) =>
  `<ellipse cx="${num(x + reach * 0.06)}" cy="${num(y + reach * 0.04)}" rx="${num(reach)}" ry="${num(reach * flat)}" fill="url(#shade)"/>`;
