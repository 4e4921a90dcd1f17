// Builds the game's content (pictures, sounds, maps) and writes where it lies:
//   node tools/content.mjs --index FILE
// Every tools/<stage>/build.mjs is a stage. It exports `inputs` (files and folders, relative to the repository)
// and `build(outDir)`; its result is cached by the hash of its inputs.
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync, mkdirSync } from "node:fs";
import { createHash } from "node:crypto";
import { dirname, join, relative, resolve, sep } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { cached } from "./cache.mjs";
import { progress } from "./progress.mjs";

const tools = dirname(fileURLToPath(import.meta.url)),
  repository = dirname(tools);

const filesOf = path =>
  !existsSync(path)
    ? []
    : !statSync(path).isDirectory()
      ? [path]
      : readdirSync(path)
          .filter(name => name !== "node_modules")
          .sort()
          .flatMap(name => filesOf(join(path, name)));

function hashOf(inputs) {
  const hash = createHash("sha256");
  for (const path of [...inputs, "tools/package-lock.json"].flatMap(input => filesOf(join(repository, input)))) {
    const bytes = readFileSync(path),
      name = relative(repository, path).split(sep).join("/");
    // a checkout with Windows line ends is the same content
    hash
      .update(`${name}\0`)
      .update(bytes.includes(0) ? bytes : bytes.toString("latin1").replaceAll("\r\n", "\n"))
      .update("\0");
  }
  return hash.digest("hex").slice(0, 16);
}

const at = process.argv.indexOf("--index"),
  index = at < 0 ? null : resolve(process.argv[at + 1]);
const lines = [];
for (const stage of readdirSync(tools)
  .filter(name => existsSync(join(tools, name, "build.mjs")))
  .sort()) {
  const { inputs, build } = await import(pathToFileURL(join(tools, stage, "build.mjs")));
  const began = Date.now();
  const folder = await cached(stage, hashOf(inputs), build);
  progress("");
  console.log(`${stage} ${((Date.now() - began) / 1000).toFixed(1)} s`);
  lines.push(`${stage}\t${folder}`);
}
lines.push(`content\t${join(repository, "content")}`);
const text = lines.join("\n") + "\n";
if (index) {
  mkdirSync(dirname(index), { recursive: true });
  writeFileSync(index, text);
} else process.stdout.write(text);
process.exit(0);
