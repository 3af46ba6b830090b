/*
 * Supplies the fixed records that the simulated service returns by default. Tags are written out
 * one by one, while people are computed from their index, so the same ids and names result on
 * every load and examples can refer to them.
 */
import type { SelectModalItem } from "../dialog/selection.ts";

export const tags: SelectModalItem[] = [
  { id: "returning", name: "Returning after leave", color: "amber" },
  { id: "remote", name: "Remote", color: "sky" },
  { id: "relocated", name: "Relocated", color: "fuchsia", note: "Moved with the help of the company in the last **twelve months**." },
  { id: "referral", name: "Referral", color: "teal" },
  { id: "recruiting", name: "Recruiting help", color: "purple", note: "Takes part in interviews:\n- screens CVs\n- joins the first call" },
  { id: "reserve", name: "On-call reserve", color: "no_color" },
  { id: "mentor", name: "Mentor for new hires", color: "emerald" },
  { id: "core", name: "Core team", color: "rose", note: "Has been here since the first product." },
  { id: "break", name: "Career break", color: "blue" },
  { id: "speaker", name: "Speaks at conferences and meetups about engineering, hiring and remote work", color: "indigo" },
  { id: "first-aid", name: "First aid", color: "red" },
  { id: "parent", name: "Parental leave", color: "green" },
];

/**
 * Both name lists need ten entries, because the generator takes indexes modulo 10. Index 987 gives
 * "Priya" (7), "Dvořák" (98 % 10 = 8) and the suffix 9. Below 100 the suffix is blank and trimmed,
 * so index 3 is "Tomasz Marchenko".
 */
const firstNames = ["Oksana", "Jonas", "Amara", "Tomasz", "Lucía", "Dmytro", "Hannah", "Priya", "Marek", "Sofiia"];
const lastNames = ["Marchenko", "Lindqvist", "Okafor", "Wrona", "Ferrer", "Savchuk", "Weiss", "Raman", "Dvořák", "Bondar"];

/** People of a large company. */
export const people: SelectModalItem[] = Array.from({ length: 1000 }, (_, index) => ({
  id: `person-${index}`,
  name: `${firstNames[index % 10]} ${lastNames[Math.floor(index / 10) % 10]} ${Math.floor(index / 100) || ""}`.trim(),
}));
