// Shapes on the map's cells. Places are [u, v]: u is the cell's x, v its y turned positive.

/** Where a place lies in the world: x to the right, y up, as the screen and the quests' hints have it. */
export const toWorld = ([u, v]) => [u + v, (u - v) / 2];

/** The place under a point of the world. */
export const spot = (x, y) => [x / 2 + y, x / 2 - y];

/** A smooth line through all points, in steps of about half a cell. */
export function curve(points) {
  const line = [],
    at = i => points[Math.max(0, Math.min(points.length - 1, i))];
  for (let i = 0; i + 1 < points.length; i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const steps = Math.max(2, Math.ceil(Math.hypot(c[0] - b[0], c[1] - b[1]) * 2));
    for (let s = 0; s < steps; s++) {
      const t = s / steps,
        f = k => 0.5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t * t * t);
      line.push([f(0), f(1)]);
    }
  }
  line.push(points.at(-1));
  return line;
}

/** Cells of a round patch, nearest first. */
export function disc([u, v], radius, keep = () => true) {
  const cells = [];
  for (let i = Math.ceil(u - radius); i <= u + radius; i++)
    for (let j = Math.ceil(v - radius); j <= v + radius; j++) if (Math.hypot(i - u, j - v) <= radius && keep(i, j)) cells.push([i, j]);
  return cells.sort((a, b) => Math.hypot(a[0] - u, a[1] - v) - Math.hypot(b[0] - u, b[1] - v));
}
