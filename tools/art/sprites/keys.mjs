// The caps that show which key works a control.
import { box, stroke } from "../shapes.mjs";

export async function sprites() {
  // Both entries spread this last, so a page, ppu or keep written inside one of them would be
  // overwritten by the value here.
  const look = { page: "interface", ppu: 2, keep: true };
  return [
    {
      name: "key-cap",
      svg: box(1.5, 1.5, 29, 29, "#CDB38C", 2.5, 7) + box(3, 3, 26, 21, "#FFFAEE", 0, 5.5),
      box: [0, 0, 32, 32],
      patch: [10, 10, 10, 13],
      ...look,
    },
    { name: "key-arrow", svg: stroke("M-6 0H6M1 -5L6 0L1 5", "#5B3B26", 2.8), box: [-8, -8, 16, 16], ...look },
  ];
}
