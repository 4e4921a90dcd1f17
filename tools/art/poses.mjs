// How characters move: every clip is a list of poses for figures.mjs. Angles in degrees, clockwise, 0 = hanging arm, upright tool.
const about = (x, y, what) => `translate(${x} ${y}) ${what} translate(${-x} ${-y})`;
/**
 * Turns or scales about the point 100,222, which stays where it is unless `what` also moves it.
 * Scaled to 0.9 in height, a point at y = 122 comes down to 132 while the ground line holds.
 */
const sole = what => about(100, 222, what);

/**
 * An empty pose is the figure at rest. The last frame returns to it with the eyes shut, so the
 * blink also closes the loop.
 */
const idle = [{}, { bob: 1.4, swing: 1 }, { bob: 2.8, swing: 2 }, { face: "face-shut" }];

const walk = Array.from({ length: 6 }, (_, i) => {
  // Six steps of 60 degrees; a seventh would equal the first, so the loop closes without a doubled
  // frame. Frame 0 has the legs at 26 and -26 with both steps 0; frame 1 has them at 13 and -13,
  // the first step at 6.06 and bob at -2.46. Frames 3 to 5 swap the legs, as Math.max lets only
  // one step be above 0 at a time.
  const turn = (i / 6) * 2 * Math.PI,
    forward = Math.cos(turn),
    up = Math.sin(turn);
  return {
    legs: [26 * forward, -26 * forward],
    step: [Math.max(0, up) * 7, Math.max(0, -up) * 7],
    bob: 1 - 4 * Math.abs(up),
    whole: sole(`rotate(${2.4 * forward})`),
    lean: 4,
    nod: 1.5 * forward,
    swing: 9 * forward,
  };
});

/**
 * Leg angles shared by the attacks and by gathering: `brace` while winding up, `stride` from the
 * hit on. The poses hold these same arrays, so changing one in place would change them all.
 */
const stride = [-20, 16],
  brace = [8, -12];
/** Five frames each; the third one hits. */
const attacks = {
  swing: [
    // swords, axes, ladles: over the shoulder and down
    { near: [128, -48], lean: -7, legs: brace, far: [-20, 0] },
    { near: [168, -14], lean: -10, legs: brace, far: [-60, 0], bob: -2 },
    { near: [-78, 92], lean: 13, legs: stride, bob: 2 },
    { near: [-44, 122], lean: 11, legs: stride, bob: 3 },
    { near: [10, 20], lean: 3 },
  ],
  thrust: [
    // poles and needles: straight ahead
    { near: [40, 78], lean: -6, legs: brace },
    { near: [62, 84], lean: -10, legs: brace },
    { near: [-82, 90], lean: 14, legs: stride, whole: "translate(8 0)" },
    { near: [-76, 92], lean: 12, legs: stride, whole: "translate(5 0)" },
    { near: [-20, 70], lean: 3 },
  ],
  shoot: [
    // bow in the far hand, the near one draws
    { near: [-88, 0], far: [-86, 2], lean: -2, legs: brace },
    { near: [-66, 0], far: [-90, 0], lean: -6, legs: brace },
    { near: [-22, 0], far: [-90, 0], lean: 5, legs: brace },
    { near: [0, 0], far: [-88, 2], lean: 3 },
    { near: [-60, 0], far: [-84, 4] },
  ],
  staff: [
    // staff in the far hand
    { far: [-96, -8], lean: -6, near: [-10, 10], legs: brace },
    { far: [-128, -16], lean: -9, bob: -3, near: [10, 30], legs: brace },
    { far: [-74, 48], lean: 11, near: [-70, -40], legs: stride },
    { far: [-70, 40], lean: 9, near: [-66, -40], legs: stride },
    { far: [-72, 18], lean: 2 },
  ],
  pike: [
    // a long pole in the far hand: straight ahead
    { far: [-40, 66], lean: -6, legs: brace },
    { far: [-18, 80], lean: -10, legs: brace, near: [-30, 0] },
    { far: [-86, 92], lean: 14, legs: stride, whole: "translate(8 0)", near: [50, 0] },
    { far: [-84, 94], lean: 12, legs: stride, whole: "translate(5 0)", near: [44, 0] },
    { far: [-74, 40], lean: 3 },
  ],
  fling: [
    // something small in the far hand
    { far: [-20, 0], lean: -6, legs: brace },
    { far: [8, -20], lean: -11, legs: brace, bob: -1 },
    { far: [-92, 70], lean: 12, legs: stride, near: [40, 0] },
    { far: [-84, 60], lean: 10, legs: stride, near: [36, 0] },
    { far: [-60, 30], lean: 3 },
  ],
  toss: [
    // a throw with the near hand
    { near: [96, 60], lean: -6, legs: brace },
    { near: [158, 150], lean: -11, legs: brace, bob: -2 },
    { near: [-96, -60], lean: 12, legs: stride },
    { near: [-60, -20], lean: 10, legs: stride },
    { near: [-16, 0], lean: 3 },
  ],
};
/**
 * Both arms rise alike, the far one with the sign turned: 118 gives near 118 and far -118.
 */
