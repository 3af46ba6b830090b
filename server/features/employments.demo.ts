/*
 * Inserts four named employment records into the demo data; two carry a note, the others nothing
 * but their name.
 */
import { employment } from "#common/records/employment.ts";
import type { Demo } from "../demo/demo.ts";

export const fillEmployments = (demo: Demo) =>
  demo.insertNamed(employment, {
    "Full time": {},
    "Part time": {},
    Contract: { note: "Paid by invoice. Time off is **not** counted." },
    Internship: { note: "Up to six months, with a mentor from the same team." },
  });
