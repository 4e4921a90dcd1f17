// Marks where the words of the Thai texts end, with spaces without width, so that lines break between them: node tools/words/thai.mjs
// The names of the glossary stay whole: no dictionary knows them.
import { readFileSync, writeFileSync } from "node:fs";

const file = name => new URL(`../../content/languages/ti/${name}.tsv`, import.meta.url);
const rows = name =>
  readFileSync(file(name), "utf8")
    .trimEnd()
    .split(/\r?\n/)
    .map(line => line.split("\t"));
const [words, isThai] = [new Intl.Segmenter("th", { granularity: "word" }), letter => /[\u0E01-\u0E4E]/.test(letter ?? "")];
const SHORT_NAME = 12;
const names = rows("glossary")
  .map(([, thai = ""]) => thai)
  .filter(name => isThai(name[0]) && name.length <= SHORT_NAME);

function marked(text) {
  const bare = text.replaceAll("\u200B", "");
  const isInName = at => names.some(name => (start => start >= 0 && start < at)(bare.indexOf(name, at - name.length + 1)));
  const mark = ({ segment, index }) =>
    (isThai(bare[index - 1]) && isThai(segment[0]) && !"ๆฯ".includes(segment[0]) && !isInName(index) ? "\u200B" : "") + segment;
  return [...words.segment(bare)].map(mark).join("");
}

writeFileSync(
  file("texts"),
  rows("texts")
    .map(cells => cells.map((cell, i) => (i === 2 ? marked(cell) : cell)).join("\t") + "\n")
    .join(""),
);
