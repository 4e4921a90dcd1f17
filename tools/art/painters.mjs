// Threads that turn sprites into pixels: one for each core, hired when there is work.
import { once } from "node:events";
import { availableParallelism } from "node:os";
import { Worker } from "node:worker_threads";
import { packageFolder } from "../packages.mjs";
import { progress } from "../progress.mjs";

/** Hands `work` a function that draws one sprite, and answers it with pixels, size and offset. */
export async function withPainters(work) {
  const packages = await packageFolder();
  const [hired, idle, waiting] = [[], [], []];
  const hire = () => hired[hired.push(new Worker(new URL("draw.mjs", import.meta.url), { workerData: { packages } })) - 1];
  const next = () => idle.pop() ?? (hired.length < availableParallelism() ? hire() : new Promise(take => waiting.push(take)));

  async function draw(sprite) {
    const { name, svg, defs, box, scale, trim, anchor } = sprite;
    const painter = await next();
    progress(`Drawing ${name}`);
    painter.postMessage({ name, svg, defs, box, scale, trim });
    const [{ drawn, error }] = await once(painter, "message");
    if (waiting.length) waiting.shift()(painter);
    else idle.push(painter);
    if (error) throw new Error(error);
    if (drawn.cut) console.log(`sprite ${name} touches the edge of its box`);
    return { ...sprite, ...drawn, ox: (box[0] - anchor[0]) * scale + drawn.left, oy: (box[1] - anchor[1]) * scale + drawn.top };
  }

  try {
    return await work(draw);
  } finally {
    await Promise.all(hired.map(painter => painter.terminate()));
  }
}
