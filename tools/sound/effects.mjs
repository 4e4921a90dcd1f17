// Makes the effects out of content/sound/effects.txt. A household is a few materials that are struck,
// rubbed or poured, so that is what a recipe says, one layer a line:
//
//   [coin] A tip slides under a plate.
//   spoon 2400 for .3
//   glass 3100 at .05 for .4 level -4
//
// A pitch is in Hz, or a note (e6), or a glide (300>900). `at` and `for` are seconds, `level` is dB.
// `[whoosh takes 3]` is done three times, never quite alike: whoosh, whoosh_2, whoosh_3. `[water loop]` goes round.
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { room } from "./band.mjs";
import { dice, keyOf } from "./score.mjs";
import { db, gain, ogg, peak, punch, RATE, scale, wav } from "./wave.mjs";

// Overtones, how long a tone of 1 kHz rings, how much faster the overtones die, and the knock of the blow.
const STRUCK = {
  glass: { tones: [1, 2.32, 4.25, 6.63], ring: 0.8, die: 0.6, knock: 0.1 },
  spoon: { tones: [1, 2.76, 5.4, 8.93], ring: 0.45, die: 0.5, knock: 0.25 },
  bell: { tones: [1, 2, 2.41, 3, 4.52, 5.43], ring: 1.1, die: 0.5, knock: 0.12 },
  lowbell: { tones: [0.5, 1, 1.19, 1.5, 2, 2.52, 3.01, 4.17], ring: 0.7, die: 0.7, knock: 0.1 },
  wood: { tones: [1, 2.57, 4.95, 7.6], ring: 0.07, die: 0.4, knock: 0.5 },
  box: { tones: [1, 1.42, 2.13, 2.94, 4.4], ring: 0.06, die: 0.5, knock: 0.35 },
  pot: { tones: [1, 1.51, 2.24, 2.92, 3.6, 4.7], ring: 0.22, die: 0.5, knock: 0.3 },
  stone: { tones: [1, 1.34, 1.93, 2.71, 3.84, 5.1], ring: 0.035, die: 0.2, knock: 0.9 },
  string: { tones: [1, 2, 3, 4, 5, 6, 7], ring: 0.2, die: 0.7, knock: 0.08 },
  pillow: { tones: [1, 1.6], ring: 0.022, die: 1, knock: 0.25 },
};

const LAYERS = {
  // Noise through a moving band: breath, cloth, water, wind. `in` is how long it swells, `wide` how little the band sings.
  air(out, { hz, from, length, swell, wide, steady, chance }) {
    let low = 0,
      band = 0,
      low2 = 0,
      band2 = 0;
    for (let i = 0; i < length; i++) {
      const f = 2 * Math.sin((Math.PI * Math.min(hz(i / length), 7000)) / RATE);
      low += f * band;
      band += f * (chance() * 2 - 1 - low - wide * band);
      low2 += f * band2;
      band2 += f * (band - low2 - wide * band2);
      out[from + i] += band2 * (steady || swellAndFade(i / RATE, length / RATE, swell));
    }
  },
  // A tone: drops, bubbles, hums. `shake` makes it tremble that often a second, `rough` 1 makes a hinge or a bee of it.
  hum(out, { hz, from, length, swell, shake, rough }) {
    for (let i = 0, phase = 0; i < length; i++) {
      phase += (2 * Math.PI * hz(i / length) * (shake ? 1 + 0.05 * Math.sin((2 * Math.PI * shake * i) / RATE) : 1)) / RATE;
      let y = Math.sin(phase);
      for (let n = 2; n < 9; n++) y += (rough * Math.sin(n * phase)) / n;
      out[from + i] += y * swellAndFade(i / RATE, length / RATE, swell);
    }
  },
  // Many tiny knocks: embers, paper, gravel. `grains` a second.
  crackle(out, { hz, from, length, swell, grains, chance }) {
    for (let i = 0; i < length; i++) {
      if (chance() > grains / RATE) continue;
      const f = hz(i / length) * (0.6 + chance()),
        size = (0.3 + chance()) * swellAndFade(i / RATE, length / RATE, swell);
      for (let k = 0; k < RATE * 0.006 && from + i + k < out.length; k++)
        out[from + i + k] += size * Math.sin((2 * Math.PI * f * k) / RATE) * Math.exp((-k / RATE) * 900);
    }
  },
};

