// The Rain Porch on the night of the prologue: one wet road to the Front Door.

export default {
  name: "World0", size: 80, chunk: 10, seed: 9, rim: 7,
  camp: { at: [12, 40], closed: true },
  regions: [{ id: "porch", middle: [40, 40], ground: "ground_porch", rise: "rise_porch", hills: 0.05, growth: 1.1, plants: ["puddle", "tuft", "pebbles", "lost_rain", "puddle"], onHills: ["pine", "tree_plum", "pine", "rock"] }],
  roads: [{ id: "to the door", width: 2, points: [[10, 40], [20, 38], [30, 43], [42, 40], [54, 36], [66, 40]] }],
  squares: [{ middle: [64, 40], radius: 5 }],
  lakes: [{ middle: [26, 32], radius: [4, 3] }, { middle: [46, 48], radius: [5, 3] }],
  clearings: [{ middle: [12, 40], radius: 4 }, { middle: [30, 43], radius: 5 }, { middle: [64, 40], radius: 7 }],
  landmarks: [{ name: "mark_door", at: [70, 40], size: 3, open: 4 }],
  sites: [{ key: "WorldBuilding003801", at: [22, 35] }, { key: "WorldBuilding003803", at: [37, 38] }, { key: "WorldBuilding099801", at: [50, 41], fog: { middle: [62, 40], radius: 11 } }],
  spawners: [
    { at: [19, 41], units: [["Unit000710", 52]], MaxCount: 4 }, { at: [31, 40], units: [["Unit000710", 54]], MaxCount: 5 }, { at: [45, 38], units: [["Unit000710", 56]], MaxCount: 6 },
  ],
};
