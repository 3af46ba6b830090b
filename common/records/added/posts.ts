/*
 * Ties comments to posts; the owner link deletes them with the post and stays out of requests.
 */
import { extend, link } from "../../record.ts";
import { comment } from "../comment.ts";

/** Comments on posts. */
export const commentPost = extend(comment, { postId: link("post", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    commentPost: typeof commentPost;
  }
}
