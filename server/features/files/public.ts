export { allowed, anyFile } from "./rights.ts";
export { storeFiles } from "./store.ts";
