// Asks every module of sprites/ for its sprites and clips.
import { readdirSync } from "node:fs";
import * as kit from "./kit.mjs";

const PAGES = ["world", "interface", "late"];

/** All sprites and clips, complete with their defaults; a fault names the module and the sprite. */
export async function collect() {
  // Keyed by name across all modules, to catch a name that two of them draw.
  const sprites = new Map();
  const clips = [];
  const files = readdirSync(new URL("sprites/", import.meta.url)).filter(name => name.endsWith(".mjs"));
  // Sorted because the order of sprites goes into the hash of each company and into the order of
  // pages, which must not depend on the file system.
  for (const file of files.sort()) {
    const module = await import(new URL(`sprites/${file}`, import.meta.url));
    for (const sprite of await module.sprites(kit)) {
      const { name, page = "world", anchor = [0, 0], ppu, patch } = sprite;
      const fault = sprites.has(name) ? `is drawn by ${sprites.get(name).area}.mjs already` : faultOf({ ...sprite, page });
      if (fault) throw new Error(`${file}: sprite "${name}" ${fault}`);
      // Pixels per drawing unit: an interface sprite with ppu 2 and no unit gets 2, so a box of 68
      // becomes 136 pixels.
      const scale = ppu / (sprite.unit ?? (page === "world" ? kit.SCENERY_UNIT : 1));
      const borders = (patch ?? [0, 0, 0, 0]).map(border => border * scale);
      sprites.set(name, { ...sprite, area: file.slice(0, -4), page, anchor, scale, trim: !sprite.keep && !patch, patch: borders });
    }
    for (const clip of (await module.clips?.(kit)) ?? []) clips.push({ ...clip, file });
  }
  // Checked only after the last module is in, since a clip may use frames that another module
  // draws.
  for (const { name, frames, file } of clips) {
    const missing = frames.find(frame => !sprites.has(frame));
    if (missing) throw new Error(`${file}: clip "${name}" has no sprite "${missing}"`);
  }
  return { sprites: [...sprites.values()], clips };
}

function faultOf({ name, page, box, ppu }) {
  if (!/^[\w+.-]+$/.test(name)) return "has an unusable name";
  if (!PAGES.includes(page)) return `wants the unknown page "${page}"`;
  // A missing or NaN ppu fails the comparison too. Null means no fault.
  return box?.length === 4 && ppu > 0 ? null : "lacks box or ppu";
}
