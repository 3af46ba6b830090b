export { commentsOn, threadPermissions, sentAbout, sentWith, type Thread, threadAt, threadOf, type ThreadPermissions } from "./threads.ts";
