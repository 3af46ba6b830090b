export {
  commentsOn,
  threadPermissions,
  filesAboutUser as sentAbout,
  filesOfThread as sentWith,
  type Thread,
  threadAt,
  threadOf,
  type ThreadPermissions,
} from "./threads.ts";
