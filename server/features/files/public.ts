export { getAccessible, fileKindWithTrash } from "./permissions.ts";
export { storeFiles } from "./store.ts";