const cast = [
  [118, 0],
  [132, -3],
  [125, -2],
].map(([raised, bob]) => ({ near: [raised, -22], far: [-raised, 16], lean: -4, bob, face: "face-shut" }));
// The hand is empty: the game puts the tool for the job into it.
const gather = [
  { near: [150, -24], lean: -8, legs: brace },
  { near: [-62, 96], lean: 14, legs: stride, bob: 3 },
  { near: [-30, 112], lean: 15, legs: stride, bob: 4 },
].map(pose => ({ ...pose, tool: "", off: "", far: [-56, 0] }));
/**
 * The width shrinks, turns negative and grows back, so the figure seems to spin; 0 is left out
 * because it would make the figure vanish for a frame. `timing.Whirl` repeats these by i % 6, so
 * there must be six of them: 44 frames at 14 a second last about 3.1 seconds.
 */
const whirl = [1, 0.6, -0.6, -1, -0.6, 0.6].map(wide => ({ near: [-84, 90], far: [70, 0], lean: -5, legs: brace, whole: sole(`scale(${wide} 1)`) }));
const hurt = [{ lean: -14, nod: -8, face: "face-hurt", near: [82, -52], far: [-96, 30], legs: [-8, -22], whole: "translate(-6 0)" }];
// Nobody dies: they sit down with a bump and doze off, on top of what they carry on their back.
const die = back => [
  { lean: -20, nod: -12, face: "face-hurt", near: [104, -40], far: [-130, 40], legs: [-30, -44], whole: "translate(-10 0)" },
  { whole: sole(`translate(22 0) rotate(-50) translate(${back ? 26 : 10} -6)`), face: "face-hurt", near: [110, -40], far: [-120, 40], legs: [-20, -36] },
  { whole: sole(`translate(66 0) rotate(-84) translate(${back ? 62 : 26} -16)`), face: "face-shut", near: [30, -70], far: [-24, 40], legs: [-4, -16] },
];

/**
 * The keys must match those of `timing`, whose events count frames: Attack needs at least five,
 * and Gather shows its third pose twice to reach its end event at 3. An attack name that `attacks`
 * lacks leaves Attack undefined. Whirl is absent, not empty, unless the recipe asks for it.
 */
export const personClips = recipe => ({
  Idle: idle,
  Move: walk,
  Attack: attacks[recipe.attack ?? "swing"],
  Cast: cast,
  Gather: gather,
  Hurt: hurt,
  Die: die(recipe.back),
  ...(recipe.whirls && { Whirl: whirl }),
});

/**
 * Scales about the ground point first and moves afterwards, so x and y are not scaled. Where a
 * pose joins this with a sole(), the right one acts first: the beast is tilted, then squashed and
 * moved.
 */
const squash = (wide, high, x = 0, y = 0) => sole(`translate(${x} ${y}) scale(${wide} ${high})`);
const hop = [
  // blobs, balls and stools get about by hopping
  { whole: squash(1.08, 0.9) },
  { whole: squash(0.94, 1.1, 0, -8), sway: 6, rise: 3 },
  { whole: squash(0.97, 1.04, 0, -20), sway: 3, rise: 5 },
  { whole: squash(1, 1, 0, -22), sway: -3, rise: 4 },
  { whole: squash(0.95, 1.07, 0, -9), sway: -6, rise: 1 },
  { whole: squash(1.12, 0.86), sway: 0 },
];
/**
 * Frames 3 to 5 repeat frames 0 to 2 with the signs turned, so the beast leans equally to both
 * sides. The small lift comes in frames 1 and 4.
 */
const scuttle = [0, 1, 2, 3, 4, 5].map(i => ({
  whole: sole(`translate(0 ${i % 3 === 1 ? -4 : 0}) rotate(${[0, 3, 0, 0, -3, 0][i]})`),
  sway: [0, 14, 8, 0, -14, -8][i],
  flap: [0, 14, 8, 0, -14, -8][i],
}));
/**
 * Only moved, not turned about the ground point, as nothing here stands on the ground.
 */
