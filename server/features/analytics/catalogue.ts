/*
 * Defines which figures each type of schema offers, together with their filters and diagram
 * options, and answers lookups in this table. Lookups go from the type of schema to the category
 * and then to the property, and give undefined as soon as one of these names is unknown. Forms get
 * the same table in their own format, while the required filters can also be found by the property
 * name alone. The type of all property names is derived from the table as well, so a new entry
 * extends the checks, the forms and the types at once.
 */
import type { DetailName } from "#common/analyticsDetails.ts";
import type {
  AnalyticsCategories,
  AnalyticsDiagramType,
  AnalyticsEntity,
  AnalyticsFormat,
  AnalyticsPropertySpec,
  AnalyticsTimeframe,
} from "#common/records/analyticSchema.ts";

/**
 * What a figure accepts. An empty object stands for a figure without filters and options. `needs`
 * and `takes` each hold a single name, which `detailsOf` turns into a list.
 */
type Spec = {
  /** Required filter. */
  needs?: DetailName;
  /** Optional filter. */
  takes?: DetailName;
  /**
   * Types of diagram that the form can offer. Figures in text format leave this out, and
   * `toFormSpec` then omits the option as well.
   */
  diagramTypes?: readonly AnalyticsDiagramType[];
  /** Diagram with a bar per day, month or year. */
  hasTimeSteps?: true;
};
/**
 * Key of the catalogue: three words joined by single spaces, such as "User range text".
 * `categoriesOf` builds the same string from a `SchemaKind`, so the order of the words has to
 * match there.
 */
type Kind = `${AnalyticsEntity} ${AnalyticsTimeframe} ${AnalyticsFormat}`;

/**
 * `as const` keeps the literal types. Without it, the list would widen to `string[]` and the
 * catalogue would no longer satisfy `Spec`. Many entries share this one object, so it must not be
 * changed at run time.
 */
const pieAndBar = { diagramTypes: ["pie", "bar"] } as const;
/**
 * For the figures about the steps of candidates, which can be drawn as a funnel too.
 */
const asFunnel = { diagramTypes: ["funnel", "pie", "bar"] } as const;
/**
 * A bar per time step. The flag makes `toFormSpec` add an `xRange` option, which pie and bar
 * figures without time steps do not get.
 */
const timeSteps = { diagramTypes: ["bar"], hasTimeSteps: true } as const;

