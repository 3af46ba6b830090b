export { getAccessible, anyFile } from "./permissions.ts";
export { storeFiles } from "./store.ts";