const fly = [0, 1, 2, 3, 4, 5].map(i => ({
  whole: `translate(0 ${[0, 5, 8, 6, 1, -2][i]})`,
  flap: [26, 8, -18, -30, -10, 14][i],
  sway: [0, 2, 3, 2, 0, -1][i],
}));
/**
 * Signs turn after three frames as in `scuttle`, but the tilt is already there in frame 0, and
 * `rise` counts 0, 1, 2 twice.
 */
const stomp = [0, 1, 2, 3, 4, 5].map(i => ({
  whole: sole(`translate(0 ${i % 3 === 1 ? -5 : 0}) rotate(${[-3, -2, 0, 3, 2, 0][i]})`),
  sway: [-2, 0, 2, 2, 0, -2][i],
  flap: [-10, -4, 6, 10, 4, -6][i],
  rise: i % 3,
}));
const gaits = { hop, scuttle, fly, stomp };
const hover = fly.filter((_, i) => i !== 5);

/**
 * Five frames with the hit in the third, like the attacks of persons, because both share
 * `timing.Attack`. The first two draw back, for a pounce to -12, before the third jumps forward to
 * 22.
 */
const pounces = {
  pounce: [
    { whole: squash(1.1, 0.86, -6), sway: -8, flap: -20 },
    { whole: squash(1.16, 0.8, -12), sway: -12, flap: -30 },
    { whole: `${squash(0.92, 1.08, 22, -14)} ${sole("rotate(16)")}`, sway: 16, flap: 36 },
    { whole: `${squash(1.06, 0.94, 16)} ${sole("rotate(8)")}`, sway: 8, flap: 20 },
    { whole: squash(1.02, 0.98, 5), sway: -2 },
  ],
  slam: [
    { whole: sole("rotate(-4)"), sway: -6, flap: -46, rise: 4 },
    { whole: sole("rotate(-7)"), sway: -9, flap: -78, rise: 8 },
    { whole: `${squash(1.04, 0.95, 8)} ${sole("rotate(7)")}`, sway: 12, flap: 34 },
    { whole: `${squash(1.02, 0.97, 8)} ${sole("rotate(6)")}`, sway: 10, flap: 30 },
    { whole: sole("rotate(2)"), sway: 3, flap: 8 },
  ],
};

/**
 * Without a gait a beast hops, and without an attack it pounces. A flyer idles with the first four
 * frames of its flight, played at 6 a second instead of 11. In Die the body flattens to 0.42 of
 * its height while `fallen` goes from 0.3 to 0.
 */
export const beastClips = recipe => ({
  Idle:
    recipe.gait === "fly"
      ? [...hover.slice(0, 3), hover[3]]
      : [{}, { whole: squash(1.015, 0.98), sway: 1 }, { whole: squash(1.03, 0.955), sway: 2 }, { whole: squash(1.015, 0.98), sway: -1 }],
  Move: gaits[recipe.gait ?? "hop"],
  Attack: pounces[recipe.attack ?? "pounce"],
  Cast: [
    { whole: squash(0.96, 1.05), sway: 4, flap: 20 },
    { whole: squash(0.93, 1.08, 0, -3), sway: -4, flap: 30 },
    { whole: squash(0.96, 1.05), sway: 0, flap: 20 },
  ],
  Hurt: [{ whole: `${squash(0.9, 1.06, -8, -4)} ${sole("rotate(-14)")}`, sway: -12, flap: -24, hurt: true }],
  Die: [
    { whole: `${squash(0.92, 1.04, -12, -14)} ${sole("rotate(-24)")}`, sway: -16, flap: -24, hurt: true },
    { whole: squash(1.16, 0.7), sway: 10, hurt: true, fallen: 0.3 },
    { whole: squash(1.34, 0.42), sway: 16, hurt: true, fallen: 0 },
  ],
});

/** Frames per second, whether the clip repeats, the order of its frames, and its events by frame. */
export const timing = {
  Idle: { fps: 6, loop: true },
  Move: { fps: 11, loop: true },
  Attack: { fps: 12, events: { OnAttackEvent: 2, OnAttackEndFunction: 4 } },
  Cast: { fps: 8, loop: true },
  Gather: { fps: 7, order: [0, 1, 2, 2], events: { OnAttackEvent: 1, OnAttackEndFunction: 3 } },
  // A little more than the three seconds of the skill, which ends it.
  Whirl: { fps: 14, order: Array.from({ length: 44 }, (_, i) => i % 6), events: { OnAttackEvent: 0, OnAttackEndFunction: 43 } },
  Hurt: { fps: 8 },
  Die: { fps: 9 },
};
