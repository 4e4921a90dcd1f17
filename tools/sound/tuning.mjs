// Our fanfares are written in C. While another key plays they sound so many semitones higher or lower that they
// rub least against its chords; the table says how many, and the build checks it.
import { harmony } from "./score.mjs";

const beside = (key, tones) => tones.some(t => [1, 11].includes((((key - t) % 12) + 12) % 12));

export function tuning(score, fanfares) {
  const chords = harmony(score),
    bars = chords.reduce((sum, c) => sum + c.share, 0);
  const rub = shift => {
    const rubs = keys => chords.filter(c => keys.some(k => beside(k + shift - score.raise, c.tones))).reduce((sum, c) => sum + c.share, 0);
    return fanfares.reduce((sum, keys) => sum + rubs(keys), 0) / (fanfares.length * bars) + Math.abs(shift) * 0.02;
  };
  return [0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6].reduce((a, b) => (rub(b) < rub(a) - 1e-9 ? b : a));
}
