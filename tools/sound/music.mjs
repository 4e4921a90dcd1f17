// Renders one note file to a loop. Runs in a worker, so that pieces are made side by side.
import { writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { parentPort, workerData } from "node:worker_threads";
import { LEAD, mix, playParts } from "./band.mjs";
import { clashes, playScore, readScore, rubs } from "./score.mjs";
import { db, foldTail, gain, limit, loudness, ogg, peak, RATE, scale, seam } from "./wave.mjs";

/**
 * LOUDNESS is in LUFS, CEILING in dB, TAIL and SHORTEST in seconds.
 */
const LOUDNESS = -20,
  CEILING = -2,
  TAIL = 4,
  SHORTEST = 60;

/**
 * Every check comes before the writing, so a piece that fails one leaves no files behind.
 */
export async function makeMusic(path, folder) {
  const score = readScore(path),
    piece = playScore(score),
    fail = why => {
      throw new Error(`${path}: ${why}`);
    };
  // Both checks want the length of a beat in seconds: tempo 100 gives 0.6. Bars are counted
  // through the whole piece, not from the start of the section.
  const [slip] = clashes(piece, 60 / score.tempo);
  if (slip) fail(`section ${slip.section}, bar ${slip.bar}: ${slip.part.name} holds a note that rubs against ${slip.chord.name}`);
  const [rub] = rubs(piece, 60 / score.tempo);
  if (rub) fail(`section ${rub.section}, bar ${rub.bar}: ${rub.part.name} rubs against a note beside its own for a whole beat`);
  if (piece.length < SHORTEST) fail(`lasts ${piece.length.toFixed(0)} s; a loop needs ${SHORTEST}`);
  if (new Set(score.order).size < 2) fail("needs two sections");

  // Only after clashes(), which holds keys against chord tones that are never raised.
  for (const note of piece.notes) note.key += score.raise;
  const loop = foldTail(mix(await playParts(piece.notes, piece.length + TAIL, path)), Math.round(piece.length * RATE), Math.round(LEAD * RATE));
  // Limiting takes away some loudness, so it is measured again, three rounds at most. A loop at
  // -23 is 3 dB short and is scaled by 1.41.
  for (let i = 0, off; i < 3 && Math.abs((off = LOUDNESS - loudness(loop))) > 0.1; i++) {
    scale(loop, gain(off));
    limit(loop, gain(CEILING));
  }

  const result = { name: basename(path, ".tune"), seconds: piece.length, loudness: loudness(loop), peak: db(peak(loop)), seam: seam(loop) };
  if (Math.abs(result.loudness - LOUDNESS) > 0.5) fail(`loudness is ${result.loudness.toFixed(1)} LUFS, not ${LOUDNESS}: one part sticks out`);
  if (result.peak > CEILING + 0.5) fail(`peaks at ${result.peak.toFixed(1)} dB`);
  if (result.seam > 1.5) fail(`clicks where it starts over (${result.seam.toFixed(1)} times the steps around it)`);
  writeFileSync(join(folder, `${result.name}.ogg`), await ogg(loop, 2));
  // The name is the same for every piece, so two pieces in one folder would overwrite each other's
  // report.
  writeFileSync(join(folder, "report.json"), JSON.stringify(result));
}

// On the main thread parentPort is null, and importing this renders nothing.
if (parentPort) {
  try {
    parentPort.postMessage({ done: await makeMusic(workerData.path, workerData.folder) });
  } catch (e) {
    parentPort.postMessage({ error: e.message });
  }
}
