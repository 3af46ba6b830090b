/*
 * Holds sample lists of one made-up person, with both filled and missing optional values. Most are
 * typed by the components that define the rows, so a changed row type shows up here when types are
 * checked.
 */
import type { Contact } from "../AdditionalContactInfo.tsx";
import type { Education } from "../EducationInfo.tsx";
import type { Experience } from "../ExperienceInfo.tsx";
import type { Portfolio } from "../PortfolioBox.tsx";

/**
 * One contact is primary, and one has an empty note.
 */
export const contacts: Contact[] = [
  { type: "phone", value: "+380 67 123 45 67", note: "Husband, Oleh", primary: true },
  { type: "telegram", value: "@daria_k", note: "", primary: false },
  { type: "email", value: "d.kovalenko@fastmail.example", note: "Personal", primary: false },
];

export const portfolios: Portfolio[] = [
  { platform: "behance", link: "https://behance.example/daria-kovalenko", note: "Instruments for skippers" },
  { platform: "gitHub", link: "https://github.example/dariak", note: "" },
];

/**
 * No imported type applies here; the second child covers a missing gender.
 */
export const children = [
  { name: "Solomiia", birthDate: "2017-05-02", gender: { name: "Female", icon: "female" } },
  { name: "Marko", birthDate: "2021-11-19", gender: undefined },
];

/**
 * The second education is still in progress, so it has no `endYear`.
 */
export const educations: Education[] = [
  { university: "Kyiv School of Design", specialty: "Graphic communication", degree: "Master", startYear: 2009, endYear: 2014 },
  { university: "Open University of Lviv", specialty: "Psychology of work", degree: "Bachelor", startYear: 2024, currentlyStudying: true },
];

/**
 * The current job has a null end and a note in Markdown with a list; the past one has an end and
 * no note.
 */
export const experiences: Experience[] = [
  {
    company: "Tideway",
    position: "Product designer",
    startDate: "2022-03-14",
    endDate: null,
    isCurrent: true,
    note: "Shaped the **onboarding** of three products:\n\n- research with 40 customers\n- a common library of controls",
  },
  { company: "Studio Halm", position: "Interface designer", startDate: "2018-06-01", endDate: "2022-02-28", isCurrent: false, note: null },
];
