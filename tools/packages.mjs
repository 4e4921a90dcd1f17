// npm packages of the content tools. They are installed in the cache, so that the work tree stays clean.
import { copyFileSync, readFileSync } from "node:fs";
import { createHash } from "node:crypto";
import { execFileSync } from "node:child_process";
import { createRequire } from "node:module";
import { fileURLToPath, pathToFileURL } from "node:url";
import { join } from "node:path";
import { cached } from "./cache.mjs";

const file = name => fileURLToPath(new URL(name, import.meta.url));
const manifests = ["package.json", "package-lock.json"];
let folder;

/** Folder that holds node_modules; installs it on first use. */
export function packageFolder() {
  const hash = createHash("sha256").update(process.platform + process.arch);
  for (const name of manifests) hash.update(readFileSync(file(name), "utf8").replaceAll("\r", ""));
  return (folder ??= cached("packages", hash.digest("hex").slice(0, 16), path => {
    for (const name of manifests) copyFileSync(file(name), join(path, name));
    const windows = process.platform === "win32";
    execFileSync(windows ? "npm.cmd" : "npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"], { cwd: path, stdio: "inherit", shell: windows });
  }));
}

/** Path of a file in an installed package: `await packageFile("@iconify-json/game-icons/icons.json")`. */
export const packageFile = async name => createRequire(join(await packageFolder(), "index.js")).resolve(name);
export const packageJson = async name => JSON.parse(readFileSync(await packageFile(name), "utf8"));
export const importPackage = async name => import(pathToFileURL(await packageFile(name)));
