// What the demo company chooses from: its teams, offices, working weeks and what its people can do.

type Team = { head: string; parent?: string; jobs?: string[]; note?: string };

/** The head is named by the first part of an e-mail address; a job belongs to one team. */
export const departments: Record<string, Team> = {
  Management: { head: "owner", jobs: ["Head of finance"] },
  "Finance and legal": { head: "owner", parent: "Management", jobs: ["Legal counsel"] },
  People: { head: "admin", parent: "Management", jobs: ["HR generalist", "Talent partner", "Office coordinator"] },
  Product: { head: "dmytro.vasylenko", parent: "Management", jobs: ["Product manager", "Data analyst"] },
  Design: { head: "zlata.ostapenko", parent: "Product", jobs: ["Product designer"] },
  Engineering: { head: "serhii.rudenko", parent: "Management", jobs: ["Engineering manager", "Backend engineer"] },
  "Web team": { head: "hanna.kravchuk", parent: "Engineering", jobs: ["Frontend engineer"] },
  Quality: { head: "roman.havryliuk", parent: "Engineering", jobs: ["QA engineer"] },
  Sales: { head: "olena.hnatiuk", parent: "Management", jobs: ["Account executive"] },
  "Customer care": {
    head: "kateryna.moroz",
    parent: "Management",
    jobs: ["Customer support specialist"],
    note: "Answers from **8:00 to 20:00**, on Saturdays until 16:00.",
  },
};

/**
 * Postal codes are strings, because a number would lose the leading zeros of "01001" and could not
 * hold the hyphen of "00-020".
 */
export const offices = [
  { name: "Kyiv", country: "UA", city: "Київ", postalCode: "01001", address: "вул. Хрещатик, 22" },
  { name: "Lviv", country: "UA", city: "Львів", postalCode: "79000", address: "пл. Ринок, 14" },
  { name: "Warsaw", country: "PL", city: "Warszawa", postalCode: "00-020", address: "ul. Chmielna 8" },
];

/** The first is where everybody begins; months in the company lead on. */
export const levels: Record<string, number> = { Trainee: 0, Junior: 4, Middle: 18, Senior: 40, Lead: 72 };

/**
 * Gives the same hours to Monday through Friday and leaves the weekend out, so `workdays(8)` is a
 * week of 40 hours.
 */
const workdays = (hours: number) => ({ monday: hours, tuesday: hours, wednesday: hours, thursday: hours, friday: hours });
/**
 * A `friday` after the spread replaces the one from `workdays`; written before it, it would be
 * lost. "Four long days" is thus 4 × 10 + 0 = 40 hours, and "Summer hours" 4 × 8 + 5.5 = 37.5.
 * "Weekend shift" has no spread, so Monday to Thursday are absent and not zero.
 */
export const timetables = {
  "Full week": workdays(8),
  "Half days": workdays(4),
  "Four long days": { ...workdays(10), friday: 0 },
  "Summer hours": { ...workdays(8), friday: 5.5 },
  "Weekend shift": { friday: 4, saturday: 12, sunday: 12 },
};

/**
 * The value is a note in Markdown, or null for a kind of employment that needs no explanation.
 */
export const employments = {
  "Full time": null,
  "Part time": null,
  Contract: "Paid by invoice. Time off is **not** counted.",
  Internship: "Up to six months, with a mentor from the same team.",
};
/**
 * With `as const` the values keep their exact types, such as "female" and not string, so they can
 * be passed where only certain words are accepted.
 */
export const genders = { Female: "female", Male: "male", Other: "other", "Not set": "notSet" } as const;

/**
 * Names with their colors. The tags for candidates are a separate list in `hiring.ts`.
 */
export const tags = { Mentor: "indigo", "First aid": "red", "Works remotely": "teal" } as const;
