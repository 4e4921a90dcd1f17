// Builds characters from the parts of content/art/parts.svg and the recipes of content/art/characters.
// Canvas 200x240, soles at (100,222), looking right. Arms hang from their shoulder, tools grow upwards from the grip.
import { fileURLToPath } from "node:url";
import { crc32 } from "../crc32.mjs";
import { readList } from "../lists.mjs";
import { read } from "./arrange.mjs";
import { mix } from "./kit.mjs";

const art = name => fileURLToPath(new URL(`../../content/art/${name}`, import.meta.url));
const { style: classes, drawings } = read(art("parts.svg"));
export const parts = Object.fromEntries(drawings.map(({ id, svg }) => [id, shaded(svg)]));
export const recipes = readList("art/characters");
const style = classes.match(/<style>(.*?)<\/style>/s)[1].replace(/\.[a-z]\d?\{fill:#[^}]*\}/g, "");
const colours = { s: "#FFD8B4", h: "#B5532B", a: "#3F7FE0", b: "#E0443E", t: "#FFC94D", m: "#E2EAF1", l: "#8A5A34", e: "#3F7FE0", w: "#7FE3FF" };

/** `data-shade="x y"` on a path of class a: the light falls from x y, what it misses takes the class a2. */
export function shaded(markup) {
  return markup.replace(/<path class="(\w)([^"]*)"([^>]*?) data-shade="([^"]+)"([^>]*)\/>/g, (_, slot, more, before, light, after) => {
    const outline = (before + after).match(/ d="[^"]+"/)[0],
      id = `lit${crc32(outline)}`;
    return `<path class="${slot}2${more}"${before}${after}/><clipPath id="${id}"><path${outline}/></clipPath><g clip-path="url(#${id})"><path class="${slot}" transform="translate(${light})"${outline}/></g>`;
  });
}

/** Styles and gradients of one palette: every slot x gives the classes x (gradient), x2 (shade) and x3 (light). */
export function palette(own = {}) {
  const slots = { ...colours, ...own };
  let rules = style,
    gradients = "";
  for (const slot of Object.keys(slots).filter(name => name.length === 1)) {
    const base = slots[slot];
    gradients += `<linearGradient id="g${slot}" x1="0" y1="0" x2="0.25" y2="1"><stop offset="0" stop-color="${mix(base, "#ffffff", 0.16)}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${mix(base, "#5a2a50", 0.14)}"/></linearGradient>`;
    rules += `.${slot}{fill:url(#g${slot})}.${slot}2{fill:${slots[slot + "2"] ?? mix(base, "#3a1450", 0.3)}}.${slot}3{fill:${slots[slot + "3"] ?? mix(base, "#ffffff", 0.42)}}`;
  }
  return `<style>${rules}</style><defs>${gradients}</defs>`;
}

function part(name, transform) {
  const markup = parts[name];
  if (markup === undefined) throw new Error(`parts.svg has no part "${name}"`);
  return transform ? `<g transform="${transform}">${markup}</g>` : markup;
}
const all = names =>
  [names ?? []]
    .flat()
    .map(name => part(name))
    .join("");

const sized = ({ size }) => (size ? `translate(100 222) scale(${size}) translate(-100 -222)` : "");

/** A hand with what it holds. `reach` and `aim` are the angles of the arm and of the tool, seen from the body. */
function arm(sleeve, shoulder, reach, tool, aim, toolInFront, extra = "") {
  const held = tool ? part(tool, `translate(0 33) rotate(${aim - reach})`) : "",
    bare = part(sleeve);
  return `<g transform="translate(${shoulder}) rotate(${reach})">${toolInFront ? bare + held : held + bare}${extra}</g>`;
}

/**
 * Inner markup of a character in a pose. A pose may set: near, far: [arm angle, tool angle] in place of the recipe's;
 * swing: degrees added to both arms; legs: [near, far] angles; step: [near, far] lift; lean, bob, nod; face: part name;
 * whole: transform of the whole figure; tool: what the near hand holds instead ("" = nothing).
 */
export function person(recipe, pose = {}) {
  const sleeve = recipe.arm ?? "arm-cloth",
    [nearLeg, farLeg] = (pose.legs ?? [0, 0]).map(angle => (recipe.lift ? angle * 0.5 : angle)),
    [nearStep, farStep] = pose.step ?? [0, 0];
  const restNear = recipe.near ?? [0, 0],
    restFar = recipe.far ?? [-30, 0],
    swing = pose.swing ?? 0;
  const near = pose.near ?? [restNear[0] + swing, restNear[1] + swing],
    far = pose.far ?? [restFar[0] - swing, restFar[1] - swing * 0.5];
  const nearTool = pose.tool ?? recipe.weapon,
    toolInFront = pose.tool === undefined && recipe.weaponFront;
  const lift = recipe.lift ?? 0; // on stilts
  const upper = `rotate(${pose.lean ?? 0} 100 200) translate(0 ${(pose.bob ?? 0) - lift})`,
    hip = (recipe.robe ? 186 : 184) - lift;
  const farArm = arm(sleeve, "124 138", far[0], pose.off ?? recipe.off, far[1], !recipe.offBehind);
  const nearArm = arm(sleeve, "76 140", near[0], nearTool, near[1], toolInFront, recipe.pauldron ? part(recipe.pauldron) : "");
  const face = (pose.face ?? recipe.face ?? "face") + (recipe.faces ? "-" + recipe.faces : "");
  const head = `<g transform="rotate(${pose.nod ?? 0} 104 122) ${recipe.headAt ?? ""}">${all(recipe.behindHead)}${part(recipe.skull ?? "head")}${all(recipe.ears)}${part(face)}${all(recipe.brow)}${all(recipe.head)}</g>`;
  const legs =
    recipe.legs === ""
      ? ""
      : part(recipe.legs ?? "leg", `translate(117 ${hip - farStep}) rotate(${farLeg})`) +
        part(recipe.legs ?? "leg", `translate(85 ${hip - nearStep}) rotate(${nearLeg})`);
  const layers = [all(recipe.body), all(recipe.neck), head];
  layers.splice(recipe.farOver ?? 0, 0, farArm); // 0 behind the body, 1 before it, 3 before the head
  return (
    `<g transform="${pose.whole ?? ""} ${sized(recipe)}">` +
    `<g transform="${upper} rotate(${-swing * 0.45} 96 130)">${all(recipe.back)}</g>${legs}<g transform="${upper}">${layers.join("")}${all(recipe.front)}${nearArm}</g></g>`
  );
}

/** Where the near hand is in a pose, from the soles and looking left with y up, and how far what it holds is turned. */
export function grip({ lift = 0, size = 1 }, { near: [reach, aim], lean = 0, bob = 0 }) {
  const turn = ([x, y], degrees, [sin, cos] = [Math.sin(degrees / 57.3), Math.cos(degrees / 57.3)]) => [x * cos - y * sin, x * sin + y * cos];
  const [handX, handY] = turn([0, 33], reach),
    [x, y] = turn([76 + handX - 100, 140 + handY + bob - lift - 200], lean);
  return { x: -x * size, y: (22 - y) * size, degrees: aim + lean };
}

/**
 * Inner markup of a beast: its layers in order, each { part, at: [x, y], pivot: [x, y], sway, flap, rise }; the last three
 * say how far the layer follows the pose's sway, flap and rise. `lift` is the height of what flies.
 * A layer whose part ends in "-face" shows "-hurt" instead when the pose asks for it.
 */
export function beast(recipe, pose = {}) {
  const layers = recipe.layers.map(({ part: name, at: [dx, dy] = [0, 0], pivot: [x, y] = [100, 222], sway = 0, flap = 0, rise = 0 }) => {
    const shown = pose.hurt ? name.replace(/-face$/, "-hurt") : name;
    return part(
      shown,
      `translate(0 ${-(pose.rise ?? 0) * rise}) rotate(${(pose.sway ?? 0) * sway + (pose.flap ?? 0) * flap} ${x} ${y}) translate(${dx} ${dy})`,
    );
  });
  return `<g transform="${pose.whole ?? ""} ${sized(recipe)} translate(0 ${-(recipe.lift ?? 0) * (pose.fallen ?? 1)})">${layers.join("")}</g>`;
}

export const figure = (recipe, pose) => palette(recipe.palette) + (recipe.layers ? beast : person)(recipe, pose);
