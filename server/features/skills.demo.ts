// Skills of the demo company's positions, and their levels.
import { skill, skillRange, type SkillRange } from "#common/records/skill.ts";
import type { Demo } from "../demo/demo.ts";
import type { Job } from "./positions.demo.ts";

/**
 * The order of the keys matters, because levels are stored in it from the lowest up. Names keep
 * the order in which they are written, but a key that is a whole number, such as "1", would move
 * to the front.
 */
type Ranges = Record<string, SkillRange["color"]>;
/**
 * `ranges` replaces the default levels as a whole and is not merged with them.
 */
type DemoSkill = { jobs: Job[]; note?: string; ranges?: Ranges };

/** The levels of a skill, from beginner to expert. */
const defaultRanges: Ranges = { Basics: "yellow", Confident: "sky", Expert: "lime" };

const skills: Record<string, DemoSkill> = {
  "Node.js": { jobs: ["Backend engineer", "Engineering manager"] },
  SQL: { jobs: ["Backend engineer", "Data analyst"], note: "An *expert* reads query plans and knows when an index does harm." },
  React: { jobs: ["Frontend engineer"] },
  TypeScript: { jobs: ["Backend engineer", "Frontend engineer", "QA engineer"] },
  "Test automation": { jobs: ["QA engineer"] },
  Figma: { jobs: ["Product designer"] },
  Interviews: {
    jobs: ["Product designer", "Product manager", "Talent partner", "HR generalist"],
    note: "Whoever leads interviews has sat in on **five** before.",
    ranges: { "Sits in": "gray", "Asks questions": "sky", "Leads the interview": "indigo", "Trains others": "purple" },
  },
  Negotiation: { jobs: ["Account executive", "Legal counsel", "Head of finance"] },
  "Conflict resolution": { jobs: ["Customer support specialist", "HR generalist", "Engineering manager"] },
  "Ділове листування": {
    jobs: ["Account executive", "Customer support specialist"],
    ranges: { "За зразком": "yellow", Самостійно: "lime" },
  },
  "Public speaking": {
    jobs: ["Engineering manager", "Product manager"],
    ranges: { "In the team": "yellow", "At meetups": "sky", "At conferences": "purple" },
  },
};

const monthsPerLevel = 18;

/** Returns a function that selects the skills of a position, with the levels that people reach after a number of months. */
export function fillSkills({ store }: Demo) {
  // The records are inserted once, when `fillSkills` runs. The returned function only reads the
  // collected ids, so calling it for many people adds no skills.
  const created = Object.entries(skills).map(([name, { jobs, note, ranges = defaultRanges }]) => {
    const skillId = store.insert(skill, { name, note });
    // `levels` holds the ids in the same order as `ordering`, which the lookup by index below
    // relies on.
    const levels = Object.entries(ranges).map(([range, color], index) =>
      store.insert(skillRange, { skillId, range, color, ordering: index + 1 }),
    );
    return { jobs, skillId, levels };
  });
  // After 40 months the index is 2 (40 / 18, rounded down), so "Expert" among the default levels.
  // A skill with two levels has nothing at index 2, and its last level is taken. `months` must not
  // be negative: index -1 finds nothing either, and would give the highest level.
  return (job: Job, months: number) =>
    created
      .filter(({ jobs }) => jobs.includes(job))
      .map(({ skillId, levels }) => ({ skillId, rangeId: levels[Math.floor(months / monthsPerLevel)] ?? levels.at(-1) }));
}
