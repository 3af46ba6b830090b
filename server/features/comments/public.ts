export {
  commentsOn,
  threadPermissions,
  filesAboutUser,
  filesOfThread,
  type Thread,
  threadAt,
  threadOf,
  type ThreadPermissions,
} from "./threads.ts";
