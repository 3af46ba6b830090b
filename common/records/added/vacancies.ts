/*
 * Adds a nullable `vacancyId` to comments; a comment that has it is deleted with that vacancy.
 */
import { extend, link } from "../../record.ts";
import { comment } from "../comment.ts";

/** Comments on vacancies. */
export const commentVacancy = extend(comment, { vacancyId: link("vacancy", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    commentVacancy: typeof commentVacancy;
  }
}
