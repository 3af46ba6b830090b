export { DeleteDemoDataModal } from "./modals.ts";
export { useLoadCvQuota as useLoadScans, useCvQuota as useScansLeft } from "./store.ts";
