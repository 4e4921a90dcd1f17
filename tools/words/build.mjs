// Words that nobody may call himself by: "badwords.txt", one a line, in the letters that a nickname can have.
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { packageJson } from "../packages.mjs";

export const inputs = ["tools/words"];

const LANGUAGES = ["en", "ko", "de", "es", "fr", "pt", "tr"];

export async function build(outDir) {
  const words = new Set();
  for (const language of LANGUAGES)
    for (const entry of await packageJson(`naughty-words/${language}.json`)) {
      const word = entry.toLowerCase().replace(/[\s'-]/g, "");
      if (/^[a-z]{3,}$|^[가-힣]{2,}$/.test(word)) words.add(word);
    }
  writeFileSync(join(outDir, "badwords.txt"), [...words].sort().join("\n") + "\n");
}
