// Departments of the demo company and their heads.
import { department } from "#common/records/department.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import type { Job } from "./positions.demo.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * Describes one department by names instead of ids, since ids exist only after the rows are
 * inserted.
 */
type DemoDepartment = {
  /** Beginning of the head's email address. */
  head: string;
  /**
   * Name of another entry in `departments`. Without it the department is at the top.
   */
  parent?: string;
  /** Positions of the employees. Each belongs to one department only. */
  jobs?: Job[];
  note?: string;
};

/**
 * The keys are the department names, which `parent` must match exactly. Parents are linked after
 * all rows exist, so the order of entries does not matter.
 */
const departments: Record<string, DemoDepartment> = {
  Management: { head: "owner", jobs: ["Head of finance"] },
  "Finance and legal": { head: "owner", parent: "Management", jobs: ["Legal counsel"] },
  People: { head: "admin", parent: "Management", jobs: ["HR generalist", "Talent partner", "Office coordinator"] },
  Product: { head: "dmytro.vasylenko", parent: "Management", jobs: ["Product manager", "Data analyst"] },
  Design: { head: "zlata.ostapenko", parent: "Product", jobs: ["Product designer"] },
  Engineering: { head: "serhii.rudenko", parent: "Management", jobs: ["Engineering manager", "Backend engineer"] },
  "Web team": { head: "hanna.kravchuk", parent: "Engineering", jobs: ["Frontend engineer"] },
  Quality: { head: "roman.havryliuk", parent: "Engineering", jobs: ["QA engineer"] },
  "R&D": { head: "myroslava.yizhak", parent: "Engineering", jobs: ["Research engineer"] },
  Sales: { head: "olena.hnatiuk", parent: "Management", jobs: ["Account executive"] },
  "Customer care": {
    head: "kateryna.moroz",
    parent: "Management",
    jobs: ["Customer support specialist"],
    note: "Answers from **8:00 to 20:00**, on Saturdays until 16:00.",
  },
};

/** Assigns employees to departments, and supervisors by department. */
export function fillDepartments(demo: Demo) {
  const { store } = demo;
  const staff = demo.resultOf(fillUsers);
  // Returns undefined without a name, which is the case for the parent of Management, and also if
  // the staff has no such person.
  const headOf = (name?: string) => (name ? staff.get(departments[name]!.head)?.id : undefined);
  const values = Object.entries(departments).map(([name, { note }]) => [name, { note, headUserId: headOf(name) }]);
  const ids = demo.insertNamed(department, Object.fromEntries(values));
  // A second pass is needed because a parent's id is known only once all departments are inserted.
  for (const [name, { parent }] of Object.entries(departments))
    if (parent) store.update(department, ids[name]!, { parentId: ids[parent]! });
  for (const { id, job } of staff.values()) {
    // Takes the first department that lists the job. Employees whose job is in none are skipped
    // and keep their values.
    const departmentName = Object.keys(departments).find((name) => departments[name]!.jobs?.includes(job));
    if (!departmentName) continue;
    // Heads are supervised by the head of the department above.
    const supervisorUserId = [headOf(departmentName), headOf(departments[departmentName]!.parent)].find((head) => head && head !== id);
    // A frontend engineer gets hanna.kravchuk as supervisor. If she holds such a job herself, she
    // gets serhii.rudenko, the head of Engineering. Nobody supervises the owner in Management,
    // because no other head is found.
    store.update(user, id, { departmentId: ids[departmentName]!, supervisorUserId });
  }
  return ids;
}
