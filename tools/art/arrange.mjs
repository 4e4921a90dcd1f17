// Tidies the svg files of content/art: one element a line, and all drawings laid out as a
// sheet, so that any editor shows them. Run it after adding a drawing:
//   node tools/art/arrange.mjs content/art/scenery.svg
import { readFileSync, writeFileSync } from "node:fs";

const width = 1200,
  gap = 12;

function indented(body) {
  let depth = 1;
  return body
    .match(/<[^>]+>|[^<]+/g)
    .map(t => t.trim())
    .filter(Boolean)
    .map(tag => {
      if (tag.startsWith("</")) depth--;
      const row =
        "  ".repeat(depth) + tag.replace(/(\.\d*?)0+(?=[^\d])/g, "$1").replace(/\.(?=[^\d])/g, (dot, i, all) => (/\d/.test(all[i - 1] ?? "") ? "" : dot));
      if (/^<[^/][^>]*[^/]>$|^<\w+>$/.test(tag)) depth++;
      return row;
    })
    .join("\n");
}

/** Writes drawings ({id, box, svg}) as one file; they may share a style element. */
export function sheet(drawings, title, style = "") {
  let x = gap,
    y = gap,
    row = 0,
    body = "";
  for (const { id, box, svg } of drawings) {
    if (x + box[2] + gap > width && x > gap) {
      x = gap;
      y += row + gap;
      row = 0;
    }
    body += `<g id="${id}" data-box="${box.join(" ")}" transform="translate(${x - box[0]} ${y - box[1]})">\n${indented(svg)}\n</g>\n`;
    x += box[2] + gap;
    row = Math.max(row, box[3]);
  }
  const height = y + row + gap;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${Math.ceil(height)}">\n<!-- ${title} -->\n${style}<rect width="100%" height="100%" fill="#8CCB52"/>\n${body}</svg>\n`;
}

export function read(file) {
  const source = readFileSync(file, "utf8");
  return {
    title: source.match(/<!-- (.*?) -->/s)?.[1] ?? "",
    style: source.match(/<style>.*?<\/style>\n/s)?.[0],
    drawings: [...source.matchAll(/<g id="([^"]+)" data-box="([^"]+)"[^>]*>\n([\s\S]*?)\n<\/g>/g)].map(([, id, box, svg]) => ({
      id,
      box: box.trim().split(/\s+/).map(Number),
      svg,
    })),
  };
}

for (const file of process.argv[1]?.endsWith("arrange.mjs") ? process.argv.slice(2) : []) {
  const { title, style, drawings } = read(file);
  writeFileSync(file, sheet(drawings, title, style));
}
