// Copies the game's typefaces. "fonts.tsv" gives the order in which they are asked for a letter; a face whose languages
// include the player's comes before the others, since one Han character looks different from country to country.
import { copyFileSync, mkdirSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { packageFile } from "../packages.mjs";

export const inputs = ["tools/fonts"];

const FACES = [
  ["baloo-2/700Bold/Baloo2_700Bold.ttf", "*"],
  ["jua/400Regular/Jua_400Regular.ttf", "ko"],
  ["m-plus-rounded-1c/800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf", "ja ru"],
  ["noto-sans-thai/700Bold/NotoSansThai_700Bold.ttf", "th"],
  ["noto-sans-sc/800ExtraBold/NotoSansSC_800ExtraBold.ttf", "zh-cn"],
  ["noto-sans-tc/800ExtraBold/NotoSansTC_800ExtraBold.ttf", "zh-tw"],
];

export async function build(outDir) {
  const folder = join(outDir, "fonts");
  mkdirSync(folder);
  for (const [file] of FACES) copyFileSync(await packageFile(`@expo-google-fonts/${file}`), join(folder, basename(file)));
  writeFileSync(join(folder, "fonts.tsv"), ["file\tlanguages", ...FACES.map(([file, languages]) => `${basename(file)}\t${languages}`)].join("\n") + "\n");
}
