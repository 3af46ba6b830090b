export { DeleteDemoDataModal } from "./modals.ts";
