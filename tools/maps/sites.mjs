// Where the player builds, and what ground each building looks after: a camp its light, a lamp its dust sheet.
import { toWorld } from "./shapes.mjs";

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
  if (roams) return land.cells((u, v, k) => land.isGround(u, v) && land.away[k] < 4 && (u + v) % 2 === 0 && isApart(land.map, [u, v]));
  const covered = land.cells((u, v) => land.isInSight(u, v) && land.regionAt(u, v).lamp === key);
  return covered.length ? covered : undefined;
}

/** A box hides no site, and lies in no camp. It may lie a unit off the middle of its cell. */
function isApart({ sites, camp }, cell) {
  const apart = (a, b) => Math.hypot(a[0] - b[0], a[1] - b[1]);
  return [{ at: camp.at, light: camp.radius ?? 4 }, ...sites].every(
    ({ at, light = 0 }) => apart(toWorld(at), toWorld(cell)) >= 5 && apart(at, cell) > light + 1,
  );
}

/** The ground within a fire's light. */
export const litBy = (land, fire, radius) => land.around(fire, radius, (u, v) => land.isGround(u, v));
