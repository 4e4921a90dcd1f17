// A map while it is being laid out: one value for each cell in each of its layers.
import { disc } from "./shapes.mjs";

export class Land {
  constructor(map) {
    this.map = map;
    this.size = map.size;
    this.seed = map.seed ?? 1;
    if (map.size % map.chunk) this.fail(`size ${map.size} is no multiple of its chunk ${map.chunk}`);
    const cells = map.size * map.size;
    this.road = new Uint8Array(cells);
    this.water = new Uint8Array(cells);
    this.block = new Uint8Array(cells);
    /** Ground that a building, a landmark or a spawner has claimed. */
    this.taken = new Uint8Array(cells);
    this.regionIndex = new Uint8Array(cells);
    /** Distance to the nearest road. */
    this.away = new Float32Array(cells).fill(Infinity);
    /** How far along that road the cell lies, from 0 to 1. */
    this.along = new Float32Array(cells);
    /** The name of what stands or lies on a cell. */
    this.deco = new Map();
  }

  fail(message) {
    throw Error(`Map ${this.map.name}: ${message}`);
  }

  at(u, v) {
    return Math.round(v) * this.size + Math.round(u);
  }

  has(u, v) {
    return u >= 0 && v >= 0 && u < this.size && v < this.size;
  }

  isGround(u, v) {
    return this.has(u, v) && !this.block[this.at(u, v)] && !this.water[this.at(u, v)];
  }

  isFree(u, v) {
    return this.isGround(u, v) && !this.taken[this.at(u, v)];
  }

  /** Far behind the hills not even a wide window sees anything: the level file leaves it out. */
  isInSight(u, v) {
    return this.away[this.at(u, v)] < 34;
  }

  regionAt(u, v) {
    return this.map.regions[this.regionIndex[this.at(u, v)]];
  }

  /** Cells of a round patch that lie on the map and pass the test, nearest first. */
  around(middle, radius, keep = () => true) {
    return disc(middle, radius, (u, v) => this.has(u, v) && keep(u, v));
  }

  /** All cells that pass the test. */
  cells(keep = () => true) {
    const cells = [];
    for (let v = 0; v < this.size; v++) for (let u = 0; u < this.size; u++) if (keep(u, v, v * this.size + u)) cells.push([u, v]);
    return cells;
  }

  mark(layer, cells, value = 1) {
    for (const [u, v] of cells) layer[this.at(u, v)] = value;
    return cells;
  }

  /** How many of a cell's four neighbours are set in a layer. */
  touches(layer, u, v) {
    return sides.filter(([i, j]) => this.has(u + i, v + j) && layer[this.at(u + i, v + j)]).length;
  }

  /** The first thing put on a cell stays. */
  put(name, u, v) {
    if (this.has(u, v) && !this.deco.has(this.at(u, v))) this.deco.set(this.at(u, v), name);
  }

  /** Marks all cells that can be walked to from a place. */
  reachedFrom(start, canEnter = (u, v) => this.isGround(u, v)) {
    const seen = new Uint8Array(this.size * this.size),
      open = [start.map(Math.round)];
    this.mark(seen, open);
    while (open.length) {
      const [u, v] = open.pop();
      open.push(
        ...this.mark(
          seen,
          sides.map(([i, j]) => [u + i, v + j]).filter(([i, j]) => canEnter(i, j) && !seen[this.at(i, j)]),
        ),
      );
    }
    return seen;
  }
}

const sides = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
];
