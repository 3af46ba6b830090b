import { extend, links } from "../../record.ts";
import { comment } from "../comment.ts";
import { file } from "../file.ts";

/** With which comments a file was sent. */
export const fileComments = extend(file, { comments: links(comment.kind, "files") });

declare module "../../record.ts" {
  interface Extensions {
    fileComments: typeof fileComments;
  }
}
