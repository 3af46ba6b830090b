export { commentsBeside, rightsIn, sentAbout, sentWith, type Thread, threadAt, threadOf, type ThreadRights } from "./threads.ts";
