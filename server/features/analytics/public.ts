export { reportMakerKeys } from "./permissions.ts";
