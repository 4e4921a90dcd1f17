// Plants, stones and things that stand in the world. Drawings without variants are in content/art/scenery.svg.
import { at, blob, circle, darker, drawings, ellipse, group, ink, lighter, mix, num, path, repeat, stroke } from "../shapes.mjs";

/**
 * Default for the sprites returned below. It is spread in before a sprite's own fields, so a
 * drawing that brings its own ppu keeps it.
 */
const PPU = 103;

/**
 * The foot of the trunk stands near 0,0, and the box runs from -76 to 76 across and from -146 to
 * 12 down. Without fruit the last term is an empty string; with a colour, five fruits are painted
 * last, over the leaves.
 */
const tree = (name, crown, fruit) => {
  // All three tones are mixed from crown, so a new kind of tree needs one colour and its shading
  // follows.
  const [shade, deep, light] = [mix(crown, "#10304a", 0.32), mix(crown, "#10304a", 0.5), mix(crown, "#fff27a", 0.35)];
  return {
    name,
    box: [-76, -146, 152, 158],
    svg:
      path("M-12 4C-6 -10 -8 -30 -10 -50H12C10 -30 10 -12 18 4C10 8 -6 8 -12 4Z", "#9A6238", 4) +
      path("M4 6C14 6 18 4 18 4C10 -12 10 -30 12 -50H4C5 -26 4 -10 4 6Z", "#6F4226") +
      blob(
        "M-58 -62C-70 -86 -48 -106 -34 -106C-34 -134 6 -146 22 -124C46 -130 64 -108 56 -90C76 -76 66 -46 42 -46C30 -32 -6 -30 -18 -42C-36 -34 -56 -44 -58 -62Z",
        shade,
        8,
      ) +
      path(
        "M-58 -66C-66 -88 -48 -104 -34 -106C-34 -134 6 -146 22 -124C42 -128 56 -114 56 -98C44 -84 30 -86 24 -78C14 -62 -8 -66 -16 -58C-32 -48 -52 -52 -58 -66Z",
        crown,
      ) +
      path("M-48 -84C-48 -98 -36 -98 -28 -100C-28 -122 0 -134 14 -120C4 -112 0 -104 -10 -102C-16 -90 -34 -90 -48 -84Z", light, 0, 'opacity=".75"') +
      stroke("M-34 -50C-20 -44 -10 -52 -4 -56M20 -58C30 -62 40 -60 48 -66", deep, 4) +
      (fruit
        ? [
            [-36, -68],
            [-4, -90],
            [26, -70],
            [36, -100],
            [2, -50],
          ]
            .map(([x, y]) => circle(x, y, 7, fruit, 2.5) + circle(x - 2, y - 2, 2, "#ffffffcc"))
            .join("")
        : ""),
  };
};

/**
 * A pine without snow gets a pale, half-clear highlight. With snow the same highlight turns opaque
 * in the snow colour and a white cap is added to each layer.
 */
const pine = (name, needles, snow) => {
  const shade = mix(needles, "#10304a", 0.35),
    light = mix(needles, "#e8ff9a", 0.4);
  // One skirt of branches: y is its lower edge, w half its width and h its height. layer(-22, 46,
  // 52) has its tip at y -74 and reaches from -46 to 46.
  const layer = (y, w, h) => {
    // Takes x as a share of the half width and dy as a distance from y, so a negated share mirrors
    // the point. In the lowest layer point(0.3, -h * 0.5) gives "13.8 -48".
    const point = (x, dy) => `${num(w * x)} ${num(y + dy)}`,
      top = `0 ${y - h}`;
    // An open path from the tip down the right side to the bottom middle. The outline and the
    // shaded half both start with it, so their right edges coincide; each must lead back to top
    // before it closes.
    const right = `M${top}C${point(0.3, -h * 0.5)} ${point(0.8, -h * 0.22)} ${point(1, -4)}C${point(0.6, 10)} ${point(0.3, 4)} 0 ${y + 10}`;
    return (
      blob(`${right}C${point(-0.3, 4)} ${point(-0.6, 10)} ${point(-1, -4)}C${point(-0.8, -h * 0.22)} ${point(-0.3, -h * 0.5)} ${top}Z`, needles, 8) +
      path(`${right}C${point(0.22, -8)} ${point(0.2, -h * 0.4)} ${top}Z`, shade) +
      path(
        `M-4 ${y - h + 12}C${point(-0.24, -h * 0.46)} ${point(-0.5, -h * 0.26)} ${point(-0.74, -8)}C${point(-0.5, -6)} ${point(-0.24, -h * 0.3)} -4 ${y - h + 12}Z`,
        snow ?? light,
        0,
        `opacity="${snow ? 1 : 0.6}"`,
      ) +
      (snow
        ? path(
            `M${top}C${point(0.3, -h * 0.5)} ${point(0.5, -h * 0.36)} ${point(0.62, -h * 0.3)}C${point(0.3, -h * 0.24)} ${point(0.16, -h * 0.5)} 0 ${num(y - h * 0.5)}C${point(-0.16, -h * 0.5)} ${point(-0.3, -h * 0.24)} ${point(-0.62, -h * 0.3)}C${point(-0.5, -h * 0.36)} ${point(-0.3, -h * 0.5)} ${top}Z`,
            "#FFFFFF",
          )
        : "")
    );
  };
  // Painted from the bottom up, so that each layer covers the tip of the one below: the second
  // hangs down to -44 while the first reaches up to -74.
  return {
    name,
    box: [-56, -144, 112, 156],
    svg: path("M-9 4V-24H9V4Q0 9 -9 4Z", "#8A5632", 4) + layer(-22, 46, 52) + layer(-54, 38, 50) + layer(-86, 28, 50),
  };
};

