// Heroes, beasts and neighbours: every unit of content/roster with its clips, portrait and large picture.
import { readList } from "../../lists.mjs";
import { figure, grip, recipes } from "../figures.mjs";
import { beastClips, personClips, timing } from "../poses.mjs";

const roster = readList("roster");
// A skin is a model of its own, "Hero_Wick_Rain"; only its two pictures carry its name last: "Hero_Wick_Img_Rain".
const models = new Map(
  Object.values(roster).flatMap(({ model, recipe, skins = {} }) => [
    [model, { ...recipeOf(recipe), picture: kind => `${model}_${kind}` }],
    ...Object.entries(skins).map(([skin, dressed]) => [`${model}_${skin}`, { ...recipeOf(dressed), picture: kind => `${model}_${kind}_${skin}` }]),
  ]),
);

/** The party on the title. It breathes on a small page of its own, so that the first picture needn't wait for all that a hero can do. */
const onTitle = new Set(["Wick", "Crock", "Parcel", "Skep", "Bobbin"].map(name => `Hero_${name}`));

/** A recipe may build on another one: { "like": "GreyLint", "palette": { ... } }. */
function recipeOf(name) {
  const recipe = recipes[name];
  if (!recipe) throw new Error(`content/art/characters has no recipe "${name}"`);
  if (!recipe.like) return recipe;
  const model = recipeOf(recipe.like);
  return { ...model, ...recipe, palette: { ...model.palette, ...recipe.palette } };
}
/** The clips of a model: only heroes gather, and neighbours who just stand and walk name theirs in `clips`. */
const clipsOf = (model, recipe) =>
  Object.fromEntries(
    Object.entries((recipe.layers ? beastClips : personClips)(recipe)).filter(
      ([clip]) => recipe.clips?.includes(clip) ?? (clip !== "Gather" || model.startsWith("Hero_")),
    ),
  );

export async function sprites(kit) {
  const anchor = [100, 222],
    made = [];
  for (const [model, recipe] of models) {
    const reach = Math.max(1, recipe.size ?? 1),
      canvas = [100 - 320 * reach, 222 - 420 * reach, 640 * reach, 620 * reach];
    for (const [clip, poses] of Object.entries(clipsOf(model, recipe)))
      poses.forEach((pose, i) =>
        made.push({
          name: `${model}_${clip}_${i + 1}`,
          company: model,
          box: canvas,
          anchor,
          ppu: (kit.FIGURE_UNIT * 0.9) / Math.sqrt(reach),
          unit: kit.FIGURE_UNIT,
          svg: `<g transform="translate(200 0) scale(-1 1)">${figure(recipe, pose)}</g>`, // units face left in the field
        }),
      );
    if (onTitle.has(model))
      made.push(
        ...made.filter(({ name }) => name.startsWith(`${model}_Idle_`)).map(sprite => ({ ...sprite, name: `Title_${sprite.name}`, company: "title-party" })),
      );
    made.push({ name: recipe.picture("Img"), company: recipe.picture("Img"), box: canvas, anchor, ppu: 2, unit: 1, svg: figure(recipe) });
    made.push({
      name: recipe.picture("Icon"),
      box: [0, 0, 100, 100],
      anchor: [50, 50],
      ppu: 1.28,
      page: "interface",
      keep: true,
      svg: portrait(kit, figure(recipe), recipe),
    });
  }
  const shadow = `<g fill="#8A6A4C"><path d="M52 80C52 48 74 32 102 32C132 32 152 50 152 82C152 109 130 122 104 122C76 122 52 110 52 80Z"/><path d="M40 210C44 150 70 128 102 128C134 128 158 150 162 210Z"/></g>`;
  made.push({
    name: "Hero_01_Icon",
    box: [0, 0, 100, 100],
    anchor: [50, 50],
    ppu: 1.28,
    page: "interface",
    keep: true,
    svg: portrait(kit, shadow, { portrait: "#CDB08A" }),
  });
  return made;
}

/** The `focus` of a character, its face, in the middle of a rounded square. */
function portrait(
  kit,
  markup,
  { portrait: colour = "#CDB08A", layers, size = 1, lift = 0, focus: [x, y] = layers ? [104, 144] : [104, 70], zoom = layers ? 0.5 : 0.64 },
) {
  const scale = zoom / size,
    left = 100 + (x - 100) * size,
    top = 222 - (222 - y + lift) * size;
  return (
    `<defs><clipPath id="frame"><rect width="100" height="100" rx="20"/></clipPath><radialGradient id="back" cy=".4"><stop offset="0" stop-color="${kit.mix(colour, "#ffffff", 0.55)}"/><stop offset="1" stop-color="${colour}"/></radialGradient></defs>` +
    `<g clip-path="url(#frame)"><rect width="100" height="100" fill="url(#back)"/><g transform="translate(${50 - left * scale} ${50 - top * scale}) scale(${scale})">${markup}</g></g>`
  );
}

export async function clips(kit) {
  return [...models].flatMap(([model, recipe]) => {
    const poses = clipsOf(model, recipe),
      frame = clip => i => `${model}_${clip}_${i + 1}`;
    const made = Object.keys(poses).map(clip => {
      const { order = [...poses[clip].keys()], ...rest } = timing[clip];
      return { name: `${model}_${clip}`, loop: false, ...rest, frames: order.map(frame(clip)) };
    });
    const gather = made.find(clip => clip.name === `${model}_Gather`);
    poses.Gather?.forEach((pose, i) => {
      const { x, y, degrees } = grip(recipe, pose);
      gather.events = { ...gather.events, [`Grip ${(x / kit.FIGURE_UNIT).toFixed(2)} ${(y / kit.FIGURE_UNIT).toFixed(2)} ${degrees}`]: i };
    });
    // breathing, with a blink now and then
    if (!recipe.layers) made[0].frames = [0, 1, 2, 2, 1, 0, 0, 1, 2, 2, 1, 0, 0, 1, 2, 2, 1, 3].map(frame("Idle"));
    if (onTitle.has(model)) made.push({ ...made[0], name: `Title_${made[0].name}`, frames: made[0].frames.map(name => `Title_${name}`) });
    // skills: a raised hand, then the blow
    const attack = made.find(clip => clip.name === `${model}_Attack`);
    if (attack)
      made.push({
        ...attack,
        name: `${model}_Skill`,
        frames: [frame("Cast")(0), frame("Cast")(1), ...attack.frames],
        events: { OnAttackEvent: 4, OnAttackEndFunction: 6 },
      });
    return made;
  });
}
