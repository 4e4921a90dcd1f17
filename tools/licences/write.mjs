// Writes the licences of all that a package of the game carries, as its parts bring them along:
//   node tools/licences/write.mjs OUT ASSETS SYSTEM RUNTIME...
// ASSETS is the "project.assets.json" of the program, SYSTEM what it is made for, and each RUNTIME the folder of a runtime.
import { existsSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { packageFolder } from "../packages.mjs";

const [, , out, assets, system, ...runtimes] = process.argv;

/** Packages of the content tools that are heard or seen in the game. */
const SHOWN = /^(@expo-google-fonts\/|@iconify-json\/|@librescore\/sf3$|naughty-words$)/;
/** Texts that packages bring; of the sound banks only one is played. */
const TEXTS = /^(licen[sc]e|third-?party|notice|MuseScore_General_Lite\.copyright$)/i;

const here = dirname(fileURLToPath(import.meta.url));
const textsIn = folder =>
  readdirSync(folder)
    .filter(file => TEXTS.test(file))
    .sort()
    .map(file => readFileSync(join(folder, file), "utf8"));

/** Many packages only name a common licence. */
function named(name, licence, copyright) {
  const file = join(here, `${licence}.txt`);
  if (!existsSync(file)) throw new Error(`${name} brings no licence text, and ${file} doesn't exist`);
  return [`${copyright}\n\n${readFileSync(file, "utf8")}`];
}

function libraryOf(folder) {
  const manifest = readFileSync(
    join(
      folder,
      readdirSync(folder).find(file => file.endsWith(".nuspec")),
    ),
    "utf8",
  );
  const value = tag => new RegExp(`<${tag}\\b[^>]*>([^<]*)<`).exec(manifest)?.[1];
  const name = `${value("id")} ${value("version")}`,
    texts = textsIn(folder);
  return [name, texts.length > 0 ? texts : named(name, value("license"), value("copyright") ?? `Copyright (c) ${value("authors")}`)];
}

function contentOf(folder) {
  const { name, version, author } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
  const texts = textsIn(folder),
    about = join(folder, "info.json");
  if (texts.length > 0) return [`${name} ${version}`, texts];
  const info = existsSync(about) ? JSON.parse(readFileSync(about, "utf8")) : { author, license: {} };
  const { spdx, title, url } = info.license,
    by = `Copyright (c) ${info.author?.name}`;
  // A licence for works of art asks for its address, not for its text.
  return [`${name} ${version}`, spdx?.startsWith("CC-") ? [`${by}\n${title}: ${url}`] : named(name, spdx, by)];
}

const { targets, libraries, packageFolders } = JSON.parse(readFileSync(assets, "utf8"));
const used = Object.entries(targets[Object.keys(targets).find(target => target.endsWith(`/${system}`))])
  .filter(([, { type, runtime, native }]) => type === "package" && (runtime || native))
  .map(([name]) =>
    Object.keys(packageFolders)
      .map(root => join(root, libraries[name].path))
      .find(existsSync),
  );
const content = join(await packageFolder(), "node_modules"),
  shown = Object.keys(JSON.parse(readFileSync(join(here, "../package.json"), "utf8")).dependencies).filter(name => SHOWN.test(name));

// Many bring the same text: it stands there once, under all their names.
const bearers = new Map();
for (const [name, texts] of [...[...runtimes, ...used].map(libraryOf), ...shown.map(name => contentOf(join(content, name)))])
  for (const text of texts.map(text => text.replaceAll("\r", "").trim())) bearers.set(text, [...(bearers.get(text) ?? []), name]);
const line = "=".repeat(80);
const heading = "Tovrin Wilds has these parts in it, made by others. Each licence below is about the parts named above it, not about the game.\n\n";
writeFileSync(out, heading + [...bearers].map(([text, names]) => `${line}\n${names.join("\n")}\n${line}\n\n${text}\n`).join("\n"));
