// Worker thread: draws one sprite and trims its transparent borders.
import { parentPort, workerData } from "node:worker_threads";
import { createRequire } from "node:module";
/**
 * Only the folder of this path counts for the lookup; index.js need not exist.
 */
const { Resvg } = createRequire(workerData.packages + "/index.js")("@resvg/resvg-js");

parentPort.on("message", sprite => {
  try {
    const drawn = draw(sprite);
    // Hands the buffer over without a copy. That works because draw() makes a new array for each
    // sprite and doesn't use it afterwards.
    parentPort.postMessage({ drawn }, [drawn.pixels.buffer]);
  } catch (error) {
    // Sent as a message, so the worker lives on and can take the next sprite.
    parentPort.postMessage({ error: `sprite ${sprite.name}: ${error.message}` });
  }
});

function draw({ name, svg, defs = "", box: [x, y, width, height], scale, trim }) {
  // Rounded up, and the viewBox grows to match, so the scale stays exact: 33 units at 1.5 give 50
  // pixels that show 33.33 units.
  const w = Math.ceil(width * scale),
    h = Math.ceil(height * scale);
  const image = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${w}" height="${h}" viewBox="${x} ${y} ${w / scale} ${h / scale}"><defs>${defs}</defs>${svg}</svg>`,
    { font: { loadSystemFonts: false } },
  ).render();
  const source = image.pixels; // already premultiplied
  let left = 0,
    top = 0,
    right = w - 1,
    bottom = h - 1;
  if (trim) {
    // Starts inside out, so the first visible pixel sets all four sides, and right stays -1 if
    // there is none.
    left = w;
    top = h;
    right = bottom = -1;
    for (let j = 0; j < h; j++)
      for (let i = 0; i < w; i++)
        if (source[(j * w + i) * 4 + 3] > 2) {
          if (i < left) left = i;
          if (i > right) right = i;
          if (j < top) top = j;
          bottom = j;
        }
    if (right < 0) throw new Error("nothing is drawn inside its box");
  }
  // True if the drawing reaches the edge of its box, where part of it may be lost.
  const cut = trim && (left === 0 || top === 0 || right === w - 1 || bottom === h - 1);
  const tw = right - left + 1,
    th = bottom - top + 1,
    pixels = new Uint8Array(tw * th * 4);
  for (let j = 0; j < th; j++) pixels.set(source.subarray(((j + top) * w + left) * 4, ((j + top) * w + left + tw) * 4), j * tw * 4);
  return { pixels, w: tw, h: th, left, top, cut };
}
