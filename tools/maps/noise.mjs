// Chance that is the same in every build: a map must not change by itself.

export const hash = (x, y, seed = 0) => {
  let h = Math.imul(x | 0, 374761393) ^ Math.imul(y | 0, 668265263) ^ Math.imul(seed + 1, 2147483647 - 58);
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
};

const soft = t => t * t * (3 - 2 * t);

/** Smooth noise from 0 to 1. */
export function noise(x, y, seed = 0) {
  const i = Math.floor(x),
    j = Math.floor(y),
    u = soft(x - i),
    v = soft(y - j);
  const mix = (a, b, t) => a + (b - a) * t;
  return mix(mix(hash(i, j, seed), hash(i + 1, j, seed), u), mix(hash(i, j + 1, seed), hash(i + 1, j + 1, seed), u), v);
}

/** Two octaves around 0, from about -1 to 1: edges that look grown. */
export const rough = (x, y, seed = 0) => (noise(x * 0.11, y * 0.11, seed) - 0.5) * 1.4 + (noise(x * 0.37, y * 0.37, seed + 7) - 0.5) * 0.6;
