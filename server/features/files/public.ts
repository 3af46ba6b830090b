export { getAccessible as allowed, anyFile } from "./permissions.ts";
export { storeFiles } from "./store.ts";
