export {
  commentsOn,
  threadPermissions,
  /** Selects files attached to comments about the user. */
  filesAboutUser,
  filesOfThread,
  type Thread,
  threadOfRecord,
  threadOfComment,
  type ThreadPermissions,
} from "./threads.ts";
