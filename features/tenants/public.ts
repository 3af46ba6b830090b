export { DeleteDemoDataModal } from "./modals.ts";
export { useLoadScans, useScansLeft } from "./store.ts";