/** All available figures by type of schema, category and property, in display order. */
export const catalogue = {
  "User range text": {
    users: {
      newUsersCount: {},
      dismissalUsersCount: {},
      countUsersAtPeriodStart: {},
      countUsersAtPeriodEnd: {},
      averageStaff: {},
      employeeTurnover: {},
      retentionRate: {},
      netHireRatio: {},
    },
    positions: { countUsersDismissalsWithPositions: { needs: "positions" } },
    skills: { countUsersWithSpecificSkills: { needs: "skills" } },
    tags: { countUsersWithTag: { needs: "tags" }, countDismissalUsersWithEveryTags: {} },
    leaves: {
      countLeaveRequests: {},
      countUsersWithRequests: {},
      countEmployeesOnLeave: {},
      countWeekendDaysTaken: {},
      countWorkDaysWorked: {},
      amountWorkDaysWorked: {},
      countMinMaxWorkDaysWorked: {},
      amountWorkDaysWorkedByDepartment: {},
      amountWorkDaysWorkedByPositions: {},
      calculateWorkDaysRate: {},
      calculateWorkDaysCompletionRate: {},
    },
    surveys: {
      countSentFormsToUsers: {},
      countCompletedFormsByUsers: {},
      countCompletedFormsPerFormTypeToUsers: {},
      countUniqueUsersWithCompletedForms: {},
      summarySurveyReportPeriod: { needs: "survey" },
      enpsPeriod: {},
    },
    quizzes: {
      countSentTestsToUsers: {},
      countCompletedTestsByUsers: {},
      countUniqueUsersWithCompletedTestsPeriod: {},
      countCheckedTests: {},
      countTestsByTypeVerified: {},
      countSuccessfulTests: {},
      countSuccessfulByTypeTests: {},
      countFailedTests: {},
      countFailedTestsByTypePermanent: {},
    },
    process_assign: { countUsersWithFinishedAssignForPeriod: {} },
    files: { countUploadedFilesByUsers: {} },
  },
  "User instance text": {
    users: {
      countActiveUsers: {},
      countArchivedUsers: {},
      countUsersToRecruiting: {},
      countActiveUsersForPeriod: {},
      countUsersByExperienceCategory: {},
    },
    departments: { countActiveUsersByDepartment: {} },
    positions: { countUsersByPosition: {} },
    locations: { countUsersByOffice: {} },
    roles: { countUsersByRolesInstance: {} },
    groups: { usersCount: {} },
    skills: { countPeopleBySkill: {}, countUsersWithSpecificSkill: { needs: "skill" } },
    tags: { countUsersWithEveryTags: {}, countUsersWithTags: { needs: "tags" } },
    leaves_policy: { countUsersByPolicies: {}, countUsersByPolicyTypes: {} },
    events: { countFutureEvents: {}, countFutureAssignedPeople: {}, countEventsOfType: { takes: "types" } },
    surveys: { countAssignedForms: {}, countUsersWithActiveForms: {} },
    quizzes: { countAssignedTests: {}, countTestsSentByTypeToUsers: {}, countUsersWithActiveTests: {} },
    process_assign: { countUsersWithAssigns: {}, countUsersByProcess: {} },
  },
  "User range diagram": {
    surveys: { enpsDiagramPeriod: pieAndBar, summarySurveyReportDiagramPeriod: { ...pieAndBar, needs: "survey" } },
    users: { retentionRateDiagram: timeSteps, netHireRatioDiagram: timeSteps },
  },
  "User instance diagram": {
    positions: { countUsersByPositionDiagram: pieAndBar },
    departments: { countActiveUsersByDepartmentDiagram: pieAndBar },
    locations: { countUsersByOfficeDiagram: pieAndBar },
    roles: { countUsersByRolesDiagram: pieAndBar },
    users: { countUsersByExperienceCategoryDiagram: pieAndBar },
    skills: { countPeopleBySkillDiagram: pieAndBar },
    tags: { countUsersWithEveryTagsDiagram: pieAndBar },
    leaves_policy: { countUsersByPoliciesDiagram: pieAndBar, countUsersByPolicyTypesDiagram: pieAndBar },
    events: { countEventsOfTypeDiagram: pieAndBar },
    process_assign: { countUsersByProcessDiagram: pieAndBar },
  },
  "Candidate range text": {
    candidates: {
      newCandidatesCount: {},
      averageCandidatePerDaysCount: {},
      averageCandidatePerWeeksCount: {},
      averageCandidatePerMonthsCount: {},
      countCandidatesDroppedOut: {},
      averageCandidateAge: {},
      calculateAgeRange: {},
      countCandidatesByAgeGroup: {},
      countCandidatesByCity: {},
    },
    platforms: { countCandidatesByPlatforms: {} },
    vacancies: { averageTimeToHire: {}, countCandidatesForVacancy: { needs: "vacancy" } },
    skills: { countHiredCandidatesBySkill: {}, countCandidatesRejectedBySkills: {} },
    tags: { countHiredCandidatesByTag: { needs: "tag" }, countCandidatesRejectedByTag: { needs: "tag" } },
    surveys: {
      countCompletedFormsByCandidates: {},
      countCompletedFormsPerFormTypeToCandidates: {},
      countUniqueCandidatesWithCompletedForms: {},
    },
    quizzes: {
      countCompletedTestsByCandidates: {},
      countUniqueCandidatesWithCompletedTests: {},
      countPassedTestsPerTestTypeToCandidates: {},
      countFailedTestsPerTestTypeToCandidates: {},
    },
    messages: { sentMessageCount: {}, inboxMessageCount: {}, countUniqueSentCandidates: {}, countUniqueInboxCandidates: {} },
    files: { countUploadedFilesByCandidates: {} },
  },
  "Candidate instance text": {
    candidates: {
      countActiveCandidate: {},
      calculateAverageCandidateAge: {},
      calculateAgeRangeInstance: {},
      countCandidatesByAgeGroupInstance: {},
    },
    steps: { countCandidatesOnEachSteps: {}, countCandidatesOnStepForVacancyInstance: { needs: "vacancy" } },
    vacancies: { countOpenVacancies: {}, candidateInVacanciesCount: {}, candidateInVacancyCount: { needs: "vacancy" } },
    platforms: { countCandidatesByPlatformsInstance: {} },
    skills: { countCandidatesBySkills: {}, countCandidatesWithSpecificSkillInstance: { needs: "skill" } },
    tags: { countCandidatesByTags: { needs: "tags" } },
    surveys: { countSentFormsToCandidates: {}, countSentFormsPerFormTypeToCandidates: {} },
    quizzes: { countSentTestsToCandidates: {}, countSentTestsPerFormTypeToCandidates: {} },
  },
  "Candidate range diagram": { platforms: { countCandidatesByPlatformsDiagram: pieAndBar } },
  "Candidate instance diagram": {
    steps: {
      countCandidatesOnStepForVacancyDiagram: { needs: "vacancy", ...asFunnel },
      countCandidatesOnStepForEachVacanciesDiagram: asFunnel,
    },
    platforms: { countCandidatesByPlatformsInstanceDiagram: pieAndBar },
    vacancies: { candidateInVacanciesCountDiagram: pieAndBar },
    candidates: { countCandidatesByAgeGroupDiagram: pieAndBar },
  },
} as const satisfies Partial<Record<Kind, Record<string, Record<string, Spec>>>>;

