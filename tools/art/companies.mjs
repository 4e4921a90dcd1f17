// Which sprites share a page. The game loads and forgets whole pages, so a page holds what is seen together.

/** From so many pixels on a drawing that belongs to nobody has a page to itself. */
const LARGE = 320 * 320;

/** What the town and its screen are made of comes before the other common pages. */
const TOWN = ["ground", "scenery", "props", "effects", "party", "interface", "icons"];

/** Lists of sprites, each with a name; `isCommon` marks the small things that nearly every screen or map shows. */
export function companiesOf(sprites, clips) {
  const clipOf = new Map(clips.toReversed().flatMap(clip => clip.frames.map(frame => [frame, clip.name])));
  const companies = new Map();
  for (const sprite of sprites) {
    const isLarge = sprite.box[2] * sprite.box[3] * sprite.scale ** 2 >= LARGE;
    const own = sprite.company ?? clipOf.get(sprite.name) ?? (isLarge ? sprite.name : null);
    const name = own ?? `${sprite.area}/${sprite.page}`;
    if (!companies.has(name)) companies.set(name, { name, isCommon: !own && sprite.page !== "late", sprites: [] });
    companies.get(name).sprites.push(sprite);
  }
  const isEarly = ({ isCommon, sprites: [{ area }] }) => isCommon && TOWN.includes(area);
  return [...companies.values()].sort((a, b) => isEarly(b) - isEarly(a));
}
