// Makes all music and effects: `node tools/sound/build.mjs [folder] [name...]`.
import { createHash } from "node:crypto";
import { copyFileSync, mkdirSync, readdirSync, readFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { basename, dirname, join, relative, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { Worker } from "node:worker_threads";
import { cached } from "../cache.mjs";
import { progress } from "../progress.mjs";
import { makeEffect, readEffects } from "./effects.mjs";
import { readScore, scoreFiles } from "./score.mjs";
import { tuning } from "./tuning.mjs";

const here = dirname(fileURLToPath(import.meta.url)),
  content = resolve(here, "../../content/sound");
const tunes = readdirSync(join(content, "music"))
  .filter(f => f.endsWith(".tune"))
  .map(f => join(content, "music", f));

// Everything the result depends on, from the repository's folder.
export const inputs = ["tools/sound", "content/sound", "content/tables/Sound.tsv"];

/**
 * An empty list of names makes everything. The whole table is checked first, whatever the names,
 * so a wrong row stops the build before any sound is made.
 */
export async function build(outDir, only = []) {
  const table = resolve(content, "../tables/Sound.tsv"),
    recipes = relative(process.cwd(), join(content, "effects.txt")),
    effects = readEffects(recipes);
  const [columns, , ...rows] = readFileSync(table, "utf8")
    .trimEnd()
    .split(/\r?\n/)
    .map(line => line.split("\t"));
  // One list of notes for each effect that the table uses as a SIGNAL; layers that are not notes
  // have no pitch to compare and drop out.
  const sounds = rows.map(cells => Object.fromEntries(columns.map((column, c) => [column, cells[c]]))),
    fanfares = effects.filter(e => sounds.some(s => s.name === e.name && s.role === "SIGNAL")).map(e => e.layers.filter(l => l.isNote).map(l => l.note));
  sounds.forEach(({ DB_FIELD_NAMES: key, name, shift }, i) => {
    const fail = why => {
      throw new Error(`${relative(process.cwd(), table)}:${i + 3}: ${key} ${why}`);
    };
    const tune = tunes.find(t => basename(t, ".tune") === name);
    if (!tune && !effects.some(e => e.name === name)) fail(`plays ${name}, which nobody makes`);
    // The shift in the table must equal what tuning() finds for all fanfares together, so a
    // changed fanfare can make the row of an unchanged tune fail. A sound without a tune must have
    // 0.
    const best = tune ? tuning(readScore(relative(process.cwd(), tune)), fanfares) : 0;
    if (best !== +shift) fail(`has shift ${shift}: the fanfares suit it best with ${best}`);
  });
  mkdirSync(join(outDir, "Sound/BGM"), { recursive: true });
  // A name may be any part of a tune's path, so "music" picks every tune through its folder.
  // Effects below need their exact name.
  const waiting = tunes.filter(t => !only.length || only.some(o => t.includes(o))),
    report = [];
  const render = (path, folder) =>
    new Promise((done, failed) => {
      // The worker has to post one message to settle the promise: with an error text it fails,
      // without one the piece is done. What the worker throws uncaught arrives as the error event.
      const worker = new Worker(join(here, "music.mjs"), { workerData: { path: relative(process.cwd(), path), folder } });
      worker.once("message", m => (m.error ? failed(new Error(m.error)) : done()));
      worker.once("error", failed);
    });
  // Each piece is kept for itself: a new effect or volume doesn't play all the music again.
  const band = ["band.mjs", "music.mjs", "score.mjs", "wave.mjs", "../package-lock.json"].map(f => readFileSync(join(here, f), "utf8")).join();
  const play = async path => {
    // Carriage returns are dropped, so that a checkout with other line endings finds the same
    // cached piece.
    const hash = createHash("sha256")
      .update([band, ...scoreFiles(path).map(f => readFileSync(f, "utf8"))].join("").replaceAll("\r", ""))
      .digest("hex")
      .slice(0, 16);
    const name = basename(path, ".tune");
    const folder = await cached("tune", hash, part => {
      progress(`Playing in ${name}`);
      return render(path, part);
    });
    copyFileSync(join(folder, `${name}.ogg`), join(outDir, "Sound/BGM", `${name}.ogg`));
    // The report is read from the folder and not taken from the worker, so a piece out of the
    // cache is reported too.
    report.push(JSON.parse(readFileSync(join(folder, "report.json"), "utf8")));
  };
  // All players share one waiting list. Nothing is awaited between the test and the shift, so no
  // two of them get the same piece.
  const player = async () => {
    while (waiting.length) await play(waiting.shift());
  };
  // The players start here and run on while the effects are made one after another in this thread;
  // Promise.all then waits for the last piece.
  const players = Array.from({ length: Math.min(4, availableParallelism()) }, player);
  for (const effect of effects) if (!only.length || only.includes(effect.name)) report.push(...(await makeEffect(effect, recipes, outDir)));
  await Promise.all(players);
  // Pieces finish in any order; sorting by name keeps the report the same from run to run.
  return report.sort((a, b) => (a.name < b.name ? -1 : 1));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    for (const r of await build(process.argv[2] ?? "out/content", process.argv.slice(3)))
      console.log(
        `${r.name.padEnd(24)} ${r.seconds.toFixed(2).padStart(7)} s  ${r.loudness.toFixed(1)} LUFS  peak ${r.peak.toFixed(1)} dB${r.seam === undefined ? "" : `  seam ${r.seam.toFixed(2)}`}`,
      );
  } catch (e) {
    console.error(`sound: ${e.message}`);
    // Setting the code instead of calling exit() lets the message get out, and workers still
    // playing finish before the process ends.
    process.exitCode = 1;
  }
}
