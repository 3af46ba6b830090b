export { startDemo } from "../tenants.ts";