function strike(out, material, { hz, from, length, soft, chance }) {
  const { tones, ring, die, knock } = material,
    base = hz(0),
    bend = hz(1) / base;
  tones.forEach((ratio, n) => {
    const f = base * ratio * (1 + (chance() - 0.5) * 0.004);
    if (f > 16000) return;
    const last = (ring * Math.sqrt(1000 / base)) / Math.max(1, ratio) ** die,
      size = Math.max(1, ratio) ** -(0.7 + soft);
    const twin = 1 + 0.001 + chance() * 0.003; // nothing is quite round: every tone is two that beat
    for (let i = 0, phase = chance() * 0.5; i < length; i++) {
      phase += (2 * Math.PI * f * (bend === 1 ? 1 : bend ** (i / length))) / RATE;
      const t = i / RATE,
        end = Math.min(1, (length - i) / (RATE * 0.02));
      out[from + i] += size * (Math.sin(phase) + 0.45 * Math.sin(phase * twin)) * Math.exp((-t * 6.9) / (last * 2)) * Math.min(1, t / 0.0008) * end;
    }
  });
  let low = 0;
  for (let i = 0; i < Math.min(length, RATE * 0.012); i++) {
    low += (chance() * 2 - 1 - low) * Math.min(0.9, base / 2500);
    out[from + i] += low * knock * (1 - soft * 0.5) * 2 * Math.exp((-i / RATE) * 400);
  }
}

const swellAndFade = (t, length, swell) =>
  t < swell ? t / swell : Math.min(1, (length - t) / 0.005) * Math.exp((-4 * (t - swell)) / Math.max(0.01, length - swell));

const LOUDNESS = -16,
  CEILING = -3,
  LONGEST = 1.2,
  SHORTEST = 0.05,
  LOOP = 12,
  RINGING = 0.7;

export function readEffects(path) {
  const effects = [];
  readFileSync(path, "utf8")
    .split("\n")
    .forEach((raw, i) => {
      const line = raw.trim(),
        fail = why => {
          throw new Error(`${path}:${i + 1}: ${why}: "${line}"`);
        };
      if (!line || line.startsWith("//")) return;
      const head = /^\[(\w+)( loop)?(?: takes (\d))?(?: room ([\d.]+))?\]/.exec(line);
      if (head) {
        if (/bgm/.test(head[1])) fail("effects have no bgm in their name");
        effects.push({ name: head[1], loop: !!head[2], takes: +(head[3] ?? 1), room: +(head[4] ?? 0.25), layers: [], line: i + 1 });
        return;
      }
      const [kind, pitch, ...rest] = line.split(/\s+/),
        layer = { kind, at: 0, for: 0.3, level: 0, in: 0.003, wide: 0.7, soft: 0.3, shake: 0, rough: 0.15, grains: 60 };
      if (!effects.length) fail("comes before the first [name]");
      if (!(kind in STRUCK) && !(kind in LAYERS)) fail(`no material ${kind}`);
      const ends = (pitch ?? "").split(">").map(p => (/^[a-g]/.test(p) ? 440 * 2 ** ((keyOf(p) - 69) / 12) : +p));
      if (!ends.every(hz => hz >= 20 && hz <= 12000)) fail("no pitch between 20 and 12000 Hz");
      for (let k = 0; k < rest.length; k += 2) rest[k] in layer && !isNaN(rest[k + 1]) ? (layer[rest[k]] = +rest[k + 1]) : fail(`unknown setting ${rest[k]}`);
      layer.isNote = /^[a-g]/.test(pitch);
      layer.note = keyOf(pitch);
      layer.hz = t => ends[0] * ((ends[1] ?? ends[0]) / ends[0]) ** t;
      effects.at(-1).layers.push(layer);
    });
  return effects;
}

