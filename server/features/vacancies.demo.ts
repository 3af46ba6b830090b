// Vacancies of the demo company, open and closed.
import { location } from "#common/records/location.ts";
import { vacancy, type Vacancy } from "#common/records/vacancy.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { setSetting } from "../engine/settings.ts";
import { adverts } from "./adverts.demo.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillEmployments } from "./employments.demo.ts";
import { fillPlatforms } from "./platforms.demo.ts";
import { testsFor } from "./quizzes.demo.ts";
import { fillSteps, type StepName } from "./steps.demo.ts";
import { fillForms } from "./forms.demo.ts";
import { fillUsers } from "./users.demo.ts";
import { careerKeys } from "./vacancies/notifications.ts";

/**
 * Each name is a key into the result of `fillSteps`, and the order here is the order of the steps
 * in the vacancy.
 */
const shortPipeline: StepName[] = ["New application", "Call with a recruiter", "Interview with the team", "Offer"];
const engineeringPipeline: StepName[] = [
  "New application",
  "CV review",
  "Call with a recruiter",
  "Test task",
  "Технічна співбесіда",
  "Interview with the team",
  "Offer",
];
/**
 * Appended to either pipeline, so a short one ends up with seven steps and an engineering one with
 * ten.
 */
const finalSteps: StepName[] = ["Hired", "Rejected", "Declined by the candidate"];

/**
 * One vacancy of the demo data, which refers to other records by name. `fillVacancies` swaps the
 * names for ids and fills in what is left out.
 */
type DemoVacancy = {
  /**
   * Has to be unique: it is the key of the returned ids, where a duplicate would replace the
   * earlier one, and it also finds the advert and the tests.
   */
  name: string;
  /**
   * A department from `fillDepartments`. It also decides which pipeline the vacancy gets.
   */
  team: string;
  /**
   * Names of locations in the store; without them the vacancy gets an empty list.
   */
  offices?: string[];
  /** Monthly salary. */
  pay?: [from: number | null, to: number | null, currency: "UAH" | "USD"];
  /** Years of experience. */
  years?: [from: Vacancy["experienceFrom"], to?: Vacancy["experienceTo"]];
  /**
   * Keys of the result of `fillEmployments`. If left out, the vacancy is "Full time"; a given list
   * replaces that default.
   */
  employments?: string[];
  /**
   * If left out, the vacancy is open. Other statuses get no links on platforms.
   */
  status?: Vacancy["status"];
  /**
   * Besides setting the flag, this changes the "Test task" step, so it has no further effect in
   * teams with the short pipeline, such as Sales.
   */
  isHot?: boolean;
  note?: string;
};

/** Details that the public advert shows. */
const publicDetails = { publicSalary: true, publicExperience: true, publicEmploymentType: true, publicOffice: true };

/**
 * The position in this list sets the dates and the platforms of a vacancy, so an entry inserted in
 * the middle shifts those of all later ones. Open vacancies come first and therefore get the most
 * recent dates.
 */
