import { vacancy } from "#common/records/vacancy.ts";
import { declarePublic } from "#core/entity/publicRecords.ts";

/** Published vacancies, with their public properties only. */
export const career = declarePublic({
  key: "vacancies.public",
  path: "/vacancies/x/career",
  record: vacancy,
  relations: ["locations", "employments"],
});
export type CareerVacancy = ReturnType<typeof career.useList>["list"][number];

/** Returns the public settings of the career page. */
export function useCareerPage() {
  const setting = career.useSettings();
  return {
    company: setting("main.name") ?? "",
    isActive: setting("vacancies.career.general.pageIsActive") === "true",
    description: setting("vacancies.career.general.careerDescription") ?? "",
  };
}
