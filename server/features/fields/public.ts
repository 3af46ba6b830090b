export { candidatesFieldValues, usersFieldValues } from "./values.ts";
