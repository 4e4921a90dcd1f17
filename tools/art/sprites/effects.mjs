// Light, hits and spells. What is white takes the colour that the game gives it.
// Drawings without variants are in content/art/effects.svg.
import { drawings } from "../shapes.mjs";

/** Soft shapes need few pixels. */
const soft = new Set(["shadow", "glow", "rays", "vignette"]);

export async function sprites() {
  return [...drawings("effects.svg")].map(([name, drawing]) => ({ name, ...drawing, ppu: soft.has(name) ? 64 : 103, keep: soft.has(name) }));
}
