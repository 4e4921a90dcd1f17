// Marks where the words of the Thai texts end, with spaces without width, so that lines break between them: node tools/words/thai.mjs
// The names of the glossary stay whole, and so do the words that it calls loan words: no dictionary knows them.
// What the dictionary cuts in the wrong place stands in cuts.txt, with a space at each place where a line may end.
// A number keeps its unit beside it.
import { readFileSync, writeFileSync } from "node:fs";

const file = name => new URL(`../../content/languages/ti/${name}`, import.meta.url);
const lines = name => readFileSync(file(name), "utf8").trimEnd().split(/\r?\n/);
const rows = name => lines(`${name}.tsv`).map(line => line.split("\t"));
const [words, isThai] = [new Intl.Segmenter("th", { granularity: "word" }), letter => /[\u0E01-\u0E4E]/.test(letter ?? "")];
const SHORT_NAME = 12;
const beforeUnit = /(?<=[\d}]) (?=(วิ|นาที|ชม\.|วัน|ตัว|ครั้ง|ใบ|ชิ้น|คน)(?![\u0E01-\u0E4E]))/g;
const glossary = rows("glossary").filter(([, thai = ""]) => isThai(thai[0]) && thai.length <= SHORT_NAME);
const names = glossary.map(([, thai]) => thai);
const loanWords = glossary.filter(([, , note = ""]) => note.startsWith("loan word")).map(([, thai]) => [thai]);
const known = new Map([...lines("cuts.txt").map(line => line.split(" ")), ...loanWords].map(parts => [parts.join(""), parts]));
const knownPieces = new RegExp(`(${[...known.keys()].sort((a, b) => b.length - a.length).join("|")})`);

// What lies between two known pieces is cut by itself, or they would take letters of the words beside them.
function cut(piece) {
  const isInName = at => names.some(name => (start => start >= 0 && start < at)(piece.indexOf(name, at - name.length + 1)));
  return [...words.segment(piece)].map(({ segment, index }) => ({ segment, isOwn: !isInName(index) }));
}

function marked(text) {
  const pieces = text.replaceAll("\u200B", "").split(knownPieces);
  const parts = pieces.flatMap((piece, i) => (i % 2 ? known.get(piece).map(segment => ({ segment, isOwn: true })) : cut(piece)));
  const needsMark = ({ segment, isOwn }, before) => isOwn && isThai(before?.segment.at(-1)) && isThai(segment[0]) && !"ๆฯ".includes(segment[0]);
  return parts
    .map((part, i) => (needsMark(part, parts[i - 1]) ? "\u200B" : "") + part.segment)
    .join("")
    .replace(beforeUnit, "\u00A0");
}

writeFileSync(
  file("texts.tsv"),
  rows("texts")
    .map(cells => cells.map((cell, i) => (i === 2 ? marked(cell) : cell)).join("\t") + "\n")
    .join(""),
);
