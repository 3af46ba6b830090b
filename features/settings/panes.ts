// What features make their panes of the settings page of.
export { chatPane } from "./chatPane.tsx";
export { PaneFrame, SettingsPane } from "./SettingsPane.tsx";
export { useConsentReturn } from "./useConsentReturn.ts";
export { useSettingsForm } from "./useSettingsForm.ts";
