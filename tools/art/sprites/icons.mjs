// Icons from two free sets, which are fetched at build time: coloured ones with our outline (`i-`),
// and white signs on a coloured disc for skills (`s-`). Their authors are named in the game's credits.
import { circle, darker, fall, group, ink, lighter, path } from "../shapes.mjs";

/** `i-…`: 32 units square, drawn in the middle of their place. */
const coloured = `
  coin gem-stone money-bag wood rock meat-on-bone star glowing-star ticket key old-key locked unlocked
  scroll envelope open-book blue-book bell trophy sports-medal crown 1st-place-medal 2nd-place-medal 3rd-place-medal
  world-map compass castle house camping fire candle door chair bed hourglass-not-done alarm-clock stopwatch
  backpack shopping-cart shopping-bags wrapped-gift package party-popper game-die
  crossed-swords shield dagger hammer hammer-and-wrench gear wrench axe pick bullseye flexed-biceps boxing-glove
  ring prayer-beads hiking-boot gloves military-helmet martial-arts-uniform coat top-hat socks thread sewing-needle safety-pin scissors
  skull busts-in-silhouette bust-in-silhouette handshake waving-hand speech-balloon thought-balloon megaphone
  red-heart high-voltage sparkles snowflake cyclone dashing-away collision chains
  beer-mug pot-of-food spoon fork-and-knife-with-plate bread feather
  receipt love-letter admission-tickets memo label postbox locked-with-key link light-bulb broom umbrella bucket teapot lollipop seedling potted-plant four-leaf-clover spider-web ogre footprints window yarn clipboard
  fishing-pole sailboat anchor ladder mirror magnet puzzle-piece
  globe-showing-europe-africa speaker-high-volume muted-speaker musical-notes movie-camera battery bar-chart magnifying-glass-tilted-left
  check-mark-button warning information red-question-mark counterclockwise-arrows-button fast-forward-button
`
  .trim()
  .split(/\s+/);

/** `i-…` that neither set has, in the same 32 units. */
const head = (x, y, size, hair, skin) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path("M-8 15C-8 8 8 8 8 15V17H-8Z", darker(hair, 0.25), 2.4) +
      circle(0, 0, 8, skin, 2.4) +
      path("M-8.4 0C-9.5 -13 9.5 -13 8.4 0C5 -1 4 -4 3 -5.5C0 -2.5 -5 -2 -8.4 0Z", hair, 2) +
      circle(-2.6, 2.4, 1.15, ink) +
      circle(3.4, 2.4, 1.15, ink),
  );
/**
 * Later heads are painted over earlier ones: the two small ones stand 8.5 to either side of the
 * middle, then the full-sized one covers their inner edges. Its shoulders end at 15 + 17 = 32, the
 * bottom of the icon's square. Each key here becomes the name of an `i-` sprite.
 */
const drawn = { heroes: head(7.5, 11, 0.82, "#4FA8F0", "#F2C79A") + head(24.5, 11, 0.82, "#6CC24A", "#C98A5E") + head(16, 15, 1, "#E8593C", "#FFDDB4") };

// Filter areas with fractions make the renderer stumble: all of them get the whole place.
const place = 'filterUnits="userSpaceOnUse" color-interpolation-filters="sRGB" x="-2" y="-2" width="36" height="36"';
/**
 * Replaces the whole opening tag of a filter and keeps nothing of it but the id, so that
 * references to it still work; the steps inside the filter stay as they are. A filter without an
 * id in double quotes is not matched and keeps its own area.
 */
