// Finished build results, shared by all work trees of this machine: one folder for each name and hash of inputs.
import { copyFileSync, linkSync, mkdirSync, existsSync, renameSync, rmSync, statSync, utimesSync, readdirSync } from "node:fs";
import { basename, dirname, join } from "node:path";
import { homedir } from "node:os";
import { setTimeout as wait } from "node:timers/promises";

export const cacheRoot = process.env.TOVRIN_CACHE || join(homedir(), ".cache", "tovrin-wilds");

const ABANDONED = 60_000,
  UNUSED = 3 * 86_400_000,
  KEPT = 48;
const age = path => {
  try {
    return Date.now() - statSync(path).mtimeMs;
  } catch {
    return 0;
  }
};
const touch = path => utimesSync(path, new Date(), new Date());

/** Folder with the result of `make(folder)`; made once for each name and hash, also when several processes ask at once. */
export async function cached(name, hash, make, { kept = KEPT } = {}) {
  const folder = join(cacheRoot, `${name}-${hash}`),
    lock = folder + ".lock";
  mkdirSync(dirname(folder), { recursive: true });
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
      forgetUnused(join(cacheRoot, name), kept);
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
function forgetUnused(family, kept) {
  const folders = readdirSync(dirname(family))
    .filter(entry => entry.startsWith(basename(family) + "-") && !/\.(lock|part)$/.test(entry))
    .map(entry => join(dirname(family), entry));
  folders
    .map(path => [path, age(path)])
    .sort((a, b) => a[1] - b[1])
    .forEach(([path, unusedFor], i) => {
      if (i >= kept || unusedFor > UNUSED) rmSync(path, { recursive: true, force: true });
    });
}

/** One result may be part of another without taking room twice. */
export function linkOrCopy(from, to) {
  try {
    linkSync(from, to);
  } catch {
    copyFileSync(from, to);
  }
}
