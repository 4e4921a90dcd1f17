// A whole map seen from far above, for whoever edits it.
import { deflateSync } from "node:zlib";
import { crc32 } from "../crc32.mjs";

const colours = {
  ground_mat: 0x9fd44f,
  ground_button: 0x7fb63f,
  ground_mere: 0x9fdc8a,
  ground_sand: 0xe8cf92,
  ground_slate: 0xa9b4ae,
  ground_wax: 0xd8c9a0,
  ground_quilt: 0xb9d860,
  ground_porch: 0x7f9a86,
  rise: 0x4f7f3a,
  rise_slate: 0x6f7f7a,
  rise_sand: 0xb08f5a,
  rise_porch: 0x4a665a,
  road: 0xe6c58a,
  water: 0x4fa8f0,
};

export function picture(level) {
  const size = level.Map.x * level.Tile.x,
    scale = 4,
    width = size * scale,
    height = (size * scale) / 2,
    pixels = Buffer.alloc(width * height * 4);
  // The map is drawn as a diamond: x - y runs across, x + y runs up. At size 64 the picture is 256
  // by 128, cell 0,0 lands at 0,64 and cell 63,-63 at 252,64.
  const dot = (x, y, colour, r = 1) => {
    const px = Math.round(((x - y) * scale) / 2),
      py = Math.round(height / 2 - ((x + y) * scale) / 4);
    // With r 1 a dot is three pixels wide and high, which closes the gaps between neighbours two
    // pixels across and one up.
    for (let i = -r; i <= r; i++)
      for (let j = -r; j <= r; j++) {
        const k = ((py + j) * width + px + i) * 4;
        // A pixel past the right edge would otherwise land in the next row. The shift can turn
        // negative, and >>> 0 undoes that for writeUInt32BE.
        if (px + i >= 0 && px + i < width && py + j >= 0 && py + j < height) pixels.writeUInt32BE(((colour << 8) | 255) >>> 0, k);
      }
  };
  for (const [list, fallback] of [
    [level.mapData, 0x9fd44f],
    [level.roadData, 0xe6c58a],
    [level.waterData, 0x4fa8f0],
    [level.blockData, 0x4f7f3a],
  ])
    for (const { n, x, y } of list) dot(x, y, colours[n] ?? fallback);
  for (const { n, x, y } of level.decoData) if (n.startsWith("mark_")) dot(x, y, 0xa95fe8, 6);
  for (const { SpawnerType, IncludeTiles } of level.Spawners) dot(IncludeTiles[0].x, IncludeTiles[0].y, SpawnerType ? 0x1f5a2a : 0xf0433a, 2);
  // Undoes the world position, where x is the cell's x - y and y is half of x + y: pos 4,3 is cell
  // 5,1.
  for (const { pos } of level.Buildings) dot(pos.y + pos.x / 2, pos.y - pos.x / 2, 0xffffff, 4);
  return png(width, height, pixels);
}

function png(width, height, pixels) {
  const chunk = (type, data) => {
    const out = Buffer.alloc(data.length + 12);
    out.writeUInt32BE(data.length);
    out.write(type, 4, "latin1");
    data.copy(out, 8);
    // The checksum covers the type and the data, not the length.
    out.writeUInt32BE(crc32(out.subarray(4, 8 + data.length)), 8 + data.length);
    return out;
  };
  const head = Buffer.alloc(13),
    raw = Buffer.alloc((width * 4 + 1) * height);
  head.writeUInt32BE(width);
  head.writeUInt32BE(height, 4);
  head[8] = 8;
  head[9] = 6;
  // Each row begins with a filter byte, left at 0 for no filter.
  for (let j = 0; j < height; j++) pixels.copy(raw, j * (width * 4 + 1) + 1, j * width * 4, (j + 1) * width * 4);
  return Buffer.concat([Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]), chunk("IHDR", head), chunk("IDAT", deflateSync(raw)), chunk("IEND", Buffer.alloc(0))]);
}