const demoVacancies: DemoVacancy[] = [
  {
    name: "Backend engineer",
    team: "Engineering",
    offices: ["Kyiv"],
    pay: [3000, 4500, "USD"],
    years: ["3", "5"],
    isHot: true,
    note: "Emma leads the technical interview. Two places are free.",
  },
  {
    name: "Frontend-розробник",
    team: "Web team",
    offices: ["Kyiv", "Warsaw"],
    pay: [110_000, 160_000, "UAH"],
    years: ["2"],
    isHot: true,
  },
  { name: "QA engineer", team: "Quality", offices: ["Warsaw"], pay: [1800, 2600, "USD"], years: ["1", "3"] },
  { name: "Product designer", team: "Design", offices: ["Kyiv"], pay: [2500, null, "USD"], employments: ["Contract"] },
  {
    name: "Customer support specialist",
    team: "Customer care",
    offices: ["Warsaw"],
    pay: [1200, 1500, "USD"],
    years: ["0", "1"],
    employments: ["Full time", "Part time"],
  },
  { name: "Менеджер з продажу", team: "Sales", offices: ["Kyiv"], pay: [45_000, 80_000, "UAH"], years: ["1"] },
  { name: "Data analyst", team: "Product", offices: ["Kyiv"], pay: [1800, 2800, "USD"], years: ["2", "4"] },
  {
    name: "Junior frontend engineer",
    team: "Web team",
    offices: ["Kyiv"],
    pay: [800, 1000, "USD"],
    years: ["0", "0.5"],
    employments: ["Internship"],
  },
  {
    name: "Account executive, Poland",
    team: "Sales",
    offices: ["Warsaw"],
    pay: [2200, 3200, "USD"],
    years: ["2"],
    isHot: true,
  },
  {
    name: "Engineering manager",
    team: "Engineering",
    offices: ["Kyiv"],
    years: ["5"],
    note: "Quietly, please: the team does not know yet.",
  },
  { name: "Office coordinator", team: "People", offices: ["Warsaw"], employments: ["Part time"] },
  { name: "Talent partner", team: "People", pay: [50_000, 65_000, "UAH"] },
  { name: "Юрист", team: "Finance and legal", offices: ["Kyiv"], years: ["3"] },
  { name: "Product manager", team: "Product", offices: ["Kyiv", "Warsaw"], pay: [3500, 5000, "USD"] },
  { name: "Site reliability engineer", team: "Engineering", pay: [null, 6000, "USD"], years: ["4"], isHot: true },
  { name: "Mobile engineer", team: "Engineering", years: ["2", "5"], pay: [3000, 4800, "USD"] },
  { name: "Technical writer", team: "Product", employments: ["Contract", "Part time"] },
  { name: "Backend engineer, payments", team: "Engineering", status: "close", pay: [3500, 5000, "USD"], years: ["4"] },
  { name: "Frontend engineer", team: "Web team", status: "close", offices: ["Kyiv"] },
  { name: "HR generalist", team: "People", status: "close", offices: ["Kyiv"] },
  { name: "Фахівець служби підтримки", team: "Customer care", status: "close", pay: [28_000, 34_000, "UAH"] },
  { name: "Head of finance", team: "Management", status: "close", years: ["5"] },
  { name: "Test automation engineer", team: "Quality", status: "close" },
  { name: "Illustrator", team: "Design", status: "close", employments: ["Contract"] },
  { name: "Sales intern", team: "Sales", status: "archive", employments: ["Internship"] },
  { name: "Systems administrator", team: "Engineering", status: "archive" },
  { name: "Менеджер спільноти", team: "Customer care", status: "archive" },
  { name: "Event manager", team: "People", status: "archive", note: "The budget went into the opening of the Warsaw office." },
  { name: "UX researcher", team: "Design", status: "archive", offices: ["Warsaw"] },
  { name: "Translator", team: "Product", status: "archive", employments: ["Contract"] },
];

const welcome =
  "We make software for people who look after people. There are a hundred and fifty of us, in **Kyiv, Warsaw** and four smaller offices.\n\nWrite to [jobs@vorkan.test](mailto:jobs@vorkan.test) in Ukrainian, English or Polish: we answer everybody within two working days.";

const lateArchiving = [{ type: "archivation", archivation: { rule: "afterTime", days: 45 } }];