/**
 * The three facets meet at 4,-26 and share their outer corners with the outline, so a corner that
 * moves must move in all the paths that name it, or gaps appear.
 */
const rock = (name, stone, ore) => ({
  name,
  box: [-52, -66, 104, 82],
  svg:
    blob("M-42 2L-40 -22L-18 -48L10 -54L32 -34L42 -4L30 8H-28Z", stone) +
    path("M-18 -48L10 -54L32 -34L4 -26Z", lighter(stone, 0.5)) +
    path("M4 -26L32 -34L42 -4L30 8H6Z", mix(stone, "#4a3a70", 0.42)) +
    path("M-40 -22L-18 -48L4 -26L-10 -8Z", lighter(stone, 0.2)) +
    (ore ? path("M-24 -14l6-10 8 6-4 10zM12 -6l6-10 8 5-4 10zM-2 -38l8-5 7 6-8 4z", ore, 2.5) : ""),
});

/**
 * Five petals sit 1.2566 radians, a fifth of a turn, apart on a circle of radius 5 round 0,-16.
 * The first is at 0,-21. The heart comes last and covers the place where they meet.
 */
const flower = (name, petals, heart) => ({
  name,
  box: [-14, -26, 28, 30],
  svg:
    path("M0 2V-14M0 -2C-6 -2 -8 -6 -9 -9C-4 -9 0 -6 0 -2", "#5DB83F", 0, 'stroke="#3F8A34" stroke-width="3" stroke-linecap="round"') +
    repeat(5, i => circle(Math.sin(i * 1.2566) * 5, -16 - Math.cos(i * 1.2566) * 5, 4.2, petals)) +
    circle(0, -16, 3, heart),
});

export async function sprites() {
  const fixed = [...drawings("scenery.svg")].map(([name, drawing]) => ({ name, ...drawing }));
  // Both kinds of sprite leave here in one list. The small rock is the ordinary rock drawing with
  // a unit field added to the object.
  return [
    ...fixed,
    tree("tree", "#5DB83F"),
    tree("tree-lime", "#8CC63A"),
    tree("tree-apple", "#4BAA5A", "#F0533E"),
    tree("tree-blossom", "#F4A0C0"),
    tree("tree-autumn", "#F0983A"),
    tree("tree-plum", "#9A86D8"),
    pine("pine", "#3E9E5C"),
    pine("pine-snow", "#4E94A0", "#FFFFFF"),
    rock("rock", "#B4B6C4"),
    rock("rock-ore", "#A9A6BC", "#5FD7F2"),
    { ...rock("rock-small", "#BDBCC6"), unit: 100 },
    rock("rock-gold", "#B9AFA6", "#FFC93A"),
    flower("flower-white", "#FFFFFF", "#FFC94D"),
    flower("flower-red", "#FF7A8A", "#FFE58A"),
    flower("flower-yellow", "#FFD84D", "#E8802E"),
    flower("flower-blue", "#9AA8FF", "#FFF6C8"),
  ].map(sprite => ({ ppu: PPU, ...sprite }));
}