/**
 * Keys of every member of a union. A plain `keyof` on a union gives only the keys that all members
 * share, which for the catalogue would be close to none. The condition `T extends unknown` is true
 * for any type and is there to make TypeScript handle the members one by one.
 */
type KeysOf<T> = T extends unknown ? keyof T : never;
/**
 * Values of every member of a union, taken one by one for the same reason as in `KeysOf`.
 */
type Values<T> = T extends unknown ? T[keyof T] : never;
/**
 * Name of any figure in the catalogue. The inner `Values` goes from the types of schema to their
 * categories, the outer one from the categories to their properties, and `KeysOf` collects the
 * names, such as "newUsersCount" or "enpsPeriod".
 */
export type Property = KeysOf<Values<Values<typeof catalogue>>>;

/** Type of a schema: subject, period and format. */
export type SchemaKind = { entity: AnalyticsEntity; period: AnalyticsTimeframe; format: AnalyticsFormat };

/**
 * Looks up a name that may come from outside. `Object.hasOwn` is needed because a plain lookup of
 * "constructor" or "toString" would find what objects inherit and pass it off as an entry. A
 * missing record or a name that is not a string gives undefined, so calls can be nested without
 * checks in between.
 */
const ownValue = <T>(record: Readonly<Record<string, T>> | undefined, name: unknown): T | undefined =>
  record && typeof name === "string" && Object.hasOwn(record, name) ? record[name] : undefined;

/**
 * Returns undefined for a combination that the catalogue lacks. The explicit type argument widens
 * the literal types of the catalogue, so that any string can be looked up in it.
 */
const categoriesOf = ({ entity, period, format }: SchemaKind) =>
  ownValue<Record<string, Record<string, Spec>>>(catalogue, `${entity} ${period} ${format}`);

/** Returns the options of a property, if the schema supports it. */
export const specOf = (kind: SchemaKind, category: unknown, property: unknown): Spec | undefined =>
  ownValue(ownValue(categoriesOf(kind), category), property);

/** Returns the catalogue for a type of schema, as used by forms. */
export const categoriesFor = (kind: SchemaKind): AnalyticsCategories =>
  Object.fromEntries(
    Object.entries(categoriesOf(kind) ?? {}).map(([category, properties]) => [
      category,
      Object.fromEntries(Object.entries(properties).map(([property, spec]) => [property, toFormSpec(spec)])),
    ]),
  );

/**
 * Built once, when the module loads. The type of schema and the category are dropped, so a
 * property name has to need the same filter wherever it occurs: of two entries with one name, the
 * later would win. For example, "countUsersWithTag" leads to "tags" and "newUsersCount" to
 * undefined, which `requiredDetailsOf` turns into an empty list.
 */
const requiredDetails = new Map(
  Object.values<Record<string, Record<string, Spec>>>(catalogue)
    .flatMap((categories) => Object.values(categories))
    .flatMap((properties) => Object.entries(properties).map(([property, spec]) => [property, spec.needs] as const)),
);

/** Returns the required filters of a figure. */
export const requiredDetailsOf = (property: string): DetailName[] => [requiredDetails.get(property) ?? []].flat();

/** Returns all filters of a figure. */
export const detailsOf = ({ needs, takes }: Pick<Spec, "needs" | "takes"> = {}): DetailName[] => [needs ?? [], takes ?? []].flat();

/**
 * Spreading undefined adds nothing, so options that a figure lacks do not appear as keys.
 * "retentionRateDiagram" becomes no details with the options `diagramType: ["bar"]` and an empty
 * `xRange`; "countCandidatesOnStepForVacancyDiagram" becomes the detail "vacancy" with funnel, pie
 * and bar. The list of types is copied, because the constants above are shared between entries.
 */
const toFormSpec = ({ diagramTypes, hasTimeSteps, ...spec }: Spec): AnalyticsPropertySpec => ({
  details: detailsOf(spec).map((name) => ({ name })),
  options: { ...(diagramTypes && { diagramType: [...diagramTypes] }), ...(hasTimeSteps && { xRange: "" }) },
});
