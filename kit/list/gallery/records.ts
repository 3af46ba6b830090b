/**
 * Provides sample employees and a list of position names. `makePeople` repeats a fixed set of 13
 * rows as often as needed and varies the name and the date in each round, so any count gives
 * distinct entries. Dates are stored as an age and subtracted from the current time, so the
 * records look equally recent whenever they are created.
 */
export const positionNames = [
  "Account executive",
  "Backend engineer",
  "Customer support specialist",
  "Data analyst",
  "Engineering manager",
  "Frontend engineer",
  "Head of finance",
  "HR generalist",
  "Legal counsel",
  "Office coordinator",
  "Product designer",
  "Product manager",
  "QA engineer",
  "Talent partner",
];

export type Person = {
  id: string;
  name: string;
  position: string;
  role: string;
  department: string;
  status: "active" | "invited" | "blocked" | "inactive";
  /**
   * ISO time in UTC. Such strings sort by time when compared as text, which the sorting in
   * `useEmployees` relies on.
   */
  updatedAt: string;
};

const minute = 60_000;
const [hour, day] = [60 * minute, 24 * 60 * minute];
/**
 * The age in milliseconds never decreases from row to row and stays below 13 days. `makePeople`
 * needs both to return its records from newest to oldest.
 */
const rows: [name: string, position: string, role: string, department: string, status: Person["status"], ago: number][] = [
  ["Oksana Marchenko", "Product designer", "Employee", "Design", "active", 4 * minute],
  ["Jonas Lindqvist", "Engineering manager", "Team lead", "Engineering", "active", 38 * minute],
  ["Amara Okafor", "Talent partner", "Recruiter", "People", "active", 2 * hour],
  ["Tomasz Wrona", "Backend engineer", "Employee", "Engineering", "active", 5 * hour],
  ["Lucía Ferrer", "Office coordinator", "Employee", "Operations", "invited", day],
  ["Dmytro Savchuk", "Head of finance", "Administrator", "Finance", "active", day],
  ["Hannah Weiss", "Data analyst", "Employee", "Analytics", "active", 2 * day],
  ["Priya Raman", "QA engineer", "Employee", "Engineering", "active", 3 * day],
  ["Marek Dvořák", "Support specialist", "Employee", "Customer care", "blocked", 4 * day],
  ["Sofiia Bondar", "HR generalist", "HR manager", "People", "active", 6 * day],
  ["Elliot Grant", "Account executive", "Employee", "Sales", "blocked", 8 * day],
  ["Yuki Tanabe", "Frontend engineer", "Employee", "Engineering", "active", 9 * day],
  ["Nadia Haddad", "Legal counsel", "Employee", "Legal", "inactive", 12 * day],
];

/** Creates any number of people with unique names. */
export const makePeople = (count: number): Person[] =>
  Array.from({ length: count }, (_, index) => {
    const [name, position, role, department, status, ago] = rows[index % rows.length]!;
    const round = Math.floor(index / rows.length);
    // Each round is 13 days older than the one before. Index 30 is in round 2 and uses the fifth
    // row, which is one day old: the date is 27 days ago, and the name gets the suffix 3.
    const updatedAt = new Date(Date.now() - ago - round * 13 * day).toISOString();
    return { id: `person-${index}`, name: round ? `${name} ${round + 1}` : name, position, role, department, status, updatedAt };
  });
