// Drawings of the world inside other pictures. Each is defined once, however often it stands there.
import { prefixIds } from "./kit.mjs";
import { num } from "./shapes.mjs";

/** Returns a function that paints one picture: its argument gets `stamp(name, x, y, size)` and returns the svg. */
export async function stampsOf(kit, ...modules) {
  const known = new Map((await Promise.all(modules.map(module => module.sprites(kit)))).flat().map(sprite => [sprite.name, sprite]));
  return paint => {
    const used = new Map();
    const svg = paint((name, x, y, size) => {
      const {
        svg,
        defs = "",
        anchor: [ax, ay] = [0, 0],
      } = known.get(name) ??
      (() => {
        throw new Error(`no drawing "${name}"`);
      })();
      if (!used.has(name))
        used.set(name, `<g id="stamp-${name}" transform="translate(${num(-ax)} ${num(-ay)})">${prefixIds(`<defs>${defs}</defs>${svg}`, name + "-")}</g>`);
      return `<use href="#stamp-${name}" transform="translate(${num(x)} ${num(y)}) scale(${num(size)})"/>`;
    });
    return { svg, defs: [...used.values()].join("") };
  };
}

/** Things as [name, x, y, size]: the nearer cover the farther. */
export const standing = (stamp, things) =>
  [...things]
    .sort((a, b) => a[2] - b[2])
    .map(thing => stamp(...thing))
    .join("");
