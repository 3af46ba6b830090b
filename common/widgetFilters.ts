// Filters of the dashboard's count widgets: widget filter names mapped to list filter names.

const people = {
  departments: "departmentIds",
  roles: "roleIds",
  testPeriod: "testPeriod",
  languages: "languageIds",
  skills: "skillIds",
  tags: "tagIds",
  positions: "positionIds",
  levels: "levelIds",
  employments: "employmentIds",
  contactType: "contactType",
  status: "status",
  locations: "locationIds",
};

/**
 * Both `candidatesStatus` here and `vacanciesStatus` below become plain `status`, so a list filter
 * name is unambiguous only together with its widget.
 */
const candidates = {
  vacancies: "vacancyIds",
  recruiters: "recruiterIds",
  platforms: "platformIds",
  steps: "stepIds",
  reachedSteps: "reachedStepIds",
  locations: "locationIds",
  candidatesStatus: "status",
  tags: "tagIds",
  languages: "languageIds",
  skills: "skillIds",
  employments: "employmentIds",
  contactType: "contactType",
};

/**
 * The two status filters stay separate: `vacanciesStatus` becomes `status`, while
 * `publicationStatus` becomes `isPublished`.
 */
const vacancies = {
  departments: "departmentIds",
  platforms: "platformIds",
  steps: "stepIds",
  locations: "locationIds",
  employments: "employmentIds",
  country: "country",
  vacanciesStatus: "status",
  publicationStatus: "isPublished",
};

const inventories = { inventoryTypes: "typeIds", inventoryStatus: "status", inventoryState: "state", users: "userIds" };

/**
 * Look up the widget first and then the filter: `candidatesCount.steps` gives `stepIds`, while
 * `usersCount` has no `steps`.
 */
export const widgetFilters = { usersCount: people, candidatesCount: candidates, vacanciesCount: vacancies, inventoryCount: inventories };
