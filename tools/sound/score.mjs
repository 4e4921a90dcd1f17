// Reads our note files and turns them into timed notes.
//
// A file starts with `word value` lines (title, source, tempo, metre, swing, order, and raise: all of it so many
// semitones higher), then one
// `part = instrument lowest-note` line for each player, then sections:
//
//   [A]                 or [A2 from A]: the same section again, with only the lines that differ
//   chords | F | Gm C7 |
//   bells  | c' - a g | f - . . |
//
// The words of a bar share it equally. `-` holds, `.` rests. Notes are c d e f g a b with b or # and
// an octave mark ' or , counted from the octave of the part's lowest note. Digits are tones of the chord
// (1 3 5 7, 0 = bass, 8 = upper root), * is the whole chord; held, they follow the harmony. x is a drum stroke.
// `+` joins notes, ! is loud, ? is soft, a bar of % repeats the one before. A line shorter than its chords
// starts over; `part = other` doubles another part; `part off` leaves it out; `part end | bars |` changes only
// the last bars of the line that it has, as an upbeat to whatever comes. // begins a comment.
//
// `like bgm_pub` begins with all that is in that file: its players may then change their instruments, and its
// sections their order.
import { readFileSync } from "node:fs";
import { dirname, join } from "node:path";

const STEPS = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
const CHORDS = {
  "": [0, 4, 7],
  m: [0, 3, 7],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  sus4: [0, 5, 7],
  9: [0, 4, 7, 10, 14],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  add9: [0, 4, 7, 14],
  5: [0, 7],
};

function barsOf(line, fail) {
  const bars = line
    .split("|")
    .slice(1)
    .map(b => b.trim().split(/\s+/).filter(Boolean));
  if (!bars.at(-1).length) bars.pop();
  if (bars.some(b => !b.length)) fail("empty bar");
  return bars;
}

// The file itself, and the one that it begins with.
export function scoreFiles(path) {
  const like = /^like\s+(\S+)/m.exec(readFileSync(path, "utf8"));
  return like ? [path, ...scoreFiles(join(dirname(path), `${like[1]}.tune`))] : [path];
}

