// Equipment: each slot in the colours of each place, with its emblem. Pokers, the weapons, have a shape for every place.
import { fileURLToPath } from "node:url";
import { read } from "../arrange.mjs";
import { palette, shaded } from "../figures.mjs";

/**
 * Makes one icon for every pairing of a place with a slot, and one poker for each place: 9 times
 * 8, or 72 in all. The shapes are read from one SVG file and shared; a place adds its three
 * colours and its emblem.
 */
const places = {
  mat: { a: "#B98250", b: "#6CBB3C", t: "#E8C27A" },
  button: { a: "#D8504A", b: "#3F5FA8", t: "#FFC94D" },
  kettle: { a: "#5FA8C9", b: "#E08A52", t: "#DCE6EE" },
  harbour: { a: "#3F5F9A", b: "#E0584A", t: "#E8B85A" },
  spoon: { a: "#8C9AB0", b: "#5A6B82", t: "#F0F4F8" },
  candle: { a: "#8A5FB8", b: "#F2A53A", t: "#FFE9B0" },
  quilt: { a: "#F08AA8", b: "#4FB8AC", t: "#FFE08A" },
  porch: { a: "#F2BE2E", b: "#4F86C0", t: "#FFF4DA" },
  party: { a: "#4FC48A", b: "#F0609A", t: "#FFF6E0" },
};
/** Where the emblem sits on a slot's shape: x, y, size. */
const emblems = {
  helmet: [0, -15, 0.78],
  coat: [10, -3, 0.62],
  boots: [-10, -1, 0.62],
  cape: [0, 5, 1.05],
  shield: [0, 0, 1.35],
  ring: [0, -14, 0.85],
  locket: [0, 13, 0.8],
};

/**
 * Shapes are found by id: the slot's name, `emblem-` or `poker-` with the place. A new place or
 * slot needs its drawings there, or "undefined" is written into the icon without an error.
 */
export async function sprites() {
  const shapes = Object.fromEntries(
    read(fileURLToPath(new URL("../../../content/art/gear.svg", import.meta.url))).drawings.map(({ id, svg }) => [id, shaded(svg)]),
  );
  // The palette goes before the shapes within each icon, so one shape can take different colours.
  const icon = (name, colours, svg) => ({ name, page: "interface", keep: true, box: [-34, -34, 68, 68], ppu: 2, svg: palette(colours) + svg });
  return Object.entries(places).flatMap(([place, colours]) => [
    ...Object.entries(emblems).map(([slot, [x, y, size]]) =>
      icon(`gear-${place}-${slot}`, colours, `${shapes[slot]}<g transform="translate(${x} ${y}) scale(${size})">${shapes[`emblem-${place}`]}</g>`),
    ),
    icon(`gear-${place}-poker`, colours, `<g transform="translate(-5 5) rotate(42) scale(.9)">${shapes[`poker-${place}`]}</g>`),
  ]);
}
