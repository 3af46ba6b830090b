import { extend, links } from "../../record.ts";
import { comment } from "../comment.ts";
import { file } from "../file.ts";

/** Comments that a file is attached to. */
export const fileComments = extend(file, { comments: links(comment.kind, "files") });

declare module "../../record.ts" {
  interface Extensions {
    fileComments: typeof fileComments;
  }
}
