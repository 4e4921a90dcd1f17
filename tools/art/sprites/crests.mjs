// Crests: a shield with the sign of a modest virtue, silver or gold at the rim. And the wax with which they are engraved.
import { at, box, circle, darker, ellipse, fall, group, ink, lighter, mirrored, path, stroke, turned } from "../shapes.mjs";

/** By the skill that it helps: the field's colour, and its sign. */
const crests = {
  "second-helping": ["#C05A3C", "hot-meal"],
  spoonful: ["#D89A20", "meal"],
  "lights-on": ["#3A4E8E", "candle-holder"],
  "fan-mail": ["#D8443C", "quill-ink"],
  "running-stitch": ["#2FA098", "sewing-string"],
  "carry-the-one": ["#5A9A3A", "two-coins"],
  "six-feet": ["#7A62A8", "wooden-door"],
  "last-orders": ["#A8683A", "footsteps"],
  "as-seen-on-posters": ["#3C7BE0", "soap"],
  "meteor-roughly": ["#8E56D8", "spectacles"],
  "with-feeling": ["#3E8E5A", "umbrella"],
  whirl: ["#3E8EB0", "scallop"],
};

/**
 * One outline for the rim, for the smaller field inside it and for the emblem on the box.
 */
const shieldShape = "M0 -24Q10 -19 22 -21V2Q22 19 0 29Q-22 19 -22 2V-21Q-10 -19 0 -24Z";

/**
 * Ribbon and crown go first, so that the shield covers their inner ends. The field is filled with
 * `url(#field)`: whoever draws a shield must supply a gradient of that name.
 */
function shield(metal, isCrowned) {
  const ribbon = path("M14 12L32 9L28 17L32 25L10 24Z", isCrowned ? "#E0483C" : "#8E9CC8", 3);
  const crown = isCrowned ? path("M-11 -20L-13 -31L-6 -27L0 -32L6 -27L13 -31L11 -20Z", metal, 2.8) : "";
  return (
    ribbon +
    mirrored(ribbon) +
    crown +
    path(shieldShape, metal, 3.5) +
    stroke("M-19 -17V0", "#FFFFFF", 1.8, 'opacity=".8"') +
    at(0, 0.5, 0.8, path(shieldShape, "url(#field)", 2))
  );
}

/**
 * The icons are 512 units square, so at .0527 they are 27 wide and centred by the shift of -13.5.
 * The lower copy loses its own fills and gets a stroke of 60 × .0527, about 3.2, which leaves a
 * dark rim of half that around the light sign.
 */
const sign = svg =>
  group(
    "translate(-13.500 -13) scale(.0527)",
    `<g fill="none" stroke="${ink}" stroke-width="60" stroke-linejoin="round" opacity=".5">${svg.replace(/fill="[^"]*"/g, 'fill="none"')}</g>`,
    `<g color="#FFF8E6">${svg}</g>`,
  );

const wax = "#E8862E";
const seal = circle(0, 0, 12, wax, 3) + circle(0, 0, 7.5, darker(wax, 0.22)) + path("M-4 -4H4V1Q4 4 0 5.500Q-4 4 -4 1Z", lighter(wax, 0.45));

/**
 * The seal is added outside `turned`, so it stays upright beside the slanted stick. The paper band
 * comes last and covers part of the highlight.
 */
const waxStick =
  turned(
    -4,
    -4,
    38,
    box(-8, -26, 16, 48, wax, 3.5, 4),
    box(2, -23, 4, 42, darker(wax, 0.22)),
    stroke("M-3.500 -20V2", lighter(wax, 0.6), 2.6),
    box(-8, -10, 16, 11, "#FFF3DC", 2.5),
  ) + at(14, 16, 1.15, seal);

/**
 * The lid is drawn after the tin and its shade, and hides their upper edge.
 */
const waxTin =
  path("M-27 -8V14A27 11 0 0 0 27 14V-8Z", "#4A86C8", 3.5) +
  path("M14 0V22Q22 20 25 15V-5Z", darker("#4A86C8", 0.28)) +
  path("M-28 -14V-6A28 11 0 0 0 28 -6V-14Z", "#D8A030", 3.5) +
  ellipse(0, -14, 28, 11, "#FFD45C", 3.5) +
  ellipse(0, -14, 19, 6.5, "#F0B83C") +
  at(0, 13, 0.85, seal);

const crestBox =
  box(-25, -12, 50, 38, "#7A4EB0", 3.5, 5) +
  box(14, -8, 9, 32, darker("#7A4EB0", 0.25)) +
  box(-28, -24, 56, 16, "#9A6AD0", 3.5, 5) +
  stroke("M-21 -19H8", lighter("#9A6AD0", 0.5), 2.5) +
  at(0, 3, 0.58, path(shieldShape, "#FFD45C", 5), at(0, 0, 0.62, path(shieldShape, "#E0483C")));

export async function sprites(kit) {
  // 34 units each way just hold the ribbon's tips at 32 and the crown's points at -32, outlines
  // included.
  const icon = (name, svg, defs) => ({ name, svg, defs, page: "interface", ppu: 2, box: [-34, -34, 68, 68], keep: true });
  const list = [
    icon("wax-stick", waxStick),
    icon("wax-tin", waxTin),
    icon("crest-box", crestBox),
    icon("crest-blank", shield("#DCE2EA", false), fall("field", [0, "#C8CED8"], [1, "#A8AEBC"])),
  ];
  for (const [name, [colour, drawing]] of Object.entries(crests)) {
    // The icon is fetched once and serves both versions of a crest. The gradient runs from a
    // lighter to a darker tone of the crest's colour.
    const [field, mark] = [fall("field", [0, lighter(colour, 0.22)], [1, darker(colour, 0.25)]), sign(await kit.icon("game-icons", drawing))];
    // Silver has the plain name and gold a suffix, as in crest-whirl and crest-whirl-gold. Twelve
    // crests make 24 pictures, besides the four above.
    list.push(icon(`crest-${name}`, shield("#DCE2EA", false) + mark, field), icon(`crest-${name}-gold`, shield("#FFD45C", true) + mark, field));
  }
  return list;
}
