import { contactTypes, portfolioPlatforms } from "../kinds.ts";
import { choice, day, flag, number, text } from "../record.ts";

/** Name and address fields of all kinds of people. */
export const nameFields = {
  firstName: text({ required: true, max: 190, folded: true }),
  lastName: text({ required: true, max: 190, folded: true }),
  middleName: text({ max: 190, folded: true }),
};
export const addressFields = {
  country: text({ max: 190 }),
  city: text({ max: 190 }),
  postalCode: text({ max: 12 }),
  address: text({ max: 190 }),
};

// Fields of lists that belong to a person. Employees and candidates each add a link to the person.

const ordering = number({ integer: true });
const year = number({ integer: true, min: 1900, max: 3100 });

export const contactFields = {
  type: choice(contactTypes, { required: true }),
  value: text({ required: true, max: 190 }),
  note: text({ max: 5000 }),
  primary: flag(),
  ordering,
};

export const portfolioFields = {
  platform: choice(portfolioPlatforms, { required: true, default: "other" }),
  link: text({ required: true, max: 190 }),
  note: text({ max: 5000 }),
  ordering,
};

export const educationFields = {
  university: text({ required: true, max: 190 }),
  degree: text({ required: true, max: 190 }),
  specialty: text({ required: true, max: 190 }),
  currentlyStudying: flag(),
  startYear: year,
  endYear: year,
};

export const experienceFields = {
  company: text({ required: true, max: 190 }),
  position: text({ required: true, max: 190 }),
  isCurrent: flag(),
  note: text({ max: 5000 }),
  startDate: day(),
  endDate: day(),
};

/** Language with an ISO 639-1 code and proficiency. */
export type SpokenLanguage = { id: string; language_id: string; language_range_id: string | null; ordering: number };
