// Writes PNG files from raw RGBA pixels.
import { deflate } from "node:zlib";
import { promisify } from "node:util";
import { crc32 } from "../crc32.mjs";

export async function png(width, height, pixels) {
  const stride = width * 4,
    raw = Buffer.alloc((stride + 1) * height);
  for (let y = 0; y < height; y++) {
    // filter "up" costs nothing and halves the file
    const row = y * (stride + 1),
      above = (y - 1) * stride;
    raw[row] = y ? 2 : 0;
    // Storing into a Buffer wraps modulo 256, which the filter relies on: 10 below 200 gives -190,
    // stored as 66, and a reader gets (66 + 200) % 256 = 10 back.
    for (let i = 0; i < stride; i++) raw[row + 1 + i] = pixels[y * stride + i] - (y ? pixels[above + i] : 0);
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // 8 bits per channel, colour type RGBA; the last three bytes stay 0.
  header.set([8, 6], 8);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk("IHDR", header),
    chunk("IDAT", await promisify(deflate)(raw, { level: 6 })),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

/**
 * The length counts the data alone, while the checksum covers type and data.
 */
function chunk(type, data) {
  const out = Buffer.alloc(data.length + 12);
  out.writeUInt32BE(data.length, 0);
  out.write(type, 4, "latin1");
  data.copy(out, 8);
  out.writeUInt32BE(crc32(out.subarray(4, 8 + data.length)), 8 + data.length);
  return out;
}
