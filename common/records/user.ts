import { choice, day, declareRecord, flag, json, link, links, many, moment, owned, text, type RecordOf } from "../record.ts";
import { nameFields, addressFields, type SpokenLanguage } from "./personRows.ts";

export const userStatuses = ["active", "inactive", "invited", "blocked", "archived"] as const;
export type UserStatus = (typeof userStatuses)[number];
/** Checks whether an employee was dismissed. Invited and blocked ones still belong to the company. */
export const isDismissed = (status: UserStatus | undefined) => status === "archived";
/** Checks whether an employee is blocked or dismissed. Invited and inactive ones cannot sign in either. */
export const isAccountClosed = (status: UserStatus | undefined) => status === "blocked" || isDismissed(status);

/** Statuses of current and future employees. Those with other statuses lead nobody, are responsible for nothing and are not notified. */
export const currentStatuses: readonly UserStatus[] = ["active", "invited"];
export const isCurrentEmployee = (status: string | null | undefined) => currentStatuses.some((current) => current === status);

export const dismissalTypes = ["dismissed", "resigned", "mutualAgreement"] as const;

/** Employee. */
export const user = declareRecord(
  "user",
  {
    ...nameFields,
    email: text({ required: true, max: 73, format: "email", folded: true }),
    phone: text({ max: 190, format: "phone", folded: true }),
    /** Picture file. */
    avatar: link("file"),
    status: choice(userStatuses, { required: true, default: "active" }),
    birthDate: day(),
    genderId: link("gender"),
    ...addressFields,
    note: text({ max: 5000 }),

    hireDate: day(),
    /** Last day of probation. */
    testPeriod: day(),
    dismissalDate: day(),
    dismissalType: choice(dismissalTypes),
    dismissalComment: text({ max: 5000 }),
    salary: text({ max: 190, format: "salary" }),
    salaryCurrency: text({ max: 190 }),
    departmentId: link("department"),
    positionId: link("position"),
    levelId: link("level"),
    locationId: link("location", { guards: true }),
    timetableId: link("timetable"),
    employmentId: link("employment"),
    supervisorUserId: link("user"),
    languages: json<SpokenLanguage[]>({ default: [] }),

    roleId: link("role"),
    timezone: text({ max: 190 }),
    isTmpPassword: flag(),
    invitationDate: moment(),
    /** Connected messenger accounts. */
    slackUserId: text({ max: 190 }),
    telegramId: text({ max: 190 }),
  },
  {
    contacts: owned("usersContact", "userId", "ordering"),
    portfolios: owned("usersPortfolio", "userId", "ordering"),
    educations: owned("usersEducation", "userId"),
    children: owned("usersChildren", "userId"),
    skills: owned("usersSkill", "userId", "ordering"),
    tags: links("tag"),
    subordinateUsers: many("user", "supervisorUserId"),
    tokens: many("token", "userId"),
    notificationsSettings: many("notificationSetting", "userId"),
  },
);

export type User = RecordOf<typeof user>;
