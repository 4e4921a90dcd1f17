// Some libraries for Macs carry the code for both processors: this keeps one.
//   node tools/mac/thin.mjs arm64|x64 FILE...
import { readFileSync, writeFileSync } from "node:fs";

const [, , processor, ...files] = process.argv;
const SEVERAL = 0xcafebabe,
  wanted = { x64: 0x01000007, arm64: 0x0100000c }[processor];

for (const file of files) {
  const bytes = readFileSync(file);
  if (bytes.readUInt32BE(0) !== SEVERAL) continue;
  // After the mark and the number of parts: for each its processor, its variant, where it begins, its length and its alignment.
  const parts = Array.from({ length: bytes.readUInt32BE(4) }, (_, i) => 8 + i * 20);
  const part = parts.find(at => bytes.readUInt32BE(at) === wanted);
  if (part === undefined) throw new Error(`${file} has nothing for ${processor}`);
  const begin = bytes.readUInt32BE(part + 8);
  writeFileSync(file, bytes.subarray(begin, begin + bytes.readUInt32BE(part + 12)));
}
