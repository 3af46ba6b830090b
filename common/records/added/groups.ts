import { extend, link } from "../../record.ts";
import { post } from "../post.ts";

/** Group on whose wall a post is; none for the company's news wall. */
export const postGroup = extend(post, { groupId: link("group", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    postGroup: typeof postGroup;
  }
}