// Whoever does a thing again does it a little higher or lower, sooner or later, harder or softer. Notes stay in tune.
export async function makeEffect(effect, path, outDir) {
  const results = [await makeTake(effect, path, outDir)],
    chance = dice(effect.line);
  for (let take = 2; take <= effect.takes; take++) {
    const layers = effect.layers.map(layer => {
      const by = layer.isNote ? 1 : 1 + (chance() - 0.5) * 0.12;
      return { ...layer, hz: t => layer.hz(t) * by, at: Math.max(0, layer.at + (chance() - 0.5) * 0.02), level: layer.level + (chance() - 0.5) * 3 };
    });
    results.push(await makeTake({ ...effect, name: `${effect.name}_${take}`, layers }, path, outDir));
  }
  return results;
}

async function makeTake(effect, path, outDir) {
  const fail = why => {
    throw new Error(`${path}:${effect.line}: ${effect.name} ${why}`);
  };
  if (!effect.layers.length) fail("is empty");
  const dry = Math.max(...effect.layers.map(l => l.at + l.for)),
    chance = dice([...effect.name].reduce((s, c) => (s * 31 + c.charCodeAt(0)) | 0, 7));
  let sound = new Float32Array(Math.round((dry + 0.35) * RATE));
  for (const layer of effect.layers) {
    const own = new Float32Array(sound.length),
      how = { ...layer, from: Math.round(layer.at * RATE), length: Math.round(layer.for * RATE), swell: layer.in, steady: effect.loop, chance };
    if (layer.kind in STRUCK) strike(own, STRUCK[layer.kind], how);
    else LAYERS[layer.kind](own, how);
    const by = gain(layer.level) / Math.max(1e-6, peak([own]));
    for (let i = 0; i < sound.length; i++) sound[i] += own[i] * by;
  }
  const wet = [new Float32Array(sound.length), new Float32Array(sound.length)];
  room(sound, wet, 0.55, 0.5, 0.05 * effect.room);
  for (let i = 0; i < sound.length; i++) sound[i] += wet[0][i];

  // cut the silence at its end, and whatever is longer than a sound may be
  const top = peak([sound]);
  let end = sound.length;
  while (end > 1 && Math.abs(sound[end - 1]) < top * 0.006) end--;
  if (effect.loop) sound = goRound(sound, Math.round(dry * RATE));
  else {
    const cut = end > LONGEST * RATE,
      fade = Math.min(end, Math.round((cut ? 0.5 : 0.03) * RATE));
    sound = sound.slice(0, cut ? Math.round(LONGEST * RATE) : end);
    for (let i = 0; i < fade; i++) sound[sound.length - 1 - i] *= (i / fade) ** 1.5;
  }

  scale([sound], Math.min(gain(LOUDNESS - punch([sound])), gain(CEILING) / peak([sound])));
  const result = { name: effect.name, seconds: sound.length / RATE, loudness: punch([sound]), peak: db(peak([sound])) };
  if (!(result.loudness > LOUDNESS - 12)) fail(`is too soft (${result.loudness.toFixed(1)} LUFS): one click sticks out`);
  if (result.seconds < SHORTEST || (!effect.loop && result.seconds > LONGEST + 0.001) || result.seconds > LOOP) fail(`lasts ${result.seconds.toFixed(2)} s`);
  // What rings on is kept like music, in a tenth of the room.
  if (result.seconds > RINGING) writeFileSync(join(outDir, "Sound", `${effect.name}.ogg`), await ogg([sound], 4));
  else writeFileSync(join(outDir, "Sound", `${effect.name}.wav`), wav([sound]));
  return result;
}

// The end fades into the beginning.
function goRound(sound, length) {
  const cross = Math.round(0.15 * RATE),
    out = sound.slice(0, length - cross);
  for (let i = 0; i < cross; i++) out[i] = out[i] * Math.sqrt(i / cross) + sound[length - cross + i] * Math.sqrt(1 - i / cross);
  return out;
}