/** Returns the ids of the vacancies by name. */
export function* fillVacancies(demo: Demo): Generator<void, Record<string, string>> {
  const { store } = demo;
  // A vacancy stores the ids of its department, employments, platforms, steps and forms, so the
  // results of those fills are needed before the first vacancy is written.
  const [teams, employmentIds, platforms] = [demo.resultOf(fillDepartments), demo.resultOf(fillEmployments), demo.resultOf(fillPlatforms)];
  const [steps, forms] = [demo.resultOf(fillSteps), demo.resultOf(fillForms)];
  // Stays undefined if the demo users include no "recruiter".
  const userId = demo.resultOf(fillUsers).get("recruiter")?.id;
  // Offices are looked up in the store instead of in the result of a fill, so they must have been
  // inserted by now. If two shared a name, the later one would win.
  const offices = Object.fromEntries(store.find(location, "true").map(({ id, name }) => [name, id]));
  setSetting(store, careerKeys.isActive, "true");
  setSetting(store, careerKeys.description, welcome);

  const idsByName: Record<string, string> = {};
  for (const [vacancyIndex, opening] of demoVacancies.entries()) {
    // The empty defaults let the destructuring work without `pay`, leaving all three salary values
    // undefined. A null limit is passed on: `[2500, null, "USD"]` sets a minimum and no maximum.
    const { name, team, pay: [cashSalaryMin, cashSalaryMax, cashCurrency] = [], years = [], status = "open", isHot } = opening;
    // Undefined for a name without an advert; such a vacancy gets neither `isPublished` nor the
    // public details below.
    const advert = adverts[name];
    // This must be one of the two constants and not a copy, because the choice of surveys below
    // compares it by identity.
    const pipeline = ["Engineering", "Web team", "Quality"].includes(team) ? engineeringPipeline : shortPipeline;
    // For a vacancy that is not hot, the conditional spread adds nothing, and the step keeps only
    // its `stepId`.
    const vacancySteps = [...pipeline, ...finalSteps].map((stepName) => ({
      stepId: steps[stepName],
      // hot vacancies adapt this step
      ...(isHot && stepName === "Test task" && { description: "Send the **short** task.", automations: lateArchiving }),
    }));
    // An open vacancy appears on a platform when their two positions add up to a multiple of four:
    // vacancy 3 on the platform at index 1, vacancy 4 on the one at index 0. This spreads the
    // links unevenly, and with fewer than four platforms some open vacancies have none.
    const platformIds = Object.values(platforms).filter((_, index) => status === "open" && (vacancyIndex + index) % 4 === 0);
    const change = readChange(store, vacancy, {
      name,
      status,
      isHot,
      description: advert?.text,
      note: opening.note,
      experienceFrom: years[0],
      experienceTo: years[1],
      cashSalaryMin,
      cashSalaryMax,
      cashCurrency,
      ...(advert && { isPublished: true, publicShortDescription: advert.teaser, ...publicDetails }),
      departmentId: teams[team],
      userId,
      locations: (opening.offices ?? []).map((office) => offices[office]),
      employments: (opening.employments ?? ["Full time"]).map((kind) => employmentIds[kind as keyof typeof employmentIds]),
      vacancySteps,
      surveys: [
        forms["Questions before the first call"],
        ...(pipeline === engineeringPipeline ? [forms["Тестове завдання: як воно вам?"]] : []),
      ],
      quizzes: testsFor(demo, name),
      platformsVacancies: platformIds.map((platformId, index) => ({
        platformId,
        link: `https://jobs.vorkan.test/${vacancyIndex}-${index}`,
      })),
    });
    const id = writeChange(store, vacancy, change);
    // The id is known only after the write, so the dates are set by a separate update. Vacancy 0
    // gets `ago(10)` and `ago(1)`, vacancy 20 gets `ago(190)` and `ago(81)`. The first number
    // grows faster, so no vacancy is updated before it was created.
    store.update(vacancy, id, { createdAt: demo.ago(10 + vacancyIndex * 9), updatedAt: demo.ago(1 + vacancyIndex * 4) });
    idsByName[name] = id;
    // Hands control back after each vacancy, so the caller can do other work between two writes.
    yield;
  }
  // The ids are the generator's return value: a `for...of` loop would drop them, and they are
  // available only once the generator has run to its end.
  return idsByName;
}
