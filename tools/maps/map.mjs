// Lays out one map: its description (content/maps/*.mjs) becomes the level file that the game reads.
import { applyEdits, replacementsIn } from "./edits.mjs";
import { Land } from "./land.mjs";
import { levelOf } from "./level.mjs";
import { check } from "./rules.mjs";
import { grow, placeLandmarks } from "./scenery.mjs";
import { litBy, placeSites } from "./sites.mjs";
import { placeSpawners } from "./spawners.mjs";
import { shape } from "./terrain.mjs";

export function layOut(map, knownTiles, edits = []) {
  const land = new Land(map),
    camp = map.camp ?? land.fail("has no camp");
  shape(land);
  // The camp claims its ground before anything else is placed, so isFree is already false there
  // for the steps that follow.
  land.mark(land.taken, land.around(camp.at, 1.5));
  const sites = placeSites(land);
  placeLandmarks(land);
  const placed = { sites, spawners: placeSpawners(land), campCells: camp.closed ? [] : litBy(land, camp.at, camp.radius ?? 4) };
  grow(land);
  const level = applyEdits(levelOf(land, placed), edits, knownTiles, message => land.fail(message));

  // The rules see the map with its edits.
  const replacements = replacementsIn(edits),
    placeOf = ({ x, y }) => [x, -y];
  // applyEdits renames tiles in the level only, so the land's decoration follows here. Each name
  // is looked up once: with a to b and b to c, an a ends as b.
  for (const [k, name] of land.deco) land.deco.set(k, replacements.get(name) ?? name);
  // The land counts its rows upwards from 0, so y -5 becomes v 5 again.
  const spawners = level.Spawners.map(spawner => ({ ...spawner, cells: spawner.IncludeTiles.map(placeOf) }));
  check(land, { sites, spawners, campCells: level.BonfireIncludeTiles.map(placeOf) }, knownTiles);
  return level;
}
