// What we measure and write: loudness (ITU-R BS.1770), peak, the seam of a loop, WAV and Ogg Vorbis files.
import { importPackage } from "../packages.mjs";

export const RATE = 44100;
export const db = x => 20 * Math.log10(Math.max(x, 1e-9));
export const gain = d => 10 ** (d / 20);
export const scale = (channels, by) => {
  for (const c of channels) for (let i = 0; i < c.length; i++) c[i] *= by;
};
export function peak(channels) {
  let top = 0;
  for (const c of channels) for (let i = 0; i < c.length; i++) top = Math.max(top, c[i], -c[i]);
  return top;
}

// How the ear weighs frequencies: a high shelf for the head, then a low cut.
const [SHELF, CUT] = (() => {
  const k = Math.tan((Math.PI * 1681.974) / RATE),
    q = 0.7071752,
    high = 10 ** (3.999844 / 20),
    middle = high ** 0.4996667,
    n = 1 + k / q + k * k;
  const j = Math.tan((Math.PI * 38.13547) / RATE),
    r = 0.500327,
    m = 1 + j / r + j * j;
  return [
    [(high + (middle * k) / q + k * k) / n, (2 * (k * k - high)) / n, (high - (middle * k) / q + k * k) / n, (2 * (k * k - 1)) / n, (1 - k / q + k * k) / n],
    [(2 * (j * j - 1)) / m, (1 - j / r + j * j) / m],
  ];
})();

// Mean power, as the ear weighs it, of overlapping blocks over all channels.
function blocks(channels, seconds) {
  const [b0, b1, b2, a1, a2] = SHELF,
    [c1, c2] = CUT,
    step = Math.round((seconds * RATE) / 4),
    count = Math.max(4, Math.floor(channels[0].length / step)),
    powers = new Float64Array(count);
  for (const c of channels) {
    let x1 = 0,
      x2 = 0,
      y1 = 0,
      y2 = 0,
      z1 = 0,
      z2 = 0;
    for (let b = 0; b < count; b++) {
      let sum = 0;
      for (let i = b * step, end = Math.min(c.length, i + step); i < end; i++) {
        const x = c[i],
          y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2,
          z = y - 2 * y1 + y2 - c1 * z1 - c2 * z2;
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        z2 = z1;
        z1 = z;
        sum += z * z;
      }
      powers[b] += sum;
    }
  }
  return Array.from({ length: count - 3 }, (_, i) => (powers[i] + powers[i + 1] + powers[i + 2] + powers[i + 3]) / (4 * step));
}
const toLufs = power => -0.691 + 10 * Math.log10(Math.max(power, 1e-12));
const mean = list => list.reduce((a, b) => a + b, 0) / Math.max(1, list.length);

// Loudness of a whole piece; silence doesn't count.
export function loudness(channels) {
  const heard = blocks(channels, 0.4).filter(p => toLufs(p) > -70),
    gate = toLufs(mean(heard)) - 10;
  return toLufs(mean(heard.filter(p => toLufs(p) > gate)));
}

// A short sound is as loud as its loudest tenth of a second.
export const punch = channels => toLufs(Math.max(...blocks(channels, 0.1)));

// What rings on after the end sounds into the beginning, as it does when the piece goes round; what comes `lead` early, into the end.
export function foldTail(channels, length, lead) {
  return channels.map(c => {
    const out = new Float32Array(length);
    for (let i = 0, to = length - lead; i < c.length; i++) {
      out[to] += c[i];
      if (++to === length) to = 0;
    }
    return out;
  });
}

// The jump from last to first sample, against the steps that the music takes around it (1 = no different).
export function seam(channels) {
  return Math.max(
    ...channels.map(c => {
      const near = [];
      for (let i = 1; i < 2000; i++) near.push(Math.abs(c[i] - c[i - 1]), Math.abs(c.at(-i) - c.at(-i - 1)));
      near.sort((a, b) => a - b);
      return Math.abs(c[0] - c.at(-1)) / (near[Math.floor(near.length * 0.99)] + 0.001);
    }),
  );
}

// Keeps peaks below the ceiling by turning down for a few milliseconds around them; the piece goes round, so does the gain.
export function limit(channels, ceiling) {
  if (peak(channels) <= ceiling) return;
  const length = channels[0].length,
    reach = Math.round(RATE * 0.004),
    want = new Float32Array(length).fill(1);
  for (const c of channels)
    for (let i = 0; i < length; i++) {
      const top = Math.abs(c[i]);
      if (top > ceiling)
        for (let k = -reach; k <= reach; k++) {
          const j = (i + k + length) % length;
          want[j] = Math.min(want[j], ceiling / top);
        }
    }
  let sum = 0;
  for (let k = -reach; k <= reach; k++) sum += want[(k + length) % length];
  for (let i = 0; i < length; i++) {
    for (const c of channels) c[i] *= sum / (2 * reach + 1);
    sum += want[(i + reach + 1) % length] - want[(i - reach + length) % length];
  }
}

export function wav(channels) {
  const frames = channels[0].length,
    bytes = Buffer.alloc(44 + frames * channels.length * 2);
  bytes.write("RIFF", 0);
  bytes.writeUInt32LE(bytes.length - 8, 4);
  bytes.write("WAVEfmt ", 8);
  bytes.writeUInt32LE(16, 16);
  bytes.writeUInt16LE(1, 20);
  bytes.writeUInt16LE(channels.length, 22);
  bytes.writeUInt32LE(RATE, 24);
  bytes.writeUInt32LE(RATE * channels.length * 2, 28);
  bytes.writeUInt16LE(channels.length * 2, 32);
  bytes.writeUInt16LE(16, 34);
  bytes.write("data", 36);
  bytes.writeUInt32LE(bytes.length - 44, 40);
  for (let i = 0, at = 44; i < frames; i++)
    for (const c of channels) {
      bytes.writeInt16LE(Math.round(Math.max(-1, Math.min(1, c[i])) * 32767), at);
      at += 2;
    }
  return bytes;
}

export async function ogg(channels, quality) {
  const { createOggEncoder } = await importPackage("wasm-media-encoders");
  const encoder = await createOggEncoder(),
    parts = [],
    step = RATE;
  encoder.configure({ sampleRate: RATE, channels: channels.length, vbrQuality: quality });
  for (let at = 0; at < channels[0].length; at += step) parts.push(Buffer.from(encoder.encode(channels.map(c => c.subarray(at, at + step)))));
  parts.push(Buffer.from(encoder.finalize()));
  return Buffer.concat(parts);
}
