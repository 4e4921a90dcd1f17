// What all sprite modules share: colours, the third-party icons, and the character kit (figures.mjs).
import { packageJson } from "../packages.mjs";

export const OUTLINE = "#3A2416";
/** Drawing units that make one world unit: scenery and characters are drawn to different scales. */
export const SCENERY_UNIT = 64,
  FIGURE_UNIT = 51.2 / 0.56;

const rgb = colour => [1, 3, 5].map(i => parseInt(colour.slice(i, i + 2), 16));
/** `mix("#ff0000", "#ffffff", .3)`: 30% of the way to white. */
export const mix = (from, to, part) =>
  "#" +
  rgb(from)
    .map((value, i) =>
      Math.round(value + (rgb(to)[i] - value) * part)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("");

/** Makes the ids of a drawing its own, so that several drawings can stand in one sprite. */
export const prefixIds = (svg, prefix) =>
  svg
    .replace(/\bid="([^"]+)"/g, `id="${prefix}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${prefix}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${prefix}$1"`);

/** Inner svg of an icon, 32 units square for "fluent-emoji", 512 for "game-icons". */
export async function icon(set, name) {
  const found = (await icons(set))[name];
  if (!found) throw new Error(`no icon "${name}" in ${set}`);
  return found.body;
}
const sets = {};
const icons = set => (sets[set] ??= packageJson(`@iconify-json/${set}/icons.json`).then(data => data.icons));
