export { DeleteDemoDataModal } from "./modals.ts";
export { useLoadCvQuota, useCvQuota } from "./store.ts";
