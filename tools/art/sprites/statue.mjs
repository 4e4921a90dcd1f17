// The tailor's dummy by the Coat Stand, and all gear as he wears it. Every part is anchored at his feet.
import { box, circle, path, rod, stroke } from "../shapes.mjs";
import { stampsOf } from "../stamps.mjs";
import * as gear from "./gear.mjs";

const wood = "#E0B478",
  cloth = "#F3E4C4";
const head =
  rod("M0 -104V-116", wood, 9) +
  circle(0, -132, 21, wood, 4) +
  circle(-8, -130, 2.4, "#3A2416") +
  circle(8, -130, 2.4, "#3A2416") +
  stroke("M-5 -122Q0 -118 5 -122", "#3A2416", 2);
const arms = rod("M-22 -98L-40 -68M22 -98L40 -68", wood, 8);
const body =
  arms + path("M-24 -106H24C26 -88 16 -78 20 -52H-20C-16 -78 -26 -88 -24 -106Z", cloth, 4) + stroke("M0 -102V-56", "#C99A5E", 2, 'stroke-dasharray="4 4"');
const legs = rod("M-10 -54V-10M10 -54V-10", wood, 9);

/** In the order of the Equip table's rows. */
const places = ["mat", "button", "kettle", "harbour", "spoon", "candle", "quilt", "porch", "party"];
/** What lies beneath a piece, and where it goes: x, y, size. */
const slots = {
  helmet: [head, 0, -142, 0.98],
  coat: [arms, 0, -80, 1.1],
  boots: [legs, 2, -22, 0.8],
  cape: ["", 0, -70, 1.6],
  poker: ["", 52, -84, 1.05],
  shield: ["", -42, -66, 0.8],
};

export async function sprites(kit) {
  const paint = await stampsOf(kit, gear);
  return [
    { name: "Head_00", svg: head },
    { name: "Body_00", svg: body },
    { name: "Leg_00", svg: legs + box(-20, -11, 17, 11, "#A8683A", 3, 5) + box(3, -11, 17, 11, "#A8683A", 3, 5) },
    ...places.flatMap((place, index) =>
      Object.entries(slots).map(([slot, [beneath, ...where]]) => ({
        name: `worn-${slot}-${index}`,
        ...paint(stamp => beneath + stamp(`gear-${place}-${slot}`, ...where)),
      })),
    ),
  ].map(sprite => ({ box: [-100, -190, 200, 210], ppu: 90, ...sprite }));
}
