// Finished build results, shared by all work trees of this machine: one folder for each name and hash of inputs.
import { mkdirSync, existsSync, renameSync, rmSync, statSync, utimesSync, readdirSync } from "node:fs";
import { join } from "node:path";
import { homedir } from "node:os";
import { setTimeout as wait } from "node:timers/promises";

export const cacheRoot = process.env.TOVRIN_CACHE || join(homedir(), ".cache", "tovrin-wilds");

const ABANDONED = 60_000,
  UNUSED = 3 * 86_400_000,
  KEPT = 24;
const age = path => {
  try {
    return Date.now() - statSync(path).mtimeMs;
  } catch {
    return 0;
  }
};
const touch = path => utimesSync(path, new Date(), new Date());

/** Folder with the result of `make(folder)`; made once for each name and hash, also when several processes ask at once. */
export async function cached(name, hash, make) {
  const folder = join(cacheRoot, `${name}-${hash}`),
    lock = folder + ".lock";
  mkdirSync(cacheRoot, { recursive: true });
  while (!existsSync(folder)) {
    try {
      mkdirSync(lock);
    } catch (error) {
      if (error.code !== "EEXIST") throw error;
      if (age(lock) > ABANDONED) rmSync(lock, { recursive: true, force: true });
      else await wait(200);
      continue;
    }
    const alive = setInterval(() => touch(lock), 5000),
      unfinished = `${folder}.${process.pid}.part`;
    try {
      if (existsSync(folder)) break;
      mkdirSync(unfinished, { recursive: true });
      await make(unfinished);
      renameSync(unfinished, folder);
      forgetUnused(name);
    } finally {
      clearInterval(alive);
      rmSync(unfinished, { recursive: true, force: true });
      rmSync(lock, { recursive: true, force: true });
    }
  }
  touch(folder);
  return folder;
}

/** A build that still needs a forgotten folder makes it again. */
function forgetUnused(name) {
  const folders = readdirSync(cacheRoot)
    .filter(entry => entry.startsWith(name + "-") && !/\.(lock|part)$/.test(entry))
    .map(entry => join(cacheRoot, entry));
  folders
    .sort((a, b) => age(a) - age(b))
    .forEach((path, i) => {
      if (i >= KEPT || age(path) > UNUSED) rmSync(path, { recursive: true, force: true });
    });
}