const wholeFilters = svg => svg.replace(/<filter [^>]*(id="[^"]+")[^>]*>/g, `<filter $1 ${place}>`);
/**
 * The blurred silhouette is made hard again: alpha becomes 9 times itself less 0.5, cut off at 0
 * and 1. So 0.05 vanishes, 0.1 becomes 0.4, and from about 0.17 on it is solid, which leaves a
 * shape a little wider than the icon. That shape is filled with ink, and the icon is laid over it.
 */
const outline = `<filter id="outline" ${place}><feGaussianBlur in="SourceAlpha" stdDeviation=".85"/><feComponentTransfer result="wide"><feFuncA type="linear" slope="9" intercept="-.5"/></feComponentTransfer><feFlood flood-color="${ink}"/><feComposite in2="wide" operator="in" result="edge"/><feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`;

/** A coloured icon with our outline, 32 units square, and what it needs in `defs`. */
export const outlined = async (kit, name) => ({ defs: outline, svg: `<g filter="url(#outline)">${wholeFilters(await kit.icon("fluent-emoji", name))}</g>` });

/** `s-…`: skill discs, 60 units wide. What a hero does, in that hero's colour. */
const skills = {
  "#E0A030": { "lights-on": "lantern-flame", "up-we-go": "ladder" },
  "#C05A3C": { "dinners-ready": "camp-cooking-pot", "second-helping": "hot-meal" },
  "#D8443C": { "fan-mail": "love-letter", "return-to-sender": "return-arrow" },
  "#E8B030": { spoonful: "honey-jar", "the-girls": "bee" },
  "#2FA098": { "running-stitch": "sewing-needle", "gather-in": "yarn" },
  "#5A9A3A": { "carry-the-one": "abacus", "long-division": "divided-square" },
  "#7A62A8": { "not-today": "top-hat", "six-feet": "trench-spade" },
  "#C98430": { "last-orders": "barrel", "out-you-go": "boot-kick" },
  "#3C7BE0": { "as-seen-on-posters": "rosa-shield", undefeated: "laurels-trophy" },
  "#8E56D8": { "meteor-roughly": "burning-meteor", "was-that-you": "crystal-ball" },
  "#4FA84A": { "with-feeling": "high-shot", "rain-check": "arrow-cluster" },
  "#B8643A": { whirl: "spinning-blades", homesick: "drakkar" },
  "#4FB0DC": { soak: "bubbles", rinse: "soap" },
  "#8A5A9A": { yours: "robber-hand", "not-me": "dodging" },
  "#4CB8A0": { "open-wide": "tooth", "a-little-pinch": "pincers" },
  "#3A4E8E": { "it-might": "firework-rocket", finale: "explosion-rays" },
  "#C9A040": { compost: "plant-roots", flatmates: "raven" },
  "#E07AA0": { "brain-freeze": "ice-cream-cone", sprinkles: "ice-cream-scoop" },
  "#4A5AA8": { "five-more-minutes": "night-sleep", "turns-over": "pillow" },
  "#9A3C50": { shh: "silence", overdue: "book-pile" },
  "#6A7A8A": { "gold-star": "star-medal", corner: "teacher" },
  "#A98A3C": { "open-up": "padlock-open", "wrong-door": "exit-door" },
  "#C94A5A": { "full-gallop": "snail", trail: "snail-eyes" },
  "#8A5A34": { "ahead-of-time": "stopwatch", "quarter-past": "cuckoo-clock" },
  // for everybody
  "#E8A33A": { fist: "fist" },
  "#35A9DC": { "frozen-orb": "frozen-orb", droplets: "droplets" },
  "#48B89A": { dashing: "sprint" },
  "#E8402E": { "fire-ring": "fire-ring" },
  "#9A62E0": { "lightning-helix": "lightning-helix", "magic-swirl": "magic-swirl" },
  "#4A86D8": { "sword-slice": "sword-slice", armour: "checked-shield" },
};

/**
 * Fetches start together, since each `map` calls its function for the whole list before anything
 * is awaited.
 */
export async function sprites(kit) {
  // The name serves twice, to fetch the drawing and to name the sprite. The list is trimmed before
  // it is split, so no empty name gets here. The box leaves 2 units around the 32 for the outline
  // and is the same area as the filters' `place`: change both together, or the outline is cut off.
  // The anchor is the middle of the square, as the drawing starts at its corner.
  const icons = coloured.map(async name => ({
    name: `i-${name}`,
    page: "interface",
    ppu: 2,
    box: [-2, -2, 36, 36],
    anchor: [16, 16],
    keep: true,
    ...(await outlined(kit, name)),
  }));
  // These carry their own ink lines, so they go without the outline filter and its `defs`.
  const own = Object.entries(drawn).map(([name, svg]) => ({
    name: `i-${name}`,
    page: "interface",
    ppu: 2,
    box: [-2, -2, 36, 36],
    anchor: [16, 16],
    keep: true,
    svg,
  }));
  // Turns the groups into rows of name, drawing and colour, such as "lights-on", "lantern-flame",
  // "#E0A030". The colour is the key of its group, so two groups can't share one: the later would
  // replace the earlier, and its skills would be lost without an error.
  const discs = Object.entries(skills)
    .flatMap(([colour, list]) => Object.entries(list).map(entry => [...entry, colour]))
    .map(async ([name, drawing, colour]) => {
      // The sign is used twice: first with its fills taken out and a thick ink line round it, then
      // in white on top. The scale brings 512 units down to 40, and the shift by -20 puts them in
      // the middle of the disc. The line of 46 becomes 3.6 wide, and its inner half disappears
      // under the white.
      const sign = await kit.icon("game-icons", drawing);
      // The disc reaches 30 + 2 for half its line, so the box of 33 leaves 1 unit free. Each
      // gradient has the id `disc` but its own colours, so these `defs` belong to this one sprite.
      return {
        name: `s-${name}`,
        page: "interface",
        ppu: 2,
        box: [-33, -33, 66, 66],
        keep: true,
        defs: fall("disc", [0, lighter(colour, 0.3)], [1, darker(colour, 0.25)]),
        svg:
          `<circle r="30" fill="url(#disc)" stroke="${ink}" stroke-width="4"/><circle r="27" fill="none" stroke="#FFE9B0" stroke-width="2.5"/>` +
          group(
            "translate(-20 -20) scale(.078125)",
            `<g fill="none" stroke="${ink}" stroke-width="46" stroke-linejoin="round" opacity=".55">${sign.replace(/fill="[^"]*"/g, 'fill="none"')}</g>`,
            `<g color="#fff">${sign}</g>`,
          ),
      };
    });
  // `own` holds finished objects and the other two lists hold promises; `Promise.all` takes both
  // and keeps this order. One drawing that can't be fetched makes the whole call fail.
  return Promise.all([...icons, ...own, ...discs]);
}
