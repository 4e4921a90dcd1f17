// Which sprites share a page. The game loads and forgets whole pages, so a page holds what is seen together.

/** From so many pixels on a drawing that belongs to nobody has a page to itself. */
const LARGE = 320 * 320;

/** Late drawings with more pixels than this come on several pages: one that fills a whole layer of the game's texture would displace all others there. */
const MOST = 3_000_000;

/** What the town and its screen are made of comes before the other common pages. */
const TOWN = ["ground", "scenery", "props", "effects", "party", "interface", "icons"];

/** Lists of sprites, each with a name; `isCommon` marks the small things that nearly every screen or map shows. */
export function companiesOf(sprites, clips) {
  const clipOf = new Map([...clips].reverse().flatMap(clip => clip.frames.map(frame => [frame, clip.name])));
  const companies = new Map();
  for (const sprite of sprites) {
    const isLarge = sprite.box[2] * sprite.box[3] * sprite.scale ** 2 >= LARGE;
    const own = sprite.company ?? clipOf.get(sprite.name) ?? (isLarge ? sprite.name : null);
    const name = own ?? `${sprite.area}/${sprite.page}`;
    if (!companies.has(name)) companies.set(name, { name, isCommon: !own && sprite.page !== "late", sprites: [] });
    companies.get(name).sprites.push(sprite);
  }
  const cut = company => (company.isCommon || clipOf.has(company.sprites[0].name) ? [company] : cutLarge(company));
  const isEarly = ({ isCommon, sprites: [{ area }] }) => isCommon && TOWN.includes(area);
  return [...companies.values()].flatMap(cut).sort((a, b) => isEarly(b) - isEarly(a));
}

function cutLarge(company) {
  const pixels = ({ box, scale }) => box[2] * box[3] * scale ** 2;
  const parts = Math.min(company.sprites.length, Math.ceil(company.sprites.reduce((sum, sprite) => sum + pixels(sprite), 0) / MOST));
  if (parts === 1) return [company];
  const cuts = Array.from({ length: parts }, (_, i) => ({ ...company, name: `${company.name} ${i + 1}`, sprites: [], size: 0 }));
  // The largest first, each to the part that has least.
  for (const sprite of [...company.sprites].sort((a, b) => pixels(b) - pixels(a))) {
    const least = cuts.reduce((a, b) => (b.size < a.size ? b : a));
    least.sprites.push(sprite);
    least.size += pixels(sprite);
  }
  return cuts;
}
