// Components that features use for their settings tabs.
export { AccountsPane } from "./AccountsPane.tsx";
export { messengerPane as chatPane } from "./messengerPane.tsx";
export { PaneFrame, SettingsPane } from "./SettingsPane.tsx";
export { useSettingsForm } from "./useSettingsForm.ts";
