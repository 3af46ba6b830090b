/*
 * Inserts four demo genders by name, each with the icon that represents it.
 */
import { gender } from "#common/records/gender.ts";
import type { Demo } from "../demo/demo.ts";

export const fillGenders = (demo: Demo) =>
  demo.insertNamed(gender, { Female: { icon: "female" }, Male: { icon: "male" }, Other: { icon: "other" }, "Not set": { icon: "notSet" } });
