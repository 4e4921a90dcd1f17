// The three trays of the Sewing Box, and their keys.
import { lighter } from "../shapes.mjs";
import { key } from "./modes.mjs";
import { room } from "./outings.mjs";
import { stage } from "./pictures.mjs";

const trays = { top: "#3F8F8A", middle: "#A84A72", lining: "#5A3A80" };

const notions = [
  ["pin-hedge", 316, 290, 1.6],
  ["reel", 90, 326, 1.9],
  ["thimble", 206, 336, 1.6],
  ["button-standing", 436, 336, 1.5],
  ["reel-blue", 548, 326, 1.9],
];

/**
 * Each tray gives two sprites, its room in the full colour and its key in that colour lightened by
 * 0.3, and flatMap lays the pairs into one list of six.
 */
export async function sprites(kit) {
  // Awaited once before the loop, because all three rooms share this picture.
  const place = await stage(kit);
  return Object.entries(trays).flatMap(([name, colour]) => [
    { name: `stage-sewing-box-${name}`, ...room(place, colour, "#FFE0C8", "#FFD0A0", notions), page: "late", box: [0, 0, 632, 360], ppu: 1.5, keep: true },
    { name: `key-sewing-${name}`, svg: key(lighter(colour, 0.3)), page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true },
  ]);
}
