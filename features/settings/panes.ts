// What features make their panes of the settings page of.
export { AccountsPane } from "./AccountsPane.tsx";
export { chatPane } from "./chatPane.tsx";
export { PaneFrame, SettingsPane } from "./SettingsPane.tsx";
export { useSettingsForm } from "./useSettingsForm.ts";
