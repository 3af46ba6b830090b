export { reportMakerKeys as reportMakers } from "./permissions.ts";
