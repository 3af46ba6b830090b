/*
 * Ties comments to a user through `employeeId`, an owner link, so they are deleted with that user.
 */
import { extend, link } from "../../record.ts";
import { comment } from "../comment.ts";

/** Comments on employees. */
export const commentEmployee = extend(comment, { employeeId: link("user", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    commentEmployee: typeof commentEmployee;
  }
}
