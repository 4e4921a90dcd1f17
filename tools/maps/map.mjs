// Lays out one map: its description (content/maps/*.mjs) becomes the level file that the game reads.
import { Land } from "./land.mjs";
import { levelOf } from "./level.mjs";
import { check } from "./rules.mjs";
import { grow, placeLandmarks } from "./scenery.mjs";
import { litBy, placeSites } from "./sites.mjs";
import { placeSpawners } from "./spawners.mjs";
import { shape } from "./terrain.mjs";

export function layOut(map, knownTiles) {
  const land = new Land(map),
    camp = map.camp ?? land.fail("has no camp");
  shape(land);
  land.mark(land.taken, land.around(camp.at, 1.5));
  const sites = placeSites(land);
  placeLandmarks(land);
  const placed = { sites, spawners: placeSpawners(land), campCells: camp.closed ? [] : litBy(land, camp.at, camp.radius ?? 4) };
  grow(land);
  check(land, placed, knownTiles);
  return levelOf(land, placed);
}
