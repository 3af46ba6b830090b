/** The tabs of the own profile, by their names in its address. */
export const profileTabs = [
  "personal",
  "files",
  "requests",
  "accruals",
  "groups",
  "quizzes",
  "surveys",
  "events",
  "fields",
  "processes",
  "leaveHistory",
  "inventories",
  "integrations",
] as const;
export type ProfileTab = (typeof profileTabs)[number];

export const profileSettingsTabs = ["notifications", "personal", "password"] as const;
export type ProfileSettingsTab = (typeof profileSettingsTabs)[number];

/** What the profile's form takes over from the record. */
export const profileFormFields = [
  "firstName",
  "lastName",
  "middleName",
  "gender",
  "birthDate",
  "email",
  "phone",
  "country",
  "city",
  "postalCode",
  "address",
  "hireDate",
  "department",
  "position",
  "level",
  "supervisorUser",
  "timetable",
  "location",
  "salary",
  "salaryCurrency",
  "contacts",
  "portfolios",
  "educations",
  "children",
  "inventories",
  "languages",
  "skills",
  "files",
  "fieldGroups",
  "note",
  "tags",
];
