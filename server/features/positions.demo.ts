/*
 * Fills the demo company's list of positions. The titles are the keys of one object, which
 * `insertNamed` receives whole, and the same keys form the `Job` type.
 */
import { position } from "#common/records/position.ts";
import type { Demo } from "../demo/demo.ts";

const positions = {
  "Account executive": {},
  Adviser: { note: "Works with several teams and belongs to none." },
  "Backend engineer": {
    note: "Writes the services behind our products.\n\n- Node.js or Go\n- SQL\n- at least **three years** of practice",
  },
  "Customer support specialist": {},
  "Data analyst": {},
  "Engineering manager": { note: "Leads a team of four to eight engineers and talks to each of them *every week*." },
  "Frontend engineer": {},
  "Head of finance": {},
  "HR generalist": {},
  "Legal counsel": { note: "Every contract passes this desk before it is signed." },
  "Office coordinator": {},
  "Product designer": { note: "Shows three clickable drafts in the interview." },
  "Product manager": {},
  "QA engineer": {},
  "Research engineer": {},
  "Talent partner": {},
};

/**
 * The exact titles above as a union. Renaming a title therefore breaks type checking wherever the
 * old one is still used as a `Job`.
 */
export type Job = keyof typeof positions;

export const fillPositions = (demo: Demo) => demo.insertNamed(position, positions);
