// Where the player builds, and what ground each building looks after: a camp its light, a lamp its dust sheet.

export function placeSites(land) {
  return (land.map.sites ?? []).map(site => {
    if (!land.isGround(...site.at)) land.fail(`${site.key} stands on blocked ground at ${site.at}`);
    land.mark(land.taken, land.around(site.at, site.size ?? 1.8));
    return { ...site, cells: cellsOf(land, site) };
  });
}

function cellsOf(land, { key, at, fog, light, roams }) {
  if (fog) return land.around(fog.middle, fog.radius);
  if (light) return litBy(land, at, light);
  if (roams) return land.cells((u, v, k) => land.isGround(u, v) && land.away[k] < 4 && (u + v) % 2 === 0);
  const covered = land.cells((u, v) => land.isInSight(u, v) && land.regionAt(u, v).lamp === key);
  return covered.length ? covered : undefined;
}

/** The ground within a fire's light. */
export const litBy = (land, fire, radius) => land.around(fire, radius, (u, v) => land.isGround(u, v));