export function readScore(path) {
  const score = { path, tempo: 100, metre: [4, 4], swing: 0, raise: 0, order: [], parts: new Map(), sections: new Map() };
  let section = null;
  readFileSync(path, "utf8")
    .split("\n")
    .forEach((raw, i) => {
      const line = raw.replace(/(^|\s)\/\/.*/, "").trim();
      const fail = why => {
        throw new Error(`${path}:${i + 1}: ${why}: "${line}"`);
      };
      if (!line) return;
      let m;
      if ((m = /^\[(\S+)(?: from (\S+))?\]$/.exec(line))) {
        if (m[2] && !score.sections.has(m[2])) fail(`no section ${m[2]} before this line`);
        section = new Map(m[2] ? score.sections.get(m[2]) : []);
        section.fresh = new Set();
        score.sections.set(m[1], section);
      } else if (section) {
        const [name] = line.split(/[\s|=]/, 1);
        if (name !== "chords" && !score.parts.has(name)) fail(`no part ${name}`);
        const rest = line.slice(name.length).trim();
        if (rest === "off") section.delete(name);
        else if (rest.startsWith("=")) section.set(name, { like: rest.slice(1).trim(), line: i + 1 });
        else if (rest.startsWith("end ")) {
          const end = barsOf(rest, fail),
            bars = section.get(name)?.bars ?? fail("has no bars yet"),
            rounds = section.get("chords").bars.length / bars.length;
          section.set(name, { bars: [...Array(rounds).fill(bars).flat().slice(0, -end.length), ...end], line: i + 1 });
        } else if (rest.startsWith("|")) {
          const all = section.fresh.has(name) ? [...section.get(name).bars] : [];
          for (const bar of barsOf(rest, fail)) all.push(bar[0] === "%" ? (all.at(-1) ?? fail("nothing to repeat")) : bar);
          section.set(name, { bars: all, line: i + 1 });
          section.fresh.add(name);
        } else fail("expected bars between |");
      } else if ((m = /^(\w+)\s+=\s+(\S+)(?:\s+([a-g][b#]?-?\d))?(.*)$/.exec(line))) {
        const part = { name: m[1], instrument: m[2], low: m[3] ? keyOf(m[3]) : 60, level: 0, pan: 0, room: 0.35 };
        for (const [, key, value] of m[4].matchAll(/(\w+) (-?[\d.]+)/g)) key in part ? (part[key] = +value) : fail(`unknown setting ${key}`);
        score.parts.set(m[1], part);
      } else if ((m = /^(\w+)\s+(.+)$/.exec(line))) {
        if (m[1] === "like") {
          const { parts, sections, ...rest } = readScore(join(dirname(path), `${m[2]}.tune`));
          Object.assign(score, rest, { path });
          parts.forEach((part, name) => score.parts.set(name, part));
          sections.forEach((section, name) => score.sections.set(name, section));
        } else if (m[1] === "metre") score.metre = m[2].split("/").map(Number);
        else if (m[1] === "order") score.order = m[2].split(/\s+/);
        else score[m[1]] = isNaN(m[2]) ? m[2] : +m[2];
      } else fail("not understood");
    });
  for (const name of score.order) if (!score.sections.has(name)) throw new Error(`${path}: order names section ${name}, which is missing`);
  return score;
}

// Notes in seconds, in order of time, and the length of one round.
export function playScore(score) {
  const {
    metre: [count, unit],
    path,
  } = score;
  const beats = unit === 8 && count % 3 === 0 ? count / 3 : count; // 6/8 is felt in two
  const bar = (beats * 60) / score.tempo,
    notes = [],
    chance = dice(path.length);
  let start = 0,
    barNumber = 0;
  for (const sectionName of score.order) {
    const section = score.sections.get(sectionName),
      chordBars = section.get("chords")?.bars;
    if (!chordBars) throw new Error(`${path}: section ${sectionName} has no chords`);
    const chords = [];
    let chord = null;
    for (const words of chordBars) chords.push(words.map(w => (chord = w === "-" ? chord : readChord(w, path))));
    for (const part of score.parts.values()) {
      let line = section.get(part.name);
      while (line?.like) line = section.get(line.like);
      if (!line) continue;
      if (chordBars.length % line.bars.length)
        throw new Error(`${path}:${line.line}: ${part.name} has ${line.bars.length} bars beside ${chordBars.length} bars of chords`);
      let held = [],
        byChord = null;
      for (let b = 0; b < chordBars.length; b++) {
        const words = line.bars[b % line.bars.length];
        words.forEach((word, i) => {
          const at = i / words.length,
            end = (i + 1) / words.length,
            beat = at * beats;
          const time = start + (b + swing(at, beats, score.swing)) * bar,
            until = start + (b + swing(end, beats, score.swing)) * bar;
          const now = chords[b][Math.floor(at * chords[b].length + 1e-6)];
          const hold = word === "-";
          if (hold && (!byChord || now === held[0]?.chord)) {
            for (const n of held) n.end = until;
            return;
          }
          const before = hold ? held : [];
          if (!hold) byChord = /^[*0-9]/.test(word) ? word : null;
          held = [];
          if (word === ".") return;
          // a held chord follows the harmony: what it has in common stays, the rest moves
          const spoken = hold ? byChord : word,
            accent = spoken.endsWith("!") ? 16 : spoken.endsWith("?") ? -18 : 0;
          const metreAccent = beat === 0 ? 6 : Number.isInteger(beat) ? 2 : -5,
            breath = 7 * Math.sin((Math.PI * ((b % 4) + at)) / 4); // phrases of four bars
          const keys = spoken
            .replace(/[!?]$/, "")
            .split("+")
            .flatMap(w => readKeys(w, part, now, `${path}:${line.line}: ${part.name}, bar ${b + 1}`));
          keys.forEach((key, k) => {
            const same = before.find(n => n.key === key);
            if (same) {
              Object.assign(same, { end: until, chord: now });
              held.push(same);
              return;
            }
            const loose = (chance() - 0.5) * 0.01 + k * (keys.length > 2 ? 0.008 : 0);
            const note = {
              part,
              key,
              time: Math.max(0, time + loose),
              end: until,
              force: 78 + accent + metreAccent + breath + (chance() - 0.5) * 8,
              bar: barNumber + b + 1,
              section: sectionName,
              beat,
              chord: now,
              written: /^[a-g]/.test(word),
              drum: spoken.startsWith("x"),
            };
            held.push(note);
            notes.push(note);
          });
        });
      }
    }
    start += chordBars.length * bar;
    barNumber += chordBars.length;
  }
  return { notes: notes.sort((a, b) => a.time - b.time), length: start };
}

// What is heard beside the tune: the chords, each with the share of a bar that it lasts.
export const harmony = score =>
  score.order.flatMap(name => {
    let chord = null;
    return score.sections
      .get(name)
      .get("chords")
      .bars.flatMap(words => words.map(w => ({ tones: (chord = w === "-" ? chord : readChord(w, score.path)).tones, share: 1 / words.length })));
  });

// A written note that stays on a strong beat, a semitone beside a chord tone, is a slip of the pen.
// Passing notes are not, nor one that sighs into the chord by a step.
export function clashes({ notes }, beat) {
  const inChord = (key, { tones }) => tones.some(t => (key - t) % 12 === 0);
  return notes.filter((n, i) => {
    if (!n.written || n.end - n.time < beat * (n.beat % 2 === 0 ? 0.9 : 1.1) || inChord(n.key, n.chord)) return false;
    const next = notes.slice(i + 1).find(m => m.part === n.part);
    if (next && Math.abs(next.key - n.key) < 3 && next.time < n.end + 0.1 && inChord(next.key, next.chord)) return false;
    return n.chord.tones.some(t => [1, 11].includes((((n.key - t) % 12) + 12) % 12));
  });
}

// Two notes a semitone apart that sound together for a beat, whoever plays them: a root beside its major seventh,
// or a passing note over a held chord.
export function rubs({ notes }, beat) {
  const tuned = notes.filter(n => !n.drum);
  return tuned.filter((n, i) => {
    for (let k = i + 1; k < tuned.length && tuned[k].time < n.end; k++)
      if (Math.abs(tuned[k].key - n.key) === 1 && Math.min(n.end, tuned[k].end) - tuned[k].time > beat * 0.9) return true;
    return false;
  });
}

function readKeys(word, part, chord, where) {
  if (word === "x") return [part.low];
  if (word === "*") return [...new Set(chord.tones.map(t => above(t, part.low)))].sort((a, b) => a - b);
  if (/^[0-9]$/.test(word)) {
    const { tones, bass } = chord,
      root = above(tones[0], part.low);
    const key = {
      0: above(bass, part.low),
      1: root,
      3: above(tones[1], part.low),
      5: above(tones[2] ?? tones[1], part.low),
      7: above(tones[3] ?? tones[0], part.low),
      8: root + 12,
    }[word];
    if (key === undefined) throw new Error(`${where}: no chord tone ${word}`);
    return [key];
  }
  const m = /^([a-g][b#]?)([',]*)$/.exec(word);
  if (!m) throw new Error(`${where}: "${word}" is no note`);
  const octave = [...m[2]].reduce((o, c) => o + (c === "'" ? 1 : -1), 0);
  return [Math.floor(part.low / 12) * 12 + pitch(m[1]) + 12 * octave];
}

function readChord(word, path) {
  const m = /^([A-G][b#]?)([^/]*)(?:\/([A-G][b#]?))?$/.exec(word);
  if (!m || !(m[2] in CHORDS)) throw new Error(`${path}: "${word}" is no chord we know`);
  const root = pitch(m[1].toLowerCase());
  return { tones: CHORDS[m[2]].map(s => root + s), bass: m[3] ? pitch(m[3].toLowerCase()) : root, name: word };
}

// `c4` is 60.
export const keyOf = name => {
  const m = /^([a-g][b#]?)(-?\d)$/.exec(name);
  return m ? pitch(m[1]) + 12 * (+m[2] + 1) : NaN;
};
const pitch = name => STEPS[name[0]] + (name[1] === "b" ? -1 : name[1] === "#" ? 1 : 0);
const above = (tone, low) => low + ((((tone - low) % 12) + 12) % 12);

// Moves the middle of each beat later; the beats themselves stay.
function swing(at, beats, amount) {
  const beat = at * beats,
    whole = Math.floor(beat + 1e-9),
    part = Math.max(0, beat - whole),
    middle = 0.5 + amount;
  return (whole + (part < 0.5 ? part * 2 * middle : middle + (part - 0.5) * 2 * (1 - middle))) / beats;
}

// The same music at every build.
export function dice(seed) {
  let s = (seed * 2654435761) >>> 0 || 1;
  return () => {
    s ^= s << 13;
    s >>>= 0;
    s ^= s >>> 17;
    s ^= s << 5;
    s >>>= 0;
    return s / 4294967296;
  };
}
