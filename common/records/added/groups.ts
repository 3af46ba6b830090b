import { extend, link } from "../../record.ts";
import { post } from "../post.ts";

/** On whose wall a post stands, if not on that of the company. */
export const postGroup = extend(post, { groupId: link("group", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    postGroup: typeof postGroup;
  }
}
